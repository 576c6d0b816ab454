// What lies in the player's warehouses, city by city.
#pragma once
#include <map>
#include <vector>

#include "data/models/global_data.h"
#include "data/models/item_data.h"

namespace wire {
struct CityGoods;
struct GetWarehouseItemsResult;
}  // namespace wire

struct CityItemData {
    int cityId = 0;
    std::vector<ItemData> items;
};

class WarehouseData : public PlayerData<WarehouseData> {
public:
    std::map<int, CityItemData> cityItems;  // by city id
    float usedWeight = 0, totalCapacity = 0;

    void ParseGetWarehouseItemsResult(const wire::GetWarehouseItemsResult& reply);

private:
    void addCity(const wire::CityGoods& city);
};
