/*
 * Sails the guided sea from a nation's home port to its first landing and checks the requests, the
 * tutorial stage and the saved amounts on the way. prepare() sets the player and the server's
 * replies and has to come before the sea is opened by leavePort() or show(). sailsUntil() then
 * plays on by tapping whatever button leads further, through tapOn, which some tests replace to
 * record stops or to add stray taps. A return from battle or a restart is played by showing a new
 * sea at a given place. One suite runs for every nation, and the rest look at single troubles such
 * as refusals, repeated replies and a lost link.
 */
#include "core/doors/novice_story.h"
#include "core/doors/reconnection.h"
#include "core/scene_tags.h"
#include "data/legacy/shop_data.h"
#include "data/models/fleet_place.h"
#include "data/models/hero.h"
#include "game/sea/coordinates.h"
#include "host/desktop/finder.h"
#include "net/protocol.h"
#include "net/requests/account.h"
#include "net/requests/sailing.h"
#include "support/screen_test.h"
#include "ui/framework/numbers.h"
#include "ui/scenes/enter_game.h"
#include "ui/scenes/places.h"
#include "ui/screens/tutorial/progress.h"
#include "ui/screens/tutorial/sea/guide_sail_manage.h"
#include "ui/screens/tutorial/sea/guide_ship.h"
#include "ui/screens/tutorial/story/novice_story_line.h"
#include "wire/battle.h"
#include "wire/login.h"
#include "wire/sailing.h"
#include "wire/tasks.h"

namespace {

// Indexed by nation. The suite runs from 1 to 5, so the 0 in front merely keeps the index direct.
constexpr int PORT_OF_NATION[] = {0, 15, 17, 9, 21, 23};
constexpr const char *MARKER = "image_guide_marker", *NOTICE = "button_error_yes";
constexpr const char* PIRATE =
    R"({"eventId": 4, "type": 1, "rate": 100, "npcId": 6, "npcForceId": 9, "npcLevel": 1})";
// Shares eventId 4 with the pirate, so the checks on the fight request do not depend on which of
// them is met.
constexpr const char* MERCHANT = R"({"eventId": 4, "type": 1, "rate": 100, "npcId": 1, "isFriendNPC": 1})";

// A novice on the shipped map.
class FirstVoyage : public ScreenTest {
protected:
    RefPtr<UIGuideSailManage> sea;
    // Every tap of sailsUntil() goes through here. A test that replaces it changes how the whole
    // voyage is played.
    std::function<void(const char*)> tapOn = [this](const char* name) { tap(name); };

    // Can be called again within one test. It puts the stage and the saved amounts back, so that
    // each round starts as a fresh voyage.
    void prepare(int nation, const std::string& events = PIRATE, const std::string& members = "") {
        protocol().isNovice = true;
        hero().nation = nation;
        owns({.exp = DataUtils::GetLevelExp(1)});
        tutorial::setStage(tutorial::Stage::marketRewarded);
        tutorial::saveUserData({});
        const CITYINFO& home = tables().m_cities[NRHero::getHeroBornCity(nation)];
        // The server counts y from the other edge of the map, hence WORLD_HEIGHT minus leave_y.
        // The extra members come in through the last entry and take the place of those above, as a
        // speed of 900 does for the 151.
        const std::string departure = R"({"shipId": 2, "speed": 151, "sailorCount": 35, "maxSailorCount": 35,
            "maxTotalSupply": 350, "shipX": )" +
                                      std::to_string(home.leave_x) + R"(, "shipY": )" +
                                      std::to_string(WORLD_HEIGHT - home.leave_y) +
                                      R"(, "blockInfo": {"width": 1000, "height": 1000,
            "eventVersion": 5, "events": [)" +
                                      events + R"(]}, "$cases": [{)" + members + "}]}";
        answers<wire::LeaveCityResult>(departure);
        // The same departure answers both requests, so a sea that is resumed gets the same figures
        // as one that is newly entered.
        answers<wire::GetSailInfoResult>(R"({"seaData": )" + departure + "}");
        answers<wire::GetNextMapBlockResult>("{}");
    }

    void show(const RefPtr<Node>& layer) {
        // The former sea goes before the new one is added, so the two never share the scene and
        // tap at cross purposes.
        if (sea) sea->remove();
        sea = as<UIGuideSailManage>(layer.get());
        scene().add(layer);
        settle();
    }

    // With the story told.
    void leavePort() {
        show(Place::create(SCENE_TAG::guidedSea));
        for (const RefPtr<Node>& child : sea->children())
            if (as<UINoviceStoryLine>(child)) child->remove();
    }

