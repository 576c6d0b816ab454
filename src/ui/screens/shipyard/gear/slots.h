// The gear view and the guns view, drawn from an edit.
#pragma once
#include <functional>

#include "ui/framework/thing_cells.h"
#include "ui/screens/shipyard/gear/gear_edit.h"

using SlotPressed = std::function<void(GearKind kind, int fittedId)>;

// A piece with its marks. One without a record has none.
ui::ShownThing shownPiece(const GearEdit& edit, int id, int count = 1);

void showRangeMarks(Widget* slot, int range);  // below a cannon

// The one cannon slot of the gear view stands for all, and leads to the guns view.
void flushEquipShipInfo(
    Widget* view, const GearEdit& edit, const SlotPressed& pressed, const std::function<void()>& unfoldGuns);
void flushGunSlots(Widget* view, const GearEdit& edit, const SlotPressed& pressed);
