/*
 * Runs the quest book: a layer with the list of entries on the left and the page or event panel of
 * the chosen one on the right. Opening it asks the server for the tasks; the reply becomes the
 * log, from which both pages are drawn and whose clocks a timer moves on each second. Taps send
 * requests, and their replies change the log or ask for a new one, after which flushLeftTaskButton
 * redraws. Until the first reply there is no log, so the redraw functions check for it and do
 * nothing.
 */
#include "ui/screens/quests/quest_book.h"

#include "core/doors/main_city.h"
#include "core/doors/quest_book.h"
#include "core/doors/sea.h"
#include "core/doors/session.h"
#include "core/scene_tags.h"
#include "data/legacy/shop_data.h"
#include "data/legacy/side_task.h"
#include "data/sums.h"
#include "engine/core/cause.h"
#include "net/reply.h"
#include "net/requests/city.h"
#include "net/requests/pirates.h"
#include "net/requests/rewards.h"
#include "net/requests/tasks.h"
#include "ui/common/details/good_info.h"
#include "ui/common/details/legend.h"
#include "ui/common/players/boss_ranking.h"
#include "ui/common/story/story_steps.h"
#include "ui/framework/clocks.h"
#include "ui/scenes/scene.h"
#include "ui/screens/quests/aide_bubble.h"
#include "ui/screens/quests/event_panels.h"
#include "ui/screens/quests/task_marks.h"
#include "ui/screens/quests/task_page.h"
#include "ui/screens/quests/task_rewards.h"
#include "ui/screens/quests/task_texts.h"
#include "wire/pirates.h"
#include "wire/rewards.h"
#include "wire/shared.h"
#include "wire/tasks.h"

namespace {

constexpr const char* BOOK = "navrelUI_quest.csb";

constexpr std::pair<const char*, Legend> LEGENDS[] = {{"image_silver", Legend::coins},
    {"image_n", Legend::premiumCurrency}, {"image_r", Legend::prestige},
    {"image_sailor", Legend::sailorCoins}};

void explainIcon(UITask& book, Widget& icon) {
    ui::flushImageDetail(book, icon);
}

// The kind of the thing is read from the tag of the inner icon and its id from the tag of the
// cell. A cell without an icon does nothing.
void explainItem(UITask& book, Widget& cell) {
    if (const Widget* icon = ui::find(&cell, "image_goods"))
        ui::openGoodInfo(book, ThingKind(icon->tag()), cell.tag());
}

}  // namespace

// Taps are matched to handlers by widget name. The prayer button sends its own tag as the chosen
// belief, so the layout or page that sets this tag decides what is prayed for.
const ButtonTable<UITask> UITask::buttons = {
    {"button_title_story", &UITask::toggleChapters},
    {"button_main_quest", &UITask::chooseEntry},
    {"button_back", &UITask::closeUITask},
    {"button_close", &UITask::closeUITask},
    {"button_items_", explainItem},
    {"button_accept", [](UITask&) {}},  // side tasks are taken in the tavern
    {"button_abort", [](UITask& book) { book.sideTasks.openTaskConfirmDialog(book.shown.value, false); }},
    {"button_deliver", &UITask::askToDeliver},
    {"button_get_reward", &UITask::askForReward},
    {"button_present_yes", &UITask::closeAndReloadCity},
    {"button_yes", &UITask::closeAndReloadCity},
    {"button_pray", [](UITask& book, Widget& belief) { request::getPray(belief.tag(), &book); }},
    {"button_attend", &UITask::attendSiege},
    {"button_ranking", [](UITask& book) { request::getAttackPirateRankInfo(&book); }},
    {"image_silver", explainIcon},
    {"image_n", explainIcon},
    {"image_r", explainIcon},
    {"image_sailor", explainIcon},
    {"button_equip_items", explainItem},
};

// The task model hears these first, and asks whether the next guide task is done.
const ReplyTable<UITask> UITask::replies = {
    onAny<wire::GetUserTasksResult>(&UITask::tasksTold),  // the city and the story ask too
    on<wire::GetNpcScoreResult>(&UITask::scoresTold, "TIP_PUP_FLUSH_CAPTAINLIST_FAIL"),
    onDone<wire::GetMainTaskRewardResult>(&UITask::mainTaskRewarded, &UITask::rewardRefused),
    on<wire::GetSecondaryTaskRewardResult>(&UITask::guideTaskRewarded, &UITask::rewardRefused),
    onAnyOutcome<wire::CompleteSecondaryTaskResult>(&UITask::guideTaskChecked),  // the model asks
    onDone<wire::GetDailyActivitiesRewardResult>(&UITask::dailyTaskRewarded, &UITask::rewardRefused),
    on<wire::GetPretaskItemsResult>(&UITask::taskBegins),
    on<wire::GetPrayResult>(&UITask::prayed),
    on<wire::GetAttackPirateRankInfoResult>(&UITask::rankingTold),
};

