// A drawing, from which a workshop builds a ship or a piece of equipment: the pop-up, which leads on to the
// product and the materials, and the window.
#include "ui/common/details/drawing.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "ui/common/details/detail_view.h"
#include "ui/common/details/equipment.h"
#include "ui/common/details/item.h"
#include "ui/common/details/item_facts.h"
#include "ui/common/details/ship.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

namespace {

using Materials = decltype(DRAWINGSDESIGNINFO::materials);

// The count decides, not the item id: a material with count 0 leaves its slot empty.
bool isNeeded(const DRAWINGMATERIALINFO& material) {
    return material.required_item_num > 0;
}

// Places count from 0 and the widgets from 1: place 0 is image_material_bg_1.
std::string materialSlot(size_t place) {
    return "image_material_bg_" + std::to_string(place + 1);
}

// Draws the materials in the order given and leaves empty places where they are. A caller that
// wants no gaps has to sort them first, as the pop-up does.
void showMaterials(const DetailView& view, const Materials& materials) {
    const IMAGE_ICON_TYPE size = view.isPopUp() ? IMAGE_ICON_SMALL : IMAGE_ICON_BIG;
    for (size_t place = 0; place < materials.size(); ++place) {
        const DRAWINGMATERIALINFO& material = materials[place];
        const bool isFilled = isNeeded(material);
        Widget* slot = ui::find(view.root, materialSlot(place));
        Widget* count = ui::find(view.root, "label_material_num_" + std::to_string(place + 1));
        ui::setIcon(slot, "",
            ui::scenePath(isFilled ? "login_ui/common/goods_bg.png" : "login_ui/common/goods_bg_black.png"));
        ui::show(slot, "image_material", isFilled);
        ui::show(count, "", isFilled);
        // An empty slot keeps only its dark background; its id is not used to look up a picture.
        if (!isFilled) continue;
        ui::setIcon(slot, "image_material", getItemIconPath(material.required_item, size));
        ui::setCount(count, "", material.required_item_num);
    }
}

void showProduct(const DetailView& view, const DRAWINGSDESIGNINFO& design) {
    const ThingKind kind = productKind(design);
    // This button serves only as a backdrop here. In the pop-up the tap that leads to the product
    // is on image_item.
    ui::setTouchable(view.root, "button_item_bg", false);
    ui::setIcon(view.root, "image_item", getThingIconPath(kind, design.define_id, IMAGE_ICON_BIG));
    ui::setBgButtonFormIdAndType(view.root, "button_item_bg", design.define_id, kind);
    ui::setBgImageColorFormIdAndType(view.root, "image_item_bg_lv", design.define_id, kind);
    ui::setTextColorFormIdAndType(view.root, "label_ship_name", design.define_id, kind, true);
}

void showCosts(const DetailView& view, const DRAWINGSDESIGNINFO& design) {
    ui::setNumber(view.root, "label_crafting_num", design.manufacture_req);
    // Two labels are called label_clock_num, one under the silver and one under the clock, so each
    // is addressed through its parent.
    ui::setText(view.root, "image_silver/label_clock_num", ui::numSegment(design.coin));
    if (Widget* time = ui::find(view.root, "image_clock/label_clock_num")) time->setFit(true);
    // The required time counts minutes: 90 is multiplied up to 5400 seconds and shown as an hour
    // and a half.
    ui::setText(view.root, "image_clock/label_clock_num",
        ui::formatHourMinuteSecond(design.required_time * ui::MINUTE));
    view.explain("image_city_crafting", Legend::manufacture);
    view.explain("image_silver", Legend::silver);
    view.explain("image_clock", Legend::buildTime);
}

// The two texts are known by their places in their lists.
void showTexts(const DetailView& view, const std::string& workshops, const std::string& story) {
    const auto write = [&](const char* listName, int place, const std::string& text, const char* bar) {
        auto* list = ui::find<List>(view.root, listName);
        // A scene without this list simply goes without the text.
        if (!list) return;
        ui::setParagraph(list->item(place), "", text);
        ui::addListViewBar(list, ui::find(view.root, bar));
    };
    write("listview_blueprint", 1, workshops, "image_pulldown_2");
    write("listview_ship_story", 0, story, "image_pulldown");
}

// The part that the pop-up and the window share. Name, story and trade mark are those of the
// drawing itself, while showProduct takes the picture and the colour of the name from the product.
// Materials and disposal are left to the callers, who treat them differently.
void fillDrawing(const DetailView& view, const ITEM_RES& item, const DRAWINGSDESIGNINFO& design) {
    ui::setText(view.root, "label_ship_name", view.isPopUp() ? DetailView::shortTitle(item.name) : item.name);
    showProduct(view, design);
    showCosts(view, design);
    showTexts(view, workshopSentence(design, view.text), item.desc);
    ui::setText(view.root, "label_consumable_item",
        view.text("TIP_COMMON_DRAWING_TYPE") + view.text("TIP_COMMON_CONSUMABLE"));
    view.showUntradable(item.no_trade);
    // The mark stands behind the type text, so that text has to be written first.
    ui::placeAfter(view.root, "label_untradable", "label_consumable_item");
    view.offerSources(DetailView::Source::items, item.id);
}

}  // namespace

