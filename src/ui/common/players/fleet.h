#pragma once

namespace wire {
struct GetPlayerShipListResult;
}

class Node;

namespace ui {

// Another player's ships; null shows that there are none.
void flushShipListView(Node& owner, const wire::GetPlayerShipListResult* fleet);

}  // namespace ui
