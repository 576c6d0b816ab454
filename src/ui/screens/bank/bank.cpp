/*
 * Runs the bank's screen, where the player picks an account and a tab. Choosing an account empties
 * m_account and rebuilds the tabs; choosing a tab closes the pages, then either opens the new one
 * or asks the server first. The answer comes to accountTold, which refills m_account, settles
 * whether this city allows the safe box, and only then opens the page.
 */
#include "ui/screens/bank/bank.h"

#include <utility>

#include "core/doors/places.h"
#include "core/doors/store.h"
#include "data/models/hero.h"
#include "net/requests/bank.h"
#include "ui/common/base_replies.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/common/money/purse_strip.h"
#include "ui/common/notices/help.h"
#include "ui/framework/levels.h"
#include "ui/framework/lists.h"
#include "ui/scenes/places.h"
#include "ui/scenes/scene_loader.h"
#include "wire/bank.h"

namespace {

constexpr const char* BANK_FRAME = "bank/navrelUI_bank.csb";
constexpr const char* PAGE_TABS = "listview_two_butter";

// By UIBank::Tab.
constexpr struct PageTab {
    // The button's name links a row to the table of handlers. The order of the rows must stay that
    // of Tab, since the enum's value is used as an index both to mark the chosen tab and to drop
    // the insurance.
    const char *button, *caption;
} BANK_PAGES[] = {
    {"button_coins_personal", "TIP_BANK_LEFT_LISTVIEW_BUTTON_CURRENCY"},
    {"button_insurance", "TIP_BANK_LEFT_LISTVIEW_BUTTON_INSURANCE"},
    {"button_safe", "TIP_BANK_SAFEINFO_TITLE"},
    {"button_sccess_log", "IDS_BANK_LOG"},
};

}  // namespace

// Handlers are found by widget name. The names of the four tabs aren't fixed in the frame:
// changeMainButtonState gives them to the list's buttons.
const ButtonTable<UIBank> UIBank::buttons = {
    {"button_back", &UIBank::button_callBack},
    {"button_silver", [](UIBank&) { doors::store(StorePage::silver); }},
    {"button_gold", [](UIBank&) { doors::store(StorePage::gold); }},
    {"button_info", help("TIP_BANK_GUILD_TITME_INFO_TITLE", "TIP_BANK_GUILD_TITME_INFO_CONTENT")},
    {"button_bank_info_0", help("IDS_BANK_MAX", "TIP_MAX_WITHDRAWALS_02", "TIP_MAX_WITHDRAWALS")},
    {"button_bank_info",
        help("TIP_BANK_MONENY_INFO_TITLE", "TIP_BANK_MONENY_INFO_CONTENT", "TIP_BANK_SAVE_COIN_INFO")},
    {"button_fee_info", help("TIP_BANK_HOSTILE_STATES_COST_FEE_TITLE", "TIP_BANK_HOSTILE_STATES_COST_FEE")},
    {"button_safe_info",
        help("TIP_BANK_SAFEINFO_TITLE", "TIP_BANK_SAFEINFO_CONTENT", "TIP_BANK_SAVE_GOOD_INFO")},
    {"button_forInsure_info",
        help("TIP_BANK_INSURANCE_QUESTION_TITLE", "TIP_BANK_INSURANCE_QUESTION_CONTENT")},
    {"button_personal", [](UIBank& bank) { bank.chooseAccount(true, Tab::currency); }},
    {"button_guild", [](UIBank& bank) { bank.chooseAccount(false, Tab::currency); }},
    {"button_coins_personal", [](UIBank& bank) { bank.chooseTab(Tab::currency); }},
    {"button_insurance", [](UIBank& bank) { bank.chooseTab(Tab::insurance); }},
    {"button_safe", [](UIBank& bank) { bank.chooseTab(Tab::safeBox); }},
    {"button_sccess_log", [](UIBank& bank) { bank.chooseTab(Tab::log); }},
};

const ReplyTable<UIBank> UIBank::replies = {
    on<wire::GetBankInfoResult>(&UIBank::accountTold, &UIBank::accountRefused),
};

RefPtr<UIBank> UIBank::createBank() {
    return make<UIBank>();
}

bool UIBank::init() {
    if (!UIBasicLayer::init() || !openView(BANK_FRAME)) return false;
    use(buttons, ui::baseReplies, replies);
    setUIType(UI_VIEW_TYPE::bank);
    initStatic();
    return true;
}

Widget* UIBank::frame() const {
    return getViewRoot(BANK_FRAME);
}

void UIBank::initStatic() {
    add(UIChatHint::createHint(), Level::bar);
    ui::showPurse(ui::find(frame(), "panel_currency_own"));
    // The tab is the one given to the constructor, so the way in through the insurance door starts
    // there, always with the player's own account.
    chooseAccount(true, m_iLeftTab);
}

// A guild can't be insured.
void UIBank::changeMainButtonState() {
    TAB_CAPTIONS.choose(
        ui::find(frame(), "listview_butter"), m_account.isPersonal ? "button_personal" : "button_guild");
    std::vector<PageTab> pages(std::begin(BANK_PAGES), std::end(BANK_PAGES));
    // Erasing index 1 moves the safe box and the log up in the guild's list. That does no harm,
    // because buttons are looked up by name afterwards, not by position.
    if (!m_account.isPersonal) pages.erase(pages.begin() + int(Tab::insurance));
    // Shows the list again in case accountRefused has hidden it for a player without a guild.
    ui::show(frame(), PAGE_TABS);
    ui::fillList(frame(), PAGE_TABS, pages, [](Widget* button, const PageTab& page) {
        button->setName(page.button);
        ui::setPhrase(button, "", page.caption);
    });
}