    // Taps whatever leads on, for two minutes at most.
    bool sailsUntil(const char* goal) {
        // 480 turns of a quarter second make 120 seconds of waiting, and each tap costs a second
        // more. The goal is looked for first, so a goal that is itself in the list, such as the
        // notice, is normally left untapped.
        for (int turn = 0; turn < 480 && !sees(goal); ++turn) {
            // The order is a ranking: a notice comes before everything, and the marker is tapped
            // when nothing else is on show.
            for (const char* next : {NOTICE, "button_result_yes", "panel_r_levelup", "button_findnew_city",
                     "button_land", MARKER}) {
                if (!sees(next) || sees(goal)) continue;
                seconds(1);
                tapOn(next);
                // One tap a turn, since it may change the screen. The next turn starts again at
                // the top of the list.
                break;
            }
            seconds(0.25);
        }
        return sees(goal);
    }

    void expectLanding() {
        // A failed assertion here leaves this method but not its caller. A caller that must stop
        // as well has to wrap the call, as the loop over the stops does.
        ASSERT_TRUE(sailsUntil("button_landCity"));
        EXPECT_EQ(hero().lastCityId, PORT_OF_NATION[hero().nation]);
        EXPECT_EQ(tutorial::stage(), tutorial::Stage::landed);
    }
};

class EveryNationsFirstVoyage : public FirstVoyage, public testing::WithParamInterface<int> {};

// Whatever fleet lies there plays the enemy.
TEST_P(EveryNationsFirstVoyage, MeetsTheEnemyAndReachesPort) {
    prepare(GetParam(), MERCHANT);
    leavePort();
    ASSERT_TRUE(sailsUntil("button_start_battle"));
    // The event and the version are those given out by prepare(), so the request names the enemy
    // from the block the client was sent.
    EXPECT_EQ(sent<wire::EngageInFight>()->eventId, 4);
    EXPECT_EQ(sent<wire::EngageInFight>()->version, 5);
    seconds(0.5);
    const Point place = sea->ship().position();
    EXPECT_EQ(text("label_coordinates_num"), ui::coordinates(int(place.x), int(place.y)));
    // The position reported to the server has to match the place where the ship stopped, to within
    // two units.
    const wire::ShipPoint& reported = *sent<wire::GetNextMapBlock>()->roadmap->roads[0];
    EXPECT_LT((fromServer(reported.x, reported.y) - place).length(), 2) << "for whoever comes back";

    // The new sea must not show the enemy again, and from here the voyage goes on to the port.
    show(doors::guidedSeaLayer(sea->ship().position()));  // as the battle does
    EXPECT_FALSE(sees("UINPCShip"));
    expectLanding();
    EXPECT_EQ(tutorial::savedAmounts(), (tutorial::Amounts{.exp = 100, .fame = 50}));
    const CITYINFO& port = tables().m_cities[hero().lastCityId];
    // The arrival is reported with the port's own coordinates, turned back from the server's, and
    // not with those of the ship.
    EXPECT_EQ(fromServer(sent<wire::ReachCity>()->currentX, sent<wire::ReachCity>()->currentY),
        Point(port.x, port.y));
    EXPECT_EQ(sent<wire::SetMainTaskStatus>()->status, tutorial::FIRST_TRIP_LANDED);
}

TEST_P(EveryNationsFirstVoyage, ReachesPortWithoutAnEnemyOrACrewAndAtAnySpeed) {
    // No event lies on the way. The members replace the crew of 35 and the speed of 151.
    prepare(GetParam(), "", R"("sailorCount": 0, "speed": 900)");
    leavePort();
    expectLanding();
}

TEST_P(EveryNationsFirstVoyage, GoesOnPastAnEnemyWhoWillNotFight) {
    prepare(GetParam(), PIRATE, R"("speed": 400)");
    owns({.exp = DataUtils::GetLevelExp(-20)});  // he has his longest reach
    // The refusal stands for the whole test, so the ship has to get past him without a fight.
    refuses<wire::EngageInFightResult>(1);
    leavePort();
    expectLanding();
}

TEST_P(EveryNationsFirstVoyage, MeetsHimAgainAfterARefusal) {
    prepare(GetParam());
    refuses<wire::EngageInFightResult>(1);
    leavePort();
    // The notice is the goal here and stays open. The reply is then changed, and the next call
    // taps the notice away and meets him again.
    ASSERT_TRUE(sailsUntil(NOTICE));
    answers<wire::EngageInFightResult>("{}");
    EXPECT_TRUE(sailsUntil("button_start_battle"));
}

