// What the next size of the bag costs, and the question whether to buy it.
#pragma once
#include <optional>

class UIBasicLayer;

std::optional<int> nextBagFee(int currentCapacity);  // none for the largest bag, and for an unknown one

namespace ui {

// The screen gets the reply. Without a fee the player is told that the bag is the largest.
void askToExpandBag(UIBasicLayer& screen, std::optional<int> fee);

}  // namespace ui
