/*
 * Shows the side tasks of visit.board as a list, with details and buttons for the selected one. A
 * reply with a new list replaces the board's tasks and asks for scores and goods anew;
 * flushTaskList then rebuilds the rows and ends in taskEvent, which draws everything that depends
 * on the selection. tick counts the held task's time down in the board itself, so the other
 * methods see the same value. selectedRow is an index into board.rows(), where a held task is row
 * 0.
 */
#include "ui/screens/tavern/tasks_page.h"

#include "data/legacy/shop_data.h"
#include "net/requests/tasks.h"
#include "net/requests/tavern.h"
#include "ui/common/looks/skill_icons.h"
#include "ui/common/money/gold_payment.h"
#include "ui/common/story/side_task_texts.h"
#include "ui/framework/lists.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/tavern/task_detail.h"
#include "wire/shared.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

namespace tavern {

namespace {

// Those of hero, captains and companions that bear on tasks.
std::vector<SKILL_DEFINE> taskSkills(const wire::GetBarInfoResult& info) {
    constexpr int TRADE_EXPERT_COMPANION = 2;
    // Levels of the same skill may come from a captain, type 1, or a companion, any other type.
    // The kind goes with the skill to its icon and explanation.
    const auto officer = [](int type) { return type == 1 ? SkillKind::captain : SkillKind::companion; };
    std::vector<SKILL_DEFINE> skills = {
        heroSkill(29, info.skill_mission_terminator_level),
        heroSkill(30, info.skill_late_submission),
        {11, info.captain_mission_terminator_level, officer(info.captain_mission_terminator_captain_type),
            info.captain_mission_terminator_captain_id},
        {12, info.captain_skill_late_submission, officer(info.captain_skill_late_submission_captain_type),
            info.captain_skill_late_submission_captain_id},
        {8, info.companion_skill_trade_expert, SkillKind::specialty, TRADE_EXPERT_COMPANION},
    };
    // Dropped here rather than while drawing, so that showSkills leaves no gaps in its row.
    std::erase_if(skills, [](const SKILL_DEFINE& skill) { return skill.level <= 0; });
    return skills;
}

std::string statusText(TaskStage stage) {
    return stage == TaskStage::offered ? "" : " (" + stageText(stage) + ")";
}

}  // namespace

const ReplyTable<TasksPage> TasksPage::replies = {
    on<wire::GetTaskListResult>(&TasksPage::listTold, &TasksPage::listRefused),
    on<wire::GetNpcScoreResult>(&TasksPage::scoresTold, "TIP_PUP_FLUSH_CAPTAINLIST_FAIL"),
};

TasksPage::TasksPage(UIBasicLayer& tavern, Visit& visit, StoryJobs& story)
    : Page(tavern, visit, TASK_VIEW), actions(tavern, visit, story) {
    use(replies);
}

// Reads visit.board but does not fill it, so the board must be up to date before this call.
void TasksPage::take(const wire::GetBarInfoResult& info) {
    renewal.start(info.surplusRefreshTime);
    request::getNpcScore(visit.board.npcsToScore(), &screen);
    actions.lookForGoods();
    showMarks();
}

void TasksPage::open() {
    Widget* root = slideIn();
    ui::onTap(root, "button_repair_n", [this] {
        // The cost is read at the tap, not when the page opens. The list is requested in the
        // callback, which askToPayGold gets along with the question.
        ui::askToPayGold(screen,
            {"TIP_PUPLAYER_FLUSH_TASKLIST_TITLE", "TIP_PUPLAYER_FLUSH_TASKLIST_CONTENT",
                visit.barInfo->refreshTaskCost},
            [this] { request::getTaskList(FOR_GOLD, &screen); });
    });
    ui::setText(root, "label_time", timeOfDayText(renewal.seconds()));
    showSkills();
    flushTaskList();
}

void TasksPage::tick() {
    // Asks for the free renewal, where the button asks for the one that costs gold.
    if (renewal.tick()) request::getTaskList(FREE, &screen);
    ui::setText(view(), "label_time", timeOfDayText(renewal.seconds()));

    if (wire::TaskDefine* held = visit.board.held.get(); held && held->surplusTime > 0) {
        // The step from 1 to 0 changes the stage, and with it the row's text, the colour and the
        // buttons, so taskEvent draws all of them. The next tick skips this block, as the time is
        // no longer above 0.
        if (--held->surplusTime == 0)
            taskEvent(selectedRow);
        else if (showsHeldTask())
            ui::setText(view(), "label_task_time_num", timeOfDayText(held->surplusTime));
    }
    // Repeated here because canDeliver turns false when the time runs out.
    showMarks();
}

// They run to the left from the place of their pattern.
void TasksPage::showSkills() {
    constexpr float STEP = 1.1f;  // in widths
    const Widget* pattern = ui::find(view(), "image_skill_bg");
    if (!pattern) return;
    // With the pattern at 500 and a width of 40 a step is 44, so the icons stand at 500, 456 and
    // 412.
    float x = pattern->position().x;
    for (const SKILL_DEFINE& skill : taskSkills(*visit.barInfo)) {
        const RefPtr<Widget> icon = pattern->clone();
        // The pattern itself may be hidden, and a clone would be too.
        icon->setVisible(true);
        icon->setX(x);
        x -= STEP * pattern->size().width;
        pattern->parent()->add(icon);
        ui::showSkill(icon, skill);
        ui::explainSkill(screen, icon, skill);
    }
}

void TasksPage::flushTaskList() {
    const std::vector<SideTask> rows = visit.board.rows();
    // The rows are captured by value, since the table fills its rows again on ui::refreshTable,
    // long after this function has returned.
    const auto fill = [this, rows](Widget* row, int index) {
        ui::show(row, "label_task_name_no", rows.empty());
        if (rows.empty()) return ui::setActive(row, "", false);
        fillRow(row, rows[index], index);
    };
    // An empty board still gets one row, an inactive one that says there is no task.
    ui::fillTable(view(), "listview_left", "button_task", std::max(int(rows.size()), 1), fill,
        {.gap = 8, .bar = "image_pulldown_left", .fromTop = true});
    ui::show(view(), {"label_no_task_1", "label_no_task_2"}, rows.empty());
    ui::show(view(), "listview_task_info", !rows.empty());
    // taskEvent returns at once when there are no rows, so the buttons of the last task have to be
    // hidden here.
    if (rows.empty())
        ui::hide(view(),
            {"image_pulldown", "button_get_reward", "button_abort", "button_accept", "button_deliver"});
    // Back to the first row, because the old index may now mean another task.
    taskEvent(0);
}

void TasksPage::fillRow(Widget* row, const SideTask& task, int index) {
    constexpr int PALE = 125;
    const TaskStage stage = stageOf(visit.board.heldAs(task));
    ui::setText(row, "label_task_name", tables().m_sideTasks[task.taskId].title + statusText(stage));
    ui::shrinkToHeight(row, "label_task_name");
    // While a task is held the offers are paled, as TaskActions::accept would turn them down.
    if (Widget* name = ui::find(row, "label_task_name"); name && visit.board.held && !task.isHeld)
        name->setOpacity(PALE);
    ui::show(row, "image_notify", task.isHeld && (visit.heldTaskCalls() || actions.canDeliver()));
    ui::show(row, "image_press", index == selectedRow);
    ui::onTap(
        row, "", [this, index] { taskEvent(index); }, Sound::none);
    // The selected row takes no taps, which would just draw the same details again.
    ui::setTouchable(row, "", index != selectedRow);
}

void TasksPage::taskEvent(int index) {
    const std::vector<SideTask> rows = visit.board.rows();
    // Also guards the calls from tick and the replies, which can come while the page has no view.
    if (!view() || index >= std::ssize(rows)) return;
    // Set before the rest: fillRow marks the pressed row by it, and showMarks decides by it about
    // the delivery button.
    selectedRow = index;
    ui::refreshTable(view(), "listview_left");
    showTaskInfo(screen, ui::find<List>(view(), "listview_task_info"), rows[index], visit);
    ui::addListViewBar(view(), "listview_task_info");
    showButtons(rows[index]);
    showMarks();
}

void TasksPage::showButtons(const SideTask& task) {
    const TaskStage stage = stageOf(visit.board.heldAs(task));
    Widget* root = view();
    // Ids are captured by value, as the task lives in a local list of taskEvent. The taps are set
    // anew for each selection, so they act on the task that is shown.
    ui::onTap(root, "button_accept", [this, id = task.taskId] { actions.accept(id); });
    ui::onTap(root, "button_abort",
        [this, id = task.taskId] { actions.sideTasks.openTaskConfirmDialog(id, false); });
    ui::onTap(root, "button_get_reward", [this, id = task.taskId] { actions.collectReward(id); });
    ui::onTap(root, "button_deliver", [this] { actions.askToDeliver(); });

    ui::show(root, "button_accept", stage == TaskStage::offered);
    // Dimmed but not hidden while a task is held; accept answers such a tap with the reason.
    ui::setBright(root, "button_accept", !visit.board.held);
    // A task that is too late can still be given up, and the mark on the button calls for it. The
    // delivery button is left to showMarks.
    ui::show(root, "button_abort", stage == TaskStage::underWay || stage == TaskStage::tooLate);
    ui::show(root, "button_abort/image_notify", stage == TaskStage::tooLate);
    ui::show(root, "button_get_reward", stage == TaskStage::finished);
    ui::setBright(root, "button_get_reward", visit.mayCollectReward());
    ui::show(root, "button_get_reward/image_notify", visit.mayCollectReward());
}

// The marks on the main view and the top layer concern the held task whatever row is selected,
// while the delivery button needs that task to be the one shown.
void TasksPage::showMarks() {
    const bool callsPlayer = actions.canDeliver() || visit.heldTaskCalls();
    ui::show(screen.getViewRoot(MAIN_VIEW), "button_bounty_board/button_notify", callsPlayer);
    ui::show(screen.getViewRoot(TOP_LAYER), "button_bounty_board/image_notify", callsPlayer);
    ui::show(view(), "button_deliver", actions.canDeliver() && showsHeldTask());
}

bool TasksPage::showsHeldTask() const {
    // Both tests are needed: without a held task, row 0 is an offer.
    return visit.board.held && selectedRow == 0;
}

void TasksPage::listTold(const wire::GetTaskListResult& reply) {
    // No current task in the reply clears the held one, so a task that was handed in or given up
    // leaves the board here.
    visit.board.held = reply.curruntTask ? wire::copy(*reply.curruntTask) : nullptr;
    visit.board.offers = offersOf(OfferLists::of(reply));
    // The old scores follow the order of the old enemies, and winChance would read a wrong one by
    // its place. They stay empty until scoresTold.
    visit.board.scores = nullptr;
    renewal.start(reply.surplusRefreshTime);
    // Must follow the new board, as npcsToScore and lookForGoods both read from it.
    request::getNpcScore(visit.board.npcsToScore(), &screen);
    actions.lookForGoods();
    flushTaskList();
    showMarks();
}

// Answers for the free request and the paid one alike, as both go through getTaskList.
void TasksPage::listRefused(int code) {
    renewal.refused(code);
    tellRefusal(code, "TIP_PUP_FLUSH_TASK_FAIL", GOLD_IS_SHORT);
}

void TasksPage::scoresTold(const wire::GetNpcScoreResult& scores) {
    visit.board.scores = wire::copy(scores);
    // The chance is drawn along with the details, so the list is built again, which also selects
    // the first row.
    flushTaskList();
}

}  // namespace tavern
