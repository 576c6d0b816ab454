/*
 * Shows what the repair of some ship equipment takes and orders it once the player agrees.
 * askToRepairPieces opens the window, which asks the server for the bill as soon as it shows.
 * billTold turns the bill into a list of tools and one of two agreeing buttons, and both of these
 * lead to repair(). When the order is done, the window closes and the caller's function runs. The
 * pieces stay fixed throughout, so the bill and the order concern the same ones.
 */
#include "ui/common/ships/repair_bill.h"

#include "data/legacy/thing_names.h"
#include "data/models/reading.h"
#include "net/requests/ships.h"
#include "ui/common/money/gold_payment.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "wire/ships.h"

namespace {

constexpr _E_WINDOWS _UI_COMMON_EQUIP_RESLUT{170};

constexpr Colour ENOUGH = {46, 125, 50}, LACKING = {183, 28, 28}, PLAIN = {40, 25, 13};

struct Tool {
    ThingAmount needed;
    int64_t held;
};

// Exactly enough counts as enough. With 3 needed and 3 held, both labels take ENOUGH; with 2 held,
// label_num_1 stays PLAIN and label_num_2 takes LACKING.
void fillRow(Widget* row, const Tool& tool) {
    const auto& [needed, held] = tool;
    constexpr ui::ThingCell TOOL = {.frame = "image_material_bg", .name = "label_items_name"};
    ui::setThing(row, TOOL, {needed.kind, needed.id});
    ui::setText(row, TOOL.name, getItemName(needed.id));
    ui::setIcon(row, "image_item", getItemIconPath(needed.id));
    ui::setFraction(row, "label_num_1", "label_num_2", held, needed.amount);
    const bool isEnough = held >= needed.amount;
    ui::setColour(row, "label_num_1", isEnough ? ENOUGH : PLAIN);
    ui::setColour(row, "label_num_2", isEnough ? ENOUGH : LACKING);
}

// The tools that it takes, or premium currency when they are too few.
class UIComonConfirmRepair : public IUIBase {
public:
    explicit UIComonConfirmRepair(
        const std::vector<int>& pieces = {}, std::function<void()> repaired = nullptr)
        : pieces(pieces), repaired(std::move(repaired)) {}

private:
    static const ButtonTable<UIComonConfirmRepair> buttons;
    static const ReplyTable<UIComonConfirmRepair> replies;

    const std::vector<int> pieces;
    const std::function<void()> repaired;
    // Zero until the bill comes, and also when the tools suffice.
    int64_t needGold = 0;

    // The text and both agreeing buttons stay hidden until the bill is there, so that nobody
    // agrees to a price not yet known.
    void OnShow() override {
        use(buttons, replies);
        ui::setPhrase(m_mainWidget, "label_repair", "IDS_FIX_TITLE_SHIP_PART");
        ui::hide(m_mainWidget, {"label_repair_content", "button_repair_equip_yes", "button_repair_equip_nt"});
        request::SendGetAllRepairEquipmentNeed(pieces, wished(this));
    }

    // A need_gold of 30 shows the button with the price 30; 0 or less counts as no lack of tools
    // and shows the plain yes button.
    void billTold(const wire::GetAllRepairEquipmentNeedResult& bill) {
        needGold = std::max<int64_t>(bill.need_gold, 0);
        const bool lacksTools = needGold > 0;
        ui::setPhrase(m_mainWidget, "label_repair_content",
            lacksTools ? "TIP_FIX_SHIP_PART_NOTOOL" : "TIP_FIX_SHIP_PART");
        ui::show(m_mainWidget, "label_repair_content");
        ui::show(m_mainWidget, lacksTools ? "button_repair_equip_nt" : "button_repair_equip_yes");
        ui::setNumber(m_mainWidget, "button_repair_equip_nt/label_num", needGold);
        listTools(collect(bill.need_items, bill.n_need_items), collect(bill.have_items, bill.n_have_items));
    }

    // Needed and held belong together by index, so rows without a need are dropped only while
    // pairing, not before. A missing held entry counts as 0: needed 2, 0, 5 with held 4, 1 gives
    // two rows, 4 held for 2 and 0 held for 5.
    void listTools(const std::vector<ThingAmount>& needed, const std::vector<ThingAmount>& held) {
        std::vector<Tool> tools;
        for (size_t i = 0; i < needed.size(); ++i)
            if (needed[i].amount > 0) tools.push_back({needed[i], i < held.size() ? held[i].amount : 0});
        ui::fillList(m_mainWidget, "ListView_1", "panel_item_1", tools, fillRow);
        ui::addListViewBar(m_mainWidget, "ListView_1");
    }

    // If the gold can't be paid, no order goes out and the window stays open.
    void repair() {
        if (!ui::canPayGold(*this, needGold)) return;
        request::SendRepairAllEquipment(pieces, this);
    }

    void done() {
        CloseNow();
        if (repaired) repaired();
    }
};

const ButtonTable<UIComonConfirmRepair> UIComonConfirmRepair::buttons = {
    {"button_repair_equip_yes", &UIComonConfirmRepair::repair},
    {"button_repair_equip_nt", &UIComonConfirmRepair::repair},
    {"button_repair_equip_no", &UIComonConfirmRepair::CloseMe},
};

// Without a bill the window closes, since its agreeing buttons would stay hidden.
const ReplyTable<UIComonConfirmRepair> UIComonConfirmRepair::replies = {
    on<wire::GetAllRepairEquipmentNeedResult>(
        &UIComonConfirmRepair::billTold, &UIComonConfirmRepair::CloseMe),
    onDone<wire::RepairAllEquipmentResult>(&UIComonConfirmRepair::done),
};

const Window<UIComonConfirmRepair> window(_UI_COMMON_EQUIP_RESLUT);

}  // namespace

void ui::askToRepairPieces(const std::vector<int>& uniqueIds, std::function<void()> repaired) {
    UIManager::OpenUI(_UI_COMMON_EQUIP_RESLUT, make<UIComonConfirmRepair>(uniqueIds, std::move(repaired)));
}
