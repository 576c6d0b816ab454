// What lies in the player's warehouses, city by city. Taking or throwing away one stack is applied here,
// without a new list: the screen says beforehand which it is about.
#pragma once
#include <map>
#include <vector>

#include "app/singleton.h"
#include "data/models/item_data.h"
#include "net/proto/message.h"

struct CityItemData {
    int cityId = 0;
    std::vector<ItemData> items;
};

class WarehouseData : public SingletonPtr2<WarehouseData> {
public:
    std::map<int, CityItemData> cityItems;  // by city id
    float usedWeight = 0, totalCapacity = 0;

    int selectedCityId = 0;
    int selectedItemId = 0;  // a goodsId
    int operationCount = 0;

    void ParseGetWarehouseItemsResult(const wire::GetWarehouseItemsResult& reply);
    void ParseWarehouseOprationResult(const wire::WarehouseOprationResult& reply);
    void SetTotCapacity(float capacity);

    // Takes the selected amount, or all that there is, out of the selected city.
    void DropOrTakeItem(bool all);
    std::vector<ItemData> GetWarehouseItemByID(int goodsId) const;  // in the current city

private:
    void addCity(const wire::CityGoods& city);
    void announce() const;
};
