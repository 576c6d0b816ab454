// The daily reward and those for time online. One mark in the event column stands for both, and a second one
// stands on the button of the bonuses.
#pragma once
#include "ui/screens/city/badges.h"
#include "ui/screens/city/visit.h"

namespace wire {
struct GetDailyRewardResult;
struct GetOnlineRewardListResult;
}  // namespace wire

class CityRewards : public CityPart {
public:
    CityRewards(CityVisit& visit, Badges& badges);

    void showMarks();
    bool countOnlineTime();  // once a second, while it is true: a reward for it is not claimed yet

private:
    static const ReplyTable<CityRewards> replies;

    Badges& badges;
    bool dailyRewardWaits = false;
    wire::Owned<wire::GetOnlineRewardListResult> m_onlineRewards;
    int m_onlineSeconds = 0;
    bool m_onlineRewardPending = false;

    void dailyRewardTold(const wire::GetDailyRewardResult& reply);
    void onlineRewardsTold(const wire::GetOnlineRewardListResult& reply);
    void showRewardMark(bool shown);
};
