#include "ui/screens/character/role/rules.h"

#include <algorithm>
#include <cmath>

double levelFraction(int64_t total, int64_t level, int64_t (*totalAt)(int)) {
    constexpr int TOP_LEVEL = 60;
    if (level < 0 || level >= TOP_LEVEL) return 0;
    const double start = double(totalAt(int(level))), span = double(nextLevelTotal(level, totalAt)) - start;
    return span > 0 ? std::clamp((double(total) - start) / span, 0.0, 1.0) : 0;
}

int64_t nextLevelTotal(int64_t level, int64_t (*totalAt)(int)) {
    constexpr int64_t BEYOND_ALL_TABLES = 1000;
    return totalAt(int(std::clamp<int64_t>(level, 0, BEYOND_ALL_TABLES)) + 1);
}

int relationShown(int value) {
    constexpr int STEP = 100000;
    return value >= -STEP && value < 0 ? -1 : int(std::lround(double(value) / STEP));
}
