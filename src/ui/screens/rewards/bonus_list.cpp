// The bonus centre: six tabs of rewards beside their pages. Opening a tab asks the server anew.
#include "core/doors/offers.h"
#include "core/scene_tags.h"
#include "data/global_config.h"
#include "data/models/bonus.h"
#include "net/requests/account.h"
#include "net/requests/rewards.h"
#include "ui/common/details/good_info.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/reference_root.h"
#include "ui/screens/rewards/day_calendar.h"
#include "ui/screens/rewards/online_page.h"
#include "ui/screens/rewards/recharge_page.h"
#include "ui/screens/rewards/windows.h"
#include "wire/account.h"
#include "wire/rewards.h"

// Shows one reward page at a time and routes the server's answers to the object that draws it.
// OnShow creates the calendar and the online page, connects the tabs, removes those not on offer
// and opens the first that is. From then on OnLeftButton is the way from tab to tab: it swaps the
// pages, stops what the last tab left running and calls the open method of the new one. Most of
// those send a request, whose answer comes back through the replies table. The calendar and the
// online page outlast a change of tab, while the recharge page is rebuilt.
class UIBonusList : public IUIBase {
    // One row ties a tab's button to its page, to the test whether it is offered, and to the
    // method that fills the page. The test is made in OnShow, so a change of the bonus data shows
    // at the next opening.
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
    static const ReplyTable<UIBonusList> replies;

    // Both are filled in OnShow before the reply table is put to use, so the reply methods reach
    // through them without a check.
    std::optional<DayCalendar> calendar;
    std::optional<OnlineRewardPage> online;
    std::optional<RechargePage> recharge;  // while one of its two tabs is on show

    static const BonusData& bonus() { return BonusData::getInstance(); }

    std::optional<ReferenceRoot> root;  // windows open inside the city, not above it

    void OnPreInit() override { root.emplace(screenOf(SCENE_TAG::city)); }

    void OnShow() override;

    void OnHide() override {
        recharge.reset();
        root.reset();
    }

    static void removeTab(List& list, const Tab& tab);
    void OnLeftButton(const Tab& chosen);
    ExplainThing explainer();

    void OnActivityBonus();

    void askAboutVerification() { request::getEmailVerifiedInfo(wished(this)); }

    void OnVerificationReward(const wire::GetEmailVerifiedInfoResult& account);

    // false asks for the state alone; the claim callback given to the calendar in OnShow sends
    // true. Both answers arrive in OnDailyReward.
    void openCalendar() { request::getDailyReward(false, wished(this)); }

    // The answer comes with the request it belongs to. Only the answer to a claim takes the mark
    // off the tab, while the calendar needs both to tell a fresh claim from a plain look.
    void OnDailyReward(const wire::GetDailyRewardResult& status, const wire::GetDailyReward& asked) {
        if (asked.is_claim) ui::hide(m_mainWidget, DAILY_POINT);
        calendar->show(status, asked);
    }

    void openOnlineRewards() { online->open(); }

    void OnOnLineReward(const wire::GetOnlineRewardListResult& list) { online->show(list); }

    void ClaimOnlineReward() {
        ui::hide(m_mainWidget, ONLINE_POINT);
        online->ClaimOnlineReward();
    }

    void ClaimOnlineRewardFail(int code) { online->ClaimOnlineRewardFail(code); }

    void openAllTimeRecharges() { recharge.emplace(*this, RechargePage::Kind::allTime, explainer()); }

    void openEventRecharges() { recharge.emplace(*this, RechargePage::Kind::event, explainer()); }
};

// The order counts, since OnShow opens the first tab on offer. The two tabs in the middle are
// offered unconditionally, so there is one to open even when the other four are gone. The last two
// share a page.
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
    {"button_verify_reward", [](UIBonusList& list) { request::getEmailVerifiedReward(&list); }},
    {"button_verfi_your_account", [](UIBonusList&) { UIManager::PushUI(_UI_ACCOUNT_MAIL); }},
};

const ReplyTable<UIBonusList> UIBonusList::replies = {
    on<wire::GetEmailVerifiedInfoResult>(&UIBonusList::OnVerificationReward),
    on<wire::GetDailyRewardResult>(&UIBonusList::OnDailyReward),
    on<wire::GetOnlineRewardListResult>(&UIBonusList::OnOnLineReward),
    onDone<wire::ClaimOnlineRewardResult>(
        &UIBonusList::ClaimOnlineReward, &UIBonusList::ClaimOnlineRewardFail),
};

