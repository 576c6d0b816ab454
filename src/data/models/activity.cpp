/*
 * Runs the holiday sale as a chain of requests in which each reply triggers the next. The offer
 * list asks for the player's stock of the paying item, and that answer raises the event. A
 * purchase goes through the same chain, with purchaseAccepted carried along to choose the event at
 * its end.
 */
#include "data/models/activity.h"

#include <utility>

#include "app/events.h"
#include "data/models/reading.h"
#include "net/requests/senders.h"

// The refresh after the last purchase may have failed.
void ActivityData::openSale() {
    purchaseAccepted = false;
    NRMsgFunc1::GetHolidaySaleData();
}

void ActivityData::ParseHolidaySaleResult(const wire::GetHolidaySaleResult& reply) {
    constexpr int IN_THE_BAG = 1;
    // An empty list ends the chain here, since front() below needs at least one offer.
    if (reply.failed || reply.n_items == 0) return;
    saleItems = collect(reply.items, reply.n_items, [](const wire::HolidaySaleItem& item) {
        return HolidaySaleItemData{
            .uniqueId = item.unique_id,
            .type = item.type,
            .itemType = ThingKind(item.item_type),
            .itemId = item.item_id,
            .costItemId = item.cost_item_id,
            .costItemAmount = item.cost_item_amount,
            .leftAmount = item.left_amount,
            .memberOnly = item.member_only != 0,
        };
    });
    // Only the first offer's cost item is queried.
    NRMsgFunc1::SendQueryItem(
        int(ThingKind::item), {saleItems.front().costItemId}, IN_THE_BAG, 0, ITEM_QUERY);
}

void ActivityData::ParseBuyHolidaySaleItemResult(const wire::BuyHolidaySaleItemResult& reply) {
    constexpr int REFUSED = 2;
    if (reply.failed == REFUSED) {
        purchaseAccepted = false;
        NREventManager::PushEvent(EVT_HOLIDAY_SALE_BUY_FAILED);
    }
    if (reply.failed) return;
    purchaseAccepted = true;
    NRMsgFunc1::GetHolidaySaleData();
}

void ActivityData::ParseQueryItemResult(const wire::QueryItemResult& reply) {
    if (reply.failed) return;
    itemDetails = itemCounts(reply);
    // The flag is cleared as it is read, so one purchase changes the event of one answer only.
    NREventManager::PushEvent(
        std::exchange(purchaseAccepted, false) ? EVT_HOLIDAY_VIEW_READY : EVT_HOLIDAY_ITEMS_RECEIVED);
}
