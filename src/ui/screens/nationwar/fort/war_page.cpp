/*
 * Shows the defence while war is on and sends repairs, silver for the super fire and orders for
 * mercenaries. A status fills the page and the members; countSecond() then runs the two countdowns
 * by itself until a reply or a new status sets them again. All three payments go through
 * askForAmount(), whose dialog stays open until a reply, a cancel or a failed check closes it.
 * Once the status reports no strength left in the wall, refusesAsFallen() stops the actions that
 * cost something.
 */
#include "ui/screens/nationwar/fort/war_page.h"

#include "data/global_config.h"
#include "data/models/hero.h"
#include "net/requests/nationwar.h"
#include "ui/common/notices/help.h"
#include "ui/common/typing/number_pad.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/nationwar/command/command_room.h"
#include "ui/screens/nationwar/fort/gifts.h"
#include "ui/screens/nationwar/fort/views.h"
#include "wire/nationwar.h"

namespace nationwar {

namespace {

constexpr const char* AMOUNT_VIEW = "war/navrelUI_events_war_prepare_defense_upgrade_amount.csb";
constexpr const char *CHARGE_BOX = "panel_firepower_1", *FIRING_BOX = "panel_firepower_2";

int firingSeconds() {
    return NRGlobalConfig::GetConfigValue("nation_war_power_fire_last_time");
}

}  // namespace

const ButtonTable<WarPage> WarPage::buttons = {
    {"button_details", &WarPage::enterCommandRoom},
    {"button_repair_firePower", &WarPage::SuperFireByCoin},
    {"button_quick_repair", [](WarPage& page) { page.repairWallByNticket(Currency::gold); }},
    {"button_repair", [](WarPage& page) { page.repairWallByNticket(Currency::silver); }},
    {"button_onwar_repairwall_info", &WarPage::explainRepair},
    {"button_onwar_superfire_info", &WarPage::explainSuperFire},
};

// A hiring that succeeds has no more to do here than to close the dialog.
const ReplyTable<WarPage> WarPage::replies = {
    on<wire::HireArmyResult>(&WarPage::closeAmountDialog),
    on<wire::RepairCityDefenseInWarResult>(&WarPage::flushOnWarDurable, &WarPage::repairRefused),
    on<wire::EnhanceAttackResult>(&WarPage::flushOnWarGun, &WarPage::refused),
};

WarPage::WarPage(UIBasicLayer& fort) : ScreenPart(fort) {
    use(buttons, replies);
}

Widget* WarPage::view() const {
    return screen.getViewRoot(WAR_VIEW);
}

// The members come first, because the drawing methods read them: showWall() needs m_maxHp,
// showCharge() needs m_maxPowerAttack, and showTimers() needs the state and both countdowns.
void WarPage::openOnGoingWarPanel(Widget* page, const wire::GetCityPrepareStatusResult& status) {
    m_hasFallen = status.current_hp <= 0;
    m_maxHp = status.max_hp;
    m_maxPowerAttack = status.max_power_attack;
    m_superFire = SuperFire(status.power_attack_status);
    m_repairSecondsLeft = status.dis_to_refresh_hp_pool;
    m_superFireSecondsLeft = superFireSecondsLeft(m_superFire, status.dis_to_power_attack_end).value_or(0);

    // The bonus counts while the super fire is firing: an attack of 500 with 200 extra shows 700
    // then, and 500 in the other states.
    const int64_t extraAttack = m_superFire == SuperFire::firing ? status.extra_attack_in_war : 0;
    ui::setPhrase(page, "text_fort", "TIP_COUNTRY_WAR_PREPARE_UPDATE_FORT");
    ui::setNumber(page, "panel_attack/label_derable_num", sumOf(status.attack, extraAttack));
    ui::setNumber(page, "panel_repair/label_num", status.can_add_hp_in_war);
    ui::setPhrase(page, "panel_repair/label_content", "IDS_RECOVERY_TIP", {{"[time]", repairLoopMinutes()}});
    showWall(status.current_hp);
    showCharge(status.power_attack_pool);
    showTimers();
}

// Expects one call a second. Each countdown stops at 0 and the state isn't changed here, so the
// boxes don't switch by themselves when the time runs out. While the page is closed nothing is
// counted; opening it sets both figures again.
void WarPage::countSecond() {
    if (!view()) return;
    for (int64_t* seconds : {&m_repairSecondsLeft, &m_superFireSecondsLeft})
        if (*seconds > 0) --*seconds;
    showTimers();
}

void WarPage::showWall(int64_t hp) {
    showFund(ui::find(view(), "panel_durable"), "label_derable_num", "progressbar_lever", hp, m_maxHp);
}

void WarPage::showCharge(int64_t pool) {
    Widget* box = ui::find(view(), CHARGE_BOX);
    showFund(box, "label_re_0", "progressbar_shipp", pool, m_maxPowerAttack);
    ui::setOutline(box, "label_re_0", 4);
}

// One box is visible at a time. Firing shows the firing box; charging and cooling share the other,
// where cooling swaps the description for the time left.
void WarPage::showTimers() {
    Widget* repair = ui::find(view(), "panel_repair");
    ui::setText(repair, "label_re_0", ui::minuteText(m_repairSecondsLeft % ui::HOUR));
    ui::placeAfter(repair, "label_re_0", "label_re");

    Widget *charge = ui::find(view(), CHARGE_BOX), *firing = ui::find(view(), FIRING_BOX);
    ui::show(charge, "", m_superFire != SuperFire::firing);
    ui::show(firing, "", m_superFire == SuperFire::firing);
    ui::show(charge, {"label_time", "label_firepowered"}, m_superFire == SuperFire::coolingDown);
    ui::show(charge, "label_content", m_superFire != SuperFire::coolingDown);
    for (Widget* box : {charge, firing})
        ui::setText(box, "label_time", ui::minuteText(m_superFireSecondsLeft % ui::HOUR));
    // The bar shows the time left out of the full length of the firing, so it runs down towards
    // empty.
    ui::setProgress(firing, "progressbar_shipp", m_superFireSecondsLeft, firingSeconds());
}

void WarPage::explainRepair() {
    const std::string text = ui::phrase("TIP_COUNTRY_WAR_REPAIR_INFO");
    ui::flushInfoBtnView(
        screen, "TIP_COUNTRY_WAR_REPAIR_INFO_TITLE", ui::fill(text, {{"[time]", repairLoopMinutes()}}));
}

void WarPage::explainSuperFire() {
    const std::string text = ui::phrase("IDS_SUPER_TIP_DESC");
    const int cooling = NRGlobalConfig::GetConfigValue("nation_war_power_fire_cooldown_time");
    ui::flushInfoBtnView(
        screen, "IDS_SUPER_TIP_TITLE", ui::fill(text, {{"[time]", firingSeconds()}, {"[num]", cooling}}));
}

// Returns true when the caller must stop; the player has then been told and an open dialog is
// closed.
bool WarPage::refusesAsFallen() {
    if (!m_hasFallen) return false;
    UIInform::openViewAutoClose(screen, "TIP_COUNTRY_WAR_CITY_HAVE_FAILED");
    closeAmountDialog();
    return true;
}

// The amount belongs to this one dialog, which waits for the server's yes: after a no it can be sent again.
void WarPage::askForAmount(const AmountQuestion& question, AmountTyped confirmed) {
    // All three questions use the same view, so a former one has to go before the next is opened.
    closeAmountDialog();
    Widget* dialog = screen.openView(AMOUNT_VIEW);
    Widget* label = ui::find(dialog, AMOUNT_LABEL);
    question.showIn(dialog);
    // Shared by the number pad, which writes it, and the yes button, which reads it; both outlive
    // this method. It starts at 0, so a yes with nothing typed reaches the check for amounts below
    // 1.
    const auto amount = std::make_shared<int64_t>(0);
    // Wraps each button with the check for a fallen city, because the city can fall while the
    // dialog is open. This helper borrows locals and is used up before the method ends; the inner
    // handler stays, so it copies what it needs.
    const auto onTap = [&](const char* name, std::function<void()> then) {
        ui::onTap(dialog, name, [this, then] {
            if (!refusesAsFallen()) then();
        });
    };
    onTap(AMOUNT_LABEL,
        [=, this] { ui::showNumpad(screen, label, [amount](int64_t typed) { *amount = typed; }); });
    onTap("button_yes", [amount, confirmed] { confirmed(*amount); });
    onTap("button_no", [this] { closeAmountDialog(); });
}

void WarPage::closeAmountDialog() {
    screen.closeView(AMOUNT_VIEW);
}

void WarPage::tellNothingTyped(const char* text) {
    closeAmountDialog();
    UIManager::ShowTips(text);
}

// The room gets the purchase as a callback. BuyMercenary() makes no check of its own, but the taps
// in its dialog do.
void WarPage::enterCommandRoom() {
    if (!refusesAsFallen()) openCommandRoom(screen, [this] { BuyMercenary(); });
}

void WarPage::SuperFireByCoin() {
    if (refusesAsFallen()) return;
    askForAmount(AmountQuestion::ofSuperFire(), [this](int64_t coins) {
        if (coins < 1) return tellNothingTyped(NO_SILVER_TYPED);
        request::onWaringEnhanceAttack(hero().lastCityId, coins, &screen);
    });
}

void WarPage::repairWallByNticket(Currency currency) {
    if (refusesAsFallen()) return;
    const bool inGold = currency == Currency::gold;
    // A player without gold is told so before any dialog opens. Silver isn't checked here; its
    // shortage comes back as a refusal and is handled in repairRefused().
    if (inGold && hero().golds() <= 0) return UIInform::openConfirmYes(screen, "TIP_SAIL_WAR_LAND_N_NULL");
    askForAmount(AmountQuestion::ofRepair(currency), [=, this](int64_t amount) {
        if (amount < 1)
            return tellNothingTyped(inGold ? "TIP_COUNTRY_WAR_ONWAR_N_AT_LEAST" : NO_SILVER_TYPED);
        request::onWaringRepairDefense(int(currency), amount, &screen);
    });
}

void WarPage::BuyMercenary() {
    askForAmount(AmountQuestion::ofMercenaries(), [this](int64_t coins) {
        // Unlike the other two payments, this leaves the dialog open, so an amount can still be
        // typed.
        if (coins < 1) return UIManager::ShowTips(NO_SILVER_TYPED);
        request::warHiredArmy(hero().nation, coins, &screen);
    });
}

void WarPage::flushOnWarDurable(const wire::RepairCityDefenseInWarResult& reply) {
    closeAmountDialog();
    thankForGift(screen, reply.obtain_score);
    // The server's time replaces the local count, which may have drifted since the last status.
    m_repairSecondsLeft = reply.remain_time;
    showWall(reply.defense);
}

void WarPage::flushOnWarGun(const wire::EnhanceAttackResult& reply) {
    closeAmountDialog();
    thankForGift(screen, reply.obtain_score);
    // A reply in the charging state has no countdown, so the former one is kept.
    m_superFireSecondsLeft =
        superFireSecondsLeft(SuperFire(reply.status), reply.dis_to_end).value_or(m_superFireSecondsLeft);
    showCharge(reply.power_attack_pool);
}

// The request comes back with the code, which tells the currency that was offered. A shortage of
// silver opens the question about silver; the same code for gold goes to refused(), which has no
// notice for it.
void WarPage::repairRefused(int code, const wire::RepairCityDefenseInWar& asked) {
    constexpr int TOO_POOR = 5;
    if (code == TOO_POOR && Currency(asked.type) == Currency::silver)
        return UIInform::openSilverNotEnoughYesOrNo();
    refused(code);
}

void WarPage::refused(int code) {
    tellGiftRefused(screen, code);
}

}  // namespace nationwar
