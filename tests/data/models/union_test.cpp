/*
 * Checks how union scores and ranks decide which titles are open to the hero, and how deeds add to
 * the scores. The fixture sets the titles first and then pushes scores of 100 and 50, because the
 * open titles are picked from the table when the scores arrive. Later replies change that starting
 * point, so the expected sums build on it.
 */
#include "data/models/union.h"

#include "data/static/records/skills.h"
#include "model_test.h"
#include "net/requests/hero.h"
#include "wire/battle.h"
#include "wire/city.h"
#include "wire/hero.h"
#include "wire/market.h"
#include "wire/tavern.h"
#include "wire/union.h"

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
    // Title 4 is the rank already held and title 6 needs one point more, which leaves 5.
    EXPECT_EQ(unions.battleTitleIds, Numbers{5});
    EXPECT_EQ(unions.tradeTitleIds, Numbers{105});
    push<wire::GetUnionScoresResult>(R"({"trade_score": 50, "trade_rank": 9})");
    // A trade rank comes either as a title id or as a small number: 9 means 104, and 10 in the
    // next test means 105.
    EXPECT_EQ(unions.tradeDetail.topHadTitle, 104);
    EXPECT_EQ(unions.tradeTitleIds, Numbers{105});
}

TEST_F(UnionModelTest, ANewRankBringsItsScoreAndTheTitles) {
    push<wire::UpgradeUnionRankResult>(R"({"battle_rank": 4, "trade_rank": 10, "trade_score": 55})");
    EXPECT_EQ(sentNames(), Names{"GetTitles"});
    // The reply has no battle score, so the 100 stays.
    EXPECT_EQ(std::pair(unions.battleDetail.titlePoint, unions.tradeDetail.titlePoint), std::pair(100, 55));
    EXPECT_TRUE(unions.tradeTitleIds.empty());
    EXPECT_EQ(pushed(EVT_UNION_RANK_UPGRADED), 1);
}

TEST_F(UnionModelTest, DeedsAddToTheScores) {
    push<wire::EndFightResult>(R"({"add_battle_score": 7})");
    push<wire::EndFightResult>();
    push<wire::HandleTaskResult>(R"({"add_battle_socre": 1, "add_trade_score": 2})");
    push<wire::SellItemResult>(R"({"add_trade_score": 10})");
    push<wire::InvestCityResult>(R"({"add_trade_score": 20})");
    push<wire::InvestCityResult>(R"({"failed": 1, "add_trade_score": 20})");
    // 100 + 7 + 1 and 50 + 2 + 10 + 20. The refused investment adds nothing.
    EXPECT_EQ(std::pair(unions.battleDetail.titlePoint, unions.tradeDetail.titlePoint), std::pair(108, 82));
    // The second fight brought no score and leaves that of the first.
    EXPECT_EQ(unions.battleDetail.endFightBattleSocre, 7);
}

TEST_F(UnionModelTest, AnotherPlayersTitlesAreNotTheHeros) {
    answers<wire::GetTitlesResult>(R"({"current_title": 4, "titles": [4, 104],
        "$cases": [{"$if": {"$request.target_cid": 55}, "current_title": 6, "titles": [6]}]})");
    // The other player is asked for both before and after the hero, so that the result cannot hang
    // on which reply comes last.
    request::SendGetTitles(55);
    request::SendGetTitles(std::nullopt);
    request::SendGetTitles(55);
    settle();
    EXPECT_EQ(unions.currentTitleId, 4);
    EXPECT_EQ(unions.ownTitleIds, (Numbers{4, 104}));
}

}  // namespace
