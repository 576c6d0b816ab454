// What is shown of a ship: the row of its class, under the server's record when it is the player's own.
#pragma once
#include <array>

#include "ui/common/details/attributes.h"
#include "ui/common/ships/parts.h"

namespace wire {
struct ShipDefine;
}

struct ShipGauge {
    int current = 0, maximum = 0;

    bool operator==(const ShipGauge&) const = default;
};

struct ShipFacts {
    std::string name;
    ShipGauge durability, sailors, supply;
    ShipGauge load;  // in hundredths
    int attack = 0, defence = 0, speed = 0, steering = 0;
    bool isDocked = false;  // the player's own, and in no place of the fleet
    std::array<EnhancementSlot, 2> enhancements = {};
    std::array<Trend, 8> trends = {};  // of both enhancements together, by Attribute
    ShipFittings fittings;
};

ShipFacts shipFacts(int shipClassId, const wire::ShipDefine* own);
std::string shipTypeText(int shipClassId);
