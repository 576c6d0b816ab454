/*
 * Writes a pair such as 12/50 over two labels, the slash going with the first number.
 */
#include "ui/screens/shipyard/gear/figures.h"

#include "ui/framework/layout.h"

void figures::showPair(
    Widget* view, std::string_view nowLabel, int now, std::string_view mostLabel, int most) {
    ui::setText(view, nowLabel, ui::numSegment(now) + "/");
    ui::setNumber(view, mostLabel, most);
    ui::placeBefore(view, nowLabel, mostLabel, 0);
}
