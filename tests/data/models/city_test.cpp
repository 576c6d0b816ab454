/*
 * Checks the models of what a hero meets in a city: the palace, the dock, the warehouse, the dice
 * table and the market. Replies are pushed in and the models are read afterwards. Several replies
 * do not say which city or game they belong to, so the order in which they arrive matters.
 */
#include "data/models/city.h"

#include "core/doors/auto_trade.h"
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
#include "support/wire_json.h"
#include "wire/city.h"
#include "wire/hero.h"
#include "wire/market.h"
#include "wire/sailing.h"
#include "wire/tavern.h"
#include "wire/warehouse.h"

namespace {

struct CityModelTest : GameTest {
    // Only the cities 1 to 4 exist, so that numbers such as 77 and 99 are unknown to the models.
    CityModelTest() { tableHolds<SDCityInfo>({{.nation = 1}, {.nation = 2}, {.nation = 3}, {.nation = 4}}); }

    static CityData& cities() { return CityData::getInstance(); }

    void arriveIn(int cityId) {
        push<wire::GetCurrentCityDataResult>(
            R"({"data": {"lastCity": {"cityId": )" + std::to_string(cityId) + "}}}");
    }
};

TEST_F(CityModelTest, APalaceTellsOfTheCityInWhichTheHeroIs) {
    arriveIn(99);
    EXPECT_EQ(hero().lastCityId, 99);
    EXPECT_FALSE(cities().GetCurrentCityData());
    // The reply names no city, and with an unknown one as the current city there is nowhere to put
    // it. After the arrival in 2 the next reply goes there.
    push<wire::GetPalaceInfoResult>(R"({"trade": 5})");
    arriveIn(2);
    push<wire::GetPalaceInfoResult>(R"({"trade": 6})");
    EXPECT_EQ(cities().GetCityDataByID(2)->cityTrade, 6);
}

TEST_F(CityModelTest, ListsLeaveOutUnknownCitiesAndSurviveARefusal) {
    // City 77 is left out and the others keep the order of the reply, 3 before 1. The entry with
    // city_id 0 is passed over without harm to the one after it.
    push<wire::GetVisitedCitiesResult>(R"({"shipSpeed": 12, "enduranceDays": 9,
        "city": [{"cityId": 3}, {"cityId": 77}, {"cityId": 1}],
        "cityinfo": [{"city_id": 0, "nation": 2}, {"city_id": 2, "nation": 6}]})");
    push<wire::GetPersonalInfoResult>(R"({"ownLicenseCities": [2, -1]})");
    // Refusals carry no lists or values, and taking them as empty would wipe what was learned
    // before.
    push<wire::GetVisitedCitiesResult>(R"({"failed": 1})");
    push<wire::AddSupplyResult>(R"({"failed": 1})");
    push<wire::GetPersonalInfoResult>(R"({"failed": 1})");
    EXPECT_EQ(cities().visitedCityIds, (Numbers{3, 1}));
    EXPECT_EQ(cities().licenseCityIds, Numbers{2});
    EXPECT_EQ(cities().GetCityDataByID(2)->cityNation, 6);
    EXPECT_EQ(ShipData::getInstance().shipSpeed, 12);
    EXPECT_EQ(ShipData::getInstance().enduranceDays, 9);
}

TEST_F(CityModelTest, TheDockNamesTheFirstReasonToStay) {
    PortData& port = PortData::getInstance();
    EXPECT_STREQ(port.GetOutSea(), "TIP_WHARF_NOT_SHIP");
    // The required crew is the sum over the ships, 10 + 25. The first ship comes without shipHP,
    // which makes the dock speak of damage until hasWreck is cleared.
    push<wire::GetVisitedCitiesResult>(
        R"({"shipCrew": [{"crewRequire": 10}, {"crewRequire": 25, "shipHP": 9}],
        "currentPackageSize": 6, "maxPackageSize": 5, "currentGoodsWeight": 8, "maxGoodsWeight": 7})");
    EXPECT_EQ(port.requiredCrew, 35);

    EXPECT_STREQ(port.GetOutSea(), "TIP_WHARF_SHIP_DURABLE");
    port.hasWreck = false;
    // The order is that of the checks in GetOutSea, since only the first reason is told. One step
    // up cures each: a bag or hold that is exactly full, 6 of 6 or 8 of 8, may sail, and a single
    // sailor is enough although 35 are required.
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
    // Capacity and weights are kept in hundredths. Three pieces here and two in the other city
    // weigh 1.5 each, which makes 7.5, and this may exceed the capacity of 2.5.
    EXPECT_EQ(std::pair(warehouse.totalCapacity, warehouse.usedWeight), std::pair(2.5f, 7.5f));
    EXPECT_EQ(warehouse.cityItems.at(3).items.at(0).goodsId, 51);
}

TEST_F(CityModelTest, ADiceGameKeepsTheThrowAndTheChangeOfItsStake) {
    const DiceGameState& game = GambleDetailData::getInstance().gameState;
    // The throw's reply has no wins in it; the 4 comes from this answer.
    answers<wire::GetDiceWinsResult>(R"({"wins": 4})");
    push<wire::PlayDiceResult>(R"({"girl_dices": [1, 2], "player_dices": [6, 5], "player_point": 11})");
    EXPECT_EQ(game.playerDice, (Numbers{6, 5}));
    EXPECT_EQ(game.wins, 4);
    push<wire::ConfirmDiceResult>(R"({"bet_type": 2, "bet_change": -8, "wins": 5})");
    // An unknown stake of 3 leaves the change and the last stake as they were, but its count of
    // wins is still taken.
    push<wire::ConfirmDiceResult>(R"({"bet_type": 3, "bet_change": 99, "wins": 6})");
    EXPECT_EQ(std::tuple(game.coinChange, game.sailorCoinChange, game.wins), std::tuple(0, -8, 6));
    EXPECT_EQ(game.lastBetType, Stake::sailorCoins);
}

TEST_F(CityModelTest, TheMarketsOffersAreSortedAndNamed) {
    // The offers are sorted by price, and 5000000000 would end up in the wrong place if cut to 32
    // bits. At the shared price of 95 the one from npcOnlyPrices comes first.
    const auto prices = messageOf<wire::GetPriceDataResult>(
        R"({"npcOnlyPrices": [{"peerId": 0, "price": 120}, {"peerId": 10, "price": 95}],
            "prices": [{"peerId": 12, "price": 5000000000, "name": "Ada", "nation": 3}, {"peerId": 11, "price": 95}]})");
    const std::vector<AuctionData> offers = offersIn(*prices, true);
    Names sellers;
    for (const AuctionData& row : offers) sellers.push_back(row.playerName + " " + row.nationPath);
    EXPECT_EQ(
        sellers, (Names{"IDS_MARKET_NPC_BLACK ", "IDS_MARKET_NPC_SECRET res/country_icon/flag_unkown.png",
                     "IDS_MARKET_NPC_LOCAL ", "Ada res/country_icon/flag_3.png"}));
    // The offers from npcOnlyPrices are the popular ones, here the first and the third after
    // sorting.
    EXPECT_EQ(column(offers, &AuctionData::isPopularItem), (Numbers{1, 0, 1, 0}));
}

}  // namespace
