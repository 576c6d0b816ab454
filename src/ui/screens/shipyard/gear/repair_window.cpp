// The equipment of the fleet, ship by ship, with what needs repair. ShipData opens the window and feeds it;
// the bill and the repair itself are another window's (common/ships/repair_bill.cpp).
#include "data/models/ship.h"
#include "data/number_lists.h"
#include "net/proto/wire.h"
#include "net/requests/senders.h"
#include "ui/common/common.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/shipyard/gear/ship_tabs.h"

namespace {

constexpr int PIECES_A_ROW = 5;

ShipEquipModel& model() {
    return ShipData::getInstance().shipEquipModel;
}

wire::EquipmentDefine* getEquipDetailInfo(int uniqueId) {
    for (const auto& piece : model().equipments)
        if (piece->uniqueId == uniqueId) return piece.get();
    return nullptr;
}

bool needsRepair(const wire::EquipmentDefine* piece) {
    return piece && piece->maxDurable > 0 && Durability{piece->durable, piece->maxDurable}.needsRepair();
}

std::vector<int> fittedIds() {
    std::vector<int> ids = model().equipIds;
    for (const std::string& list : {model().cannonIds, model().spinnakerIds, model().armorIds})
        std::ranges::copy(positiveNumbers(list), std::back_inserter(ids));
    return ids;
}

std::vector<int> shipNeedRepairEquipId() {
    std::vector<int> ids = fittedIds();
    std::erase_if(ids, [](int id) { return !needsRepair(getEquipDetailInfo(id)); });
    return ids;
}

// A piece that is fitted counts 0 in the bag.
std::vector<int> AllShipNeedRepairEquipId() {
    std::vector<int> ids;
    for (const auto& piece : model().equipments)
        if (piece->amount == 0 && piece->durable < piece->maxDurable) ids.push_back(piece->uniqueId);
    return ids;
}

int firstShipId() {
    return model().shipIdList.empty() ? 0 : model().shipIdList.front();
}

// The ship is the one that is shown again afterwards.
void askToRepair(std::vector<int> ids, int shipId, bool isAllRepair) {
    UIManager::ShowTipsTwoBtn("IDS_FIX_TIP_SHIP_PART_ALL", nullptr, [=] {
        ShipData& ships = ShipData::getInstance();
        ships.repairAllPending = true;
        ships.repairEquipModel.isAllRepair = isAllRepair;
        ships.repairEquipModel.clickShipId = shipId;
        ships.sendAllRepairEquip = ids;
        NRMsgFunc1::SendGetAllRepairEquipmentNeed(ids);
    });
}

class UIShipRepairEquip : public IUIBase {
    static const ButtonTable<UIShipRepairEquip> buttons;
    static const EventTable<UIShipRepairEquip> events;

    int m_iSelectedShipId = 0;  // whose equipment the model holds
    int m_iAskedShipId = 0;

    void OnShow() override {
        use(buttons, events);
        ShipData::getInstance().inWhichView = EquipmentView::repairWindow;
        m_iAskedShipId = firstShipId();
        SetEquipData();
    }

    void OnHide() override {
        ShipData& ships = ShipData::getInstance();
        model().repairWindowOpen = model().repaired = ships.repairAllPending = false;
        ships.isClickRepair = RepairOrigin::none;
        ships.inWhichView = EquipmentView::centerBag;
    }

    void SetEquipData() {
        model().repairWindowOpen = true;
        m_iSelectedShipId = m_iAskedShipId;
        std::vector<ShipTab> ships;
        for (size_t i = 0; i < std::min(model().shipIdList.size(), model().sidList.size()); ++i)
            ships.push_back({model().shipIdList[i], model().sidList[i]});
        showShipsList(m_mainWidget, ships, m_iSelectedShipId, [this](int shipId) {
            m_iAskedShipId = shipId;
            model().repairWindowOpen = true;
            NRMsgFunc1::SendGetShipEquipShipInfo(shipId);
        });
        FlushShipView();
    }

