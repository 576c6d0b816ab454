/*
 * Checks the rules that turn table values, settings and hooks into levels, sailing days, weights,
 * search results and random draws. A test first fills in what its rule depends on and then asks a
 * helper function for the answer. Expected values often sit on both sides of a boundary, since
 * that is where a changed comparison or rounding shows.
 */
#include "data/data_utils.h"

#include "core/doors/sea_routes.h"
#include "core/platform/utils.h"
#include "core/util/bit_set_map.h"
#include "core/util/weighted_choice.h"
#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/models/ship.h"
#include "data/search.h"
#include "data/static/records/cities.h"
#include "engine/files/settings.h"
#include "support/game_test.h"
#include "support/test_tables.h"

namespace {

using namespace DataUtils;
using DataRules = GameTest;

TEST_F(DataRules, LevelsBeginAtTheirThresholdsAndEndAtTheCap) {
    const std::pair<int64_t, int> exp[] = {{-5, 1}, {449, 1}, {450, 2}, {9930630, 60}, {1ll << 32, 60}};
    for (const auto& [total, level] : exp) EXPECT_EQ(GetExpLevel(total), level) << total;
    NRGlobalConfig::AppendConfig("max_player_level", 70);
    EXPECT_EQ(GetExpLevel(9930630), 61);
    // The argument is one ahead of the reported level: the total returned for 62 is one at which
    // GetExpLevel answers 61.
    EXPECT_EQ(GetLevelExp(62), 9930630);
    EXPECT_EQ(GetLevelExp(-1), 0);

    for (int level = 2; level <= 99; ++level) {
        EXPECT_EQ(GetFameLevel(GetLevelFame(level)), level);
        EXPECT_EQ(GetFameLevel(GetLevelFame(level) - 1), level - 1);
    }
    EXPECT_EQ(GetLevelFame(120), 12007200);
}

TEST_F(DataRules, ADayBegunAtSeaCountsWhole) {
    hang(doors::seaRoute, [](int, int to) {
        // The route to a city is 500 long up to the second point and as much longer as the city's
        // number; city 0 has none. So 3100 gives 3600, still within ten days, and 3101 gives 3601,
        // which begins the eleventh.
        return to ? std::vector<Point>{{0, 0}, {300, 400}, {300, 400.f + to}} : std::vector<Point>();
    });
    ShipData& fleet = ShipData::getInstance();
    fleet.shipSpeed = 10;
    EXPECT_EQ(GetSailRoadDays(3100), 0) << "the length of a day is not known yet";
    fleet.secondsPerSailDay = 60;
    fleet.enduranceDays = 10;
    EXPECT_EQ(GetSailRoadDays(0), 0);
    EXPECT_EQ(GetSailRoadDays(3101), 11);
    EXPECT_TRUE(CouldAutoSailBetween(1, 3100));
    EXPECT_FALSE(CouldAutoSailBetween(1, 3101));
}

TEST_F(DataRules, AWeightComesFromTheTableOfItsKind) {
    tables().m_goods.put(900, {.weight = 250});
    EXPECT_EQ(GetItemWeight(900, ThingKind::goods), 2.5f);
    EXPECT_EQ(GetItemWeight(900, ThingKind::item), 0);
}

TEST_F(DataRules, CitiesStandInTheOrderOfTheLanguageThatTheGameStartedIn) {
    const auto startIn = [&](int language) {
        // The order of the cities is settled at the start, so the language has to be set before
        // the restart. Changing it later, as the second search does, leaves the order alone.
        settings().setInt("language", language);
        restart();
        clearRows<SDCityInfo>();
        putRow(1, SDCityInfo{.comment_cn = "Lisbon", .order_eng = 3, .order_ch = 1});
        putRow(2, SDCityInfo{.comment_cn = "Tripolis", .order_eng = 1, .order_ch = 1});
        putRow(3, SDCityInfo{.comment_cn = "Oslo", .order_eng = 2, .order_ch = 3});
    };
    startIn(LANGUAGE_ENGLISH);
    EXPECT_EQ(Utils::getSearchVector(" LIS ", SEARCH_CITY), (std::vector{2, 1}));
    settings().setInt("language", 3);
    EXPECT_EQ(Utils::getSearchVector("", SEARCH_CITY), (std::vector{2, 3, 1}));
    startIn(3);
    // Cities 1 and 2 share place 1 in order_ch, and only the first of them is kept.
    EXPECT_EQ(Utils::getCityOrder(), (std::vector{1, 3}));
}

TEST_F(DataRules, TheFirstOfAWeightedChoiceHasOneChanceMore) {
    const RndWeightGenerater choice{{{5, 1}, {6, 0}, {7, 1}}};
    std::map<int, int> drawn;
    for (int i = 0; i < 900; ++i) ++drawn[choice.RandomResult()];
    // The weights add up to 2, yet 5 comes up in two of three draws, as if its weight were 2. The
    // tolerance of 60 is about four standard deviations, so chance alone hardly ever fails the
    // test.
    EXPECT_NEAR(drawn[5], 600, 60);
    EXPECT_EQ(drawn[5] + drawn[7], 900);
    EXPECT_EQ(RndWeightGenerater().RandomResult(), -1);
}

TEST(BitSet, NothingIsSetOutsideIt) {
    BitSetMap bits(64);
    for (const int index : {-1, 0, 63, 1000}) bits.Set(index);
    bits.UnSet(0);
    for (const int index : {-1, 0, 63, 1000}) EXPECT_EQ(bits.Test(index), index == 63);
}

}  // namespace
