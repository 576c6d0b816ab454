// Every registered window and place, against a server at its worst. Each is opened, and all that can be
// tapped is tapped, in four kinds of weather. Nothing may crash, nothing may ask without end, and the player
// can always leave. After each tap that is refused he sees something new, and can tap again. A new window or
// place needs no line here:
//
//     ./test '*Storm*market*'
//
// What a window is opened with may be odd too, if support/odd_windows.cpp knows how it is opened.
//
// Every run is the same, unless NAVREL_STORM_SEED gives the number of another one, whose player taps in no
// order. With NAVREL_STORM_TAPS set, each tap is printed before it lands.
#include <iostream>
#include <set>

#include "core/doors/guild.h"
#include "core/doors/handbook.h"
#include "core/doors/loading.h"
#include "core/doors/mail.h"
#include "core/doors/nation_war.h"
#include "core/doors/novice_story.h"
#include "core/doors/offers.h"
#include "core/doors/social.h"
#include "core/doors/store.h"
#include "data/models/hero.h"
#include "data/static/records/start.h"
#include "engine/core/random.h"
#include "engine/http/http.h"
#include "engine/scene/draw_order.h"
#include "engine/ui/controls.h"
#include "host/desktop/finder.h"
#include "support/fights.h"
#include "support/odd_windows.h"
#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "support/wild_messages.h"
#include "ui/common/details/equipment.h"
#include "ui/common/players/card.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/open_views.h"
#include "ui/framework/prompt.h"
#include "ui/framework/views.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/village/village.h"
#include "wire/players.h"
#include "wire/sailing.h"

