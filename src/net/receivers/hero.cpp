// Who the hero is, where he is and what he may do there. First in the chain, as all others read it from
// hero(). What he has comes even before (net/totals.h).
#include "data/models/hero.h"

#include "data/fight_kinds.h"
#include "data/models/fleet_place.h"
#include "data/models/reading.h"
#include "net/protocol.h"
#include "net/receivers/receiver.h"
#include "wire/account.h"
#include "wire/battle.h"
#include "wire/city.h"
#include "wire/guild.h"
#include "wire/login.h"
#include "wire/mail.h"
#include "wire/market.h"
#include "wire/sailing.h"

namespace {

void loggedIn(const wire::EmailLoginResult& login) {
    // The row is made with `on`, so a refused login gets this far and must not overwrite the hero.
    if (!isAccepted(login)) return;
    hero().initHeroInfo(login);
    // Both coordinates must be at least 1. A position of 12 and 30 means at sea, 0 and 30 means in
    // port.
    fleet().isAtSea = login.shipx >= 1 && login.shipy >= 1;
}

void leftPort() {
    fleet().isAtSea = true;
}

void voyageTold(const wire::GetSailInfoResult& voyage) {
    // This reply can set the flag but not clear it. Without sea data the flag keeps its value.
    if (voyage.seaData) fleet().isAtSea = true;
}

void reachedPort() {
    fleet().isAtSea = false;
}

// Another player's fleet is also attacked from port. The fight's end says where the own one lies.
void fightEnded(const wire::EndFightResult& fight) {
    // Fights of other kinds leave the flag alone. After a robbery a shipX of 0 puts the fleet in
    // port, and any other value puts it at sea.
    if (FightType(fight.fightType) == FightType::robbery) fleet().isAtSea = fight.shipX != 0;
}

template <class Message>
void huntersTold(const Message& reply) {
    // The new list replaces the stored one and is not added to it.
    hero().wantedForceIds = collect(reply.wantedForceIds, reply.n_wantedForceIds);
}

template <class Message>
void verificationTold(const Message& reply) {
    hero().emailVerified = reply.authenticated;
}

void cityTold(const wire::GetCurrentCityDataResult& city) {
    // The city data may be missing. The hero then keeps his basic data, while the licence, the
    // hunters and the verification are still taken from the reply.
    if (city.data) hero().initHeroInfo(*city.data);
    hero().hasLicence = city.hasLisence;
    hero().canUseLicence = city.license_can_use;
    huntersTold(city);
    verificationTold(city);
}

void licenceBought() {
    hero().hasLicence = true;
}

void guildTold(const wire::GetMyGuildDetailsResult& guild) {
    constexpr int HAS_NO_GUILD = 3;
    // The row takes refusals too, because one of them is news: code 3 sets the guild to 0, which
    // stands for none. Another failure says nothing about membership, so the old id stays.
    if (!guild.failed) hero().guildId = guild.id;
    if (guild.failed == HAS_NO_GUILD) hero().guildId = 0;
}

void guildsListed(const wire::GetGuildListResult& guilds) {
    hero().guildId = guilds.guildid;
}

void guildFounded(const wire::CreateNewGuildResult& guild) {
    hero().guildId = guild.guildId;
}

void guildLeft() {
    hero().guildId = 0;
}

}  // namespace

NRNetRecver receivers::NRHeroRecver() {
    // LeaveCityResult and GetSailInfoResult have two rows each, one for the place of the fleet and
    // one for the hunters, and both run. The functions behind onAgreed need no test of `failed`;
    // loggedIn and guildTold are bound with `on` and make their own.
    return {
        on<wire::EmailLoginResult>(loggedIn),
        onAgreed<wire::GetCurrentCityDataResult>(cityTold),
        onAgreed<wire::BuyCityLicenseResult>(licenceBought),

        onAgreed<wire::LeaveCityResult>(leftPort),
        onAgreed<wire::GetSailInfoResult>(voyageTold),
        onAgreed<wire::ReachCityResult>(reachedPort),
        onAgreed<wire::EndFightResult>(fightEnded),

        onAgreed<wire::LeaveCityResult>(huntersTold<wire::LeaveCityResult>),
        onAgreed<wire::GetSailInfoResult>(huntersTold<wire::GetSailInfoResult>),
        onAgreed<wire::CheckMailBoxResult>(verificationTold<wire::CheckMailBoxResult>),
        onAgreed<wire::GetEmailVerifiedInfoResult>(verificationTold<wire::GetEmailVerifiedInfoResult>),

        on<wire::GetMyGuildDetailsResult>(guildTold),
        onAgreed<wire::GetGuildListResult>(guildsListed),
        onAgreed<wire::CreateNewGuildResult>(guildFounded),
        onAgreed<wire::ExitFromGuildResult>(guildLeft),
        onAgreed<wire::DismissGuildResult>(guildLeft),
    };
}
