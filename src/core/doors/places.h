// Ways into a place that lead past its first page.
#pragma once
#include "core/doors/door.h"

namespace doors {

inline Door<void()> insurance{"bank's insurance"};
inline Door<void()> shipRepairs{"shipyard's repairs"};
inline Door<void()> bag{"hero's bag"};
inline Door<void()> characterFromSea{"character centre"};      // whose way out leads back to sea
inline Door<bool()> isCentreAtSea{"character centre at sea"};  // whether that is where the player is

}  // namespace doors
