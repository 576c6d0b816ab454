/*
 * Copies accepted server replies into the account's fields, which the screens then read. The login
 * reply fills the session values, and the two equipment replies write the same three fighting
 * figures, so the later one stands.
 */
#include "data/models/account.h"

#include "engine/files/json.h"
#include "wire/hero.h"
#include "wire/login.h"
#include "wire/service.h"

void AccountData::ParseAccountDataByLoginResult(const wire::EmailLoginResult& reply) {
    // A reply without an address keeps the one already stored.
    if (reply.email && *reply.email) loginedEmail = reply.email;
    chatServerToken = reply.chatServerToken;
    needCreateCharacter = reply.needCreateCharacter;
    curCityFriendValue = 0;
    attackedTimes = reply.attackedTimes;
    delegateCoins = reply.delegateCoins;
    // Set anew by each login reply, so a login that brought no coins also cancels an older report.
    offlineReportPending = delegateCoins > 0;
}

void AccountData::OnLogoutClear() {
    loginedEmail.clear();
    chatServerToken.clear();
}

void AccountData::ParseGetChangeLogResult(const wire::GetChangeLogResult& reply) {
    changeLogLines.clear();
    const json::Document log = json::parse(reply.changelog_str);
    for (const json::Value& change : json::getArray(log, "changes")) {
        // An entry that is not a string still gets its line, with the bullet alone.
        changeLogLines.push_back(std::string("* ") + (change.IsString() ? change.GetString() : ""));
    }
}

void AccountData::ParseGetHeroEquipResult(const wire::GetHeroEquipResult& reply) {
    if (reply.failed) return;
    hp = reply.hp;
    attack = reply.attack;
    defense = reply.defense;
}

void AccountData::ParseEquipHeroResult(const wire::EquipHeroResult& reply) {
    if (reply.failed) return;
    hp = reply.hp;
    attack = reply.attack;
    defense = reply.defense;
}