    void FlushShipView() {
        const std::vector<int> ids = fittedIds();
        ui::setDict(m_mainWidget, "Text_NoEquip", "IDS_FIX_SHIP_PART_NONE");
        ui::show(m_mainWidget, "Text_NoEquip", ids.empty());
        const int rows = (int(ids.size()) + PIECES_A_ROW - 1) / PIECES_A_ROW;
        ui::fillTable(m_mainWidget, "listview_12", "panel_7", rows, [this, ids](Widget* row, int index) {
            for (size_t column = 0; column < PIECES_A_ROW; ++column) {
                Widget* cell = ui::find(row, "button_items_goods_bg_" + std::to_string(column + 1));
                const size_t entry = index * PIECES_A_ROW + column;
                entry < ids.size() ? showPiece(cell, ids[entry]) : ui::hide(cell, "");
            }
        });
        ui::setBright(m_mainWidget, "button_repair_0", !shipNeedRepairEquipId().empty());
        ui::setBright(m_mainWidget, "button_repair", !AllShipNeedRepairEquipId().empty());
    }

    void showPiece(Widget* cell, int uniqueId) {
        wire::EquipmentDefine* piece = getEquipDetailInfo(uniqueId);
        if (piece) piece->durable = std::min(piece->durable, piece->maxDurable);
        ui::setThing(cell, {.icon = "image_goods", .frame = "", .backing = "image_goods_bg"},
            {ThingKind::shipEquipment, piece ? piece->equipmentId : 0});
        ui::show(cell, "image_goods_0", needsRepair(piece));
        ui::setProgress(
            cell, "progressbar_durable", piece ? piece->durable : 0, piece ? piece->maxDurable : 0);
        ui::onTap(cell, "", [this, uniqueId] { showDetail(uniqueId); });
    }

    // The pop-up repairs a piece by itself, and nobody fetches the bag after that.
    void showDetail(int uniqueId) {
        ShipData::getInstance().repairAllPending = false;
        const auto repaired = [uniqueId] {
            if (wire::EquipmentDefine* piece = getEquipDetailInfo(uniqueId))
                piece->durable = piece->maxDurable;
        };
        if (const wire::EquipmentDefine* piece = getEquipDetailInfo(uniqueId))
            UICommon::openCommonView(*this).flushEquipsDetail(
                piece, piece->equipmentId, {.repaired = repaired});
    }

    void repairShip() {
        const std::vector<int> ids = shipNeedRepairEquipId();
        if (ids.empty()) return UIManager::ShowTips("TIP_FIX_SHIP_PART_NONEED_ONESHIP");
        askToRepair(ids, m_iSelectedShipId, false);
    }

    void repairFleet() {
        const std::vector<int> ids = AllShipNeedRepairEquipId();
        if (ids.empty()) return UIManager::ShowTips("TIP_FIX_SHIP_PART_NONEED_ALL");
        askToRepair(ids, firstShipId(), true);
    }

    void SuccessFlushView() {
        const bool wasFetched = std::exchange(model().repaired, false);
        m_iAskedShipId =
            wasFetched ? ShipData::getInstance().repairEquipModel.clickShipId : m_iSelectedShipId;
        SetEquipData();
        UIManager::ShowTips("IDS_FIX_SHIP_PART_SUCCESS");
    }
};

const ButtonTable<UIShipRepairEquip> UIShipRepairEquip::buttons = {
    {"button_repair_0", &UIShipRepairEquip::repairShip},
    {"button_repair", &UIShipRepairEquip::repairFleet},
    {"button_close", &UIShipRepairEquip::CloseMe},
};

const EventTable<UIShipRepairEquip> UIShipRepairEquip::events = {
    {EVT_SHIP_EQUIP_INFO_RECEIVED, &UIShipRepairEquip::SetEquipData},
    {EVT_EQUIP_REPAIRED, &UIShipRepairEquip::SuccessFlushView},
};

const Window<UIShipRepairEquip> window(_UI_SHIPYARD_REPAIR_EQUIP);

}  // namespace
