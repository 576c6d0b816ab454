#include "ui/screens/rewards/recharge_page.h"

#include "app/global_config.h"
#include "data/models/bonus.h"
#include "data/static/localization.h"
#include "net/requests/senders.h"
#include "ui/framework/clocks.h"
#include "ui/framework/inform.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"

namespace {

constexpr const char *RECHARGE_TAKE = "button_Rechar_gereward_take", *EVENT_CLOCK = "Panel_3/Text_13_0";

std::string eventTimeText(int64_t left) {
    return ui::fill(Localization::GetLocalDict("IDS_RECHARGE_TIME_2"),
        {{"[day]", left / ui::DAY}, {"[hour]", left % ui::DAY / ui::HOUR},
            {"[min]", left % ui::HOUR / ui::MINUTE}});
}

}  // namespace

const EventTable<RechargePage> RechargePage::allTimeEvents = {
    {EVT_RECHARGE_REWARD_LIST, &RechargePage::OpenALLRechargereward},
    {EVT_RECHARGE_REWARD_CLAIMED, &RechargePage::flushRechargeRewardCell},
};

const EventTable<RechargePage> RechargePage::eventEvents = {
    {EVT_EVENT_RECHARGE_REWARD_LIST, &RechargePage::OpenEventRechargereward},
    {EVT_EVENT_RECHARGE_REWARD_CLAIMED, &RechargePage::flushRechargeRewardCell},
};

RechargePage::RechargePage(IUIBase& window, Kind kind, ExplainThing explain)
    : WindowPart(window), isEvent(kind == Kind::event), explain(std::move(explain)) {
    use(isEvent ? eventEvents : allTimeEvents);
    ui::setDesc(page(), "label_title", isEvent ? "IDS_RECHARGE_TITLE_2" : "IDS_RECHARGE_TITLE_1");
    ui::setDesc(page(), "label_time_0_0", isEvent ? "IDS_RECHARGE_DESC_2" : "IDS_RECHARGE_DESC_1");
    ui::hide(page(), {"Panel_3", "label_time_0"});
    BonusData::getInstance().isNeedOpenUI = true;
    isEvent ? NRMsgFunc1::SendGetEventRechargeRewardList() : NRMsgFunc1::SendGetRechargeRewardList();
}

// Its rows go with it, so that no button of theirs is left for the other list.
RechargePage::~RechargePage() {
    ui::stopCountDown(page(), EVENT_CLOCK);
    ui::fillTable(page(), "ListView_7", "image_log_1", 0, nullptr);
}

Widget* RechargePage::page() const {
    return ui::find(view(), "panel_rechargereward");
}

std::vector<RechargeRewardInfo>& RechargePage::tiers() const {
    BonusData& bonus = BonusData::getInstance();
    return isEvent ? bonus.eventRechargeRewards : bonus.rechargeRewards;
}

int RechargePage::total() const {
    const BonusData& bonus = BonusData::getInstance();
    return isEvent ? bonus.playerEventRechargeNum : bonus.playerCurRechargeNum;
}

void RechargePage::OpenALLRechargereward() {
    showTiers(false);
}

void RechargePage::OpenEventRechargereward() {
    ui::show(page(), "Panel_3");
    ui::countDown(page(), EVENT_CLOCK, NRGlobalConfig::GetConfigValue("recharge_event_left_time"), nullptr,
        eventTimeText);
    showTiers(false);
}

void RechargePage::showTiers(bool keepsPlace) {
    ui::show(page(), "label_time_0");
    ui::setDict(page(), "label_time_0", "IDS_RECHARGE_CURRENT", {{"[num]", total()}});
    const ExplainThing explainAllButGold = [this](const ThingAmount& thing) {
        if (thing.id != int(CurrencyItem::premium)) explain(thing);
    };
    const auto fillRow = [this, explainAllButGold](Widget* row, const RechargeRewardInfo& tier) {
        ui::setDict(row, "label_name", "IDS_RECHARGE_AT", {{"[mun]", tier.requireRecharge}});
        showRewardThings(row, thingsOf(tier), isEvent ? explainAllButGold : nullptr);
        showRewardState(row, RECHARGE_TAKE, stateOf(tier, total()));
        ui::setFraction(row, "label_time", total(), tier.requireRecharge);
        ui::setProgress(row, "progressbar_durable", total(), tier.requireRecharge);
        ui::onTap(row, RECHARGE_TAKE, [this, number = tier.id] { claim(number); });
    };
    ui::fillTable(
        page(), "ListView_7", "image_log_1", tiers(), fillRow, {.gap = 8, .keepsPlace = keepsPlace});
}

void RechargePage::claim(int number) {
    if (!GetIsRightTurnToTakeRechargeReward(tiers(), total(), number))
        return UIInform::openViewAutoClose(window, "IDS_ONLINE_REWARD_TAKE");
    claimedNumber = number;
    isEvent ? NRMsgFunc1::SendClaimEventRechargeReward(number) : NRMsgFunc1::SendClaimRechargeReward(number);
}

void RechargePage::flushRechargeRewardCell() {
    if (claimedNumber < 1 || claimedNumber > std::ssize(tiers())) return;
    tiers()[claimedNumber - 1].hasClaimed = true;
    showTiers(true);
}
