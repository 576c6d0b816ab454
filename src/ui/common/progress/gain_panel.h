// The hero's portrait between the gauges of both levels, with a line for each gain below it. Several views
// hold these widgets.
#pragma once
#include <cstdint>

class Node;
class Widget;

namespace ui {

struct Gain {
    int64_t total = 0, added = 0;
    int level = 0;  // that the gauge fills
};

void showGains(Widget* panel, const Gain& exp, const Gain& fame);  // beside the levels that the hero has

void showLevelGauges(Widget* badge, int64_t exp, int64_t fame);  // those alone, by the totals

// The panel alone, as a pop-up. It stays until its screen closes it, and lets touches through.
Widget* flushPlayerAddExpOrFrame(Node& owner, int64_t addedExp, int64_t addedFame);
void closeGainPanel(const Node& owner);

}  // namespace ui
