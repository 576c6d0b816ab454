/*
 * Checks what the sea shows around the ship: fleets, wrecks, treasures, the race's goal, other
 * players and the ground. Most tests script the server's answers, start a voyage and push map
 * blocks or replies, then count the visible nodes of a name; a few build a single node without a
 * voyage. An answer must be scripted before the call that asks for it. Places of events, wrecks
 * and players count y from the opposite edge, so 31000 there is 5000 in the scene, while those of
 * treasures and notes are used as they stand.
 */
#include <cmath>

#include "core/doors/sea.h"
#include "data/models/activity_event.h"
#include "data/models/hero.h"
#include "data/models/land_warrior.h"
#include "data/static/records/presentation.h"
#include "data/static/records/tasks.h"
#include "engine/graphics/textures.h"
#include "net/requests/tavern.h"
#include "support/sea_test.h"
#include "support/test_tables.h"
#include "support/wire_json.h"
#include "ui/common/voyages/cell_map.h"
#include "ui/common/voyages/race.h"
#include "ui/screens/sailing/exploration/windows.h"
#include "ui/screens/sailing/markers/finds.h"
#include "ui/screens/sailing/markers/npc_ship.h"
#include "ui/screens/sailing/markers/route_arrows.h"
#include "wire/maze.h"
#include "wire/racing.h"
#include "wire/rewards.h"
#include "wire/ships.h"
#include "wire/tavern.h"

namespace {

class SeaMarkers : public SeaTest {
protected:
    // Counts the nodes of that name in the tree, the given one included. A hidden child is skipped
    // with all that lies below it, so a marker inside a hidden parent does not count.
    static int count(std::string_view name, const Node& below = scene()) {
        int found = below.name() == name;
        for (const Node* child : below.childrenInPlace())
            if (child->visible()) found += count(name, *child);
        return found;
    }

    // The block carries no eventChanged, so it brings news of the players and leaves the other
    // markers alone.
    void reportPlayers(const std::string& players) {
        push<wire::GetNextMapBlockResult>(
            R"({"totalSailors": 20, "sail_speed": 100, "players": [)" + players + "]}");
    }

    // He sails 100 units east in a second.
    static std::string player(int startTime, int x, int y = 31100) {
        const auto point = [&](int at, int time) {
            return "{\"x\": " + std::to_string(at) + ", \"y\": " + std::to_string(y) +
                   ", \"milliSec\": " + std::to_string(time) + "}";
        };
        // The name contains markup so that a label which interprets it, instead of showing it as
        // plain text, would be noticed.
        return R"({"cid": 21, "name": "<html>Bo</html>", "sid": 1, "lv": 7, "nation": 2, "ship_id": 55,
            "shipRoutine": {"startTime": )" +
               std::to_string(startTime) + ", \"roads\": [" + point(x, 0) + "," + point(x + 100, 1000) +
               "]}}";
    }

