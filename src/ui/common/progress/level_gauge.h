// The gauges beside a portrait, for experience and for fame. They fill from the bottom on the way to the next
// level, and are empty at the top one.
#pragma once
#include "data/data_utils.h"

class Widget;

struct LevelLadder {
    int64_t (*totalAt)(int level);  // where a level begins
    int top;

    int64_t totalOfNext(int64_t level) const;
    float percent(int64_t total, int64_t level) const;  // how far a total has come within its level
};

inline constexpr LevelLadder EXP_LEVELS = {DataUtils::GetLevelExp, 60},
                             FAME_LEVELS = {DataUtils::GetLevelFame, 99};

namespace ui {

void fillLevelGauge(Widget* gauge, float fullHeight, const LevelLadder& levels, int64_t total, int64_t level);

}  // namespace ui
