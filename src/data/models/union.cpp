#include "data/models/union.h"

#include <algorithm>
#include <tuple>

#include "app/events.h"
#include "data/models/item_count.h"
#include "data/models/reading.h"
#include "data/static/records/skills.h"
#include "data/sums.h"
#include "net/requests/senders.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr int TRADE_TITLE_OFFSET = 95;  // from a trade rank to its title's id

int unionType(TITLE_TYPE kind) {
    return int(kind) + 1;
}

// The server gives a trade rank either as such or as its title's id already.
int titleOfRank(TITLE_TYPE kind, int rank) {
    const bool isBareRank = kind == TITLE_TYPE::trade && rank > 0 && rank <= TRADE_TITLE_OFFSET;
    return isBareRank ? rank + TRADE_TITLE_OFFSET : rank;
}

UnionItem unionItem(const wire::UnionShopItem& item) {
    return {
        .id = item.id,
        .titleType = item.type,
        .needTitleid = item.need_title_id,
        .itemType = ThingKind(item.item_type),
        .itemId = item.item_id,
        .coin = item.coin,
        .gold = item.gold,
        .sailorCoin = item.sailor_coin,
        .itemAmount = item.item_amount,
        .purchasedAmount = item.purchased_amount,
        .memberOnly = item.member_only != 0,
        .unlocked = item.unlocked != 0,
    };
}

void addScore(PlayerUnionDetail& detail, int PlayerUnionDetail::*lastGain, int gain) {
    if (gain == 0) return;
    detail.*lastGain = gain;
    detail.titlePoint = limitedSum(detail.titlePoint, gain);
}

}  // namespace

void UnionData::OnLogoutClear() {
    static_cast<UnionState&>(*this) = UnionState();
}

void UnionData::GetTitleIdByType(int rank, TITLE_TYPE kind) {
    const bool isTrade = kind == TITLE_TYPE::trade;
    std::vector<int>& reached = isTrade ? tradeTitleIds : battleTitleIds;
    reached.clear();
    for (const SDTitle& title : SDTitle::GetIntTable()) {
        if (title.title_type != unionType(kind) || title.id <= titleOfRank(kind, rank)) continue;
        const int needed = isTrade ? title.need_trade_points : title.need_battle_points;
        if (needed <= detail(kind).titlePoint) reached.push_back(title.id);
    }
}

