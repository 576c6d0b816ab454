/*
 * Drives the maze model with server replies and direct calls, then compares bag load, supplies,
 * health, chests, map and notes with worked figures. Item weights and the stage are in the tables
 * before a reply arrives, because load, supplies and chest count are derived from them. Tests that
 * need a party first push the companies and then the team, whose members are looked up by id. The
 * events raised by that preparation are forgotten, so that a test sees its own.
 */
#include "data/static/records/maze.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/labyrinth.h"
#include "data/models/land_warrior.h"
#include "model_test.h"
#include "wire/companions.h"
#include "wire/maze.h"

namespace {

struct MazeModelTest : GameTest {
    MazeModelTest() {
        // Weights are in hundredths of a unit of bag load: two of item 506 make 1. The flag on 506
        // puts it among the usable items, while 505 ends up among the others.
        tables().m_items.put(505, {.id = 505, .weight = 100});
        tables().m_items.put(506, {.id = 506, .type = 3, .weight = 50, .maze_useable = 1});
        tables().m_items.put(508, {.id = 508, .weight = 75});
        tableHolds<SDMazeSceneStage>({{.chest_set = "1, 2,,3", .timing = 0}});
    }

    // Fetched anew on each call, because a test discards the instance midway and a reference kept
    // in the fixture would still mean the old one.
    static LandWarriorData& maze() { return LandWarriorData::getInstance(); }

    static LabyrinthData& handbook() { return LabyrinthData::getInstance(); }

    // The argument is spliced in behind the leader's record, so it has to begin with a comma. The
    // leader carries no unique_id.
    void setOut(const std::string& members = R"(, {"unique_id": 99}, {"unique_id": 21})") {
        push<wire::GetExploreTeamResult>(
            R"({"bag_size": 2050, "members": [{"hp": 60, "max_hp": 100, "attack": 55})" + members + "]}");
    }

