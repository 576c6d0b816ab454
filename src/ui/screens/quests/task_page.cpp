#include "ui/screens/quests/task_page.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/legacy/side_task.h"
#include "data/models/hero.h"
#include "data/static/localization.h"
#include "data/static/records/tasks.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "ui/screens/quests/task_texts.h"

namespace {

using enum ui::RichTag;
using RewardButton = TaskPage::RewardButton;

constexpr const char *TARGET = "IDS_TASK_TEXT_TARGET", *STORY = "IDS_TASK_TEXT_STORY",
                     *HINTS = "IDS_TASK_TEXT_HINTS";

std::string dict(const std::string& key) {
    return Localization::GetLocalDict(key);
}

std::string desc(const std::string& key) {
    return Localization::GetLocalDesc(key);
}

std::string highlighted(const std::string& text) {
    return wrapTaskText(text, font, task_colour::HEADING);
}

std::string section(const char* heading, const std::string& body) {
    return wrapTaskText(highlighted(dict(heading)) + wrapTaskText(body, font, task_colour::BODY), html);
}

std::string withAideName(const std::string& text) {
    const std::string name = Localization::firstMateName();
    return name.empty() ? text : ui::fill(text, {{"[aidename]", name}});
}

TaskPage::Rewards promised(const REWARDSINFO& row) {
    return {row.coin, row.nticket, row.exp, row.reputation, row.force_id, row.force_affect};
}

// A ship can be handed over only where there is a shipyard.
bool canBeHandedOver(const REWARDSINFO& rewards) {
    constexpr int VILLAGE = 5;
    const bool hasShip = std::ranges::count(rewards.items, int(ThingKind::ship), &ITEMINFO::item_type) > 0;
    return !hasShip || (!hero().atSea && tables().m_cities[hero().lastCityId].type != VILLAGE);
}

std::string cityName(int id) {
    return tables().m_cities[id].name;
}

// A task may ask for a fight and for goods.
std::string sideTaskTarget(const wire::TaskDefine& task, bool isHeld, SideTaskState state) {
    const SideTaskTarget target = SideTaskTarget::of(&task);
    const auto count = [&task](int goal, bool withProgress) {
        return highlighted(withProgress ? ui::fraction(task.completeAmount, goal) : ui::numSegment(goal));
    };
    if (isHeld && task.taskStatus != 0)
        return ui::fill(
            ui::tip("TIP_PUP_FINISH_TASK"), {{"[city]", highlighted(cityName(task.completeCityId))}});
    std::string text;
    if (target.isFight)
        text += ui::fill(ui::tip("TIP_PUP_FINISH_NPC"),
            {{"[num]", count(target.fleets, isHeld)},
                {"[npc]", highlighted(tables().m_battleNpc[target.npcId].name)},
                {"[zone]", highlighted(tables().m_zoneName[target.zoneId].name)}});
    if (target.isDelivery)
        text += ui::fill(ui::tip("TIP_PUP_FINISH_GOODS"),
            {{"[num]", count(target.goodsAmount, isHeld && state == SideTaskState::running)},
                {"[good]", highlighted(tables().m_goods[target.goodsId].name)},
                {"[city]", highlighted(cityName(task.targetCity))}});
    return text;
}

std::string sideTaskStory(const wire::TaskDefine& task, int taskId) {
    const SideTaskTarget target = SideTaskTarget::of(&task);
    return ui::fill(desc(numbered("TIP_SIDETASK_STORY_", taskId)),
        {{"[npc]", tables().m_battleNpc[target.npcId].name},
            {"[zone]", tables().m_zoneName[target.zoneId].name}, {"[city]", cityName(task.targetCity)},
            {"[goods]", tables().m_goods[target.goodsId].name}});
}

TaskPage::Rewards sideTaskRewards(const SIDECORETASKINFO& row, bool hasBonus) {
    const int64_t golds = int64_t(row.gold) + (hasBonus ? row.bonus : 0);
    return {.coins = row.coin,
        .golds = golds > 0 ? golds : row.sailor_coins,
        .exp = row.exp,
        .fame = row.reputation,
        .inPlaceOfGolds = golds > 0 ? CurrencyItem::premium : CurrencyItem::sailorCoins,
        .items = {{{ThingKind(row.item_type), row.item_id, row.amount},
            {ThingKind(row.extra_item_type), row.extra_item_id, row.extra_amount}}}};
}

}  // namespace

