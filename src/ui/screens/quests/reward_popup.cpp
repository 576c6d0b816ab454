// Offers the rewards of the finished main and guide tasks, the last one first, without the quest book.
#include "data/static/records/tasks.h"
#include "net/protocol.h"
#include "net/requests/senders.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/screens/quests/reward_icons.h"
#include "ui/screens/quests/task_marks.h"
#include "ui/screens/quests/task_rewards.h"
#include "ui/screens/quests/task_texts.h"
#include "ui/screens/quests/tracker_entries.h"

namespace {

constexpr const char* CELLS = "image_content_bg/Panel_4";
constexpr int APPEAR = 3500, DISAPPEAR = 3501;

struct WaitingReward {
    PresentKind kind;
    std::string targetKey;
    Present present;
};

std::vector<WaitingReward> waitingRewards() {
    std::vector<WaitingReward> waiting;
    for (const auto& task : TaskDetailsData::getInstance().currentTasks) {
        if (task->status != TaskStatus::rewardWaiting) continue;
        if (task->noticeType == NR_TASK_NOTICE_TYPE::main) {
            const int id = GetMainTaskTargetId();
            waiting.push_back(
                {PresentKind::mainTask, numbered("TIP_MAINTASK_TARGET_", id), rewardOfMainTask(id)});
        } else if (task->noticeType == NR_TASK_NOTICE_TYPE::secondary && task->taskId < closingGuideTask()) {
            waiting.push_back({PresentKind::guideTask, SDGuideTasks::row(task->taskId).target_ids,
                rewardOfGuideTask(task->taskId)});
        }
    }
    return waiting;
}

struct Cell {
    std::string icon;
    int64_t amount;
};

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

// Tells its window that no answer will come, of which the task model says nothing.
class LostAnswer : public UIBasicLayer {
    void onServerEvent(const Reply& reply) override {
        if (reply.asker == this && isUnanswered(reply.failed)) static_cast<IUIBase*>(parent())->CloseMe();
    }
};

}  // namespace

class UITaskGetReward : public IUIBase {
    static const ButtonTable<UITaskGetReward> buttons;
    static const EventTable<UITaskGetReward> events;

    enum class Stage { listed, leaving, asked, presenting };

    std::vector<WaitingReward> queue;  // the last one is on show
    Stage stage = Stage::listed;
    const RefPtr<LostAnswer> asker = make<LostAnswer>();

    void OnShow() override {
        use(buttons, events);
        add(asker);
        SetCallbackForWidget(ui::find(m_mainWidget, "image_content_bg"));
        queue = waitingRewards();
        FlushItemAndTask();
    }

    void FlushItemAndTask() {
        if (queue.empty()) return CloseNow();
        stage = Stage::listed;
        ui::setDict(m_mainWidget, "text_miaoshu", queue.back().targetKey);
        ui::show(m_mainWidget, CELLS);
        Widget *panel = ui::find(m_mainWidget, CELLS), *pattern = ui::find(m_mainWidget, "image_items");
        if (panel && pattern) showCells(*panel, *pattern, cellsOf(queue.back().present));
        PlayAnimWithID(APPEAR);
    }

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
        if (queue.back().kind == PresentKind::mainTask) {
            forgetFinishedMainTask();
            markAsNew(TaskMark::main);
            NRMsgFunc1::SendGetMainTaskReward(asker.get());
        } else {
            markAsNew(TaskMark::guide);
            NRMsgFunc1::SendGetSecondaryTaskReward(asker.get());
        }
        NREventManager::PushEvent(EVT_TASK_TRACKER_SLIDE_IN);
    }

    void ReceverMsgByReward() {
        if (!advance(Stage::asked, Stage::presenting)) return;
        TaskDetailsData& model = TaskDetailsData::getInstance();
        model.isMainLayer = false;
        model.openPresent(queue.back().present, present_origin::REWARD_POPUP, queue.back().kind);
    }

    void NextReward() {
        if (!advance(Stage::presenting, Stage::listed)) return;
        queue.pop_back();
        if (queue.empty()) {
            protocol().getUserTasks(nullptr);
            protocol().getPretaskItems(nullptr);
        }
        FlushItemAndTask();
    }
};

const ButtonTable<UITaskGetReward> UITaskGetReward::buttons = {
    {"Button_claimreward", &UITaskGetReward::claim},
    {"image_content_bg", &UITaskGetReward::claim},
};

const EventTable<UITaskGetReward> UITaskGetReward::events = {
    {EVT_TASK_REWARD_GRANTED, &UITaskGetReward::ReceverMsgByReward},
    {EVT_NPC_PRESENT_DONE_REWARD, &UITaskGetReward::NextReward},
    {EVT_TASK_REWARD_REFUSED, &UITaskGetReward::CloseMe},
};

static const Window<UITaskGetReward> window(_UI_TASK_GETREWARD);
