// Tells what a ship or a piece of equipment has become. A tap closes it, and has the list below fetched
// again.
#include "data/models/ship.h"
#include "net/requests/senders.h"
#include "ui/framework/parameters.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"

namespace {

constexpr int ANIMATION = 3703;

class UIUpgradeAction : public IUIBase {
    static const ButtonTable<UIUpgradeAction> buttons;

    int m_newId = 0;
    ThingKind m_upgradeKind = ThingKind::goods;

    bool isKnownKind() const {
        return m_upgradeKind == ThingKind::ship || m_upgradeKind == ThingKind::shipEquipment;
    }

    void OnParam(const std::string& parameter) override {
        const ui::Parameters given(parameter);
        m_newId = given.number(0);
        m_upgradeKind = ThingKind(given.number(1));
    }

    void OnShow() override {
        use(buttons);
        const NameAndPath thing = isKnownKind() ? getItemNameAndPath(m_upgradeKind, m_newId) : NameAndPath{};
        if (isKnownKind()) ui::setIcon(m_mainWidget, "image_union", thing.path);
        ui::setDict(m_mainWidget, "text_name", "IDS_UP_SUCCESS_TITLE");
        ui::setDict(m_mainWidget, "text_miaoshu", "IDS_UP_SUCCESS_DESC", {{"[name]", thing.name}});
        PlayAnimWithID(ANIMATION);
        SetCallbackForWidget(m_mainWidget);
    }

    void dismiss() {
        if (isKnownKind()) ShipData::getInstance().upgradeViewActive = true;
        if (m_upgradeKind == ThingKind::ship) NRMsgFunc1::SendGetShipList(true, true);
        if (m_upgradeKind == ThingKind::shipEquipment)
            NRMsgFunc1::SendGetPersonalItems(int(m_upgradeKind), false);
        CloseNow();
    }
};

const ButtonTable<UIUpgradeAction> UIUpgradeAction::buttons = {
    {"panel_p_levelup", &UIUpgradeAction::dismiss}};

const Window<UIUpgradeAction> window(_UI_UOGRANDE_ACTION);

}  // namespace
