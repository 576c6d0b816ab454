// The 48-bit dice decide where the things of a maze stand, and nothing else. So one seed gives one level,
// whatever has been drawn before and however the floor is painted or the monsters stroll.
#pragma once
#include <cstdint>

#include "engine/core/random.h"

namespace RndHelper {

// Both included; `lowest` when the other lies below it.
inline int getRandomInt(int lowest, int highest) {
    if (highest < lowest) return lowest;
    return int(lowest + random48() % (int64_t(highest) - lowest + 1));
}

}  // namespace RndHelper
