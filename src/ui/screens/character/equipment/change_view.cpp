#include "ui/screens/character/equipment/change_view.h"

#include "data/legacy/shop_data.h"
#include "ui/common/details/good_info.h"
#include "ui/common/details/item_facts.h"
#include "ui/framework/inform.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

namespace {

constexpr int COLUMNS = 6;
constexpr const char* GRID = "listview_left";

struct ComparisonRow {
    int64_t EquipValues::*value;
    const char *pattern, *number, *arrow, *difference;
};

constexpr ComparisonRow COMPARISON[] = {
    {&EquipValues::attack, "panel_property_1", "label_attack_num", "image_down", "label_down_num"},
    {&EquipValues::defence, "panel_property_2", "label_defense_num", "image_up", "label_up_num"},
    {&EquipValues::speed, "panel_property_2_0", "label_defense_num", "image_up", "label_up_num"},
};

void showDifference(Widget* row, const ComparisonRow& names, int64_t difference) {
    constexpr struct {
        const char* arrow;
        Colour colour;
    } WORSE = {"login_ui/market_720/down.png", {254, 21, 25}},
      SAME = {"login_ui/market_720/same.png", {106, 106, 106}},
      BETTER = {"login_ui/market_720/up.png", {53, 134, 0}};

    const auto& look = difference > 0 ? BETTER : difference < 0 ? WORSE : SAME;
    ui::setIcon(row, names.arrow, ui::scenePath(look.arrow));
    ui::setNumber(row, names.difference, std::abs(difference));
    ui::setColour(row, names.difference, look.colour);
}

// What the picked piece lacks is not listed, even if the worn one has it.
void ShowAttributes(Widget* view, const EquipValues& worn, const EquipValues& picked) {
    auto* list = ui::find<List>(view, "listview_p");
    if (!list) return;
    list->clear();
    for (const ComparisonRow& names : COMPARISON) {
        if (picked.*names.value <= 0) continue;
        Widget* row = ui::appendRow(list, ui::find(ui::find(view, "panel_2"), names.pattern));
        ui::setNumber(row, names.number, picked.*names.value);
        showDifference(row, names, picked.*names.value - worn.*names.value);
    }
}

// The handlers of the view's widgets keep it alive.
class Picker : public Object {
public:
    Picker(Node& owner, Widget* view, EquipChange change)
        : owner(owner), view(view), change(std::move(change)) {}

    void show() {
        ShowTtile();
        ShowCurEquip();
        ShowPaleyerEquipView();
        ui::addListViewBar(view, "listview_p");
        ui::onTap(view, "button_cancel", change.cancel);
        ui::onTap(view, "button_ok", [self = RefPtr(this)] { self->confirm(); });
        ui::setActive(view, "button_ok", false);
    }

private:
    Node& owner;
    Widget* const view;
    const EquipChange change;
    std::optional<int> picked;  // its place among the candidates

    void ShowTtile() const {
        ui::setPhrase(view, "label_title_sell", change.slot.title);
        ui::setPhrase(view, "label_city", "TIP_BAG");
    }

    void ShowCurEquip() {
        const bool isWorn = change.wornItemId != 0;
        if (isWorn) showPiece("current_equip_bg", "label_current_itemname", change.wornItemId);
        ui::onTap(view, "button_uninstall", [self = RefPtr(this)] { self->askToTakeOff(); });
        ui::setActive(view, "button_uninstall", isWorn);
    }

    void ShowPaleyerEquipView() {
        ShowNotingView();
        ui::fillTable(view, GRID, "image_items", int(change.candidates.size()),
            [self = RefPtr(this)](Widget* cell, int index) { self->showCandidate(cell, index); },
            {.columns = COLUMNS, .gap = 8, .bar = "image_pulldown_0"});
    }

    void ShowNotingView() const {
        ui::show(view, "panel_no", change.candidates.empty());
        ui::setPhrase(view, "label_no_item1", change.slot.noneHeading);
        ui::setPhrase(view, "label_no_item2", change.slot.noneAdvice);
    }

    void confirm() const { picked ? change.putOn(*picked) : change.cancel(); }

    void askToTakeOff() {
        UIInform::openConfirmYesOrNO(owner, {"IDS_FIX_SHIP_PART_SAVE", "TIP_CENTER_ROLL_EQUIP_UNINSTALL"},
            change.takeOff, [self = WeakPtr(this)] {
                if (self && self->change.noForgetsPick) self->forgetPick();
            });
    }

    void forgetPick() {
        picked.reset();
        ui::refreshTable(view, GRID);
    }

    void showPiece(const char* frame, const char* name, int itemId) const {
        const std::string icon = std::string(frame) + "/image_current_equip";
        ui::setThing(view, {.icon = icon.c_str(), .frame = frame, .name = name, .lightName = true},
            {ThingKind::characterEquipment, itemId});
        ui::show(view, icon);
        ui::onTap(view, frame,
            [&owner = owner, itemId] { ui::openGoodInfo(owner, ThingKind::characterEquipment, itemId); });
    }

    void showCandidate(Widget* cell, int index) {
        const EquipableItemData& piece = change.candidates[index];
        cell->setName("image_items_" + std::to_string(index % COLUMNS + 1));
        ui::setThing(cell, {.icon = "image_goods", .frame = "", .count = "text_item_num"},
            {ThingKind::characterEquipment, piece.iid, piece.num});
        ui::show(cell, "image_chosen", index == picked);
        ui::onTap(
            cell, "button_equip_items", [self = RefPtr(this), index] { self->updataSelectEquip(index); });
    }

    void updataSelectEquip(int index) {
        picked = index;
        const int itemId = change.candidates[index].iid;
        showPiece("select_equip_bg", "label_select_itemname", itemId);
        if (change.describesPick)
            ui::setParagraph(view, "label_select_itemname_0", descriptionOf(tables().m_items[itemId]));
        else
            ShowAttributes(view, EquipValues::of(change.wornItemId), EquipValues::of(itemId));
        ui::setActive(view, "button_ok", true);
        ui::refreshTable(view, GRID);
    }
};

}  // namespace

void showEquipChange(Node& owner, Widget* view, EquipChange change) {
    make<Picker>(owner, view, std::move(change))->show();
}
