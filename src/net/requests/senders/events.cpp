/*
 * Sends the requests for racing events, mercenaries, disassembling, recharge rewards and the union
 * buy-back. Each function wraps its arguments in one wire message, and send adds the session or,
 * without one, sends nothing. The three status and detail queries at the top let the caller choose
 * whether the loading window counts them.
 */
#include "app/platform/utils.h"
#include "net/requests/senders/send.h"

using namespace senders;

// With loading false the asker is replaced by its silent form, so a refresh in the background does
// not count for the loading window.
void NRMsgFunc1::SendGetEventStatus(bool loading, Asker asker) {
    send(wire::GetEventStatus{}, loading ? asker : silently(asker));
}

void NRMsgFunc1::SendGetRacingStatus(bool loading, Asker asker) {
    send(wire::GetRacingStatus{}, loading ? asker : silently(asker));
}

void NRMsgFunc1::SendGetRacingEventDetails(bool loading, Asker asker) {
    send(wire::GetRacingEventDetail{}, loading ? asker : silently(asker));
}

void NRMsgFunc1::SendStartRacingEvent(Asker asker) {
    send(wire::StartRacingEvent{}, asker);
}

void NRMsgFunc1::SendEndRacingEvent(Asker asker) {
    send(wire::EndRacingEvent{}, asker);
}

void NRMsgFunc1::SendGetRacingRanking(int type, int level, Asker asker) {
    send(wire::GetRacingRanking{.type = type, .level = level}, asker);
}

void NRMsgFunc1::SendGetNationWarMercenaryStatus(int forceId, Asker asker) {
    send(wire::GetNationWarMercenaryStatus{.force_id = forceId}, asker);
}

// The first Send belongs to the naming of these functions, the second to the message
// SendMercenary.
void NRMsgFunc1::SendSendMercenary(int cityId, int mercenaryNum, Asker asker) {
    send(wire::SendMercenary{.city_id = cityId, .mercenary_num = mercenaryNum}, asker);
}

void NRMsgFunc1::SendRecoverMercenary(int gold, Asker asker) {
    send(wire::RecoverMercenary{.gold = gold}, asker);
}

// Needs both the unique id of the ship and its ship id; both are ints, so their order matters.
void NRMsgFunc1::SendDisassemBleWithShip(int shipUniqueId, int shipId, Asker asker) {
    send(wire::DisassembleShip{.ship_unique_id = shipUniqueId, .ship_id = shipId}, asker);
}

// Equipment is called a ship part in the message.
void NRMsgFunc1::SendDisassemBleWithEquip(int uniqueId, int itemId, Asker asker) {
    send(wire::DisassembleShipPart{.unique_id = uniqueId, .item_id = itemId}, asker);
}

void NRMsgFunc1::SendGetRechargeRewardList(Asker asker) {
    send(wire::GetRechargeRewardList{}, asker);
}

void NRMsgFunc1::SendClaimRechargeReward(int claimId, Asker asker) {
    send(wire::ClaimRechargeReward{.claim_id = claimId}, asker);
}

void NRMsgFunc1::SendGetEventRechargeRewardList(Asker asker) {
    send(wire::GetEventRechargeRewardList{}, asker);
}

// Same shape as SendClaimRechargeReward but another message, so a claim id passed to the wrong one
// of the two still compiles.
void NRMsgFunc1::SendClaimEventRechargeReward(int claimId, Asker asker) {
    send(wire::ClaimEventRechargeReward{.claim_id = claimId}, asker);
}

void NRMsgFunc1::SendGetUnionBuyBackList(int type, Asker asker) {
    send(wire::GetUnionBuyBackList{.type = type}, asker);
}

// The parameter type is separate from itemType and comes last, after the three values that
// describe the item.
void NRMsgFunc1::SendUnionBuyBack(int itemId, int itemAmount, int itemType, int type, Asker asker) {
    send(
        wire::UnionBuyBack{.item_id = itemId, .item_amount = itemAmount, .item_type = itemType, .type = type},
        asker);
}
