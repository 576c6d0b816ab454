/*
 * Sends requests about the player's items and bag, one wire message for each call. Lists of ids
 * are borrowed for the send, and two calls wrap their asker in withoutLoading.
 */
#include "net/requests/items.h"

#include "net/requests/send.h"
#include "wire/items.h"

void request::getPersonalItems(int itemType, int forTrade, Asker asker) {
    send(wire::GetPersonalItem{.itemType = itemType, .forTrade = forTrade}, asker);
}

void request::getItemsDetailInfo(int itemId, int itemType, int uniqueId, Asker asker) {
    send(wire::GetItemsDetailInfo{.itemId = itemId, .itemType = itemType, .uniqueId = uniqueId}, asker);
}

void request::getItemDetail(const Ids& itemIds, Asker asker) {
    send(wire::GetItemDetail{.n_item_ids = itemIds.size(), .item_ids = field(itemIds)}, asker);
}

void request::queryItem(int itemType, const Ids& itemIds, int location, int param, Asker asker) {
    // Count and ids are taken from the same list, so {11, 12} goes as n_item_id 2; location and
    // param are passed through as they are.
    send(wire::QueryItem{.item_type = itemType,
             .n_item_id = itemIds.size(),
             .item_id = field(itemIds),
             .location = location,
             .param = param},
        withoutLoading(asker));
}

void request::destoryItems(int uniqueId, int64_t count, int itemType, Asker asker) {
    // Identifies the item by its unique id plus type, and the count keeps its full 64 bits.
    send(wire::DestoryItems{.uniqueId = uniqueId, .itemType = itemType, .count = count}, asker);
}

void request::SendDisassemBleWithShip(int shipUniqueId, int shipId, Asker asker) {
    // Needs both ids of the ship, the unique one first.
    send(wire::DisassembleShip{.ship_unique_id = shipUniqueId, .ship_id = shipId}, asker);
}

void request::SendDisassemBleWithEquip(int uniqueId, int itemId, Asker asker) {
    send(wire::DisassembleShipPart{.unique_id = uniqueId, .item_id = itemId}, asker);
}

void request::expandPackageSize(Asker asker) {
    send(wire::ExpandPackageSize{}, withoutLoading(asker));
}

void request::getPackageInfo(Asker asker) {
    send(wire::GetPackageInfo{}, asker);
}
