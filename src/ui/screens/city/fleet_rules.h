// What the city's quick repair of the fleet costs.
#pragma once
#include "data/things.h"
#include "net/proto/message.h"

// Silver mends the hulls up to what they can hold now; premium currency gives back what they have lost for
// good. Of the fleet and its prizes.
Money repairCostOf(const wire::GetFleetAndDockShipsResult& fleet);
