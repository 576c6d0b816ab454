// What lies in the player's warehouses, and what it costs. Weights and capacities are in hundredths.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "data/models/warehouse.h"

namespace wire {
struct GetWarehouseItemsResult;
}

struct WarehouseStock {
    std::vector<CityItemData> cities;  // the hero's first, if the server named it
    bool hasCurrentCity = false;
    int capacity = 0;

    static WarehouseStock of(const wire::GetWarehouseItemsResult& reply);

    int64_t used() const;
    int64_t getGoodsNeedFee() const;  // a day, for what is beyond the capacity
    bool wouldOverflow(int goodsId, int64_t amount) const;
    std::optional<int> expansionFee() const;  // none at the largest size, and at one that the table lacks
};

std::string changeItemName(const std::string& name);  // cut to fit a heading