// Wherever the ship has lain still, with what the server knows there.
TEST_P(EveryNationsFirstVoyage, GoesOnFromEveryStopAfterARestart) {
    constexpr const char* FAST = R"("speed": 900)";
    // Each stop holds the ship's place and whether the port was known by then, which is told from
    // the fame earned.
    std::vector<std::pair<Point, bool>> stops;
    tapOn = [&](const char* name) {
        const std::pair stop(sea->ship().position(), tutorial::savedAmounts().fame > 0);
        // Several taps at one place with nothing new learnt count as a single stop.
        if (stops.empty() || stops.back() != stop) stops.push_back(stop);
        tap(name);
    };
    prepare(GetParam(), PIRATE, FAST);
    refuses<wire::EngageInFightResult>(1);
    leavePort();
    expectLanding();

    // The recording has to end here. Otherwise the second round would add to the very list that is
    // being walked through.
    tapOn = [this](const char* name) { tap(name); };
    const std::string port = std::to_string(PORT_OF_NATION[GetParam()]);
    for (const auto& [place, isPortKnown] : stops) {
        SCOPED_TRACE(testing::Message() << place.x << "," << place.y);
        // For nation 1 the added list reads [15] once the port is known, and [] before that.
        prepare(GetParam(), PIRATE, FAST + (R"(, "discoverdCityIds": [)" + (isPortKnown ? port : "") + "]"));
        show(doors::guidedSeaLayer(place));
        // Ends the test at the first stop that fails, and the trace above names its place.
        ASSERT_NO_FATAL_FAILURE(expectLanding());
    }
}

// The upper end is left out, so this gives the nations 1 to 5.
INSTANTIATE_TEST_SUITE_P(, EveryNationsFirstVoyage, testing::Range(1, 6));

TEST_F(FirstVoyage, ShowsTheTutorialsFiguresAndLetsNothingElseBeTapped) {
    prepare(1);
    leavePort();
    EXPECT_EQ(text("listview_supply_num/label_ship_durable_num_1"), "350");
    EXPECT_FALSE(widget("button_map")->touchable());
    // A tap on open water must not set a course: the ship moves only where the lesson leads.
    tapAt({900, 400});
    EXPECT_FALSE(sea->ship().isMoving());

    ASSERT_TRUE(sailsUntil("button_start_battle"));
    EXPECT_EQ(text("label_combat_right"), "1,000");
    EXPECT_EQ(text("label_win_num"), "100%");
    EXPECT_FALSE(widget("button_challenge_close")->touchable());
    EXPECT_FALSE(widget("button_automatic")->touchable());
    seconds(1);
    tap("button_start_battle");
    seconds(0.2);
    // The fight counts as won and the ship's place is kept within 0.2 seconds of the tap.
    EXPECT_TRUE(hero().lastFightResult);
    EXPECT_EQ(hero().seaPosition, sea->ship().position());
}

TEST_F(FirstVoyage, OutlastsARestlessPlayer) {
    int moves = 0;
    tapOn = [&](const char* name) {
        pressBack();
        tap("UIPause/button_1");
        seconds(0.5);
        // The point is taken once, since the button may be gone after the first of the three taps.
        const Point point = finder::aimAt(*finder::find(name)).point;
        for (int again = 0; again < 3; ++again, frames(2)) tapAt(point);
        // The counter runs on between calls, so the stray taps spread over the screen: x from 40
        // to 1239 and y from 20 to 699. The sixth, with moves at 5, lands at 225, 675.
        for (int stray = 0; stray < 40; ++stray, ++moves)
            tapAt({float(40 + moves * 277 % 1200), float(20 + moves * 131 % 680)});
    };
    prepare(3);
    leavePort();
    ASSERT_TRUE(sailsUntil("button_start_battle"));
    show(doors::guidedSeaLayer(sea->ship().position()));
    expectLanding();
    EXPECT_EQ(tutorial::savedAmounts().exp, 100);
}

TEST_F(FirstVoyage, OutlastsRepeatedReplies) {
    const auto echo = make<Node>();
    // Hands each reply on once more to whoever asked, be it the sea or its display, so everything
    // arrives there twice. The display is looked for first, as it comes later than the sea.
    protocol().registerMessageCallback(*echo, [this](const Reply& reply) {
        if (reply.asker == sea.get()) sea->onServerEvent(reply);
        if (sees("UIGuideSailHUD") && reply.asker == &sea->hud()) sea->hud().onServerEvent(reply);
    });
    prepare(1);
    leavePort();
    // A repeated departure must not build a second display.
    EXPECT_EQ(std::ranges::count(sea->children(), "UIGuideSailHUD", &Node::name), 1);
    ASSERT_TRUE(sailsUntil("button_start_battle"));
    show(doors::guidedSeaLayer(sea->ship().position()));
    EXPECT_EQ(std::ranges::count(sea->children(), "UIGuideSailHUD", &Node::name), 1);
    expectLanding();
    EXPECT_EQ(tutorial::savedAmounts().exp, 100);
    // The callback uses this test's members, so it is taken out before they go.
    protocol().unregisterMessageCallback(*echo);
}

