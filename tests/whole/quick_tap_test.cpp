// Whoever taps a button as soon as she can reads the same as one who has waited, however slow the server is:
// no page reads figures that an answer is still to correct.
#include <regex>
#include <set>

#include "engine/scene/draw_order.h"
#include "engine/ui/widget.h"
#include "host/desktop/finder.h"
#include "net/worker.h"
#include "support/play_test.h"

namespace {

using Names = std::set<std::string>;

Names withinReach() {
    Names names;
    if (finder::find("UICommonLoading") || finder::find("UILoadingIndicator")) return names;
    for (const Drawn& drawn : frontToBack())
        if (auto* widget = as<Widget>(drawn.node); widget && widget->touchable())
            if (Node* node = finder::find(widget->name()); node && finder::aimAt(*node).obstacle.empty())
                names.insert(widget->name());
    return names;
}

class QuickTap : public PlayTest, public testing::WithParamInterface<std::string> {
protected:
    static constexpr int SLOW = 60, GLANCE = 12, LONG = 480;  // frames

    std::string memory;

    testing::AssertionResult enter() {
        server.recall(memory);
        framesToAnswer = 1;
        const auto isInPort =
            play("include parts/second_start.steps\nexpect label_city_name Kingsmouth\nframes 60");
        framesToAnswer = SLOW;
        return isInPort ? play("tap button_" + GetParam()) : isInPort;
    }

    // What she can tap while the server still has something to say.
    Names earlyButtons() {
        Names early, before;
        for (int passed = 0; passed < LONG; passed += GLANCE) {
            letPass(GLANCE);
            const Names now = withinReach();
            if (netWorker().isWaiting())
                std::ranges::set_intersection(before, now, std::inserter(early, early.end()));
            before = now;
        }
        return early;
    }

    std::string shownAfter(const std::string& button, bool isPatient) {
        if (const auto hasEntered = enter(); !hasEntered) return hasEntered.message();
        int passed = 0;
        for (bool wasSeen = false, isSeen = false; passed < LONG && (isPatient || !wasSeen || !isSeen);
             passed += GLANCE) {
            letPass(GLANCE);
            wasSeen = std::exchange(isSeen, withinReach().contains(button));
        }
        Node* node = finder::find(button);
        if (!node) return "gone";
        tapAt(finder::aimAt(*node).point);
        letPass(2 * LONG - passed);
        static const std::regex CLOCK("[0-9:]+:[0-9]+");
        return std::regex_replace(finder::describeScreen(), CLOCK, "");
    }
};

}  // namespace

TEST_P(QuickTap, ReadsWhatAPatientOneDoes) {
    start();
    ASSERT_TRUE(play(R"(
        remember mainTaskId 0
        remember ships.0.hp 5
        include parts/login.steps
        expect label_city_name Kingsmouth
    )"));
    memory = server.remembered();
    ASSERT_TRUE(enter());
    for (const std::string& button : earlyButtons())
        EXPECT_EQ(shownAfter(button, false), shownAfter(button, true)) << button;
}

INSTANTIATE_TEST_SUITE_P(Everywhere, QuickTap,
    testing::Values("dock", "shipyard", "tavern", "market", "palace", "bank"),
    [](const auto& page) { return page.param; });
