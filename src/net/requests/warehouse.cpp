/*
 * Sends the warehouse requests. Taking out, discarding and taking everything share one message and
 * differ in its actionCode, while listing, storing and expanding have messages of their own.
 */
#include "net/requests/warehouse.h"

#include "net/requests/send.h"
#include "wire/warehouse.h"

void request::fetchItemFromWarehouse(int id, int64_t count, Asker asker) {
    send(wire::WarehouseOpration{.actionCode = int(WarehouseAction::fetch), .id = id, .count = count}, asker);
}

void request::deleteItemFromWarehouse(int id, int64_t count, Asker asker) {
    send(wire::WarehouseOpration{.actionCode = int(WarehouseAction::discard), .id = id, .count = count},
        asker);
}

void request::fetchAllFromWarehouse(Asker asker) {
    // Only the action is set, and id and count keep their defaults, since this action names no
    // single item.
    send(wire::WarehouseOpration{.actionCode = int(WarehouseAction::fetchAll)}, asker);
}

void request::getWarehouseItems(Asker asker) {
    send(wire::GetWarehouseItems{}, asker);
}

void request::saveItemsToWarehouse(int itemId, int itemType, int itemAmount, Asker asker) {
    // The type precedes the id to match the wire struct.
    send(wire::SaveItemsToWarehouse{.item_type = itemType, .item_id = itemId, .item_amount = itemAmount},
        asker);
}

void request::expandWarehouse(Asker asker) {
    send(wire::ExpandWarehouse{}, asker);
}
