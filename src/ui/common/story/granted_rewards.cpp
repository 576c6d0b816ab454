/*
 * Leads the player through a granted reward step by step. openGetRewardDialog shows the gains and
 * then either a present or, without one, a pause for reading; both ways meet in openGteReward,
 * which clears the pop-ups and goes on to new levels. Union points wait apart until their event
 * comes.
 */
#include "ui/common/story/granted_rewards.h"

#include <algorithm>

#include "data/models/reading.h"
#include "data/models/task.h"
#include "ui/common/pop_ups.h"
#include "ui/common/progress/captain_gains.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/common/progress/level_notices.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"
#include "wire/tavern.h"

namespace {

// Also serves as a sign: while this timer runs, no present is on its way and a tap may lead on.
constexpr const char* GAINS_TIMER = "gains";

}  // namespace

const EventTable<GrantedRewards> GrantedRewards::events = {
    {EVT_OPEN_TRADE_OR_BATTLE_VIEW, &GrantedRewards::openTradeOrBattleView},
};

GrantedRewards::GrantedRewards(UIBasicLayer& screen, std::function<void()> allShown)
    : ScreenPart(screen), allShown(std::move(allShown)) {
    use(events);
}

std::vector<ThingAmount> GrantedRewards::firstTwo(std::vector<ThingAmount> items) {
    // The list is brought to exactly two entries and cut at the first that has no id or amount, so
    // an empty first entry drops the second too.
    const auto isNothing = [](const ThingAmount& item) { return item.id < 1 || item.amount < 1; };
    items.resize(2);
    items.erase(std::ranges::find_if(items, isNothing), items.end());
    return items;
}

// They take the taps and darken the screen, so that nobody leaves it before what follows. A tap leads on at
// once, unless a present is still flying in.
void GrantedRewards::showGains(const Gains& gains) {
    UICommon& popUps = UICommon::openCommonView(screen);
    Widget* view = ui::flushPlayerAddExpOrFrame(popUps, gains.exp, gains.fame);
    ui::show(view, "panel_shade");
    ui::onTap(view, "", [this] {
        if (screen.hasTimer(GAINS_TIMER)) openGteReward();
    });
    // Added to what is pending, so a level not yet told survives a second grant.
    isLevelUpPending |= gains.isNewLevel;
    isFameLevelUpPending |= gains.isNewFameLevel;
    if (!gains.captains.empty()) ui::getCaptainAddexp(popUps, gains.captains);
}

void GrantedRewards::present(const Present& present) {
    present.isEmpty() ? letGainsBeRead() : ui::showPresent(present, goesOn());
}

// Without a present they stay for a moment, and then all goes on as after one.
void GrantedRewards::letGainsBeRead() {
    constexpr double READING_SECONDS = 2;
    // While the loading window is open, the pause starts over: if that closes after 3 seconds, all
    // goes on at 4.
    screen.after(GAINS_TIMER, READING_SECONDS,
        [this] { UIManager::GetUIInst(_UI_LOADING) ? letGainsBeRead() : openGteReward(); });
}

std::function<void()> GrantedRewards::goesOn() {
    // The present may outlast the screen, so the weak pointer is asked before this part is
    // touched.
    return [this, screen = WeakPtr(&screen)] {
        if (screen && screen->onScene()) openGteReward();
    };
}

void GrantedRewards::openGetRewardDialog(const wire::HandleTaskResult& reply) {
    // Points left from an earlier reply are not shown with this one.
    unionGains.clear();
    if (reply.add_battle_socre != 0) unionGains.push_back(UnionGain::byBattleTask);
    if (reply.add_trade_score != 0) unionGains.push_back(UnionGain::byTradeTask);

    showGains(Gains::of(reply));
    const auto items = collect(reply.rewardItems, reply.n_rewardItems, [](const wire::TaskRewardItems& item) {
        return ThingAmount{ThingKind(item.itemType), item.itemId, item.amount};
    });
    present({reply.rewardCoin, reply.rewardGold, reply.reward_sailor_coins, firstTwo(items)});
    TaskDetailsData::getInstance().SetTaskDetailByTaskType(NR_TASK_NOTICE_TYPE::side, nullptr);
    if (reply.n_captains == 0) ui::pushEvent(screen);
}

void GrantedRewards::openGteReward() {
    // After a tap the timer would otherwise lead on a second time.
    screen.cancel(GAINS_TIMER);
    if (UICommon* popUps = UICommon::of(screen)) popUps->closeAllViews();
    // Both marks are cleared as they are handed over, so each new level is told once.
    ui::showNewLevels(
        screen, std::exchange(isLevelUpPending, false), std::exchange(isFameLevelUpPending, false), allShown);
}

void GrantedRewards::openTradeOrBattleView() {
    // The list is emptied before the first is shown, so a repeated event finds nothing to show
    // again.
    for (const UnionGain gain : std::exchange(unionGains, {})) ui::showUnionGain(gain);
}
