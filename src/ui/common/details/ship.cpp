// The pop-up of a ship: a class of the table, or one of the player's own.
#include "ui/common/details/ship.h"

#include <cmath>

#include "data/legacy/shop_data.h"
#include "ui/common/details/detail_view.h"
#include "ui/common/details/disposal.h"
#include "ui/common/details/ship_facts.h"
#include "ui/common/details/ship_icons.h"
#include "ui/common/pop_ups.h"
#include "ui/common/ships/cabins.h"
#include "ui/common/ships/parts.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"

namespace {

// By Attribute: the figure that an enhancement colours.
constexpr const char* FIGURES[] = {"label_atk_num", "label_defnum", "label_ship_durable_num_2",
    "label_speed_num", "label_steering_num", "label_ship_sailor_num_2", "label_ship_weight_num_2",
    "label_ship_supply_num_2"};

void showNames(const DetailView& view, const SHIP_RES& row, const ShipFacts& facts) {
    // A ship's name can be the player's own words, so it is shortened and passed through
    // ui::literally before it is shown. The name of the class goes into the second label below.
    ui::setText(view.root, "label_ship_name", ui::literally(DetailView::shortTitle(facts.name)));
    if (auto* name = ui::find<Text>(view.root, "label_ship_name")) name->setFont("");  // for any script
    ui::setTextColorFormIdAndType(view.root, "label_ship_name", row.id, ThingKind::ship, true);
    ui::setParagraph(view.root, "label_ship_name_0", row.name);
    view.showStory("listview_ship_story", "label_ship_story", row.desc);
}

// Finds its widgets by name: "sailor" leads to label_ship_sailor_num_1 and _2 and to
// progressbar_sailor. The unit divides only the numbers shown, in whole steps, so 12345 with a
// unit of 100 reads 123, while the bar keeps the undivided values.
void showGauge(Widget* root, const std::string& name, ShipGauge gauge, int unit = 1) {
    const std::string label = "label_ship_" + name + "_num_";
    ui::setFraction(root, label + "1", label + "2", gauge.current / unit, gauge.maximum / unit);
    ui::setProgress(root, "progressbar_" + name, gauge.current, gauge.maximum);
}

void showFigures(const DetailView& view, const ShipFacts& facts) {
    constexpr int HUNDREDTHS = 100;
    showGauge(view.root, "durable", facts.durability);
    showGauge(view.root, "sailor", facts.sailors);
    showGauge(view.root, "supply", facts.supply);
    // Cuts the bar to a whole percent, so 66.7 becomes 66. It has to follow showGauge, which sets
    // the progress.
    if (auto* bar = ui::find<Bar>(view.root, "progressbar_supply"))
        bar->setPercent(std::floor(bar->percent()));
    // The load is held in hundredths of the unit shown.
    showGauge(view.root, "weight", facts.load, HUNDREDTHS);
    ui::setNumber(view.root, "label_atk_num", facts.attack);
    ui::setNumber(view.root, "label_defnum", facts.defence);
    ui::setNumber(view.root, "label_speed_num", facts.speed);
    ui::setNumber(view.root, "label_steering_num", facts.steering);
    // FIGURES and facts.trends share the index of Attribute, so a new attribute must take the same
    // place in both. For gauges the maximum is coloured, not the current amount.
    for (size_t attribute = 0; attribute < std::size(FIGURES); ++attribute)
        view.showTrend(FIGURES[attribute], facts.trends[attribute]);
}

void showRequirements(const DetailView& view, int shipClassId, const SHIP_RES& row) {
    view.showRequiredLevel(row.require_level);
    view.showProficiency({row.proficiency_need, row.extra_proficiency}, row.rarity);
    view.showUntradable(row.no_trade);
    ui::setText(view.root, "label_sort", shipTypeText(shipClassId));
    // These two widgets of the layout have no use for a ship and are taken out for good, not just
    // hidden.
    for (const char* unused : {"label_limit", "image_limit"})
        if (Widget* widget = ui::find(view.root, unused)) widget->remove();
    if (auto* list = ui::find<List>(view.root, "listview_require_0")) list->setClip(false);
}

}  // namespace

// Everything is read from `own` through shipFacts before this returns, so the handlers below never
// touch the server's record.
void ui::flushShipDetail(
    Node& owner, const wire::ShipDefine* own, int shipClassId, const Disposal& disposal) {
    UICommon& layer = UICommon::openCommonView(owner);
    const DetailView view(layer, "common/navrelUI_common_viewship.csb");
    const SHIP_RES& row = tables().m_ships[shipClassId];
    // The class id is still needed beside the record: it gives the table row, the picture and the
    // cabins, and the name when the player gave none.
    const ShipFacts facts = shipFacts(shipClassId, own);
    showNames(view, row, facts);
    ui::setIcon(view.root, "image_ship", getShipIconPath(shipClassId, IMAGE_ICON_BIG));
    showFigures(view, facts);
    ui::explainShipIcons(*layer.parent(), view.root);
    view.showEnhancements(row.enchant_slots, facts.enhancements);
    showRequirements(view, shipClassId, row);
    ui::addListViewBar(view.root, "listview_ship", "image_pulldown_1");

    view.offerSources(DetailView::Source::ships, shipClassId);
    // A ship that is not docked gets an empty disposal, whatever the caller offered. shipFacts
    // takes a negative position in the server's record to mean docked.
    view.offerDisposal(facts.isDocked ? disposal : Disposal{});
    // `facts` is local, so the handler takes its own copy of the fittings; the layer is held by
    // reference.
    ui::onTap(view.root, "button_ship_parts",
        [&layer, fittings = facts.fittings] { ui::flushShipPartsView(layer, fittings); });
    // Cabins depend on the class alone, so the id is enough here.
    ui::onTap(view.root, "button_ship_Cabins",
        [&layer, shipClassId] { ui::flushShipCabinsView(layer, shipClassId); });
}
