/*
 * Scales goodwill down to steps: 149999 gives 1, 150000 gives 2, -1 gives -1.
 */
#include "ui/screens/character/role/rules.h"

#include <cmath>

int relationShown(int value) {
    constexpr int STEP = 100000;
    return value >= -STEP && value < 0 ? -1 : int(std::lround(double(value) / STEP));
}
