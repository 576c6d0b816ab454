/*
 * Builds the stock from the server's reply and works out load, daily fee and expansion price from
 * it. The load is summed anew over the entries of all cities at each call, and that one total is
 * measured against a single capacity.
 */
#include "ui/screens/character/warehouse/stock.h"

#include "core/platform/chinese.h"
#include "data/legacy/shop_data.h"
#include "data/models/reading.h"
#include "data/static/records/economy.h"
#include "ui/framework/short_names.h"
#include "wire/warehouse.h"

namespace {

// Of one piece, without its fraction.
int64_t getItemWeight(ThingKind kind, int id) {
    if (kind == ThingKind::goods) return int64_t(tables().m_goods[id].weight);
    const bool isItem = kind >= ThingKind::shipEquipment && kind <= ThingKind::drawing;
    return isItem ? int64_t(tables().m_items[id].weight) : 0;
}

CityItemData cityOf(const wire::CityGoods& city) {
    return {city.cityId, collect(city.goods, city.n_goods, [](const wire::CityGoodsDefine& entry) {
                return ItemData{
                    entry.itemId, ThingKind(entry.itemType), entry.amount, entry.id, entry.optionalItemNum};
            })};
}

}  // namespace

WarehouseStock WarehouseStock::of(const wire::GetWarehouseItemsResult& reply) {
    WarehouseStock stock = {collect(reply.otherGoods, reply.n_otherGoods, cityOf), false, reply.capacity};
    stock.hasCurrentCity = reply.curCityGoods != nullptr;
    // The hero's city must come first, because the panel recognises it by place 0.
    if (reply.curCityGoods) stock.cities.insert(stock.cities.begin(), cityOf(*reply.curCityGoods));
    return stock;
}

int64_t WarehouseStock::used() const {
    int64_t weight = 0;
    for (const CityItemData& city : cities)
        for (const ItemData& entry : city.items)
            weight += getItemWeight(entry.itemType, entry.itemId) * entry.amount;
    return weight;
}

int64_t WarehouseStock::getGoodsNeedFee() const {
    constexpr int PER_CENT = 5;
    // The fee is 5 per cent of the excess, rounded down: 12000 used of 10000 costs 100, and an
    // excess of 19 costs 0.
    return std::max<int64_t>(used() - capacity, 0) * PER_CENT / 100;
}

bool WarehouseStock::wouldOverflow(int goodsId, int64_t amount) const {
    // Adds the goods' weight with its fraction, unlike used(). Filling the capacity exactly is no
    // overflow.
    return double(used()) + double(tables().m_goods[goodsId].weight) * double(amount) > capacity;
}

std::optional<int> WarehouseStock::expansionFee() const {
    // The current size is known only by its capacity. The next one is the row whose id is one
    // higher, so ids must follow the order of sizes.
    const SDWarehouseExpandFee* current = SDWarehouseExpandFee::GetIntTable().findIf(
        [this](const SDWarehouseExpandFee& size) { return size.capacity == capacity; });
    const SDWarehouseExpandFee* next =
        current ? SDWarehouseExpandFee::GetElementByIntId(current->id + 1) : nullptr;
    return next ? std::optional(next->fee) : std::nullopt;
}

std::string changeItemName(const std::string& name) {
    return ui::cutToBytes(name, isChinese() ? 30 : 20);
}
