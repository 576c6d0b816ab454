/*
 * Sends the requests for rewards and activities. Lists and claims are separate messages, and a
 * claim carries just the id it is given, so the caller must hold a valid one beforehand. Nothing
 * here records that a claim was made or holds back a second one.
 */
#include "net/requests/rewards.h"

#include "core/platform/utils.h"
#include "net/requests/send.h"
#include "wire/rewards.h"

void request::getDailyReward(bool isClaim, Asker asker) {
    // One message serves two purposes: is_claim alone tells a claim from a mere query.
    send(wire::GetDailyReward{.is_claim = isClaim}, asker);
}

void request::getDailyActivitiesReward(int rewardType, Asker asker) {
    send(wire::GetDailyActivitiesReward{.reward_type = rewardType}, asker);
}

void request::SendGetOnlineRewardList(Asker asker) {
    send(wire::GetOnlineRewardList{}, asker);
}

void request::SendClaimOnlineReward(int rewardId, Asker asker) {
    send(wire::ClaimOnlineReward{.reward_id = rewardId}, asker);
}

void request::getInviteBonus(Asker asker) {
    send(wire::GetInviteBonus{}, asker);
}

void request::SendGetRechargeRewardList(Asker asker) {
    send(wire::GetRechargeRewardList{}, asker);
}

void request::SendClaimRechargeReward(int claimId, Asker asker) {
    send(wire::ClaimRechargeReward{.claim_id = claimId}, asker);
}

void request::SendGetEventRechargeRewardList(Asker asker) {
    send(wire::GetEventRechargeRewardList{}, asker);
}

// Same shape as SendClaimRechargeReward, but for the event's own list; an id from one list must
// not go to the other's claim.
void request::SendClaimEventRechargeReward(int claimId, Asker asker) {
    send(wire::ClaimEventRechargeReward{.claim_id = claimId}, asker);
}

void request::SendGetEventStatus() {
    // No asker can be given: nullptr stands in, so no screen is tied to the request.
    send(wire::GetEventStatus{}, nullptr);
}

void request::getActivitiesProps(Asker asker) {
    send(wire::GetActivitiesProps{}, asker);
}

void request::getActivitiesGiftInfo(Asker asker) {
    send(wire::GetActivitiesGiftInfo{}, asker);
}

void request::getActivitiesPrayInfo(Asker asker) {
    send(wire::GetActivitiesPrayInfo{}, asker);
}

void request::getPray(int idx, Asker asker) {
    send(wire::GetPray{.idx = idx}, asker);
}

void request::obtainLottoMessage(Asker asker) {
    // The language is read at each call, so a change of language shows in the next request.
    send(wire::ObtainLottoMessage{.lang = Utils::getLanguage()}, asker);
}
