// The two small views in which something is picked for one position of the fleet. A pick closes the view.
#pragma once
#include <functional>

#include "ui/screens/shipyard/fleet/formation.h"

class UIBasicLayer;

// The formation must outlive the view.
void pushCaptainList(
    UIBasicLayer& page, const Formation& formation, int position, std::function<void(CaptainId)> picked);

// Offers the fleet's other positions.
void pushPositionList(UIBasicLayer& page, int fleetSize, int position, std::function<void(int)> picked);
