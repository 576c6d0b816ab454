// A piece of ship equipment: the pop-up, with its repair, and the window.
#include "ui/common/details/equipment.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "ui/common/details/detail_view.h"
#include "ui/common/details/equipment_facts.h"
#include "ui/common/details/item_facts.h"
#include "ui/common/pop_ups.h"
#include "ui/common/ships/repair_bill.h"
#include "ui/framework/inform.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "wire/items.h"

namespace {

constexpr const char* EQUIPMENT_VIEW = "common/navrelUI_common_viewequip.csb";
constexpr Colour SOUND = {40, 25, 13, 255}, WORN_OUT = {255, 0, 0, 255};

// Runs when the view is filled and again after a repair. It therefore sets the normal colour as
// well as the red one, or a repaired piece would stay red.
void showDurability(Widget* root, const ITEM_RES& item, const EquipmentFacts& facts) {
    ui::setFraction(
        root, "label_ship_durable_num", "label_ship_durable_num_0", facts.durability, item.max_durability);
    ui::setColour(root, "label_ship_durable_num", facts.isWornOut ? WORN_OUT : SOUND);
    ui::setProgress(root, "progressbar_durable", facts.durability, item.max_durability);
}

// The scene has places for two lines; unused rows are hidden and a third line would not be shown.
// The widgets are named after attack and speed, but each takes the icon and legend of whatever
// attribute its line has.
void showLines(const DetailView& view, const std::vector<AttributeLine>& lines) {
    constexpr struct {
        const char *row, *icon, *label;
    } PLACES[] = {
        {"image_property_1", "image_atk", "label_atk_num"},
        {"image_property_2", "image_speed", "label_speed_num"},
    };

    for (size_t line = 0; line < std::size(PLACES); ++line) {
        const auto& place = PLACES[line];
        ui::show(view.root, place.row, line < lines.size());
        if (line >= lines.size()) continue;
        view.showAttribute(place.icon, lines[line].attribute);
        ui::setNumber(view.root, place.label, lines[line].value);
        view.showTrend(place.label, lines[line].trend);
    }
}

// A pip that counts is the one that is not bright: that is how their pictures are drawn.
void showPips(Widget* row, int level) {
    // Level 2 leaves pips 1 and 2 not bright and pip 3 bright. Level 0 makes all three bright, and
    // levels above 3 look like 3.
    constexpr int PIPS = 3;
    for (int pip = 1; pip <= PIPS; ++pip) {
        const std::string name = "button_range_" + std::to_string(pip);
        ui::setTouchable(row, name, false);
        ui::setBright(row, name, pip > level);
    }
}

// Fills the pips and the short description whatever the kind, and lets visibility decide: the rows
// of pips are for cannons, the description for figureheads.
void showWhatItsKindHas(Widget* root, const ITEM_RES& item) {
    const auto kind = EquipmentKind(item.sub_type);
    for (const char* row : {"Node_range", "Node_reloading_speed"}) {
        ui::show(root, row, kind == EquipmentKind::cannon);
        showPips(ui::find(root, row), item.property1);
    }
    ui::setPhrase(root, "label_reloading_speed", "IDS_GUN_SPEED");
    ui::show(root, "label_equip_content", kind == EquipmentKind::figurehead);
    ui::setParagraph(root, "label_equip_content", item.shortdesc);
}

// `own` is the player's piece, or null when only the item as such is shown; equipmentFacts settles
// the difference, so the rest need not ask. Used by the pop-up and the window alike.
void fillEquipment(const DetailView& view, const ITEM_RES& item, const wire::EquipmentDefine* own) {
    const EquipmentFacts facts = equipmentFacts(item, own);
    ui::setText(view.root, "label_equip_name", item.name);
    ui::setTextColorFormIdAndType(view.root, "label_equip_name", item.id, ThingKind::shipEquipment, true);
    ui::setIcon(view.root, "image_equip", getItemIconPath(item.id, IMAGE_ICON_BIG));
    view.showStory(
        "listview_equip_story", "label_equip_story", ui::fill(item.desc, {{"[attack]", facts.attack}}));

    showDurability(view.root, item, facts);
    view.explain("image_durable", Legend::durability);
    view.showWeight("label_ship_weight_num", item.weight);
    showLines(view, facts.lines);
    showWhatItsKindHas(view.root, item);
    // property3 is the number of slots, while the facts hold a single enhancement. An item with
    // two slots therefore shows its second one empty.
    view.showEnhancements(item.property3, {&facts.enhancement, 1});

    view.showRequiredLevel(item.required_lv);
    // The rarity of the piece serves as the level that its proficiency must have.
    view.showProficiency({item.proficiency_need}, item.rarity);
    ui::setText(view.root, "label_sort", view.text("TIP_COMMON_SHIPEQUIP_TYPE"));
    view.showUntradable(item.no_trade);
    // The repair button starts hidden. EquipmentRepair shows it again, so it must be created after
    // this function has run.
    ui::hide(view.root, {"image_limit", "button_repair"});
    view.offerSources(DetailView::Source::items, item.id);
}

// The repair button of a damaged piece. The bill opens over the details, which then show it whole.
class EquipmentRepair : public ViewKeeper {
public:
    // Keeps its own copy of the piece, so neither the button nor the repair depends on how long
    // the caller's record lives. `then` must not be empty, since it is called without a test;
    // flushEquipsDetail sees to that.
    EquipmentRepair(UICommon& layer, Widget* view, const wire::EquipmentDefine& own, UICommon::Answer then)
        : ViewKeeper(layer, view), piece(wire::copy(own)), then(std::move(then)) {
        ui::show(view, "button_repair");
        ui::onTap(view, "button_repair", [this] {
            // The bill may still be open when the details are gone. The weak pointer then yields
            // null and the answer is dropped.
            ui::askToRepairPieces({piece->uniqueId}, [self = WeakPtr(this)] {
                if (self) self->repaired();
            });
        });
    }

private:
    const wire::Owned<wire::EquipmentDefine> piece;
    const UICommon::Answer then;

