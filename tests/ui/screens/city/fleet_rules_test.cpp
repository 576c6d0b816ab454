/*
 * Checks the arithmetic behind two purchases: mending ships and hiring sailors. For the ships,
 * each table row of hulls is turned into a server reply, which shipsOf() reads back as a fleet,
 * and repairCost() and restoreCost() price it in coins and in gold. The hiring tests call the
 * quote and the purse rule directly, with numbers on both sides of each limit. No screen is
 * opened, so the panels that use these rules are tested elsewhere with the same figures.
 */
#include "core/things.h"
#include "data/legacy/shop_data.h"
#include "support/game_test.h"
#include "ui/common/crew/crew_rules.h"
#include "ui/common/ships/repair_rules.h"
#include "wire/shared.h"
#include "wire/ships.h"

namespace {

// Damage is the gap between hp and holds and is paid in coins; wear is the gap between holds and
// heldWhenNew and is paid in gold.
struct Hull {
    int sid, hp, holds, heldWhenNew;
};

class FleetRulesTest : public GameTest {
protected:
    static constexpr int COMMON = 70, RARE = 71, UNKNOWN = 99;

    FleetRulesTest() {
        // Rarities 1 and 4 have the whole roots 1 and 2, which keeps the expected costs exact.
        // UNKNOWN gets no row on purpose.
        tables().m_ships.put(COMMON, {.id = COMMON, .rarity = 1});
        tables().m_ships.put(RARE, {.id = RARE, .rarity = 4});
    }

    // The first ship is the hero's own, the others are prizes.
    static Money costOf(std::vector<Hull> hulls, int price, float coinDivisor) {
        std::vector<wire::ShipDefine> ships;
        std::vector<wire::ShipDefine*> list;
        for (const Hull& hull : hulls)
            ships.push_back({.sid = hull.sid,
                .hp = hull.hp,
                .hp_max = hull.heldWhenNew,
                .price = price,
                .current_hp_max = hull.holds});
        // The pointers are taken in a second loop, since push_back may move the ships while the
        // first one still runs.
        for (auto& ship : ships) list.push_back(&ship);
        // For an empty fleet this is 0, so the unsigned subtraction below gives 0 prizes instead
        // of wrapping round.
        const size_t own = std::min<size_t>(list.size(), 1);
        const wire::GetFleetAndDockShipsResult reply = {.n_fleetShips = own,
            .fleetShips = list.data(),
            .n_catchShips = list.size() - own,
            .catchShips = list.data() + own,
            .shipyard_repair_ship_cost_coin = coinDivisor,
            .shipyard_repair_ship_cost_gold = 0.25};
        const ShipList fleet = shipsOf(reply, RepairList::fleet);
        return {repairCost(fleet, reply), restoreCost(fleet, reply)};
    }
};

TEST_F(FleetRulesTest, RepairCosts) {
    // RARE with 50 of 90 points, 100 when new: 40/100 of 1000, divided by 2, times root 2 is 400
    // coins, and 10 x 0.25 x 2 is 5 gold. Two prizes that lack 1 of 300 cost 1.67 each, cut to 1
    // before they are added, so 2 and not 3. A wear of 5 gives 1.25 gold, rounded up to 2.
    const struct {
        const char* what;
        std::vector<Hull> hulls;
        Money cost;
        int price = 1000;
        float coinDivisor = 2;
    } cases[] = {
        {"no ships", {}, {0, 0}},
        {"damage alone", {{COMMON, 60, 100, 100}}, {200, 0}},
        {"wear alone, rounded up", {{COMMON, 95, 95, 100}}, {0, 2}},
        {"the root of the rarity", {{RARE, 50, 90, 100}}, {400, 5}},
        {"prizes too, each cut to whole coins", {{COMMON, 299, 300, 300}, {COMMON, 299, 300, 300}}, {2, 0}},
        {"more than it can hold pays for no other", {{COMMON, 60, 100, 100}, {COMMON, 150, 100, 100}},
            {200, 0}},
        {"an unknown class", {{UNKNOWN, 1, 50, 100}}, {0, 0}},
        {"a hull of nothing", {{COMMON, 0, 10, 0}}, {0, 0}},
        {"a divisor of 0", {{COMMON, 60, 96, 100}}, {0, 1}, 1000, 0},
        {"beyond 32 bits", {{RARE, 0, 100, 100}}, {8'000'000'000, 0}, 2'000'000'000, 0.5},
    };

    for (const auto& each : cases)
        EXPECT_EQ(costOf(each.hulls, each.price, each.coinDivisor), each.cost) << each.what;
}

TEST(CrewQuoteTest, AFeeForEachBatchBegunAndOneMore) {
    CrewQuote quote = {.available = 37, .batchFee = 500, .batchSize = 10, .price = 20};
    // 37 sailors begin 4 batches, and one more makes 5 fees: 37 x 20 + 5 x 500 = 3240. Exactly 30
    // begin 3, so 600 + 4 x 500 = 2600.
    EXPECT_EQ(quote.costOf(37), 3240);
    EXPECT_EQ(quote.costOf(30), 2600);
    // The argument is a percentage of those available: 1 percent of 37 is 0.37 but at least one
    // sailor is offered, and half is 18.5, cut to 18.
    EXPECT_EQ(quote.countAt(1), 1);
    EXPECT_EQ(quote.countAt(50), 18);
    // A batch size of 0 counts as 1: 2 sailors cost 40 and three fees, 1540 in all, and nothing is
    // divided by 0.
    quote.batchSize = 0;
    EXPECT_EQ(quote.costOf(2), 1540);
}

TEST(CrewQuoteTest, ThePurseThatHiringNeeds) {
    // Each limit belongs to the better side: 600 is no longer empty and 1100 is already enough.
    EXPECT_EQ(hiringPurseOf(599), HiringPurse::empty);
    EXPECT_EQ(hiringPurseOf(600), HiringPurse::tooLight);
    EXPECT_EQ(hiringPurseOf(1099), HiringPurse::tooLight);
    EXPECT_EQ(hiringPurseOf(1100), HiringPurse::enough);
}

}  // namespace
