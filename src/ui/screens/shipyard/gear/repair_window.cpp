/*
 * Shows the pieces fitted on one ship with their wear, and has that ship's or the whole fleet's
 * worn pieces repaired. Opening asks for the player's equipment, and its answer asks for the ship;
 * the ids fitted there are then looked up in the equipment to fill the cells. Choosing another
 * ship repeats only the second request, while a repair starts again with the first, because
 * durability is read from the equipment.
 */
#include "ui/screens/shipyard/gear/repair_window.h"

#include <algorithm>

#include "data/data_utils.h"
#include "data/number_lists.h"
#include "net/requests/items.h"
#include "net/requests/ships.h"
#include "ui/common/details/equipment.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/common/ships/repair_bill.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/shipyard/gear/ship_tabs.h"
#include "wire/items.h"
#include "wire/ships.h"

namespace {

constexpr _E_WINDOWS _UI_SHIPYARD_REPAIR_EQUIP{163};

constexpr int PIECES_A_ROW = 5;

// A piece without a record, or with a maximum of 0, counts as needing nothing.
bool needsRepair(const wire::EquipmentDefine* piece) {
    return piece && piece->maxDurable > 0 && Durability{piece->durable, piece->maxDurable}.needsRepair();
}

// Empty places are dropped: aft gun 0, bow gun 8 and emblem 3 start the list as 8, 3. Cannons,
// sails and armour follow in that order, which is also the order of the cells.
std::vector<int> fittedOn(const wire::GetEquipShipInfoResult& ship) {
    std::vector<int> ids = {ship.aftGunId, ship.bowGunId, ship.bowIconId};
    std::erase(ids, 0);
    for (const char* list : {ship.cannonIds, ship.spinnakerIds, ship.armorIds})
        std::ranges::copy(positiveNumbers(DataUtils::SafeString(list)), std::back_inserter(ids));
    return ids;
}

class UIShipRepairEquip : public IUIBase {
public:
    explicit UIShipRepairEquip(int shipId = 0) : m_shipId(shipId) {}

private:
    static const ButtonTable<UIShipRepairEquip> buttons;
    static const ReplyTable<UIShipRepairEquip> replies;

    // The ship on show, or before the first answer and after a repair the one to ask for next.
    int m_shipId;
    std::vector<ShipTab> m_ships;
    std::vector<int> m_fitted;                             // on the shown ship
    wire::Owned<wire::GetPersonalItemResult> m_equipment;  // all that the player owns, fitted or not

    void OnShow() override {
        use(buttons, replies);
        ui::setPhrase(m_mainWidget, "Text_NoEquip", "IDS_FIX_SHIP_PART_NONE");
        ui::hide(m_mainWidget, "Text_NoEquip");
        askForEquipment(wished(this));
    }

    // The ship's own record only names what is fitted, so it comes second.
    void askForEquipment(Asker asker) {
        request::getPersonalItems(int(ThingKind::shipEquipment), false, asker);
    }

    void equipmentTold(const wire::GetPersonalItemResult& reply) {
        // The copy is kept because cells, details and both repair lists go on reading it after
        // this call.
        m_equipment = wire::copy(reply);
        askForShip(m_shipId);
    }

    void askForShip(int shipId) { request::getEquipShipInfo(shipId, this); }

    void shipTold(const wire::GetEquipShipInfoResult& reply, const wire::GetEquipShipInfo& asked) {
        // The ship changes only with its answer, so a refused choice leaves m_shipId and the cells
        // in agreement.
        m_shipId = asked.shipId;
        m_fitted = fittedOn(reply);
        m_ships.clear();
        // The two arrays are read in pairs, so the shorter one sets the number of tabs: 5 ids with
        // 4 sids give 4.
        for (size_t i = 0; i < std::min(reply.n_shipList, reply.n_sidList); ++i)
            m_ships.push_back({reply.shipList[i], reply.sidList[i]});
        showShipsList(m_mainWidget, m_ships, m_shipId, [this](int shipId) { askForShip(shipId); });
        FlushShipView();
    }

    // Without a ship there is nothing to show.
    void refused() {
        // Once there are tabs, a refusal leaves the window as it was, and another ship can still
        // be chosen.
        if (m_ships.empty()) CloseMe();
    }

    // The pointer goes into m_equipment and is good only until the next equipment answer replaces
    // it. Keep the id, not the pointer, in anything that runs later.
    const wire::EquipmentDefine* getEquipDetailInfo(int uniqueId) const {
        for (const wire::EquipmentDefine& piece :
            wire::list(m_equipment->equipments, m_equipment->n_equipments))
            if (piece.uniqueId == uniqueId) return &piece;
        return nullptr;
    }

    // Fitted ids that the equipment does not list drop out here too, since they have no record to
    // judge by.
    std::vector<int> shipNeedRepairEquipId() const {
        std::vector<int> ids = m_fitted;
        std::erase_if(ids, [this](int id) { return !needsRepair(getEquipDetailInfo(id)); });
        return ids;
    }

