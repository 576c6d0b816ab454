// The answer to an item query: how many of each item the player has.
#pragma once
#include <vector>

#include "core/things.h"

namespace wire {
struct QueryItemResult;
}

struct ItemIdAndCount {
    int itemId = 0;
    int count = 0;

    bool operator==(const ItemIdAndCount&) const = default;
};

std::vector<ItemIdAndCount> itemCounts(const wire::QueryItemResult& reply);
