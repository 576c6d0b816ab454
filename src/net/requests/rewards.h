// Rewards and activities.
#pragma once
#include "net/requests/asker.h"

namespace request {

void getDailyReward(bool isClaim, Asker asker);
void getDailyActivitiesReward(int rewardType, Asker asker);
void SendGetOnlineRewardList(Asker asker = {});
void SendClaimOnlineReward(int rewardId, Asker asker = {});
void getInviteBonus(Asker asker);

// Two pairs of list and claim follow, and both claims take a plain int, so keep each id with its
// pair.
void SendGetRechargeRewardList(Asker asker = {});
void SendClaimRechargeReward(int claimId, Asker asker = {});
void SendGetEventRechargeRewardList(Asker asker = {});
void SendClaimEventRechargeReward(int claimId, Asker asker = {});

// Activities
void SendGetEventStatus();
// Unlike SendGetEventStatus above, the activity requests take an asker, and it must be given.
void getActivitiesProps(Asker asker);
void getActivitiesGiftInfo(Asker asker);
void getActivitiesPrayInfo(Asker asker);
void getPray(int idx, Asker asker);
void obtainLottoMessage(Asker asker);

}  // namespace request
