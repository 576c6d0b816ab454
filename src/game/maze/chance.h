// A maze throws the 48-bit dice, so where its things stand does not depend on what the sea has drawn before.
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
