#include "data/legacy/thing_names.h"

#include "data/legacy/shop_data.h"

namespace {

constexpr int COMMON = 1, RAREST = 5;
constexpr int COMMON_COLOR = 15;  // the rarer ones follow

}  // namespace

std::string getGoodsName(int goodsId) {
    return tables().m_goods[goodsId].name;
}

std::string getShipName(int shipId) {
    return tables().m_ships[shipId].name;
}

std::string getItemName(int itemId) {
    const bool isCurrency = itemId >= int(CurrencyItem::premium) && itemId <= int(CurrencyItem::silver);
    return isCurrency ? tables().m_specials[itemId].name : tables().m_items[itemId].name;
}

int rarityOf(int id, ThingKind kind) {
    if (kind == ThingKind::ship) return tables().m_ships[id].rarity;
    if (kind >= ThingKind::shipEquipment && kind <= ThingKind::drawing) return tables().m_items[id].rarity;
    return COMMON;
}

int GetItemColorByIdAndType(int id, ThingKind kind) {
    const int rarity = rarityOf(id, kind);
    return rarity >= COMMON && rarity <= RAREST ? COMMON_COLOR + rarity - COMMON : COMMON_COLOR;
}
