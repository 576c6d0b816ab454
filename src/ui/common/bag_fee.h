// What the next size of the bag costs.
#pragma once
#include <optional>

std::optional<int> nextBagFee(int currentCapacity);  // none for the largest bag, and for an unknown one