    void gatherAndSetOut() {
        push<wire::GetCompaniesResult>(
            R"({"infleet": [{"id": 21, "hp": 120, "attack": 10}], "idleCaptains": [{"id": 21}, {"id": 22}]})");
        setOut();
        forgetEvents();
    }
};

TEST_F(MazeModelTest, ThePartySetsOutWithABagOfSupply) {
    gatherAndSetOut();
    // A bag_size of 2050 gives a capacity of 20. That holds 26 supplies at 75 each, or 19.5, which
    // counts as a load of 20; a 27th would make 20.25.
    EXPECT_EQ(std::tuple(maze().bagCapacity, maze().bagLoad, maze().supplyCount), std::tuple(20, 20, 26));
    // The empty entry in "1, 2,,3" is not counted as a chest, and a timing of 0 is raised to 1
    // second.
    EXPECT_EQ(std::pair(maze().chestTotal, maze().supplyIntervalSeconds), std::pair(3, 1));
    // Nobody in the companies has id 99, so that member is left out, yet 21 keeps slot 3, its
    // place in the reply.
    EXPECT_EQ(maze().team.size(), 2u);
    EXPECT_EQ(maze().team.at(3)->maxHp, 120);

    // No stage has this id, so the model falls back to 7 chests and 5 seconds.
    maze().stageId = 404;
    setOut(R"(, {"unique_id": 22})");
    EXPECT_EQ(std::pair(maze().chestTotal, maze().supplyIntervalSeconds), std::pair(7, 5));
    // The new party must also release 21, whose index returns to 0, or it would seem to be in two
    // parties.
    EXPECT_EQ(std::pair(maze().candidates[21]->index, maze().candidates[22]->index), std::pair(0, 2));
    EXPECT_EQ(maze().team.size(), 2u);

    LandWarriorData::discard();
    EXPECT_TRUE(maze().team.empty());
    push<wire::GetExploreTeamResult>(R"({"failed": 1})");
    EXPECT_TRUE(maze().team.contains(LandWarriorData::LEADER_SLOT)) << "its window shows, and needs a leader";
}

TEST_F(MazeModelTest, HealingAddsUpAndStopsAtTheMaximum) {
    gatherAndSetOut();
    maze().SetMemberDataHp(3, -5);
    maze().SetMemberDataHp(4, 10);
    // Two calls but one event: slot 4 is empty, so setting its health changes nothing.
    EXPECT_EQ(events(), Events{EVT_MAZE_MEMBER_HP_CHANGED});
    maze().AddMemberHp();
    // A heal gives 30% of the maximum. The team goes from 60 to 90, and member 3 from 0 to 36 of
    // 120, since -5 was stored as 0.
    EXPECT_EQ(std::tuple(maze().teamHp, maze().team[1]->hp, maze().team[3]->hp), std::tuple(90, 100, 36));
    maze().AddMemberHp();
    // The second heal has room for 10, so the pending amount is 30 + 10 and not 60.
    EXPECT_EQ(std::pair(maze().teamHp, maze().pendingHealAmount), std::pair(100, 40));
}

TEST_F(MazeModelTest, BuffsRoundUpAndReachTheMembersOnlyWhenAsked) {
    gatherAndSetOut();
    maze().pendingHealAmount = 9;
    maze().AddMemberHpByPercent(-0.25f, true);
    maze().AddMemberAtkByPercent(0.1f, true);
    // A quarter of 100 is lost, and the pending amount becomes -25 whatever it held before. A
    // tenth of 55 is 5.5, rounded up to 6.
    EXPECT_EQ(
        std::tuple(maze().teamHp, maze().pendingHealAmount, maze().teamAttack), std::tuple(35, -25, 61));
    maze().AddMemberAtkByPercent(0.25f, false);
    // 2.5 is rounded up to 3. Had the earlier call with true reached this member, 11 + 2.75 would
    // have given 14.
    EXPECT_EQ(maze().team[3]->attack, 13);
    maze().teamHp = 0;
    maze().teamMaxHp = 200;
    // 0.3f is slightly more than 0.3, so the product lies just above 60, and plain rounding up
    // would make it 61.
    maze().AddMemberHpByPercent(0.3f, true);
    EXPECT_EQ(maze().teamHp, 60);
}

TEST_F(MazeModelTest, AChestTakesAKeyAndItsDropsWeigh) {
    push<wire::ListMazeBagResult>(R"({"items": [{"item_id": 505, "item_type": 3, "item_amount": 1},
        {"item_id": 7000, "item_type": 3, "item_amount": 2}]})");
    maze().bagLoad = 21;
    push<wire::MazeOpenChestResult>(R"({"drop_items": [{"item_id": 7000, "item_type": 3, "item_amount": 1},
        {"item_id": 506, "item_type": 3, "item_amount": 3}]})");
    // Item 7000 adds 10, three of 506 weigh 1.5 and add 1, and the key, item 505, takes 1 off.
    EXPECT_EQ(maze().bagLoad, 21 + 10 + 1 - 1);
    EXPECT_FALSE(maze().otherItems.contains(505));
    EXPECT_EQ(events(), (Events{EVT_MAZE_BAG_CHANGED, EVT_MAZE_BAG_SIZE_CHANGED, EVT_MAZE_BAG_CHANGED}));

    push<wire::ListMazeBagResult>();
    // The amounts are those held after the drop: 2 + 1 for item 7000. The empty bag list before
    // this does not clear them.
    EXPECT_EQ(maze().receivedItems, (std::deque<ItemIdAndCount>{{7000, 3}, {506, 3}}));
    push<wire::MazeOpenChestResult>(R"({"failed": 11})");
    EXPECT_EQ(maze().chestsOpened, 1);
    EXPECT_EQ(maze().GetCurTipIDS(), "TIP_KEY_SHORT");
    // Reading a tip uses it up.
    EXPECT_EQ(maze().GetCurTipIDS(), "");
}

TEST_F(MazeModelTest, WhatABattleBringsWeighsAtOnce) {
    push<wire::MazeBattleConfirmResult>(
        R"({"drop_items": [{"item_id": 7000, "item_type": 3, "item_amount": 1}]})");
    EXPECT_EQ(maze().bagLoad, 10);
    EXPECT_EQ(events(), Events{EVT_MAZE_BAG_SIZE_CHANGED});
}

