/*
 * Checks what a player sees on gaining experience, fame, levels and a newly unlocked button.
 * Levels are set up through owns with thresholds from GetLevelExp and GetLevelFame, so no test
 * depends on the amounts in the tables. The captain tests play a list with parade and count with
 * ends how often its end was announced. That count runs on through a test, and the waits between
 * the checks are part of what is tested.
 */
#include "common_view_test.h"
#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "data/models/account.h"
#include "data/static/records/windows.h"
#include "support/test_tables.h"
#include "ui/common/pop_ups.h"
#include "ui/common/progress/captain_gains.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/common/progress/level_notices.h"
#include "ui/common/progress/unlock_window.h"
#include "wire/market.h"

using namespace DataUtils;

class ProgressTest : public CommonViewTest {
protected:
    void parade(const std::string& captains, UICommon::Answer closed = nullptr) {
        const auto& sale = record<wire::SellItemResult>(R"({"captains": )" + captains + "}");
        ui::getCaptainAddexp(common(), {sale.captains, sale.n_captains}, closed);
    }

    int ends() const { return pushed(EVT_OPEN_TRADE_OR_BATTLE_VIEW); }
};

TEST_F(ProgressTest, TheGainPanelShowsTheLevelsAndTheWayToTheNext) {
    const auto bar = [](const char* name) { return widget(std::string("image_head_player_bg/") + name); };
    // Experience halfway between levels 12 and 13 fills the bar to 60, so a full one is 120 high.
    // Fame lies exactly on the threshold of level 7, and its bar is therefore empty.
    owns({.exp = (GetLevelExp(12) + GetLevelExp(13)) / 2, .fame = GetLevelFame(7)});
    ui::flushPlayerAddExpOrFrame(common(), 3400, 0);
    EXPECT_EQ(text("label_lv"), "12");
    EXPECT_EQ(text("label_lv_r"), "7");
    EXPECT_NEAR(bar("panel_exp")->size().height, 60, 1);
    EXPECT_EQ(bar("panel_rep")->size().height, 0);
    EXPECT_EQ(text("label_exp_num"), "+3,400");
    EXPECT_FALSE(sees("panel_r")) << "no fame was gained";
    shot("gain");

    // The largest possible experience stops at level 60, where no next threshold exists and the
    // bar must stay at 0. Fame still has a next level at 70, so its bar is half full.
    owns({.exp = INT64_MAX, .fame = (GetLevelFame(70) + GetLevelFame(71)) / 2});
    ui::flushPlayerAddExpOrFrame(common(), 0, 0);
    EXPECT_EQ(text("label_lv"), "60");
    EXPECT_EQ(bar("panel_exp")->size().height, 0) << "the top level has no next one";
    EXPECT_NEAR(bar("panel_rep")->size().height, 60, 1);
    owns({.exp = 0, .fame = INT64_MAX});
    ui::flushPlayerAddExpOrFrame(common(), 0, 0);
    EXPECT_EQ(bar("panel_rep")->size().height, 0);
    ui::closeGainPanel(*owner);
    EXPECT_EQ(common().viewCount(), 0);
}

TEST_F(ProgressTest, ALevelUpArmsTheRatingOnceADayUntilItIsAnswered) {
    // gettime counts milliseconds, while the stored times compared below are in seconds.
    const int now = int(Utils::gettime() / 1000);

    // A day has 86,400 seconds: 86,390 ago is too recent, 86,401 is long enough, and a time in the
    // future does not arm the rating either. The first of these leaves ten seconds of room for the
    // test's own running time. An answered rating, finished = 1, is not armed even if it was never
    // shown.
    const struct {
        int finished, lastShown;
        bool armed;
    } CASES[] = {
        {0, 0, true}, {1, 0, false}, {0, now - 86390, false}, {0, now - 86401, true}, {0, now + 99, false}};

    for (const auto& [finished, lastShown, armed] : CASES) {
        // Cleared for each case, or a rating armed by an earlier one would hide a level-up that
        // arms nothing.
        SetBoolForKey("evaluation_key", false, Scope::player);
        SetIntForKey("evaluation_key_finish", finished, Scope::player);
        SetIntForKey("evaluation_key_time", lastShown, Scope::player);
        ui::flushPlayerLevelUp(common());
        EXPECT_EQ(GetBoolForKey("evaluation_key", false, Scope::player), armed) << lastShown - now;
    }
    EXPECT_TRUE(GetBoolForKey("main_city_new_point", false, Scope::player));
    EXPECT_TRUE(GetBoolForKey("skill_new_point", false, Scope::player));
}

TEST_F(ProgressTest, OneNoticeLeadsToTheNext) {
    owns({.exp = DataUtils::GetLevelExp(12)});
    owns({.fame = DataUtils::GetLevelFame(7)});
    // Each notice opens the next from its closing handler, so a handler that is not called breaks
    // the chain and the next label is missing.
    ui::flushPlayerLevelUp(common(), nullptr,
        [&] { ui::flushPrestigeLevelUp(common(), [&] { ui::flushPrestigeLevelDown(common()); }); });
    EXPECT_FALSE(sees("label_level"));
    seconds(1.2);
    EXPECT_EQ(text("label_level"), "12");
    shot("level_up");
    tap("panel_levelup");
    seconds(1.2);
    EXPECT_EQ(text("atlasLabel_lv"), "7");
    shot("fame_up");
    tap("panel_r_levelup");
    shot("fame_down");
    tap("panel_r_leveldown");
    EXPECT_EQ(common().viewCount(), 0);
}

