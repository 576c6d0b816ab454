/*
 * Works out prices, crew sizes and supplies from the server's figures, without touching any view.
 * The dialogs build a CrewQuote or RecruitOffer once and ask it again for each number that the
 * slider gives.
 */
#include "ui/common/crew/crew_rules.h"

#include <algorithm>

#include "data/global_config.h"
#include "wire/shared.h"
#include "wire/tavern.h"

// Widened before multiplying so that a large number can't overflow. The fraction is dropped, and
// even 0 percent gives one sailor.
int CrewQuote::countAt(int percent) const {
    return std::max(int(int64_t(available) * percent / 100), 1);
}

// One fee for each batch begun, and one more.
int64_t CrewQuote::costOf(int count) const {
    const int64_t size = std::max(batchSize, 1);
    // Rounds up. 25 sailors in batches of 10 make 3 batches, so 4 fees are due; at a fee of 100
    // and a price of 5 that is 400 + 125 = 525.
    const int64_t batches = (count + size - 1) / size;
    return (batches + 1) * batchFee + int64_t(count) * price;
}

HiringPurse hiringPurseOf(int64_t coins) {
    // 599 coins count as empty, 600 to 1099 as too light.
    constexpr int64_t LEAST = 600, ENOUGH = 1100;
    if (coins < LEAST) return HiringPurse::empty;
    return coins < ENOUGH ? HiringPurse::tooLight : HiringPurse::enough;
}

Crew Crew::after(const wire::GetCrewResult& hiring) {
    Crew crew;
    for (const auto& ship : wire::list(hiring.shipCrew, hiring.n_shipCrew)) {
        crew.room += ship.crewMax;
        crew.required += ship.crewRequire;
    }
    // The reply tells how many are missing, not how many are aboard: ships with room for 40 and 60
    // and 15 missing give 85.
    crew.aboard = crew.room - hiring.needCrewNum;
    return crew;
}

int guestsFor(int fameLevel) {
    constexpr int LEVELS_A_STEP = 10, GUESTS_A_STEP = 30;
    // Fame is rounded up to full steps of ten, and one step is added: level 0 gives 30, levels 1
    // to 10 give 60, level 11 gives 90.
    return ((fameLevel + LEVELS_A_STEP - 1) / LEVELS_A_STEP + 1) * GUESTS_A_STEP;
}

RecruitOffer RecruitOffer::of(const wire::GetAvailCrewNumResult& reply, int hireCrewFee) {
    return {.crew = {reply.currentCrewNum, reply.totalRequired, reply.maxCrewNum},
        .available = reply.availCrewNum,
        .fee = hireCrewFee,
        .price = reply.crewPrice,
        .supplies = reply.totalSupply,
        .dailyRation = NRGlobalConfig::GetConfigValue("supply_cost_per_crew_per_day")};
}

int64_t RecruitOffer::daysWith(int count) const {
    constexpr int64_t WHEN_NOBODY_EATS = 10000;
    // The ration is in hundredths: 40 sailors at 50 eat 20 a day, so 300 supplies last 15 days. If
    // nothing is eaten, the fixed number stands in and no division by zero happens.
    const float eaten = float(crewWith(count).aboard) * (float(dailyRation) / 100);
    return eaten > 0 ? int64_t(float(supplies) / eaten) : WHEN_NOBODY_EATS;
}
