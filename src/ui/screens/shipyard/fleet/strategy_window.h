// The choice of a ship's tactic in battle.
#pragma once
#include <functional>

#include "data/ship_strategy.h"

// It opens with the present one.
void chooseShipStrategy(NR_SHIP_STRATEGY present, std::function<void(NR_SHIP_STRATEGY)> chosen);