std::string timeLeftText(int64_t seconds) {
    return seconds > 0 ? ui::clockText(seconds) : ui::tip("TIP_PUP_TASK_TIEMOUT");
}

TaskPage mainTaskPage(const QuestLog& log) {
    const int id = log.tasks().mainTaskId, status = log.tasks().mainTaskStatus;
    if (id == 0 || log.tasks().completedAllTasks == 1)
        return {.title = ui::tip(numbered("TIP_MAIN_NO_TASK_TITLE_", hero().nation)),
            .paragraphs = {ui::tip(numbered("TIP_MAIN_NO_TASK_DESC_", hero().nation))}};

    const REWARDSINFO& rewards = tables().m_mainTasks[id].rewards;
    const std::string title = dict(numbered("TIP_MAINTASK_TITLE_", id));
    TaskPage page = {.title = status == 1 ? withFinishedMark(title) : title,
        .icon = TaskPage::Icon::story,
        .target = section(TARGET, desc(numbered("TIP_MAINTASK_TARGET_", id))),
        .rewards = promised(rewards),
        .paragraphs = {section(HINTS, dict(numbered("TIP_MAINTASK_HINTS_", id))),
            section(STORY, withAideName(desc(numbered("TIP_MAINTASK_STORY_", id))))},
        .rewardShines = status != 0};
    if (status != 0)
        page.rewardButton = canBeHandedOver(rewards) ? RewardButton::offered : RewardButton::refusing;
    return page;
}

TaskPage chapterPage(int chapter) {
    const MAINTASKSTORYINFO* story = tables().getMainTaskStoryByNationAndChapter(hero().nation, chapter);
    if (!story) return {};
    return {.title = story->title, .paragraphs = {withAideName(story->desc)}};
}

TaskPage companionTaskPage(const wire::CompanionTaskDefine& task) {
    const auto key = [&task](const char* stem) { return companionKey(stem, task.protoId, task.taskId); };
    const PARTNERDIALOGJUDGEINFO* row = tables().m_companionTasks.findIf(
        [&task](const auto& row) { return row.task_id == task.taskId && row.companion_id == task.protoId; });
    return {.title = desc(key("TIP_COMPANIONTASK_TITLE_")),
        .icon = TaskPage::Icon::story,
        .target = section(TARGET, desc(key("TIP_COMPANIONTASK_TARGET_"))),
        .rewards = row ? promised(row->rewards) : TaskPage::Rewards(),
        .paragraphs = {section(STORY, withAideName(dict(key("TIP_COMPANIONTASK_STORY_")))),
            section(HINTS, dict(key("TIP_COMPANIONTASK_HINTS_")))}};
}

TaskPage guideTaskPage(const QuestLog& log) {
    const int id = log.guideTaskId();
    const SDGuideTasks& task = SDGuideTasks::row(id);
    if (id == closingGuideTask())
        return {.title = dict(task.title_ids), .paragraphs = {desc(task.hints_ids)}};
    const SDGuideTasksReward& reward = SDGuideTasksReward::row(id);
    const auto item = [](int kind, int itemId, int amount) {
        return amount > 0 ? ThingAmount{ThingKind(kind), itemId, amount} : ThingAmount();
    };
    return {.title = dict(task.title_ids),
        .target = section(TARGET, dict(task.target_ids)),
        .rewards = TaskPage::Rewards{.coins = reward.coins,
            .golds = reward.n_tickets,
            .sailorCoins = reward.n_badges,
            .items = {item(reward.item1type, reward.item1id, reward.item1amount),
                item(reward.item2type, reward.item2id, reward.item2amount)}},
        .paragraphs = {section(HINTS, desc(task.hints_ids)), section(STORY, desc(task.story_ids))},
        .rewardButton = log.tasks().secondary_task_status ? RewardButton::offered : RewardButton::hidden};
}

