// Out of reach: the city hides its button. The catalogue of daily tasks with what each pays, below the points
// at which the day's awards are reached. All of it comes from the tables.
#include "core/doors/offers.h"
#include "data/static/records/activities.h"
#include "data/static/records/tasks.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"

namespace {

// Fills a window from static tables, with no request to the server. OnShow writes the award
// thresholds along the bar and then has one row made per task, for which payOf reduces the task's
// several reward columns to a single picture and amount. A task whose reward type is unknown keeps
// its row but shows no reward.
struct DailyTaskPay {
    std::string picture;
    int amount;
};

// Types three apart pay in the same kind: 2 and 5 both read path_nbadge and reward_nbadge_num.
std::optional<DailyTaskPay> payOf(const SDDailyTask& task) {
    switch (task.reward_type) {
        case 1:
        case 4: return {{task.path_coin, task.reward_coin_num}};
        case 2:
        case 5: return {{task.path_nbadge, task.reward_nbadge_num}};
        case 3:
        case 6: return {{task.path_nticket, task.reward_nticket_num}};
        default: return std::nullopt;
    }
}

void fillDailyTask(Widget* row, int index) {
    // List rows count from 0 and task ids from 1, so the ids have to run from 1 to the table's
    // size without a gap.
    const SDDailyTask& task = SDDailyTask::row(index + 1);
    ui::setPhrase(row, "label_task_name", task.task_title);
    ui::setPhrase(row, "label_task_target", task.task_target);
    const std::optional<DailyTaskPay> pay = payOf(task);
    ui::show(row, "panel_reward", pay.has_value());
    if (!pay) return;
    ui::setIcon(row, "image_silver", pay->picture);
    ui::setNumber(row, "label_sailor_num", pay->amount);
}

}  // namespace

class UIDailyTaskActivity : public IUIBase {
    // It only goes into the phrase; the thresholds on the bar come from the award table.
    static constexpr int POINTS_A_DAY = 300;
    static const ButtonTable<UIDailyTaskActivity> buttons;

    void OnShow() override {
        use(buttons);
        ui::setPhrase(m_mainWidget, "Text_activity_num", "IDS_ACTIVITY_REWARD_ACTIVITY_NUM",
            {{"[time]", POINTS_A_DAY}});
        // The label number is one above the award's id: award 1 is written to "text_2".
        for (const SDActivityAwards& award : SDActivityAwards::GetIntTable())  // "text_1" is the bar's start
            ui::setNumber(
                m_mainWidget, "image_p_bg/text_" + std::to_string(award.id + 1LL), award.activity_nume);
        ui::fillTable(m_mainWidget, "ListView_7", "Panel_46", int(SDDailyTask::GetIntTable().size()),
            fillDailyTask, {.gap = 8});
    }
};

const ButtonTable<UIDailyTaskActivity> UIDailyTaskActivity::buttons = {
    {"button_close", &UIDailyTaskActivity::CloseMe},
};

static const Window<UIDailyTaskActivity> dailyTaskWindow(_UI_DAILY_TASK_ACTIVITY);
