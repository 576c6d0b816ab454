// The workshop's lists of what can be upgraded: ships, and their equipment. The shipyard opens and closes
// them.
#include "core/doors/store.h"
#include "data/data_utils.h"
#include "data/models/hero.h"
#include "data/static/records/ships.h"
#include "engine/core/cause.h"
#include "net/requests/items.h"
#include "net/requests/ships.h"
#include "net/requests/shipyard.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/shipyard/upgrade/upgrade_dialog.h"
#include "wire/items.h"
#include "wire/shared.h"
#include "wire/ships.h"
#include "wire/shipyard.h"

namespace {

constexpr ui::ThingCell CELL = {.icon = "image_ship", .frame = "button_ship_bg", .name = "label_ship_name"};

// The course that both lists share: order() notes the new id in `becomes` and sends the request,
// the reply leads to tellOutcome(), and when the player closes that notice the list is asked for
// again. A derived class supplies the request for its list and the handler that fills the rows.
class UpgradeList : public IUIBase {
protected:
    void showTexts(const char* title, const char* description, const char* nothing) {
        ui::setPhrase(m_mainWidget, "label_building_list", title);
        ui::setPhrase(m_mainWidget, "label_building_list_0", description);
        ui::setPhrase(m_mainWidget, "label_no_build_1", nothing);
    }

    template <class Entry>
    void showRows(const std::vector<Entry>& entries, std::function<void(Widget*, const Entry&)> fillRow) {
        ui::show(m_mainWidget, "panel_no", entries.empty());
        ui::fillTable(m_mainWidget, "listview_building", "panel_ship_1", entries, fillRow, {.gap = 6});
    }

    // Opening the window passes wished(this) and a refresh passes the window itself, so the asker
    // is a parameter.
    virtual void askForList(Asker asker) = 0;

    void tellOutcome(ThingKind kind) {
        showUpgraded(kind, becomes, whileOpen([this] { listAgain(); }));
    }

    // His tap was for something else.
    void listAgain() {
        const Because now(Cause::game);
        askForList(this);
    }

    // The handlers of the upgrade replies take no arguments, so the id to announce has to be kept
    // from the order on.
    int becomes = 0;  // what was ordered last
};

// Lists the ships in the hero's last city whose class has an upgrade. Besides an upgrade of its
// own, a delivery from the store makes it ask for the list again.
class UIShipyardShipUpgrade : public UpgradeList {
    static const ReplyTable<UIShipyardShipUpgrade> replies;
    static const EventTable<UIShipyardShipUpgrade> events;

    void OnShow() override {
        use(replies, events);
        showTexts("IDS_SHIP_UP", "IDS_SHIP_UP_DESC", "IDS_NO_UPGRADE_SHIP");
        askForList(wished(this));
    }

    void askForList(Asker asker) override {
        constexpr int WITH_DOCKED_SHIPS = 1;
        request::getShipList(WITH_DOCKED_SHIPS, asker);
    }

    void listTold(const wire::GetShipListResult& reply) {
        std::vector<ShipDefineData> ships;
        // With the table as the outer loop the rows follow its order and not that of the reply:
        // for bases 10 and 20, ships of class 20, 10, 10 are listed as 10, 10, 20. A ship is added
        // once for each table row that matches its class.
        for (const SDShipUpgrade& upgrade : SDShipUpgrade::GetIntTable())
            for (const wire::ShipDefine& ship : wire::list(reply.ship, reply.n_ship))
                if (ship.sid == upgrade.base_item_id && ship.city_id == hero().lastCityId)
                    ships.push_back(ShipDefineData::from(ship));
        showRows<ShipDefineData>(
            ships, [this](Widget* row, const ShipDefineData& ship) { fillRow(row, ship); });
    }

    void fillRow(Widget* row, const ShipDefineData& ship) {
        // A negative position means that the ship lies in the dock. From 0 up it is the place in
        // the fleet, whose icons count from 1: position 0 shows icon 1.
        const bool isDocked = ship.position < 0;
        ui::setThing(row, CELL, {ThingKind::ship, ship.sid});
        // Comes after setThing(), which puts the name of the class in the same label. The player's
        // own name is text and not the key of a phrase.
        if (!ship.userDefineName.empty()) ui::setText(row, CELL.name, ui::literally(ship.userDefineName));
        ui::show(row, "image_num", !isDocked);
        if (!isDocked) ui::setIcon(row, "image_num", getPositionIconPath(ship.position + 1));
        ui::setPhrase(row, "label_where", isDocked ? "IDS_IN_SHIPYARD" : "IDS_IN_FLEET");
        ui::setBright(row, "button_repair_n", isDocked);
        // The dim button keeps its tap, to tell why a ship in the fleet cannot be upgraded. The
        // row's tap holds a copy of the ship, as the vector behind the rows is local to
        // listTold().
        ui::onTap(row, "button_repair_n", [this, isDocked, ship] {
            if (!isDocked) return UIManager::ShowTips("IDS_SHIP_NO_UP_TIP");
            // The dialog reports just the new class; the id of the ship to upgrade is added here.
            openShipUpgrade(ship, whileOpen([this, id = ship.id](int newClass) { order(id, newClass); }));
        });
    }

