/*
 * Places event entries one below the other by counting the slots taken so far. Entries are placed
 * in display order, and finish comes last because it judges by the final count. The list's scroll
 * events set the brightness of the events button.
 */
#include "ui/screens/city/event_column.h"

#include "engine/core/log.h"
#include "engine/ui/scroll.h"
#include "ui/framework/widgets.h"

namespace {

constexpr const char* LIST = "listview_event";
constexpr float TOP = 880, STEP = 85;
constexpr int MANY = 5;

void selectedItemEventScrollView(Widget* root, ScrollEvent event) {
    if (event == ScrollEvent::topReached) ui::setBright(root, "button_events", true);
    if (event != ScrollEvent::bottomReached) return;
    logLine("SCROLL_TO_BOTTOM");
    ui::setBright(root, "button_events", false);
}

}  // namespace

bool EventColumn::place(const char* panel, bool shown) {
    ui::show(root, panel, shown);
    if (!shown) return false;
    // Slot 0 lies at 880 and slot 2 at 880 - 2 * 85 = 710. A hidden entry has returned before this
    // and leaves no gap.
    if (Widget* entry = ui::find(root, panel)) entry->setY(TOP - STEP * float(slot));
    ++slot;
    return true;
}

void EventColumn::finish() {
    if (auto* list = ui::find<List>(root, LIST))
        list->setDirection(slot < MANY ? Direction::horizontal : Direction::vertical);
}

void watchEventList(Widget* root) {
    if (auto* list = ui::find<List>(root, LIST))
        list->onScroll([root](ScrollView&, ScrollEvent event) { selectedItemEventScrollView(root, event); });
}
