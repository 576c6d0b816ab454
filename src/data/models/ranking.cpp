/*
 * Stores leaderboard replies and looks up which boards are enabled. The reply's type decides
 * whether it replaces the current board or is kept whole as the earlier period's.
 */
#include "data/models/ranking.h"

#include "data/models/reading.h"
#include "data/static/records/activities.h"

void RankingData::ParseRankingDataByGetRankingResult(const wire::GetRankingResult& reply) {
    if (reply.failed) return;
    isSailRacingRanking = false;
    if (reply.type >= LAST_PERIOD) {
        // Copied whole, while the current board, its type and its time left stay untouched.
        lastRankingResult = wire::copy(reply);
        return;
    }
    rankType = reply.type;
    leftTime = reply.left_time;
    rankPlayers = collect(reply.players, reply.n_players, RankPlayerDetail::from);
}

const RankPlayerDetail* RankingData::GetRankPlayerWithIdx(int index) const {
    return index >= 0 && index < std::ssize(rankPlayers) ? &rankPlayers[index] : nullptr;
}

std::map<int, int> RankingData::GetRankOrderByLevel() {
    std::map<int, int> order;
    for (const SDRanking& board : SDRanking::GetIntTable()) {
        // When two enabled boards share a priority, the first in the table stays.
        if (board.enable == 1) order.emplace(board.priority, board.id);
    }
    return order;
}

int RankingData::GetSDRankingByLevel(int type) {
    // Type 103 looks up priority 3. For a missing key, operator[] adds a 0 to the temporary map
    // and returns it.
    return GetRankOrderByLevel()[type > LAST_PERIOD ? type - LAST_PERIOD : type];
}
