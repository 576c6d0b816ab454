/*
 * Lists the rewards for time spent online and keeps their clocks moving. Data comes in through
 * show(), which takes over the server's figures and rebuilds the rows; a timer of one second then
 * advances those figures and redraws the same rows. Taps go to claim(), which checks the turn
 * before it asks the server. A granted claim fetches the list again rather than changing the rows
 * itself.
 */
#include "ui/screens/rewards/online_page.h"

#include "data/models/reading.h"
#include "data/static/records/activities.h"
#include "data/sums.h"
#include "net/requests/rewards.h"
#include "ui/framework/clocks.h"
#include "ui/framework/inform.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "wire/rewards.h"

namespace {

constexpr const char *ONLINE_TIMER = "time online", *ONLINE_TAKE = "button_online_reward_take";

}  // namespace

OnlineRewardPage::OnlineRewardPage(Node& owner, Widget* page, Setup setup)
    : owner(owner), onlinePanel(page), setup(std::move(setup)) {}

void OnlineRewardPage::open() {
    // Set before the clock starts, so that a tick with the countdown at 0 doesn't send a second
    // request while this one is unanswered.
    awaitsList = true;
    request::SendGetOnlineRewardList(insistently(&owner));
    // The timer belongs to the owner but calls this page through a bare pointer, so the page must
    // live as long as the timer does.
    owner.every(ONLINE_TIMER, 1, [this] { UpdateEveryOnlineRewardTime(); });
}

void OnlineRewardPage::stopClock() {
    owner.cancel(ONLINE_TIMER);
}

// An empty list means that the last one still holds.
void OnlineRewardPage::show(const wire::GetOnlineRewardListResult& list) {
    // The server's figure overrides the local count. From here on onlineSeconds moves with the
    // clock, while listedSeconds waits for the next list.
    rewards.onlineSeconds = listedSeconds = list.online_time;
    rewards.onlineResetCountdown = list.time_to_reset;
    if (list.n_rewards > 0)
        rewards.statuses = collect(
            list.rewards, list.n_rewards, [](const wire::OnlineReward& reward) { return reward.status; });
    awaitsList = false;
    InitOnlineRewardUI();
}

void OnlineRewardPage::InitOnlineRewardUI() {
    // fillRow enters each row anew, so widgets of the former table must not linger here.
    rowWidgets.clear();
    ui::fillTable(onlinePanel, "ListView_7", "image_log_1", rewards.numbers(),
        [this](Widget* row, int number) { fillRow(row, number); }, {.gap = 8});
    showClocks();
}

void OnlineRewardPage::fillRow(Widget* row, int number) {
    const SDOnlineReward& reward = SDOnlineReward::row(number);
    rowWidgets[number] = row;
    ui::setPhrase(row, "label_name", "IDS_ONLIEN_TIME_DESC", {{"[time]", reward.online_time}});
    showRewardThings(row, GetEveryOnlineRewardType(reward), setup.explain);
    ui::onTap(row, ONLINE_TAKE, [this, number] { claim(number); });
    showProgress(row, number);
}

void OnlineRewardPage::showProgress(Widget* row, int number) const {
    showRewardState(row, ONLINE_TAKE, rewards.stateOf(number));
    // Whole days are dropped: 90,000 seconds show as 3,600, one hour.
    ui::setText(row, "label_time", ui::clockText(rewards.secondsLeft(number) % ui::DAY));
    // The table gives minutes and the bar counts seconds, so a reward at 30 minutes is full at
    // 1,800.
    ui::setProgress(row, "progressbar_durable", setup.barsFollowClock ? rewards.onlineSeconds : listedSeconds,
        SDOnlineReward::row(number).online_time * ui::MINUTE);
}

// The rows stay the same widgets, so that a finger may rest on a button while a second passes.
void OnlineRewardPage::showClocks() const {
    ui::setPhrase(onlinePanel, "label_time_0", "IDS_ONLINE_REWARD_RESET",
        {{"[reset]", ui::clockText(rewards.onlineResetCountdown % ui::DAY)}});
    for (const auto& [number, row] : rowWidgets) showProgress(row, number);
    if (setup.ticked) setup.ticked(rewards.nextToClaim() != 0);
}

// A server that is late with the new period is asked again a second after each of its lists, and after a
// while when it has sent none.
void OnlineRewardPage::UpdateEveryOnlineRewardTime() {
    rewards.onlineSeconds = limitedSum(rewards.onlineSeconds, 1);
    // Stops at zero: 5 becomes 4, 1 becomes 0, and 0 stays 0.
    rewards.onlineResetCountdown = std::max(rewards.onlineResetCountdown, 1) - 1;
    showClocks();
    // The flag is touched only once the countdown is 0, thanks to the order of the test. The first
    // such tick asks, and later ones keep quiet until show() clears it.
    if (rewards.onlineResetCountdown == 0 && !std::exchange(awaitsList, true))
        request::SendGetOnlineRewardList(insistently(withoutLoading(&owner)));
}

void OnlineRewardPage::claim(int number) {
    if (!rewards.GetIsRightTurnToTakeOnlineReward(number))
        return UIInform::openViewAutoClose(owner, "IDS_ONLINE_REWARD_TAKE");
    request::SendClaimOnlineReward(number, &owner);
}

void OnlineRewardPage::ClaimOnlineReward() {
    UIInform::openViewAutoClose(owner, "IDS_ONLINE_REWARD_GET");
    request::SendGetOnlineRewardList(&owner);
}

void OnlineRewardPage::ClaimOnlineRewardFail(int code) {
    // Other codes pass without a message.
    if (code == 1 || code == 2) UIInform::openViewAutoClose(owner, "IDS_ONLINE_REWARD_TAKE_FAILED");
}
