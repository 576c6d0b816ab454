// The tactic that the player has chosen for each place in the fleet, 0 to 4. It is kept on the device, for
// each player apart.
#pragma once
#include "data/data_utils.h"

using NR_SHIP_STRATEGY = int;  // the fleet screen and the ships in battle know what the numbers mean

inline std::string shipStrategyKey(int position) {
    return "NR_SHIP_STRATEGY_" + std::to_string(position);
}

inline void SetShipStratgyForKey(int position, NR_SHIP_STRATEGY tactic) {
    DataUtils::SetIntForKey(shipStrategyKey(position), tactic, Scope::player);
}

inline NR_SHIP_STRATEGY GetShipStratgyForKey(int position, NR_SHIP_STRATEGY fallback) {
    return DataUtils::GetIntForKey(shipStrategyKey(position), fallback, Scope::player);
}
