#include "ui/framework/lists.h"

namespace ui {

namespace {

void moveThumb(const ScrollView& list, Widget* bar) {
    constexpr float WORTH_A_BAR = 10, END_MARGIN = 17;
    Widget* thumb = find(bar, "button_pulldown");
    if (!thumb) return;
    const float hidden = list.innerSize().height - list.size().height;
    bar->setVisible(hidden >= WORTH_A_BAR);
    if (!bar->visible()) return;
    const float way = bar->size().height - thumb->size().height - 2 * END_MARGIN;
    const float lowerEdge = way * std::clamp(-list.innerY() / hidden, 0.f, 1.f) + END_MARGIN;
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

Widget* ownTemplate(List* list) {
    if (!list) return nullptr;
    if (!list->userObject()) list->setUserObject(list->item(0));
    return as<Widget>(list->userObject());
}

void addListViewBar(ScrollView* list, Widget* bar) {
    if (!list || !bar) return;
    setTouchable(bar, "button_pulldown", false);
    moveThumb(*list, bar);
    // The list's own scroll handler stays free for its screen, and hears only the player.
    bar->every("follow", 0, [list = WeakPtr(list), bar] {
        if (list) moveThumb(*list, bar);
    });
}

void addListViewBar(Widget* view, std::string_view list, std::string_view bar) {
    addListViewBar(find<ScrollView>(view, list), find(view, bar));
}

}  // namespace ui
