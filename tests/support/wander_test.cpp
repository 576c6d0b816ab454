/*
 * Plays a wanderer who taps what she can reach and then looks for the way home. setOut() plays the
 * steps of a tour, and makeTrip() taps a few new widgets; both end in goHome(). Choices rest on
 * what a finger reaches at that moment and on names already tapped, so a run needs no script.
 * After a tap, rest() lets the game come to a standstill before the screen is read again.
 */
#include "support/wander_test.h"

#include <map>
#include <regex>

#include "core/scene_tags.h"
#include "engine/scene/draw_order.h"
#include "engine/ui/widget.h"
#include "host/desktop/finder.h"

const std::vector<Tour> TOURS = {
    {"Port", "remember mainTaskId 0\ninclude parts/login.steps\nexpect label_city_name Kingsmouth\n"},
    {"Sea", "remember atSea 1\ndefault seaEvents []\ninclude parts/login.steps\nwait button_stopping\n"},
};

namespace {

bool isBusy() {
    return finder::find("UICommonLoading") || finder::find("UILoadingIndicator") ||
           finder::find("UISceneLoading") || finder::isAnythingPoppingIn();
}

// What a finger reaches, from the front.
std::vector<Node*> withinReach(Scene& scene) {
    std::vector<Drawn> order;
    drawOrder(scene, order);
    std::vector<Node*> all;
    // The drawing order runs from back to front, so it is read backwards.
    for (const Drawn& drawn : order | std::views::reverse) {
        auto* widget = as<Widget>(drawn.node);
        if (widget && widget->touchable() && !widget->name().empty() &&
            finder::aimAt(*widget).obstacle.empty())
            all.push_back(widget);
    }
    return all;
}

// Without digits, so that a clock is no news.
std::set<std::string> textsIn(Scene& scene) {
    std::vector<Drawn> order;
    drawOrder(scene, order);
    std::set<std::string> texts;
    for (const Drawn& drawn : order) {
        std::string text = finder::textOf(*drawn.node);
        // "Day 12" and "Day 13" both become "Day ", and so count as the same screen.
        std::erase_if(text, [](unsigned char letter) { return std::isdigit(letter); });
        texts.insert(text);
    }
    return texts;
}

}  // namespace

testing::AssertionResult WanderTest::setOut() {
    start();
    const testing::AssertionResult hasBegun = play(GetParam().steps);
    return hasBegun ? goHome() : hasBegun;
}

testing::AssertionResult WanderTest::makeTrip() {
    constexpr int TAPS = 6;
    // Names that would end the session or destroy something, and with it the rest of the trip.
    static const std::regex FOR_GOOD("logout|exit|delete|quit");
    for (int taps = 0; taps < TAPS; ++taps) {
        // Gathered again for each tap, since the last one may have removed widgets.
        const std::vector<Node*> all = withinReach(scene());
        const auto fresh = std::ranges::find_if(all, [this](const Node* node) {
            return !std::regex_search(node->name(), FOR_GOOD) && !tapped.contains(node->name());
        });
        if (fresh == all.end()) break;
        // Noted before the tap, which may destroy the widget. The names are kept from trip to
        // trip, so later trips get to other things.
        tapped.insert((*fresh)->name());
        tap(**fresh);
    }
    return goHome();
}

void WanderTest::tap(Node& widget) {
    tapAt(finder::aimAt(widget).point);
    rest();
}

void WanderTest::rest() {
    constexpr int SHORT = 30, MOST = 20;
    letPass(SHORT);
    // At most 30 + 20 * 30 = 630 frames, so a screen that stays busy cannot hold up the test.
    for (int i = 0; i < MOST && isBusy(); ++i) letPass(SHORT);
}

// In the city or at sea, with nothing open over it.
bool WanderTest::isHome() {
    Node* sign = finder::find(isSailing() ? "button_fleetinfo" : "button_dock");
    return (isSailing() || currentPlace() == SCENE_TAG::city) && sign &&
           finder::aimAt(*sign).obstacle.empty();
}

// Nothing twice on the same screen before all else there.
testing::AssertionResult WanderTest::goHome() {
    constexpr int MOST_TAPS = 40;
    // In order of preference: go on with a story or agree, then close or leave, then anything.
    static const std::regex WAYS[] = {std::regex("^(story_veil|panel_dialog|panel_chat_.)$|_yes$"),
        std::regex("close|back|cancel|leave|_no$|quit$|return|main_city"), std::regex(".")};
    // Kept by the texts on the screen, so a name tried in one dialog may still be tapped in the
    // next.
    std::map<std::set<std::string>, std::set<std::string>> tried;
    for (int taps = 0; taps < MOST_TAPS && !isHome(); ++taps) {
        std::set<std::string>& triedHere = tried[textsIn(scene())];
        const std::vector<Node*> all = withinReach(scene());
        Node* chosen = nullptr;
        // The way counts before the place: a button_yes further back wins over a button_close in
        // front. Within one way the frontmost is taken.
        for (const std::regex& way : WAYS)
            for (Node* node : all)
                if (!chosen && std::regex_search(node->name(), way) && !triedHere.contains(node->name()))
                    chosen = node;
        if (!chosen) {
            // Everything here has been tried, so she waits and begins again. This too uses up one
            // of the 40 rounds.
            triedHere.clear();
            rest();
            continue;
        }
        // The veil is not noted, so it can be tapped repeatedly while the texts stay the same.
        if (chosen->name() != "story_veil") triedHere.insert(chosen->name());
        tap(*chosen);
    }
    if (isHome()) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "She found no way home:\n" << finder::describeScreen();
}
