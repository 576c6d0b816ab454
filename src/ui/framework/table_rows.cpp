/*
 * Lays a scrolling table over a place in a view and builds its rows on demand from clones of a
 * hidden template. `fillTable` finds the place and template, creates the table on first use and
 * hands it the data. Later fills find the same table by its name, which is how the scroll position
 * and the page last shown survive. The table answers its own source calls, and `refreshTable`
 * rebuilds its cells from the data it already has.
 */
#include "ui/framework/table_rows.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "ui/framework/lists.h"

namespace ui {

namespace {

// A table that is its own source.
class RowTable : public Table, public TableSource {
public:
    static constexpr const char* NAME = "table_rows";
    using Fill = std::function<void(Widget*, int)>;

    explicit RowTable(Size size) : Table(size) {
        setName(NAME);
        setAnchor({});
        setFill(Colour{0, 0, 0, 0});
    }

    void show(Widget* rowTemplate, int entries, Fill complete, const TableLayout& layout) {
        pattern = rowTemplate;
        count = std::max(entries, 0);
        fillEntry = std::move(complete);
        columns = std::max(layout.columns, 1);
        gap = layout.gap;
        // A list is fitted to the height of the rows and the table takes its size. Over a plain
        // panel the table keeps the size it was created with.
        if (auto* ground = as<List>(parent())) {
            ground->fitWindowTo(rows() * rowHeight());
            setSize(ground->size());
        }
        rebuild();
        // `exchange` comes first, so that the new page is remembered even when `fromTop` alone
        // would force the jump.
        if (std::exchange(page, layout.page) != layout.page || layout.fromTop) jumpTo(Edge::top);
    }

    void rebuild() {
        // The distance from the top, kept because offsets count from the bottom. With a view of
        // 300, content of 1000 and offset -500 it is -200. If the content grows to 1200, the
        // offset becomes -700, still 200 below the top.
        const float depth = size().height - innerSize().height - offset().y;
        setSource(this);
        reload();
        setOffset({0, size().height - innerSize().height - depth});
    }

private:
    // Holds the template alive after `fillTable` has detached it from the list.
    RefPtr<Widget> pattern;
    int count = 0, columns = 1;
    float gap = 0;
    std::vector<int> page;
    Fill fillEntry;

    // Rounds up: 7 entries in 3 columns need 3 rows, the last with one entry.
    int rows() const { return (count + columns - 1) / columns; }

    float rowHeight() const { return pattern->bounds().height + gap; }

    int numberOfCellsInTableView(Table&) override { return rows(); }

    Size tableCellSizeForIndex(Table&, int) override { return {size().width, rowHeight()}; }

    RefPtr<TableCell> tableCellAtIndex(Table&, int row) override {
        const RefPtr<TableCell> spare = reusableCell(), cell = spare ? spare : make<TableCell>();
        // A reused cell still holds the copies of its former row.
        cell->removeAll();
        const Rect box = pattern->bounds();
        for (int column = 0; column < columns && row * columns + column < count; ++column) {
            const RefPtr<Widget> entry = pattern->clone();
            entry->setVisible(true);
            // Moves the template's lower left corner to the cell's origin, then along to its
            // column. The gap lies below the entry, within the row's height.
            entry->setPosition(entry->position() - box.origin() + Point{column * (box.width + gap), gap});
            cell->add(entry);
            fillEntry(entry, row * columns + column);
        }
        return cell;
    }
};

RowTable* tableOver(Widget* place) {
    return place ? place->child<RowTable>(RowTable::NAME) : nullptr;
}

}  // namespace

Table* fillTable(Widget* view, std::string_view place, std::string_view rowTemplate, int count,
    std::function<void(Widget*, int)> fill, const TableLayout& layout) {
    Widget* ground = find(view, place);
    const RefPtr<Widget> pattern = templateOf(ground, view, rowTemplate);
    if (!pattern) return nullptr;
    pattern->setVisible(false);
    if (pattern->parent() == ground) pattern->detach();  // the list would count it among its rows
    if (!tableOver(ground)) ground->add(make<RowTable>(ground->size()));
    RowTable* table = tableOver(ground);
    table->show(pattern, count, std::move(fill), layout);
    if (layout.bar) addListViewBar(table, find(view, layout.bar));
    return table;
}

void refreshTable(Widget* view, std::string_view place) {
    if (RowTable* table = tableOver(find(view, place))) table->rebuild();
}

bool IsTargetOutTableView(const Table& table, const Node& target) {
    const Size view = table.viewSize();
    const Point low = table.fromWorld(target.toWorld({0, 0}));
    // Both corners are compared by their larger coordinates, so a mirrored target is judged alike.
    // Touching the edge exactly counts as out.
    const Point high = table.fromWorld(target.toWorld({target.size().width, target.size().height}));
    if (std::max(low.x, high.x) < view.width && std::max(low.y, high.y) < view.height) return false;
    logLine("rect: %.0f, %.0f  vTest:%.0f, %.0f vTest2: %.0f, %.0f", view.width, view.height, low.x, low.y,
        high.x, high.y);
    return true;
}

}  // namespace ui
