/*
 * Shows the waiting task rewards one by one in a pop-up and claims them from the server. The queue
 * is filled once, when the window opens, and worked off from its end. For one reward, control runs
 * from the tap through the closing animation, the request, the reply, the present and the notices
 * of new levels to NextReward(), which starts over or closes. These steps arrive as separate
 * callbacks, and the shared stage keeps them in order.
 */
#include "ui/screens/quests/reward_popup.h"

#include "core/doors/sea.h"
#include "core/doors/task_tracker.h"
#include "data/models/task.h"
#include "data/static/records/tasks.h"
#include "net/reply.h"
#include "net/requests/tasks.h"
#include "ui/common/progress/level_notices.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/quests/task_marks.h"
#include "ui/screens/quests/task_rewards.h"
#include "ui/screens/quests/task_texts.h"
#include "ui/screens/quests/tracker_entries.h"
#include "wire/tasks.h"

namespace {

constexpr const char *SILVER_ICON = "login_ui/common/silver.png", *GOLD_ICON = "login_ui/common/n_ticket.png",
                     *BADGE_ICON = "res/items_icon_256/items_10001.png";
constexpr const char* CELLS = "image_content_bg/Panel_4";
constexpr int APPEAR = 3500, DISAPPEAR = 3501;

// One reward to claim. The flag chooses the request that is sent, and the present is filled from
// the tables before the server has answered.
struct WaitingReward {
    bool isOfMainTask;
    std::string targetKey;
    Present present;
};

std::vector<WaitingReward> waitingRewards() {
    std::vector<WaitingReward> waiting;
    for (const auto& task : TaskDetailsData::getInstance().currentTasks) {
        if (task->status != TaskStatus::rewardWaiting) continue;
        if (task->noticeType == NR_TASK_NOTICE_TYPE::main) {
            // The main task's id comes from the target function, not from the tracker's task as it
            // does for guide tasks below.
            const int id = GetMainTaskTargetId();
            waiting.push_back({true, numbered("TIP_MAINTASK_TARGET_", id), rewardOfMainTask(id)});
        } else if (task->noticeType == NR_TASK_NOTICE_TYPE::secondary && task->taskId < closingGuideTask()) {
            waiting.push_back(
                {false, SDGuideTasks::row(task->taskId).target_ids, rewardOfGuideTask(task->taskId)});
        }
    }
    return waiting;
}

struct Cell {
    std::string icon;
    int64_t amount;
};

// Gives silver, gold, items and badges in this order. Amounts below 1 are dropped, so a currency
// that the task doesn't pay leaves no gap. Experience and fame get no cell.
std::vector<Cell> cellsOf(const Present& reward) {
    std::vector<Cell> cells = {{SILVER_ICON, reward.coins}, {GOLD_ICON, reward.golds}};
    for (const ThingAmount& item : reward.items)
        cells.push_back({getThingIconPath(item.kind, item.id), item.amount});
    cells.push_back({BADGE_ICON, reward.sailorCoins});
    std::erase_if(cells, [](const Cell& cell) { return cell.amount < 1; });
    return cells;
}

// In the middle of their panel. Too many of them move together, and shrink.
void showCells(Widget& panel, const Widget& pattern, const std::vector<Cell>& cells) {
    constexpr float GAP = 10;
    const float fullStep = pattern.size().width + GAP;
    // In a panel 400 wide with a pattern of 90, the full step is 100. Three cells keep it and
    // stand at 100, 200 and 300. Eight cells get a step of 50, run from 25 to 375 and are scaled
    // by half. The lower bound of 1 avoids a division by zero when there are no cells.
    const float step = std::min(fullStep, panel.size().width / std::max<float>(cells.size(), 1));
    float x = (panel.size().width - step * (std::ssize(cells) - 1)) / 2;
    for (const RefPtr<Node>& old : panel.children()) old->remove();
    for (const Cell& cell : cells) {
        const RefPtr<Widget> copy = pattern.clone();
        ui::setIcon(copy, "image_goods", cell.icon);
        ui::setNumber(copy, "text_item_num", cell.amount);
        ui::shrinkToWidth(copy, "text_item_num");
        ui::setOutline(copy, "text_item_num", 2);
        copy->setVisible(true);
        copy->setScale(step / fullStep);
        copy->setPosition({std::exchange(x, x + step), panel.size().height / 2});
        panel.add(copy);
    }
}

class UITaskGetReward : public IUIBase {
public:
    explicit UITaskGetReward(std::function<void()> allTaken = nullptr) : allTaken(std::move(allTaken)) {}

private:
    static const ButtonTable<UITaskGetReward> buttons;
    static const ReplyTable<UITaskGetReward> replies;

    // The stages follow one another in this order and then return to listed for the next reward.
    enum class Stage { listed, leaving, asked, presenting };

