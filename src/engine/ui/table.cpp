/*
 * Shows a long list by placing cells only for the rows in view. prepare() reloads when that is
 * pending, and otherwise builds and recycles cells; reload() measures the rows into rowEnds, from
 * which cell positions, the inner height and the row under a tap follow. Cells that leave go to a
 * spare store, where the source can fetch them again. isAsking keeps a source that calls back from
 * starting a second layout inside the first.
 */
#include "engine/ui/table.h"

#include <algorithm>

namespace {

constexpr size_t MOST_SPARE_CELLS = 32;  // some sources never take one back

}

TableCell::TableCell() {
    setAnchor({});
}

int TableCell::row() const {
    return rowIndex;
}

Widget* TableCell::content() const {
    return childCount() ? as<Widget>(children().front()) : nullptr;
}

RefPtr<Widget> TableCell::copySelf() const {
    return new TableCell(*this);
}

Table::Table(Size size) : ScrollView(Direction::vertical) {
    setBounce(true);
    setSize(size);
}

Table::Table(const Table& other)
    : ScrollView(other), rowSource(other.rowSource), sourceLives(other.sourceLives) {}

RefPtr<Widget> Table::copySelf() const {
    return new Table(*this);
}

// The copy asks the source for cells of its own.
void Table::copyChildrenTo(Widget& copy) const {
    for (const RefPtr<Node>& child : children())
        if (!as<TableCell>(child)) copy.add(copyOf(*child));
}

void Table::setSource(TableSource* source) {
    const auto* counted = dynamic_cast<const Object*>(source);
    rowSource = source;
    sourceLives = counted ? counted->lifeSign() : nullptr;
    mustReload = true;
}

TableSource* Table::source() const {
    return !sourceLives || *sourceLives ? rowSource : nullptr;
}

void Table::prepare() {
    if (isAsking) return;
    if (mustReload && source()) return reload();
    showRowsInView();
}

void Table::reload() {
    mustReload = isAsking;  // asked for by the source itself, in the middle of an answer
    if (isAsking) return;
    isAsking = true;
    while (!cells.empty()) recycle(cells.begin()->first);
    measureRows();
    resizeInner({0, rowEnds.empty() ? 0 : rowEnds.back()});
    jumpTo(Edge::top);
    isAsking = false;
    // Until here the guard silenced offsetChanged() during resizing and jumping; now one call
    // builds the rows and tells the source, unless another reload was asked for.
    offsetChanged();
}

void Table::measureRows() {
    rowEnds.clear();
    if (!source()) return;
    const int rows = source()->numberOfCellsInTableView(*this);
    float depth = 0;
    for (int row = 0; row < rows; ++row) {
        // Running sums: heights 40, 0 and 60 give ends 40, 40 and 100, and depth 40 falls in the
        // third row. Negative heights would break the order that rowAt() searches, so they count
        // as 0.
        depth += std::max(source()->tableCellSizeForIndex(*this, row).height, 0.f);
        rowEnds.push_back(depth);
    }
}

void Table::offsetChanged() {
    if (isAsking || mustReload) return;
    showRowsInView();
    if (source()) source()->scrollViewDidScroll(*this);
}

void Table::setSize(Size size) {
    ScrollView::setSize(size);
    for (const auto& [row, cell] : cells)
        if (cell) place(*cell);
}

int Table::rowCount() const {
    return int(rowEnds.size());
}

// rowCount() below the last row.
int Table::rowAt(float depth) const {
    return int(std::ranges::upper_bound(rowEnds, depth) - rowEnds.begin());
}

float Table::innerHeight() const {
    // innerSize() cannot be used here: it calls prepare(), which leads back to this method.
    return std::max(rowEnds.empty() ? 0 : rowEnds.back(), size().height);
}

void Table::showRowsInView() {
    constexpr float SLIVER = 0.01;
    const float bottom = innerHeight() + scrolled().y;
    // The sliver leaves out rows that only touch the view: with rows of 50 in a view of 200 at the
    // top, rows 0 to 3 are built and not row 4.
    const int first = rowAt(bottom - size().height + SLIVER);
    const int last = std::min(rowAt(bottom - SLIVER), rowCount() - 1);
    isAsking = true;
    while (!cells.empty() && cells.begin()->first < first) recycle(cells.begin()->first);
    while (!cells.empty() && cells.rbegin()->first > last) recycle(cells.rbegin()->first);
    for (int row = first; row <= last; ++row)
        if (!cells.contains(row)) build(row);
    isAsking = false;
}

void Table::build(int row) {
    const RefPtr<TableCell> cell = source() ? source()->tableCellAtIndex(*this, row) : nullptr;
    if (cell) {
        std::erase(spare, cell);
        cell->detach();
        cell->rowIndex = row;
        place(*cell);
        add(cell);
    }
    // A null is kept too, so the source is not asked again for this row while it stays in view.
    cells[row] = cell;
}

void Table::place(TableCell& cell) const {
    cell.setPosition({0, innerHeight() - rowEnds[cell.rowIndex]});
}

void Table::recycle(int row) {
    // Taken out of the map first, so childRemoved() finds no row to empty. The pointer held here
    // keeps the cell alive through remove().
    const RefPtr<TableCell> cell = cells.extract(row).mapped();
    if (!cell) return;
    if (source()) source()->tableCellWillRecycle(*this, *cell);
    cell->remove();
    if (spare.size() < MOST_SPARE_CELLS) spare.push_back(cell);
}

// A cell that somebody takes out leaves its row empty until that is built anew.
void Table::childRemoved(Node& child) {
    auto* cell = as<TableCell>(&child);
    if (!cell) return;
    const auto shown = cells.find(std::exchange(cell->rowIndex, -1));
    if (shown != cells.end() && shown->second == cell) shown->second = nullptr;
}

TableCell* Table::cell(int row) const {
    catchUp();
    const auto shown = cells.find(row);
    return shown == cells.end() ? nullptr : shown->second.get();
}

RefPtr<TableCell> Table::reusableCell() {
    if (spare.empty()) return nullptr;
    const RefPtr<TableCell> cell = spare.back();
    spare.pop_back();
    return cell;
}

Size Table::viewSize() const {
    return size();
}

void Table::handleTouch(TouchPhase phase, const Touch& touch) {
    ScrollView::handleTouch(phase, touch);
    if (phase != TouchPhase::ended) return;
    // With inner height 1000 and offset -800, a tap 150 above the view's lower edge lies at 950,
    // so at depth 50. Below the last row cell() gives null.
    const float depth = innerHeight() - (fromWorld(touch.point) - offset()).y;
    const RefPtr<TableCell> tapped = depth < 0 ? nullptr : cell(rowAt(depth));
    if (tapped && source()) source()->tableCellTouched(*this, *tapped);
}