    // Looks for the ship anew at each call, because a report can remove it; the result is null
    // while there is none.
    static Node* shadow() { return scene().find("UIShadowShip"); }
};

TEST_F(SeaMarkers, ABlockShowsWhatIsNearUntilTheNextOne) {
    putRow(5, SDFestivalSwitch{.Id = 5, .ResourceNumber = 0, .IsOpen = 1});
    // The ship starts at x 5000. The fleet 200 away is shown and the one 750 away is not, hence a
    // count of 1. The first is hostile although it is marked as a friend, because its force 9 is
    // among the wanted ones.
    putToSea(R"("wantedForceIds": [9])", R"(
        {"eventId": 1, "type": 1, "x": 5200, "y": 31000, "npcId": 2, "npcForceId": 9, "npcLevel": 30, "isFriendNPC": 1},
        {"eventId": 2, "type": 1, "x": 5750, "y": 31000, "npcId": 2},
        {"eventId": 3, "type": 3, "x": 4900, "y": 31000}, {"eventId": 4, "type": 3, "x": 4800, "y": 31000},
        {"eventId": 5, "type": 6, "x": 5000, "y": 30800, "npcId": 3}, {"eventId": 6, "type": 2})");
    EXPECT_EQ(count("UINPCShip"), 1);
    EXPECT_TRUE(widget<UINPCShip>("UINPCShip")->isHostile());
    EXPECT_EQ(widget<Image>("image_attack_range")->picture(), "ship/attack-range_l.png");
    EXPECT_EQ(widget<Button>("sail_Salvage_float")->picture(), "res/event_float.png");
    EXPECT_EQ(ActivityEventData::getInstance().pirateEventId, 5);
    EXPECT_TRUE(sent<wire::GetWrecks>());

    // Peace with event 1 takes away the ring around that fleet, and salvaging event 3 leaves one
    // of the two floats. The reports of the next seconds must not bring either back.
    voyage().keepPeaceWith(1);
    sea().removeSalvaged(*messageOf<wire::NewSalvageDiscovery>(R"({"consumed_floating": 3})"));
    seconds(6);  // reports that change nothing
    EXPECT_FALSE(sees("image_attack_range"));
    EXPECT_EQ(count("sail_Salvage_float"), 1);

    // A changed block replaces all that was shown; as this one lists no events, the sea must be
    // empty afterwards.
    push<wire::GetNextMapBlockResult>(
        R"({"totalSailors": 20, "eventChanged": 1, "blockInfo": {"eventVersion": 6}})");
    EXPECT_EQ(count("UINPCShip") + count("sail_Salvage_float") + count("button_boss"), 0);
    EXPECT_EQ(voyage().eventVersion(), 6);
}

// The fleet lies 200 to the right of the ship. The first rectangle, 50 wide, is centred on that
// spot, and the second is its mirror image on the left, where nothing lies.
TEST_F(SeaMarkers, AShipIsAMarkInHerPartOfTheScreen) {
    putToSea("", R"({"eventId": 1, "type": 1, "x": 5200, "y": 31000, "npcId": 2})");
    const Point here = ship().worldPosition();
    EXPECT_TRUE(doors::hasMarkerIn({here.x + 175, here.y - 25, 50, 50}));
    EXPECT_FALSE(doors::hasMarkerIn({here.x - 225, here.y - 25, 50, 50}));
}

// Each call is one step of 5 percent: five up to 125, five down to 100, and the eleventh begins
// again at 105. Rounding to whole percents keeps the comparison free of float errors.
TEST_F(SeaMarkers, AGuardsSignPulsesInTenSteps) {
    const RefPtr<UINPCShip> npc = UINPCShip::create({});
    std::vector<int> sizes;
    for (int step = 0; step < 11; ++step) {
        npc->isShowGuardCircle(true);
        sizes.push_back(std::lround(npc->find("image_supply")->scale().x * 100));
    }
    EXPECT_EQ(sizes, (std::vector{105, 110, 115, 120, 125, 120, 115, 110, 105, 100, 105}));
}

// Wreck 3 has no life left and is not shown, so there are two hints for three wrecks. One tap on
// the sea takes both away and opens the explanation. After 4.1 seconds wreck 1, with a life of 3,
// is gone; wreck 2 would last 60 but is salvaged.
TEST_F(SeaMarkers, WrecksArePointedOutOnceAndGoWhenTakenOrOld) {
    answers<wire::GetWrecksResult>(R"({"wrecks": [{"id": 1, "life": 3, "x": 5100, "y": 31000},
        {"id": 2, "life": 60, "x": 4900, "y": 31000}, {"id": 3, "x": 4900, "y": 31000}]})");
    putToSea();
    EXPECT_EQ(count("tutorialChlippingNode"), 2);
    tapSea({0, -100});
    EXPECT_EQ(count("tutorialChlippingNode"), 0);
    EXPECT_TRUE(askedFor(_UI_SAIL_EXPLORE_INFO));
    EXPECT_FALSE(isWreckHintDue());

    seconds(4.1);
    EXPECT_EQ(count("wreck"), 1);
    sea().removeSalvaged(*messageOf<wire::NewSalvageDiscovery>(R"({"consumed_wreck": 2})"));
    EXPECT_EQ(count("wreck"), 0);
}

