// The details of one of the player's own ships.
#pragma once

namespace wire {
struct ShipDefine;
}

class Node;

namespace ui {

// Also asks for her equipment, without which the pop-up cannot tell what is fitted.
void showOwnShip(Node& owner, const wire::ShipDefine& ship);

}  // namespace ui
