#pragma once
#include "core/doors/door.h"
#include "engine/scene/node.h"

namespace wire {
struct GetCityStatusResult;
}

inline constexpr const char* NATION_WAR_LAYER_NAME = "WarManage";  // among the children of the running scene

namespace doors {

inline Door<void()> nationWarEntrance{"nation war's fort"};  // its scene replaces the running one
inline Door<void()> askToRetreat{"retreat from the nation war"};
// The landing at a city that is at war, for the sea's HUD to add. It removes itself. The status is good for
// the call only.
inline Door<RefPtr<Node>(const wire::GetCityStatusResult&)> createCountryWarLand{"landing in a war"};

}  // namespace doors