// The marks of a reward come back when it was refused.
const EventTable<UITask> UITask::events = {
    {EVT_LOGOUT, &UITask::dismiss},
    {EVT_REQUEST_REFUSED, &UITask::flushLeftTaskButton},
};

// It hangs where windows do, so that those which it opens lie over it.
void UITask::openTaskLayer(QuestTab tab) {
    // A book that is already on the scene is used again. In both cases the tasks are asked for
    // anew, and their reply redraws it.
    if (!isOpen()) {
        Node* root = NRScene::curSceneRootNode(true);
        if (!root) return;
        const RefPtr<UITask> book = make<UITask>();
        book->setName("taskLayer");
        ui::layOver(*root, book);
        m_taskLayer = book.get();
    }
    // Must be set before the reply arrives, since the first redraw uses it up.
    m_taskLayer->openingTab = tab;
    request::getUserTasks(m_taskLayer.get());
}

bool UITask::isOpen() {
    return m_taskLayer && m_taskLayer->onScene();
}

Widget* UITask::book() const {
    return getViewRoot(BOOK);
}

const wire::TaskDefine* UITask::sideTask() const {
    // Null both before the first reply and when the player has no side task, so callers test it
    // before use.
    return log ? log->tasks().sideTask : nullptr;
}

EventKind UITask::shownEvent() const {
    return shown.category == TaskCategory::event ? EventKind(shown.value) : EventKind::none;
}

// The pages stay empty until the tasks have come.
void UITask::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, replies, events);
    Widget* rewardRow = ui::find(openView(BOOK), "panel_2/panel_reward");
    for (const auto& [icon, legend] : LEGENDS) {
        // Each icon carries the tag of its legend before it starts to listen for taps.
        ui::setTag(rewardRow, icon, legendTag(legend));
        listenTo(ui::find(rewardRow, icon));
    }
}

void UITask::onExit() {
    // Clears the pointer only if it still means this layer, so that a book leaving late does not
    // make a newer one count as closed.
    if (m_taskLayer.get() == this) m_taskLayer = nullptr;
    UIBasicLayer::onExit();
}

void UITask::dismiss() {
    closeAllViews();
    remove();
}

void UITask::closeUITask() {
    dismiss();
    // The event goes out only when no step of the story was played, while the request for the sea
    // follows either way.
    if (!ui::playMainTaskStep()) NREventManager::PushEvent(EVT_QUEST_BOOK_CLOSED);
    doors::GetSeaPropInfo();
}

// The two pages.

void UITask::flushLeftTaskButton() {
    if (!log) return;
    // The tab asked for on opening counts for one filling; the exchange then sets it to
    // remembered, so later redraws keep the player's own choice. If the book has no list, the
    // right page stays as it is.
    if (const auto chosen = entryList.fill(book(), *log, std::exchange(openingTab, QuestTab::remembered)))
        flushTaskInfo(*chosen);
}

void UITask::toggleChapters() {
    if (!log) return;
    entryList.toggleChapters(*log);
    flushLeftTaskButton();
}

void UITask::chooseEntry(Widget& button) {
    entryList.choose(button);
    // This sets what is shown, so it has to come before the switch, which would otherwise look at
    // the entry chosen before.
    flushTaskInfo(button.tag());
    switch (shown.category) {
        case TaskCategory::main: return markAsNew(TaskMark::main, false);
        case TaskCategory::guide: return markAsNew(TaskMark::guide, false);
        case TaskCategory::companion: return markAsNew(TaskMark::companion, false);
        case TaskCategory::event: return markAsNew(TaskMark::companion);
        case TaskCategory::side: return;
    }
}

