/*
 * Fills the four items of the detail list for one task: header, facts, story and hints.
 * showTaskInfo asks the board whether the row is the held task, and from that follow the goal, the
 * kind of time and its colour. The same widgets serve one task after another, so what a task lacks
 * has to be hidden again, not just left unset.
 */
#include "ui/screens/tavern/task_detail.h"

#include "data/legacy/shop_data.h"
#include "ui/common/details/good_info.h"
#include "ui/common/looks/difficulty_gauge.h"
#include "ui/common/story/side_task_texts.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "wire/shared.h"
#include "wire/tavern.h"

namespace tavern {

namespace {

// A held task shows what is left of its surplusTime, which TasksPage::tick counts down. An offer
// shows its full limit, and for that visit.barInfo must have arrived.
std::string timeOf(const SideTask& task, const Visit& visit) {
    if (const wire::TaskDefine* held = visit.board.heldAs(task)) return timeLeftText(held->surplusTime);
    const wire::GetBarInfoResult& skills = *visit.barInfo;
    // The held task's id can turn up among the offers too. That offer shows the basic time,
    // without what the skills add.
    const bool isHeldToo = visit.board.held && visit.board.held->taskId == task.taskId;
    const int minutes = isHeldToo ? timeLimitOf(task.coreId, 0, 0)
                                  : timeLimitOf(task.coreId, skills.skill_late_submission,
                                        skills.captain_skill_late_submission);
    return ui::formatHourMinuteSecond(minutes * ui::MINUTE);
}

void showTime(Widget* item, const std::string& time, TaskStage stage) {
    ui::setPhrase(item, "label_task_time",
        stage == TaskStage::offered ? "TIP_PUP_TIME_LIMIT" : "TIP_PUP_REMAINING_TIME");
    ui::setText(item, "label_task_time_num", time);
    ui::setColour(item, "label_task_time_num", colourOf(stage));
    // Comes last, as the number's place depends on the caption, which has one of two texts.
    ui::placeAfter(item, "label_task_time_num", "label_task_time");
}

void showRewards(Widget* item, const TaskRewards& rewards) {
    ui::setMoney(item, "label_silver_num", rewards.coins);
    ui::setIcon(item, "image_n", getItemIconPath(int(*rewards.inPlaceOfGolds), IMAGE_ICON_BIG));
    ui::setMoney(item, "label_n_num", rewards.golds);
    // Icon and number vanish together when there are no golds, whatever was set on them above.
    ui::show(item, {"image_n", "label_n_num"}, rewards.golds > 0);
    ui::setNumber(item, "label_exp_num", rewards.exp);
    ui::setNumber(item, "label_r_num", rewards.fame);
    ui::show(item, "panel_force_relation", rewards.forceId != 0);
    if (rewards.forceId != 0) ui::setFlag(item, "image_country", rewards.forceId);
    ui::setNumber(item, "label_force_relation_num", rewards.forceAffect);
}

void showRewardItems(UIBasicLayer& tavern, Widget* panel, const std::array<ThingAmount, 2>& items) {
    // The first item decides for the whole panel, so a reward of one item has to stand in the
    // first place.
    ui::show(panel, "", items[0].id != 0);
    int number = 0;
    for (const ThingAmount& thing : items) {
        // The widgets are numbered from 1: the second item goes to image_goods_bg2 and
        // button_items_2.
        const std::string slot = std::to_string(++number), frame = "image_goods_bg" + slot;
        Widget* button = ui::find(panel, "button_items_" + slot);
        ui::show(panel, frame, thing.id != 0);
        ui::show(button, "", thing.id != 0);
        // Leaves after the frame and button are hidden, so an empty place keeps no visible trace
        // of the task shown before.
        if (thing.id == 0) continue;
        ui::setIcon(button, "image_goods", getThingIconPath(thing.kind, thing.id));
        ui::setNumber(button, "label_num", thing.amount);
        ui::setOutline(button, "label_num", 4);
        ui::setBgButtonFormIdAndType(panel, frame, thing.id, thing.kind);
        // The thing is captured by value because the array belongs to a local of showTaskInfo,
        // which is gone by the time of a tap. The tavern is captured by reference and has to
        // outlive the button.
        ui::onTap(button, "", [&tavern, thing] { ui::openGoodInfo(tavern, thing.kind, thing.id); });
    }
}

}  // namespace

// Expects the list to have its four items already. Runs for each newly selected row, and again
// when the page redraws its list.
void showTaskInfo(UIBasicLayer& tavern, List* detail, const SideTask& task, const Visit& visit) {
    constexpr float BELOW_PARAGRAPH = 36;
    if (!detail) return;
    // Null for an offer, and goalOf and stageOf take it as such.
    const wire::TaskDefine* held = visit.board.heldAs(task);
    const TaskRewards rewards = rewardsOf(task);

    Widget *header = detail->item(0), *facts = detail->item(1);
    ui::setPhrase(header, "label_task_name", "TIP_SIDETASK_TITLE_" + std::to_string(task.taskId));
    ui::setIcon(header, "image_quest_ship", getTaskType(tables().m_sideTasks[task.taskId].type));

    ui::setText(facts, "label_task_content", goalOf(task, held));
    showTime(facts, timeOf(task, visit), stageOf(held));
    ui::showDifficulty(facts, visit.board.winChance(task));
    showRewards(facts, rewards);
    showRewardItems(tavern, ui::find(facts, "panel_equip"), rewards.items);

    ui::setParagraph(detail->item(2), "", storyOf(task), BELOW_PARAGRAPH);
    ui::setParagraph(detail->item(3), "", hintsOf(task), BELOW_PARAGRAPH);
    // Done after the paragraphs are set, so that a task chosen while the last one was scrolled
    // down is read from its start.
    detail->jumpTo(Edge::top);
}

}  // namespace tavern
