// The two windows that ask how many of a stack: to store in the warehouse, and to throw away.
#pragma once
#include <functional>

#include "core/things.h"

namespace ui {

void askHowManyToStore(const ThingAmount& stack, std::function<void(int count)> store);
void askHowManyToDrop(const ThingAmount& stack, std::function<void(int count)> drop);

}  // namespace ui
