// The pop-up of a ship's equipment slots.
#pragma once
#include <vector>

class Node;

// What a ship carries, by slot, as the server's record has it. A ship class alone carries nothing.
struct ShipFittings {
    int shipClassId = 0;
    std::vector<int> cannonIds = {}, armorIds = {}, spinnakerIds = {};
    int bowGunId = 0, bowIconId = 0;
};

namespace ui {

void flushShipPartsView(Node& owner, const ShipFittings& fittings);

}  // namespace ui
