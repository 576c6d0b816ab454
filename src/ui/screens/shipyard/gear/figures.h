// What the fleet and the gear pages have in common in showing a ship's figures.
#pragma once
#include "ui/framework/widgets.h"

namespace figures {

inline constexpr Colour PLAIN = {40, 25, 13}, WARNING = {198, 2, 5}, REINFORCED = {1, 120, 5};

constexpr Colour colourOf(bool isShort) {
    return isShort ? WARNING : PLAIN;
}

}  // namespace figures
