/*
 * Carries an upgrade dialog from its opening to the order. OnShow() sends the request of the
 * derived class; the reply sets m_becomes and the bill and asks for the stock of the materials.
 * The reply about the stock fills the card, the materials, the prices and the button, so until
 * then nothing can be ordered. The derived classes supply the request, the card and the warning.
 */
#include "ui/screens/shipyard/upgrade/upgrade_dialog.h"

#include "data/models/hero.h"
#include "net/requests/items.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/shipyard/page_parts.h"
#include "wire/items.h"
#include "wire/shipyard.h"

namespace {

constexpr std::array PRICES = {"image_silver", "image_silver_0", "image_silver_0_0"};

void showMaterial(Widget* panel, size_t slot, const UpgradeBill::Material& material) {
    const auto& [thing, need] = material;
    // Slots are counted from 0 here and from 1 in the scene.
    Widget* frame = shipyard::showMaterialSlot(panel, int(slot) + 1, thing.id, need.held, need.needed);
    if (need.needed > 0) ui::setBgButtonFormIdAndType(frame, "", thing.id, thing.kind);
    // The tap needs its own copy of the thing, because `material` may refer to a temporary that is
    // gone after this call.
    if (thing.id != 0)
        ui::onTap(frame, "", [thing = thing] { UIManager::ShowItemInfo(thing.id, int(thing.kind)); });
}

}  // namespace

const ButtonTable<UpgradeDialog> UpgradeDialog::buttons = {
    {"button_upgrade", &UpgradeDialog::upgrade},
    {"button_close", &UpgradeDialog::CloseMe},
};

const ReplyTable<UpgradeDialog> UpgradeDialog::replies = {
    on<wire::GetShipUpgradeRequireResult>(
        &UpgradeDialog::requirementsTold<wire::GetShipUpgradeRequireResult>, &UpgradeDialog::CloseMe),
    on<wire::GetShipEquipUpgradeRequireResult>(
        &UpgradeDialog::requirementsTold<wire::GetShipEquipUpgradeRequireResult>, &UpgradeDialog::CloseMe),
    on<wire::QueryItemResult>(&UpgradeDialog::stockTold),
};

void UpgradeDialog::OnShow() {
    use(buttons, replies);
    ui::setPhrase(m_mainWidget, "label_build_ship", m_kind.title);
    askForRequirements();
}

template <class Requirements>
void UpgradeDialog::requirementsTold(const Requirements& required) {
    constexpr int IN_THE_BAG = 1;
    m_becomes = required.new_id;
    m_bill = UpgradeBill::of(required);
    // Goes out even when the bill has no materials, since the reply to it is what fills the
    // dialog.
    request::queryItem(int(ThingKind::item), m_bill.materialIds(), IN_THE_BAG, 0, this);
}

void UpgradeDialog::showRequiredLevel(Widget* card, int level) {
    ui::setText(card, "label_require_bluep_0", ui::phrase("IDS_REQUIRE_LEVEL") + ui::LvFormat(level));
    if (hero().expLevel() < level) ui::setColour(card, "label_require_bluep_0", shipyard::SHORT);
}

void UpgradeDialog::stockTold(const wire::QueryItemResult& stock) {
    // Must precede the slots and hasMaterials() below, which read the counts that it sets.
    m_bill.countStock(itemCounts(stock));
    Widget* card = ui::find(m_mainWidget, m_kind.card);
    const bool isKnown = showCard(card);
    ui::show(card, "", isKnown);

    Widget* info = ui::find(m_mainWidget, "panel_build_info");
    ui::show(info, "");
    for (size_t slot = 0; slot < UpgradeBill::MATERIAL_SLOTS; ++slot)
        showMaterial(
            info, slot, slot < m_bill.materials.size() ? m_bill.materials[slot] : UpgradeBill::Material{});
    // PRICES and the bill's money run in the same order. A currency of which nothing is needed is
    // hidden.
    for (size_t currency = 0; currency < PRICES.size(); ++currency) {
        const UpgradeBill::Need& price = m_bill.money[currency];
        Widget* icon = ui::find(info, PRICES[currency]);
        ui::show(icon, "", price.needed > 0);
        ui::setMoney(icon, "label_silver_num_1", price.needed);
        ui::setColour(icon, "label_silver_num_1", price.isMet() ? shipyard::ENOUGH : shipyard::SHORT);
    }

    // True when nothing but money can be missing, so also when nothing is. Too little material, or
    // an unknown result, gives IDS_BUILD_UNABLE even if the money is short as well.
    const bool lacksOnlyMoney = isKnown && m_bill.hasMaterials();
    m_canUpgrade = lacksOnlyMoney && m_bill.hasMoney();
    ui::show(m_mainWidget, "button_upgrade");
    ui::setBright(m_mainWidget, "button_upgrade", m_canUpgrade);
    const char* excuse = lacksOnlyMoney ? "IDS_BUILD_UNABLE_COIN" : "IDS_BUILD_UNABLE";
    ui::setPhrase(m_mainWidget, "button_upgrade", m_canUpgrade ? "IDS_UPGRADE_BUTTON" : excuse);
}

void UpgradeDialog::upgrade() {
    if (!m_canUpgrade) return UIManager::ShowTips("IDS_NO_UP_TIP");
    // Copies what it needs out of the dialog, because it runs after the dialog has closed, perhaps
    // as late as the answer to the question.
    const auto order = [ordered = m_ordered, becomes = m_becomes] {
        if (ordered) ordered(becomes);
    };
    // Asked before closing, as it reads m_becomes through the derived class.
    const char* question = warning();
    CloseNow();
    question ? UIManager::ShowTipsTwoBtn(question, nullptr, order) : order();
}
