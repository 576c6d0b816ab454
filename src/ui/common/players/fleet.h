#pragma once
#include "net/proto/message.h"

class Node;

namespace ui {

// Another player's ships; null shows that there are none.
void flushShipListView(Node& owner, const wire::GetPlayerShipListResult* fleet);

}  // namespace ui
