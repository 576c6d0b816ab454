/*
 * Turns the server's friend values into whole steps by nation, and picks the tax ranges that fit
 * them. The constructor fills values once; the other methods only read it, with nation ids that
 * start at 1.
 */
#include "data/taxes.h"

#include <algorithm>
#include <cmath>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/records/economy.h"
#include "wire/city.h"
#include "wire/shared.h"

int friendlinessSteps(int value) {
    constexpr double STEP = 100'000;
    const int steps = int(std::lround(value / STEP));
    // 149,999 gives 1 and 150,000 gives 2. -30,000 would round to 0 and pass for neutral, so it
    // becomes -1.
    return value < 0 ? std::min(steps, -1) : steps;
}

Relations::Relations(const wire::GetFriendValueResult& reply, int homeNation) {
    std::vector<std::pair<int, int>> told;
    for (const auto& entry : wire::list(reply.nation, reply.n_nation))
        told.emplace_back(entry.nationId, friendlinessSteps(entry.value));
    std::ranges::stable_sort(told, {}, &std::pair<int, int>::first);

    for (const auto& [nation, steps] : told) values.push_back(steps);
    // If a nation is told twice, the stable sort has kept the order of the reply, so its last
    // entry wins.
    for (const auto& [nation, steps] : told)
        if (nation >= 1 && nation <= std::ssize(told)) values[nation - 1] = steps;
    // Added before the home nation is set, so that a home nation one past those told still has a
    // place.
    values.push_back(1);
    if (homeNation >= 1 && homeNation <= std::ssize(values)) values[homeNation - 1] = 1;
}

int Relations::GetFriendValueNum(int nation) const {
    return nation >= 1 && nation <= std::ssize(values) ? values[nation - 1] : 0;
}

bool Relations::isKnownFriend(int nation) const {
    // An unknown nation also reads as 0, so the range has to be tested here too.
    return nation >= 1 && nation <= std::ssize(values) && GetFriendValueNum(nation) >= 0;
}

std::vector<Relations::Range> Relations::GetTaxRateRange(int nation) const {
    constexpr int TYPE_WITH_OWN_RULES = 3;
    const int rules = tables().m_cities[hero().lastCityId].type == TYPE_WITH_OWN_RULES ? 2 : 1;
    const int relationship = GetFriendValueNum(nation) < 0 ? 2 : 1;
    std::vector<Range> ranges;
    for (const SDTaxRateRange& row : SDTaxRateRange::GetIntTable())
        if (row.type == rules && row.relationship == relationship) ranges.push_back({row.min, row.max});
    return ranges;
}
