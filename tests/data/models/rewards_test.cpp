#include "app/global_config.h"
#include "data/models/activity.h"
#include "data/models/activity_event.h"
#include "data/models/bonus.h"
#include "data/models/hero.h"
#include "data/static/records/activities.h"
#include "model_test.h"
#include "net/protocol.h"

namespace {

struct RewardsTest : GameTest {
    BonusData& bonus = BonusData::getInstance();
    ActivityEventData& calendar = ActivityEventData::getInstance();

    template <class Result>
    std::string tipAfter(int code, _E_WINDOWS window) {
        push<Result>(R"({"failed": )" + std::to_string(code) + "}");
        return askedFor(window).value_or("");
    }
};

TEST_F(RewardsTest, AClaimedDailyRewardClearsTheRedMarkFirst) {
    refuses<wire::GetMyMoneyResult>(1);
    for (const char* answer : {R"({"totalcontinuousdays": 4})", R"({"failed": 1})"}) {
        answers<wire::GetDailyRewardResult>(answer);
        NRMsgFunc1::SendGetDailyReward(false);
        NRMsgFunc1::SendGetDailyReward(true);
        settle();
    }
    EXPECT_EQ(bonus.totalContinuousDays, 4);
    EXPECT_EQ(pushed(EVT_DAILY_REWARD_RECEIVED), 2);
    EXPECT_EQ(pushed(EVT_DAILY_REWARD_POINT_CLEAR), 1);
}

TEST_F(RewardsTest, OnlineRewardsAreAnnouncedUnlessTheCityAsked) {
    push<wire::GetOnlineRewardListResult>(R"({"rewards": [{"id": 1}, {"id": 2}]})");
    bonus.isInCity = true;
    push<wire::GetOnlineRewardListResult>(R"({"online_time": 60})");
    EXPECT_EQ(column(bonus.onlineRewards, &OnlineRewardInfo::id), (Numbers{1, 2}));
    EXPECT_EQ(bonus.onlineTime, 60);
    for (const char* claim : {R"({"failed": 3})", R"({"failed": 2})", "{}"}) {
        push<wire::ClaimOnlineRewardResult>(claim);
    }
    EXPECT_EQ(events(),
        (Events{EVT_ONLINE_REWARD_LIST, EVT_ONLINE_REWARD_CLAIM_FAILED, EVT_ONLINE_REWARD_CLAIMED}));
}

TEST_F(RewardsTest, CodesBecomeTips) {
    push<wire::AuthenticateAccountResult>(R"({"forSecurity": 1})");
    EXPECT_EQ(tipAfter<wire::AuthenticateAccountResult>(9, _UI_TIP_ONE), "");
    EXPECT_EQ(tipAfter<wire::AuthenticateAccountResult>(2, _UI_TIP_ONE), "TIP_VERIFY_ACCOUNT_FORMAT_WRONG");
    EXPECT_EQ(tipAfter<wire::GetEmailVerifiedRewardResult>(7, _UI_TIP_ONE), "TIP_CENTER_OPERATE_FAIL");
    EXPECT_EQ(tipAfter<wire::SendMercenaryResult>(0, _UI_TIP), "ISD_WAR_NAVY_SUCCESS,-1");
    EXPECT_EQ(tipAfter<wire::SendMercenaryResult>(4, _UI_TIP), "ISD_WAR_WARRING,-1");
    EXPECT_EQ(tipAfter<wire::RecoverMercenaryResult>(103, _UI_TIP), "TIP_SAIL_WAR_LAND_N_NULL,-1");
}

TEST_F(RewardsTest, TheVerificationRewardReachesThePurse) {
    owns({.coins = 30});
    refuses<wire::GetCurrentCityDataResult>(1);  // it would tell the purse again
    push<wire::GetEmailVerifiedRewardResult>(R"({"golds": 200})");
    EXPECT_EQ(hero().money(), (Money{30, 200}));
    EXPECT_TRUE(sent<wire::GetCurrentCityData>());
}

TEST_F(RewardsTest, MercenariesKeepTheirPoolWhenTheReplyHasNone) {
    NRGlobalConfig::AppendConfig("mercenary_cost", 50);
    push<wire::GetNationWarMercenaryStatusResult>(R"({"mercenary_pool": 900})");
    EXPECT_FALSE(askedFor(_UI_COMMAND_ROOM));
    bonus.isPushUI = true;
    push<wire::GetNationWarMercenaryStatusResult>(
        R"({"city_mercenary_info": [{"city_id": 4}, {"city_id": 2}]})");
    EXPECT_TRUE(askedFor(_UI_COMMAND_ROOM));
    EXPECT_EQ(std::pair(bonus.mercenaryPool, bonus.oneMercenaryCost), std::pair(900L, 50L));
    EXPECT_EQ(column(bonus.attackCityInfos, &AttackCityInfo::cityId), (Numbers{4, 2}));
}

TEST_F(RewardsTest, HiringAtSeaIsToldHereAndInPortByTheScreen) {
    answers<wire::GetNationWarMercenaryStatusResult>(R"({"failed": 9})");
    push<wire::HireArmyResult>(R"({"consume_coins": 50})");
    EXPECT_FALSE(askedFor(_UI_TIP));

    hero().atSea = bonus.isPushUI = true;
    push<wire::HireArmyResult>(R"({"consume_coins": 70, "obtain_score": 3})");
    EXPECT_EQ(askedFor(_UI_TIP), "TIP_COUNTRY_WAR_INVEST_SUCCESS,3");
    push<wire::HireArmyResult>(R"({"failed": 20, "consume_coins": 5})");
    EXPECT_EQ(askedFor(_UI_TIP), "TIP_COUNTRY_WAR_INVEST_HAVE_BEEN_FULL,-1");
    EXPECT_EQ(bonus.mercenaryPool, 70);
    EXPECT_FALSE(bonus.isPushUI);
    EXPECT_EQ(sentCount<wire::GetNationWarMercenaryStatus>(), 2);
    EXPECT_EQ(sentCount<wire::GetMyMoney>(), 2);
}

TEST_F(RewardsTest, TheHolidaySaleWaitsForThePlayersMeans) {
    ActivityData& sale = ActivityData::getInstance();
    answers<wire::GetHolidaySaleResult>(R"({"items": [{"unique_id": 1, "cost_item_id": 600}]})");
    answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": "$request.item_id.0", "item_count": 7}]})");
    sale.openSale();
    settle();
    protocol().queryItem(int(ThingKind::item), {1}, 1, 0, nullptr);  // somebody else
    settle();
    EXPECT_EQ(sale.itemDetails, (std::vector<ItemIdAndCount>{{600, 7}}));
    push<wire::BuyHolidaySaleItemResult>();
    push<wire::BuyHolidaySaleItemResult>(R"({"failed": 2})");
    EXPECT_EQ(
        events(), (Events{EVT_HOLIDAY_ITEMS_RECEIVED, EVT_HOLIDAY_VIEW_READY, EVT_HOLIDAY_SALE_BUY_FAILED}));
}

