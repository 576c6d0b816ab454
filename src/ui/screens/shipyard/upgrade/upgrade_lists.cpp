// The workshop's lists of what can be upgraded: ships, and their equipment. The shipyard opens them and
// closes them by an event; the ship model says when their data has come.
#include "data/models/hero.h"
#include "data/models/ship.h"
#include "data/static/records/ships.h"
#include "net/proto/wire.h"
#include "net/requests/senders.h"
#include "ui/framework/parameters.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr ui::ThingCell CELL = {.icon = "image_ship", .frame = "button_ship_bg", .name = "label_ship_name"};

class UpgradeList : public IUIBase {
protected:
    void showTexts(const char* title, const char* description, const char* nothing) {
        ui::setDict(m_mainWidget, "label_building_list", title);
        ui::setDict(m_mainWidget, "label_building_list_0", description);
        ui::setDict(m_mainWidget, "label_no_build_1", nothing);
    }

    template <class Entry>
    void showRows(const std::vector<Entry>& entries, void (*fillRow)(Widget*, const Entry&)) {
        ui::show(m_mainWidget, "panel_no", entries.empty());
        ui::fillTable(m_mainWidget, "listview_building", "panel_ship_1", entries, fillRow, {.gap = 6});
    }

    // At once: when the player goes straight to the other list, the shipyard sets the flag again next.
    void CloseView() { CloseNow(); }

    void OnHide() override { ShipData::getInstance().upgradeViewActive = false; }
};

class UIShipyardShipUpgrade : public UpgradeList {
    static const EventTable<UIShipyardShipUpgrade> events;

    void OnShow() override {
        use(events);
        showTexts("IDS_SHIP_UP", "IDS_SHIP_UP_DESC", "IDS_NO_UPGRADE_SHIP");
    }

    void FlushViewWithData() { showRows(ParseShipData(), fillRow); }

    static std::vector<ShipDefineData> ParseShipData() {
        std::vector<ShipDefineData> ships;
        for (const SDShipUpgrade& upgrade : SDShipUpgrade::GetIntTable())
            for (const ShipDefineData& ship : ShipData::getInstance().shipList)
                if (ship.sid == upgrade.base_item_id && ship.cityId == hero().lastCityId)
                    ships.push_back(ship);
        return ships;
    }

    static void fillRow(Widget* row, const ShipDefineData& ship) {
        const bool isDocked = ship.position < 0;
        ui::setThing(row, CELL, {ThingKind::ship, ship.sid});
        if (!ship.userDefineName.empty()) ui::setText(row, CELL.name, ui::literally(ship.userDefineName));
        ui::show(row, "image_num", !isDocked);
        if (!isDocked) ui::setIcon(row, "image_num", getPositionIconPath(ship.position + 1));
        ui::setDict(row, "label_where", isDocked ? "IDS_IN_SHIPYARD" : "IDS_IN_FLEET");
        ui::setBright(row, "button_repair_n", isDocked);
        ui::onTap(row, "button_repair_n", [isDocked, id = ship.id, sid = ship.sid] {
            if (!isDocked) return UIManager::ShowTips("IDS_SHIP_NO_UP_TIP");
            NRMsgFunc1::SendGetShipUpgradeRequire(sid);
            UIManager::PushUI(_UI_SHIPYARD_SHIP_UPGRADE_DIALOG, ui::parameters(id, sid));
        });
    }
};

const EventTable<UIShipyardShipUpgrade> UIShipyardShipUpgrade::events = {
    {EVT_SHIP_UPGRADE_CLOSE, &UIShipyardShipUpgrade::CloseView},
    {EVT_UPGRADE_DATA_RECEIVED, &UIShipyardShipUpgrade::FlushViewWithData},
};

class UIShipyardEquipUpgrade : public UpgradeList {
    static const EventTable<UIShipyardEquipUpgrade> events;

    struct Upgradable {
        int uniqueId, itemId;
        bool isInBag;
    };

    bool m_hasListed = false;

    void OnShow() override {
        use(events);
        showTexts("IDS_SHIP_EQUIP_UP", "IDS_SHIP_EQUIP_UP_DESC", "IDS_NO_UPGRADE_EQUIP");
        NRMsgFunc1::SendGetPersonalItems(int(ThingKind::shipEquipment), false);
    }

    // The list comes a second time after an upgrade.
    void FlushViewWithData() {
        const std::vector<Upgradable> pieces = ParseShipData();
        if (std::exchange(m_hasListed, !pieces.empty())) UIManager::ShowTips("IDS_SHIP_EQUIP_UP_AFTER_TIP");
        showRows(pieces, fillRow);
    }

    static std::vector<Upgradable> ParseShipData() {
        std::vector<Upgradable> pieces;
        for (const SDShipEquipmentUpgrade& upgrade : SDShipEquipmentUpgrade::GetIntTable())
            for (const auto& piece : ShipData::getInstance().shipEquipModel.equipments)
                if (piece->equipmentId == upgrade.base_item_id)
                    pieces.push_back({piece->uniqueId, piece->equipmentId, piece->amount != 0});
        return pieces;
    }

    static void fillRow(Widget* row, const Upgradable& piece) {
        ui::setThing(row, CELL, {ThingKind::shipEquipment, piece.itemId});
        ui::hide(row, {"image_num", "label_where"});
        ui::setBright(row, "button_repair_n", piece.isInBag);
        ui::onTap(row, "button_repair_n", [piece] {
            if (!piece.isInBag) return UIManager::ShowTips("IDS_EQUIP_NO_UP_TIP");
            NRMsgFunc1::SendGetShipEquipUpgradeRequire(piece.itemId);
            UIManager::PushUI(
                _UI_SHIPYARD_ENHANCE_UPGRADE_DIALOG, ui::parameters(piece.uniqueId, piece.itemId));
        });
    }
};

const EventTable<UIShipyardEquipUpgrade> UIShipyardEquipUpgrade::events = {
    {EVT_EQUIP_UPGRADE_CLOSE, &UIShipyardEquipUpgrade::CloseView},
    {EVT_UPGRADE_DATA_RECEIVED, &UIShipyardEquipUpgrade::FlushViewWithData},
};

const Window<UIShipyardShipUpgrade> shipList(_UI_SHIPYARD_SHIP_UPGRADE);
const Window<UIShipyardEquipUpgrade> equipmentList(_UI_SHIPYARD_ENHANCE_UPGRADE);

}  // namespace
