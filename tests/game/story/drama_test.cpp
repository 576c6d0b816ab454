/*
 * Plays cut-scenes from table rows and listens to the events they push. Some tests run the game's
 * own table, others write a small drama under a number of their own, with gaps and broken rows.
 * One player is shared by all, so a test starts a drama and taps until that index no longer plays.
 * The completed event, sent requests and returned controls then show how it ended.
 */
#include "data/static/records/drama.h"

#include "core/doors/story.h"
#include "game/story/drama/drama_player.h"
#include "story_test.h"
#include "support/test_tables.h"
#include "ui/framework/story_fades.h"
#include "wire/tasks.h"

namespace {

class StoryDrama : public StoryTest {
protected:
    static constexpr int OWN = 5000;

    static NRDramaPlayer& player() { return NRDramaPlayer::getInstance(); }

    // Rows get every second id: three of them become 5002, 5004 and 5006, with an index from 5000
    // to 5006. The player has to step over the ids that have no row.
    static void write(std::vector<SDDramaData> rows) {
        int id = OWN;
        for (SDDramaData& row : rows) {
            row.id = id += 2;  // with missing rows between
            putRow(id, row);
        }
        putRow(OWN, SDDramasIndex{.id = OWN, .start_id = OWN, .end_id = id});
    }

    static void tapThrough(int index) {
        for (int taps = 0; player().isPlaying(index) && taps < 500; ++taps) {
            // The second option is taken wherever there is a choice; otherwise a tap on the stage
            // moves on.
            const Widget* choice = widget("branchButton2");
            choice ? tapAt(centreOf(*choice)) : tapStage();
        }
        EXPECT_FALSE(player().isPlaying(index)) << index;
    }
};

TEST_F(StoryDrama, EveryCutScenePlaysToItsEnd) {
    const auto& completed = hear(EVT_DRAMA_COMPLETED);
    for (const SDDramasIndex& drama : SDDramasIndex::GetIntTable()) {
        ASSERT_TRUE(player().PlayDramaWithIndex(drama.id, DramaMode::companion));
        tapThrough(drama.id);
        EXPECT_FALSE(sees("story_veil"));
    }
    EXPECT_EQ(completed.back(), 1000);
    EXPECT_EQ(pushed(EVT_DRAMA_ENDED), 3) << "1001, 1002 and 1006";
}

TEST_F(StoryDrama, ARefusedOneStillDecidesTheEnd) {
    const auto& completed = hear(EVT_DRAMA_COMPLETED);
    player().PlayDramaWithIndex(1001, DramaMode::companion);
    // One drama is already playing, so this one is turned down. It must not change which number
    // the completed event carries.
    EXPECT_FALSE(player().PlayDramaWithIndex(101, DramaMode::mainTask));
    tapThrough(1001);
    EXPECT_EQ(completed, std::vector{1001});
}

TEST_F(StoryDrama, AChoiceJumpsAndBrokenRowsDoNotHoldItUp) {
    // Queue 5 has no rows and several others point at things that do not exist, yet the drama must
    // come to its end.
    write({{.queue = 1, .act_func = 10, .act_p1 = 0}, {.queue = 1, .mark = 2, .act_func = 1, .act_p1 = 3},
        {.queue = 2, .act_func = 16}, {.queue = 3, .act_func = 16, .act_p1 = 12, .act_p2 = 3},
        {.queue = 3, .act_func = 13}, {.queue = 3, .act_func = 8, .act_p1 = 99, .act_p2 = -5},
        {.queue = 4, .act_func = 6}, {.queue = 4, .act_func = 11, .act_p1 = 99},
        {.queue = 6, .act_func = 16}});
    const auto& chosen = hear(EVT_DRAMA_OPTION_CHOSEN);
    const auto& buffs = hear(EVT_DRAMA_SPAWN_BUFF);
    player().PlayDramaWithIndex(OWN, DramaMode::maze);
    tapThrough(OWN);
    // Buttons count from 1 and choices from 0, so tapping branchButton2 is heard as 1.
    EXPECT_EQ(chosen, std::vector{1});
    EXPECT_EQ(buffs, std::vector{12});
    EXPECT_EQ(pushed(EVT_DRAMA_COMPLETED), 1);
}

TEST_F(StoryDrama, ItTypesOnInTheNextScene) {
    write({{.queue = 1, .mark = 2, .act_func = 3, .content = "[title] at last"}});
    player().PlayDramaWithIndex(OWN, DramaMode::screen, {{"[title]", "Admiral"}});
    seconds(0.37);
    EXPECT_EQ(text("label_content"), "Adm");
    // The scene changes after three letters; the text must go on in the new one instead of staying
    // behind with the old.
    app().show(make<Scene>());
    seconds(2);
    EXPECT_EQ(text("label_content"), "Admiral at last");
    tapThrough(OWN);
}

TEST_F(StoryDrama, APendingDialogueThatIsACutSceneIsCompleted) {
    ui::pendingDialog() = {1000, 1000};
    makeWay();
    ui::notifyUIPartDelayTime(*host, 0);
    // The drama needs these frames to start. Without them tapThrough could find nothing playing
    // and pass at once.
    frames(2);
    tapThrough(1000);
    EXPECT_TRUE(sent<wire::CompleteDialogs>());
    EXPECT_TRUE(controlsAreBack());
}

TEST_F(StoryDrama, AJumpFromOutsideSkipsTheFramesBetween) {
    write({{.queue = 1, .act_func = 3, .content = "Well"}, {.queue = 2, .act_func = 16},
        {.queue = 3, .mark = 2, .act_func = 16, .act_p1 = 12, .act_p2 = 3}});
    const auto& buffs = hear(EVT_DRAMA_SPAWN_BUFF);
    player().PlayDramaWithIndex(OWN, DramaMode::maze);
    frames(2);
    // The jump comes while queue 1 is still on. The buff of queue 3 must be heard once, with
    // nothing before it.
    player().JumpToTimelineIndex(3);
    tapThrough(OWN);
    EXPECT_EQ(buffs, std::vector{12});
}

}  // namespace