void UITask::flushTaskInfo(int position) {
    if (!log) return;
    entryList.remember(position);
    const std::vector<TaskEntry> entries = log->entries();
    // The position may come from an earlier opening with a longer list. Out of range it gives an
    // empty entry instead of reading past the end.
    shown = position >= 0 && position < std::ssize(entries) ? entries[position] : TaskEntry();

    const auto page = [&]() -> std::optional<TaskPage> {
        switch (shown.category) {
            // Position 0 is the running main task; the other entries of this category are chapters
            // of the story.
            case TaskCategory::main: return position == 0 ? mainTaskPage(*log) : chapterPage(shown.value);
            case TaskCategory::companion: return companionTaskPage(*log->lastCompanionTask());
            case TaskCategory::guide: return guideTaskPage(*log);
            case TaskCategory::side: return sideTaskPage(*log, shown.value, npcScores.get());
            case TaskCategory::event: break;
        }
        // Robbery and bounty board share the daily page. The other events have no page, and
        // showEventPanel fills their place.
        if (shownEvent() != EventKind::robbery && shownEvent() != EventKind::bountyBoard) return {};
        return dailyTaskPage(*log, shownEvent());
    }();
    // Page and event panel are both set each time, so whatever the previous entry showed goes
    // away.
    page ? showTaskPage(book(), *page) : hideTaskPage(book());
    showEventPanel(book(), *log, shownEvent());
    showDeliverButton();
}

void UITask::everySecondReflush() {
    if (Widget* clock = ui::find(book(), "listview_task_info/p_time/label_task_time_num")) {
        if (shown.category == TaskCategory::side) {
            // Read before the second passes, to catch the moment when the time runs out. From 1 to
            // 0 the book is redrawn; a second later the time was already 0, and nothing is redrawn
            // again.
            const bool wasInTime = sideTask() && sideTask()->surplusTime > 0;
            const int64_t left = log->passSideTaskSecond();
            ui::setText(clock, "", timeLeftText(left));
            if (wasInTime && left == 0) flushLeftTaskButton();
        } else
            ui::setText(clock, "", ui::clockText(log->passDailySecond()));
    }
    // Siege and prayer run on whichever entry is shown. The book is redrawn when the prayer's step
    // reports a change.
    log->passSiegeSecond();
    if (log->passPrayerSecond()) flushLeftTaskButton();
    showEventClock(book(), *log, shownEvent());
    // The permission to deliver is kept outside the book and may change while it is open, so the
    // button is checked again each second.
    showDeliverButton();
}

void UITask::showDeliverButton() {
    const bool showsSideTask = shown.category == TaskCategory::side && sideTask();
    ui::show(book(), "panel_1/button_deliver", showsSideTask && doors::getIsCanDeliverGoods());
}

// What the player asks for.

void UITask::askForReward(Widget& button) {
    switch (shown.category) {
        case TaskCategory::main:
            // A dull button means that the reward cannot be had here. The player is told so, and
            // the return leaves marks and task as they are.
            if (!button.bright())
                return UIInform::openConfirmYes(*this, "TIP_TASK_REWARDTAKE_CANTINVILAAGE_TITLE");
            forgetFinishedMainTask();
            markAsNew(TaskMark::main);
            request::getMainTaskReward(this);
            break;
        case TaskCategory::companion: markAsNew(TaskMark::companion); break;
        case TaskCategory::guide:
            markAsNew(TaskMark::guide);
            request::getSecondaryTaskReward(this);
            break;
        case TaskCategory::side: return askForSideTaskReward();
        case TaskCategory::event: request::getDailyActivitiesReward(shown.value, this); break;
    }
    // Reached only by the cases that break. Side tasks return above and hide the marks themselves,
    // once their own check has passed.
    hideRewardMarks();
}

void UITask::askForSideTaskReward() {
    if (!sideTask()) return;
    // The city and the bargirl's value from the log decide whether the reward is paid here. If
    // not, the player gets a notice, and nothing is sent.
    if (!paysReward(log->tasks().cityId, log->tasks().bargirlfelling, *sideTask()))
        return UIInform::openConfirmYes(*this, "TIP_PUP_GET_REWARD_NOTCITY");
    hideRewardMarks();
    sideTasks.send(sideTask()->taskId, TaskAction::collect);
}

void UITask::hideRewardMarks() {
    ui::hide(book(), {"button_get_reward/image_notify_1", "image_get_reward_light"});
    entryList.hideMark();
}

void UITask::askToDeliver() {
    doors::setIsMainDeliverGoods(false);
    if (sideTask()) sideTasks.askToDeliver(*sideTask());
}

void UITask::sideTaskChanged() {
    // The permission goes first, so the button is already hidden by the next second and does not
    // wait for the new tasks.
    doors::setIsCanDeliverGoods(false);
    request::getUserTasks(this);
}

// The city takes the player there.
void UITask::attendSiege() {
    if (!log || !log->tasks().pirateAttackStatus)
        return UIInform::openConfirmYes(*this, "TIP_ACTIVITY_NOT_STARTE");
    // The answer is addressed to the city's screen and not to the book, which is dismissed on the
    // next line.
    request::getPirateAttackInfo(screenOf(SCENE_TAG::city));
    dismiss();
}