namespace {

enum class Sky { fair, refusals, timeOuts, emptySuccesses, wildValues };

constexpr std::pair<Sky, const char*> SKIES[] = {{Sky::refusals, "refusals"}, {Sky::timeOuts, "time-outs"},
    {Sky::emptySuccesses, "empty successes"}, {Sky::wildValues, "wild values"}};

// A screen that a door lays over the place. These do need their line.
struct Overlay {
    const char* node;
    void (*open)();
};

void openVillage(VillageHalf half, const char* name) {
    const RefPtr<UIVillage> village = UIVillage::createVillage(half);
    village->setName(name);
    app().scene()->add(village, 10);
}

constexpr Overlay OVERLAYS[] = {
    {"playerCard",
        [] {
            const auto player = plainMessage(*wire::type<wire::GetUserInfoByIdResult>.descriptor, 0);
            ui::flushFriendDetail(
                *screenOf(SCENE_TAG::bank), *wire::as<wire::GetUserInfoByIdResult>(player.get()), false);
            UICommon::of(*screenOf(SCENE_TAG::bank))->setName("playerCard");
        }},
    {"pieceOfGear",
        [] {
            ui::flushEquipsDetail(*screenOf(SCENE_TAG::bank), nullptr, 201);
            UICommon::of(*screenOf(SCENE_TAG::bank))->setName("pieceOfGear");
        }},
    {"handbook", [] { app().scene()->add(doors::createHandBook(), 10); }},
    {"villageOffice", [] { openVillage(VillageHalf::office, "villageOffice"); }},
    {"villageTavern", [] { openVillage(VillageHalf::tavern, "villageTavern"); }},
    {"UIGuild", [] { doors::openGuildLayer(); }},
    {"UIStore", [] { doors::store(StorePage::blackMarket); }},
    {"UIGuideStore", [] { doors::guidedStore(); }},
    {"dailyreward", [] { app().scene()->add(doors::createEveryDaysign(), 100); }},
    {"UIPackageDeals", [] { app().scene()->add(doors::createGiftLayer(), 100); }},
    {"UINationWarEntrance", [] { doors::nationWarEntrance(); }},
    {"UINationWarLand", [] { app().scene()->add(doors::createCountryWarLand({.cityId = 4}), 2); }},
    {"UIGuideSailManage",
        [] {
            app().scene()->add(doors::guidedSeaLayer({33300, 28540}), 2);
        }},
    {"email", [] { doors::openEmailView(); }},
    {"composer", [] { doors::sendEmailToPlayer("Maren"); }},
    {"social", [] { doors::openFriends(*screenOf(SCENE_TAG::bank)); }},
};

struct Target {
    std::string name;
    std::optional<_E_WINDOWS> window;  // or else
    SCENE_TAG place = SCENE_TAG::city;
    const Overlay* overlay = nullptr;  // over that place
};

void PrintTo(const Target& target, std::ostream* out) {
    *out << target.name;
}

// "UISettingLanguage" gives "setting_language".
std::string inSmallLetters(std::string_view className) {
    if (className.starts_with("UI")) className.remove_prefix(2);
    std::string name;
    for (const unsigned char letter : className) {
        if (std::isupper(letter) && !name.empty()) name += '_';
        if (std::isalnum(letter)) name += char(std::tolower(letter));
    }
    return name;
}

std::string nameOf(SCENE_TAG place) {
    using enum SCENE_TAG;
    static const std::map<SCENE_TAG, std::string> names = {{city, "city"}, {market, "market"},
        {shipyard, "shipyard"}, {tavern, "tavern"}, {palace, "palace"}, {bank, "bank"}, {dock, "dock"},
        {sea, "sea"}, {battle, "battle"}, {characterCentre, "character_centre"}, {guidedCity, "guided_city"},
        {guidedPalace, "guided_palace"}, {guidedMarket, "guided_market"}, {guidedSkills, "guided_skills"},
        {resumeAtSea, "resume_at_sea"}, {guidedDock, "guided_dock"}, {guidedShipyard, "guided_shipyard"},
        {guidedTavern, "guided_tavern"}, {nationWar, "nation_war"}, {tileMap, "tile_map"}, {login, "login"},
        {landWarrior, "maze"}, {guidedSea, "guided_sea"}};
    return names.contains(place) ? names.at(place) : std::to_string(int(place));
}

std::vector<Target> allTargets() {
    constexpr int TAG_LIMIT = 100;
    std::vector<Target> targets;
    for (int tag = 0; tag < TAG_LIMIT; ++tag)
        if (doors::placeExists(SCENE_TAG(tag)))
            targets.push_back({"place_" + nameOf(SCENE_TAG(tag)), std::nullopt, SCENE_TAG(tag)});
    for (const _E_WINDOWS id : WindowRegistry::ids())
        if (id != _UI_LOADING)  // it is there to hold the player
            targets.push_back(
                {"window_" + std::to_string(id) + "_" + inSmallLetters(WindowRegistry::className(id)), id});
    for (const Overlay& overlay : OVERLAYS)
        targets.push_back(
            {"overlay_" + inSmallLetters(overlay.node), std::nullopt, SCENE_TAG::bank, &overlay});
    return targets;
}

// Touchable widgets from the front, down to the first one that covers the whole screen.
std::vector<Widget*> withinReach() {
    std::vector<Drawn> order;
    drawOrder(*app().scene(), order);
    std::vector<Widget*> widgets;
    for (const Drawn& drawn : order | std::views::reverse) {
        auto* widget = as<Widget>(drawn.node);
        if (!widget || !widget->touchable()) continue;
        widgets.push_back(widget);
        if (widget->swallows() && widget->enabled() && widget->size() == DESIGN_SIZE) break;
    }
    return widgets;
}

// The rows of a list count as one.
std::string pathOf(const Node& node) {
    return (node.parent() ? pathOf(*node.parent()) : "") + "/" + node.name();
}

bool isWithin(const Node* node, const Node& above) {
    return node && (node == &above || isWithin(node->parent(), above));
}

// A question may stay above what a clock opens behind it.
bool isOfADialog(const Node& node) {
    const auto* view = as<ShownView>(&node);
    return view ? view->holdsTouches() : node.parent() && isOfADialog(*node.parent());
}

// What could be touched before a dialog or window opened over the whole screen, and still can be.
std::string leftUncovered(const std::vector<WeakPtr<Widget>>& former, const Node& opened) {
    const auto* view = as<ShownView>(&opened);
    if (view && !view->holdsTouches()) return "";
    std::vector<Drawn> order;
    drawOrder(*app().scene(), order);
    const auto fillsTheScreen = [&](const Drawn& drawn) {
        const auto* widget = as<Widget>(drawn.node);
        return widget && widget->touchable() && widget->size() == DESIGN_SIZE && isWithin(widget, opened);
    };
    std::string left;
    for (auto above = std::ranges::find_if(order, fillsTheScreen); above != order.end(); ++above) {
        const bool isOlder = std::ranges::count(former, above->node, &WeakPtr<Widget>::get) > 0;
        if (isOlder && isWithin(above->node, *opened.parent()) && !isWithin(above->node, opened) &&
            !isOfADialog(*above->node))
            left += " " + pathOf(*above->node);
    }
    return left;
}

bool looksLikeAWayOut(const Widget* widget) {
    return std::ranges::any_of(std::array{"close", "back", "cancel", "_no"},
        [&](const char* word) { return widget->name().find(word) != std::string::npos; });
}

const unsigned SEED = getenv("NAVREL_STORM_SEED") ? atoi(getenv("NAVREL_STORM_SEED")) : 0;

class Storm : public ScreenTest, public testing::WithParamInterface<Target> {
protected:
    std::map<std::string, int> taps;  // by path

