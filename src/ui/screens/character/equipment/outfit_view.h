// The pieces of a view that shows somebody with their equipment.
#pragma once
#include "ui/framework/widgets.h"
#include "ui/screens/character/equipment/rules.h"

// The five slot buttons: the piece that is worn, or a mark that invites one.
void FlushEquipItem(Widget* view, const Outfit& outfit);
void onSlotTap(Widget* view, const std::function<void(const EquipSlot&)>& open);

void FlushHps(Widget* view, const EquipValues& values);
void explainEquipValues(Node& owner, Widget* view);  // their icons open the legend

// The hero in 3D, over the view's "image_male". One that stands there already changes clothes.
void AddCharacter3DModel(Widget* view, const Outfit& outfit);
void bringCaptainBack();  // after a view that hid the model
