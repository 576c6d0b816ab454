// Lists made from a row template, and the scroll bar beside a list or table. A row keeps an id in its tag,
// never a pointer.
#pragma once
#include "engine/ui/scroll.h"
#include "ui/framework/widgets.h"

namespace ui {

// Appends a visible copy of the template; null when either is missing.
Widget* appendRow(List* list, const Widget* rowTemplate);

// Empties the list, then appends one copy of the template for each row of data, completed by
// `fill(Widget* copy, row)`. The template may be an item of the list.
template <class Rows, class Fill>
void fillList(List* list, Widget* rowTemplate, Rows&& rows, Fill fill) {
    if (!list || !rowTemplate) return;
    const RefPtr<Widget> pattern = rowTemplate;
    list->clear();
    for (const auto& row : rows) fill(appendRow(list, pattern), row);
}

// The copies bear the template's name, so the list remembers which one is the original.
Widget* templateOf(Widget* list, Widget* view, std::string_view rowTemplate);

template <class Rows, class Fill>
void fillList(Widget* view, std::string_view list, std::string_view rowTemplate, Rows&& rows, Fill fill) {
    List* items = find<List>(view, list);
    fillList(items, templateOf(items, view, rowTemplate), rows, fill);
}

// For a list one of whose own items is the template. The list keeps it as it was, for the next filling.
Widget* ownTemplate(List* list, int index = 0);

template <class Rows, class Fill>
void fillList(Widget* view, std::string_view list, Rows&& rows, Fill fill) {
    List* items = find<List>(view, list);
    fillList(items, ownTemplate(items), rows, fill);
}

// For a list that begins with headings, which stay. The item after them is the template.
template <class Rows, class Fill>
void fillListBelow(Widget* view, std::string_view list, int headings, Rows&& rows, Fill fill) {
    List* items = find<List>(view, list);
    const Widget* pattern = ownTemplate(items, headings);
    if (!pattern) return;
    while (items->count() > headings) items->removeLast();
    for (const auto& row : rows) fill(appendRow(items, pattern), row);
}

// The bar's "button_pulldown" follows the list from now on, and the bar hides while all is in view.
// The margin stays free at both ends of the bar.
inline constexpr float BAR_MARGIN = 17;
void addListViewBar(ScrollView* list, Widget* bar, float margin = BAR_MARGIN);
void addListViewBar(
    Widget* view, std::string_view list, std::string_view bar = "image_pulldown", float margin = BAR_MARGIN);

}  // namespace ui
