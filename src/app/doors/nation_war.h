#pragma once
#include "app/doors/door.h"

namespace doors {

inline Door<void()> nationWarEntrance{"nation war's fort"};  // its scene replaces the running one

}  // namespace doors
