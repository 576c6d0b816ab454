// The three small windows over the warehouse. Any of their buttons closes them.
#pragma once
#include <functional>

#include "data/models/item_data.h"

namespace warehouse {

struct StoredThing {
    int cityId = 0;
    ItemData stack;
    std::function<void()> take = nullptr;  // without it the thing can only be thrown away
    std::function<void(int count)> drop = nullptr;
};

void openStoredThing(const StoredThing& thing);
void offerExpansion(int fee, std::function<void()> yes);
void openHelp(float capacity, int dailyFee);

}  // namespace warehouse
