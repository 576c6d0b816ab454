// The bonus centre: six tabs of rewards beside their pages. The answer to the city's question about the
// player's address opens it. Opening a tab asks the server anew, and BonusData announces the answer.
#include "app/global_config.h"
#include "data/models/bonus.h"
#include "net/protocol.h"
#include "net/requests/senders.h"
#include "ui/common/details/good_info.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/tables.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/rewards/day_calendar.h"
#include "ui/screens/rewards/online_page.h"
#include "ui/screens/rewards/recharge_page.h"

class UIBonusList : public IUIBase {
    struct Tab {
        const char *button, *page;
        bool (*isOffered)();
        void (UIBonusList::*open)();
    };

    static constexpr const char* TAB_LIST = "listview_two_butter";
    static constexpr const char* DAILY_POINT = "button_onlinereward/image_unread_2";
    static constexpr const char* ONLINE_POINT = "button_Limitedreward/image_unread_2";
    static const Tab TABS[6];
    static const ButtonTable<UIBonusList> buttons;
    static const EventTable<UIBonusList> events;

    std::optional<DayCalendar> calendar;
    std::optional<OnlineRewardPage> online;
    std::optional<RechargePage> recharge;  // while one of its two tabs is on show

    static BonusData& bonus() { return BonusData::getInstance(); }

    void OnPreInit() override { NREventManager::PushEvent(EVT_BONUS_LIST_SET_REF_NODE); }

    void OnShow() override;

    void OnHide() override {
        recharge.reset();
        NREventManager::PushEvent(EVT_BONUS_LIST_UNSET_REF_NODE);
    }

    static void removeTab(List& list, const Tab& tab);
    void OnLeftButton(const Tab& chosen);
    ExplainThing explainer();

    void OnActivityBonus();

    void askAboutVerification() { NRMsgFunc1::SendGetEmailVerifiedInfo(this); }

    void OnVerificationReward();

    void openCalendar() { NRMsgFunc1::SendGetDailyReward(false); }

    void OnDailyReward();

    void RemoveDailyPoint() { ui::hide(m_mainWidget, DAILY_POINT); }

    void openOnlineRewards() {
        bonus().isInCity = false;
        NRMsgFunc1::SendGetOnlineRewardList();
    }

    void OnOnLineReward();

    void ClaimOnlineReward() {
        ui::hide(m_mainWidget, ONLINE_POINT);
        bonus().isInCity = false;
        online->ClaimOnlineReward();
    }

    void openAllTimeRecharges() { recharge.emplace(*this, RechargePage::Kind::allTime, explainer()); }

    void openEventRecharges() { recharge.emplace(*this, RechargePage::Kind::event, explainer()); }
};

const UIBonusList::Tab UIBonusList::TABS[] = {
    {"button_guilds", "panel_bonus", [] { return !bonus().isFirstActivityBonus; },
        &UIBonusList::OnActivityBonus},
    {"button_verification", "panel_verification", [] { return !bonus().isGetVerifiedReward; },
        &UIBonusList::askAboutVerification},
    {"button_onlinereward", "panel_dailyreward", [] { return true; }, &UIBonusList::openCalendar},
    {"button_Limitedreward", "panel_onlinereward", [] { return true; }, &UIBonusList::openOnlineRewards},
    {"button_membership", "panel_rechargereward",
        [] { return NRGlobalConfig::GetConfigValue("recharge_total_status") == 1; },
        &UIBonusList::openAllTimeRecharges},
    {"button_bonus", "panel_rechargereward",
        [] { return NRGlobalConfig::GetConfigValue("recharge_event_status") == 1; },
        &UIBonusList::openEventRecharges},
};

const ButtonTable<UIBonusList> UIBonusList::buttons = {
    {"button_close", &UIBonusList::CloseMe},
    {"button_verify_reward", [](UIBonusList& list) { protocol().getEmailVerifiedReward(&list); }},
    {"button_verfi_your_account", [](UIBonusList&) { UIManager::PushUI(_UI_ACCOUNT_MAIL); }},
};

