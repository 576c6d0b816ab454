#include "support/wander_test.h"

#include <regex>

#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "engine/scene/draw_order.h"
#include "engine/ui/widget.h"
#include "host/desktop/finder.h"

namespace {

bool isAtSea() {
    return currentPlace() == SCENE_TAG::sea || currentPlace() == SCENE_TAG::resumeAtSea;
}

bool isBusy() {
    return finder::find("UICommonLoading") || finder::find("UILoadingIndicator") ||
           finder::find("UISceneLoading") || finder::isAnythingPoppingIn();
}

}  // namespace

const std::vector<WanderTest::Tour> WanderTest::TOURS = {
    {"Port", "remember mainTaskId 0\ninclude parts/login.steps\nexpect label_city_name Kingsmouth\n"},
    {"Sea", "remember atSea 1\ndefault seaEvents []\ninclude parts/login.steps\nwait button_stopping\n"},
};

std::vector<Node*> WanderTest::withinReach() {
    std::vector<Drawn> order;
    drawOrder(scene(), order);
    std::vector<Node*> all;
    for (const Drawn& drawn : order | std::views::reverse) {
        auto* widget = as<Widget>(drawn.node);
        if (widget && widget->touchable() && !widget->name().empty() &&
            finder::aimAt(*widget).obstacle.empty())
            all.push_back(widget);
    }
    return all;
}

std::set<std::string> WanderTest::readsTexts() {
    std::vector<Drawn> order;
    drawOrder(scene(), order);
    std::set<std::string> texts;
    for (const Drawn& drawn : order) {
        std::string text = finder::textOf(*drawn.node);
        std::erase_if(text, [](unsigned char letter) { return std::isdigit(letter); });
        texts.insert(text);
    }
    return texts;
}

bool WanderTest::isHome() {
    Node* sign = finder::find(isAtSea() ? "button_fleetinfo" : "button_dock");
    return (isAtSea() || currentPlace() == SCENE_TAG::city) && sign && finder::aimAt(*sign).obstacle.empty();
}

void WanderTest::rest() {
    constexpr int SHORT = 30, MOST = 20;
    frames(SHORT);
    for (int i = 0; i < MOST && isBusy(); ++i) frames(SHORT);
}

void WanderTest::tap(Node& widget) {
    tapAt(finder::aimAt(widget).point);
    rest();
}

// Nothing twice on the same screen before all else there.
bool WanderTest::goHome() {
    constexpr int MOST_TAPS = 40;
    static const std::regex WAYS[] = {std::regex("^(story_veil|panel_dialog|panel_chat_.)$|_yes$"),
        std::regex("close|back|cancel|leave|_no$|quit$|return|main_city"), std::regex(".")};
    std::map<std::set<std::string>, std::set<std::string>> tried;
    for (int taps = 0; taps < MOST_TAPS && !isHome(); ++taps) {
        std::set<std::string>& triedHere = tried[readsTexts()];
        const std::vector<Node*> all = withinReach();
        Node* chosen = nullptr;
        for (const std::regex& way : WAYS)
            for (Node* node : all)
                if (!chosen && std::regex_search(node->name(), way) && !triedHere.contains(node->name()))
                    chosen = node;
        if (!chosen) {
            triedHere.clear();
            rest();
            continue;
        }
        if (chosen->name() != "story_veil") triedHere.insert(chosen->name());
        tap(*chosen);
    }
    return isHome();
}

void WanderTest::wander(int taps) {
    static const std::regex FOR_GOOD("logout|exit|delete|quit");
    for (; taps > 0; --taps) {
        const std::vector<Node*> all = withinReach();
        const auto fresh = std::ranges::find_if(all, [this](const Node* node) {
            return !std::regex_search(node->name(), FOR_GOOD) && !tapped.contains(node->name());
        });
        if (fresh == all.end()) return;
        tapped.insert((*fresh)->name());
        tap(**fresh);
    }
}

std::string WanderTest::astray() {
    const auto differs = [this](const std::string& name, int64_t shown) {
        const std::string held = server.lookUp("$memory." + name);
        return held == std::to_string(shown) ? ""
                                             : name + " is " + held + ", not " + std::to_string(shown) + "\n";
    };
    return differs("coins", hero().coins()) + differs("golds", hero().golds()) +
           differs("sailorCoins", hero().sailorCoins()) + differs("atSea", isAtSea()) +
           (isAtSea() ? "" : differs("cityId", hero().lastCityId));
}