// The dialog leads to the login, and that to a restart.
TEST_F(FirstVoyage, ALostLinkCanBeAnsweredOverWhateverIsOnShow) {
    for (const char* shown : {MARKER, "button_start_battle", "button_findnew_city", "panel_r_levelup",
             "button_land", "button_landCity"}) {
        SCOPED_TRACE(shown);
        // A pirate is laid out just for the battle window. The other moments are reached without a
        // fight in between.
        prepare(1, std::string_view(shown) == "button_start_battle" ? PIRATE : "");
        leavePort();
        ASSERT_TRUE(sailsUntil(shown)) << finder::describeScreen();
        // While the server is silent the request stays unanswered, which is what brings up the
        // dialog.
        isSilent = true;
        request::getCityStatus(15, &sea->hud());
        settle();
        isSilent = false;
        seconds(1);
        ASSERT_TRUE(sees("button_two_yes"));
        // An empty obstacle means that nothing lies over the button, whatever window was open
        // before.
        EXPECT_EQ(finder::aimAt(*finder::find("button_two_yes")).obstacle, "");
        // Dialog and links are put right so that the next round starts connected.
        UIManager::GetUIInst(_UI_RECONNECT)->CloseNow();
        restoreLinks();
    }
}

TEST_F(FirstVoyage, ARefusedLoginIsTold) {
    prepare(1);
    leavePort();
    refuses<wire::EmailLoginResult>(4);
    request::SendUserEmailLogin("anne@example.com", "secret");
    settle();
    EXPECT_TRUE(sees(NOTICE));
}

TEST_F(FirstVoyage, OutlastsEveryRefusalOnTheWay) {
    prepare(1, "");
    answers<wire::GetNextMapBlockResult>(R"({"eventChanged": 1})");
    refuses<wire::AddDiscoveredCityResult>(1);
    refuses<wire::GetCityStatusResult>(1);
    refuses<wire::ReachCityResult>(1);
    leavePort();
    // Without the city's status there is no landing to offer, so this call runs through its whole
    // time.
    EXPECT_FALSE(sailsUntil("button_land"));
    EXPECT_LE(sentCount<wire::GetCityStatus>(), 1) << "once for each tap";

    answers<wire::GetCityStatusResult>(R"({"cityId": 15})");
    ASSERT_TRUE(sailsUntil(NOTICE));
    // A refused arrival is told and leaves the stage as it was. It moves on only with the accepted
    // one below.
    EXPECT_EQ(tutorial::stage(), tutorial::Stage::marketRewarded);
    answers<wire::ReachCityResult>(
        R"({"fleetShips": [{"sid": 2, "hp": 100, "current_hp_max": 300, "hp_max": 400}]})");
    expectLanding();
    EXPECT_EQ(tutorial::savedAmounts().exp, 0);
    EXPECT_EQ(text("panel_ship_1/label_ship_durable_num_3"), "400") << "as she was built";
}

TEST_F(FirstVoyage, ADepartureWithoutASeaIsToldAndLeadsBack) {
    // One reply is a refusal, the other succeeds but brings no sea. Both have to end in the same
    // notice.
    for (const char* reply : {R"({"failed": 3})", "{}"}) {
        prepare(1);
        answers<wire::LeaveCityResult>(reply);
        show(Place::create(SCENE_TAG::guidedSea));
        seconds(1);
        EXPECT_TRUE(sees(NOTICE)) << reply;
    }
    tap(NOTICE);
    frames();
    EXPECT_TRUE(scene().child("UISceneLoading"));
}

TEST_F(FirstVoyage, ALoginAtSeaTakesUpTheLaneWhereTheShipIs) {
    // The ship's place is given as the server counts it and replaces the one at the home port, so
    // the voyage starts in the middle of the lane.
    prepare(2, PIRATE, R"("shipX": 32200, "shipY": 11430)");
    fleet().isAtSea = true;
    enterGame(tutorial::SHIP_NAMED);
    settle();
    seconds(0.5);
    EXPECT_TRUE(sailsUntil("button_start_battle"));
}

TEST_F(FirstVoyage, AnOpenFightIsTakenUpOnce) {
    // The number is the npcId of the pirate laid out by prepare(), so the fight left open is with
    // him.
    prepare(1, PIRATE, R"("fightNpcId": 6)");
    show(doors::guidedSeaLayer({30900, 25350}));
    seconds(1);
    EXPECT_EQ(sentCount<wire::EngageInFight>(), 1);
    EXPECT_EQ(sent<wire::EngageInFight>()->forceFight, 2);
    EXPECT_TRUE(sees("button_start_battle"));
    EXPECT_FALSE(sees(MARKER));
}

}  // namespace
