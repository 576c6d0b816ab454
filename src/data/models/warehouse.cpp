/*
 * Rebuilds the whole warehouse from one reply: the current city's goods, if there are any, then
 * those of the other cities, with the weight summed over all of them.
 */
#include "data/models/warehouse.h"

#include "data/data_utils.h"
#include "data/models/reading.h"
#include "wire/warehouse.h"

void WarehouseData::ParseGetWarehouseItemsResult(const wire::GetWarehouseItemsResult& reply) {
    if (reply.failed) return;
    cityItems.clear();
    // addCity only adds to this, so it must start from 0.
    usedWeight = 0;
    constexpr float CAPACITY_UNIT = 100;  // the server counts hundredths
    // 12550 from the server becomes 125.5.
    totalCapacity = float(reply.capacity) / CAPACITY_UNIT;
    if (reply.curCityGoods) addCity(*reply.curCityGoods);
    for (const wire::CityGoods& city : wire::list(reply.otherGoods, reply.n_otherGoods)) addCity(city);
}

void WarehouseData::addCity(const wire::CityGoods& city) {
    std::vector<ItemData> items = collect(city.goods, city.n_goods, [](const wire::CityGoodsDefine& goods) {
        return ItemData{
            goods.itemId, ThingKind(goods.itemType), goods.amount, goods.id, goods.optionalItemNum};
    });
    // Has to run before the stacks are moved away below.
    for (const ItemData& stack : items)
        usedWeight += DataUtils::GetItemWeight(stack.itemId, stack.itemType) * float(stack.amount);
    cityItems.emplace(city.cityId, CityItemData{city.cityId, std::move(items)});
}
