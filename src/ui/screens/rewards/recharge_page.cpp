/*
 * Shows one of two lists of recharge rewards and lets the player claim from it. The constructor
 * chooses the replies by kind and asks for the matching list; listTold stores the tiers and the
 * total, and showTiers draws them. A granted claim is marked in the stored tiers and drawn again
 * without a new list. The event's countdown runs on the window and calls back into this page, so
 * the destructor has to cancel it.
 */
#include "ui/screens/rewards/recharge_page.h"

#include "data/global_config.h"
#include "data/models/reading.h"
#include "net/reply.h"
#include "net/requests/rewards.h"
#include "ui/framework/clocks.h"
#include "ui/framework/inform.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "wire/rewards.h"

namespace {

constexpr const char *RECHARGE_TAKE = "button_Rechar_gereward_take", *EVENT_TIMER = "recharge event";

}  // namespace

// Both tables lead to the same handlers, which are templates over the message types. A change to
// listTold or claimed therefore affects both lists.
const ReplyTable<RechargePage> RechargePage::allTimeReplies = {
    on<wire::GetRechargeRewardListResult>(&RechargePage::listTold<wire::GetRechargeRewardListResult>),
    on<wire::ClaimRechargeRewardResult>(
        &RechargePage::claimed<wire::ClaimRechargeRewardResult, wire::ClaimRechargeReward>,
        &RechargePage::claimRefused),
};

const ReplyTable<RechargePage> RechargePage::eventReplies = {
    on<wire::GetEventRechargeRewardListResult>(
        &RechargePage::listTold<wire::GetEventRechargeRewardListResult>),
    on<wire::ClaimEventRechargeRewardResult>(
        &RechargePage::claimed<wire::ClaimEventRechargeRewardResult, wire::ClaimEventRechargeReward>,
        &RechargePage::claimRefused),
};

RechargePage::RechargePage(IUIBase& window, Kind kind, ExplainThing explain)
    : WindowPart(window), isEvent(kind == Kind::event), explain(std::move(explain)) {
    // The replies are hooked up before the request at the end, so the answer finds its handler.
    use(isEvent ? eventReplies : allTimeReplies);
    ui::setPhrase(rechargePanel(), "label_title", isEvent ? "IDS_RECHARGE_TITLE_2" : "IDS_RECHARGE_TITLE_1");
    ui::setPhrase(rechargePanel(), "label_time_0_0", isEvent ? "IDS_RECHARGE_DESC_2" : "IDS_RECHARGE_DESC_1");
    // Both stay hidden until the list arrives: showTiers shows the total, and startEventClock
    // shows the panel with the time left, for the event only.
    ui::hide(rechargePanel(), {"Panel_3", "label_time_0"});
    isEvent ? request::SendGetEventRechargeRewardList(&window) : request::SendGetRechargeRewardList(&window);
}

// Its rows go with it, so that no button of theirs is left for the other list.
RechargePage::~RechargePage() {
    window.cancel(EVENT_TIMER);
    ui::fillTable(rechargePanel(), "ListView_7", "image_log_1", 0, nullptr);
}

Widget* RechargePage::rechargePanel() const {
    return ui::find(view(), "panel_rechargereward");
}

template <class Reply>
void RechargePage::listTold(const Reply& reply) {
    constexpr int UNIT = 100;  // the server counts hundredths
    tiers = collect(reply.rewards, reply.n_rewards, RechargeRewardInfo::from);
    // Whole-number division drops the rest, so 1,999 becomes 19.
    total = reply.recharge / UNIT;
    if (isEvent) startEventClock();
    showTiers();
}

void RechargePage::startEventClock() {
    ui::show(rechargePanel(), "Panel_3");
    // The time left comes from the global configuration and not from the reply that starts the
    // clock.
    ui::countDown(window, EVENT_TIMER, NRGlobalConfig::GetConfigValue("recharge_event_left_time"),
        [this](int64_t left) { UpdateEventRechargeTime(left); });
}

// Each unit is taken from what the larger one leaves, and odd seconds are dropped: 93,784 seconds
// give 1 day, 2 hours and 3 minutes.
void RechargePage::UpdateEventRechargeTime(int64_t eventSecondsLeft) const {
    ui::setPhrase(rechargePanel(), "Panel_3/Text_13_0", "IDS_RECHARGE_TIME_2",
        {{"[day]", eventSecondsLeft / ui::DAY}, {"[hour]", eventSecondsLeft % ui::DAY / ui::HOUR},
            {"[min]", eventSecondsLeft % ui::HOUR / ui::MINUTE}});
}

void RechargePage::showTiers() {
    ui::show(rechargePanel(), "label_time_0");
    ui::setPhrase(rechargePanel(), "label_time_0", "IDS_RECHARGE_CURRENT", {{"[num]", total}});
    ui::fillTable(rechargePanel(), "ListView_7", "image_log_1", tiers,
        [this](Widget* row, const RechargeRewardInfo& tier) { fillRow(row, tier); }, {.gap = 8});
}

void RechargePage::fillRow(Widget* row, const RechargeRewardInfo& tier) {
    ui::setPhrase(row, "label_name", "IDS_RECHARGE_AT", {{"[mun]", tier.requireRecharge}});
    showThings(row, thingsOf(tier));
    showRewardState(row, RECHARGE_TAKE, stateOf(tier, total));
    ui::setFraction(row, "label_time", total, tier.requireRecharge);
    ui::setProgress(row, "progressbar_durable", total, tier.requireRecharge);
    // Only the tier's id is captured, and claim() looks it up in the tiers held at the time of the
    // tap.
    ui::onTap(row, RECHARGE_TAKE, [this, number = tier.id] { claim(number); });
}

// Only the event's things explain themselves, and of those not the gold.
void RechargePage::showThings(Widget* row, const std::vector<ThingAmount>& things) const {
    // Called without the explaining function, because that would make every slot answer a tap. The
    // loop below adds taps one by one, and its sailor picture must come after this call, which
    // sets the usual icon.
    showRewardThings(row, things);
    for (size_t place = 0; place < things.size(); ++place) {
        const ThingAmount thing = things[place];
        Widget* slot = rewardSlot(row, place);
        if (thing.id == int(CurrencyItem::sailorCoins))
            ui::setIcon(slot, "image_goods", "uiscenes/login_ui/activity_720/ic_sailor.png");
        if (isEvent && thing.id != int(CurrencyItem::premium))
            ui::onTap(slot, "", [this, thing] { explain(thing); });
    }
}

// Checked against the stored tiers and total first, so a claim out of turn gets a message and no
// request is sent.
void RechargePage::claim(int number) {
    if (!GetIsRightTurnToTakeRechargeReward(tiers, total, number))
        return UIInform::openViewAutoClose(window, "IDS_ONLINE_REWARD_TAKE");
    isEvent ? request::SendClaimEventRechargeReward(number, &window)
            : request::SendClaimRechargeReward(number, &window);
}

// The reply itself is not read. The request it answers tells which tier was claimed, and marking
// that tier makes showTiers draw it in its new state.
template <class Reply, class Request>
void RechargePage::claimed(const Reply&, const Request& asked) {
    UIManager::ShowTips("TIP_PUP_GET_REWARD_SUCCESS");
    for (RechargeRewardInfo& tier : tiers)
        if (tier.id == asked.claim_id) tier.hasClaimed = true;
    showTiers();
}

void RechargePage::claimRefused(int code) {
    if (isRefusal(code)) UIManager::ShowTips("ISD_WAR_WARRING");
}
