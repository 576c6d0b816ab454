/*
 * Shows the four funds of the preparation and takes gifts to them. Three take silver through the
 * number pad, the depot takes gold through its own dialog, and both ways meet in
 * costResultPanle(), which asks for a yes before the request is sent. The replies redraw the fund
 * concerned: the wall and the guns from the figures in the reply, the depot from the figures kept
 * here. The drawing methods look the page up through view(), so it must be open before
 * openPrepareDefendPanel() runs.
 */
#include "ui/screens/nationwar/fort/prepare_page.h"

#include "data/global_config.h"
#include "data/models/hero.h"
#include "engine/ui/theme.h"
#include "net/requests/nationwar.h"
#include "ui/common/notices/help.h"
#include "ui/common/typing/number_pad.h"
#include "ui/framework/dialog.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/screens/nationwar/fort/gifts.h"
#include "ui/screens/nationwar/fort/views.h"
#include "wire/nationwar.h"

namespace nationwar {

namespace {

constexpr const char *WALL_FUND = "label_prepare_updatewall", *GUN_FUND = "label_prepare_updategun",
                     *MERCENARY_FUND = "label_funds_coins_num", *DEPOT_FUND = "label_n_num";

// With 3 stars, images 1 to 3 look normal and 4 and 5 grey; with 0 all five are grey. Both looks
// are set each time, so a redraw needs no reset.
void showStars(Widget* panel, int stars) {
    constexpr int LEVELS = 5;
    for (int level = 1; level <= LEVELS; ++level)
        ui::setLook(
            panel, "image_intensify_" + std::to_string(level), level <= stars ? Look::normal : Look::grey);
}

void showFunds(Widget* panel, int64_t silver) {
    ui::setMoney(panel, "label_current_num", silver);
    ui::placeBefore(panel, "image_funds", "label_current_num");
}

std::string factorText(const char* setting, const char* key) {
    return ui::numSegment(NRGlobalConfig::GetConfigValue(setting)) + ui::phrase(key);
}

// A full fund takes no more, and its heading moves to the middle.
void showAsFull(Widget* area, const char* heading, const char* bar, bool isFull) {
    constexpr float BESIDE_THE_FUND = 20, ALONE = 240;
    if (Widget* panel = ui::find(area, heading)) panel->setX(isFull ? ALONE : BESIDE_THE_FUND);
    ui::show(area,
        {"image_div_2", bar, "image_input_bg", "label_employment_costs_0", "label_employment_costs:"},
        !isFull);
}

// Makes a handler that fits the button table. It keeps the two pointers and not the text, so pass
// string literals or other strings that live as long as the table.
auto helpOn(const char* title, const char* text) {
    return [=](PreparePage& page) { ui::flushInfoBtnView(page.screen, title, text); };
}

}  // namespace

const ButtonTable<PreparePage> PreparePage::buttons = {
    {WALL_FUND, &PreparePage::fundWall},
    {GUN_FUND, &PreparePage::fundGuns},
    {MERCENARY_FUND, &PreparePage::fundMercenaries},
    {DEPOT_FUND, &PreparePage::showPalaceNumPad},
    {"button_prepare_attack_info",
        helpOn("TIP_COUNTRY_WAR_REINFORCEMENTS_INFO_TITLE", "TIP_COUNTRY_WAR_REINFORCEMENTS_INFO_CONTENT")},
    {"button_prepara_depot_info",
        helpOn("TIP_COUNTRY_WAR_DEPOT_INFO_TITLE", "TIP_COUNTRY_WAR_DEPOT_INFO_CONTENT")},
    {"button_superfire_info",
        helpOn("TIP_COUNTRY_WAR_SUPER_FIRE_INFO_TITLE", "TIP_COUNTRY_WAR_SUPER_FIRE_INFO_CONTENT")},
};

const ReplyTable<PreparePage> PreparePage::replies = {
    on<wire::AddCityRepairPoolResult>(&PreparePage::flushPrepareDurable, &PreparePage::refused),
    on<wire::AddCityAttackPoolResult>(&PreparePage::flushPrepareGun, &PreparePage::refused),
    on<wire::AddSupplyStationResult>(&PreparePage::depotFunded, &PreparePage::refused),
};

PreparePage::PreparePage(UIBasicLayer& fort) : ScreenPart(fort), goldDialog(fort) {
    use(buttons, replies);
}

Widget* PreparePage::view() const {
    return screen.getViewRoot(PREPARE_VIEW);
}

// Fills the whole page from one status. The depot's two figures must be stored before showDepot(),
// which reads them from the members and not from the status.
void PreparePage::openPrepareDefendPanel(Widget* page, const wire::GetCityPrepareStatusResult& status) {
    for (const char* fund : {WALL_FUND, GUN_FUND, MERCENARY_FUND, DEPOT_FUND})
        screen.listenTo(ui::find(page, fund));
    ui::setPhrase(page, "image_city_property/text_fort", "TIP_COUNTRY_WAR_PREPARE_UPDATE_FORT");
    ui::setText(page, "label_content_durable",
        factorText("nation_war_prepair_hp_factor", "IDS_NATION_WAR_PERPARE_REPARE"));
    ui::setText(page, "label_content_gun",
        factorText("nation_war_prepair_attack_factor", "IDS_NATION_WAR_PERPARE_ATTACK"));
    // Works is filled by position: funds, strength, ceiling, stars. The first three share a type,
    // so a swapped pair would compile and show wrong figures.
    showWall({status.current_hp_pool, status.current_hp, status.final_max_hp, status.hp_star});
    showGuns({status.current_attack_pool, status.attack, status.final_max_attack, status.attack_star});
    showReinforcements(status);
    m_depotPool = status.depot_pool;
    m_maxDepot = status.max_depot;
    showDepot();
}

void PreparePage::showWall(const Works& wall) {
    showFunds(ui::find(view(), "panel_current_dur"), wall.funds);
    ui::setText(view(), "label_derable_lv", "Max: " + ui::numSegment(wall.ceiling));
    ui::setNumber(view(), "label_derable_num", wall.strength);
    showStars(ui::find(view(), "panel_durable"), wall.stars);
}

void PreparePage::showGuns(const Works& guns) {
    showFunds(ui::find(view(), "panel_current_gun"), guns.funds);
    ui::setText(view(), "label_gun_lv", "Max: " + ui::numSegment(guns.ceiling));
    ui::setNumber(view(), "label_gun_number", guns.strength);
    showStars(ui::find(view(), "panel_gun"), guns.stars);
}

void PreparePage::showReinforcements(const wire::GetCityPrepareStatusResult& status) {
    Widget* area = ui::find(view(), "image_reinforcements_bg_1");
    const int64_t cost = status.one_mercenary_cost;
    // The pool is in silver and is shown in men, rounded down: at a cost of 300, a pool of 1000
    // reads as 3 men. The test for a cost above 0 prevents a division by zero.
    const auto men = [cost](int64_t silver) { return cost > 0 ? silver / cost : 0; };
    // Fullness is judged in silver. With a cost of 300, a pool of 950 and a limit of 1000 the
    // label reads 3 of 3, yet the fund still takes gifts.
    const bool isFull = status.mercenary_pool >= status.max_mercenary;
    ui::setPhrase(area, "text_fort", "TIP_COUNTRY_WAR_PREPARE_HIRE_REINFORCEMENTS");
    ui::setPhrase(area, "label_employment_costs_0", "IDS_ADD_FOUND", {{"[num]", cost}});
    ui::setFraction(area, "label_num", men(status.mercenary_pool), men(status.max_mercenary));
    ui::setColour(area, "label_num", isFull ? theme::GREEN : theme::PARCHMENT);
    ui::placeAfter(area, "label_num", "label_hired_reinforcements");
    showFund(area, "label_shipp_num", "progressbar_shipp", status.mercenary_pool, mercenaryFundFor(cost));
    showAsFull(area, "panel_rein", "image_progressbar_shipp_1", isFull);
}

// Needs no status, so it can run again after a gift. A pool equal to the limit counts as built,
// which swaps the input for the message of success.
void PreparePage::showDepot() {
    Widget* area = ui::find(view(), "image_reinforcements_bg_0_0");
    const bool isBuilt = m_depotPool >= m_maxDepot;
    ui::setPhrase(area, "text_fort", "TIP_COUNTRY_WAR_PREPARE_BULID_DEPOT");
    ui::setPhrase(area, "label_employment_costs_0", "TIP_COUNTRY_PREPARE_INVEST_N_TICKEY_MIN_NUM");
    ui::setFraction(area, "label_depot_num", m_depotPool, m_maxDepot);
    ui::setProgress(area, "progressbar_depot", m_depotPool, m_maxDepot);
    ui::setPhrase(area, "label_reinforcements_0", "TIP_COUNTRY_WAR_PREPARE_STATE_DEPOT_SUCC");
    ui::show(area, "label_reinforcements_0", isBuilt);
    showAsFull(area, "panel_de", "image_progressbar_shipp_2", isBuilt);
}

void PreparePage::fundWall(Widget& label) {
    askForSilver(label, [this](int64_t coins) { request::addCityRepairPool(coins, &screen); });
}

void PreparePage::fundGuns(Widget& label) {
    askForSilver(label, [this](int64_t coins) { request::addCityAttackPool(coins, &screen); });
}

void PreparePage::fundMercenaries(Widget& label) {
    askForSilver(label, [this](int64_t coins) { request::warHiredArmy(hero().nation, coins, &screen); });
}

// The dialog gets a check that also carries the payment on: a typed amount leads to the question
// in costResultPanle(), and the return value tells the dialog whether it was above 0. The page is
// looked up at that moment, not when the dialog opens. After a yes the dialog is still open;
// depotFunded() closes it.
void PreparePage::showPalaceNumPad(Widget& label) {
    const auto pay = [this](int64_t golds) { request::buildcountryWarDepot(hero().nation, golds, &screen); };
    const auto accepts = [this, pay](int64_t golds) {
        if (view())
            costResultPanle(golds, Currency::gold, pay);
        else
            goldDialog.close();  // the war has broken out meanwhile
        return golds > 0;
    };
    goldDialog.InitNumPad(AmountDialog::Purpose::depot, accepts, &label);
}

// Shared by the three silver funds, which differ in the request they pass as pay. The typed amount
// goes on unchecked, as costResultPanle() turns away anything below 1.
void PreparePage::askForSilver(Widget& label, AmountTyped pay) {
    ui::showNumpad(screen, &label, [this, &label, pay](int64_t coins) {
        showTyped(&label, "");
        costResultPanle(coins, Currency::silver, pay);
    });
}

// Nothing is paid until the yes button is tapped; the no button has no action of its own. The
// handler keeps copies of pay and amount, because it runs long after this method has returned.
void PreparePage::costResultPanle(int64_t amount, Currency currency, AmountTyped pay) {
    if (amount < 1) return UIInform::openViewAutoClose(screen, NO_NUMBER_TYPED);
    Widget* dialog = ui::openDialog(screen, "common/navrelUI_common_confirmcoin_concise.csb");
    ui::setPhrase(dialog, "label_repair", "TIP_PUP_DRINK_CONFIRM_TITLE");
    ui::setMoney(dialog, "label_cost_num", amount);
    ui::setIcon(dialog, "image_silver_1", currencyPicture(currency));
    // The icon is placed after the amount is set, since its place depends on the width of that
    // text.
    ui::placeBefore(dialog, "image_silver_1", "label_cost_num");
    ui::onAnswer(dialog, "button_salvage_no");
    ui::onAnswer(dialog, "button_salvage_yes", [pay, amount] { pay(amount); });
}

// The reply names its fields differently from the status: defense takes the place of current_hp,
// and defense_star that of hp_star.
void PreparePage::flushPrepareDurable(const wire::AddCityRepairPoolResult& reply) {
    thankForGift(screen, reply.obtain_score);
    showWall({reply.current_hp_pool, reply.defense, reply.final_max_hp, reply.defense_star});
}

void PreparePage::flushPrepareGun(const wire::AddCityAttackPoolResult& reply) {
    thankForGift(screen, reply.obtain_score);
    showGuns({reply.current_attack_pool, reply.attack, reply.final_max_attack, reply.attack_star});
}

void PreparePage::depotFunded(const wire::AddSupplyStationResult& reply) {
    goldDialog.close();
    thankForGift(screen, reply.obtain_score);
    // The reply tells the gold taken, not the new total, so the total is worked out here and held
    // to the limit: 90 of 100 with a gift of 30 becomes 100, and showDepot() then shows the depot
    // as built.
    m_depotPool = std::min(sumOf(m_depotPool, reply.consume_golds), m_maxDepot);
    showDepot();
}

// Shared by the wall, the guns and the depot. The depot's dialog is left open, so another amount
// can be tried.
void PreparePage::refused(int code) {
    tellGiftRefused(screen, code);
}

}  // namespace nationwar
