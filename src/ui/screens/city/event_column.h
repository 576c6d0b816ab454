// Stacks the entries of the running events from the top, without gaps. Make one for each new order.
#pragma once

class Widget;

class EventColumn {
public:
    explicit EventColumn(Widget* root) : root(root) {}

    void skipSlot() { ++slot; }  // for an entry that has its place in the scene file

    bool place(const char* panel, bool shown = true);  // gives `shown` back
    void finish();  // the event list, which the city keeps hidden, scrolls only when there are many

private:
    Widget* root;
    int slot = 0;
};

void watchEventList(Widget* root);  // its arrow is bright while more entries lie below
