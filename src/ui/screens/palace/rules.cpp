/*
 * Decisions that need only the tables, the hero and the values passed in, so the pages can ask
 * them at any moment and draw the result themselves. The functions keep no state between calls.
 * The two objection functions test in a fixed order and give the first reason found, and they
 * accept a null status, in which case null means only that nothing is known against it yet.
 */
#include "ui/screens/palace/rules.h"

#include <algorithm>
#include <map>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "ui/common/cities/port_type.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "wire/nationwar.h"

namespace palace {

Seat seatOf(int cityId) {
    return Seat(tables().m_cities[cityId].palace_type);
}

std::string greetingKey(Seat seat, int fameLevel) {
    const char* place = seat == Seat::unnamed   ? ""
                        : seat == Seat::palace  ? "PALACE"
                        : seat == Seat::mansion ? "MANSION"
                                                : "CITYHALL";
    const char* renown = fameLevel < 20 ? "MIN" : fameLevel < 50 ? "MID" : fameLevel < 75 ? "MAX" : "LAR";
    return std::string("TIP_PALACE_") + place + "_" + renown;
}

// With 604800 seconds in a cycle a day has 86400, so six days, 518400, are taken off: 604800 left
// gives 86400, and 518399 left gives -1.
int64_t Cycle::firstDayLeft() const {
    constexpr int DAYS = 7;
    return std::max<int64_t>(left, 0) - (DAYS - 1) * (std::max<int64_t>(length, 0) / DAYS);
}

// The -1 is met in a single second, so a caller has to ask in each one: at 518398 left this is
// false again until the cycle ends.
bool Cycle::hasTurned() const {
    return left <= 0 || firstDayLeft() == -1;
}

std::string Cycle::text() const {
    return ui::fraction(ui::formatHourMinuteSecond(left), ui::formatHourMinuteSecond(length));
}

bool isOpenToAllInvestors(int cityNation) {
    constexpr int SULTANATE = 1;
    return tables().m_forces[cityNation].type == SULTANATE;
}

bool mayInvest(const Relations& relations, int cityNation) {
    return relations.isKnownFriend(hero().nation) || isOpenToAllInvestors(cityNation);
}

// No sorting is done, so the amounts must come with the highest first. An amount keeps the place
// where it was first met.
std::vector<int> ranksOf(std::span<const int64_t> investments) {
    std::map<int64_t, int> firstWith;
    std::vector<int> ranks;
    for (const int64_t amount : investments)
        ranks.push_back(firstWith.try_emplace(amount, int(ranks.size()) + 1).first->second);
    return ranks;
}

// The rate may go one step past a bound, which is how a held press is told from one that just
// arrives. With 5 to 20, plus on 19 gives 20 and not held, while plus on 20 makes 21, which is put
// back to 20 and held.
RateStep RateStep::from(int rate, bool isPlus, Relations::Range range) {
    if (isPlus && rate <= range.max) ++rate;
    if (!isPlus && rate >= range.min) --rate;
    if (rate <= range.min) return {range.min, Bound::min, rate < range.min};
    if (rate >= range.max) return {range.max, Bound::max, rate > range.max};
    return {rate};
}

const char* objectionToDeclaring(const wire::GetCityPrepareStatusResult* status) {
    if (!hasPalace(hero().lastCityId)) return "TIP_COUNTRY_WAR_NOT_CAPITAL";
    if (hero().curCityAreaId != hero().nation) return "TIP_PALACE_COUNTRY_NOT_YOU_NATION";
    if (status && status->is_city_mayor != 1) return "TIP_COUNTRY_WAR_NOT_MAYOR";
    return status && status->is_in_war ? "TIP_PALACE_COUNTRY_YOU_IN_WAR" : nullptr;
}

const char* objectionToEntering(const wire::GetCityPrepareStatusResult* status) {
    if (hero().curCityAreaId != hero().nation) return "TIP_PALACE_COUNTRY_DEFENSE_NOT_ENTER1";
    return status && !status->is_in_war ? "TIP_PALACE_COUNTRY_DEFENSE_NOT_ENTER2" : nullptr;
}

// Out of war the present strength is its own maximum, so the walls look whole.
int64_t wallMaximum(const wire::GetCityPrepareStatusResult& status) {
    constexpr int FIGHTING = 2;
    if (!status.is_in_war) return status.current_hp;
    return status.is_in_war == FIGHTING ? status.max_hp : status.final_max_hp;
}

}  // namespace palace