TEST_F(RewardsTest, TheHolidaySaleOpensAfterAFailedRefresh) {
    answers<wire::GetHolidaySaleResult>(R"({"failed": 1})");
    push<wire::BuyHolidaySaleItemResult>();
    answers<wire::GetHolidaySaleResult>(R"({"items": [{"cost_item_id": 600}]})");
    ActivityData::getInstance().openSale();
    settle();
    EXPECT_EQ(events(), (Events{EVT_REQUEST_REFUSED, EVT_HOLIDAY_ITEMS_RECEIVED}));
}

TEST_F(RewardsTest, AnEventIsShownShortlyBeforeAndAfterItRuns) {
    tableHolds<SDActivityAll>({{.event_loop = 3600}});
    EXPECT_TRUE(calendar.GetIsShowEvent(1));
    const std::tuple<int, int, bool> cases[] = {
        {0, 60, true}, {0, 61, false}, {0, 3500, true}, {1, 500, true}};
    for (const auto& [status, wait, shown] : cases) {
        push<wire::GetEventStatusResult>(
            R"({"events": [{"event_id": 1, "preview_time": 60, "extend_time": 100, "event_status": )" +
            std::to_string(status) + R"(, "time_to_open": )" + std::to_string(wait) + "}]}");
        EXPECT_EQ(calendar.GetIsShowEvent(1), shown) << wait;
        EXPECT_EQ(calendar.GetIsHavingEvent(1), status > 0);
    }
}

TEST_F(RewardsTest, TheLastRaceRewardThatFitsWins) {
    tableHolds<SDSailRacingReward>({
        {.level_start = 1, .level_end = 20, .ranking = 1, .list_type = 1},
        {.level_start = 20, .level_end = 60, .ranking = 2, .list_type = 2},
        {.level_start = 1, .level_end = 20, .ranking = 2, .list_type = 1},
    });
    EXPECT_EQ(ActivityEventData::GetRacingRewardIdByLevel(19, 2), 3);
    EXPECT_EQ(ActivityEventData::GetRacingRewardIdByLevel(20, 2), 2);
    EXPECT_EQ(ActivityEventData::GetRacingRewardIdByLevel(61, 2), 1);
    EXPECT_EQ(ActivityEventData::GetRacingRewardIdByRankLevelType(1, 2), 3);
    EXPECT_EQ(ActivityEventData::GetRewardNum(0, 5, 7), 5);
    EXPECT_EQ(ActivityEventData::GetRewardImagePath(0, 5, 7), "res/items_icon_256/items_10001.png");
}

TEST_F(RewardsTest, TheRankingOfTheLastRaceLeavesTheCurrentOneAlone) {
    push<wire::GetRacingRankingResult>(R"({"type": 0, "players": [{"name": "Ada"}]})");
    push<wire::GetRacingRankingResult>(R"({"type": 2, "players": [{"name": "Bo"}]})");
    EXPECT_EQ(calendar.GetRankPlayerWithIdx(0, false)->name, "Ada");
    EXPECT_EQ(calendar.GetRankPlayerWithIdx(0, true)->name, "Bo");
}

}  // namespace
