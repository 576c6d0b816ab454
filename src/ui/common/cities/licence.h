// The city's trade licence, which the palace sells, and the market on the spot.
#pragma once
#include <functional>

class Node;

namespace ui {

// Names the price, and says what the player lacks only when he wants it. Whoever knows it before asks first.
bool canBuyLicence(Node& owner, int price, int fameLevel);
void offerLicence(Node& owner, int price, int fameLevel, std::function<void()> bought = nullptr);

}  // namespace ui