// With the divider behind it.
void UIBonusList::removeTab(List& list, const Tab& tab) {
    // The divider goes first, because removing the tab would move it down by one. With the tab at
    // 2 and its divider at 3, item 3 is removed and then item 2. If the next item is itself a
    // button, or there is none, only the tab goes.
    const int place = list.indexOf(ui::find(&list, tab.button));
    if (place < 0) return;
    if (list.item(place + 1) && !as<Button>(list.item(place + 1))) list.remove(place + 1);
    list.remove(place);
}

void UIBonusList::OnShow() {
    // The pages must exist before OnLeftButton runs at the end of this method, since it stops the
    // online page's clock.
    calendar.emplace(*this, ui::find(m_mainWidget, "panel_dailyreward"), explainer(),
        [this] { request::getDailyReward(true, this); });
    online.emplace(*this, ui::find(m_mainWidget, "panel_onlinereward"), OnlineRewardPage::Setup{});
    use(buttons, replies);
    ui::show(m_mainWidget, DAILY_POINT, bonus().isCanGetDailyReward);
    ui::show(m_mainWidget, ONLINE_POINT, bonus().isCanGetReward);

    List* list = ui::find<List>(m_mainWidget, TAB_LIST);
    for (const Tab& tab : TABS) {
        // The reference to tab may be kept in the handler because TABS is static and outlives the
        // window.
        ui::onTap(list, tab.button, [this, &tab] { OnLeftButton(tab); });
        if (list && !tab.isOffered()) removeTab(*list, tab);
    }
    OnLeftButton(*std::ranges::find_if(TABS, [](const Tab& tab) { return tab.isOffered(); }));
}

void UIBonusList::OnLeftButton(const Tab& chosen) {
    TAB_CAPTIONS.choose(ui::find(m_mainWidget, TAB_LIST), chosen.button);
    // Hiding every page first and showing the chosen one last matters for the two recharge tabs:
    // hidden after the show, their common page would vanish on account of the other tab.
    for (const Tab& tab : TABS) ui::hide(m_mainWidget, tab.page);
    ui::show(m_mainWidget, chosen.page);
    // The online page lives on behind other tabs, so its clock has to be stopped by hand; opening
    // its tab calls open again. The recharge page is destroyed instead, before the open method may
    // create a new one.
    online->stopClock();
    recharge.reset();
    (this->*chosen.open)();
}

// Ships and specials have a view of their own, opened on this window; the other kinds go to the
// general item info.
ExplainThing UIBonusList::explainer() {
    return [this](const ThingAmount& thing) {
        if (thing.kind == ThingKind::ship || thing.kind == ThingKind::special)
            ui::openGoodInfo(*this, thing.kind, thing.id);
        else
            UIManager::ShowItemInfo(thing.id, int(thing.kind));
    };
}

// This page has fixed texts and needs no answer from the server.
void UIBonusList::OnActivityBonus() {
    Widget* page = ui::find(m_mainWidget, "panel_bonus");
    ui::setPhrase(page, "label_bonus_content_1", "TIP_N_ACTIVITY_BONUS_CONTENT_1");
    ui::setPhrase(page, "label_bonus_content_2", "TIP_N_ACTIVITY_BONUS_CONTENT_2");
    ui::setPhrase(page, "panel_item_1/label_reward_num", "TIP_N_ACTIVITY_BONUS_CONTENT_3");
}

// Both panels are filled whatever the state, and authenticated decides which one is seen. An
// answer that comes after a change of tab only alters children of the hidden page and does not
// bring it to the front.
void UIBonusList::OnVerificationReward(const wire::GetEmailVerifiedInfoResult& account) {
    Widget* page = ui::find(m_mainWidget, "panel_verification");
    ui::show(page, "panel_pass", account.authenticated);
    ui::setPhrase(page, "label_content_1", "TIP_VERTIFY_PASS_GET_REWARD_CONTENT");
    ui::setCount(page, "label_vertify_num", account.addGolds);
    ui::show(page, "panel_nopass", !account.authenticated);
    ui::setPhrase(page, "label_vertify_content_1", "TIP_VERTIFY_NO_PASS_CONTENT_1");
    ui::setPhrase(page, "label_vertify_content_2", "TIP_VERTIFY_NO_PASS_CONTENT_2");
    ui::setCount(page, "label_reward_num", account.addGolds);
}

static const Window<UIBonusList> bonusListWindow(_UI_BONUS_LIST);
