// Whether a ship that is bought with gold can be handed over where the player is.
#pragma once
#include <functional>

class Node;

namespace ui {

// Not at sea, and not in a village, which is told. An unfriendly port is only a warning: the purchase goes on
// when it has been read.
void checkShipDelivery(Node& owner, const std::function<void()>& goOn);

}  // namespace ui
