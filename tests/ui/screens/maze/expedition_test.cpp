/*
 * Plays maze expeditions through the interface against scripted server answers and checks what the
 * HUD shows, what is sent and which entities remain. The expedition fixture enters a maze while it
 * is constructed, so a test begins in a running game, sets an answer, taps, lets frames or seconds
 * pass and reads the result. An answer must be in place before the tap that asks for it, or be
 * held back and released later. The stage tests at the end start shipped stages instead and play
 * from the monsters to the treasure.
 */
#include "core/doors/loading.h"
#include "core/doors/maze_scene.h"
#include "core/doors/social.h"
#include "data/legacy/thing_names.h"
#include "engine/ui/controls.h"
#include "net/requests/maze.h"
#include "support/maze_test.h"
#include "ui/framework/joystick.h"
#include "ui/framework/prompt.h"
#include "ui/framework/widgets.h"
#include "ui/screens/maze/dungeon_tile_map.h"
#include "ui/screens/maze/hud/effects.h"
#include "ui/screens/maze/windows.h"
#include "wire/maze.h"

namespace {

// Searches depth first, children before the node itself, and gives null when the subtree has no
// stick.
UIJoystick* joystickIn(Node& node) {
    for (const auto& child : node.children())
        if (UIJoystick* stick = joystickIn(*child)) return stick;
    return as<UIJoystick>(&node);
}

class MazeExpedition : public MazeTest {
protected:
    MazeExpedition() {
        // Set before entering. With this empty status the treasure stays locked until a test
        // pushes another one or sets treasureOpenable.
        answers<wire::CheckMazeTreasureStatusResult>("{}");
        enter();
    }

    // Returns the instance id that GetEntityByInsID takes. The 12 given to the spawn is a
    // different number, which comes back as chest_id in the request.
    int standAt(Kind kind) {
        const int id = spawn(kind, 12, {40, 0});
        EXPECT_TRUE(comes("image_qte_bg"));
        frames();
        return id;
    }

