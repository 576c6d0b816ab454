/*
 * Shows the pieces that can go into one slot and compares the tapped one with the fitted one. The
 * constructor takes ids and counts from the bag, opens the view and draws it. From then on
 * chosenId is what taps change, and showEquipInformation redraws the view from it and from the
 * GearEdit shared with the page. Installing and uninstalling merely report an id through the
 * handlers, and the page makes the change.
 */
#include "ui/screens/shipyard/gear/chooser.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "net/requests/items.h"
#include "ui/common/details/equipment.h"
#include "ui/common/details/item_facts.h"
#include "ui/common/details/legend.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/texts.h"
#include "ui/framework/views.h"
#include "ui/screens/shipyard/gear/figures.h"
#include "ui/screens/shipyard/gear/slots.h"
#include "wire/items.h"

namespace {

constexpr const char* VIEW = "shipyard/navrelUI_shipyard_fleet_gear_change.csb";
constexpr int PIECES_A_ROW = 6, RANGE_BARS = 3;
constexpr int LONGEST_NAME = 15, LONGEST_CHOSEN_CHINESE_NAME = 6;
constexpr ui::ThingCell FITTED_CELL = {
    .icon = "image_current_equip", .frame = "current_equip_bg", .name = "label_current_itemname"};
constexpr Colour HANDICAP = {183, 28, 28};

// By GearKind.
constexpr const char* TITLES[] = {"TIP_DOCK_SHIP_EQUIP_TYPT1", "TIP_DOCK_SHIP_EQUIP_TYPT2",
    "TIP_DOCK_SHIP_EQUIP_TYPT3", "TIP_DOCK_SHIP_EQUIP_TYPT4", "TIP_DOCK_SHIP_EQUIP_TYPT5"};

// The names image_down and image_up say nothing about direction: either arrow gets its picture
// from the trend of its line.
constexpr struct LineWidgets {
    const char *row, *icon, *value, *arrow, *change;
} LINES[] = {
    {"panel_property_1", "image_atk", "label_attack_num", "image_down", "label_down_num"},
    {"panel_property_2", "image_def", "label_defense_num", "image_up", "label_up_num"},
};

// By Trend.
constexpr struct ChangeLook {
    const char* picture;
    Colour colour;
} CHANGES[] = {
    {"login_ui/market_720/same.png", {106, 106, 106}},
    {"login_ui/market_720/up.png", {53, 134, 0}},
    {"login_ui/market_720/down.png", {254, 21, 25}},
};

void showLine(Widget* view, const LineWidgets& widgets, const ComparedLine& line) {
    ui::setIcon(view, widgets.icon, iconOf(line.attribute));
    ui::setNumber(view, widgets.value, line.value);
    ui::setColour(view, widgets.value, line.isHandicap ? HANDICAP : figures::PLAIN);
    const ChangeLook& look = CHANGES[size_t(trendOf(line.change))];
    ui::setIcon(view, widgets.arrow, ui::scenePath(look.picture));
    // The sign shows only in the arrow and the colour: a change of -12 reads 12.
    ui::setNumber(view, widgets.change, std::abs(line.change));
    ui::setColour(view, widgets.change, look.colour);
}

// In the colours of common things, whatever was there before.
void showNone(Widget* view, const ui::ThingCell& cell) {
    ui::setBgButtonFormIdAndType(view, cell.frame, 0, ThingKind::goods);
    ui::addStrengtheningIcon(view, cell.frame, false);
    ui::addequipBrokenIcon(view, cell.frame, false);
    ui::setTextColorFormIdAndType(view, cell.name, 0, ThingKind::goods);
    ui::setText(view, cell.name, "N/A");
}

// A hidden item would keep its place above those that show.
void moveToEnd(List* list, const RefPtr<Widget>& item) {
    if (!list || !item) return;
    // The reference held by the parameter keeps the item alive between its removal and its return
    // to the list.
    list->remove(item.get());
    list->append(item);
}

}  // namespace

void showChooserHeading(Widget* view, GearKind kind) {
    ui::setPhrase(view, "label_title_sell", TITLES[size_t(kind)]);
    ui::setPhrase(view, "label_city", "TIP_BAG");
    ui::placeBefore(view, "image_icon", "label_city");
}

// Rows without a line are hidden, and so is the range panel, which showReaches has to bring back
// afterwards. With fewer than two lines the hidden second row goes to the end of the list, so that
// it leaves no gap above the range panel of a cannon that has one line.
void showComparedLines(Widget* view, const std::vector<ComparedLine>& lines) {
    for (size_t line = 0; line < std::size(LINES); ++line) {
        ui::show(view, LINES[line].row, line < lines.size());
        if (line < lines.size()) showLine(view, LINES[line], lines[line]);
    }
    ui::hide(view, "panel_range");
    moveToEnd(ui::find<List>(view, "listview_p"),
        ui::find(view, lines.size() < std::size(LINES) ? "panel_property_2" : "panel_range"));
}

