#include "data/models/city.h"

#include <set>

#include "app/doors/auto_trade.h"
#include "data/legacy/shop_data.h"
#include "data/models/gamble.h"
#include "data/models/hero.h"
#include "data/models/market.h"
#include "data/models/port.h"
#include "data/models/ship.h"
#include "data/models/warehouse.h"
#include "data/static/records/cities.h"
#include "model_test.h"
#include "net/protocol.h"

namespace {

struct CityModelTest : GameTest {
    CityModelTest() {
        tableHolds<SDCityInfo>({{.nation = 1}, {.nation = 2}, {.nation = 3}, {.nation = 4}});
        tableHolds<SDCityRes>({{.icon_id = 11, .background_id = 21, .background_village = 31}, {}, {}});
        tableHolds<SDCityResPath>({
            {.path = "icon_[x]/[x].png"},
            {.path = "city_[x].jpg"},
            {.id = 17, .path = "village_[x].jpg"},
            {.id = 18, .path = "flag_[x].png"},
        });
    }

    static CityData& cities() { return CityData::getInstance(); }

    void arriveIn(int cityId) {
        push<wire::GetCurrentCityDataResult>(
            R"({"current_city_nation": 7, "data": {"lastCity": {"cityId": )" + std::to_string(cityId) +
            "}}}");
    }
};

TEST_F(CityModelTest, PicturesComeFromTheTablesAndTheFlagFromTheServer) {
    const CityDataModel& first = *cities().GetCityDataByID(1);
    EXPECT_EQ((Names{first.cityIcon, first.cityBg, first.villageBg, first.nationIcon}),
        (Names{"icon_11/11.png", "city_21.jpg", "village_31.jpg", "flag_1.png"}));
    EXPECT_EQ(cities().GetCityDataByID(4)->cityBg, "");
    arriveIn(1);
    EXPECT_EQ(first.nationIcon, "flag_7.png");

    arriveIn(99);
    EXPECT_EQ(hero().lastCityId, 99);
    EXPECT_FALSE(cities().GetCurrentCityData());
    push<wire::GetPalaceInfoResult>(R"({"trade": 5})");
    arriveIn(2);
    push<wire::GetPalaceInfoResult>(R"({"trade": 6})");
    EXPECT_EQ(cities().GetCityDataByID(2)->cityTrade, 6);
}

TEST_F(CityModelTest, OneCityHasWeather) {
    std::set<std::string> seen;
    for (int arrival = 0; arrival < 200 && seen.size() < 3; ++arrival) {
        arriveIn(3);
        seen.insert(cities().GetCurrentCityData()->cityBg);
    }
    EXPECT_EQ(seen, (std::set<std::string>{"city_3.jpg", "city_3_1.jpg", "city_3_2.jpg"}));
}

TEST_F(CityModelTest, ListsLeaveOutUnknownCitiesAndSurviveARefusal) {
    push<wire::GetVisitedCitiesResult>(R"({"shipSpeed": 12, "enduranceDays": 9,
        "city": [{"cityId": 3, "friendValue": 40}, {"cityId": 77}, {"cityId": 1}],
        "cityinfo": [{"city_id": 0, "nation": 2}, {"city_id": 2, "nation": 6}]})");
    push<wire::GetPersonalInfoResult>(R"({"ownLicenseCities": [2, -1]})");
    push<wire::GetVisitedCitiesResult>(R"({"failed": 1})");
    push<wire::AddSupplyResult>(R"({"failed": 1})");
    push<wire::GetPersonalInfoResult>(R"({"failed": 1})");
    EXPECT_EQ(cities().visitedCityIds, (Numbers{3, 1}));
    EXPECT_EQ(cities().licenseCityIds, Numbers{2});
    EXPECT_EQ(cities().GetCityDataByID(3)->friendValue, 40);
    EXPECT_EQ(cities().GetCityDataByID(2)->cityNation, 6);
    EXPECT_EQ(ShipData::getInstance().shipSpeed, 12);
    EXPECT_EQ(ShipData::getInstance().enduranceDays, 9);
}

TEST_F(CityModelTest, TaxIsTheCitysOwnOrTheDefault) {
    const std::pair<const char*, int> cases[] = {
        {R"([{"tax": 0}])", 5}, {R"([{"tax": 15}])", 15}, {"[]", 15}};
    for (const auto& [taxes, expected] : cases) {
        push<wire::GetCityTaxResult>(std::string(R"({"default_tax": 5, "city_taxes": )") + taxes + "}");
        EXPECT_EQ(cities().cityTax, expected) << taxes;
    }
}

