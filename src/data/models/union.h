// The player's standing in the battle union and the trade union: scores, titles, the shop, and the exchange
// in which a union buys things back. Titles are always ids of SDTitle here, whatever the server calls a rank.
//
// The exchange: its list is followed by one item query for each kind of thing in its unlocked rows, and with
// the last answer `allItems` is complete.
#pragma once
#include <vector>

#include "data/models/global_data.h"
#include "data/things.h"
#include "net/proto/message.h"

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

// A row of the shop or of the exchange.
struct UnionItem {
    int id = 0;
    int titleType = 0;  // 1 battle, 2 trade
    int needTitleid = 0;
    ThingKind itemType = ThingKind::item;
    int itemId = 0;
    int coin = 0, gold = 0, sailorCoin = 0;
    int itemAmount = 0, purchasedAmount = 0;
    bool memberOnly = false, unlocked = false;

    // In the exchange.
    int itemAcount = 0;  // how many the player has
    bool isCanSale = false;
};

// All that starts afresh with the next player.
struct UnionState {
    PlayerUnionDetail battleDetail, tradeDetail;
    int currentTitleId = 0;  // that the player wears; 0 for none
    std::vector<int> ownTitleIds;
    std::vector<int> battleTitleIds, tradeTitleIds;  // that the score reaches, not yet taken up

    TITLE_TYPE titleType = TITLE_TYPE::battle;  // whose shop is open
    std::vector<UnionItem> shopItems;

    TITLE_TYPE saleType = TITLE_TYPE::none;  // whose exchange is open
    bool inUnionUI = false;                  // answers to its queries count only while this is set
    std::vector<UnionItem> allItems;         // what can be sold, what the player lacks, what is locked
    std::vector<ThingAmount> itemInfos;      // the answers so far

protected:
    std::vector<UnionItem> buyBackAvailable, buyBackLocked;
    std::vector<ThingKind> awaitedKinds;
};

class UnionData : public UnionState, public GlobalData, public SingletonPtr2<UnionData> {
public:
    PlayerUnionDetail& detail(TITLE_TYPE kind) {
        return kind == TITLE_TYPE::trade ? tradeDetail : battleDetail;
    }

    // Lists the titles above that rank which the union's score reaches.
    void GetTitleIdByType(int rank, TITLE_TYPE kind);

    // `asked`, here and below, is null for a push.
    void ParseUnionDataByGetUnionScores(const wire::GetUnionScoresResult& reply);
    void ParseUnionDataByUpgradeUnionRank(const wire::UpgradeUnionRankResult& reply);
    void ParseUnionDataByGetTitles(const wire::GetTitlesResult& reply, const wire::GetTitles* asked);
    void ParseUnionDataBySetTitle(const wire::SetTitleResult& reply);

    void ParseInvestCity(const wire::InvestCityResult& reply);
    void ParseEndFight(const wire::EndFightResult& reply);
    void ParseHandleTask(const wire::HandleTaskResult& reply);
    void ParseSellItem(const wire::SellItemResult& reply);

    void ParseUnionDataByGetUnionShopList(const wire::GetUnionShopListResult& reply);
    void ParseUnionDataByBuyFromUnionShop(const wire::BuyFromUnionShopResult& reply);

    void ParseGetUnionBuyBackListResult(const wire::GetUnionBuyBackListResult& reply);
    void ParseUnionBuyBackResult(const wire::UnionBuyBackResult& reply);
    void ParseItemInfo(const wire::QueryItemResult& reply, const wire::QueryItem* asked);

    void clearBuyBackItemWidget();  // forgets what the union buys
    void SetOrderItem();  // the things that the player lacks go from the front of itemInfos to its end

    void OnLogoutClear() override;

private:
    void takeRank(TITLE_TYPE kind, int rank, int score);
    std::vector<int> buyBackIds(ThingKind kind) const;
    void SendItem();
    void GetAllItem();
    void announceExchange() const;
};
