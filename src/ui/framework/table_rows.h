// For lists that may be long, and for grids: only the rows in view exist. Each is a fresh copy of a template,
// completed when it scrolls in, so keep no pointer to one. Short lists are simpler with fillList (lists.h).
#pragma once
#include <vector>

#include "engine/ui/table.h"
#include "ui/framework/widgets.h"

namespace ui {

struct TableLayout {
    int columns = 1;                     // copies side by side
    float gap = 0;                       // between them, both ways
    const char* bar = "image_pulldown";  // the scroll bar; null for none
    std::vector<int> page = {};          // which of several lists it is, where no ui::Tabs tell them apart
    bool fromTop = false;                // as when the first row is chosen, or all of them are new
};

// The table is laid over the place, an empty list or a panel. Null when that or the template is missing.
// Filled anew, it stays where it was scrolled to, but another list begins at its top.
Table* fillTable(Widget* view, std::string_view place, std::string_view rowTemplate, int count,
    std::function<void(Widget* row, int index)> fill, const TableLayout& layout = {});

// The table keeps its own copy of the data, and calls `fill(Widget* row, const Entry&)`.
template <class Entry, class Fill>
Table* fillTable(Widget* view, std::string_view place, std::string_view rowTemplate,
    std::vector<Entry> entries, Fill fill, const TableLayout& layout = {}) {
    const int count = int(entries.size());
    auto fillAt = [entries = std::move(entries), fill](Widget* row, int index) { fill(row, entries[index]); };
    return fillTable(view, place, rowTemplate, count, std::move(fillAt), layout);
}

// Makes the rows in view anew, as after a change of the selection.
void refreshTable(Widget* view, std::string_view place);

// Whether something in a row reaches over the table's upper or right edge.
bool IsTargetOutTableView(const Table& table, const Node& target);

}  // namespace ui