    void repaired() {
        UIInform::openViewAutoClose(layer, "TIP_DOCK_REPAIR_ALL_SUCCESS");
        // Only the copy is brought up to date here; the caller learns of the repair through
        // `then`.
        piece->durable = piece->maxDurable;
        const ITEM_RES& item = tables().m_items[piece->equipmentId];
        // The facts are worked out anew from the changed copy, so the figure, its colour and the
        // bar change together.
        showDurability(view, item, equipmentFacts(item, piece.get()));
        ui::hide(view, "button_repair");
        // Comes last, so the view already shows the piece whole when the caller's function runs.
        then();
    }
};

}  // namespace

void ui::flushEquipsDetail(
    Node& owner, const wire::EquipmentDefine* own, int itemId, const EquipmentActions& actions) {
    UICommon& layer = UICommon::openCommonView(owner);
    const DetailView view(layer, EQUIPMENT_VIEW);
    // Without the scene file there is no root, and the code below dereferences both the view and
    // the root.
    if (!view.root) return;
    ui::setCameraMask(*layer.getView(EQUIPMENT_VIEW), ui::frontMask());
    fillEquipment(view, itemOrBlank(itemId), own);
    ui::setPhrase(view.root, "button_drop", "IDS_DROP");
    ui::setPhrase(view.root, "button_drop_0", "IDS_DISASSENBLE_ICON");
    view.offerDisposal(actions.disposal);
    // Three things must hold: the caller wants repairs, the piece is the player's own, and it is
    // damaged. At 40 of 100 the button appears, at 100 of 100 it does not.
    if (actions.repaired && own && own->durable < own->maxDurable)
        view.root->add(make<EquipmentRepair>(layer, view.root, *own, actions.repaired));
}

namespace {

class UICommonEquipDetail : public ItemWindow {
public:
    using ItemWindow::ItemWindow;

private:
    void fill(const DetailView& view, const ITEM_RES& item) override {
        // Null, because a window knows only the item id and no piece of the player's. That also
        // means it offers no repair.
        fillEquipment(view, item, nullptr);
        view.offerDisposal({});
    }
};

constexpr _E_WINDOWS _UI_COMMON_EQUIP_DETAIL{162};
const Window<UICommonEquipDetail> window(_UI_COMMON_EQUIP_DETAIL);

}  // namespace

void ui::showEquipmentWindow(int itemId) {
    UIManager::OpenUI(_UI_COMMON_EQUIP_DETAIL, make<UICommonEquipDetail>(itemId));
}
