// The dialogs of one slot. An empty slot is filled for silver. Of a full one the material is replaced, or its
// changes are rolled anew, for premium currency. The request goes out in the screen's name.
#pragma once
#include "ui/screens/shipyard/reinforcement/reinforcement_rules.h"

namespace shipyard {

// All that the dialogs need, so that a new list changes nothing under the player's hand.
struct ChosenSlot {
    Reinforceable thing;
    int index = 0;  // among its slots
    std::vector<ThingAmount> materials;
    int64_t coinsToFill = 0, goldsToReplace = 0, goldsToReroll = 0;

    const EnhancementSlot& slot() const { return thing.slots[index]; }
};

void openSlot(UIBasicLayer& screen, const ChosenSlot& chosen);
void closeSlotDialogs(UIBasicLayer& screen);

}  // namespace shipyard
