#include "ui/screens/shipyard/upgrade/upgrade_dialog.h"

#include "data/static/localization.h"
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/shipyard/page_parts.h"
#include "ui/screens/shipyard/upgrade/upgrade_bill.h"

namespace {

constexpr std::array PRICES = {"image_silver/label_silver_num_1", "image_silver_0/label_silver_num_1",
    "image_silver_0_0/label_silver_num_1"};

void showMaterial(Widget* panel, size_t slot, const UpgradeBill::Material& material) {
    const auto& [thing, need] = material;
    Widget* frame = shipyard::showMaterialSlot(panel, int(slot) + 1, thing.id, need.held, need.needed);
    if (need.needed > 0) ui::setBgButtonFormIdAndType(frame, "", thing.id, thing.kind);
    if (thing.id != 0)
        ui::onTap(frame, "", [thing = thing] { UIManager::ShowItemInfo(thing.id, int(thing.kind)); });
}

}  // namespace

const ButtonTable<UpgradeDialog> UpgradeDialog::buttons = {
    {"button_upgrade", &UpgradeDialog::upgrade},
    {"button_close", &UpgradeDialog::CloseMe},
};

const EventTable<UpgradeDialog> UpgradeDialog::events = {
    {EVT_UPGRADE_ITEM_INFO, &UpgradeDialog::FlushViewWithData},
};

void UpgradeDialog::OnParam(const std::string& parameter) {
    m_uniqueId = ui::Parameters(parameter).number(0);
}

void UpgradeDialog::OnShow() {
    use(buttons, events);
    ui::setDict(m_mainWidget, "label_build_ship", m_kind.title);
}

void UpgradeDialog::showRequiredLevel(Widget* card, int level) {
    ui::setText(card, "label_require_bluep_0",
        Localization::GetLocalDict("IDS_REQUIRE_LEVEL") + "Lv." + std::to_string(level));
}

void UpgradeDialog::FlushViewWithData() {
    Widget* card = ui::find(m_mainWidget, m_kind.card);
    const bool isKnown = showCard(card);
    ui::show(card, "", isKnown);

    const UpgradeBill bill = UpgradeBill::present();
    Widget* info = ui::find(m_mainWidget, "panel_build_info");
    ui::show(info, "");
    for (size_t slot = 0; slot < UpgradeBill::MATERIAL_SLOTS; ++slot)
        showMaterial(
            info, slot, slot < bill.materials.size() ? bill.materials[slot] : UpgradeBill::Material{});
    for (size_t currency = 0; currency < PRICES.size(); ++currency) {
        ui::setMoney(info, PRICES[currency], bill.money[currency].needed);
        ui::setColour(
            info, PRICES[currency], bill.money[currency].isMet() ? shipyard::ENOUGH : shipyard::SHORT);
    }

    const bool lacksOnlyMoney = isKnown && bill.hasMaterials();
    m_canUpgrade = lacksOnlyMoney && bill.hasMoney();
    ui::show(m_mainWidget, "button_upgrade");
    ui::setBright(m_mainWidget, "button_upgrade", m_canUpgrade);
    const char* excuse = lacksOnlyMoney ? "IDS_BUILD_UNABLE_COIN" : "IDS_BUILD_UNABLE";
    ui::setDict(m_mainWidget, "button_upgrade", m_canUpgrade ? "IDS_UPGRADE_BUTTON" : excuse);
}

void UpgradeDialog::upgrade() {
    if (!m_canUpgrade) return UIManager::ShowTips("IDS_NO_UP_TIP");
    const auto send = std::bind_front(m_kind.send, m_uniqueId);
    const char* question = warning();
    CloseNow();
    question ? UIManager::ShowTipsTwoBtn(question, nullptr, send) : send();
}
