// A PlayTest with a player who finds her way by herself. She hears what is said, says yes to what is asked,
// and closes what lies open.
//
//     TEST_P(Refusals, LeadNobodyAstray) {
//         ASSERT_TRUE(setOut());
//         for (int trip = 0; trip < TRIPS; ++trip) {
//             ASSERT_TRUE(makeTrip());
//             EXPECT_EQ(astray(), "");
//         }
//     }
//     INSTANTIATE_TEST_SUITE_P(Everywhere, Refusals, testing::ValuesIn(TOURS),
//     testing::PrintToStringParamName());
#pragma once
#include <set>
#include <string>
#include <vector>

#include "support/play_test.h"

// Where she sets out.
struct Tour {
    std::string name, steps;

    friend void PrintTo(const Tour& tour, std::ostream* out) { *out << tour.name; }
};

extern const std::vector<Tour> TOURS;

class WanderTest : public PlayTest, public testing::WithParamInterface<Tour> {
protected:
    static constexpr int TRIPS = 8;

    testing::AssertionResult setOut();

    // Taps some of what she hasn't tapped before, and finds home. A failure tells what is on the screen.
    testing::AssertionResult makeTrip();

    virtual void tap(Node& widget);
    void rest();  // until all that a tap has set off has ended

private:
    std::set<std::string> tapped;

    static bool isHome();
    testing::AssertionResult goHome();
};
