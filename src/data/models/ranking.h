// The leaderboard that was asked for last. Its receiver passes only accepted replies.
#pragma once
#include <map>
#include <vector>

#include "data/models/global_data.h"
#include "data/models/rank_player.h"

class RankingData : public GlobalData, public SingletonPtr2<RankingData> {
public:
    static constexpr int LAST_PERIOD = 100;  // added to a board's type, it asks for the period before
    static constexpr int UNPROMPTED =
        1;  // the local id of a request that no touch led to: it opens no window

    int rankType = 0;
    int leftTime = 0;                                       // seconds until the period ends
    std::vector<RankPlayerDetail> rankPlayers;              // the winner first
    wire::Owned<wire::GetRankingResult> lastRankingResult;  // of the period before

    bool isSailRacingRanking = false;  // the board on show is the one in ActivityEventData

    void ParseRankingDataByGetRankingResult(const wire::GetRankingResult& reply);

    const RankPlayerDetail* GetRankPlayerWithIdx(int index) const;  // null outside the list

    // The enabled rows of SDRanking: their ids by priority, which is the board's type.
    static std::map<int, int> GetRankOrderByLevel();
    static int GetSDRankingByLevel(int type);  // 0 when there is none

    void OnLogoutClear() override { isSailRacingRanking = false; }
};