// A crew reply is held back so that later requests pile up behind it. When it is released, the
// order of the replies shows whether the wrecks had to wait for the mail polls of the six seconds.
TEST_F(SeaMarkers, LaterPollsForMailDoNotHoldUpTheWrecks) {
    putToSea();
    holdsBack<wire::GetAvailCrewNumResult>();
    request::getAvailCrewNum(&hud());
    push<wire::GetNextMapBlockResult>(R"({"totalSailors": 20, "eventChanged": 1, "blockInfo": {}})");
    seconds(6);
    std::vector<std::string> heard;
    // The hook notes the name of each reply and supplies none itself. It refers to a local list,
    // so it has to be cleared before the test ends.
    makesReplies = [&](const ProtobufCMessageDescriptor& reply) -> wire::AnyMessage {
        heard.push_back(reply.name);
        return nullptr;
    };
    release();
    makesReplies = nullptr;
    const auto wrecks = std::ranges::find(heard, "GetWrecksResult");
    // Exactly one mail check may come after the wrecks. If the wrecks never arrive, the count is 0
    // and the test fails as well.
    EXPECT_EQ(std::ranges::count(wrecks, heard.end(), "CheckMailBoxResult"), 1);
}

// Of the three maps only the third, which has a place, gets a mark. Asking for the maps twice must
// not double it, and a changed block must bring both the treasure and the note back.
TEST_F(SeaMarkers, TreasuresAndNotesAreMarkedOnceAndInEveryBlock) {
    const char* maps = R"({"maps": [{"id": 1, "status": 1}, {"id": 2, "status": 4},
        {"id": 3, "status": 3, "location_x": 4800, "location_y": 5050}]})";
    putRow(7, SDNotePoint{.id = 7, .note_x = 5200, .note_y = 5050});
    answers<wire::GetAllTreasureMapsResult>(maps);
    putToSea();
    sea().askForTreasureMaps();
    settle();
    EXPECT_EQ(count("panel_treasure"), 1);
    // The unique id is 41 above the 40th power of 2, too large for 32 bits, so a narrowing on its
    // way to extraId would show.
    push<wire::GetMazeNoteListResult>(
        R"({"notes": [{"point_id": 8}, {"point_id": 7, "unique_id": 1099511627817, "maze_id": 6, "item_id": 9}]})");
    push<wire::GetNextMapBlockResult>(R"({"totalSailors": 20, "eventChanged": 1, "blockInfo": {}})");
    EXPECT_EQ(std::pair(count("panel_treasure"), count("panel_maze_note")), std::pair(1, 1));

    // The note's place, 5200 and 5050, is 200 and 50 from the ship at 5000, 5000.
    tapSea({200, 50});
    tap("button_enter");
    EXPECT_EQ(LandWarriorData::getInstance().stageId, 6);
    EXPECT_EQ(LandWarriorData::getInstance().extraId, 1'099'511'627'817);
}

TEST_F(SeaMarkers, ARaceMarksItsGoalAndRouteUntilItIsGivenUp) {
    answers<wire::GetRacingEventDetailResult>(R"({"start_city": 3, "end_city": 4, "left_time": 900})");
    // The start city is already known, but the race's status is refused at first, so no goal may
    // be marked yet.
    ActivityEventData::getInstance().racingStatusStartCity = 3;
    answers<wire::GetRacingStatusResult>(R"({"failed": 1})");
    putToSea(R"("leave_city_id": 3, "discoverdCityIds": [3, 4])");
    EXPECT_EQ(count("sailracing_icon"), 0);
    answers<wire::GetEventStatusResult>(R"({"events": [{"event_id": 1, "event_status": 1}]})");
    const auto tells = [this](const char* status) {
        answers<wire::GetRacingStatusResult>(status);
        askAboutTheRace(withoutLoading(&hud()));
        settle();
    };
    // The same news is told twice, and the goal must still be marked once.
    for (int times = 0; times < 2; ++times) tells(R"({"in_event": 1})");
    const RouteArrows& arrows = *scene().find<RouteArrows>("RouteArrows");
    EXPECT_EQ(count("sailracing_icon"), 1);
    EXPECT_EQ(widget("sailracing_icon")->tag(), 1003);
    EXPECT_GT(arrows.count(), 20);
    // The light runs along the arrows: after 17 frames arrows 1 and 9, eight apart, are lit
    // together while arrow 0 is dark.
    frames(17);
    EXPECT_TRUE(!arrows.isLit(0) && arrows.isLit(1) && arrows.isLit(9));

    // A status without in_event means the race was given up. The icon stays under another tag, but
    // the arrows go.
    tells("{}");
    EXPECT_EQ(widget("sailracing_icon")->tag(), 1002);
    EXPECT_EQ(arrows.count(), 0);
}

