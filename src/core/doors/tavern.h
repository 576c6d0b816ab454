// What others ask of the tavern while the player is in it.
#pragma once
#include "core/doors/door.h"

namespace doors {

inline Door<void(int favour)> setBarGirlFavour{"bar girl's favour"};

}  // namespace doors
