/*
 * Sends the requests for union scores, ranks, the union shop and buying back, one wire message for
 * each call. Arguments are copied without a check, and no call depends on an earlier one here.
 */
#include "net/requests/union.h"

#include "net/requests/send.h"
#include "wire/union.h"

void request::SendGetUnionScores(Asker asker) {
    send(wire::GetUnionScores{}, asker);
}

void request::SendUpgradeUnionRank(int type, Asker asker) {
    send(wire::UpgradeUnionRank{.type = type}, asker);
}

void request::SendGetUnionShopList(int type, Asker asker) {
    send(wire::GetUnionShopList{.type = type}, asker);
}

void request::SendBuyFromUnionShop(int uniqueId, int type, int amount, Asker asker) {
    send(wire::BuyFromUnionShop{.unique_id = uniqueId, .type = type, .amount = amount}, asker);
}

void request::SendGetUnionBuyBackList(int type, Asker asker) {
    send(wire::GetUnionBuyBackList{.type = type}, asker);
}

void request::SendUnionBuyBack(int itemId, int itemAmount, int itemType, int type, Asker asker) {
    // item_type and type are separate fields, and both are filled from the caller's arguments of
    // the same names.
    send(
        wire::UnionBuyBack{.item_id = itemId, .item_amount = itemAmount, .item_type = itemType, .type = type},
        asker);
}