TEST_F(MazeModelTest, UsingThingsLightensTheBag) {
    gatherAndSetOut();
    maze().AppendMazeGetItem(506, 4);
    maze().AppendMazeGetItem(7000, 1);
    EXPECT_EQ(maze().bagLoad, 22);
    maze().SetDropOrUseItem(506, 3);
    maze().SetDropOrUseItem(508, 2);
    maze().SetDropOrUseItem(7000, 1);
    // Three of 506 and two supplies weigh 1.5 each. Together with item 7000 they bring the load
    // from 22 to 18.
    EXPECT_EQ(
        std::tuple(maze().bagLoad, maze().supplyCount, maze().usableItems[506].count), std::tuple(18, 24, 1));
    EXPECT_EQ(pushed(EVT_MAZE_BAG_CHANGED), 3);
}

TEST_F(MazeModelTest, AbsurdAmountsDoNoHarm) {
    constexpr int LEAST = INT_MIN, MOST = INT_MAX;
    push<wire::ListMazeBagResult>(R"({"items": [{"item_id": 506, "item_type": 3, "item_amount": 2147483647},
        {"item_id": 508, "item_type": 3, "item_amount": -2147483648}]})");
    // The count is at INT_MAX already, so it has to stay there instead of wrapping round. INT_MIN
    // below is the other trap, as it cannot be negated in an int.
    maze().AppendMazeGetItem(506, MOST);
    maze().SetDropOrUseItem(508, 1);
    maze().SetDropOrUseItem(506, LEAST);
    maze().SetDropOrUseItem(LandWarriorData::SUPPLY_ITEM, LEAST);
    EXPECT_EQ(maze().usableItems[506].count, MOST);
}

TEST_F(MazeModelTest, WhatWasPackedIsAtHandFromTheStart) {
    gatherAndSetOut();
    maze().prepItems[0].count = 2;
    maze().prepItems[1].count = 1;
    push<wire::StartMazeExploreResult>();
    EXPECT_TRUE(maze().usableItems.contains(506));
    push<wire::MazeOpenChestResult>();
    // Two were packed and the chest took one. Packing itself adds nothing to the load of 20.
    EXPECT_EQ(maze().otherItems[505].count, 1);
    EXPECT_EQ(maze().bagLoad, 20 - 1);
}

TEST_F(MazeModelTest, OnlyAMapThatUnpacksToItsSizeIsTaken) {
    uint8_t packed[] = {0x78, 0x9c, 0xcb, 0x4d, 0xac, 0x4a, 0x05, 0x00, 0x04, 0x34, 0x01, 0xae};  // "maze"
    auto reply = wire::fresh<wire::StartMazeExploreResult>();
    reply.map = {sizeof packed, packed};
    reply.map_compressed = 1;
    // The right size comes last, so that the refused ones are seen to leave the text empty.
    for (int size : {-5, 2, 2000000000, 4}) {
        reply.orig_map_size = size;
        EXPECT_EQ(maze().ParseNewExplorerMapResult(reply), size == 4);
        EXPECT_EQ(maze().mapJson, size == 4 ? "maze" : "");
    }
    push<wire::StartMazeExploreResult>(R"({"map": "e30AeA==", "chest_ids": [4, 5]})");  // "{}", NUL, "x"
    EXPECT_EQ(maze().mapJson, "{}");
    EXPECT_EQ(maze().chestIds, (Numbers{4, 5}));
}

TEST_F(MazeModelTest, ANoteListsEachRewardOnceAndAMarkIsThePlayersOwn) {
    push<wire::GetMazeNoteListResult>(R"({"notes": [{"unique_id": 5000000000,
        "drop_items": [{"item_id": 7, "rate": 1}, {"item_id": 7, "rate": 2}, {"item_id": 8, "rate": 3}]}]})");
    push<wire::GetBookmarkPointResult>(R"({"points": [{"id": 1, "x": 30}]})");
    EXPECT_EQ(handbook().bookmarkPoint.x, 30);
    EXPECT_EQ(handbook().notes.at(0).uniqueId, 5000000000);
    // Item 7 is listed twice and keeps its first rate.
    EXPECT_EQ(column(handbook().notes.at(0).rewards, &TreasureReward::rate), (Numbers{1, 3}));

    hero().clean();
    push<wire::GetBookmarkPointResult>();
    EXPECT_EQ(handbook().bookmarkPoint.x, 0) << "the next player has marked none";
}

}  // namespace
