#pragma once
#include <functional>

namespace warehouse {

// Lets the player store goods from the holds in the city's warehouse. `left` runs when he has done.
void openDeposit(std::function<void()> left);

}  // namespace warehouse
