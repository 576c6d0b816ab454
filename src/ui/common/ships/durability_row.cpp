/*
 * Fills a list row with a hull's figures, colour and bar, and with its place in the fleet.
 */
#include "ui/common/ships/durability_row.h"

#include <algorithm>

#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

namespace ui {

// A worn hull is measured against most, not whenNew, and the bar is then shortened. With 50 left,
// most 100 and whenNew 200 it stands at 43.5, and at 87 when left reaches most.
float Hull::barPercent() const {
    constexpr float WORN_SHARE = 0.87f;
    return isWorn() ? percentOf(left, most) * WORN_SHARE : percentOf(left, whenNew);
}

void showDurability(Widget* row, const Hull& hull) {
    constexpr Colour WORN = {198, 2, 5}, WHOLE = {40, 25, 13};
    setFraction(row, "label_ship_durable_num_1", "label_ship_durable_num_2", hull.left,
        std::min(hull.most, hull.whenNew));
    setColour(row, "label_ship_durable_num_2", hull.isWorn() ? WORN : WHOLE);
    show(row, "image_82", hull.isWorn());
    setPercent(row, "progressbar_durable", hull.barPercent());
}

void showFleetPosition(Widget* row, int position) {
    // INT32_MAX counts as no position too, which also keeps position + 1 below from overflowing.
    const bool isInFleet = position >= 0 && position < INT32_MAX;
    show(row, "image_num", isInFleet);
    if (isInFleet) setIcon(row, "image_num", getPositionIconPath(position + 1));
}

}  // namespace ui