    void openBag(const std::string& items) {
        answers<wire::ListMazeBagResult>(R"({"items": [)" + items + "]}");
        tap("button_bag");
        frames(2);
    }
};

TEST_F(MazeExpedition, TheClockEatsAndReportsUnlessSomethingHoldsIt) {
    party().supplyIntervalSeconds = 2;
    party().supplyCount = 3;
    seconds(5.1);
    EXPECT_EQ(text("text_time"), "00:00:05");
    EXPECT_EQ(text("label_ship_sailor_num_1"), "38/60");
    EXPECT_EQ(sentCount<wire::ReportMazeStatus>(), 1);

    tap("button_chat");
    ASSERT_TRUE(maze().IsPause());
    pressBack();
    frames(2);
    tap("button_resume");
    // Meals fell at 2 and 4 seconds, so one supply of three is left and the next is due at 6,
    // within this wait. It stays uneaten because the social window still holds the clock, although
    // resume was tapped; CloseUISocial lets it go.
    seconds(3);
    EXPECT_EQ(text("text_supply_num"), "1");
    doors::CloseUISocial();
    ASSERT_TRUE(comes("text_3"));
    EXPECT_EQ(text("text_1"), "TIP_LANDWARRIOR_SHADY_NOTICE_TITLE1");
    seconds(3);
    EXPECT_EQ(party().supplyCount, 0);
}

TEST_F(MazeExpedition, ThePauseMenuLeadsBackToTheSea) {
    const auto& trips = watch(doors::sceneLoading);
    tap("button_stop");
    tap("button_exit_map");
    EXPECT_EQ(sentCount<wire::EndMazeExplore>(), 1);
    EXPECT_EQ(trips.size(), 1u);
    EXPECT_FALSE(app().isQuitting());
}

TEST_F(MazeExpedition, AChestOpensOnlyWhenTheServerHasOpenedIt) {
    const int chest = standAt(Kind::chest);
    refuses<wire::MazeOpenChestResult>(11);
    tap("image_qte_bg");
    tap("btn_text_yes");
    EXPECT_EQ(sent<wire::MazeOpenChest>()->chest_id, 12);
    ASSERT_TRUE(comes("text_event"));
    EXPECT_EQ(text("text_event"), "TIP_KEY_SHORT");
    seconds(0.5);

    answers<wire::MazeOpenChestResult>(
        R"({"drop_items": [{"item_type": 3, "item_id": 25, "item_amount": 1}]})");
    tap("image_qte_bg");
    tap("btn_text_yes");
    ASSERT_TRUE(comes("loadingbar_salvage"));
    seconds(1.2);
    // 42 percent after 1.2 seconds is about 35 a second, so an even fill ends just before 3
    // seconds, within the wait that follows.
    EXPECT_NEAR(widget<Bar>("loadingbar_salvage")->percent(), 42, 3);
    seconds(2);
    EXPECT_FALSE(maze().GetEntityByInsID(chest) || sees("UILWOpenChest"));
    EXPECT_EQ(text("text_mimi_num").substr(0, 2), "1/");
    EXPECT_EQ(text("text_tmap_num"), "0/1");
}

TEST_F(MazeExpedition, TheTreasureWaitsForItsKeyAndForTheServer) {
    const int treasure = standAt(Kind::treasure);
    tap("image_qte_bg");
    EXPECT_FALSE(sent<wire::MazeOpenTreasure>());
    ASSERT_TRUE(comes("text_event"));
    EXPECT_EQ(text("text_event"), "TIP_TREASURE_CHEST");

    push<wire::CheckMazeTreasureStatusResult>(R"({"treasure_status": 2})");
    frames(3);
    // A tap this soon must not take the key's panel away; the same tap after 1.1 seconds does.
    tapAt({300, 300});
    seconds(1.1);
    EXPECT_TRUE(sees("text_drop_key"));
    tapAt({300, 300});
    EXPECT_FALSE(sees("text_drop_key"));

    refuses<wire::MazeOpenTreasureResult>(2);
    tap("image_qte_bg");
    seconds(4);
    EXPECT_TRUE(maze().GetEntityByInsID(treasure));
    EXPECT_EQ(text("text_tmap_num"), "0/1");

    answers<wire::MazeOpenTreasureResult>(R"({"has_treasure": 1})");
    // The answer is held back while the hero is moved away from the treasure. Once released, it
    // still has to show the find and raise the count.
    holdsBack<wire::MazeOpenTreasureResult>();
    tap("image_qte_bg");
    putHeroAt({-200, 0});
    seconds(1);
    release();
    ASSERT_TRUE(comes("panel_15"));
    EXPECT_EQ(text("text_tmap_num"), "1/1");
    tapAt({100, 300});
    ASSERT_TRUE(comes("label_content_1"));
    EXPECT_EQ(text("label_content_1"), "IDS_TREASUREMAP_WIN_TEXT");
    tap("button_continue");
    seconds(0.5);
    EXPECT_FALSE(maze().IsPause() || maze().GetEntityByInsID(treasure));
}

TEST_F(MazeExpedition, AnEmptyTreasureStillEndsTheLevel) {
    standAt(Kind::treasure);
    // Unlocks the treasure directly, in place of the pushed status. The empty answer carries no
    // has_treasure, which selects the second win text.
    party().treasureOpenable = true;
    answers<wire::MazeOpenTreasureResult>("{}");
    tap("image_qte_bg");
    ASSERT_TRUE(comes("label_content_1"));
    EXPECT_EQ(text("label_content_1"), "IDS_TREASUREMAP_WIN_TEXT2");
    tap("button_leave");
    ASSERT_TRUE(comes("image_leave"));
    EXPECT_EQ(text("text_2"), "TIP_LANDWARRIOR_SHADY_NOTICE_CONTENT3");
}

// The tag decides what happens when the mask ends. KEY_OFFERED without a key closes mask and
// dialog and tells of the shortage; with one key the mask stays and its tag moves on to UNLOCKING.
// KEY_KEPT closes both, and UNLOCKING closes the mask but leaves the dialog open.
TEST_F(MazeExpedition, TheTreasuresMaskEndsAsItsTagSays) {
    constexpr int KEY_OFFERED = 0, KEY_KEPT = 1, UNLOCKING = 3;

    const struct {
        int tag, keys;
        bool keepsMask, keepsDialog, missesKey;
    } cases[] = {{KEY_OFFERED, 0, false, false, true}, {KEY_OFFERED, 1, true, false, false},
        {KEY_KEPT, 1, false, false, false}, {UNLOCKING, 1, false, true, false}};

    Node& hud = *UIManager::GetUIInst(_UI_LANDWARRIOR);
    Node &mask = *hud.find("panel_mask"), &dialog = *hud.find("panel_dialog");
    party().treasureOpenable = true;
    answers<wire::MazeOpenTreasureResult>(R"({"has_treasure": 1})");
    for (const auto& [tag, keys, keepsMask, keepsDialog, missesKey] : cases) {
        SCOPED_TRACE(testing::Message() << tag << " with " << keys);
        openBag(ui::fill(R"({"item_type": 3, "item_id": 505, "item_amount": N})", {{"N", keys}}));
        tap("button_back");
        standAt(Kind::treasure);
        tap("image_qte_bg");
        ASSERT_TRUE(comes("panel_15"));
        seconds(1);
        tapAt({100, 300});
        dialog.setVisible(true);
        mask.setTag(tag);
        // Where no tip comes, this wait runs out, which gives the mask time to end before the
        // checks below.
        EXPECT_EQ(comes("text_event", 4) && text("text_event") == "TIP_KEY_SHORT", missesKey);
        EXPECT_EQ(sees("panel_mask"), keepsMask);
        EXPECT_EQ(mask.tag(), keepsMask ? UNLOCKING : tag);
        EXPECT_EQ(dialog.visible(), keepsDialog);
        EXPECT_FALSE(askedFor(_UI_LW_GAME_WIN));
        mask.setVisible(false);
        seconds(4);
    }
}

TEST_F(MazeExpedition, TheStickMeasuresItsPushAndLetsGoWhenSwitchedOff) {
    UIJoystick* stick = joystickIn(*app().scene());
    ASSERT_TRUE(stick);
    const auto pushTo = [&](float x) {
        touch(TouchPhase::moved, {x, 300});
        frames(2);
        return stick->GetVelocity();
    };
    touch(TouchPhase::began, {600, 300});
    // The push is the distance from where the finger went down: 640 - 600 gives 40, 900 - 600 =
    // 300 is cut to 60, and 570 later gives 30, without a sign.
    EXPECT_FLOAT_EQ(pushTo(640), 40);
    EXPECT_FLOAT_EQ(pushTo(900), 60);
    EXPECT_EQ(leader().state(), State::walk);

    // Switched off in the middle of a touch: the running touch stops counting, and a new one does
    // not start the stick either.
    stick->Inactive();
    EXPECT_EQ(pushTo(640), 0);
    touch(TouchPhase::ended, {640, 300});
    touch(TouchPhase::began, {600, 300});
    EXPECT_EQ(pushTo(640), 0);
    EXPECT_EQ(leader().state(), State::idle);
    touch(TouchPhase::ended, {640, 300});

    stick->Active();
    touch(TouchPhase::began, {600, 300});
    EXPECT_FLOAT_EQ(pushTo(570), 30);
    EXPECT_EQ(leader().state(), State::walk);
}

TEST_F(MazeExpedition, TheBagHealsAndDrops) {
    openBag(R"({"item_type": 3, "item_id": 506, "item_amount": 3})");
    EXPECT_TRUE(maze().IsPause());
    // Two items bring the team to full health, so the third use is turned down with a tip and
    // sends neither request. Expecting 1 twice, not 1 and then 2, relies on the count starting
    // afresh.
    for (const bool isHurt : {true, true, false}) {
        tap("table/1/button_items_goods_bg");
        tap("text_use");
        EXPECT_EQ(sentCount<wire::UseItemInMaze>(), isHurt);
        EXPECT_EQ(sentCount<wire::ReportMazeStatus>(), isHurt);
    }
    EXPECT_EQ(askedFor(_UI_TIP), "TIP_MENBER_MAX_HP");
    EXPECT_EQ(text("Text_34"), "36/60");
    seconds(4);

    tap("table/3/button_items_goods_bg");
    EXPECT_FALSE(sees("text_use"));
    tap("text_drop");
    frames(2);
    tap("button_minus");
    tap("button_yes");
    EXPECT_EQ(party().supplyCount, 1);
    tap("button_back");
    frames(2);
    EXPECT_EQ(text("text_recovered"), "+100");
    EXPECT_FALSE(maze().IsPause());
}

TEST_F(MazeExpedition, WhatTheServerHasNotUsedUpStaysInTheBag) {
    openBag(R"({"item_type": 3, "item_id": 506, "item_amount": 3})");
    refuses<wire::UseItemInMazeResult>(2);
    tap("table/1/button_items_goods_bg");
    tap("text_use");
    EXPECT_EQ(sentCount<wire::UseItemInMaze>(), 1);
    EXPECT_EQ(text("table/1/text_item_num"), "3");
    EXPECT_EQ(text("Text_34"), "40/60");
    EXPECT_EQ(party().teamHp, 100);
}

TEST_F(MazeExpedition, ALongBagMakesOnlyTheLinesInSight) {
    // The first item has no id and must still get a name. With the thousand after it, nine to a
    // line would need over a hundred lines, yet the table may hold fewer than ten children.
    std::string items = "{}";
    for (int id = 2000; id < 3000; ++id) items += R"(, {"item_id": )" + std::to_string(id) + "}";
    openBag(items);
    EXPECT_EQ(text("Text_1"), "TIP_UNABLE_NOT_ITEM");
    EXPECT_EQ(widget("table/3")->childCount(), 9);
    EXPECT_LT(widget("table")->childCount(), 10);
}

TEST_F(MazeExpedition, AnOverfullBagStopsEveryStep) {
    // One above the 60 that the HUD shows as the limit. The stick stays pushed to the end, so the
    // idle state comes from the load and not from a lifted finger.
    party().bagLoad = 61;
    touch(TouchPhase::began, {600, 300});
    touch(TouchPhase::moved, {800, 300});
    seconds(0.5);
    EXPECT_TRUE(sees("label_overweight"));
    shot("maze-overweight");
    EXPECT_LE((leader().position() - START).length(), 4);
    seconds(1.5);
    EXPECT_EQ(leader().state(), State::idle);
}

TEST_F(MazeExpedition, TheWarningAndTheVeilStayUntilTheyAreHidden) {
    MazeEffects effects(*UIManager::GetUIInst(_UI_LANDWARRIOR));
    MazeWarning warning(*UIManager::GetUIInst(_UI_LANDWARRIOR));
    warning.PlayShowWarningAnim();
    seconds(0.1);
    effects.PlayShowDebuffAnim();
    seconds(2);
    shot("maze-warning");
    EXPECT_TRUE(sees("label_warning") && sees("panel_debuff"));
    EXPECT_TRUE(within(1, [] { return widget("label_warning")->opacity() == 255; }));
    EXPECT_TRUE(within(1, [] { return widget("label_warning")->opacity() < 128; })) << "it blinks";

    warning.PlayHideWarningAnim();
    effects.PlayHideDebuffAnim();
    seconds(0.5);
    EXPECT_FALSE(sees("label_warning") || sees("panel_debuff"));
}

TEST_F(MazeExpedition, TheTileMapStopsAtItsEdges) {
    const auto layer = put<UILandWarriorTileMap>();
    const auto* map = as<TileMap>(layer->children()[0]);
    // Far beyond the limit. Each row counts half a tile: 100 rows of tiles 64 high would stop at
    // 720 - 3200 = -2480. Sideways the stop is half a tile's width left of 0.
    layer->Move({-50, 1e6});
    EXPECT_EQ(map->position(),
        (Point{-map->tileSize().width / 2, 720 - map->tileSize().height * map->mapSize().height / 2}));
}

// A shipped stage on its own map, against the practice server. The hero is spared the ways.
class MazeStage : public MazeTest, public testing::WithParamInterface<int> {
protected:
    // putHeroAt takes an offset from START, hence the subtraction. At least one entity of the kind
    // must exist, as back() on an empty list is undefined.
    void goToNewest(Kind kind) { putHeroAt(maze().GetEntitiesByType(kind).back()->position() - START); }
};

TEST_P(MazeStage, IsPlayedToItsTreasure) {
    showRealTexts();
    party().stageId = GetParam();
    request::SendStartMazeExplore(SDMazeSceneStage::row(GetParam()).type, GetParam(), std::nullopt);
    settle();
    ASSERT_TRUE(comes("text_mapname"));
    settle();
    ASSERT_FALSE(maze().GetEntitiesByType(Kind::monster).empty());
    // The number of monsters has to fall in every round; the assertion at the end keeps the loop
    // from going round for good.
    while (const size_t left = maze().GetEntitiesByType(Kind::monster).size()) {
        goToNewest(Kind::monster);
        ASSERT_TRUE(comes("label_result", 30));
        ASSERT_EQ(text("label_result"), "Victory");
        tap("label_result");
        seconds(2);
        tapAt({300, 300});  // takes the key's panel away
        ASSERT_LT(maze().GetEntitiesByType(Kind::monster).size(), left);
    }

    ASSERT_EQ(maze().GetEntitiesByType(Kind::chest).size(), 4u) << "three, and then the treasure";
    goToNewest(Kind::chest);
    ASSERT_TRUE(comes("image_qte_bg"));
    frames();
    tap("image_qte_bg");
    ASSERT_TRUE(comes("panel_15"));
    seconds(0.5);
    shot("maze-stage-" + std::to_string(GetParam()));
    // The id is kept as text, and stoi throws if it is empty. The check against "" below keeps two
    // missing names from passing as a match.
    EXPECT_EQ(text("Text_35_0"), getItemName(std::stoi(SDMazeSceneStage::row(GetParam()).treasure_id)));
    EXPECT_NE(text("Text_35_0"), "");
    tapAt({100, 300});
    EXPECT_TRUE(comes("button_continue"));
    EXPECT_EQ(text("text_tmap_num"), "1/1");
}

INSTANTIATE_TEST_SUITE_P(Later, MazeStage, testing::Values(2, 3), testing::PrintToStringParamName());

}  // namespace
