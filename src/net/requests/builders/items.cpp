/*
 * Sends requests about items, the package, the ticket market, sale items and the warehouse. Most
 * methods fill a message of their own, but three warehouse actions share one message and differ by
 * action code, and the plain market purchase is built on the one with an extra id. All of them end
 * in send, so nothing leaves without a session. Two calls pass their asker through withoutLoading
 * first.
 */
#include "net/requests/builders/send.h"

using namespace builders;

void RequestBuilders::getItemsDetailInfo(int itemId, int itemType, int uniqueId, Asker asker) {
    send(wire::GetItemsDetailInfo{.itemId = itemId, .itemType = itemType, .uniqueId = uniqueId}, asker);
}

void RequestBuilders::getItemDetail(const Ids& itemIds, Asker asker) {
    // The count and the pointer describe the same list; five ids give n_item_ids = 5.
    send(wire::GetItemDetail{.n_item_ids = itemIds.size(), .item_ids = field(itemIds)}, asker);
}

void RequestBuilders::queryItem(int itemType, const Ids& itemIds, int location, int param, Asker asker) {
    // item_type, location and param apply to the whole id list, not to single entries. Callers
    // with mixed types need one call per type.
    send(wire::QueryItem{.item_type = itemType,
             .n_item_id = itemIds.size(),
             .item_id = field(itemIds),
             .location = location,
             .param = param},
        withoutLoading(asker));
}

// count is 64-bit and sits between two ints in the parameters, but comes last in the message.
void RequestBuilders::destoryItems(int uniqueId, int64_t count, int itemType, Asker asker) {
    send(wire::DestoryItems{.uniqueId = uniqueId, .itemType = itemType, .count = count}, asker);
}

void RequestBuilders::expandPackageSize(Asker asker) {
    send(wire::ExpandPackageSize{}, withoutLoading(asker));
}

void RequestBuilders::getPackageInfo(Asker asker) {
    send(wire::GetPackageInfo{}, asker);
}

void RequestBuilders::getNTicketMarketItems(int type, Asker asker) {
    send(wire::GetNTicketMarketItems{.type = type}, asker);
}

void RequestBuilders::buyNTicketMarketItemWithExtra(
    int type, int uniqueId, int count, int extraId, Asker asker) {
    // has_extra_id is set whatever the value, so an extraId of 0 is sent as a present 0 and not as
    // a missing field.
    send(
        wire::BuyNTicketMarketItem{
            .type = type, .uniqueId = uniqueId, .count = count, .has_extra_id = true, .extra_id = extraId},
        asker);
}

void RequestBuilders::buyNTicketMarketItem(int type, int uniqueId, int count, Asker asker) {
    // Delegates with extraId 0. Buying 3 of item 40 in type 1 therefore sends type 1, uniqueId 40,
    // count 3 and a present extra_id of 0.
    buyNTicketMarketItemWithExtra(type, uniqueId, count, 0, asker);
}

void RequestBuilders::getNTicketMarketActivities(int type, Asker asker) {
    send(wire::GetNTicketMarketActivities{.type = type}, asker);
}

void RequestBuilders::buyNTicketMarketActivities(int type, int uniqueId, int count, Asker asker) {
    send(wire::BuyNTicketMarketActivities{.type = type, .uniqueId = uniqueId, .count = count}, asker);
}

void RequestBuilders::getDropIncreaseRateInfo(Asker asker) {
    send(wire::GetDropIncreaseRateInfo{}, asker);
}

void RequestBuilders::getOnsaleItems(Asker asker) {
    send(wire::GetOnsaleItems{}, asker);
}

void RequestBuilders::buyOnsaleItems(int uniqueId, int type, Asker asker) {
    send(wire::BuyOnsaleItems{.uniqueid = uniqueId, .type = type}, asker);
}

void RequestBuilders::fetchItemFromWarehouse(int id, Asker asker) {
    // No count is given, so that field keeps its default; only the discard action below sets one.
    send(wire::WarehouseOpration{.actionCode = int(WarehouseAction::fetch), .id = id}, asker);
}

void RequestBuilders::deleteItemFromWarehouse(int id, int64_t count, Asker asker) {
    send(wire::WarehouseOpration{.actionCode = int(WarehouseAction::discard), .id = id, .count = count},
        asker);
}

void RequestBuilders::fetchAllFromWarehouse(Asker asker) {
    // Acts on the whole warehouse, so neither id nor count is set.
    send(wire::WarehouseOpration{.actionCode = int(WarehouseAction::fetchAll)}, asker);
}

void RequestBuilders::getWarehouseItems(Asker asker) {
    send(wire::GetWarehouseItems{}, asker);
}

void RequestBuilders::saveItemsToWarehouse(int itemId, int itemType, int itemAmount, Asker asker) {
    // Type precedes id in the message but follows it in the parameters.
    send(wire::SaveItemsToWarehouse{.item_type = itemType, .item_id = itemId, .item_amount = itemAmount},
        asker);
}

void RequestBuilders::expandWarehouse(Asker asker) {
    send(wire::ExpandWarehouse{}, asker);
}