    Storm() {
        http().answerWith([](const HttpRequest&) { return HttpResponse(); });
    }

    void ride(Sky sky);
    void openTarget(const char* parameter);
    bool isTargetOnShow() const;
    bool tapSomething();
    void calmDown();

private:
    Sky weather = Sky::fair;
    WildMessages wild{std::mt19937::default_seed + SEED};
    std::mt19937 whim{SEED}, oddity{SEED};

    void setWeather(Sky sky);
    void engage();
    void tapWidget(Widget& widget, Point place);
    bool canLeave();
};

void Storm::setWeather(Sky sky) {
    weather = sky;
    isSilent = sky == Sky::timeOuts;
    makesReplies = nullptr;
    if (sky == Sky::fair) return;
    makesReplies = [this, sky](const ProtobufCMessageDescriptor& reply) {
        return sky == Sky::wildValues ? wild.success(reply) : plainMessage(reply, sky == Sky::refusals);
    };
}

// A battle is made from the fight that the hero keeps.
void Storm::engage() {
    using Fight = wire::EngageInFightResult;
    const std::vector<std::string> fleet(2, fights::ship(fights::cannons(2, 50)));
    hero().lastFightResult =
        makesReplies ? wire::copy(*wire::as<Fight>(makesReplies(*wire::type<Fight>.descriptor).get()))
                     : fights::fightOf(fleet, fleet);
}

void Storm::openTarget(const char* parameter) {
    constexpr int LONGEST_LOADING = 600;  // frames
    if (const auto window = GetParam().window) {
        if (!screenOf(SCENE_TAG::bank)) PlainScreen::at(SCENE_TAG::bank);
        if (!*parameter || !openWithOddValues(WindowRegistry::className(*window), oddity))
            UIManager::PushUI(*window, parameter, true);
    } else if (const Overlay* overlay = GetParam().overlay) {
        PlainScreen::at(GetParam().place);
        overlay->open();
    } else {
        if (GetParam().place == SCENE_TAG::battle) engage();
        if (GetParam().place == SCENE_TAG::nationWar) hero().warTargetCityId = 4;
        NRSceneLoader::changeToSceneByTag(GetParam().place);
        frames();
        for (int frame = 0; frame < LONGEST_LOADING && !isTargetOnShow(); ++frame) frames();
        seconds(0.5);
    }
    calmDown();
}

bool Storm::isTargetOnShow() const {
    const Target& target = GetParam();
    if (target.overlay) {
        const auto* screen = as<UIBasicLayer>(scene().find(target.overlay->node));
        return screen && screen->viewCount() > 0;
    }
    return target.window ? bool(UIManager::GetUIInst(*target.window))
                         : bool(scene().child(layerTag(target.place)));
}

// Until the replies are in, the loading window has gone and the dialogs stand still.
void Storm::calmDown() {
    constexpr int PATIENCE = 180;  // frames
    settle();
    frames();
    for (int frame = 0; frame < PATIENCE; ++frame, frames())
        if (!UIManager::GetUIInst(_UI_LOADING) && !finder::isAnythingPoppingIn()) break;
    EXPECT_FALSE(UIManager::GetUIInst(_UI_LOADING)) << "the loading window stays; last asked: " << sentText();
    forgetSent();
}

// What is new goes first, and the ways out last. False when all in reach has had its turn.
bool Storm::tapSomething() {
    constexpr int MOST_TAPS_ON_ONE = 9;
    std::vector<std::pair<int, Widget*>> ranked;
    const std::vector<Widget*> widgets = withinReach();
    for (Widget* widget : widgets) {
        const int count = taps[pathOf(*widget)];
        const bool mayRepeat = looksLikeAWayOut(widget) || widget->name().ends_with("_yes");
        if (count == 0 || (mayRepeat && count < MOST_TAPS_ON_ONE))
            ranked.emplace_back(2 * bool(count) + looksLikeAWayOut(widget), widget);
    }
    if (SEED != 0) std::ranges::shuffle(ranked, whim);
    std::ranges::stable_sort(ranked, {}, &std::pair<int, Widget*>::first);
    for (const auto& [rank, widget] : ranked) {
        const finder::Aim aim = finder::aimAt(*widget);
        if (!aim.obstacle.empty()) continue;
        const std::string path = pathOf(*widget);
        SCOPED_TRACE("after a tap on " + path);
        if (getenv("NAVREL_STORM_TAPS")) std::cerr << "tap " << path << std::endl;
        ++taps[path];
        const std::vector<WeakPtr<Widget>> former(widgets.begin(), widgets.end());
        const std::vector<WeakPtr<Node>> open = ui::viewsAndWindows();
        tapWidget(*widget, aim.point);
        for (const Node* opened : ui::viewsAndWindows())
            if (opened && !std::ranges::count(open, opened, &WeakPtr<Node>::get)) {
                EXPECT_EQ(leftUncovered(former, *opened), "") << "lies above " << opened->name();
            }
        return true;
    }
    return false;
}

// What the player asks or waits for is never refused without a word, and he can ask again.
void Storm::tapWidget(Widget& widget, Point place) {
    constexpr double LONGEST_SLIDE = 1;
    const WeakPtr<Widget> tapped = &widget;
    UIManager::CloseUI(UIManager::GetUIInst(_UI_TIP));  // the next toast reads the same
    frames(2);
    if (!tapped) return;
    // The same notice may follow. The second is how an Impasse tries again.
    const bool looksLikeAnAnswer = widget.name().ends_with("_yes") || widget.name() == "button_game_reconn";
    const std::string before = finder::describeScreen();
    forgetSent();
    const auto hear = netWorker().hearer;
    bool isTold = false;
    netWorker().hearer = [&](const Reply& reply, const BaseNetMsgRequest* request) {
        hear(reply, request);
        isTold |= isRefusal(reply.failed) && (reply.isTold || netWorker().isTold());
    };
    tapAt(place);
    const std::string asked = sentText();
    const bool isForPlayer = sentOptions().forPlayer || sentOptions().countsForLoading;
    calmDown();
    netWorker().hearer = hear;
    if (weather != Sky::refusals || !isForPlayer) return;
    EXPECT_TRUE(isTold) << "no word that this was refused: " << asked;
    if (looksLikeAnAnswer) return;
    EXPECT_NE(finder::describeScreen(), before) << "nobody told that this was refused: " << asked;
    if (tapped && tapped->onScene() && !tapped->touchable()) seconds(LONGEST_SLIDE);
    EXPECT_TRUE(!tapped || !tapped->onScene() || tapped->touchable()) << "deaf after a refusal: " << asked;
}

// By a button, by the menu that the back key brings, or at the end of all that he is being told.
bool Storm::canLeave() {
    constexpr int MOST_TAPS = 6;
    const auto isFree = [](Widget* widget) { return finder::aimAt(*widget).obstacle.empty(); };
    const auto offersAButton = [&] {
        return std::ranges::any_of(
            withinReach(), [&](Widget* widget) { return as<Button>(widget) && isFree(widget); });
    };
    if (offersAButton()) return true;
    pressBack();
    seconds(0.5);
    for (int taps = 0; taps < MOST_TAPS && isTargetOnShow() && !offersAButton(); ++taps, seconds(0.5)) {
        const std::vector<Widget*> widgets = withinReach();
        const auto speech = std::ranges::find_if(widgets, isFree);
        if (speech != widgets.end()) tapAt(finder::aimAt(**speech).point);
    }
    return !isTargetOnShow() || offersAButton();
}

// Every other opening is in fair weather, so that the storm also meets a screen that has its data.
void Storm::ride(Sky sky) {
    const std::array parameters = {"", "1,1", "2147483647,-2147483648", "1", "<html><u>%s\xff,|"};
    const int mostTaps = GetParam().window ? 10 : 25;
    taps.clear();
    for (bool isFair = false; const char* parameter : parameters) {
        if (HasFailure()) return;
        SCOPED_TRACE(
            std::string(isFair ? "opened in fair weather" : "opened in the storm") + " with: " + parameter);
        seedRandom(1 + SEED);
        seedRandom48(1 + SEED);
        setWeather(std::exchange(isFair, !isFair) ? Sky::fair : sky);
        openTarget(parameter);
        setWeather(sky);
        int tapsLeft = mostTaps;
        while (tapsLeft > 0 && isTargetOnShow() && !HasFailure() && tapSomething()) --tapsLeft;
        if (isTargetOnShow()) seconds(1.1);  // for the clocks
        calmDown();
        // The tile map is a demonstration, and has no way back.
        if (isTargetOnShow() && GetParam().place != SCENE_TAG::tileMap) {
            EXPECT_TRUE(canLeave()) << "the player is stuck:\n" << finder::describeScreen();
        }
        restart();
    }
}

TEST_P(Storm, IsWeathered) {
    for (const auto& [sky, name] : SKIES) {
        SCOPED_TRACE(name);
        ride(sky);
    }
}

// What a page asks for while it opens is nobody's wish: of all that, one refusal is told at most, the page's
// own. Each reply is refused once, so that what is asked after it is refused too.
TEST_P(Storm, APageThatOpensTellsOfOneRefusal) {
    constexpr double RETRIES_AND_CHAINS = 12;
    std::set<const ProtobufCMessageDescriptor*> refused;
    std::string told;
    makesReplies = [&](const ProtobufCMessageDescriptor& reply) {
        return refused.insert(&reply).second ? plainMessage(reply, true) : nullptr;
    };
    netWorker().hearer = [&, hear = netWorker().hearer](
                             const Reply& reply, const BaseNetMsgRequest* request) {
        hear(reply, request);
        if (isRefusal(reply.failed) && netWorker().isTold()) told += std::string(" ") + reply.type->name;
    };
    openTarget("");
    seconds(RETRIES_AND_CHAINS);
    calmDown();
    EXPECT_EQ(told.find(' ', 1), told.npos) << "told of:" << told;
    EXPECT_TRUE(refused.empty() || isTargetOnShow() || !told.empty()) << "it closed without a word";
    makesReplies = nullptr;
}

// Whoever can't pay is led to the store, whatever the page says when something else is wrong. What has been
// refused once is granted in the next round, which leads to what is for sale behind it.
TEST_P(Storm, NoPageHidesTheWayToTheStore) {
    constexpr int MOST_TAPS = 25, NO_SILVER = 101, NO_GOLD = 102;
    std::set<const ProtobufCMessageDescriptor*> granted, refused;
    std::string tooDear;
    const auto refuse = [&](const ProtobufCMessageDescriptor& reply) -> wire::AnyMessage {
        for (const SDServerErrorCode& row : SDServerErrorCode::GetIntTable()) {
            const bool isPrice = row.ErrorID == NO_SILVER || row.ErrorID == NO_GOLD;
            if (!isPrice || wire::descriptorOf(wire::Link::game, row.msgType) != &reply) continue;
            if (granted.contains(&reply)) return nullptr;
            refused.insert(&reply);
            tooDear = reply.name;
            return plainMessage(reply, row.ServerErrorCode);
        }
        return nullptr;
    };
    do {
        granted = refused;
        taps.clear();
        owns({.coins = 1'000'000, .golds = 10'000});
        openTarget("");
        makesReplies = refuse;
        for (int i = 0; i < MOST_TAPS && isTargetOnShow() && tapSomething(); ++i)
            if (const std::string name = std::exchange(tooDear, ""); !name.empty()) {
                EXPECT_FALSE(sees("button_error_yes")) << "no word of the price: " << name;
            }
        makesReplies = nullptr;
        restart();
    } while (refused.size() > granted.size());
}

INSTANTIATE_TEST_SUITE_P(All, Storm, testing::ValuesIn(allTargets()), testing::PrintToStringParamName());

}  // namespace