void showReaches(Widget* view, int fittedRange, int chosenRange) {
    ui::show(view, "panel_range");
    // Each bar stands for a distance from 1 to 3. With a fitted range of 2 and a chosen range of
    // 3, bars 1 and 2 get range_1.png and bar 3 gets range_4.png.
    for (int bar = 1; bar <= RANGE_BARS; ++bar) {
        const Reach reach = reachAt(bar, fittedRange, chosenRange);
        ui::setIcon(view, "image_range_" + std::to_string(bar),
            ui::scenePath("login_ui/common/range_" + std::to_string(int(reach)) + ".png"));
    }
}

const ReplyTable<EquipChooser> EquipChooser::replies = {
    on<wire::GetItemsDetailInfoResult>(&EquipChooser::showDetails),
};

EquipChooser::EquipChooser(UIBasicLayer& page, GearEdit& edit, GearKind kind, int fittedId,
    const wire::GetEquipableItemsResult& bag, Handlers given)
    : ScreenPart(page), edit(edit), m_iEquipKind(kind), fittedId(fittedId), handlers(std::move(given)) {
    use(replies);
    // The map yields the ids in ascending order, and the vector made from it lets fillRow reach an
    // entry by its index.
    const std::map<int, int> counts = edit.pushAllEquipIdAndNum(kind, bag);
    m_mEquipCounts.assign(counts.begin(), counts.end());

    Widget* root = screen.openView(VIEW);
    showChooserHeading(root, kind);
    ui::explainOnTouch(screen, ui::find(root, "image_durable"), legendTag(Legend::durability));
    ui::onTap(root, "button_cancel", handlers.cancel);
    ui::onTap(root, "button_uninstall", [this] { askToUninstall(); });
    ui::onTap(root, "button_ok", [this] { install(); });
    // fittedId is fixed for the chooser's life and is captured by value, while chosenId is read at
    // the moment of the tap.
    ui::onTap(root, "current_equip_bg", [this, fittedId] { askForDetails(fittedId); });
    ui::onTap(root, "select_equip_bg", [this] { askForDetails(chosenId); });
    showEquipInformation();
}

void EquipChooser::close() {
    UICommon::openCommonView(screen);
    // The question about uninstalling has to go too, because one of its answers still refers to
    // this chooser.
    UIInform::closeTwoButtonInform(screen);
    screen.closeView(VIEW);
}

Widget* EquipChooser::view() const {
    return screen.getViewRoot(VIEW);
}

void EquipChooser::showEquipInformation() {
    showFitted();
    ui::show(view(), "panel_no", m_mEquipCounts.empty());
    // Rounds up: 13 pieces need (13 + 5) / 6 = 3 rows, and an empty bag needs 0.
    const int rows = (int(m_mEquipCounts.size()) + PIECES_A_ROW - 1) / PIECES_A_ROW;
    ui::fillTable(
        view(), "panel_grid", "panel_items", rows, [this](Widget* row, int index) { fillRow(row, index); });
    flushEquipInfo();
}

void EquipChooser::showFitted() {
    // An item id of 0 means an empty slot, which can be neither uninstalled nor tapped for
    // details.
    const int itemId = edit.getEquipIID(fittedId);
    ui::show(view(), "image_current_equip", itemId != 0);
    ui::setActive(view(), "button_uninstall", itemId != 0);
    ui::setTouchable(view(), "current_equip_bg", itemId != 0);
    if (itemId == 0) return showNone(view(), FITTED_CELL);
    ui::setThing(view(), FITTED_CELL, shownPiece(edit, fittedId));
    ui::setText(view(), FITTED_CELL.name, ui::apostrophe(getItemName(itemId), LONGEST_NAME));
}

void EquipChooser::fillRow(Widget* row, int index) {
    for (int column = 0; column < PIECES_A_ROW; ++column) {
        Widget* cell = ui::find(row, "image_items_" + std::to_string(column + 1));
        // Row 1, column 2 is entry 8. Cells past the last entry are hidden and take no touch: with
        // 13 pieces the third row uses one cell.
        const size_t entry = index * PIECES_A_ROW + column;
        const bool isUsed = entry < m_mEquipCounts.size();
        ui::show(cell, "image_goods", isUsed);
        ui::setTouchable(cell, "button_items", isUsed);
        if (!isUsed) continue;
        const auto [id, count] = m_mEquipCounts[entry];
        ui::setThing(cell, BAG_CELL, shownPiece(edit, id, count));
        ui::show(cell, "image_selected", id == chosenId);
        // The capture makes its own copy of id, since the binding ends with this pass. The tap
        // redraws the whole view, which also moves the selection mark.
        ui::onTap(cell, "button_items", [this, id = id] {
            chosenId = id;
            showEquipInformation();
        });
    }
}

