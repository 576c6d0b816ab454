/*
 * Turns a chance of winning into three pictures and lines them up behind the caption.
 */
#include "ui/common/looks/difficulty_gauge.h"

#include <algorithm>

#include "ui/framework/layout.h"
#include "ui/framework/thing_cells.h"

void ui::showDifficulty(Widget* row, int winChance) {
    constexpr float AFTER_CAPTION = 12;
    constexpr int PICTURES[5][3] = {{1, 3, 3}, {1, 2, 3}, {1, 1, 3}, {1, 1, 2}, {1, 1, 1}};  // by fifths
    int mark = 0;
    // A chance of 50 gives 49 / 20 = 2 and so pictures 1, 1, 3; the clamp keeps odd chances inside
    // the table.
    for (const int picture : PICTURES[std::clamp((winChance - 1) / 20, 0, 4)])
        setIcon(row, "image_diff_" + std::to_string(++mark),
            "res/rarity/difficulty_" + std::to_string(picture) + ".png");
    placeAfter(row, "image_diff_1", "label_diff", AFTER_CAPTION);
    LayoutFormat(row, {"image_diff_1", "image_diff_2", "image_diff_3"}, 0);
}
