// What is shown of a piece of ship equipment, beyond the plain columns of its row.
#pragma once
#include "ui/common/details/attributes.h"

namespace wire {
struct EquipmentDefine;
}

struct ITEM_RES;

// The sub_type of an item that is ship equipment, as far as the details tell them apart.
enum class EquipmentKind { figurehead = 1, bowGun = 2, sail = 4, armour = 6, cannon = 7 };

struct AttributeLine {
    Attribute attribute;
    int value;
    Trend trend = Trend::none;

    bool operator==(const AttributeLine&) const = default;
};

struct EquipmentFacts {
    int attack = 0, durability = 0;
    bool isWornOut = false;
    std::vector<AttributeLine> lines = {};  // two at most
    EnhancementSlot enhancement = {};
};

// The values of the player's own piece, when there is one, take the place of the table's.
EquipmentFacts equipmentFacts(const ITEM_RES& item, const wire::EquipmentDefine* own);
