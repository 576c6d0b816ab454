// What the reward windows show: daily sign-in, time online, the verified e-mail address, and daily
// tasks; and the mercenaries of the nation war, for the command room. Several replies are asked for by
// more than one screen: a flag that the asker sets says whether the answer opens or redraws a window.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "data/models/global_data.h"
#include "data/things.h"
#include "net/proto/message.h"

struct OnlineRewardInfo {
    int id = 0;
    int status = 0;
};

struct RechargeRewardInfo {
    int id = 0;
    int requireRecharge = 0;
    ThingAmount item;
    int sailorCoins = 0, golds = 0;
    int nextId = 0;
    bool hasClaimed = false;

    static RechargeRewardInfo from(const wire::RechargeReward& reward);
};

struct AttackCityInfo {
    int cityId = 0;
    int mercenaryNum = 0;
    int status = 0;
    int nation = 0;
};

class BonusData : public GlobalData, public SingletonPtr2<BonusData> {
public:
    // The daily sign-in. Times are the server's, in seconds.
    int totalContinuousDays = 0;
    bool hasContinuousReward = false;
    int64_t lastGetTime = 0, nextGetTime = 0, serverTime = 0;
    bool isGetDailyReward = false;     // this answers a claim
    bool isCanGetDailyRewaed = false;  // kept by the city

    // Time online, in seconds.
    int onlineTime = -1;
    int onlineRewardResetTime = 0;
    std::vector<OnlineRewardInfo> onlineRewards;
    bool isInCity = false;  // the city has asked for the list, for its red mark: no event
    bool isCanGetReward = false;

    std::string lottoRewardText, lottoRequireText;
    int lottoTimeZone = 0;
    bool isFirstActivityBonus = false;

    int64_t verifyAddGolds = 0;
    bool verifyAuthenticated = false;
    bool isGetVerifiedReward = false;

    // Daily tasks.
    int lootCount = 0, signForLootReward = 0;
    int tavernTaskCount = 0, signForTavernTaskReward = 0;
    bool isClickActivity = false;  // the task list opens their window

    // Mercenaries.
    int maxMercenaryNum = 0, availableMercenary = 0;
    int64_t mercenaryPool = 0, oneMercenaryCost = 0;
    std::vector<AttackCityInfo> attackCityInfos;
    std::vector<AttackCityInfo> curClickCityInfos;  // those that the player has chosen
    bool isPushUI = false;                          // their status opens the command room
    std::string testCostNum;                        // the amount on the number pad, as typed
    bool isInNationWar = false;

    void ParseGetDailyRewardResult(const wire::GetDailyRewardResult& reply, bool isClaim);
    void ParseGetOnlineRewardListResult(const wire::GetOnlineRewardListResult& reply);
    void ParseClaimOnlineRewardResult(const wire::ClaimOnlineRewardResult& reply);
    void ParseObtainLottoMessageResult(const wire::ObtainLottoMessageResult& reply);
    void ParseGetEmailVerifiedInfoResult(const wire::GetEmailVerifiedInfoResult& reply);
    void ParseGetEmailVerifiedRewardResult(const wire::GetEmailVerifiedRewardResult& reply);
    void ParseAuthenticateAccountResult(const wire::AuthenticateAccountResult& reply);
    void ParseGetUserTasksResult(const wire::GetUserTasksResult& reply);
    void ParseGetNationWarMercenaryStatusResult(const wire::GetNationWarMercenaryStatusResult& reply);
    void ParseHireArmyResult(const wire::HireArmyResult& reply);
    void ParseSendMercenaryResult(const wire::SendMercenaryResult& reply);
    void ParseRecoverMercenaryResult(const wire::RecoverMercenaryResult& reply);

    void OnLogoutClear() override { isInCity = isClickActivity = isPushUI = isInNationWar = false; }
};
