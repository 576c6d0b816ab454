#pragma once
#include <vector>

#include "core/doors/door.h"
#include "engine/core/geometry.h"

namespace doors {

// The points of the route from port to port, in world units; none when there is no such route.
inline Door<std::vector<Point>(int fromCityId, int toCityId)> seaRoute{"sea route"};

}  // namespace doors
