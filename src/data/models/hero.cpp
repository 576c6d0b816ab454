#include "data/models/hero.h"

#include "app/util/data_utils.h"
#include "data/models/account.h"
#include "data/models/reading.h"

void NRHero::clean() {
    static_cast<HeroState&>(*this) = HeroState();
}

// The fields that both messages have under the same names.
template <class Message>
void NRHero::takeCharacter(const Message& message) {
    cid = message.cid;
    icon = message.iconIdx;
    gender = message.gender;
    nation = message.nation;
    guildId = message.guildId;
    bornCityId = getHeroBornCity(nation);
    expLevel = DataUtils::GetExpLevel(message.exp);
    fameLevel = DataUtils::GetFameLevel(message.prestige);
    isGameMaster = message.isGameMaster;
    hasLicence = 0;
    canUseLicence = 1;
    setMoney({message.coin, message.gold});
}

void NRHero::initHeroInfo(const wire::EmailLoginResult& login) {
    takeCharacter(login);
    heroName = login.heroName ? login.heroName : "Unknown";
    exp = login.exp;
    fame = login.prestige;
    lastCityId = login.lastCityId;
}

void NRHero::initHeroInfo(const wire::LoginFirstData& data, bool novice) {
    takeCharacter(data);
    heroName = data.heroName;
    wantedForceIds = collect(data.wantedForceIds, data.n_wantedForceIds);
    if (data.lastCity) lastCityId = data.lastCity->cityId;
    if (novice) return;
    exp = data.exp;
    fame = data.prestige;
}

Money NRHero::money() const {
    return AccountData::getInstance().money();
}

int64_t NRHero::coins() const {
    return money().coins;
}

int64_t NRHero::golds() const {
    return money().golds;
}

void NRHero::setMoney(Money purse) {
    AccountData::getInstance().SetGoldAndSilver(purse.golds, purse.coins);
}

void NRHero::setCoins(int64_t total) {
    setMoney({total, golds()});
}

void NRHero::setGolds(int64_t total) {
    setMoney({coins(), total});
}

bool NRHero::getFindCityStatus(int index) const {
    return index >= 0 && index < CITY_COUNT && foundCities[index];
}

void NRHero::setFindCityStatus(int index, bool found) {
    if (index >= 0 && index < CITY_COUNT) foundCities[index] = found;
}

int NRHero::getHeroBornCity(int nation) {
    constexpr int CITY_BY_NATION[] = {1, 1, 2, 3, 4, 6};
    return nation >= 0 && nation < std::ssize(CITY_BY_NATION) ? CITY_BY_NATION[nation] : 1;
}
