/*
 * Takes the hero's identity from either login message and his totals from own(), which compares
 * old with new and announces what changed. clean() resets progress without an event.
 */
#include "data/models/hero.h"

#include "core/events.h"
#include "data/data_utils.h"
#include "data/models/hero_events.h"
#include "wire/city.h"
#include "wire/login.h"

void NRHero::clean() {
    // Resets the HeroState base alone; what NRHero adds needs lines of its own.
    static_cast<HeroState&>(*this) = HeroState();
    progress = {};
    // Destroys every model kept here, so references from notes() dangle afterwards.
    notesByType.clear();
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
}

void NRHero::initHeroInfo(const wire::EmailLoginResult& login) {
    takeCharacter(login);
    heroName = login.heroName ? login.heroName : "Unknown";
    lastCityId = login.lastCityId;
}

void NRHero::initHeroInfo(const wire::LoginFirstData& data) {
    takeCharacter(data);
    heroName = data.heroName;
    // Without a last city the earlier id stands.
    if (data.lastCity) lastCityId = data.lastCity->cityId;
}

void NRHero::own(const Totals& told) {
    // Both old values are read before the first write, and the events follow the last one. A total
    // that the reply omits keeps its value, so it raises no event.
    const auto oldMoney = std::pair(purse, sailorPurse);
    const Progress oldProgress = progress;
    purse = {told.coins.value_or(purse.coins), told.golds.value_or(purse.golds)};
    sailorPurse = told.sailorCoins.value_or(sailorPurse);
    progress = {told.exp.value_or(progress.exp), told.fame.value_or(progress.fame)};
    if (std::pair(purse, sailorPurse) != oldMoney) NREventManager::PushEvent(EVT_MONEY_CHANGED);
    if (progress != oldProgress) NREventManager::PushEvent(EVT_PROGRESS_CHANGED);
}

void NRHero::setNovicesProgress(int64_t exp, int64_t fame) {
    own({.exp = exp, .fame = fame});
}

int NRHero::expLevel() const {
    return DataUtils::GetExpLevel(exp());
}

int NRHero::fameLevel() const {
    return DataUtils::GetFameLevel(fame());
}

bool NRHero::getFindCityStatus(int index) const {
    // The bitset's operator[] checks no range, so the bounds must be tested first.
    return index >= 0 && index < CITY_COUNT && foundCities[index];
}

void NRHero::setFindCityStatus(int index, bool found) {
    if (index >= 0 && index < CITY_COUNT) foundCities[index] = found;
}

int NRHero::getHeroBornCity(int nation) {
    // Indexed by nation: 5 gives city 6, and a nation outside 0 to 5 gives city 1.
    constexpr int CITY_BY_NATION[] = {1, 1, 2, 3, 4, 6};
    return nation >= 0 && nation < std::ssize(CITY_BY_NATION) ? CITY_BY_NATION[nation] : 1;
}
