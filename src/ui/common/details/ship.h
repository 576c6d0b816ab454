#pragma once
#include "ui/common/details/disposal.h"

namespace wire {
struct ShipDefine;
}

class Node;

namespace ui {

// The pop-up of a ship. `own` is the server's record of one, or null for the table's values; it is copied.
void flushShipDetail(
    Node& owner, const wire::ShipDefine* own, int shipClassId, const Disposal& disposal = {});

}  // namespace ui
