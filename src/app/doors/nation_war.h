#pragma once
#include "app/doors/door.h"

inline constexpr const char* NATION_WAR_LAYER_NAME = "WarManage";  // among the children of the running scene

namespace doors {

inline Door<void()> nationWarEntrance{"nation war's fort"};  // its scene replaces the running one
inline Door<void()> askToRetreat{"retreat from the nation war"};

}  // namespace doors