void ui::flushDrawingDetail(Node& owner, int itemId, std::function<void()> drop) {
    UICommon& layer = UICommon::openCommonView(owner);
    const DetailView view(layer, "common/navrelUI_common_viewblueprint.csb");
    const DRAWINGSDESIGNINFO& design = tables().m_drawingsDesign[itemId];
    fillDrawing(view, itemOrBlank(itemId), design);
    // The kind and id are copied into the handler, which runs long after this function has
    // returned. The layer is captured by reference and must outlive the button.
    ui::onTap(view.root, "image_item", [&layer, kind = productKind(design), id = design.define_id] {
        // Null stands for no ship of the player's own: the product is shown as its class describes
        // it.
        if (kind == ThingKind::ship) return ui::flushShipDetail(layer, nullptr, id);
        ui::flushEquipsDetail(layer, nullptr, id);
    });

    // A copy, because the sorting below must not rearrange the row in the table. It closes gaps
    // and keeps the order of what is needed: counts 5, 0, 2 become 5, 2, 0.
    Materials materials = design.materials;
    std::ranges::stable_partition(materials, isNeeded);
    showMaterials(view, materials);
    // The ids come from the sorted copy, the same one that was drawn. Taking them from the design
    // would open the wrong item wherever a gap has been closed.
    for (size_t place = 0; place < materials.size(); ++place)
        ui::onTap(view.root, materialSlot(place) + "/image_material",
            [&layer, id = materials[place].required_item] { ui::flushItemsDetail(layer, id); });
    view.offerDisposal({.drop = std::move(drop)});
}

namespace {

class UICommonDrawingDetail : public ItemWindow {
public:
    using ItemWindow::ItemWindow;

private:
    // The window shows the materials in the order of the table, gaps included, and sets no taps on
    // them or on the product.
    void fill(const DetailView& view, const ITEM_RES& item) override {
        const DRAWINGSDESIGNINFO& design = tables().m_drawingsDesign[item.id];
        fillDrawing(view, item, design);
        showMaterials(view, design.materials);
        // Nothing is offered, but the call is what hides the two buttons.
        view.offerDisposal({});
    }
};

constexpr _E_WINDOWS _UI_COMMON_DRAWING_DETAIL{161};
const Window<UICommonDrawingDetail> window(_UI_COMMON_DRAWING_DETAIL);

}  // namespace

void ui::showDrawingWindow(int itemId) {
    UIManager::OpenUI(_UI_COMMON_DRAWING_DETAIL, make<UICommonDrawingDetail>(itemId));
}
