// The city's trade licence, which the palace sells, and the market on the spot.
#pragma once
#include <functional>

class Node;

namespace ui {

// Asks whether to buy it, or says what the player lacks.
void offerLicence(Node& owner, int price, int fameLevel, std::function<void()> bought = nullptr);

}  // namespace ui