void UnionData::ParseUnionDataByGetUnionScores(const wire::GetUnionScoresResult& reply) {
    if (reply.failed) return;
    const auto take = [this](TITLE_TYPE kind, int rank, int score) {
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
    NRMsgFunc1::SendGetTitles(std::nullopt, silently({}));
    NREventManager::PushEvent(EVT_UNION_RANK_UPGRADED);
}

// A new rank unlocks more of the shop.
void UnionData::takeRank(TITLE_TYPE kind, int rank, int score) {
    if (detail(kind).topHadTitle == titleOfRank(kind, rank)) return;
    detail(kind).topHadTitle = titleOfRank(kind, rank);
    detail(kind).titlePoint = score;
    GetTitleIdByType(rank, kind);
    NRMsgFunc1::SendGetUnionShopList(unionType(kind));
}

void UnionData::ParseUnionDataByGetTitles(const wire::GetTitlesResult& reply, const wire::GetTitles* asked) {
    if (reply.failed || (asked && asked->has_target_cid)) return;  // or it is about another player
    ownTitleIds = collect(reply.titles, reply.n_titles);
    if (!ownTitleIds.empty()) currentTitleId = reply.current_title;
}

void UnionData::ParseUnionDataBySetTitle(const wire::SetTitleResult& reply) {
    if (!reply.failed) currentTitleId = reply.current_title_id;
}

void UnionData::ParseInvestCity(const wire::InvestCityResult& reply) {
    if (!reply.failed) tradeDetail.titlePoint = limitedSum(tradeDetail.titlePoint, reply.add_trade_score);
}

void UnionData::ParseEndFight(const wire::EndFightResult& reply) {
    if (!reply.failed)
        addScore(battleDetail, &PlayerUnionDetail::endFightBattleSocre, reply.add_battle_score);
}

void UnionData::ParseHandleTask(const wire::HandleTaskResult& reply) {
    if (reply.failed) return;
    addScore(battleDetail, &PlayerUnionDetail::handleTaskBattleSocre, reply.add_battle_socre);
    addScore(tradeDetail, &PlayerUnionDetail::handleTaskTradeScore, reply.add_trade_score);
}

void UnionData::ParseSellItem(const wire::SellItemResult& reply) {
    if (!reply.failed) addScore(tradeDetail, &PlayerUnionDetail::sellItemScore, reply.add_trade_score);
}

void UnionData::ParseUnionDataByGetUnionShopList(const wire::GetUnionShopListResult& reply) {
    if (reply.failed) return;
    shopItems = collect(reply.items, reply.n_items, unionItem);
    NREventManager::PushEvent(EVT_UNION_SHOP_COUNT_REFRESH);
}

void UnionData::ParseUnionDataByBuyFromUnionShop(const wire::BuyFromUnionShopResult& reply) {
    constexpr int LIMIT_REACHED = 2;
    if (reply.failed == LIMIT_REACHED) UIManager::ShowTips("IDS_BUY_OVER_NUMBER");
    // The shop lowered the row's limit when it asked.
    if (reply.failed) return NRMsgFunc1::SendGetUnionShopList(unionType(titleType));
    NRMsgFunc1::SendGetMyMoney();
    UIManager::ShowTips("IDS_PURCHASE_SUC");
}

void UnionData::clearBuyBackItemWidget() {
    buyBackAvailable.clear();
    buyBackLocked.clear();
    allItems.clear();
    awaitedKinds.clear();
}

void UnionData::SetOrderItem() {
    const auto isHeld = [](const ThingAmount& thing) { return thing.amount > 0; };
    std::ranges::rotate(itemInfos, std::ranges::find_if(itemInfos, isHeld));
}

void UnionData::ParseGetUnionBuyBackListResult(const wire::GetUnionBuyBackListResult& reply) {
    if (reply.failed || saleType == TITLE_TYPE::none) return;
    clearBuyBackItemWidget();
    for (const UnionItem& item : collect(reply.items, reply.n_items, unionItem)) {
        const bool locked = detail(saleType).topHadTitle < item.needTitleid;
        (locked ? buyBackLocked : buyBackAvailable).push_back(item);
    }
    SendItem();
}

void UnionData::ParseUnionBuyBackResult(const wire::UnionBuyBackResult& reply) {
    if (reply.failed) return;
    UIManager::ShowTips("IDS_SALE_SUCCESSFUL");
    NRMsgFunc1::SendGetMyMoney();
    SendItem();
}

std::vector<int> UnionData::buyBackIds(ThingKind kind) const {
    std::vector<int> ids;
    for (const UnionItem& item : buyBackAvailable) {
        if (item.itemType == kind) ids.push_back(item.itemId);
    }
    return ids;
}

void UnionData::SendItem() {
    inUnionUI = true;
    itemInfos.clear();
    awaitedKinds.clear();
    for (const UnionItem& item : buyBackAvailable) {
        if (std::ranges::count(awaitedKinds, item.itemType) > 0) continue;
        awaitedKinds.push_back(item.itemType);
        askItemCounts(item.itemType, buyBackIds(item.itemType));
    }
    if (!awaitedKinds.empty()) return;
    GetAllItem();
    announceExchange();
}

void UnionData::ParseItemInfo(const wire::QueryItemResult& reply, const wire::QueryItem* asked) {
    if (reply.failed || !inUnionUI || !asked) return;
    const ThingKind kind = ThingKind(asked->item_type);
    const bool isOurQuery = collect(asked->item_id, asked->n_item_id) == buyBackIds(kind);
    if (!isOurQuery || std::erase(awaitedKinds, kind) == 0) return;
    for (const ItemIdAndCount& held : itemCounts(reply)) itemInfos.push_back({kind, held.itemId, held.count});
    if (awaitedKinds.empty()) {
        std::ranges::stable_sort(itemInfos, std::greater(), &ThingAmount::amount);
        GetAllItem();
    }
    announceExchange();
}

// A row that no answer has named is not shown.
void UnionData::GetAllItem() {
    allItems.clear();
    for (UnionItem item : buyBackAvailable) {
        const auto held = std::ranges::find_if(itemInfos,
            [&](const ThingAmount& thing) { return thing.kind == item.itemType && thing.id == item.itemId; });
        if (held == itemInfos.end()) continue;
        item.itemAcount = held->amount;
        item.isCanSale = held->amount > 0;
        allItems.push_back(item);
    }
    std::ranges::stable_sort(allItems, {},
        [](const UnionItem& item) { return std::tuple(!item.isCanSale, item.needTitleid, item.itemId); });
    allItems.insert(allItems.end(), buyBackLocked.begin(), buyBackLocked.end());
}

void UnionData::announceExchange() const {
    const bool isBattle = saleType == TITLE_TYPE::battle;
    NREventManager::PushEvent(isBattle ? EVT_UNION_BATTLE_EXCHANGE_ITEMS : EVT_UNION_EXCHANGE_ITEMS);
}
