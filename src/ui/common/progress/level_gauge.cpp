/*
 * Turns a total into its share of the way from one level to the next, and that share into a
 * gauge's height.
 */
#include "ui/common/progress/level_gauge.h"

#include <algorithm>

#include "engine/ui/widget.h"
#include "ui/framework/numbers.h"

// The clamp keeps the argument of totalAt between 1 and top + 1.
int64_t LevelLadder::totalOfNext(int64_t level) const {
    return totalAt(int(std::clamp<int64_t>(level, 0, top)) + 1);
}

// With levels that begin at 100 and 300, a total of 150 gives 25. A total below the start counts
// as the start, so the share is not negative.
float LevelLadder::percent(int64_t total, int64_t level) const {
    if (level < 1 || level >= top) return 0;
    const int64_t start = totalAt(int(level));
    return ui::percentOf(std::max(total, start) - start, totalOfNext(level) - start);
}

void ui::fillLevelGauge(
    Widget* gauge, float fullHeight, const LevelLadder& levels, int64_t total, int64_t level) {
    if (gauge) gauge->setSize({gauge->size().width, fullHeight * levels.percent(total, level) / 100});
}
