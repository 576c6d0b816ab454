// Stacks the entries of the running events from the top, without gaps. Make one for each new order.
#pragma once
#include "ui/framework/widgets.h"

class EventColumn {
public:
    explicit EventColumn(Widget* root) : root(root) {}

    void skipSlot() { ++slot; }  // for an entry that has its place in the scene file

    // Gives `shown` back.
    bool place(const char* panel, bool shown = true) {
        ui::show(root, panel, shown);
        if (!shown) return false;
        if (Widget* entry = ui::find(root, panel)) entry->setY(TOP - STEP * float(slot));
        ++slot;
        return true;
    }

private:
    static constexpr float TOP = 880, STEP = 85;

    Widget* root;
    int slot = 0;
};