TaskPage noSideTaskPage() {
    return {.title = ui::tip("TIP_SIDE_NO_TASK_TITLE"), .paragraphs = {desc("TIP_SIDE_NO_TASK_DESC")}};
}

TaskPage sideTaskPage(const QuestLog& log, int taskId, const wire::GetNpcScoreResult* scores) {
    constexpr int GOODS_TASK = 2, PLACE_OF_THE_NPC = 1;
    if (!log.tasks().sideTask) return noSideTaskPage();
    const wire::TaskDefine& task = *log.tasks().sideTask;
    const SIDECORETASKINFO& row = tables().m_sideTaskNumbers[task.taskCoreid];
    const SideTaskState state = log.sideTaskState();
    const bool isHeld = taskId == task.taskId;

    TaskPage page = {.title = dict(numbered("TIP_SIDETASK_TITLE_", taskId)),
        .icon = SideTaskTarget::of(&task).isDelivery ? TaskPage::Icon::delivery : TaskPage::Icon::fight,
        .winChance = winPercentage(row.type == GOODS_TASK ? nullptr : scores, PLACE_OF_THE_NPC),
        .target = section(TARGET, sideTaskTarget(task, isHeld, state)),
        .timeLeft = timeLeftText(task.surplusTime),
        .rewards = sideTaskRewards(row, task.hasBonus != 0),
        .paragraphs = {section(STORY, sideTaskStory(task, taskId)),
            section(HINTS, dict(numbered("TIP_SIDETASK_HINTS_", taskId)))},
        .canGiveUp = state == SideTaskState::timedOut || (isHeld && state == SideTaskState::running)};
    if (!isHeld) {
        page.timeLeft = ui::formatHourMinuteSecond(row.task_time * ui::MINUTE);
        page.timeCaption = "TIP_PUP_TIME_LIMIT";
        return page;
    }
    if (state == SideTaskState::timedOut) page.progress = TaskPage::Progress::timedOut;
    if (state == SideTaskState::done) {
        page.progress = TaskPage::Progress::done;
        page.rewardButton = log.tasks().cityId != 0 ? RewardButton::offered : RewardButton::locked;
    }
    return page;
}

TaskPage dailyTaskPage(const QuestLog& log, EventKind kind) {
    constexpr int GOLDS = 5;
    const std::string stem = kind == EventKind::robbery ? "TIP_EVENTTASK_ROB_" : "TIP_EVENTTASK_bountyboard_";
    const DailyTask task = log.dailyTask(kind);
    if (task.isRewarded) return {.title = desc(stem + "TITLE"), .target = desc(stem + "TARGET_DONE")};

    const std::string count = wrapTaskText(
        task.count < 1 ? ui::numSegment(DailyTask::GOAL) : ui::fraction(task.count, DailyTask::GOAL), font,
        task.isReached() ? task_colour::DONE : task_colour::HEADING);
    return {.title = desc(stem + "TITLE"),
        .target = section(TARGET, ui::fill(dict(stem + "TARGET"), {{"[num]", count}})),
        .timeLeft = ui::clockText(log.tasks().dis_to_oneday_finish),
        .rewards = TaskPage::Rewards{.golds = GOLDS},
        .paragraphs = {section(STORY, dict(stem + "STORY")), section(HINTS, dict(stem + "HINTS"))},
        .progress = task.isReached() ? TaskPage::Progress::done : TaskPage::Progress::running,
        .rewardButton = task.isReached() ? RewardButton::offered : RewardButton::hidden};
}
