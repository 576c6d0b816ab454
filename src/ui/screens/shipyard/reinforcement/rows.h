// How a ship, a piece of equipment and a slot look in the reinforcement pages. Each fills a fresh copy of its
// template, and wires only the icons that explain themselves.
#pragma once
#include "ui/screens/shipyard/reinforcement/reinforcement_rules.h"

namespace shipyard {

inline constexpr const char *SHIP_ICON = "image_ship_bg", *EQUIPMENT_ICON = "button_good_bg_1";
inline constexpr Colour LOSS_COLOUR = {183, 28, 28};

void updateReinforceShip(UIBasicLayer& screen, Widget* row, const Reinforceable& ship);
void updateReinforceEquip(UIBasicLayer& screen, Widget* row, const Reinforceable& piece);

// In a row, the icons of a ship's slot leave their taps to the slot.
void showSlot(UIBasicLayer& screen, Widget* place, const EnhancementSlot& slot, bool explainsIcons);
Widget* slotIn(Widget* row, int slot);  // from 0

}  // namespace shipyard
