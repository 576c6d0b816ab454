/*
 * Checks the maze's map and what is laid on it: reading and refusing JSON, handing out floor
 * cells, choosing wall tiles, view and fog, and the places of chests, people and traps. Some tests
 * parse an LWMapData alone. Others prepare table rows, party data and server answers first and
 * then enter, because loading the level reads them. Cells are named row first, while points are x
 * first, with cell centres at multiples of 384.
 */
#include "core/doors/loading.h"
#include "core/doors/session.h"
#include "core/util/strings.h"
#include "game/maze/elements.h"
#include "support/maze_test.h"
#include "ui/framework/prompt.h"
#include "wire/maze.h"

namespace {

using MazeMap = MazeTest;

// The file has 3 columns and 4 rows, so it is turned to lie wide: file row r, column c becomes
// cell {c, r}. Thus 16 from row 0, column 2 is found at {2, 0}, and the door at row 3, column 1
// stands at x = 3 * 384, y = 384.
TEST_F(MazeMap, ATallFileIsTransposed) {
    LWMapData map;
    ASSERT_TRUE(map.ParseJson(R"({"n_cols": 3, "n_rows": 4, "cell_size": 32, "door": [{"row": 3, "col": 1}],
        "cell": [[0, 1, 16], [65536, 4, 0], [0, 2, 2147483648], [0, 6, 0]],
        "room": [{"id": 7}, {"id": 1, "north": 1, "south": 3, "west": 1, "east": 1}, {"id": 1}]})"));
    EXPECT_EQ(std::pair(map.getColCount(), map.getRowCount()), std::pair(4, 3));
    EXPECT_EQ(map.GetCellValue({2, 0}), 16);
    EXPECT_FALSE(map.IsCellWall({2, 2})) << "the highest bit opens a cell";
    EXPECT_TRUE(map.IsCellWall({0, 1}));
    // Rows 1 to 3 of the file become columns 1 to 3, whose middle is 2 * 384 = 768. The later room
    // with the same id and no bounds does not replace this one.
    EXPECT_EQ(map.GetRoomCenterPos(1), (Point{768, 384}));
    EXPECT_EQ(map.GetRoomCenterPos(7), Point{});
    EXPECT_EQ(map.doors.at(0).GetDoorPos(), (Point{1152, 384}));

    // The cell's edge is at y = 192, but its wall ends 30 sooner.
    EXPECT_TRUE(map.IsWallAt({384, 161}));
    EXPECT_FALSE(map.IsWallAt({384, 162}));
    // Just outside the map counts as wall; farther out, at -600, is neither wall nor floor.
    EXPECT_TRUE(map.IsWallAt({-500, -223}));
    EXPECT_FALSE(map.IsWallAt({-600, 0}) || map.isFloorAt({-600, 0}));
}

TEST_F(MazeMap, OneThatCannotBePlayedIsTurnedDown) {
    const std::string good = hall(4, 3);
    // Each pair names a sound piece and what takes its place, so one damage is tried at a time:
    // wrong types, sizes that do not match the cells, rows too long or too short, a missing room
    // and bounds beyond the map.
    const std::pair<const char*, const char*> damages[] = {{"{\"n_cols", "[\"n_cols"}, {"\": 4", "\": 0"},
        {"\": 4", "\": 5"}, {"\": 3", "\": 2000000000"}, {"\": 4", "\": \"4\""},
        {"[0,2,2,0]", "[0,2,2,0,2,2,2]"}, {"[0,2,2,0]", "[0,2]"}, {"[0,2,2,0]", "7"},
        {"[0,2,2,0]", "[0,2,\"2\",0]"}, {"[0,2,2,0]", "[0,0,2,0]"}, {"null, ", ""},
        {"\"id\": 1", "\"id\": 2"}, {"\"room\"", "\"door\": [5], \"room\""},
        {"\"west\": 1", "\"west\": -2147483648"}};
    // The undamaged hall has to pass, or the refusals below would say nothing about the damage.
    EXPECT_TRUE(LWMapData().ParseJson(good));
    for (const auto& [sound, broken] : damages)
        EXPECT_FALSE(LWMapData().ParseJson(StrUtils::ReplaceString(good, broken, sound))) << broken;

    // These are the contents that enter will load, so they are set before it.
    party().mapJson = "{}";
    enter();
    EXPECT_TRUE(sees("TIP_MAZE_BAD_MAP") || askedFor(_UI_TIP_ONE) == "TIP_MAZE_BAD_MAP");
    // The maze waits for the answer to the prompt, and that answer leads back to sea.
    EXPECT_TRUE(maze().IsPause());
    const auto& trips = watch(doors::sceneLoading);
    tap("button_error_yes");
    ASSERT_EQ(trips.size(), 1u);
    EXPECT_EQ(std::get<0>(trips[0]), SCENE_TAG::resumeAtSea);
}

TEST_F(MazeMap, NoCellIsGivenAwayTwice) {
    LWMapData map;
    // Within its outer walls a hall of 5 by 4 has 3 * 2 = 6 floor cells.
    ASSERT_TRUE(map.ParseJson(hall(5, 4)));
    std::set<std::pair<float, float>> given;
    for (int draw = 0; draw < 100; ++draw) {
        const Point place = map.GetAllRndPos(true);
        EXPECT_TRUE(map.isFloorAt(place) && map.isFloorAt(map.GetRoomRndPos(1)));
        // Once the six are used up a draw falls back to the room's centre, which lies between two
        // cells and so is not one of them.
        EXPECT_TRUE(place == map.GetRoomCenterPos(1) || given.emplace(place.x, place.y).second);
    }
    EXPECT_EQ(given.size(), 6u);
}

TEST_F(MazeMap, WallsShowTheirFacesToTheFloor) {
    LWMapData map;
    ASSERT_TRUE(map.ParseJson(hall(4, 3)));
    const auto tiles = [&](MapCell cell) {
        // ReplaceString takes the replacement before the text it replaces: here the common ending
        // becomes a space.
        std::string names;
        for (const char* tile : wallTilesOf(map, cell))
            names += StrUtils::ReplaceString(tile, " ", "_01.png");
        return names;
    };
    // A cell has nine tiles, told from left to right, the row with the higher y first. The floor
    // touches {0, 0} only at its upper right, hence the inside corner in third place; the opposite
    // corner {2, 3} has it in seventh.
    EXPECT_EQ(tiles({0, 0}),
        "wall_left top inside_wall_rightback wall_left top top wall_leftfront wall_front wall_front ");
    EXPECT_EQ(tiles({2, 3}),
        "wall_back wall_back wall_rightback top top wall_right inside_wall_leftfront top wall_right ");
}

TEST_F(MazeMap, TheViewAndTheFogFollowTheHero) {
    EXPECT_EQ(make<LWSceneFogView>(30 * 384.f)->side(), 164);
    enter();
    EXPECT_EQ(maze().GetMapPosToScreen(START), DESIGN_SIZE.centre());
    // Both values are held at the map's edges: no farther left than 0, and at the top the screen
    // height of 720 less seven rows of 384.
    EXPECT_EQ(maze().GetScreenCenterPos({-100, 9000}), (Point{0, 720 - 7 * 384}));

    // START is taken off because putHeroAt adds it, which leaves him at (1000, 500) on the map.
    putHeroAt(Point{1000, 500} - START);
    const LWSceneFogView& fog = maze().mapView()->fog();
    // He opens five by five fog cells around (14, 7): columns 12 to 16 and rows 5 to 9. The cells
    // one step beyond, asked for below, stay shut. (21, 16) is open although it is far from here.
    EXPECT_TRUE(fog.isExplored(12, 5) && fog.isExplored(16, 9) && fog.isExplored(21, 16));
    EXPECT_FALSE(
        fog.isExplored(11, 7) || fog.isExplored(17, 7) || fog.isExplored(14, 4) || fog.isExplored(14, 10));
}

TEST_F(MazeMap, TheLoaderPlacesWhatTheStageAndTheServerName) {
    using Rule = SDMazeSceneNpcRules;
    // Commas and bars both part the rules. 404 and 0 have no row, and rule 94 names an NPC that
    // does not exist, so these three place nothing.
    putRow(STAGE, SDMazeSceneStage{.id = STAGE, .npc_rules = "91|92,93,94,95,404,0", .chest_set = "1,2"});
    putRow(91, Rule{.rule_id = 91, .npcid = 1, .focus_type = 2, .radius_from = 500, .radius_to = 20});
    putRow(92,
        Rule{
            .rule_id = 92, .npcid = 11, .focus_type = 14, .focus_id = 2, .radius_from = 50, .radius_to = 50});
    putRow(93, Rule{.rule_id = 93, .npcid = 12, .focus_type = 11, .radius_from = 60, .radius_to = 60});
    putRow(94, Rule{.rule_id = 94, .npcid = 404});
    putRow(95, Rule{.rule_id = 95, .npcid = 1, .focus_type = 10, .radius_from = 90000, .radius_to = 90000});
    // The unknown 404 is passed over, while the 2 that is named twice gives two monsters.
    party().monsterIds = {2, 2, 404};
    answers<wire::CheckMazeTreasureStatusResult>("{}");
    enter();

    const auto all = [](Kind kind) { return maze().GetEntitiesByType(kind); };
    const auto distance = [](const Node* one, const Node* other) {
        return (one->position() - other->position()).length();
    };
    EXPECT_EQ(all(Kind::monster).size(), 2u);
    ASSERT_EQ(std::tuple(all(Kind::chest).size(), all(Kind::npc).size(), all(Kind::trap).size()),
        std::tuple(2, 2, 1));
    // The range of rule 91 runs backwards, from 500 to 20, and the first number holds.
    EXPECT_NEAR(distance(all(Kind::npc)[0], &leader()), 500, 0.1);
    EXPECT_NEAR(distance(all(Kind::trap)[0], all(Kind::chest)[1]), 50, 0.1);

    // Rule 93 waits for the treasure chest: when that appears as the third, its trap comes too, 60
    // away.
    party().treasureVisible = true;
    frames(5);
    ASSERT_EQ(std::pair(all(Kind::chest).size(), all(Kind::trap).size()), std::pair(size_t(3), size_t(2)));
    EXPECT_NEAR(distance(all(Kind::trap)[1], all(Kind::chest)[2]), 60, 0.1);
}

TEST_F(MazeMap, PlacesAreDrawnAtDoorsAndInRooms) {
    using Place = _E_LW_POS_RND_TYPE;
    LWMapData map;
    ASSERT_TRUE(map.ParseByJsonAndPlist("landwarrior/tile/sample_line.json", ""));
    LWSceneEnityLoader loader(map, {});
    for (int draw = 0; draw < 30; ++draw) {
        const Point door = loader.GenerateRndPos(Place::door, {});
        EXPECT_EQ(std::ranges::count(map.doors, door, &LWMapDataDoor::GetDoorPos), 1);
        // The cells inside rooms have the value 2 in this map.
        EXPECT_EQ(map.GetCellValue(LWMapData::GetWallIndex(loader.GenerateRndPos(Place::inRoom, {}))), 2);
        const Point near = loader.GenerateRndPos(Place::nearRoomCentre, {});
        EXPECT_TRUE(std::ranges::any_of(map.rooms, [&](const auto& room) {
            // The offset from the centre is the same in x and y, so these places lie on a
            // diagonal.
            const Point way = near - map.GetRoomCenterPos(room.first);
            return way.x == way.y && std::abs(way.x) >= 100 && std::abs(way.x) <= 200;
        }));
    }

    // The loader reads the map it was given, not a copy of its lists, and falls back to the origin
    // when there is nothing to choose from.
    map.doors.clear();
    map.rooms.clear();
    EXPECT_EQ(loader.GenerateRndPos(Place::door, {}) + loader.GenerateRndPos(Place::inRoom, {}), Point{});
}

TEST_F(MazeMap, EveryStageHasAllItsThingsOnTheFloorAndOneSeedGivesOneLevel) {
    party().mapJson = "";
    party().treasureVisible = true;
    const auto root = make<Node>();
    const auto placesIn = [&](const SDMazeSceneStage& stage) {
        party().stageId = stage.id;
        // Seeded before the level is entered, since the places are drawn while it loads; the
        // second call with the same stage must then repeat the first.
        seedRandom48(stage.id);
        EXPECT_TRUE(maze().OnEnterLevel(*root));
        // One tick of no length carries out the spawn commands that loading has queued.
        maze().OnTickScene(0);
        std::vector<Point> places;
        for (const Kind kind : {Kind::chest, Kind::npc, Kind::trap})
            for (const LWEntity* entity : maze().GetEntitiesByType(kind))
                places.push_back(entity->position());
        return places;
    };
    for (const SDMazeSceneStage& stage : SDMazeSceneStage::GetIntTable()) {
        SCOPED_TRACE(stage.id);
        const std::vector<Point> places = placesIn(stage);
        // One thing for each chest and rule, and one more for the treasure.
        EXPECT_EQ(
            places.size(), StrUtils::SplitStringToInt(stage.chest_set + "," + stage.npc_rules).size() + 1);
        for (const Point place : places) EXPECT_TRUE(maze().map().isFloorAt(place));
        EXPECT_FALSE(maze().GetEntitiesByType(Kind::monster).empty());
        EXPECT_EQ(placesIn(stage), places);
    }
    // Leaves the level while the root that holds it still exists.
    maze().OnExitLevel();
}

TEST_F(MazeMap, KeysScrollTheViewAndLiftTheFog) {
    enter();
    LWMapRender& view = *maze().mapView();
    const Point before = view.position();
    view.OnkeyPressed('A');
    frames(3);
    view.OnkeyReleased();
    frames(3);
    // Three frames of 8 units while the key is down, and none after its release.
    EXPECT_EQ(view.position() - before, (Point{-24, 0}));
    // The same key hides the fog and brings it back.
    for (const int opacity : {0, 255}) {
        view.OnkeyPressed('G');
        EXPECT_EQ(view.fog().opacity(), opacity);
    }
}

TEST_F(MazeMap, ANewLevelInheritsNothing) {
    enter();
    NREventManager::PushEvent(EVT_NET_ERROR);
    EXPECT_TRUE(maze().IsPause());
    LWInterElementData late;
    late.eleType = Kind::arena;
    // No frame runs before the next enter, so this command is still waiting when the level changes
    // and must be dropped with it.
    maze().AppendCmd<LWCommandSpawnInterElement>(late);

    enter();
    EXPECT_FALSE(maze().IsPause());
    EXPECT_FALSE(maze().GetEntityByInsID(late.aid));
    EXPECT_EQ(maze().map().getColCount(), 11) << "the model is a new one, and has the usual map";
}

}  // namespace
