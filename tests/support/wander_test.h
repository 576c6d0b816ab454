// A PlayTest with a player who finds her way by herself. She hears what is said, says yes to what is asked,
// and closes what lies open.
//
//     start();
//     ASSERT_TRUE(play(GetParam().begins));
//     wander(20);
//     EXPECT_TRUE(goHome());
//     EXPECT_EQ(astray(), "");
#pragma once
#include <map>
#include <set>
#include <string>
#include <vector>

#include "support/play_test.h"

class WanderTest : public PlayTest {
public:
    // Where she sets out, as the parameter of a test.
    struct Tour {
        std::string name, begins;

        friend void PrintTo(const Tour& tour, std::ostream* out) { *out << tour.name; }
    };

    static const std::vector<Tour> TOURS;

protected:
    // Widgets that a finger reaches, from the front.
    static std::vector<Node*> withinReach();
    static std::set<std::string> readsTexts();  // without digits, so that a clock is no news

    static bool isHome();  // in the city or at sea, with nothing open over it
    bool goHome();         // false when she finds no way
    virtual void tap(Node& widget);
    void rest();            // until all that it has set off has ended
    void wander(int taps);  // whatever she hasn't tapped before

    // What the client shows otherwise than the server has it: the purse and the place. Empty if all is well.
    std::string astray();

private:
    std::set<std::string> tapped;
};
