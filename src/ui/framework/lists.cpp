/*
 * Fills lists with copies of a row template and keeps a scroll bar's thumb level with its list.
 * The template is kept in the list's user object, so templateOf or ownTemplate has to run before
 * the list is emptied. The bar reads the list's position again and again through moveThumb instead
 * of listening for scrolling.
 */
#include "ui/framework/lists.h"

namespace ui {

namespace {

Widget* thumbOf(Widget* bar) {
    Widget* thumb = find(bar, "button_pulldown");
    return thumb ? thumb : find(bar, "button_pulldown_item");
}

void moveThumb(const ScrollView& list, Widget* bar, Widget* thumb, float margin) {
    constexpr float WORTH_A_BAR = 10;
    const float hidden = list.innerSize().height - list.size().height;
    bar->setVisible(hidden >= WORTH_A_BAR);
    if (!bar->visible()) return;
    const float way = bar->size().height - thumb->size().height - 2 * margin;
    // The inner offset falls from 0 to -hidden. With a bar of 300, a thumb of 40 and a margin of
    // 17, way is 226, and halfway through the list the lower edge is at 130. The early return
    // above keeps hidden from being zero here.
    const float lowerEdge = way * std::clamp(-list.innerY() / hidden, 0.f, 1.f) + margin;
    thumb->setY(lowerEdge + thumb->anchor().y * thumb->size().height);
}

}  // namespace

Widget* appendRow(List* list, const Widget* rowTemplate) {
    if (!list || !rowTemplate) return nullptr;
    const RefPtr<Widget> row = rowTemplate->clone();
    row->setVisible(true);
    list->append(row);
    return row;
}

// Compares only the last part of the path: "box/row" gives "row", and without a slash npos + 1 is
// 0, so the whole string counts. Another name replaces the remembered template.
Widget* templateOf(Widget* list, Widget* view, std::string_view rowTemplate) {
    if (!list) return nullptr;
    auto* original = as<Widget>(list->userObject());
    if (original && original->name() == rowTemplate.substr(rowTemplate.rfind('/') + 1)) return original;
    original = find(view, rowTemplate);
    if (original) list->setUserObject(original);
    return original;
}

// The index matters on the first call only; later calls return the item kept then.
Widget* ownTemplate(List* list, int index) {
    if (!list) return nullptr;
    if (!list->userObject()) list->setUserObject(list->item(index));
    return as<Widget>(list->userObject());
}

void addListViewBar(ScrollView* list, Widget* bar, float margin) {
    Widget* thumb = thumbOf(bar);
    if (!list || !thumb) return;
    thumb->setTouchable(false);
    thumb->setX(bar->size().width / 2 + (thumb->anchor().x - 0.5f) * thumb->size().width);
    moveThumb(*list, bar, thumb, margin);
    // The list's own scroll handler stays free for its screen, and hears only the player.
    bar->every("follow", 0, [list = WeakPtr(list), bar, thumb = WeakPtr(thumb), margin] {
        if (list && thumb) moveThumb(*list, bar, thumb, margin);
    });
}

void addListViewBar(Widget* view, std::string_view list, std::string_view bar, float margin) {
    addListViewBar(find<ScrollView>(view, list), find(view, bar), margin);
}

}  // namespace ui
