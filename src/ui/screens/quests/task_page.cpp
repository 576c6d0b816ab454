/*
 * Builds the right-hand page of the quest book as a plain TaskPage value, without touching a
 * widget. The functions take ids, states and clocks from the log, and titles, stories and rewards
 * from the phrases and static tables. Where there is no task to show, they return early with
 * little more than a title and a text, before any reward is looked up. The state of the task then
 * decides whether the reward button is hidden, offered or refusing.
 */
#include "ui/screens/quests/task_page.h"

#include <algorithm>

#include "core/scene_tags.h"
#include "data/legacy/shop_data.h"
#include "data/legacy/side_task.h"
#include "data/models/hero.h"
#include "data/static/localization.h"
#include "data/static/records/tasks.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "ui/screens/quests/task_texts.h"
#include "wire/shared.h"
#include "wire/tasks.h"

namespace {

using enum ui::RichTag;
using RewardButton = TaskPage::RewardButton;

constexpr const char *TARGET = "IDS_TASK_TEXT_TARGET", *STORY = "IDS_TASK_TEXT_STORY",
                     *HINTS = "IDS_TASK_TEXT_HINTS";

std::string dict(const std::string& key) {
    return ui::phrase(key);
}

std::string desc(const std::string& key) {
    return ui::phrase(key);
}

// Without a name the text is returned as it is, with the placeholder still in it.
std::string withAideName(const std::string& text) {
    const std::string name = Localization::firstMateName();
    return name.empty() ? text : ui::fill(text, {{"[aidename]", name}});
}

// Takes over the currencies, experience and standing only; the items of the record are not passed
// on.
TaskRewards promised(const REWARDSINFO& row) {
    return {row.coin, row.nticket, row.exp, row.reputation, row.force_id, row.force_affect};
}

// A ship can be handed over only where there is a shipyard.
bool canBeHandedOver(const REWARDSINFO& rewards) {
    constexpr int VILLAGE = 5;
    const bool hasShip = std::ranges::count(rewards.items, int(ThingKind::ship), &ITEMINFO::item_type) > 0;
    // A reward without a ship passes anywhere. With one, the player must not be at sea, and the
    // last city must not be a village. The sea is ruled out first, because lastCityId still names
    // a city during a voyage.
    return !hasShip ||
           (currentPlace() != SCENE_TAG::sea && tables().m_cities[hero().lastCityId].type != VILLAGE);
}

}  // namespace

// The page has three forms: a text for the nation when no main task is left, the task under way,
// and the task with its reward waiting. Any status but 0 makes the reward shine and shows the
// button, while the finished mark in the title needs exactly 1.
TaskPage mainTaskPage(const QuestLog& log) {
    const int id = log.tasks().mainTaskId, status = log.tasks().mainTaskStatus;
    if (id == 0 || log.tasks().completedAllTasks == 1)
        return {.title = ui::phrase(numbered("TIP_MAIN_NO_TASK_TITLE_", hero().nation)),
            .paragraphs = {ui::phrase(numbered("TIP_MAIN_NO_TASK_DESC_", hero().nation))}};

    const REWARDSINFO& rewards = tables().m_mainTasks[id].rewards;
    const std::string title = dict(numbered("TIP_MAINTASK_TITLE_", id));
    TaskPage page = {.title = status == 1 ? withFinishedMark(title) : title,
        .icon = TaskPage::Icon::story,
        .target = taskParagraph(TARGET, desc(numbered("TIP_MAINTASK_TARGET_", id))),
        .rewards = promised(rewards),
        .paragraphs = {taskParagraph(HINTS, dict(numbered("TIP_MAINTASK_HINTS_", id))),
            taskParagraph(STORY, withAideName(desc(numbered("TIP_MAINTASK_STORY_", id))))},
        .rewardShines = status != 0};
    // The button stays visible where a ship can't be handed over, but as refusing, so the player
    // sees that the reward is still there.
    if (status != 0)
        page.rewardButton = canBeHandedOver(rewards) ? RewardButton::offered : RewardButton::refusing;
    return page;
}

TaskPage chapterPage(int chapter) {
    const MAINTASKSTORYINFO* story = tables().getMainTaskStoryByNationAndChapter(hero().nation, chapter);
    // A chapter without a story for this nation gives an empty page.
    if (!story) return {};
    return {.title = story->title, .paragraphs = {withAideName(story->desc)}};
}

TaskPage companionTaskPage(const wire::CompanionTaskDefine& task) {
    const auto key = [&task](const char* stem) { return companionKey(stem, task.protoId, task.taskId); };
    // Task ids are matched together with the companion, as the phrase keys are also made from
    // both. If no record fits, the page keeps its texts and shows no rewards.
    const PARTNERDIALOGJUDGEINFO* row = tables().m_companionTasks.findIf(
        [&task](const auto& row) { return row.task_id == task.taskId && row.companion_id == task.protoId; });
    return {.title = desc(key("TIP_COMPANIONTASK_TITLE_")),
        .icon = TaskPage::Icon::story,
        .target = taskParagraph(TARGET, desc(key("TIP_COMPANIONTASK_TARGET_"))),
        .rewards = row ? promised(row->rewards) : TaskRewards(),
        .paragraphs = {taskParagraph(STORY, withAideName(dict(key("TIP_COMPANIONTASK_STORY_")))),
            taskParagraph(HINTS, dict(key("TIP_COMPANIONTASK_HINTS_")))}};
}

