/*
 * Lets the player put together an insurance order and sends it. The amount field, the two indices
 * and the delegation flag are the whole state; order() builds an InsuranceOrder from them whenever
 * one is needed, so the price shown and the order sent follow the same rules. Each change ends in
 * changeCostByRatioAndTime, which redraws the choices and the premium. openInsuranceInsure must
 * run first, as order() needs at least one plan.
 */
#include "ui/screens/bank/insurance_dialog.h"

#include <algorithm>

#include "data/models/hero.h"
#include "net/requests/bank.h"
#include "ui/framework/clocks.h"
#include "ui/framework/inform.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"

namespace bank {

namespace {

constexpr const char* PURCHASE_VIEW = "bank/navrelUI_bank_insurance_buy.csb";
constexpr int LAST_DURATION = InsuranceOrder::DAYS.size() - 1;

}  // namespace

const ButtonTable<InsuranceDialog> InsuranceDialog::buttons = {
    {"button_ratio_left", [](InsuranceDialog& dialog) { dialog.insureBtn_func(-1, 0); }},
    {"button_ratio_right", [](InsuranceDialog& dialog) { dialog.insureBtn_func(1, 0); }},
    {"button_time_left", [](InsuranceDialog& dialog) { dialog.insureBtn_func(0, -1); }},
    {"button_time_right", [](InsuranceDialog& dialog) { dialog.insureBtn_func(0, 1); }},
    {"button_myinsuer_ok", &InsuranceDialog::buy},
    {"button_myinsure_cancel", &InsuranceDialog::close},
};

InsuranceDialog::InsuranceDialog(UIBasicLayer& bank) : ScreenPart(bank) {
    use(buttons);
}

Widget* InsuranceDialog::view() const {
    return screen.getViewRoot(PURCHASE_VIEW);
}

void InsuranceDialog::close() {
    screen.closeView(PURCHASE_VIEW);
}

InsuranceOrder InsuranceDialog::order() const {
    return {m_vInsuranceItems[m_iPlanIndex], m_amount.amount(), InsuranceOrder::DAYS[m_iDayIndex],
        m_bProtectDelegate};
}

void InsuranceDialog::openInsuranceInsure(const InsuranceOffer& offer) {
    // Without this return order() would index an empty list, and the clamp in insureBtn_func would
    // get an upper bound of -1.
    if (offer.plans.empty()) return UIInform::openConfirmYes(screen, "TIP_BANK_INSURANCE_NO_PLANS");
    // The plans are copied, so a later offer does not change the list under the chosen index. They
    // and the indices are set before the field is attached, because its callback reads them
    // through order().
    m_vInsuranceItems = offer.plans;
    m_iPlanIndex = m_iDayIndex = 0;
    m_bProtectDelegate = false;
    m_amount.attach(screen.openView(PURCHASE_VIEW), "label_insure_num",
        InsuranceOrder::suggestedAmount(hero().coins()), [this] { changeCostByRatioAndTime(); });
    ui::addListViewBar(view(), "listview_content");
    offerDelegation(offer.delegateActived);
    changeCostByRatioAndTime();
}

void InsuranceDialog::offerDelegation(bool allowed) {
    auto* box = ui::find<CheckBox>(view(), "checkbox_1");
    if (!box) return;
    ui::setActive(box, "", allowed);
    box->onChange([this](CheckBox& changed) {
        audio().vplayButtonEffect(Sound::click);
        m_bProtectDelegate = changed.selected();
        changeCostByRatioAndTime();
    });
    // When the delegation can't be covered, a tap on the panel explains why.
    if (allowed) return;
    const auto explain = [this] {
        UIInform::openViewAutoClose(screen, "TIP_INSURANCE_CAN_NOT_CHOOSE_DELEGATION");
    };
    ui::onTap(view(), "panel_cover", explain, Sound::none);
}

void InsuranceDialog::insureBtn_func(int planStep, int dayStep) {
    // A step past either end stays at that end: with three plans, index 2 and a step of 1 give 3,
    // which is clamped back to 2. A step of 0 leaves its index alone.
    m_iPlanIndex = std::clamp(m_iPlanIndex + planStep, 0, int(m_vInsuranceItems.size()) - 1);
    m_iDayIndex = std::clamp(m_iDayIndex + dayStep, 0, LAST_DURATION);
    changeCostByRatioAndTime();
}

void InsuranceDialog::changeCostByRatioAndTime() {
    const InsuranceOrder chosen = order();
    ui::setText(view(), "panel_ratio/label_maxc_num", ui::inPercent(chosen.plan.insurePercent));
    ui::show(view(), "button_ratio_left", m_iPlanIndex > 0);
    ui::show(view(), "button_ratio_right", m_iPlanIndex + 1 < std::ssize(m_vInsuranceItems));
    ui::setText(view(), "panel_time/label_maxc_num", ui::days(chosen.days));
    ui::show(view(), "button_time_left", m_iDayIndex > 0);
    ui::show(view(), "button_time_right", m_iDayIndex < LAST_DURATION);

    Widget* cost = ui::find(view(), "panel_cost");
    const Money premium = chosen.premium();
    ui::setMoney(cost, "label_silver_num", premium.coins);
    ui::setMoney(cost, "label_gold_num", premium.golds);
    // The icons are placed after both numbers are written, so that they stand by the new text and
    // not by the previous one.
    ui::placeBefore(cost, "image_silver", "label_silver_num");
    ui::placeBefore(cost, "image_gold", "label_gold_num");
}

void InsuranceDialog::buy() {
    // The order is a copy, so it still holds the chosen values after close() has taken the view
    // away. An objection leaves the dialog open for another try.
    const InsuranceOrder chosen = order();
    if (const char* objection = chosen.objection(hero().money()))
        return UIInform::openViewAutoClose(screen, objection);
    close();
    request::buyInsurance(
        chosen.amount, chosen.days, chosen.plan.insurePercent, chosen.protectDelegate, &screen);
}

}  // namespace bank