// Long days and report intervals keep other traffic out of the test, so what the other player does
// follows from the pushed reports alone.
TEST_F(SeaMarkers, AnotherPlayerAppearsWithHisSecondReportAndSailsEachWayOnce) {
    putToSea(R"("reportIntervalSec": 99, "secondsPerSailDay": 99)");
    reportPlayers(player(1, 5000));
    EXPECT_FALSE(shadow());
    // The same player is listed twice in one report and must still get one ship.
    reportPlayers(player(1, 5000) + "," + player(1, 5000));
    EXPECT_EQ(count("UIShadowShip"), 1);
    EXPECT_EQ(text("label_player_name"), "<html>Bo</html>");
    EXPECT_EQ(sent<wire::GetShipMod>()->ship_id, 55);
    EXPECT_LT(shadow()->opacity(), 255) << "he fades in";

    reportPlayers(player(1, 5000));
    seconds(1.2);
    EXPECT_EQ(shadow()->opacity(), 255);
    // His y of 31100 becomes 36000 - 31100 = 4900 in the scene.
    EXPECT_EQ(shadow()->position(), (Point{5100, 4900}));
    reportPlayers(player(2, 5150));  // he first makes up the way to its start
    seconds(2.2);
    EXPECT_EQ(shadow()->position(), (Point{5250, 4900}));

    tapAt(shadow()->worldPosition());
    EXPECT_TRUE(sea().isHeld());
    // A report that gives his id but no route takes him off the sea, even with the sea held after
    // the tap on him.
    reportPlayers(R"({"cid": 21})");
    EXPECT_FALSE(shadow());
    // A route far outside the sea must not bring him back.
    reportPlayers(player(3, 2'000'000'000, -7));
    frames();
    EXPECT_FALSE(shadow());
}

TEST_F(SeaMarkers, TheGroundFollowsTheViewAndKeepsOnlyItsWindow) {
    constexpr CellMap::Cell KINGSMOUTH = {332, 290};
    const auto world = put<Layer>();
    world->setPosition({-31300, -28700});  // its column is the next to come
    const auto ground = make<CellMap>();
    world->add(ground);
    const int number = ground->pictureNumber(KINGSMOUTH);
    // Pictures are numbered from 1, row by row from the top, with 700 to a row and 359 as the top
    // row: 69 full rows and column 332 give 48633.
    EXPECT_EQ(number, (359 - 290) * 700 + 332 + 1);
    EXPECT_EQ(ground->pictureNumber({-8, 360}), CellMap::OPEN_SEA);
    EXPECT_FALSE(ground->pictureOf(KINGSMOUTH));

    // Moving the view by another 101 brings the column in. The picture is waited for, since it
    // need not be there in the next frame.
    world->setX(-31401);
    ASSERT_TRUE(eventually([&] { return bool(ground->pictureOf(KINGSMOUTH)); }));
    EXPECT_TRUE(textures().find(CellMap::getCellName(number)));

    // Once the view has gone far past the cell, both its picture and the texture must be released,
    // or a long voyage would pile them up.
    world->setX(-34400);
    frames(100);
    EXPECT_FALSE(ground->pictureOf(KINGSMOUTH));
    EXPECT_FALSE(textures().find(CellMap::getCellName(number)));
}

// The reach is half the width of the ring's picture. One unit inside it on the left hits and one
// unit beyond it on the right misses, with nothing done to show the ring first.
TEST_F(SeaMarkers, AFleetsReachIsHitAlsoWhileItIsHidden) {
    const RefPtr<UINPCShip> npc = UINPCShip::create({});
    npc->setPosition({600, 300});
    scene().add(npc);
    const float reach = npc->find("image_attack_range")->size().width / 2;
    EXPECT_TRUE(npc->AttackCirclehitTest({600 - reach + 1, 300}));
    EXPECT_FALSE(npc->AttackCirclehitTest({600 + reach + 1, 300}));
}

}  // namespace
