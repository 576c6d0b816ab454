/*
 * Checks the rules behind the palace screen: greeting keys, the seven-day cycle, ranks and rate
 * steps. The tables sit mostly on the edges where an answer changes.
 */
#include "ui/screens/palace/rules.h"

#include "support/game_test.h"
#include "ui/framework/clocks.h"

namespace {

using PalaceRules = GameTest;

TEST_F(PalaceRules, TheGreetingGrowsWithFame) {
    using palace::Seat;
    // The size word changes at fame 20, 50 and 75; Seat(9), outside the named seats, is greeted as
    // the city hall.
    const std::tuple<Seat, int, const char*> cases[] = {{Seat::palace, 19, "PALACE_MIN"},
        {Seat::palace, 20, "PALACE_MID"}, {Seat::cityHall, 49, "CITYHALL_MID"},
        {Seat::mansion, 50, "MANSION_MAX"}, {Seat::unnamed, 74, "_MAX"}, {Seat(9), 75, "CITYHALL_LAR"}};
    for (const auto& [seat, fame, key] : cases)
        EXPECT_EQ(palace::greetingKey(seat, fame), std::string("TIP_PALACE_") + key);
}

TEST_F(PalaceRules, TheCycleShowsWhatIsLeftAndTurnsTwice) {
    showRealTexts();
    // A turn shows one second below six days and again once time is up, but not in between.
    const std::tuple<int64_t, const char*, bool> cases[] = {{6 * ui::DAY, "6d/7d", false},
        {6 * ui::DAY - 1, "5d 23h/7d", true}, {ui::DAY + ui::HOUR + 1, "1d 1h/7d", false},
        {3660, "1h 1m/7d", false}, {3599, "59m 59s/7d", false}, {59, "59s/7d", false}, {-5, "0s/7d", true}};
    for (const auto& [left, text, hasTurned] : cases) {
        const palace::Cycle cycle{left, 7 * ui::DAY};
        EXPECT_EQ(cycle.text(), text);
        EXPECT_EQ(cycle.hasTurned(), hasTurned) << left;
    }
}

TEST_F(PalaceRules, EqualInvestmentsShareARank) {
    // Two at rank 1 use up rank 2, so the next pair gets 3.
    EXPECT_EQ(palace::ranksOf(std::vector<int64_t>{900, 900, 500, 500, 100}), (std::vector{1, 1, 3, 3, 5}));
}

TEST_F(PalaceRules, AStepKeepsTheRateInItsRange) {
    using palace::RateStep;
    using enum RateStep::Bound;
    // The last flag marks a rate that was already at or beyond its bound: 9 to 10 leaves it unset,
    // 10 to 10 sets it.
    const std::tuple<int, bool, Relations::Range, RateStep> cases[] = {{5, true, {2, 10}, {6}},
        {9, true, {2, 10}, {10, max}}, {10, true, {2, 10}, {10, max, true}}, {3, false, {2, 10}, {2, min}},
        {0, false, {2, 10}, {2, min, true}}, {0, true, {2, 10}, {2, min, true}},
        {30, false, {2, 10}, {10, max, true}}, {4, true, {4, 4}, {4, max, true}},
        {4, false, {4, 4}, {4, min, true}}};
    for (const auto& [rate, isPlus, range, step] : cases)
        EXPECT_EQ(RateStep::from(rate, isPlus, range), step) << rate;
}

}  // namespace
