// The way into a fight that the server has granted, from wherever it was picked.
#pragma once
#include "engine/core/geometry.h"

namespace wire {
struct EngageInFightResult;
}

// The voyage goes on from `shipPlace` afterwards. False when the loading screen cannot be reached.
bool enterBattle(const wire::EngageInFightResult& fight, Point shipPlace);