TEST_F(ProgressTest, CaptainsPassFromLastToFirstWithoutThoseWhoGainedNothing) {
    // The list is played from its end: +10 comes first, the captain with 0 is skipped, and +30
    // with the new level comes last. The end is announced between 1.4 and 1.7 seconds, yet the
    // panel may stay a little longer before it has to be gone.
    parade(R"([{"lootExp": 30, "newLevel": 4}, {"lootExp": 0}, {"lootExp": 10}])");
    seconds(0.5);
    EXPECT_EQ(text("label_exp_num"), "+10");
    shot("captain");
    seconds(0.9);
    EXPECT_EQ(text("label_exp_num"), "+30");
    EXPECT_TRUE(sees("image_lvup"));
    EXPECT_EQ(ends(), 0);
    seconds(0.3);
    EXPECT_EQ(ends(), 1);
    shot("captain_level");
    seconds(3);
    EXPECT_FALSE(sees("panel_captain_addexp")) << "it would take the next tap";
    EXPECT_EQ(ends(), 1);
}

TEST_F(ProgressTest, TheEndOfTheCaptainsIsAlwaysAnnouncedOnce) {
    // Nobody gained anything, so no panel appears, but the end must still be announced.
    parade(R"([{"lootExp": 0}])");
    EXPECT_FALSE(sees("panel_captain_addexp"));
    seconds(1);
    EXPECT_EQ(ends(), 1);

    bool closed = false;
    parade(R"([{"lootExp": 5}, {"lootExp": 6}])", [&] { closed = true; });
    // A tap cuts the parade short. The handler runs, and the end is counted once, not once for
    // each captain.
    tap("panel_captain_addexp");
    seconds(3);
    EXPECT_TRUE(closed);
    EXPECT_EQ(ends(), 2);

    // An empty list announces nothing by itself, so the count stays at 2 until pushEvent adds the
    // third.
    parade("[]");
    seconds(1);
    EXPECT_EQ(ends(), 2);
    ui::pushEvent(*owner);
    seconds(1);
    EXPECT_EQ(ends(), 3);

    parade(R"([{"lootExp": 5}, {"lootExp": 6}])");
    // The second parade starts before the first is over, and then a fame notice joins them.
    // Together they must announce one end, so the count goes from 3 to 4 and not to 5.
    parade(R"([{"lootExp": 7}, {"lootExp": 8}])");
    seconds(0.3);
    EXPECT_EQ(ends(), 3);
    ui::flushPrestigeLevelUp(*owner);
    seconds(3);
    EXPECT_EQ(ends(), 4);

    parade(R"([{"lootExp": 5}, {"lootExp": 6}])");
    // When the screen goes in the middle of a parade, its end must not be announced afterwards.
    owner->remove();
    seconds(3);
    EXPECT_EQ(ends(), 4);
}

TEST_F(ProgressTest, TheUnlockedIconFliesToItsButton) {
    clearRows<SDButtonunlock>();
    putRow(1, SDButtonunlock{.id = 1, .csb_path = "port", .unlock_level = 8, .button_text = "First"});
    putRow(2, SDButtonunlock{.id = 2,
                  .csb_path = "city",
                  .png_path = "res/palace.png",
                  .unlock_level = 8,
                  .button_text = "The palace is open to you now.",
                  .button_type = 3});
    // Both rows unlock at level 8, and the current layout name decides for the second one. The
    // point below is where its icon has to land.
    AccountData::getInstance().curCsbStr = "city";
    AccountData::getInstance().curLvlUnlockButton = {900, 80};
    owns({.exp = DataUtils::GetLevelExp(8)});
    openWindow(_UI_COMMON_UNLOCK_BUTTON);
    seconds(0.6);
    EXPECT_EQ(text("text_miaoshu"), "The palace is open to you now.");
    shot("unlock");
    // Holding a reference keeps the icon readable after its window has closed.
    const RefPtr<Widget> icon = widget("Node_palace");
    // The second tap comes while the icon is on its way and must not disturb the flight.
    tapAt({100, 100});
    tapAt({100, 100});
    seconds(0.6);
    EXPECT_EQ(icon->position(), (Point{900, 80}));
    EXPECT_FALSE(sees("UICommonUnlockButton"));

    // Neither row unlocks at level 9, and the window falls back to the first row. One tap then
    // closes it within two frames.
    owns({.exp = DataUtils::GetLevelExp(9)});
    openWindow(_UI_COMMON_UNLOCK_BUTTON);
    EXPECT_EQ(text("text_miaoshu"), "First");
    tapAt({100, 100});
    frames(2);
    EXPECT_FALSE(sees("UICommonUnlockButton"));
}
