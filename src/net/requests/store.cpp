/*
 * Sends the requests for the ticket market, the on-sale items and the holiday sale, one wire
 * message for each call. The plain market purchase is routed through the one with an extra id, so
 * both share a single place that fills the message. Nothing is checked or remembered here.
 */
#include "net/requests/store.h"

#include "net/requests/send.h"
#include "wire/store.h"

void request::getNTicketMarketItems(int type, Asker asker) {
    send(wire::GetNTicketMarketItems{.type = type}, asker);
}

void request::buyNTicketMarketItem(int type, int uniqueId, int count, Asker asker) {
    // Delegates with an extra id of 0, so a change to the purchase message has to be made only
    // once.
    buyNTicketMarketItemWithExtra(type, uniqueId, count, 0, asker);
}

void request::buyNTicketMarketItemWithExtra(int type, int uniqueId, int count, int extraId, Asker asker) {
    // has_extra_id is set even for 0. A plain purchase therefore sends the field explicitly with
    // the value 0 and doesn't leave it out.
    send(
        wire::BuyNTicketMarketItem{
            .type = type, .uniqueId = uniqueId, .count = count, .has_extra_id = true, .extra_id = extraId},
        asker);
}

void request::getNTicketMarketActivities(int type, Asker asker) {
    send(wire::GetNTicketMarketActivities{.type = type}, asker);
}

void request::buyNTicketMarketActivities(int type, int uniqueId, int count, Asker asker) {
    send(wire::BuyNTicketMarketActivities{.type = type, .uniqueId = uniqueId, .count = count}, asker);
}

void request::getDropIncreaseRateInfo(Asker asker) {
    send(wire::GetDropIncreaseRateInfo{}, asker);
}

void request::getOnsaleItems(Asker asker) {
    send(wire::GetOnsaleItems{}, asker);
}

void request::buyOnsaleItems(int uniqueId, int type, Asker asker) {
    send(wire::BuyOnsaleItems{.uniqueid = uniqueId, .type = type}, asker);
}

void request::GetHolidaySaleData(Asker asker) {
    send(wire::GetHolidaySale{}, asker);
}

void request::GetBuyHolidaySaleItemData(int uniqueId, Asker asker) {
    send(wire::BuyHolidaySaleItem{.unique_id = uniqueId}, asker);
}