    void order(int shipId, int newClass) {
        // Set before the request, as upgraded() announces this id.
        becomes = newClass;
        request::SendShipUpgrade(shipId, this);
    }

    void upgraded() { tellOutcome(ThingKind::ship); }
};

const ReplyTable<UIShipyardShipUpgrade> UIShipyardShipUpgrade::replies = {
    on<wire::GetShipListResult>(&UIShipyardShipUpgrade::listTold),
    on<wire::ShipUpgradeResult>(&UIShipyardShipUpgrade::upgraded),
};

const EventTable<UIShipyardShipUpgrade> UIShipyardShipUpgrade::events = {
    {EVT_STORE_DELIVERED, &UIShipyardShipUpgrade::listAgain},
};

// Lists the pieces of equipment that have an upgrade, with no regard to the city. Fitted pieces
// are listed too, but their button is dim and answers with a tip.
class UIShipyardEquipUpgrade : public UpgradeList {
    static const ReplyTable<UIShipyardEquipUpgrade> replies;

    // Whether the last list had any pieces in it.
    bool m_hasListed = false;

    void OnShow() override {
        use(replies);
        showTexts("IDS_SHIP_EQUIP_UP", "IDS_SHIP_EQUIP_UP_DESC", "IDS_NO_UPGRADE_EQUIP");
        askForList(wished(this));
    }

    void askForList(Asker asker) override {
        request::getPersonalItems(int(ThingKind::shipEquipment), false, asker);
    }

    // The list comes a second time after an upgrade.
    void listTold(const wire::GetPersonalItemResult& reply) {
        std::vector<OwnGear> pieces;
        // Again in the order of the table. An amount of 0 marks a piece that is fitted, and so not
        // in the bag.
        for (const SDShipEquipmentUpgrade& upgrade : SDShipEquipmentUpgrade::GetIntTable())
            for (const wire::EquipmentDefine& piece : wire::list(reply.equipments, reply.n_equipments))
                if (piece.equipmentId == upgrade.base_item_id)
                    pieces.push_back({piece.uniqueId, piece.equipmentId, piece.amount != 0, piece.optionalId,
                        DataUtils::SafeString(piece.optionalvalue)});
        // exchange() gives the former value, so the first list brings no tip. If it had 3 pieces
        // the flag is now true, and the list after the upgrade shows the tip; if it was empty, the
        // next one shows none.
        if (std::exchange(m_hasListed, !pieces.empty())) UIManager::ShowTips("IDS_SHIP_EQUIP_UP_AFTER_TIP");
        showRows<OwnGear>(pieces, [this](Widget* row, const OwnGear& piece) { fillRow(row, piece); });
    }

    void fillRow(Widget* row, const OwnGear& piece) {
        ui::setThing(row, CELL, {ThingKind::shipEquipment, piece.itemId});
        // The row is the same panel that the ships use. The place in the fleet and the whereabouts
        // mean nothing for equipment.
        ui::hide(row, {"image_num", "label_where"});
        ui::setBright(row, "button_repair_n", piece.isInBag);
        ui::onTap(row, "button_repair_n", [this, piece] {
            if (!piece.isInBag) return UIManager::ShowTips("IDS_EQUIP_NO_UP_TIP");
            openGearUpgrade(
                piece, whileOpen([this, id = piece.uniqueId](int newItem) { order(id, newItem); }));
        });
    }

    void order(int pieceId, int newItem) {
        // The order goes by uniqueId, since the player may own several pieces with the same
        // itemId.
        becomes = newItem;
        request::SendShipEquipUpgrade(pieceId, this);
    }

    void upgraded() { tellOutcome(ThingKind::shipEquipment); }
};

const ReplyTable<UIShipyardEquipUpgrade> UIShipyardEquipUpgrade::replies = {
    on<wire::GetPersonalItemResult>(&UIShipyardEquipUpgrade::listTold),
    on<wire::ShipEquipUpgradeResult>(&UIShipyardEquipUpgrade::upgraded),
};

const Window<UIShipyardShipUpgrade> shipList(_UI_SHIPYARD_SHIP_UPGRADE);
const Window<UIShipyardEquipUpgrade> equipmentList(_UI_SHIPYARD_ENHANCE_UPGRADE);

}  // namespace