TEST_F(CityModelTest, TheDockNamesTheFirstReasonToStay) {
    const auto& told = watch(doors::autoTradeFleet);
    PortData& port = PortData::getInstance();
    EXPECT_STREQ(port.GetOutSea(), "TIP_WHARF_NOT_SHIP");
    push<wire::GetVisitedCitiesResult>(
        R"({"shipCrew": [{"crewRequire": 10}, {"crewRequire": 25, "shipHP": 9}],
        "currentPackageSize": 6, "maxPackageSize": 5, "currentGoodsWeight": 8, "maxGoodsWeight": 7,
        "enduranceDays": 3})");
    EXPECT_EQ(port.requiredCrew, 35);
    EXPECT_EQ(told, (std::vector{std::tuple(0, 0, 3)}));

    EXPECT_STREQ(port.GetOutSea(), "TIP_WHARF_SHIP_DURABLE");
    port.hasWreck = false;
    const std::pair<const char*, int PortData::*> remedies[] = {
        {"TIP_WHARF_SHIP_NOT_SPEED", &PortData::shipSpeed},
        {"TIP_WHARF_BAG_OVERWEIGHT", &PortData::maxPackageSize},
        {"TIP_WHARF_CABIN_CAPACITY_FULL", &PortData::maxGoodsWeight},
        {"TIP_WHARF_WITHOUT_SUPPLY_CANNOTSEA", &PortData::currentSupply},
        {"TIP_WHARF_SHIP_NO_CREW", &PortData::currentCrewNum},
    };
    for (const auto& [reason, lacking] : remedies) {
        EXPECT_STREQ(port.GetOutSea(), reason);
        ++(port.*lacking);
    }
    EXPECT_FALSE(port.GetOutSea());
}

TEST_F(CityModelTest, TheWarehouseWeighsWhatLiesInAllCities) {
    tables().m_goods.put(1, {.id = 1, .weight = 150});
    const WarehouseData& warehouse = WarehouseData::getInstance();
    push<wire::GetWarehouseItemsResult>(R"({"capacity": 250,
        "curCityGoods": {"cityId": 2, "goods": [{"id": 50, "itemId": 1, "amount": 3}]},
        "otherGoods": [{"cityId": 3, "goods": [{"id": 51, "itemId": 1, "amount": 2}]}]})");
    EXPECT_EQ(std::pair(warehouse.totalCapacity, warehouse.usedWeight), std::pair(2.5f, 7.5f));
    EXPECT_EQ(warehouse.cityItems.at(3).items.at(0).goodsId, 51);
}

TEST_F(CityModelTest, ADiceGameKeepsTheThrowAndTheChangeOfItsStake) {
    const DiceGameState& game = GambleDetailData::getInstance().gameState;
    answers<wire::GetDiceWinsResult>(R"({"wins": 4})");
    push<wire::PlayDiceResult>(R"({"girl_dices": [1, 2], "player_dices": [6, 5], "player_point": 11})");
    EXPECT_EQ(game.playerDice, (Numbers{6, 5}));
    EXPECT_EQ(game.wins, 4);
    push<wire::ConfirmDiceResult>(R"({"bet_type": 2, "bet_change": -8, "wins": 5})");
    push<wire::ConfirmDiceResult>(R"({"bet_type": 3, "bet_change": 99, "wins": 6})");
    EXPECT_EQ(std::tuple(game.coinChange, game.sailorCoinChange, game.wins), std::tuple(0, -8, 6));
    EXPECT_EQ(game.lastBetType, Stake::sailorCoins);
}

// The market passes its replies on by itself.
struct MarketModelTest : GameTest {
    MarketData& market = MarketData::getInstance();

    template <class Result, class Parse>
    void passOn(const std::string& json, Parse parse) {
        const RefPtr<Node> screen = put();
        protocol().registerMessageCallback(*screen, [&](const Reply& reply) {
            if (const Result* result = wire::as<Result>(reply.message)) parse(*result);
        });
        push<Result>(json);
        protocol().unregisterMessageCallback(*screen);
    }
};

TEST_F(MarketModelTest, OffersAreSortedAndNamed) {
    std::vector<AuctionData> offers;
    passOn<wire::GetPriceDataResult>(
        R"({"npcOnlyPrices": [{"peerId": 0, "price": 120}, {"peerId": 10, "price": 95}],
            "prices": [{"peerId": 12, "price": 5000000000, "name": "Ada", "nation": 3}, {"peerId": 11, "price": 95}]})",
        [&](const auto& reply) { offers = offersIn(reply, true); });
    Names sellers;
    for (const AuctionData& row : offers) sellers.push_back(row.playerName + " " + row.nationPath);
    EXPECT_EQ(
        sellers, (Names{"IDS_MARKET_NPC_BLACK ", "IDS_MARKET_NPC_SECRET res/country_icon/flag_unkown.png",
                     "IDS_MARKET_NPC_LOCAL ", "Ada res/country_icon/flag_3.png"}));
    EXPECT_EQ(column(offers, &AuctionData::isPopularItem), (Numbers{1, 0, 1, 0}));
}

TEST_F(MarketModelTest, DemandsOpenTheirWindow) {
    const auto parse = [&](const auto& reply) { market.ParseGetCityDemandsResult(reply); };
    passOn<wire::GetCityDemandsResult>(R"({"failed": 1})", parse);
    EXPECT_FALSE(askedFor(_UI_MARKET_SELL_INFO));
    passOn<wire::GetCityDemandsResult>(
        R"({"prices": [{"goodsId": 1}, {"goodsId": 2, "isPopular": 1}]})", parse);
    EXPECT_TRUE(askedFor(_UI_MARKET_SELL_INFO));
    EXPECT_EQ(column(market.popularDemands(), &CityDemandsDefineData::goodsId), Numbers{2});
}

}  // namespace
