/*
 * Draws the bag's lines in a scrolling table that is also its own data source. The table asks for
 * the number of lines, the height of each and a cell when it needs one, and the cell is filled
 * with a clone of the pattern widget for that kind of line. A new list replaces the whole table,
 * so the lines never change during a table's life.
 */
#include "ui/screens/character/bag/list.h"

#include "engine/ui/table.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"

namespace {

using Kind = BagLine::Kind;

// Its lines differ in height, which those of ui::fillTable cannot.
class BagTable : public Table, public TableSource {
public:
    // The name by which showBagLines finds the previous table to remove it.
    static constexpr const char* NAME = "table_rows";

    BagTable(
        Size size, Widget* patterns, std::vector<BagLine> lines, std::function<void(const BagThing&)> tapped)
        : Table(size), lines(std::move(lines)), tapped(std::move(tapped)) {
        setName(NAME);
        setAnchor({});
        setFill(Colour{0, 0, 0, 0});
        // The order must be that of BagLine::Kind, because patternOf uses the kind as an index
        // here. A new kind needs its pattern at the same place.
        for (const char* name : {"panel_title", "panel_city", "panel_ship", "panel_items"})
            byKind.push_back(ui::find(patterns, name));
    }

private:
    static constexpr float GAP = 3;

    std::vector<BagLine> lines;
    std::function<void(const BagThing&)> tapped;
    std::vector<RefPtr<Widget>> byKind;

    const Widget* patternOf(int row) const { return byKind[int(lines[row].kind)]; }

    int numberOfCellsInTableView(Table&) override { return int(lines.size()); }

    Size tableCellSizeForIndex(Table&, int row) override {
        // A line whose pattern is missing still takes up the gap, and its cell stays empty.
        return {size().width, GAP + (patternOf(row) ? patternOf(row)->size().height : 0)};
    }

    RefPtr<TableCell> tableCellAtIndex(Table&, int row) override {
        const RefPtr<TableCell> spare = reusableCell(), cell = spare ? spare : make<TableCell>();
        // A reused cell still holds the widgets of the line it showed before.
        cell->removeAll();
        if (!patternOf(row)) return cell;
        const RefPtr<Widget> line = patternOf(row)->clone();
        line->setVisible(true);
        line->setPosition({0, GAP});
        cell->add(line);
        // Rows always hold at least one thing, so a line without things is a title of one of the
        // two kinds.
        if (lines[row].things.empty())
            showTitle(line, lines[row]);
        else
            showThings(line, lines[row]);
        return cell;
    }

    static void showTitle(Widget* title, const BagLine& line) {
        ui::setText(title, "label_city", line.text);
        ui::show(title, "image_icon", line.icon != BagLine::Icon::none);
        // Only the hold needs a picture set. The clone is fresh, so any other icon is the
        // pattern's own.
        if (line.icon == BagLine::Icon::hold) ui::setIcon(title, "image_icon", "res/shipAttIcon/att_7.png");
        ui::placeBefore(title, "image_icon", "label_city");
    }

    void showThings(Widget* row, const BagLine& line) const {
        constexpr ui::ThingCell CELL = {
            .icon = "image_goods", .frame = "", .backing = "image_item_bg_lv", .count = "text_item_num"};
        // Runs to eight for both kinds of row, though a line of ships holds five at most. Places
        // past the end are greyed in a line of berths and left as the pattern has them in a line
        // of slots.
        for (int place = 0; place < BagLine::SLOTS; ++place) {
            Widget* slot = ui::find(row, "button_items_" + std::to_string(place + 1));
            if (place >= std::ssize(line.things)) {
                if (line.kind == Kind::berths) ui::setLook(slot, "image_goods_bg", Look::grey);
                continue;
            }
            const BagThing& owned = line.things[place];
            ui::setThing(slot, CELL, owned.thing);
            ui::show(slot, CELL.icon);
            ui::show(slot, CELL.count, owned.showsAmount());
            ui::hide(slot, "image_goods_bg");
            // Binds copies of the callback and the thing, so the tap doesn't depend on the line's
            // own storage.
            ui::onTap(slot, "", std::bind_front(tapped, owned));
        }
    }
};

}  // namespace

void showBagLines(Widget* view, std::vector<BagLine> lines, std::function<void(const BagThing&)> tapped) {
    Widget *bag = ui::find(view, "panel_bag"), *place = ui::find(bag, "listview_item");
    if (!place) return;
    // The old table goes first, or the two would lie on top of each other under the same name.
    if (Node* old = place->child(BagTable::NAME)) old->remove();
    const auto table = make<BagTable>(place->size(), bag, std::move(lines), std::move(tapped));
    place->add(table);
    // The source has to be set before the reload, which asks it for the lines.
    table->setSource(table);
    table->reload();
    ui::addListViewBar(table, ui::find(view, "image_pulldown_item"));
}