void UIBank::changeLeftButtonState() {
    TAB_CAPTIONS.choose(ui::find(frame(), PAGE_TABS), BANK_PAGES[int(m_iLeftTab)].button);
    opposedCitySafeBtn();
}

void UIBank::opposedCitySafeBtn() {
    constexpr Colour BARRED = {166, 166, 166};
    // The grey button still takes a press; refusesTab then turns it away with a notice.
    if (!m_bSafeBoxAllowed) ui::setColour(frame(), "button_safe", BARRED);
}

void UIBank::opposedCity(const wire::GetBankInfoResult& info) {
    m_bSafeBoxAllowed = mayUseSafeBox(hero().curCityAreaId, info.useSudanProp, info.friendValue);
    changeLeftButtonState();
}

void UIBank::chooseAccount(bool isPersonal, Tab tab) {
    // Drops the old figures and sets isKnown to false, which makes chooseTab fetch the account
    // whichever tab is wanted.
    m_account = {.isPersonal = isPersonal};
    // Must precede chooseTab, which marks a button in the list that is rebuilt here.
    changeMainButtonState();
    chooseTab(tab);
}

bool UIBank::refusesTab(Tab tab) {
    // The flag starts as true, so until the first answer the safe box can be chosen in any city.
    if (tab != Tab::safeBox || m_bSafeBoxAllowed) return false;
    UIInform::openViewAutoClose(*this, "TIP_BANK_OPPOSEDCITY_CAN_NOT_ENTER_SAFE");
    return true;
}

// The balance is fetched anew each time. An account that could not be fetched is asked for again.
void UIBank::chooseTab(Tab tab) {
    // Checked before anything changes, so a refused press leaves the present page open.
    if (refusesTab(tab)) return;
    m_iLeftTab = tab;
    changeLeftButtonState();
    m_currency.close();
    m_insurance.close();
    m_safe.close();
    m_log.close();
    // The page stays closed until accountTold opens it. With a known account, the other three tabs
    // open directly below.
    if (tab == Tab::currency || !m_account.isKnown)
        return request::getBankInfo(m_account.isPersonal, wished(this));
    openPage();
}

void UIBank::openPage() {
    switch (m_iLeftTab) {
        case Tab::currency: return m_currency.flushMyCoinGold();
        case Tab::insurance: return m_insurance.enterInsuranceModule();
        case Tab::safeBox: return m_safe.open();
        case Tab::log: return m_log.open(m_account.isPersonal);
    }
}

void UIBank::accountTold(const wire::GetBankInfoResult& info, const wire::GetBankInfo& asked) {
    // Drops a late answer about the account that the player has switched away from in the
    // meantime.
    if (bool(asked.isPersonal) != m_account.isPersonal) return;
    // Assigned in place, because the pages were constructed with this very member.
    m_account = BankAccount::of(info, m_account.isPersonal);
    m_insurance.hear(info);
    // Must come before refusesTab, which reads the flag that this sets.
    opposedCity(info);
    // The switch to the currency tab asks the server once more. It can't go round in circles, as
    // refusesTab only ever refuses the safe box.
    if (refusesTab(m_iLeftTab)) return chooseTab(Tab::currency);  // it was chosen before the city's answer
    openPage();
}

void UIBank::accountRefused(const Reply& reply) {
    constexpr int NO_GUILD = 1;
    const auto* asked = wire::as<wire::GetBankInfo>(reply.request);
    // Handles one case only: the guild's account was asked for, is still the chosen one, and
    // failed with code 1. Other failures return here with isTold untouched.
    if (reply.failed != NO_GUILD || !asked || asked->isPersonal || m_account.isPersonal) return;
    m_safe.close();
    // Without a guild there is nothing to page through. Choosing an account brings the tabs back.
    ui::hide(frame(), PAGE_TABS);
    m_currency.showHaveNoGuild();
    reply.isTold = true;
}

std::function<void(UIBank&)> UIBank::help(const char* title, const char* text, const char* guildText) {
    // The account is looked at when the button is pressed, not when the table is built. The texts
    // are captured as bare pointers, so they must live as long as the table, as string literals
    // do.
    return [=](UIBank& bank) {
        // Without a text for the guild both accounts show the same one. For button_bank_info_0 the
        // guild's is TIP_MAX_WITHDRAWALS, the player's TIP_MAX_WITHDRAWALS_02.
        const bool isGuilds = guildText && !bank.m_account.isPersonal;
        ui::flushInfoBtnView(bank, title, isGuilds ? guildText : text);
    };
}

static const Place bankPlace(SCENE_TAG::bank, &UIBank::createBank);
// Goes to the same place as the bank, but hands over its own factory so that the screen begins on
// the insurance tab.
static const Hang insurance(doors::insurance, [] {
    NRSceneLoader::changeToSceneByTag(SCENE_TAG::bank, [] { return make<UIBank>(UIBank::Tab::insurance); });
});