TaskPage guideTaskPage(const QuestLog& log) {
    const int id = log.guideTaskId();
    const SDGuideTasks& task = SDGuideTasks::row(id);
    // The closing task stands for having none left. It returns before the reward table is read,
    // and its page has no target and no button.
    if (id == closingGuideTask())
        return {.title = dict(task.title_ids), .paragraphs = {desc(task.hints_ids)}};
    const SDGuideTasksReward& reward = SDGuideTasksReward::row(id);
    // The reward record has two fixed item slots. One with an amount of 0 or less becomes an empty
    // ThingAmount, so its kind and id are not used.
    const auto item = [](int kind, int itemId, int amount) {
        return amount > 0 ? ThingAmount{ThingKind(kind), itemId, amount} : ThingAmount();
    };
    return {.title = dict(task.title_ids),
        .target = taskParagraph(TARGET, dict(task.target_ids)),
        .rewards = TaskRewards{.coins = reward.coins,
            .golds = reward.n_tickets,
            .sailorCoins = reward.n_badges,
            .items = {item(reward.item1type, reward.item1id, reward.item1amount),
                item(reward.item2type, reward.item2id, reward.item2amount)}},
        .paragraphs = {taskParagraph(HINTS, desc(task.hints_ids)),
            taskParagraph(STORY, desc(task.story_ids))},
        .rewardButton = log.tasks().secondary_task_status ? RewardButton::offered : RewardButton::hidden};
}

TaskPage noSideTaskPage() {
    return {.title = ui::phrase("TIP_SIDE_NO_TASK_TITLE"), .paragraphs = {desc("TIP_SIDE_NO_TASK_DESC")}};
}

// Shows either the task held or another one under taskId. The other one is a preview: it borrows
// everything but the id from the held task, including its record of numbers, so without a held
// task there is nothing to build it from.
TaskPage sideTaskPage(const QuestLog& log, int taskId, const wire::GetNpcScoreResult* scores) {
    constexpr int GOODS_TASK = 2, PLACE_OF_THE_NPC = 1;
    if (!log.tasks().sideTask) return noSideTaskPage();
    const wire::TaskDefine& task = *log.tasks().sideTask;
    SideTask shown = SideTask::of(task);
    shown.taskId = taskId;
    // Null marks the preview. The goal and the stage are then worked out without any progress of
    // the held task.
    const wire::TaskDefine* held = taskId == task.taskId ? &task : nullptr;
    const SIDECORETASKINFO& row = tables().m_sideTaskNumbers[task.taskCoreid];

    // A goods task gets no scores for its chance of winning, even when the server has sent them.
    // The time set here is what the held task has left, which the preview replaces below.
    TaskPage page = {.title = dict(numbered("TIP_SIDETASK_TITLE_", taskId)),
        .icon = SideTaskTarget::of(&task).isDelivery ? TaskPage::Icon::delivery : TaskPage::Icon::fight,
        .winChance = winPercentage(row.type == GOODS_TASK ? nullptr : scores, PLACE_OF_THE_NPC),
        .target = goalOf(shown, held),
        .timeLeft = timeLeftText(task.surplusTime),
        .rewards = rewardsOf(shown),
        .paragraphs = {storyOf(shown), hintsOf(shown)},
        .stage = stageOf(held)};
    if (!held) {
        // A preview has no running clock, so it shows the whole time allowed, converted from
        // minutes, under a caption that says so.
        page.timeLeft = ui::formatHourMinuteSecond(row.task_time * ui::MINUTE);
        page.timeCaption = "TIP_PUP_TIME_LIMIT";
    }
    // A finished task can't be given up, but one whose time has run out can.
    page.canGiveUp = page.stage == TaskStage::underWay || page.stage == TaskStage::tooLate;
    if (page.stage == TaskStage::finished)
        page.rewardButton = paysReward(log.tasks().cityId, log.tasks().bargirlfelling, task)
                                ? RewardButton::offered
                                : RewardButton::refusing;
    return page;
}

// Made for the robbery and the bounty board; any kind but robbery gets the bounty board's texts.
// Once the reward has been taken, only the title and a closing line remain, without clock or
// button.
TaskPage dailyTaskPage(const QuestLog& log, EventKind kind) {
    constexpr int GOLDS = 5;
    const std::string stem = kind == EventKind::robbery ? "TIP_EVENTTASK_ROB_" : "TIP_EVENTTASK_bountyboard_";
    const DailyTask task = log.dailyTask(kind);
    if (task.isRewarded) return {.title = desc(stem + "TITLE"), .target = desc(stem + "TARGET_DONE")};

    // With nothing done yet only the goal of 10 is shown; after three it is 3 out of 10. The
    // colour changes at 10, together with the stage and the button below, since all of them ask
    // isReached().
    const std::string count = wrapTaskText(
        task.count < 1 ? ui::numSegment(DailyTask::GOAL) : ui::fraction(task.count, DailyTask::GOAL), font,
        task.isReached() ? task_colour::DONE : task_colour::HEADING);
    return {.title = desc(stem + "TITLE"),
        .target = taskParagraph(TARGET, ui::fill(dict(stem + "TARGET"), {{"[num]", count}})),
        .timeLeft = ui::clockText(log.tasks().dis_to_oneday_finish),
        .rewards = TaskRewards{.golds = GOLDS},
        .paragraphs = {taskParagraph(STORY, dict(stem + "STORY")),
            taskParagraph(HINTS, dict(stem + "HINTS"))},
        .stage = task.isReached() ? TaskStage::finished : TaskStage::underWay,
        .rewardButton = task.isReached() ? RewardButton::offered : RewardButton::hidden};
}