const EventTable<UIBonusList> UIBonusList::events = {
    {EVT_EMAIL_VERIFY_INFO_RECEIVED, &UIBonusList::OnVerificationReward},
    {EVT_DAILY_REWARD_RECEIVED, &UIBonusList::OnDailyReward},
    {EVT_DAILY_REWARD_POINT_CLEAR, &UIBonusList::RemoveDailyPoint},
    {EVT_ONLINE_REWARD_LIST, &UIBonusList::OnOnLineReward},
    {EVT_ONLINE_REWARD_CLAIMED, &UIBonusList::ClaimOnlineReward},
    {EVT_ONLINE_REWARD_CLAIM_FAILED, [](UIBonusList& list) { list.online->ClaimOnlineRewardFail(); }},
};

// With the divider behind it.
void UIBonusList::removeTab(List& list, const Tab& tab) {
    const int place = list.indexOf(ui::find(&list, tab.button));
    if (place < 0) return;
    if (list.item(place + 1) && !as<Button>(list.item(place + 1))) list.remove(place + 1);
    list.remove(place);
}

void UIBonusList::OnShow() {
    calendar.emplace(*this, ui::find(m_mainWidget, "panel_dailyreward"), explainer(),
        [] { NRMsgFunc1::SendGetDailyReward(true); });
    online.emplace(*this, ui::find(m_mainWidget, "panel_onlinereward"), OnlineRewardPage::Setup{});
    use(buttons, events);
    ui::show(m_mainWidget, DAILY_POINT, bonus().isCanGetDailyRewaed);
    ui::show(m_mainWidget, ONLINE_POINT, bonus().isCanGetReward);

    List* list = ui::find<List>(m_mainWidget, TAB_LIST);
    for (const Tab& tab : TABS) {
        ui::onTap(list, tab.button, [this, &tab] { OnLeftButton(tab); });
        if (list && !tab.isOffered()) removeTab(*list, tab);
    }
    OnLeftButton(*std::ranges::find_if(TABS, [](const Tab& tab) { return tab.isOffered(); }));
}

void UIBonusList::OnLeftButton(const Tab& chosen) {
    SIDE_TABS.choose(ui::find(m_mainWidget, TAB_LIST), chosen.button);
    for (const Tab& tab : TABS) ui::hide(m_mainWidget, tab.page);
    ui::show(m_mainWidget, chosen.page);
    online->stopClock();
    recharge.reset();
    (this->*chosen.open)();
}

ExplainThing UIBonusList::explainer() {
    return [this](const ThingAmount& thing) {
        if (thing.kind == ThingKind::ship || thing.kind == ThingKind::special)
            ui::openGoodInfo(*this, thing.kind, thing.id);
        else
            UIManager::ShowItemInfo(thing.id, int(thing.kind));
    };
}

void UIBonusList::OnActivityBonus() {
    Widget* page = ui::find(m_mainWidget, "panel_bonus");
    ui::setDict(page, "label_bonus_content_1", "TIP_N_ACTIVITY_BONUS_CONTENT_1");
    ui::setDict(page, "label_bonus_content_2", "TIP_N_ACTIVITY_BONUS_CONTENT_2");
    ui::setDict(page, "panel_item_1/label_reward_num", "TIP_N_ACTIVITY_BONUS_CONTENT_3");
}

void UIBonusList::OnVerificationReward() {
    Widget* page = ui::find(m_mainWidget, "panel_verification");
    ui::show(page, "panel_pass", bonus().verifyAuthenticated);
    ui::setDesc(page, "label_content_1", "TIP_VERTIFY_PASS_GET_REWARD_CONTENT");
    ui::setCount(page, "label_vertify_num", bonus().verifyAddGolds);
    ui::show(page, "panel_nopass", !bonus().verifyAuthenticated);
    ui::setDesc(page, "label_vertify_content_1", "TIP_VERTIFY_NO_PASS_CONTENT_1");
    ui::setDesc(page, "label_vertify_content_2", "TIP_VERTIFY_NO_PASS_CONTENT_2");
    ui::setCount(page, "label_reward_num", bonus().verifyAddGolds);
}

void UIBonusList::OnDailyReward() {
    const BonusData& told = bonus();
    calendar->show({told.totalContinuousDays, told.hasContinuousReward, told.nextGetTime, told.serverTime},
        told.isGetDailyReward);
}

void UIBonusList::OnOnLineReward() {
    OnlineRewards list{bonus().onlineTime, bonus().onlineRewardResetTime, {}};
    for (const OnlineRewardInfo& reward : bonus().onlineRewards) list.statuses.push_back(reward.status);
    online->show(std::move(list));
}

static const Window<UIBonusList> bonusListWindow(_UI_BONUS_LIST);
