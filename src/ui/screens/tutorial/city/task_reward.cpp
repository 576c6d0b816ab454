/*
 * Shows the reward of a guided task, pays it, and afterwards tells whether it has raised a level.
 * openRewardConfirm() must run before roleLevelUp() and flushPrestigeLevelUp(), because they
 * compare the hero's present levels with those it has noted.
 */
#include "ui/screens/tutorial/city/task_reward.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/common/pop_ups.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/common/progress/level_notices.h"
#include "ui/framework/numbers.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"

void GuidedTaskReward::openRewardConfirm(int taskId) {
    initRewardInfo(taskId);
    initConfirmRewardInfo();
    // Both levels are noted before earn(), or a rise could not be seen: with 4 noted and 5
    // afterwards, roleLevelUp() returns true.
    m_lastExpLevel = hero().expLevel();
    m_lastFameLevel = hero().fameLevel();
    tutorial::earn(m_rewardInfo);
}

void GuidedTaskReward::initRewardInfo(int taskId) {
    const REWARDSINFO& row = tables().m_mainTasksGuide[taskId].rewards;
    // The table has its own names for these: reputation is fame, coin is silver and nticket is
    // gold.
    m_rewardInfo = {.exp = row.exp, .fame = row.reputation, .silver = row.coin, .gold = row.nticket};
}

void GuidedTaskReward::initConfirmRewardInfo() {
    Widget* list = ui::openResultList(screen, ui::phrase("TIP_PUP_REWARD_TITLE"), {});
    ui::appendReward(list, m_rewardInfo.silver);
    // Silver always gets its line in the list, gold only when there is some.
    if (m_rewardInfo.gold > 0)
        ui::appendReward(list, m_rewardInfo.gold, ui::scenePath("login_ui/store_720/n.png"));
    UICommon& popUps = UICommon::openCommonView(screen);
    ui::flushPlayerAddExpOrFrame(popUps, m_rewardInfo.exp, m_rewardInfo.fame);
    Widget* gains = popUps.getViewRoot("common/navrelUI_common_exp.csb");
    ui::setGain(gains, "label_exp_num", m_rewardInfo.exp);
    ui::setGain(gains, "label_r_num", m_rewardInfo.fame);
}

void GuidedTaskReward::closeRewadConfirm() {
    screen.closeView(LIST);
    ui::closeGainPanel(screen);
}

// The noted level is not renewed here, so a second call before the next reward opens the notice
// again.
bool GuidedTaskReward::roleLevelUp() {
    if (hero().expLevel() <= m_lastExpLevel) return false;
    ui::flushPlayerLevelUp(screen);
    return true;
}

bool GuidedTaskReward::flushPrestigeLevelUp() {
    if (hero().fameLevel() <= m_lastFameLevel) return false;
    ui::flushPrestigeLevelUp(screen);
    return true;
}

void GuidedTaskReward::closeLevelNotice() {
    // There may be no common views on the screen, and then there is nothing to close.
    if (UICommon* notices = UICommon::of(screen)) notices->closeAllViews();
}
