#include "data/models/union.h"

#include "app/global_state.h"
#include "data/models/item_count.h"
#include "data/static/records/skills.h"
#include "model_test.h"

namespace {

struct UnionModelTest : GameTest {
    UnionData& unions = UnionData::getInstance();

    UnionModelTest() {
        tableHolds<SDTitle>({
            {.id = 4, .title_type = 1, .need_battle_points = 10},
            {.id = 5, .title_type = 1, .need_battle_points = 100},
            {.id = 6, .title_type = 1, .need_battle_points = 101},
            {.id = 104, .title_type = 2, .need_trade_points = 10},
            {.id = 105, .title_type = 2, .need_trade_points = 50},
        });
        push<wire::GetUnionScoresResult>(
            R"({"battle_score": 100, "battle_rank": 4, "trade_score": 50, "trade_rank": 104})");
    }
};

TEST_F(UnionModelTest, ATradeRankMeansTheSameInBothSpellings) {
    EXPECT_EQ(unions.battleTitleIds, Numbers{5});
    EXPECT_EQ(unions.tradeTitleIds, Numbers{105});
    push<wire::GetUnionScoresResult>(R"({"trade_score": 50, "trade_rank": 9})");
    EXPECT_EQ(unions.tradeDetail.topHadTitle, 104);
    EXPECT_EQ(unions.tradeTitleIds, Numbers{105});
}

TEST_F(UnionModelTest, OnlyANewRankAsksForItsShop) {
    answers<wire::GetUnionShopListResult>(R"({"items": [{"id": 1, "type": "$request.type"}]})");
    push<wire::UpgradeUnionRankResult>(R"({"battle_rank": 4, "trade_rank": 10, "trade_score": 55})");
    EXPECT_EQ(sentNames(), (Names{"GetUnionShopList", "GetTitles"}));
    EXPECT_EQ(column(unions.shopItems, &UnionItem::titleType), Numbers{2});
    EXPECT_EQ(std::pair(unions.battleDetail.titlePoint, unions.tradeDetail.titlePoint), std::pair(100, 55));
    EXPECT_TRUE(unions.tradeTitleIds.empty());
    EXPECT_EQ(pushed(EVT_UNION_RANK_UPGRADED), 1);
}

TEST_F(UnionModelTest, DeedsAddToTheScoresUntilTheLogout) {
    push<wire::EndFightResult>(R"({"add_battle_score": 7})");
    push<wire::EndFightResult>();
    push<wire::HandleTaskResult>(R"({"add_battle_socre": 1, "add_trade_score": 2})");
    push<wire::SellItemResult>(R"({"add_trade_score": 10})");
    push<wire::InvestCityResult>(R"({"add_trade_score": 20})");
    push<wire::InvestCityResult>(R"({"failed": 1, "add_trade_score": 20})");
    EXPECT_EQ(std::pair(unions.battleDetail.titlePoint, unions.tradeDetail.titlePoint), std::pair(108, 82));
    EXPECT_EQ(unions.battleDetail.endFightBattleSocre, 7);
    globalState().setLoginState(E_G_LOGIN_STATE::loggedOut);
    EXPECT_EQ(unions.battleDetail.titlePoint, 0);
    EXPECT_TRUE(unions.battleTitleIds.empty());
}

TEST_F(UnionModelTest, AnotherPlayersTitlesAreNotTheHeros) {
    answers<wire::GetTitlesResult>(R"({"current_title": 4, "titles": [4, 104],
        "$cases": [{"$if": {"$request.target_cid": 55}, "current_title": 6, "titles": [6]}]})");
    NRMsgFunc1::SendGetTitles(55);
    NRMsgFunc1::SendGetTitles(std::nullopt);
    NRMsgFunc1::SendGetTitles(55);
    settle();
    EXPECT_EQ(unions.currentTitleId, 4);
    EXPECT_EQ(unions.ownTitleIds, (Numbers{4, 104}));
}

TEST_F(UnionModelTest, TheExchangeWaitsForItsOwnQueriesAndPutsWhatCanBeSoldFirst) {
    answers<wire::GetUnionBuyBackListResult>(R"({"items": [
        {"id": 1, "item_type": 3, "item_id": 24, "need_title_id": 105},
        {"id": 2, "item_type": 3, "item_id": 23, "need_title_id": 104},
        {"id": 3, "item_type": 3, "item_id": 21},
        {"id": 4, "item_type": 0, "item_id": 21, "need_title_id": 104},
        {"id": 5, "item_type": 3, "item_id": 22}]})");
    answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": 21}, {"item_id": 23, "item_count": 3}],
        "$cases": [{"$if": {"$request.item_type": 0}, "itemBack": [{"item_id": 21, "item_count": 5}]},
                   {"$if": {"$request.item_id.0": 505}, "itemBack": []}]})");
    unions.saleType = TITLE_TYPE::trade;
    NRMsgFunc1::SendGetUnionBuyBackList(2);
    askItemCounts(ThingKind::item, {505});  // another screen's, answered before the exchange's own
    settle();
    EXPECT_EQ(column(unions.allItems, &UnionItem::id), (Numbers{4, 2, 3, 1}));
    EXPECT_EQ(column(unions.allItems, &UnionItem::itemAcount), (Numbers{5, 3, 0, 0}));
    EXPECT_EQ(column(unions.itemInfos, &ThingAmount::amount), (Numbers{5, 3, 0}));
    EXPECT_EQ(pushed(EVT_UNION_EXCHANGE_ITEMS), 2);

    answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": 21}, {"item_id": 23}]})");
    push<wire::UnionBuyBackResult>();
    EXPECT_EQ(column(unions.allItems, &UnionItem::isCanSale), (Numbers{0, 0, 0, 0}));
}

TEST_F(UnionModelTest, WhatThePlayerLacksGoesFromTheFrontToTheEnd) {
    const std::pair<Numbers, Numbers> cases[] = {{{0, 0, 5, 0, 3}, {5, 0, 3, 0, 0}}, {{0, 0}, {0, 0}}};
    for (const auto& [before, after] : cases) {
        unions.itemInfos.clear();
        for (const int amount : before) unions.itemInfos.push_back({ThingKind::item, 21, amount});
        unions.SetOrderItem();
        EXPECT_EQ(column(unions.itemInfos, &ThingAmount::amount), after);
    }
}

TEST_F(UnionModelTest, AnExchangeWithEverythingLockedIsReadyAtOnce) {
    unions.saleType = TITLE_TYPE::battle;
    push<wire::GetUnionBuyBackListResult>(R"({"items": [{"id": 1, "need_title_id": 5}]})");
    EXPECT_EQ(unions.allItems.size(), 1u);
    EXPECT_EQ(events(), Events{EVT_UNION_BATTLE_EXCHANGE_ITEMS});
    EXPECT_EQ(sentText(), "");
}

}  // namespace
