/*
 * Lets the hero meet monsters in a maze and checks how the server's account of a battle is played,
 * confirmed, lost, refused or broken off. fight() turns a short list of blows into the server's
 * answer and then places a monster near the hero, so the answer is ready when the meeting asks for
 * it. From then on the tests follow events, labels and sent messages. The hero has to be released
 * in every ending covered here, and a new battle must wait until the last one is confirmed.
 */
#include "core/doors/loading.h"
#include "core/doors/session.h"
#include "game/maze/events.h"
#include "support/maze_test.h"
#include "ui/framework/widgets.h"
#include "ui/screens/maze/windows.h"
#include "wire/maze.h"

namespace {

class MazeBattle : public MazeTest {
protected:
    int monster = 0;

    MazeBattle() { enter(); }

    // The blows are "side, attacker, target, hit points left"; side 1 is the team.
    void fight(std::initializer_list<std::array<int, 4>> blows) {
        std::string data;
        for (const auto& [side, attacker, target, left] : blows)
            data += ui::fill(R"(,{"type": A, "position": B, "action_target": C, "target_left_hp": D})",
                {{"A", side}, {"B", attacker}, {"C", target}, {"D", left}});
        // Two members claim position 1; the team is later expected to count two, not three.
        answers<wire::MazeBattleResult>(R"({"monsters": [{"proto_id": 1, "hp": 50, "max_hp": 0}], "members": [
            {"hp": 100, "max_hp": 200}, {"position": 1, "type": 2, "proto_id": 1, "hp": 80, "max_hp": 80},
            {"position": 1, "hp": 7}], "data": [)" +
                                        data.erase(0, 1) + "]}");
        // Each blow was written with a comma in front, so the first one is removed to keep the
        // JSON valid.
        meetMonster();
    }

    void meetMonster() {
        monster = spawn(Kind::monster, 7, {60, 0});
        // A failed assertion here leaves only this helper, not the test that called it.
        ASSERT_TRUE(within(3, [this] { return pushed(EVT_MAZE_FIGHTING) > 0; }));
        settle();
        frames(2);
    }
};

TEST_F(MazeBattle, IsPlayedBlowByBlowAndConfirmed) {
    // The blows by attacker 3 and on target 9 name nobody present and show no figure. The first of
    // them still lowers the monster to 10, which is why the final blow reads "-10" and not "-20".
    fight({{1, 0, 0, 20}, {2, 0, 1, 0}, {2, 0, 0, 100}, {1, 3, 0, 10}, {2, 0, 9, 0}, {2, 0, 0, 70},
        {1, 0, 0, 0}});
    EXPECT_EQ(sent<wire::MazeBattle>()->monster_wave_id, 7);
    EXPECT_EQ(maze().roundRunner().GetTeamCnt(true), 2);
    const std::string time = text("text_time");
    for (const char* figure : {"-30", "-80", "-0", "-30", "-10"}) {
        ASSERT_TRUE(comes("damage")) << figure;
        EXPECT_EQ(text("damage"), figure);
        // The figure has to vanish before the next is awaited, or the same one could be read
        // twice.
        ASSERT_TRUE(within(1, [] { return !sees("damage"); }));
    }
    ASSERT_TRUE(comes("label_result"));
    EXPECT_EQ(text("label_result"), "TIP_LANDWARRIOR_OUTCOME_WIN_TITLE");
    EXPECT_EQ(text("text_time"), time);
    // The leader is left with 70, and the member who fell in battle returns with 1 hit point, not
    // 0.
    EXPECT_EQ(std::pair(party().teamHp, party().team[2]->hp), std::pair(70, 1));

    tap("label_result");
    seconds(1);
    EXPECT_EQ(sentNames(),
        (std::vector<std::string>{"MazeBattleConfirm", "CheckMazeTreasureStatus", "ReportMazeStatus"}));
    EXPECT_EQ(leader().state(), State::idle);
    EXPECT_FALSE(maze().GetEntityByInsID(monster));
    EXPECT_EQ(maze().GetEntitiesByType(Kind::hero).size() + maze().GetEntitiesByType(Kind::arena).size(), 1u);
}

TEST_F(MazeBattle, ALostOneEndsTheExpeditionAlsoWhenABuffFlashesMeanwhile) {
    fight({{2, 0, 0, 0}, {2, 0, 1, 0}});
    tap("button_skip");
    // The buff arrives between the skip and the result and must not keep the result from showing.
    NREventManager::PushEvent(EVT_MAZE_HERO_BUFF, 3);
    ASSERT_TRUE(comes("label_result"));
    EXPECT_EQ(text("text_left_num"), "0/200");
    tap("label_result");
    ASSERT_TRUE(comes("text_3"));
    EXPECT_EQ(text("text_1"), "TIP_LANDWARRIOR_SHADY_NOTICE_TITLE2");
    EXPECT_EQ(sentNames(), std::vector<std::string>{"EndMazeExplore"});

    // Watching starts before the tap, so that the one change of scene it causes is counted.
    const auto& trips = watch(doors::sceneLoading);
    tap("panel_2");
    seconds(1);
    EXPECT_EQ(trips.size(), 1u);
}

TEST_F(MazeBattle, OneThatDoesNotComeAboutFreesBothAndIsNotAskedForAgainAtOnce) {
    // The first answer is a refusal; the second is accepted but brings no monsters to fight.
    for (const char* answer : {R"({"failed": 3})", R"({"members": [{"hp": 1}]})"}) {
        forgetEvents();
        answers<wire::MazeBattleResult>(answer);
        meetMonster();
        seconds(1);
        EXPECT_EQ(pushed(EVT_MAZE_FIGHTING), 1);
        EXPECT_EQ(leader().state(), State::idle);
        EXPECT_EQ(leader().figure().parent()->opacity(), 255);
        // The monster is still there after a battle that never began, so it must go before the
        // next round places another.
        maze().RemoveEntity(maze().GetEntityByInsID(monster));
    }
    forgetEvents();
    fight({{1, 0, 0, 0}});
    // The leader has the 100 from the new answer, not the 1 left from the failed attempt.
    EXPECT_EQ(maze().roundRunner().GetRoleByPosID(0, true)->hp, 100);
}

TEST_F(MazeBattle, NoSecondOneBeginsBeforeTheFirstIsConfirmed) {
    fight({{1, 0, 0, 0}});
    spawn(Kind::monster, 8, {-40, 0});
    // With the hero freed this way, only the unconfirmed battle still holds back the second
    // monster.
    UIManager::PushUI(_UI_LW_OVERWEIGHT);  // its end frees the hero
    tap("button_skip");
    seconds(4);
    EXPECT_EQ(pushed(EVT_MAZE_FIGHTING), 1);
    tap("label_result");
    EXPECT_TRUE(within(3, [this] { return pushed(EVT_MAZE_FIGHTING) == 2; }));
}

// A lost connection must take the arena and its buttons away at once and leave the maze paused.
TEST_F(MazeBattle, ALostLinkBreaksItOff) {
    fight({{1, 0, 0, 0}});
    NREventManager::PushEvent(EVT_NET_ERROR);
    frames(2);
    EXPECT_TRUE(maze().IsPause());
    EXPECT_FALSE(sees("button_skip"));
    EXPECT_TRUE(maze().GetEntitiesByType(Kind::arena).empty());
}

}  // namespace
