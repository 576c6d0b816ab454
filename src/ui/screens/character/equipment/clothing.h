#pragma once
#include <functional>

// What a piece of a person's equipment is. Its drop button shows only when it has a function.
void openClothing(int itemId, std::function<void()> drop);
