// The bill for repairing ship equipment: the tools that it takes, or premium currency when they are too few.
// ShipData opens it when the server has told the need, and hears how the repair went.
#include "data/legacy/thing_names.h"
#include "data/models/ship.h"
#include "engine/core/log.h"
#include "net/requests/senders.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"

namespace {

constexpr Colour ENOUGH = {46, 125, 50}, LACKING = {183, 28, 28}, PLAIN = {40, 25, 13};

struct Tool {
    ThingAmount needed;
    int64_t held;
};

void fillRow(Widget* row, const Tool& tool) {
    const auto& [needed, held] = tool;
    constexpr ui::ThingCell TOOL = {.frame = "image_material_bg", .name = "label_items_name"};
    ui::setThing(row, TOOL, {needed.kind, needed.id});
    ui::setText(row, TOOL.name, getItemName(needed.id));
    ui::setIcon(row, "image_item", getItemIconPath(needed.id));
    ui::setText(row, "label_num_1", std::to_string(held) + " ");
    ui::setText(row, "label_num_2", "/ " + std::to_string(needed.amount));
    ui::placeBefore(row, "label_num_1", "label_num_2", 0);
    const bool isEnough = held >= needed.amount;
    ui::setColour(row, "label_num_1", isEnough ? ENOUGH : PLAIN);
    ui::setColour(row, "label_num_2", isEnough ? ENOUGH : LACKING);
}

class UIComonConfirmRepair : public IUIBase {
    static const ButtonTable<UIComonConfirmRepair> buttons;

    void OnShow() override {
        use(buttons);
        const int64_t needGold = ShipData::getInstance().repairEquipModel.needGold;
        const bool lacksTools = needGold > 0;
        ui::setDict(m_mainWidget, "label_repair", "IDS_FIX_TITLE_SHIP_PART");
        ui::setDict(m_mainWidget, "label_repair_content",
            lacksTools ? "TIP_FIX_SHIP_PART_NOTOOL" : "TIP_FIX_SHIP_PART");
        ui::show(m_mainWidget, "button_repair_equip_yes", !lacksTools);
        ui::show(m_mainWidget, "button_repair_equip_nt", lacksTools);
        ui::setNumber(m_mainWidget, "button_repair_equip_nt/label_num", needGold);
        listTools();
    }

    void listTools() {
        const ShipData& ships = ShipData::getInstance();
        std::vector<Tool> tools;
        for (size_t i = 0; i < ships.needItems.size(); ++i) {
            if (ships.needItems[i].amount < 1) continue;
            tools.push_back({ships.needItems[i], i < ships.haveItems.size() ? ships.haveItems[i].amount : 0});
        }
        ui::fillList(m_mainWidget, "ListView_1", "panel_item_1", tools, fillRow);
        ui::addListViewBar(m_mainWidget, "ListView_1");
    }

    void repair() {
        const std::vector<int>& pieces = ShipData::getInstance().sendAllRepairEquip;
        if (!pieces.empty()) {
            logLine("EquipNum3333333333333 ; %d", int(pieces.size()));
            NRMsgFunc1::SendRepairAllEquipment(pieces);
        }
        CloseNow();
    }

    void cancelRepair() {
        ShipData::getInstance().repairEquipModel.isAllRepair = false;
        CloseNow();
    }
};

const ButtonTable<UIComonConfirmRepair> UIComonConfirmRepair::buttons = {
    {"button_repair_equip_yes", &UIComonConfirmRepair::repair},
    {"button_repair_equip_nt", &UIComonConfirmRepair::repair},
    {"button_repair_equip_no", &UIComonConfirmRepair::cancelRepair},
};

const Window<UIComonConfirmRepair> window(_UI_COMMON_EQUIP_RESLUT);

}  // namespace