void UITask::closeAndReloadCity() {
    closeView();
    const Because now(Cause::game);  // it is taken: this only shows the change
    request::getCurrentCityData(this);
}

// The next main task may begin with a present, which the aide announces.
void UITask::askForPretaskItems() {
    if (shown.category == TaskCategory::main) request::getPretaskItems(this);
}

// What the server answers.

void UITask::tasksTold(const wire::GetUserTasksResult& reply) {
    constexpr int NPC_TASK = 1, THE_PLAYER = 0;
    // The old log is replaced as a whole. The check of the side task comes after this, so it looks
    // at the new one.
    log.emplace(reply);
    // Only tasks of this type need the scores. The page is drawn without waiting for them, and
    // scoresTold draws it again.
    if (sideTask() && tables().m_sideTaskNumbers[sideTask()->taskCoreid].type == NPC_TASK)
        request::getNpcScore({THE_PLAYER, SideTaskTarget::of(sideTask()).npcId}, this);
    flushLeftTaskButton();
    // Tasks are told many times while the book is open. Without the cancel each reply could add a
    // timer, and the clocks would run too fast.
    cancel("second");
    every("second", 1, [this] { everySecondReflush(); });
}

void UITask::scoresTold(const wire::GetNpcScoreResult& reply) {
    // Kept as a copy, since sideTaskPage reads the scores at later redraws, after this reply has
    // been handled.
    npcScores = wire::copy(reply);
    flushLeftTaskButton();
}

void UITask::mainTaskRewarded(const wire::GetMainTaskRewardResult& reply) {
    // The log still holds the finished task, whose id finds the reward. The request for new tasks
    // comes after that, as its reply replaces the log.
    rewards.openMianTaskGetRewardDialog(reply, log ? log->tasks().mainTaskId : 0);
    request::getUserTasks(this);
}

void UITask::guideTaskRewarded(const wire::GetSecondaryTaskRewardResult& reply) {
    rewards.openSecondaryTaskRewardDialog(reply);
    // Moves on to the next guide task without asking the server: after task 12 the log holds 13,
    // not yet done.
    if (log) log->setGuideTask(limitedSum(log->tasks().secondary_task_id, 1), false);
    flushLeftTaskButton();
}

// The city asks this after every list of tasks, so most answers are no news.
void UITask::guideTaskChecked(const wire::CompleteSecondaryTaskResult& reply) {
    constexpr int COMPLETED_NOW = 0, COMPLETED_BEFORE = 1;
    if (!log) return;
    const int id = log->guideTaskId();
    // Both codes count as done, whether completed by this check or earlier, but never for the
    // closing guide task. If that agrees with the log, the next line returns and spares a redraw.
    const bool isDone =
        (reply.failed == COMPLETED_NOW || reply.failed == COMPLETED_BEFORE) && id != closingGuideTask();
    if (isDone == (log->tasks().secondary_task_status != 0)) return;
    log->setGuideTask(id, isDone);
    flushLeftTaskButton();
}

// Its marks come back.
void UITask::rewardRefused(int code) {
    // Only a code that counts as a refusal brings the notice. The redraw follows in any case and
    // restores the marks that hideRewardMarks took away.
    if (isRefusal(code)) UIInform::openConfirmYes(*this, REWARD_REFUSED);
    flushLeftTaskButton();
}

void UITask::taskBegins(const wire::GetPretaskItemsResult& reply) {
    // The callback goes along with the present, to be called once that has been shown.
    announcePresent(reply, rewards.goesOn());
}

void UITask::dailyTaskRewarded(const wire::GetDailyActivitiesRewardResult& reply) {
    rewards.openNomalGetRewardDialog(reply);
    request::getUserTasks(this);
}

void UITask::prayed(const wire::GetPrayResult& reply) {
    rewards.openPrayDialog(reply);
    // The log takes in the answer itself, so the redraw needs no new list of tasks.
    if (log) log->prayed(reply);
    flushLeftTaskButton();
}

void UITask::rankingTold(const wire::GetAttackPirateRankInfoResult& reply) {
    ui::flushBossDamageRank(*this, reply, true);
}

// Ties the function by which other code opens the book to this layer. The events page opens at the
// siege boss, any other at the remembered entry.
static const Hang hang(doors::openTaskLayer, [](QuestBookPage page) {
    UITask::openTaskLayer(page == QuestBookPage::events ? QuestTab::siegeBoss : QuestTab::remembered);
});
