// What one companion wears while the player is changing it. Nothing reaches the server until the card closes.
#pragma once
#include <map>
#include <vector>

#include "ui/screens/character/equipment/rules.h"

struct Wardrobe {
    Outfit worn = {};
    std::map<EQUIP_INDEX, std::vector<EquipableItemData>> candidates;  // of the slots that have been opened

    bool knows(const EquipSlot& slot) const { return candidates.contains(slot.index); }

    bool mayHaveChanged() const { return !candidates.empty(); }

    bool putOn(const EquipSlot& slot, int candidate);  // true when the slot was empty; else the two swap
    void takeOff(const EquipSlot& slot);
};
