// The player's standing in the battle union and the trade union: scores and titles. Titles are always ids of
// SDTitle here, whatever the server calls a rank.
#pragma once
#include <vector>

#include "core/events.h"
#include "data/models/global_data.h"

namespace wire {
struct EndFightResult;
struct GetTitles;
struct GetTitlesResult;
struct GetUnionScoresResult;
struct HandleTaskResult;
struct InvestCityResult;
struct SellItemResult;
struct SetTitleResult;
struct UpgradeUnionRankResult;
}  // namespace wire

inline constexpr Event<> EVT_UNION_RANK_UPGRADED{"EVT_UNION_RANK_UPGRADED"};

// Requests and tables number the unions from 1.
enum class TITLE_TYPE : int { battle = 0, trade = 1, none = 2 };

struct PlayerUnionDetail {
    int titlePoint = 0;   // the score
    int topHadTitle = 0;  // 0 for none

    // The last gains, for the screens that show them.
    int sellItemScore = 0;
    int handleTaskTradeScore = 0, handleTaskBattleSocre = 0;
    int endFightBattleSocre = 0;
};

class UnionData : public PlayerData<UnionData> {
public:
    PlayerUnionDetail battleDetail, tradeDetail;
    int currentTitleId = 0;  // that the player wears; 0 for none
    std::vector<int> ownTitleIds;
    std::vector<int> battleTitleIds, tradeTitleIds;  // that the score reaches, not yet taken up

    PlayerUnionDetail& detail(TITLE_TYPE kind) {
        return kind == TITLE_TYPE::trade ? tradeDetail : battleDetail;
    }

    void ParseUnionDataByGetUnionScores(const wire::GetUnionScoresResult& reply);
    void ParseUnionDataByUpgradeUnionRank(const wire::UpgradeUnionRankResult& reply);
    // `asked` is null for a push.
    void ParseUnionDataByGetTitles(const wire::GetTitlesResult& reply, const wire::GetTitles* asked);
    void ParseUnionDataBySetTitle(const wire::SetTitleResult& reply);

    void ParseInvestCity(const wire::InvestCityResult& reply);
    void ParseEndFight(const wire::EndFightResult& reply);
    void ParseHandleTask(const wire::HandleTaskResult& reply);
    void ParseSellItem(const wire::SellItemResult& reply);

private:
    // Lists the titles above that rank which the union's score reaches.
    void GetTitleIdByType(int rank, TITLE_TYPE kind);
    void takeRank(TITLE_TYPE kind, int rank, int score);
};