void EquipChooser::flushEquipInfo() {
    // Null while nothing is chosen, or when the edit has no details for the id. The controls for a
    // chosen piece are then switched off. The description is hidden in either case, until
    // showComparison finds no figures to show.
    const Piece* chosen = edit.getEquipDetailInfo(chosenId);
    ui::show(view(), {"listview_p", "image_select_equip"}, chosen);
    ui::setTouchable(view(), "select_equip_bg", chosen);
    ui::setActive(view(), "button_ok", chosen);
    ui::hide(view(), "label_select_itemname_0");
    if (!chosen) return showNone(view(), CHOSEN_CELL);
    showChosen(*chosen);
    showComparison(*chosen);
}

void EquipChooser::showChosen(const Piece& chosen) {
    ui::setThing(view(), CHOSEN_CELL, shownPiece(edit, chosen.id));
    ui::setText(view(), "label_select_itemname",
        ui::apostrophe(getItemName(chosen.itemId), LONGEST_CHOSEN_CHINESE_NAME, LONGEST_NAME));
    const bool isBarred = lackFor(chosen, hero().expLevel()) != Lack::nothing;
    ui::setLevel(view(), "label_require_lv", chosen.requiredLevel);
    ui::setColour(view(), "label_require_lv", figures::colourOf(isBarred));
    // Dimmed but not deactivated, so that a tap still reaches install(), which tells the player
    // what is lacking.
    ui::setBright(view(), "button_ok", !isBarred);
    ui::setFraction(view(), "label_ship_durable_num_1", "label_ship_durable_num_2", chosen.durability.left,
        chosen.durability.most);
}

void EquipChooser::showComparison(const Piece& chosen) {
    const Piece* known = edit.getEquipDetailInfo(fittedId);
    // If its details are not known, the fitted piece has just its item id and zeros, so each
    // change equals the chosen piece's own value.
    const Piece fitted = known ? *known : Piece{.itemId = edit.getEquipIID(fittedId)};
    const std::vector<ComparedLine> lines = compare(m_iEquipKind, fitted, chosen);
    showComparedLines(view(), lines);
    for (size_t line = 0; line < std::min(lines.size(), std::size(LINES)); ++line)
        ui::explainOnTouch(UICommon::openCommonView(screen, false), ui::find(view(), LINES[line].icon),
            legendTag(legendOf(lines[line].attribute)));
    // The description in words takes the place of the figures when there are none to compare.
    ui::show(view(), "label_select_itemname_0", lines.empty());
    ui::setText(view(), "label_select_itemname_0",
        ui::fill(descriptionOf(tables().m_items[chosen.itemId]), {{"[attack]", chosen.attack}}));
    // Has to follow showComparedLines, which hides the range panel.
    if (m_iEquipKind == GearKind::cannon) showReaches(view(), fitted.range(), chosen.range());
}

void EquipChooser::install() {
    const Piece* chosen = edit.getEquipDetailInfo(chosenId);
    if (!chosen) return;
    // The same test that dimmed the button decides here. Fitting has to be the last act, because
    // the handler may destroy the chooser.
    switch (lackFor(*chosen, hero().expLevel())) {
        case Lack::level: return UIInform::openViewAutoClose(screen, "TIP_EUQIP_LEVEL_NOT_ENOUGH");
        case Lack::proficiency:
            return UIInform::openViewAutoClose(screen, "TIP_EUQIP_PROFICIENCY_NOT_ENOUGH");
        case Lack::nothing: return std::bind_front(handlers.fit, chosenId)();  // a copy outlives the chooser
    }
}

void EquipChooser::askToUninstall() {
    // Agreeing fits 0, which empties the slot, through a copy of the handler that does not depend
    // on the chooser. The other answer drops the choice and redraws.
    UIInform::openConfirmYesOrNO(screen,
        {"TIP_CENTER_SHIP_EQUIP_UNINSTALL_TITLE", "TIP_CENTER_SHIP_EQUIP_UNINSTALL"},
        std::bind_front(handlers.fit, 0), [this] {
            chosenId = 0;
            showEquipInformation();
        });
}

void EquipChooser::askForDetails(int id) {
    request::getItemsDetailInfo(edit.getEquipIID(id), int(ThingKind::shipEquipment), id, &screen);
}

void EquipChooser::showDetails(const wire::GetItemsDetailInfoResult& reply) {
    // The id is copied out, because the callback may run after the reply is gone. It is 0 for a
    // reply without equipment.
    const auto flushRepairEquipmentView = [this, id = reply.equipment ? reply.equipment->uniqueId : 0] {
        edit.repaired(id);
        showEquipInformation();
        // Comes last, because this handler may end the chooser.
        handlers.repaired();
    };
    ui::flushEquipsDetail(screen, reply.equipment, reply.itemId, {.repaired = flushRepairEquipmentView});
}
