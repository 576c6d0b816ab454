/*
 * Fills the panels of the three events that have one in the quest book and hides those not asked
 * for. showEventPanel sets what stays the same while the panel is open and ends with the clock;
 * showEventClock then renews only the parts that change with time and can be called each second.
 * Both read the tasks from the log and keep no state of their own.
 */
#include "ui/screens/quests/event_panels.h"

#include "core/scene_tags.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "game/sea/collision_maps.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/quests/task_texts.h"
#include "wire/tasks.h"

namespace {

using Tasks = wire::GetUserTasksResult;

constexpr const char *PIRATE_SIEGE = "panel_1/panel_event_piratessiege",
                     *SIEGE_BOSS = "panel_1/panel_event_siege", *PRAYER = "panel_1/panel_event_faith";

// The text is given its size before the scroll bar is added and the list jumps to its top, since
// both depend on the height of the content.
void showDescription(Widget* panel, const char* list) {
    ui::SetTextContentSize(panel, "text_1");
    ui::addListViewBar(panel, list, "image_pulldown_0");
    if (auto* rows = ui::find<List>(panel, list)) rows->jumpTo(Edge::top);
}

void centreOpeningHours(Widget* panel) {
    const Widget* divider = ui::find(panel, "image_div_2");
    Widget *caption = ui::find(panel, "text_time"), *hours = ui::find(panel, "text_time_1");
    if (!divider || !caption || !hours) return;
    // Centres caption and hours as one line on the divider, taking x as the left edge of a text.
    // With the divider at 400 and widths of 60 and 100, the caption starts at 320 and the hours at
    // 380, so the line ends at 480.
    caption->setX(divider->position().x - (caption->size().width + hours->size().width) / 2);
    hours->setX(caption->position().x + caption->size().width);
}

void showPirateSiege(Widget* panel, const Tasks& tasks) {
    constexpr int STEPS = 3;
    // Steps count from 1, the array from 0. A step for which the server sent no score reads as 0
    // instead of reaching past the end.
    const auto scoreOf = [&tasks](int step) {
        return size_t(step) <= tasks.n_exploitSection ? tasks.exploitSection[step - 1] : 0;
    };
    ui::setNumber(panel, "text_feats_num", tasks.myExploitScore);
    for (int step = 1; step <= STEPS; ++step) {
        ui::setNumber(panel, numbered("text_gp_num_", step), step);
        ui::setNumber(panel, numbered("text_gp_num_", step) + "_0", scoreOf(step));
    }
    ui::setProgress(panel, "loadingbar_feats", tasks.myExploitScore, scoreOf(STEPS));
    showDescription(panel, "listview_content");
    centreOpeningHours(panel);
    // The siege can be joined only while it runs, and not from the sea.
    ui::setActive(panel, "button_attend", tasks.pirateAttackStatus != 0 && currentPlace() != SCENE_TAG::sea);
}

void showSiegeBoss(Widget* panel, const Tasks& tasks) {
    constexpr int LEVEL_TO_ATTACK = 10;
    const wire::AttackBossInfo* boss = tasks.bossInfo;
    // A boss counts as beaten only if the server named one, so boss_alive of 0 without a boss
    // still shows the usual clock and not the sign of defeat.
    const bool isBeaten = boss && tasks.boss_alive == 0;
    ui::setNumber(panel, "text_num_2", tasks.attackTimes);
    Widget* feats = ui::find(panel, "image_feats_bg");
    ui::show(
        feats, {"image_time_bg", "text_num_1", "text_num_2", "image_gp_dot_3_0", "text_time"}, !isBeaten);
    ui::show(feats, {"image_time_bg_2", "text_dea"}, isBeaten);
    ui::show(panel, {"panel_target", "image_div_4"}, boss != nullptr);
    showDescription(panel, "listView_siege");
    if (!boss) return;
    ui::setIcon(panel, "image_head", "res/city_icon/boss.png");
    ui::setText(panel, "text_bossname", tables().m_battleNpc[boss->bossId].name);
    // The height is told from the opposite edge of the world than the one the server counts from,
    // hence the subtraction, made in 64 bits.
    ui::setText(
        panel, "text_coordinate", ui::coordinates(boss->positionX, int64_t(WORLD_HEIGHT) - boss->positionY));
    // Level 9 shows the button grey, level 10 as normal.
    ui::setLook(panel, "image_write", hero().expLevel() < LEVEL_TO_ATTACK ? Look::grey : Look::normal);
}

void showSiegeClock(Widget* panel, const Tasks& tasks) {
    const bool isRunning = tasks.attackStatus != 0;
    // While the siege runs and the boss is not alive, the plate is left alone. showSiegeBoss has
    // hidden it for a beaten boss, and setting it here would bring it back with the next second.
    if (!isRunning || tasks.boss_alive == 1) ui::show(panel, "image_time_bg", isRunning);
    // Whole days and the rest are told apart: a day and 3600 seconds give 1 for the day and a
    // clock of 3600 seconds.
    ui::setPhrase(panel, "text_time", isRunning ? "TIP_EVENTS_SIEGE_END" : "TIP_EVENTS_SIEGE_START",
        {{"[day]", tasks.disToZero / ui::DAY}, {"[hour]", ui::clockText(tasks.disToZero % ui::DAY)}});
}

void showLastBelief(Widget* panel, int belief) {
    ui::setPhrase(panel, "text_name", numbered("TIP_FAITH_NAME_", belief));
    ui::setPhrase(panel, "text_2", numbered("TIP_FAITH_CONTENT_", belief));
    ui::setIcon(panel, "image_belief", numbered("login_ui/activity_720/belief_", belief) + ".png");
}

void showPrayerClock(Widget* panel, const QuestLog& log) {
    const int64_t left = log.tasks().prayRemainTime;
    ui::show(panel, "panel_11", log.isPrayReady());
    ui::show(panel, "panel_22", !log.isPrayReady());
    // The bar shows the time left out of the whole waiting time, so it shrinks as the prayer comes
    // nearer.
    ui::setProgress(panel, "panel_22/loadingbar_1", left, log.tasks().prayCollingTime);
    ui::setText(panel, "panel_22/text_time", ui::clockText(left % ui::DAY));
}

}  // namespace

void showEventPanel(Widget* book, const QuestLog& log, EventKind kind) {
    ui::hide(book, "panel_1/panel_daily");  // the daily tasks have a page like any other
    ui::show(book, PIRATE_SIEGE, kind == EventKind::pirateSiege);
    ui::show(book, SIEGE_BOSS, kind == EventKind::siegeBoss);
    ui::show(book, PRAYER, kind == EventKind::prayer);
    if (kind == EventKind::pirateSiege) showPirateSiege(ui::find(book, PIRATE_SIEGE), log.tasks());
    if (kind == EventKind::siegeBoss) showSiegeBoss(ui::find(book, SIEGE_BOSS), log.tasks());
    // The last belief belongs to the waiting half of the panel, panel_22, which showPrayerClock
    // shows only while no prayer is ready.
    if (kind == EventKind::prayer && !log.isPrayReady())
        showLastBelief(ui::find(ui::find(book, PRAYER), "panel_22"), log.tasks().lastPreyIndex);
    // Draws the clock at once, so that the panel does not show old times until the next second.
    showEventClock(book, log, kind);
}

void showEventClock(Widget* book, const QuestLog& log, EventKind kind) {
    if (kind == EventKind::siegeBoss) showSiegeClock(ui::find(book, SIEGE_BOSS), log.tasks());
    if (kind == EventKind::prayer) showPrayerClock(ui::find(book, PRAYER), log);
}
