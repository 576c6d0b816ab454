/*
 * Tracks score, highest title and reachable titles in the battle and the trade union. Replies with
 * scores or ranks first write the score and then have GetTitleIdByType rebuild the list of titles
 * that it reaches. Fights, tasks, sales and investments only add to the score and leave those
 * lists alone. Ranks are turned into title ids on the way in, so the stored values can be compared
 * with the ids of SDTitle.
 */
#include "data/models/union.h"

#include "core/events.h"
#include "data/models/reading.h"
#include "data/static/records/skills.h"
#include "data/sums.h"
#include "wire/battle.h"
#include "wire/city.h"
#include "wire/hero.h"
#include "wire/market.h"
#include "wire/tavern.h"
#include "wire/union.h"

namespace {

constexpr int TRADE_TITLE_OFFSET = 95;  // from a trade rank to its title's id

// Battle, 0 in the enum, becomes 1, and trade becomes 2.
int unionType(TITLE_TYPE kind) {
    return int(kind) + 1;
}

// The server gives a trade rank either as such or as its title's id already.
int titleOfRank(TITLE_TYPE kind, int rank) {
    // Trade rank 3 becomes title 98 and rank 95 becomes 190, while 96 and above count as ids
    // already. 0 stays 0, for no title, and battle ranks pass unchanged.
    const bool isBareRank = kind == TITLE_TYPE::trade && rank > 0 && rank <= TRADE_TITLE_OFFSET;
    return isBareRank ? rank + TRADE_TITLE_OFFSET : rank;
}

// lastGain selects the field that remembers this source's gain. A gain of 0 leaves the last one on
// show.
void addScore(PlayerUnionDetail& detail, int PlayerUnionDetail::*lastGain, int gain) {
    if (gain == 0) return;
    detail.*lastGain = gain;
    detail.titlePoint = limitedSum(detail.titlePoint, gain);
}

}  // namespace

void UnionData::GetTitleIdByType(int rank, TITLE_TYPE kind) {
    const bool isTrade = kind == TITLE_TYPE::trade;
    std::vector<int>& reached = isTrade ? tradeTitleIds : battleTitleIds;
    reached.clear();
    for (const SDTitle& title : SDTitle::GetIntTable()) {
        // Drops titles of the other union and those up to the one already held. The rank may be
        // bare, since it is converted here.
        if (title.title_type != unionType(kind) || title.id <= titleOfRank(kind, rank)) continue;
        const int needed = isTrade ? title.need_trade_points : title.need_battle_points;
        // Reads the stored score, so callers must write titlePoint before they call this.
        if (needed <= detail(kind).titlePoint) reached.push_back(title.id);
    }
}

void UnionData::ParseUnionDataByGetUnionScores(const wire::GetUnionScoresResult& reply) {
    if (reply.failed) return;
    const auto take = [this](TITLE_TYPE kind, int rank, int score) {
        // Builds a new record either way, which also sets the remembered gains to 0. A score below
        // 1 drops the title as well.
        detail(kind) = score >= 1 ? PlayerUnionDetail{score, titleOfRank(kind, rank)} : PlayerUnionDetail{};
        GetTitleIdByType(rank, kind);
    };
    take(TITLE_TYPE::battle, reply.battle_rank, reply.battle_score);
    take(TITLE_TYPE::trade, reply.trade_rank, reply.trade_score);
}

void UnionData::ParseUnionDataByUpgradeUnionRank(const wire::UpgradeUnionRankResult& reply) {
    if (reply.failed) return;
    takeRank(TITLE_TYPE::battle, reply.battle_rank, reply.battle_score);
    takeRank(TITLE_TYPE::trade, reply.trade_rank, reply.trade_score);
    NREventManager::PushEvent(EVT_UNION_RANK_UPGRADED);
}

void UnionData::takeRank(TITLE_TYPE kind, int rank, int score) {
    // With an unchanged title the score in the reply is not taken either. A reply names both
    // unions, so this leaves alone the one that was not upgraded.
    if (detail(kind).topHadTitle == titleOfRank(kind, rank)) return;
    detail(kind).topHadTitle = titleOfRank(kind, rank);
    detail(kind).titlePoint = score;
    GetTitleIdByType(rank, kind);
}

void UnionData::ParseUnionDataByGetTitles(const wire::GetTitlesResult& reply, const wire::GetTitles* asked) {
    if (reply.failed || (asked && asked->has_target_cid)) return;  // or it is about another player
    ownTitleIds = collect(reply.titles, reply.n_titles);
    // With no titles owned, the title worn is left as it was.
    if (!ownTitleIds.empty()) currentTitleId = reply.current_title;
}

void UnionData::ParseUnionDataBySetTitle(const wire::SetTitleResult& reply) {
    if (!reply.failed) currentTitleId = reply.current_title_id;
}

void UnionData::ParseInvestCity(const wire::InvestCityResult& reply) {
    // Adds to the score without remembering the gain, as there is no field for it.
    if (!reply.failed) tradeDetail.titlePoint = limitedSum(tradeDetail.titlePoint, reply.add_trade_score);
}

void UnionData::ParseEndFight(const wire::EndFightResult& reply) {
    if (!reply.failed)
        addScore(battleDetail, &PlayerUnionDetail::endFightBattleSocre, reply.add_battle_score);
}

void UnionData::ParseHandleTask(const wire::HandleTaskResult& reply) {
    if (reply.failed) return;
    // One task can pay into both unions.
    addScore(battleDetail, &PlayerUnionDetail::handleTaskBattleSocre, reply.add_battle_socre);
    addScore(tradeDetail, &PlayerUnionDetail::handleTaskTradeScore, reply.add_trade_score);
}

void UnionData::ParseSellItem(const wire::SellItemResult& reply) {
    if (!reply.failed) addScore(tradeDetail, &PlayerUnionDetail::sellItemScore, reply.add_trade_score);
}
