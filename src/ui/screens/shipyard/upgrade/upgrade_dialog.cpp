#include "ui/screens/shipyard/upgrade/upgrade_dialog.h"

#include "data/static/localization.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/shipyard/upgrade/upgrade_bill.h"

namespace {

constexpr std::array PRICES = {"image_silver/label_silver_num_1", "image_silver_0/label_silver_num_1",
    "image_silver_0_0/label_silver_num_1"};

Colour colourOf(const UpgradeBill::Need& need) {
    return need.isMet() ? Colour{10, 105, 15} : Colour{191, 44, 36};
}

void showMaterial(Widget* panel, size_t slot, const UpgradeBill::Material& material) {
    const auto& [thing, need] = material;
    const std::string number = std::to_string(slot + 1);
    const std::string icon = "image_material_" + number, bar = "image_progressbar_durable_" + number;
    const std::string held = "label_material_num_" + number + "_1",
                      needed = "label_material_num_" + number + "_2";
    Widget* frame = ui::find(panel, "image_material_bg_" + number);
    const bool isNeeded = need.needed > 0;
    ui::show(panel, {icon, held, needed, bar}, isNeeded);
    ui::setIcon(frame, "",
        ui::scenePath(isNeeded ? "login_ui/common/goods_bg.png" : "login_ui/common/goods_bg_black.png"));
    if (thing.id != 0)
        ui::onTap(frame, "", [thing = thing] { UIManager::ShowItemInfo(thing.id, int(thing.kind)); });
    if (!isNeeded) return;

    ui::setBgButtonFormIdAndType(frame, "", thing.id, thing.kind);
    ui::setIcon(frame, icon, getItemIconPath(thing.id));
    ui::setText(panel, held, std::to_string(need.held) + "/");
    ui::setNumber(panel, needed, need.needed);
    ui::placeAfter(panel, needed, held, 0);
    ui::setColour(panel, held, colourOf(need));
    ui::setColour(panel, needed, colourOf(need));
    ui::setProgress(panel, bar + "/progressbar_durable", need.held, need.needed);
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
        ui::setColour(info, PRICES[currency], colourOf(bill.money[currency]));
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