    const std::function<void()> allTaken;
    // Held as long as the window object lives, so no path that closes it has to release it.
    const Hold voyage = doors::holdVoyage();
    std::vector<WaitingReward> queue;  // the last one is on show
    Stage stage = Stage::listed;
    // Kept from the reply until the present has been looked at, because the level notices come
    // after it.
    bool isNewLevel = false, isNewFameLevel = false;

    void OnShow() override {
        use(buttons, replies);
        SetCallbackForWidget(ui::find(m_mainWidget, "image_content_bg"));
        queue = waitingRewards();
        FlushItemAndTask();
    }

    // Shows the last reward of the queue, or closes when none is left. A window opened with
    // nothing waiting also closes here, and then allTaken is not called.
    void FlushItemAndTask() {
        if (queue.empty()) return CloseNow();
        stage = Stage::listed;
        ui::setPhrase(m_mainWidget, "text_miaoshu", queue.back().targetKey);
        // AnimaOnHideCall() hid the cells of the reward before this one.
        ui::show(m_mainWidget, CELLS);
        Widget *panel = ui::find(m_mainWidget, CELLS), *pattern = ui::find(m_mainWidget, "image_items");
        if (panel && pattern) showCells(*panel, *pattern, cellsOf(queue.back().present));
        PlayAnimWithID(APPEAR);
    }

    // Moves on only from the expected stage. A second tap during the animation finds the stage at
    // leaving, gets false and sends no second request.
    bool advance(Stage from, Stage to) {
        if (stage != from) return false;
        stage = to;
        return true;
    }

    void claim() {
        if (advance(Stage::listed, Stage::leaving))
            PlayAnimWithID(DISAPPEAR, [this](int, int) { AnimaOnHideCall(); });
    }

    void AnimaOnHideCall() {
        if (!advance(Stage::leaving, Stage::asked)) return;
        ui::hide(m_mainWidget, CELLS);
        if (queue.back().isOfMainTask) {
            // The marks are set when the reward is asked for, without waiting for the answer, so
            // the task that follows appears as new in the book.
            forgetFinishedMainTask();
            markAsNew(TaskMark::main);
            request::getMainTaskReward(this);
        } else {
            markAsNew(TaskMark::guide);
            request::getSecondaryTaskReward(this);
        }
        NREventManager::PushEvent(EVT_TASK_TRACKER_SLIDE_IN);
    }

    // Experience, fame and new levels are known only from this reply, so they are added before the
    // present is shown. A guide task's reply goes straight to ReceverMsgByReward(), and its
    // present stays as the tables gave it.
    void mainTaskRewarded(const wire::GetMainTaskRewardResult& reward) {
        queue.back().present.exp = reward.rewardExp;
        queue.back().present.fame = reward.rewardFame;
        isNewLevel = reward.newLevel != 0;
        isNewFameLevel = reward.new_fame_level != 0;
        ReceverMsgByReward();
    }

    void ReceverMsgByReward() {
        if (advance(Stage::asked, Stage::presenting))
            ui::showPresent(queue.back().present, whileOpen([this] { presented(); }));
    }

    void presented() {
        // Both flags are cleared as they are read, or the next reward would announce the same
        // level again.
        ui::showNewLevels(*this, std::exchange(isNewLevel, false), std::exchange(isNewFameLevel, false),
            [this] { NextReward(); });
    }

    // The window closes on any failure, but the tip appears only for a refusal. Rewards still in
    // the queue are not offered further, and allTaken is not called.
    void refused(int code) {
        if (isRefusal(code)) UIManager::ShowTipsOneBtn(REWARD_REFUSED);
        CloseMe();
    }

    void NextReward() {
        if (!advance(Stage::presenting, Stage::listed)) return;
        // The reward leaves the queue only here, since the earlier steps all read its last
        // element. When it was the last one, allTaken runs before the window closes.
        queue.pop_back();
        if (queue.empty() && allTaken) allTaken();
        FlushItemAndTask();
    }
};

const ButtonTable<UITaskGetReward> UITaskGetReward::buttons = {
    {"Button_claimreward", &UITaskGetReward::claim},
    {"image_content_bg", &UITaskGetReward::claim},
};

const ReplyTable<UITaskGetReward> UITaskGetReward::replies = {
    on<wire::GetMainTaskRewardResult>(&UITaskGetReward::mainTaskRewarded, &UITaskGetReward::refused),
    on<wire::GetSecondaryTaskRewardResult>(&UITaskGetReward::ReceverMsgByReward, &UITaskGetReward::refused),
};

const Window<UITaskGetReward> window(_UI_TASK_GETREWARD);

}  // namespace

// The callback runs after the last reward has been taken, and not when there was none or the
// server refused one.
void offerTaskRewards(std::function<void()> allTaken) {
    UIManager::OpenUI(_UI_TASK_GETREWARD, make<UITaskGetReward>(std::move(allTaken)));
}
