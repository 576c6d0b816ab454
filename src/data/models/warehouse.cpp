#include "data/models/warehouse.h"

#include <algorithm>

#include "app/events.h"
#include "app/util/data_utils.h"
#include "data/models/hero.h"
#include "data/models/reading.h"
#include "net/requests/arguments.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr float CAPACITY_UNIT = 100;  // the server counts hundredths

float weightOf(const ItemData& stack, int amount) {
    return DataUtils::GetItemWeight(stack.itemId, stack.itemType) * float(amount);
}

constexpr const char* NO_ROOM = "TIP_PUP_SHIP_NOT_CAP";

const char* refusalTip(int code) {
    constexpr int BAG_FULL = 104, HOLDS_FULL = 9;
    if (code == BAG_FULL) return "TIP_EXCREATE_BAG_FULL";
    return code == HOLDS_FULL ? "TIP_EXCREATE_SHIP_CAP_FULL" : NO_ROOM;
}

}  // namespace

void WarehouseData::ParseGetWarehouseItemsResult(const wire::GetWarehouseItemsResult& reply) {
    if (reply.failed) return;
    cityItems.clear();
    usedWeight = 0;
    totalCapacity = float(reply.capacity) / CAPACITY_UNIT;
    if (reply.curCityGoods) addCity(*reply.curCityGoods);
    for (const wire::CityGoods& city : wire::list(reply.otherGoods, reply.n_otherGoods)) addCity(city);
    announce();
}

void WarehouseData::addCity(const wire::CityGoods& city) {
    std::vector<ItemData> items = collect(city.goods, city.n_goods, [](const wire::CityGoodsDefine& goods) {
        return ItemData{
            goods.itemId, ThingKind(goods.itemType), goods.amount, goods.id, goods.optionalItemNum};
    });
    for (const ItemData& stack : items) usedWeight += weightOf(stack, stack.amount);
    cityItems.emplace(city.cityId, CityItemData{city.cityId, std::move(items)});
}

void WarehouseData::ParseWarehouseOprationResult(const wire::WarehouseOprationResult& reply) {
    if (reply.failed) return UIManager::ShowTips(refusalTip(reply.failed));
    const auto action = WarehouseAction(reply.actionCode);
    if (action != WarehouseAction::discard && reply.count == 0) return UIManager::ShowTips(NO_ROOM);
    switch (action) {
        case WarehouseAction::fetchAll: UIManager::ShowTips("TIP_CENTER_FETCH_SUCCESS"); break;
        case WarehouseAction::discard:
            DropOrTakeItem(false);
            UIManager::ShowTips("TIP_CENTER_DETELE_ITEM_SUCCESS");
            break;
        case WarehouseAction::fetch:
            operationCount = int(reply.count);  // what fitted, which may be less than was asked for
            DropOrTakeItem(false);
            UIManager::ShowTips("TIP_CENTER_FETCH_SUCCESS");
            break;
    }
    announce();
}

void WarehouseData::SetTotCapacity(float capacity) {
    totalCapacity = capacity;
    announce();
}

void WarehouseData::DropOrTakeItem(bool all) {
    const auto city = cityItems.find(selectedCityId);
    if (city == cityItems.end()) return;
    std::vector<ItemData>& items = city->second.items;
    if (all) {
        for (const ItemData& stack : items) usedWeight -= weightOf(stack, stack.amount);
        items.clear();
        return;
    }
    const auto stack = std::ranges::find(items, selectedItemId, &ItemData::goodsId);
    if (stack == items.end()) return;
    const int taken = std::min(std::max(operationCount, 0), stack->amount);
    usedWeight -= weightOf(*stack, taken);
    stack->amount -= taken;
    if (stack->amount <= 0) items.erase(stack);
}

std::vector<ItemData> WarehouseData::GetWarehouseItemByID(int goodsId) const {
    const auto city = cityItems.find(hero().lastCityId);
    if (city == cityItems.end()) return {};
    std::vector<ItemData> found;
    for (const ItemData& stack : city->second.items) {
        if (stack.goodsId == goodsId) found.push_back(stack);
    }
    return found;
}

void WarehouseData::announce() const {
    NREventManager::PushEvent(EVT_WAREHOUSE_CHANGED, std::to_string(selectedCityId));
}