    // A piece that is fitted counts 0 in the bag.
    std::vector<int> AllShipNeedRepairEquipId() const {
        std::vector<int> ids;
        for (const wire::EquipmentDefine& piece :
            wire::list(m_equipment->equipments, m_equipment->n_equipments))
            if (piece.amount == 0 && piece.durable < piece.maxDurable) ids.push_back(piece.uniqueId);
        return ids;
    }

    void FlushShipView() {
        ui::show(m_mainWidget, "Text_NoEquip", m_fitted.empty());
        // Rounds up, so that 11 pieces take (11 + 4) / 5 = 3 rows and none take 0.
        const int rows = (int(m_fitted.size()) + PIECES_A_ROW - 1) / PIECES_A_ROW;
        ui::fillTable(m_mainWidget, "listview_12", "panel_7", rows, [this](Widget* row, int index) {
            for (size_t column = 0; column < PIECES_A_ROW; ++column) {
                Widget* cell = ui::find(row, "button_items_goods_bg_" + std::to_string(column + 1));
                // The third row starts at 2 * 5 + 0 = 10; with 11 pieces its first cell is filled
                // and the other four are hidden.
                const size_t entry = index * PIECES_A_ROW + column;
                entry < m_fitted.size() ? showPiece(cell, m_fitted[entry]) : ui::hide(cell, "");
            }
        });
        ui::setBright(m_mainWidget, "button_repair_0", !shipNeedRepairEquipId().empty());
        ui::setBright(m_mainWidget, "button_repair", !AllShipNeedRepairEquipId().empty());
    }

    void showPiece(Widget* cell, int uniqueId) {
        const wire::EquipmentDefine* piece = getEquipDetailInfo(uniqueId);
        // Without a record the cell shows item 0 and a bar of 0 out of 0.
        const int most = piece ? piece->maxDurable : 0;
        ui::setThing(cell, {.icon = "image_goods", .frame = "", .backing = "image_goods_bg"},
            {ThingKind::shipEquipment, piece ? piece->equipmentId : 0});
        ui::show(cell, "image_goods_0", needsRepair(piece));
        // The cap keeps the bar within its length if durable is above the maximum.
        ui::setProgress(cell, "progressbar_durable", piece ? std::min(piece->durable, most) : 0, most);
        ui::onTap(cell, "", [this, uniqueId] { showDetail(uniqueId); });
    }

    void showDetail(int uniqueId) {
        // The piece is looked up at the tap, as the equipment may have been replaced since the
        // cell was drawn. A repair made from the details reloads everything.
        if (const wire::EquipmentDefine* piece = getEquipDetailInfo(uniqueId))
            ui::flushEquipsDetail(
                *this, piece, piece->equipmentId, {.repaired = [this] { askForEquipment(this); }});
    }

    void repairShip() {
        const std::vector<int> ids = shipNeedRepairEquipId();
        if (ids.empty()) return UIManager::ShowTips("TIP_FIX_SHIP_PART_NONEED_ONESHIP");
        askToRepair(ids, m_shipId);
    }

    void repairFleet() {
        const std::vector<int> ids = AllShipNeedRepairEquipId();
        if (ids.empty()) return UIManager::ShowTips("TIP_FIX_SHIP_PART_NONEED_ALL");
        // After a repair of the fleet the first ship is shown, or the present one while there are
        // no tabs.
        askToRepair(ids, m_ships.empty() ? m_shipId : m_ships.front().shipId);
    }

    // The ship is the one that is shown afterwards.
    void askToRepair(const std::vector<int>& ids, int shipId) {
        // Runs after the repair, with its own copy of the ship's id. m_shipId must be set before
        // the equipment is asked for, because equipmentTold asks for that ship next.
        const auto repaired = whileOpen([this, shipId] {
            UIManager::ShowTips("IDS_FIX_SHIP_PART_SUCCESS");
            m_shipId = shipId;
            askForEquipment(this);
        });
        // The ids are copied at the tap, so the player confirms the list as it was then.
        UIManager::ShowTipsTwoBtn("IDS_FIX_TIP_SHIP_PART_ALL", nullptr,
            whileOpen([ids, repaired] { ui::askToRepairPieces(ids, repaired); }));
    }
};

const ButtonTable<UIShipRepairEquip> UIShipRepairEquip::buttons = {
    {"button_repair_0", &UIShipRepairEquip::repairShip},
    {"button_repair", &UIShipRepairEquip::repairFleet},
    {"button_close", &UIShipRepairEquip::CloseMe},
};

const ReplyTable<UIShipRepairEquip> UIShipRepairEquip::replies = {
    on<wire::GetPersonalItemResult>(&UIShipRepairEquip::equipmentTold, &UIShipRepairEquip::refused),
    on<wire::GetEquipShipInfoResult>(&UIShipRepairEquip::shipTold, &UIShipRepairEquip::refused),
};

const Window<UIShipRepairEquip> window(_UI_SHIPYARD_REPAIR_EQUIP);

}  // namespace

void openEquipmentRepair(int shipId) {
    UIManager::OpenUI(_UI_SHIPYARD_REPAIR_EQUIP, make<UIShipRepairEquip>(shipId));
}
