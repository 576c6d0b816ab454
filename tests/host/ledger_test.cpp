/*
 * Plays the practice game through its requests and checks the bookkeeping behind them: purse,
 * cargo, ships, crew, tasks, war, mail and the clock. Each test starts from one small save,
 * changes single entries of the memory where it needs another situation, sends requests in the
 * order a player would cause them, and reads figures from the latest reply or from the memory.
 * Time is mostly moved by setting back the moment of the last request, so that the next request
 * has to catch up. Many expected figures are sums that follow from the starting save.
 */
#include <rapidjson/pointer.h>

#include <cmath>
#include <map>
#include <set>

#include "engine/core/wall_clock.h"
#include "engine/http/http.h"
#include "game/sea/collision_maps.h"
#include "host/practice/answers.h"
#include "host/practice/server.h"
#include "support/engine_test.h"
#include "wire/account.h"
#include "wire/bank.h"
#include "wire/battle.h"
#include "wire/city.h"
#include "wire/companions.h"
#include "wire/guild.h"
#include "wire/hero.h"
#include "wire/items.h"
#include "wire/login.h"
#include "wire/mail.h"
#include "wire/market.h"
#include "wire/maze.h"
#include "wire/nationwar.h"
#include "wire/pirates.h"
#include "wire/players.h"
#include "wire/racing.h"
#include "wire/rewards.h"
#include "wire/sailing.h"
#include "wire/ships.h"
#include "wire/shipyard.h"
#include "wire/skills.h"
#include "wire/store.h"
#include "wire/tasks.h"
#include "wire/tavern.h"
#include "wire/warehouse.h"

namespace {

// Holds one engine for the length of a test, so requests build on each other. A figure from an
// earlier reply has to be copied out before the next request, because each one replaces the reply.
class LedgerTest : public EngineTest {
protected:
    practice::Answers answers;
    json::Document reply;

    // The figures here are the base of most sums below: 10000 coins, 7 gold, city 3, supplies of
    // 100 with room for 200, and ten sailors where fifty have room. What is not named, such as the
    // bag, keeps its starting content, and some tests count on that, for instance on two pieces of
    // item 39.
    LedgerTest() {
        answers.recall(
            R"({"coins": 10000, "golds": 7, "cityId": 3, "supply": 100, "cargo": [], "foundCities": [],
            "admiralIsThere": 0,
            "ships": [{"id": 1, "position": 1, "hp": 500, "crew_num": 8, "crew_required": 8, "max_crew_num": 20,
                       "max_supply": 200},
                      {"id": 2, "position": 2, "hp": 900, "crew_num": 2, "crew_required": 10, "max_crew_num": 30}],
            "seaEvents": [{"eventId": 1, "type": 2, "x": 50}, {"eventId": 2, "type": 1, "x": 90}]})");
    }

    // Runs after each test of this fixture, so a complaint that the engine logs fails a test even
    // when its figures agree. Only the EXPECT form fits here, since ASSERT contains a return that
    // a destructor does not allow.
    ~LedgerTest() override { EXPECT_EQ(logged("practice: "), 0); }

    template <class M>
    void ask(const std::string& json = "{}") {
        const auto answer =
            answers.answer(wire::type<M>, *practice::Answers::say(wire::type<M>, json).message);
        // Only the value is replaced, and the document keeps its allocator. Memory of earlier
        // replies therefore stays until the fixture ends, which is what lets a test keep a copy
        // made with that allocator.
        static_cast<json::Value&>(reply) = practice::valuesOf(*answer.reply.message, reply.GetAllocator());
    }

    // Of the last reply; -1 when it is not there.
    int64_t said(const std::string& path) const {
        const json::Value* found = rapidjson::Pointer(("/" + path).c_str()).Get(reply);
        return found ? found->GetInt64() : -1;
    }

    // Gives the request text for arriving at a city. The row is found by position, so the table
    // has to be in the order of its ids, beginning with 1 and without gaps. The y of the table
    // runs the other way from the y of the request: a row with 7000 is sent as 29000.
    static std::string placeOf(int city) {
        practice::Ledger tables;
        const json::Value& row = tables.table("cities")[city - 1];
        return R"({"currentX": )" + std::to_string(json::getInt(row, "x")) + R"(, "currentY": )" +
               std::to_string(36000 - json::getInt(row, "y")) + "}";
    }
};

TEST_F(LedgerTest, GoodsAreBoughtCarriedAndSoldElsewhere) {
    ask<wire::GetPriceData>(R"({"itemId": 4})");
    const int64_t priceAtHome = said("prices/0/price"), weight = said("weight");
    // The price already includes the tax, so thirty loads cost 30 * 105 = 3150 and leave 6850.
    // Selling fifteen for 120 brings 1800, and the earnings are 15 * (120 - 105) = 225.
    ask<wire::BuyItem>(R"({"itemId": 4, "averagePrice": 105, "count": 30,
        "shipCount": [{"shipId": 1, "count": 10}, {"shipId": 2, "count": 20}]})");
    EXPECT_EQ(said("userCoins"), 6850);

    ask<wire::LeaveCity>();
    ask<wire::ReachCity>(placeOf(4));
    EXPECT_EQ(said("currentCityId"), 4);
    ask<wire::SellItem>(R"({"itemId": 4, "averagePrice": 120, "count": 15})");
    EXPECT_EQ(said("userCoins"), 8650);
    EXPECT_EQ(said("earnings"), 225);

    ask<wire::GetPriceData>(R"({"itemId": 4})");
    EXPECT_NE(said("prices/0/price"), priceAtHome);
    // Fifteen loads were sold without naming a ship. The ten of the first ship went first and then
    // five of the second, which keeps fifteen of its twenty.
    EXPECT_EQ(said("shipInfos/0/usedSize"), 0);
    EXPECT_EQ(said("shipInfos/1/usedSize"), 15 * weight);
    ask<wire::GetPersonalItem>();
    EXPECT_EQ(said("goods/0/amount"), 15);
    // The answer follows the order of the question, and goods that are not aboard get a row with
    // zero.
    ask<wire::QueryItem>(R"({"item_id": [5, 4]})");
    EXPECT_EQ(said("itemBack/0/item_count"), 0);
    EXPECT_EQ(said("itemBack/1/item_count"), 15);
}

TEST_F(LedgerTest, ASaleEarnsWhatTheAverageCostLeaves) {
    // Ten loads at 105 and ten at 210 make an average cost of 157.5. One load sold for 200 earns
    // 42.5, told as 42. Three earn 127.5, told as 127: the whole sale is rounded down once, since
    // rounding each load would give 126.
    for (const std::string price : {"105", "210"})
        ask<wire::BuyItem>(R"({"itemId": 4, "count": 10, "shipCount": [{"shipId": 1, "count": 10}],
            "averagePrice": )" +
                           price + "}");
    ask<wire::SellItem>(R"({"itemId": 4, "averagePrice": 200, "count": 1})");
    EXPECT_EQ(said("earnings"), 42);
    ask<wire::SellItem>(R"({"itemId": 4, "averagePrice": 200, "count": 3})");
    EXPECT_EQ(said("earnings"), 127);
}

TEST_F(LedgerTest, TheSkillForItLowersTheTaxThatIsToldAndPaid) {
    // The tax counts in ten-thousandths. Two levels of the skill bring 500 down to 480, which is
    // 4.8 on a price of 100. Ten loads at 104.8 cost 1048, and 48 of that is the tax.
    answers.remember("tax", "500");
    answers.remember("skillLevels", R"({"s19": 2})");
    ask<wire::GetPriceData>(R"({"itemId": 4})");
    EXPECT_EQ(said("tax"), 480);
    ask<wire::BuyItem>(
        R"({"itemId": 4, "averagePrice": 104.8, "count": 10, "shipCount": [{"shipId": 1, "count": 10}]})");
    EXPECT_EQ(said("taxAmount"), 48);
    EXPECT_EQ(said("userCoins"), 10000 - 1048);
}

TEST_F(LedgerTest, SkillsOfTheCaptainAndTheOfficersRaiseWhatTheyAreFor) {
    answers.remember(
        "ships", R"([{"id": 1, "position": 1, "hp": 500, "crew_num": 10, "speed": 60, "cargo_size": 30000,
        "max_supply": 100}])");
    // Collects five figures from three different replies, so each has to be read before the next
    // request is sent. The same steps run with and without skills, which makes the two maps
    // comparable by key.
    const auto figures = [this] {
        std::map<std::string, int64_t> told;
        ask<wire::GetPriceData>(R"({"itemId": 3, "isSell": 1})");
        for (const char* path : {"prices/0/price", "shipInfos/0/maxSize"}) told[path] = said(path);
        ask<wire::GetOrderList>();
        told["maxOrderNum"] = said("maxOrderNum");
        ask<wire::LeaveCity>();
        for (const char* path : {"speed", "enduranceDays"}) told[path] = said(path);
        return told;
    };
    const auto unskilled = figures();
    answers.remember("skillLevels", R"({"s17": 3, "s20": 5, "s23": 5, "s24": 5, "s28": 5})");
    answers.remember("officers", R"([{"shipPosition": 1, "normalSkill": [{"id": 14, "level": 5}]}])");
    // One map serves as the measure for the other, so a skill that raises nothing is named by the
    // path of its figure.
    for (const auto& [path, figure] : figures()) EXPECT_GT(figure, unskilled.at(path)) << path;
    const int64_t wellManned = figures()["speed"];
    // Until now the ship named no required crew and counted as fully manned. With twenty required
    // and ten aboard she is half manned, and so makes half the speed that the skills give her.
    answers.remember("ships.0.crew_required", "20");
    EXPECT_EQ(figures()["speed"], wellManned / 2);
    ask<wire::EngageInFight>();
    // The captain's skills come before those of the officer on the ship. The key "s17" in the
    // memory is the skill with the id 17 in the reply.
    EXPECT_EQ(said("myships/0/skills/0/id"), 17);
    EXPECT_EQ(said("myships/0/skills/0/level"), 3);
    EXPECT_EQ(said("myships/0/skills/1/id"), 14);
}

TEST_F(LedgerTest, EveryNpcHasAFleetOfItsOwnStrength) {
    practice::Ledger tables;
    // Goes through the whole table, so a new row without ships or without strength fails here
    // under its own id.
    for (const json::Value& npc : tables.table("battle_npc")) {
        const std::string id = std::to_string(json::getInt(npc, "id"));
        ask<wire::EngageInFightForTask>(R"({"npcid": )" + id + "}");
        EXPECT_GT(said("battelData/enemyships/0/sid"), 0) << id;
        EXPECT_GT(said("battelData/enemyinfo/power"), 0) << id;
    }
}

TEST_F(LedgerTest, ABoughtShipWaitsInTheDockUntilItIsSold) {
    answers.remember("dockShips", "[]");
    // Two ships at 1050 cost 2100 and leave 7900. They are two rows with ids of their own, because
    // the sale below names one ship and must leave the other. The sale for 1200 earns 1200 - 1050
    // = 150.
    ask<wire::BuyItem>(R"({"itemType": 1, "itemId": 2, "averagePrice": 1050, "count": 2})");
    ask<wire::GetFleetAndDockShips>();
    EXPECT_EQ(said("coins"), 7900);
    EXPECT_EQ(said("dockShips/1/sid"), 2);
    EXPECT_EQ(said("dockShips/1/max_crew_num"), 36);
    const int64_t sold = said("dockShips/0/id"), kept = said("dockShips/1/id");
    EXPECT_NE(sold, kept);
    ask<wire::SellItem>(R"({"itemType": 1, "count": 1, "averagePrice": 1200, "characterItemId": )" +
                        std::to_string(sold) + "}");
    EXPECT_EQ(said("earnings"), 150);
    ask<wire::GetFleetAndDockShips>();
    EXPECT_EQ(said("dockShips/0/id"), kept);
    EXPECT_EQ(said("dockShips/1/id"), -1);

    // The old fleet is filled beyond what the new one can hold. After the change the supplies are
    // cut from 400 to 380, the cargo row carries the id of the new ship, and all 8 + 2 sailors fit
    // among her 36 places.
    answers.remember("ships.0.max_supply", "400");
    answers.remember("supply", "400");
    answers.remember("cargo", R"([{"shipId": 1, "goodsId": 4, "amount": 5}])");
    ask<wire::FleetFormation>(R"({"shipIds": [)" + std::to_string(kept) + "]}");
    EXPECT_EQ(answers.lookUp("$memory.supply"), "380");
    EXPECT_EQ(answers.lookUp("$memory.cargo.0.shipId"), std::to_string(kept))
        << "the goods stay with the fleet";
    EXPECT_EQ(answers.lookUp("$ledger.crew"), "10") << "so do the sailors";
}

TEST_F(LedgerTest, AShipStaysInTheDockWhereSheWasLeft) {
    // A ship without a known dock is taken to lie in the city where the player is, here city 3.
    // She is missing from the list in city 4 and back in it in city 3, while the number over all
    // cities stays at one.
    answers.remember("dockShips", R"([{"id": 11, "sid": 2, "position": -1}])");
    for (const auto& [city, dock] : {std::pair{3, 11}, {4, -1}, {3, 11}}) {
        ask<wire::LeaveCity>();
        ask<wire::ReachCity>(placeOf(city));
        ask<wire::GetFleetAndDockShips>();
        EXPECT_EQ(said("dockShips/0/id"), dock) << city;
        EXPECT_EQ(said("all_city_dock_ship_num"), 1);
    }
}

TEST_F(LedgerTest, WhatIsOfferedForSaleComesBackWhenItsOrderIsCancelled) {
    answers.remember("cargo", R"([{"shipId": 1, "goodsId": 4, "amount": 15, "price": 100}])");
    answers.remember("dockShips", R"([{"id": 11, "sid": 2}])");
    answers.remember("bag", R"({"3": [{"uniqueId": 820, "equipmentId": 21, "amount": 5}]})");
    // The belongings are joined into one text, so a single comparison covers cargo, docks, bag and
    // gold. Coins are left out, because placing an order has a fee that does not come back.
    const auto owned = [this] {
        return answers.lookUp("$memory.cargo") + answers.lookUp("$memory.dockShips") +
               answers.lookUp("$memory.bag.3") + answers.lookUp("$memory.golds");
    };
    ask<wire::GetOrderList>();  // which leaves the figures in order
    const std::string before = owned();
    ask<wire::CreateOrder>(R"({"itemId": 4, "count": 10})");
    ask<wire::CreateOrder>(R"({"itemType": 1, "characterItemId": 11, "count": 1})");
    ask<wire::CreateOrder>(R"({"itemType": 3, "characterItemId": 820, "count": 5})");
    EXPECT_EQ(answers.lookUp("$memory.cargo.0.amount"), "5");
    EXPECT_EQ(answers.lookUp("$memory.dockShips"), "[]");
    EXPECT_EQ(answers.lookUp("$memory.bag.3"), "[]");
    ask<wire::CreateOrder>(R"({"itemType": 6, "itemId": 10000, "count": 7})");
    EXPECT_EQ(answers.lookUp("$memory.golds"), "0");
    // Four offers are open already. These six bids fill the ten places, so the one after them is
    // refused with 102.
    for (int order = 4; order < 10; ++order) ask<wire::CreateOrder>(R"({"isBid": 1})");
    EXPECT_EQ(said("failed"), 0);
    ask<wire::CreateOrder>(R"({"isBid": 1})");
    EXPECT_EQ(said("failed"), 102) << "ten at a time";

    for (const char* order :
        {R"("1")", R"("2", "itemType": 1)", R"("3", "itemType": 3)", R"("4", "itemType": 6)", R"("1")"})
        ask<wire::CancelOrder>(R"({"orderId": )" + std::string(order) + "}");
    EXPECT_EQ(owned(), before);
}

TEST_F(LedgerTest, CrewAndSuppliesArePaidForAndUsedUp) {
    // Ten sailors cost 20 each and the quick hiring 1000 more. They go where they are needed: the
    // first ship rises from 8 to 10 and the second from 2 to 10.
    ask<wire::GetCrew>(R"({"count": 10, "fastHire": 1})");
    EXPECT_EQ(said("coin"), 10000 - 200 - 1000);
    EXPECT_EQ(said("shipCrew/0/crewReal"), 10);
    EXPECT_EQ(said("shipCrew/1/crewReal"), 10);
    // Supplies stand at 100 of 200, so 100 of the 150 are bought for 2 coins each. Twenty sailors
    // eat one unit each a day, which makes the 200 last ten days.
    ask<wire::AddSupply>(R"({"addAmount": 150})");
    EXPECT_EQ(said("coin"), 8600) << "there was room for 100";
    EXPECT_EQ(said("enduranceDays"), 10);
    // Giving back 50 earns nothing, and buying them again costs 100. Otherwise a player could get
    // coins out of the stores.
    for (const int more : {-50, 50}) ask<wire::AddSupply>(R"({"addAmount": )" + std::to_string(more) + "}");
    EXPECT_EQ(said("coin"), 8500);
    EXPECT_EQ(said("currentSupply"), 200);

    ask<wire::LeaveCity>();
    // The days count from the departure and are not steps. The second report of day 2 takes
    // nothing more, day 3 costs one more ration of 20, and day 10 uses up the rest.
    for (const auto& [days, supply] : {std::pair(2, 160), {2, 160}, {3, 140}, {10, 0}}) {
        ask<wire::GetNextMapBlock>(R"({"days": )" + std::to_string(days) + "}");
        EXPECT_EQ(said("currentSupply"), supply);
        EXPECT_EQ(said("totalSailors"), 20);
    }
    answers.remember("bag.3", R"([{"equipmentId": 24, "uniqueId": 1, "amount": 1}])");  // a day's biscuit
    // Two more days pass with empty stores. The biscuit covers one of them, and the other costs
    // one sailor.
    ask<wire::GetNextMapBlock>(R"({"days": 12})");
    EXPECT_EQ(said("totalSailors"), 20 - 1);
    // However long the hunger lasts, one sailor stays on each of the two ships. The next hiring
    // then fills what is free, 48 of the 90 asked for.
    ask<wire::GetNextMapBlock>(R"({"days": 900})");
    EXPECT_EQ(said("totalSailors"), 2);
    ask<wire::GetCrew>(R"({"count": 90})");
    EXPECT_EQ(said("crewNum"), 50 - 2);
    EXPECT_EQ(said("cost"), 20 * (50 - 2));
}

// The hold is filled at each stop, crew and stores are made up, and each leg has days of its own.
TEST_F(LedgerTest, AnAutomaticTradeEarnsByItsCargo) {
    answers.remember("ships.0.cargo_size", "30000");
    ask<wire::LeaveCity>();
    // The first stop of a trade has nothing to collect and only spends: on goods, on supplies and
    // on the crew, which rises to twenty.
    ask<wire::AutoTrade>(R"({"city_index": 1, "allow_trade": 1, "crew_num": 20})");
    EXPECT_EQ(said("collect_coins"), 0);
    EXPECT_LT(said("pay_coins"), 0);
    EXPECT_EQ(answers.lookUp("$ledger.crew"), "20");
    for (int leg = 2; leg < 4; ++leg) {
        // The last point of the road is where the fleet lies afterwards, so each leg ends at
        // another place. Four days are reported both times, and both times 4 * 20 is eaten. That
        // holds only if the stop before filled the stores and began a new count of days.
        ask<wire::GetNextMapBlock>(R"({"days": 4, "roadmap": {"roads": [{"x": )" +
                                   std::string(leg == 2 ? "34330" : "33355") + R"(, "y": 6900}]}})");
        EXPECT_EQ(said("currentSupply"), 200 - 4 * 20);
        ask<wire::AutoTrade>(
            R"({"allow_trade": 1, "crew_num": 20, "city_index": )" + std::to_string(leg) + "}");
        EXPECT_GT(said("collect_coins"), 0);
    }
    EXPECT_NE(answers.lookUp("$memory.profit"), "0");
    // The index of the first city starts the trade afresh, so the goods bought at the last stop
    // bring nothing here.
    ask<wire::AutoTrade>(R"({"allow_trade": 1, "crew_num": 20, "city_index": 1})");
    EXPECT_EQ(said("collect_coins"), 0) << "another trade begins";
}

TEST_F(LedgerTest, ALandingFeeAndADisguiseAreForOneVisit) {
    const auto isLetIn = [this] {
        ask<wire::GetCurrentCityData>();
        // Two flags are added: 2 means that both hold and 0 that neither does. A reply without
        // these fields would give -2 and so fail as well.
        return said("paid_landing_fee") + said("hasSudanMask");
    };
    answers.remember("bag.3", R"([{"equipmentId": 62, "uniqueId": 1, "amount": 1}])");
    ask<wire::PayLandingFee>();
    ask<wire::UseSudanMask>();
    EXPECT_EQ(isLetIn(), 2);
    ask<wire::LeaveCity>();
    ask<wire::ReachCity>(placeOf(4));
    EXPECT_EQ(isLetIn(), 0);
}

// A cargo that is cheap in the one port is wanted in the other, and the reverse. Nobody earns by staying.
TEST_F(LedgerTest, ATradeBetweenNeighboursPaysBothWays) {
    practice::Ledger tables;
    const auto distance = [](const json::Value& one, const json::Value& other) {
        return std::hypot(json::getInt(one, "x") - json::getInt(other, "x"),
            json::getInt(one, "y") - json::getInt(other, "y"));
    };
    // Compares the bids of one city with the offers of the other and gives the best factor after
    // tax. Goods offered at 100 and wanted at 130 give 130 / 100 / 1.05, about 1.24. The city is
    // set in the memory instead of sailed to, so no days pass and no stores are eaten between the
    // two lists.
    const auto bestGain = [&](int from, int to) {
        constexpr double TAX = 1.05;
        answers.remember("cityId", std::to_string(to));
        ask<wire::GetCityDemands>();
        std::map<int64_t, double> bids;
        for (const json::Value& goods : json::getArray(reply, "prices"))
            bids[json::getInt(goods, "goodsId")] = json::getReal(goods, "price");
        answers.remember("cityId", std::to_string(from));
        ask<wire::GetItemsBeingSold>();
        double best = 0;
        // The lookup throws when goods on offer have no bid in the other city, so each city has to
        // name a price for all that the other sells.
        for (const json::Value& goods : json::getArray(reply, "items"))
            best = std::max(
                best, bids.at(json::getInt(goods, "itemId")) / json::getReal(goods, "lastPrice") / TAX);
        return best;
    };
    for (const json::Value& city : tables.table("cities")) {
        const json::Value* nearest = nullptr;
        for (const json::Value& other : tables.table("cities"))
            if (&other != &city && (!nearest || distance(city, other) < distance(city, *nearest)))
                nearest = &other;
        const int here = json::getInt(city, "id"), there = json::getInt(*nearest, "id");
        EXPECT_GT(bestGain(here, there), 1.15) << here << " to " << there;
        EXPECT_GT(bestGain(there, here), 1.15) << there << " to " << here;
        // Even with the selling skill at 10, buying and selling in the same city must lose. The
        // level goes back to 0 afterwards, since the next city is measured by the same threshold
        // without the skill.
        answers.remember("skillLevels.s20", "10");
        EXPECT_LT(bestGain(here, here), 1) << here;
        answers.remember("skillLevels.s20", "0");
    }
}

TEST_F(LedgerTest, WhatIsBuiltCostsItsMaterialsAndIsDelivered) {
    const auto has = [this](const char* reference) { return answers.lookUp(reference); };
    answers.remember("dockShips", "[]");
    answers.remember("builds", "[]");
    answers.remember("bag",
        R"({"3": [{"uniqueId": 1, "equipmentId": 25, "amount": 8}, {"uniqueId": 2, "equipmentId": 26, "amount": 4}],
            "5": [{"iid": 73, "uniqueId": 862, "amount": 1}, {"iid": 75, "uniqueId": 863, "amount": 1}]})");
    // Both drawings and all of the material are used up, which leaves two empty lists, and the two
    // builds together cost 7500 of the 10000 coins.
    ask<wire::BuildShip>(R"({"drawingId": 863})");
    ask<wire::BuildShip>(R"({"drawingId": 862})");
    EXPECT_EQ(has("$memory.bag.3") + has("$memory.bag.5"), "[][]");
    EXPECT_EQ(has("$memory.coins"), "2500");

    // Both ids are read before anything is finished. Finishing the ship removes her row, and the
    // gun then moves up to the first place.
    const std::string ship = has("$memory.builds.0.id"), gun = has("$memory.builds.1.id");
    ask<wire::FinishBuilding>(R"({"shipManufactureId": )" + ship + "}");
    EXPECT_EQ(has("$memory.dockShips.0.sid"), "2");
    EXPECT_EQ(has("$memory.builds.0.id"), gun);
    EXPECT_EQ(said("cost"), 2);  // for 90 minutes
    // A build that is called off returns part of its price, here 750 coins, and the purse rises
    // from 2500 to 3250.
    ask<wire::CancelBuild>(R"({"shipManufactureId": )" + gun + "}");
    EXPECT_EQ(has("$memory.coins"), "3250");

    answers.remember("builds", R"([{"id": 9, "equipmentId": 11, "endTime": 60}])");
    // The last request is set to one second after the epoch. The next request therefore finds a
    // very long time gone, far more than the 60 seconds left, and delivers the gun into the bag.
    answers.remember("lastHeard", "1");
    ask<wire::GetBuildingEquipment>();
    EXPECT_EQ(has("$memory.bag.2.0.equipmentId"), "11");
    EXPECT_EQ(has("$memory.bag.2.0.attack"), "140");
}

TEST_F(LedgerTest, ABuildThatLacksMaterialTakesNothing) {
    // Written without spaces, because the memory comes back as compact JSON and the two texts are
    // compared as they are. An unchanged text shows that neither the drawing nor the single piece
    // of material was taken before the lack was noticed.
    const std::string bag =
        R"({"3":[{"uniqueId":1,"equipmentId":25,"amount":1}],"5":[{"iid":75,"uniqueId":863,"amount":1}]})";
    answers.remember("bag", bag);
    ask<wire::BuildShip>(R"({"drawingId": 863})");
    EXPECT_EQ(said("failed"), 2);
    EXPECT_EQ(answers.lookUp("$memory.bag"), bag);
}

TEST_F(LedgerTest, EachAddressHasItsOwnCaptain) {
    const auto logIn = [this](const std::string& name) {
        ask<wire::TokenLogin>(R"({"email": ")" + name + R"(@example.org"})");
    };
    std::map<std::string, int64_t> numbers;
    // What is remembered goes to the captain who has just logged in. The second round returns to
    // the first address after another was used, which shows that a change of captain stores one
    // and brings back the other.
    for (const char* name : {"anne", "marco"}) {
        logIn(name);
        EXPECT_EQ(said("needCreateCharacter"), 1);
        numbers[name] = said("userId");
        answers.remember("heroName", name);
        answers.remember("needCreateCharacter", "0");
    }
    for (const char* name : {"anne", "marco", "anne"}) {
        logIn(name);
        EXPECT_EQ(said("needCreateCharacter"), 0);
        EXPECT_EQ(json::getText(reply, "heroName"), name);
        EXPECT_EQ(said("userId"), numbers[name]);
    }
    EXPECT_NE(numbers["anne"], numbers["marco"]);
}

TEST_F(LedgerTest, ADeletedCaptainLeavesNothingToTheNext) {
    ask<wire::TokenLogin>(R"({"email": "anne@example.org"})");
    const int64_t number = said("userId");
    answers.remember("storyIsOver", "1");
    answers.remember("bank.coin", "900");
    // Traces are left in two places, the end of the story and the bank. The same address then gets
    // a captain with a new number, and neither trace may appear with him.
    ask<wire::DeleteUser>();
    ask<wire::TokenLogin>(R"({"email": "anne@example.org"})");
    EXPECT_EQ(said("needCreateCharacter"), 1);
    EXPECT_NE(said("userId"), number);
    ask<wire::CreateCharacter>(R"({"nationIdx": 2})");
    ask<wire::GetUserTasks>();
    EXPECT_EQ(said("completedAllTasks"), 0);
    ask<wire::GetBankInfo>(R"({"isPersonal": 1})");
    EXPECT_EQ(said("coin"), 0);
}

TEST_F(LedgerTest, WhatIsPromisedIsPaid) {
    answers.remember("licences", "[1]");
    ask<wire::BuyCityLicense>();
    EXPECT_EQ(answers.lookUp("$memory.licences"), "[1,3]");

    answers.remember("coins", "0");
    // The purse is emptied first, so what it holds after the victory is exactly the sum that was
    // named before the fight.
    ask<wire::FindLootPlayer>();
    const int64_t promised = said("canBeLooted");
    ask<wire::EndFight>(R"({"fightType": 4, "reason": 1})");
    EXPECT_EQ(answers.lookUp("$memory.coins"), std::to_string(promised));

    // Twenty loads at 100 with 5 percent tax put 2100 aside, and the order itself costs 100.
    // Cancelling returns the 2100 but not the fee.
    ask<wire::CreateOrder>(R"({"isBid": 1, "itemId": 4, "price": 100, "count": 20})");
    EXPECT_EQ(answers.lookUp("$memory.coins"), std::to_string(promised - 100 - 2100));
    ask<wire::CancelOrder>(R"({"orderId": "1"})");
    EXPECT_EQ(answers.lookUp("$memory.coins"), std::to_string(promised - 100));

    answers.remember("dockShips", "[]");
    answers.remember("bag", "{}");
    answers.remember("golds", "60");
    ask<wire::GetOnsaleItems>();
    // A deep copy, because the purchase and the questions after it each replace the reply. It
    // lives in the reply's allocator, which those requests leave in place.
    const json::Value pack(reply["timeLevelGood"], reply.GetAllocator());
    ask<wire::BuyOnsaleItems>();
    // Bag and docks were emptied before, so the amounts found now must be those that the pack
    // named, without any older pieces among them.
    const auto expectInBag = [&](const char* part, const std::string& kind) {
        for (const json::Value& thing : json::getArray(pack, part)) {
            const std::string id = std::to_string(json::getInt(thing, "itemid"));
            ask<wire::QueryItem>(R"({"item_type": )" + kind + R"(, "item_id": [)" + id + "]}");
            EXPECT_EQ(said("itemBack/0/item_count"), json::getInt(thing, "amount")) << id;
        }
    };
    EXPECT_EQ(answers.lookUp("$memory.dockShips.0.sid"),
        std::to_string(json::getInt(json::getArray(pack, "onsaleShip").front(), "itemid")));
    expectInBag("onsaleEquip", "2");
    expectInBag("onsaleItem", "3");
}

TEST_F(LedgerTest, TheWarehouseFillsAllShipsAndKeepsWhatFindsNoRoom) {
    for (const char* ship : {"ships.0", "ships.1"})
        answers.remember(ship + std::string(".cargo_size"), "20000");
    answers.remember("cargo", "[]");
    answers.remember("warehouse", R"([{"id": 1, "cityId": 3, "itemId": 4, "amount": 1000}])");
    answers.remember("cityId", "3");
    ask<wire::WarehouseOpration>(R"({"actionCode": 2})");
    EXPECT_EQ(answers.lookUp("$memory.cargo.count"), "2");
    // Each ship is filled by itself: 20000 / 300 gives 66 loads with some room left over, so the
    // two take 132. Counting their room as one would give 133. The warehouse keeps 868, and a
    // second try finds no room and is refused.
    EXPECT_EQ(said("count"), 2 * (20000 / 300)) << "a load of wine weighs 300";
    EXPECT_EQ(answers.lookUp("$memory.warehouse.0.amount"), "868");
    ask<wire::WarehouseOpration>(R"({"actionCode": 2})");
    EXPECT_EQ(said("failed"), 9);
}

TEST_F(LedgerTest, AVoyageCostsWhatTheWarehouseAsksForGoodsBeyondItsRoom) {
    ask<wire::GetPriceData>(R"({"itemId": 4})");
    ASSERT_EQ(said("weight"), 300);
    // Fifty loads weigh 15000 and the room is 1500, so 13500 are too much. That is 135 hundreds at
    // 5 for each hundred of them, or 6.75, which is charged as 7 a day.
    constexpr int64_t FEE = 7;  // 5 for each hundred of the 135 that are beyond it
    answers.remember("warehouse", R"([{"id": 1, "cityId": 9, "itemId": 4, "amount": 50}])");
    answers.remember("warehouseRoom", "1500");
    // Officers and docked ships are removed so that nothing else weighs on the purse. The two days
    // at sea then cost 14.
    answers.remember("officers", "[]");
    answers.remember("dockShips", "[]");
    ask<wire::GetNextMapBlock>(R"({"days": 2})");
    ask<wire::ReachCity>();
    EXPECT_EQ(said("wareHouseDailyCost"), FEE);
    // The days have been paid for at the first arrival, so a second one without a voyage between
    // them takes nothing.
    ask<wire::ReachCity>();  // as after a fight in port
    EXPECT_EQ(answers.lookUp("$memory.coins"), std::to_string(10000 - 2 * FEE));
}

TEST_F(LedgerTest, ARankingHasThePlayerInHisPlace) {
    answers.remember("coins", "300000");
    answers.remember("bank.coin", "200000");
    // Wealth counts the purse and the bank together, 300000 and 200000. The player has the id 9 in
    // rankings and stands fourth here, in the row with index 3.
    ask<wire::GetRanking>(R"({"type": 1})");
    EXPECT_EQ(json::getInt(reply["players"][3], "cid"), 9);
    EXPECT_EQ(said("players/3/score"), 500000);
}

TEST_F(LedgerTest, ABoostFromTheStoreBringsMoreAndAnotherMakesItLast) {
    constexpr int64_t HOUR = 60 * 60;
    answers.remember("golds", "500");
    // The first charter runs two hours, and buying it again adds two more. The greater one, with
    // 20 points instead of 15, takes its place and starts with two hours of its own instead of
    // adding to the four.
    for (const auto& [charter, hours, points] : {std::tuple(5, 2, 15), {5, 4, 15}, {6, 2, 20}}) {
        ask<wire::BuyNTicketMarketItem>(R"({"count": 1, "uniqueId": )" + std::to_string(charter) + "}");
        answers.remember("cargo", R"([{"shipId": 1, "goodsId": 1, "amount": 10}])");
        // A sale of one load teaches nothing even with a charter, so the boost multiplies what the
        // sale earns and adds nothing to zero.
        for (const auto& [count, earned] : {std::pair(1, 0), {9, points}}) {
            ask<wire::SellItem>(
                R"({"itemId": 1, "averagePrice": 120, "count": )" + std::to_string(count) + "}");
            EXPECT_EQ(said("add_trade_score"), earned) << "a large sale teaches more";
        }
        ask<wire::LeaveCity>();
        // Ten seconds are allowed on either side, since the clock runs on while the requests are
        // handled.
        EXPECT_NEAR(double(said("service_union_score_left_time")), double(hours * HOUR), 10);
    }
    ask<wire::BuyNTicketMarketItem>(R"({"count": 1, "uniqueId": 5})");
    EXPECT_EQ(said("failed"), 110) << "the greater one still runs";
}

TEST_F(LedgerTest, EachDayOfTheCalendarIsPaidOnce) {
    constexpr int64_t DAY = 24 * 60 * 60;
    const auto biscuits = [this] { return std::stoi(answers.lookUp("$ledger.held.3.24")); };
    const int before = biscuits();
    answers.remember("daysInARow", "1");
    for (const int gained : {0, 0, 2}) {
        ask<wire::GetDailyReward>();
        EXPECT_EQ(said("has_continuous_reward"), 1);
        // The second claim of a day must change nothing, which the count of biscuits and the final
        // sums of coins and gold confirm.
        for (int claim = 0; claim < 2; ++claim) ask<wire::GetDailyReward>(R"({"is_claim": 1})");
        EXPECT_EQ(said("has_continuous_reward"), 0);
        EXPECT_EQ(biscuits() - before, gained);
        // Moving the last request back by a day makes the next round the following day. The claim
        // just made then lies on the day before, and the row of days goes on.
        answers.remember("lastHeard", std::to_string(wallClock::seconds() - DAY));
    }
    // Over all rounds 1000 coins and 7 gold came in, though each day was claimed twice.
    EXPECT_EQ(answers.lookUp("$memory.coins"), "11000");
    EXPECT_EQ(answers.lookUp("$memory.golds"), "14");
}

TEST_F(LedgerTest, ABountyAsksForGoodsInAnotherPortAndTakesNoMoreThanItAskedFor) {
    // Puts the player into a city and hands over what he carries. The codes are 200 in the wrong
    // port, 202 as long as something is missing, and 201 when the bounty is filled.
    const auto delivers = [this](int cityId) {
        answers.remember("cityId", std::to_string(cityId));
        ask<wire::HandleTask>(R"({"actionCode": 4})");
        return said("failed");
    };
    answers.remember("sideTask", "null");
    answers.remember("cityId", "4");
    ask<wire::GetTaskList>();
    const std::string board(json::getText(reply, "taskIds"));
    ask<wire::HandleTask>(R"({"actionCode": 0, "taskId": 1})");
    EXPECT_EQ(said("task/targetCity"), 3);
    answers.remember("cargo", R"([{"shipId": 1, "goodsId": 4, "amount": 7}])");
    EXPECT_EQ(delivers(4), 200);
    ask<wire::CheckMailBox>();
    EXPECT_EQ(said("sideTaskId"), 0) << "nobody waits for them here";
    // Seven of ten loads are handed over at once and stay counted. The mail check then tells that
    // three are still needed.
    EXPECT_EQ(delivers(3), 202);
    EXPECT_EQ(said("task/completeAmount"), 7);
    ask<wire::CheckMailBox>();
    EXPECT_EQ(said("sideTaskNeedNum"), 3);
    answers.remember("cargo", R"([{"shipId": 1, "goodsId": 4, "amount": 7}])");
    const std::string left = answers.lookUp("$memory.sideTask.surplusTime");
    // With no time left nothing is taken, so the count stays at seven. The old time is put back so
    // that the next delivery can finish the bounty: three loads go and four of the seven stay
    // aboard.
    answers.remember("sideTask.surplusTime", "0");
    EXPECT_EQ(delivers(3), 202) << "too late, but not for want of goods";
    EXPECT_EQ(said("task/completeAmount"), 7);
    answers.remember("sideTask.surplusTime", left);
    EXPECT_EQ(delivers(3), 201);
    EXPECT_EQ(answers.lookUp("$memory.cargo.0.amount"), "4");

    ask<wire::HandleTask>(R"({"actionCode": 2, "taskId": 1})");
    ask<wire::GetTaskList>();
    // Looking for a single digit works here because the ids on the board are single digits.
    EXPECT_EQ(json::getText(reply, "taskIds").find('1'), std::string_view::npos) << "it has been paid";
    EXPECT_NE(json::getText(reply, "taskIds"), board) << "each city has a board of its own";
    // Six bounties are marked as paid, and a refreshed board must still offer something.
    answers.remember("paidBounties", "[1, 2, 3, 4, 5, 6]");
    ask<wire::GetTaskList>(R"({"refresh": 1})");
    EXPECT_NE(json::getText(reply, "taskIds"), "");
}

TEST_F(LedgerTest, ABountysClockRunsOnWhenItIsDoneButLeavesTimeForTheReward) {
    const auto leftAfter = [this](int64_t seconds) {
        answers.remember("lastHeard", std::to_string(wallClock::seconds() - seconds));
        ask<wire::GetUserTasks>();
        return said("sideTask/surplusTime");
    };
    answers.remember("sideTask", R"({"taskId": 2, "taskStatus": 1, "surplusTime": 5000})");
    EXPECT_EQ(leftAfter(1000), 4000);
    // The time left from the first call goes on: 4000 less 9000 would be below zero, but a
    // finished bounty keeps 600 seconds. Without being finished it falls to 0.
    EXPECT_EQ(leftAfter(9000), 600);
    answers.remember("sideTask.taskStatus", "0");
    EXPECT_EQ(leftAfter(9000), 0);
}

TEST_F(LedgerTest, EveryPageOfAGuildTellsHowManyItsMembersAre) {
    for (const std::string guild : {"2", "3", "4", "5", "6"}) {
        // The player leaves the guild before, because the invitation of the next one is taken up
        // in the same loop. Both pages are read after he has joined, so both counts include him.
        answers.remember("guildId", "0");
        ask<wire::DealWithInvitation>(R"({"accept": 1, "invitationId": )" + guild + "}");
        ask<wire::GetMyGuildDetails>();
        const int64_t members = std::ssize(json::getArray(reply, "members"));
        ask<wire::GetGuildDetails>(R"({"guildId": )" + guild + "}");
        EXPECT_EQ(said("currentMemNum"), members) << guild;
    }
}

TEST_F(LedgerTest, AMateCostsPiecesAndGoldAndJoinsAtTheEndOfHisTale) {
    answers.remember("golds", "50");
    answers.remember("officers", "[]");
    answers.remember("companionTaskId", "0");
    answers.remember("bag.3", R"([{"equipmentId": 27, "amount": 3}])");
    // Five pieces are needed and three are in the bag. The missing two are paid with 10 gold each,
    // so 50 becomes 30, and the row of pieces is gone, which the lookup tells as "null".
    ask<wire::UnlockCompany>(R"({"companyProtoId": 2, "method": 1})");
    EXPECT_EQ(said("golds"), 30) << "two pieces were missing";
    EXPECT_EQ(answers.lookUp("$memory.bag.3.0.amount"), "null");
    ask<wire::UnlockCompany>(R"({"companyProtoId": 1})");
    EXPECT_EQ(said("failed"), 2) << "one tale is told at a time";

    // The mate is looked for before each part of the tale. He must be absent both times and appear
    // after the second part.
    for (const char* part : {R"({"taskId": 1, "partId": 1})", R"({"taskId": 1, "partId": 2})"}) {
        ask<wire::GetCompanies>();
        EXPECT_EQ(said("idleCompanies/0/protoId"), -1);
        ask<wire::CompleteCompanionTask>(part);
    }
    ask<wire::GetCompanies>();
    EXPECT_EQ(said("idleCompanies/0/protoId"), 2);
}

TEST_F(LedgerTest, WhomATaleWantsBeatenLiesOffEveryPortUntilItGoesOn) {
    answers.remember("golds", "50");
    answers.remember("companionTaskId", "0");
    ask<wire::UnlockCompany>(R"({"companyProtoId": 2})");
    // Each departure puts the wanted enemy out again as event 951, also after he was beaten, and
    // each victory counts once more. He disappears when the part of the tale is finished. The
    // "#951" in the lookup picks a row by its id instead of its place.
    for (const int64_t beaten : {1, 2}) {
        ask<wire::LeaveCity>();
        EXPECT_EQ(said("blockInfo/events/3/npcId"), 4);
        ask<wire::EngageInFight>(R"({"eventId": 951})");
        ask<wire::EndFight>(R"({"reason": 1})");
        ask<wire::GetUserTasks>();
        EXPECT_EQ(said("companionsTasks/0/beatNpcNum"), beaten);
    }
    ask<wire::CompleteCompanionTask>(R"({"taskId": 1, "partId": 1})");
    ask<wire::LeaveCity>();
    EXPECT_EQ(answers.lookUp("$ledger.block.events.#951"), "null");
}

TEST_F(LedgerTest, AFailedHarvestIsMadeUpForByWhatIsSoldInTheCity) {
    // Tells how much the city still wants, or 0 when there is no event. The reply is asked for
    // anew each time, because a sale changes the amount.
    const auto missing = [this] {
        ask<wire::GetCityCurrentEvent>();
        return said("event_type") ? said("need_amount") - said("finished_amount") : 0;
    };
    answers.remember("cargo", R"([{"shipId": 1, "goodsId": 1, "amount": 500}])");
    answers.remember("notices", "[]");
    const int64_t wanted = missing();
    // Thirty loads are bought in this city and sold back. They come out of what was bought here
    // and do not count, although 500 others are aboard. The next forty must be from elsewhere and
    // lower the amount by forty.
    ask<wire::BuyItem>(R"({"itemId": 1, "shipCount": [{"shipId": 1, "count": 30}]})");
    ask<wire::SellItem>(R"({"itemId": 1, "count": 30})");
    EXPECT_EQ(missing(), wanted) << "the city's own";
    ask<wire::SellItem>(R"({"itemId": 1, "count": 40})");
    EXPECT_EQ(missing(), wanted - 40);
    EXPECT_EQ(answers.lookUp("$memory.notices.count"), "0");
    // The first of these sales fills the need and brings one notice with the reward. The second
    // finds no need any more and must not bring another.
    for (const char* sale : {"the last", "one too many"}) {
        ask<wire::SellItem>(R"({"itemId": 1, "count": 200})");
        EXPECT_EQ(missing(), 0) << sale;
        EXPECT_EQ(answers.lookUp("$memory.notices.count"), "1") << sale;
    }
    EXPECT_NE(answers.lookUp("$memory.notices.0.coinNum"), "0");
}

TEST_F(LedgerTest, ARepairedShipNeedsNoRepairThoughSheIsWorn) {
    // The hull has 300, could have 700 in its worn state and had 800 when new. Repair goes up to
    // the worn limit, so the need for repair is measured by 700. Measured by 800 the ship would
    // need it for ever.
    answers.remember("ships.0", R"({"id": 1, "hp": 300, "current_hp_max": 700, "hp_max": 800})");
    for (const int isDamaged : {1, 0}) {
        ask<wire::GetCurrentCityData>();
        EXPECT_EQ(said("needRepiredShip"), isDamaged);
        ask<wire::RepairAllShips>();
    }
}

TEST_F(LedgerTest, AHuntedShipLiesOffItsPortUntilItIsBeatenAlsoAfterARestart) {
    ask<wire::HandleTask>(R"({"actionCode": 0, "taskId": 3})");
    const std::string kept = answers.remembered();
    // A new engine is filled from the saved text alone, so the hunted ship that is met below has
    // to come from the save and not from the old object.
    answers = {};
    answers.recall(kept);
    ask<wire::GetUserTasks>();
    EXPECT_EQ(said("sideTask/completeAmount"), 0);

    // Meets the hunted ship, ends the fight with the given reason and tells the state of the
    // bounty. Reason 1 is a victory and 2 a defeat.
    const auto fight = [this](const char* end) {
        ask<wire::EngageInFight>(R"({"eventId": 900})");
        ask<wire::EndFight>(R"({"reason": )" + std::string(end) + "}");
        ask<wire::GetUserTasks>();
        return said("sideTask/taskStatus");
    };
    ask<wire::LeaveCity>();
    EXPECT_EQ(said("blockInfo/taskNpcId"), 4);
    EXPECT_EQ(fight("2"), 0);
    // A victory without time left does not count, but the ship also stays where it is. The same
    // event can then be fought again once 60 seconds are given back.
    answers.remember("sideTask.surplusTime", "0");
    EXPECT_EQ(fight("1"), 0) << "too late";
    answers.remember("sideTask.surplusTime", "60");
    EXPECT_EQ(fight("1"), 1);
    ask<wire::GetSailInfo>();
    EXPECT_EQ(said("seaData/blockInfo/taskNpcId"), 0);
}

TEST_F(LedgerTest, ABountyCountsEachShipOfTheNameThatThePlayerSeesMarked) {
    answers.remember("seaEvents", R"([{"eventId": 2, "type": 1, "x": 90, "npcId": 2}])");
    ask<wire::HandleTask>(R"({"actionCode": 0, "taskId": 2})");
    // The first ship is an ordinary one from the save that happens to have the wanted captain, the
    // second is put out by the bounty. Both count, and with the second the bounty is done.
    for (const char* met : {R"({"eventId": 2})", R"({"eventId": 901})"}) {
        ask<wire::LeaveCity>();
        EXPECT_EQ(said("blockInfo/taskNpcId"), 2);
        ask<wire::EngageInFight>(met);
        ask<wire::EndFight>(R"({"reason": 1})");
    }
    ask<wire::GetUserTasks>();
    EXPECT_EQ(said("sideTask/taskStatus"), 1);
    ask<wire::LeaveCity>();
    EXPECT_EQ(said("blockInfo/taskNpcId"), 0) << "nobody is hunted any more";
}

TEST_F(LedgerTest, AVoyageOutlastsAStormAFightAndARestart) {
    answers.remember("proficiencies", "{}");
    answers.remember("ships.1.current_hp_max", "1000");
    ask<wire::LeaveCity>();
    // The save gives events as distances from the fleet. On departure they become places on the
    // map, so the first lies 50 to the right of the ship.
    EXPECT_EQ(said("blockInfo/events/0/x"), said("shipX") + 50);
    ask<wire::GetNextMapBlock>(
        R"({"days": 2, "roadmap": {"roads": [{"x": 1, "y": 1}, {"x": 33500, "y": 7100}]}})");
    // An event that has been triggered leaves the list, so the other one moves up to the first
    // place.
    ask<wire::TriggerSeaEvent>(R"({"eventId": 1})");
    EXPECT_EQ(said("seaInfo/events/0/eventId"), 2);
    ask<wire::EngageInFight>(R"({"eventId": 2})");
    // The first ship returns with 300 of 500. The second is reported without a hull and counts as
    // sunk, which also lowers her possible hull for good by a fortieth: 1000 becomes 975.
    ask<wire::EndFight>(
        R"({"reason": 1, "myships": [{"shipId": 1, "hp": 300, "sailorNum": 5}, {"shipId": 2}]})");
    EXPECT_EQ(said("survivedShips/0/lostHp"), 200);
    EXPECT_EQ(said("lostShips/0/shipId"), 2);
    EXPECT_EQ(said("lostShips/0/lostMaxHP"), 25);
    EXPECT_EQ(answers.lookUp("$memory.ships.1.current_hp_max"), "975");

    // All that follows is read from the saved text: the place at the last point of the road, the
    // two days at sea, and five sailors, since those of the sunk ship are lost.
    const std::string kept = answers.remembered();
    answers = {};
    answers.recall(kept);
    ask<wire::TokenLogin>();
    EXPECT_EQ(said("shipy"), 7100);
    ask<wire::GetSailInfo>();
    EXPECT_EQ(said("sailDays"), 2);
    EXPECT_EQ(said("seaData/shipX"), 33500);
    EXPECT_EQ(said("seaData/sailorCount"), 5);
    EXPECT_EQ(answers.lookUp("$ledger.block.events.#2"), "null") << "it has been fought";

    // Coordinates of -1 bring the fleet back to the port that it left, here city 3. The place at
    // sea is cleared, so the login tells 0.
    ask<wire::ReachCity>(R"({"currentX": -1, "currentY": -1})");
    EXPECT_EQ(said("currentCityId"), 3);
    ask<wire::TokenLogin>();
    EXPECT_EQ(said("shipx"), 0);
    ask<wire::GetProficiencyValues>();
    EXPECT_EQ(said("values/0/value"), 2 * (25 + 2)) << "a fight and two days in two small ships";
    EXPECT_EQ(said("values/3/value"), 60);
}

TEST_F(LedgerTest, TheSeaShowsTheWayToTheCityThatTheBarGirlHasDescribed) {
    ask<wire::GetIntelligence>(R"({"type": 1, "param": 4})");
    // The city is shown on the first departure. Reaching it fulfils the hint, so the second
    // departure shows nothing.
    for (const int goal : {4, 0}) {
        ask<wire::LeaveCity>();
        EXPECT_EQ(said("intelligence_city_id"), goal);
        ask<wire::ReachCity>(placeOf(4));
    }
}

TEST_F(LedgerTest, ARunOfTheRaceLastsFromItsPortToItsGoalOrItsEnd) {
    const auto races = [this] {
        ask<wire::GetRacingStatus>();
        return said("in_event");
    };
    answers.remember("raceIsOn", "1");
    answers.remember("cityId", "3");
    ask<wire::LeaveCity>();
    EXPECT_EQ(races(), 0) << "without taking part";
    // Taking part is not enough: leaving from city 4 starts no run, leaving from city 3 does. The
    // wish to take part survives the wrong departure, since it is not repeated.
    ask<wire::StartRacingEvent>();
    answers.remember("cityId", "4");
    ask<wire::LeaveCity>();
    EXPECT_EQ(races(), 0);
    answers.remember("cityId", "3");
    ask<wire::LeaveCity>();
    EXPECT_EQ(races(), 1);
    ask<wire::ReachCity>(R"({"currentX": -1, "currentY": -1})");
    EXPECT_EQ(races(), 0) << "back where it began";
    ask<wire::StartRacingEvent>();
    ask<wire::LeaveCity>();
    // A run is under way again and the race itself has a minute left. The very old last request
    // makes that minute run out, and the run ends with it.
    answers.remember("raceSeconds", "60");
    answers.remember("lastHeard", "1");
    EXPECT_EQ(races(), 0);
}

TEST_F(LedgerTest, TheBestRunOfARaceIsMeasuredAtThePortAndRanksThePlayer) {
    answers.remember("raceOpensIn", "1000");
    answers.remember("racers", R"([{"cid": 21, "score": 700}, {"cid": 22, "score": 900}])");
    answers.remember("lastRacers", "[]");
    for (const int seconds : {800, 750, 820}) {
        answers.remember("raceTime", std::to_string(seconds));
        // Asking for the state of the goal city stops the clock of the run. The 30 seconds added
        // afterwards stand for the time until the player confirms, and they must not count.
        ask<wire::GetCityStatus>(R"({"cityId": 4})");
        answers.remember("raceTime", std::to_string(seconds + 30));  // while the port asks
        ask<wire::EndRacingEvent>();
        EXPECT_EQ(said("use_time"), seconds);
    }
    ask<wire::GetRacingStatus>();
    // Of 800, 750 and 820 the lowest counts, and the ranking runs from the shortest time upwards.
    // With 700 and 900 beside him the player is second.
    EXPECT_EQ(said("best_time"), 750);
    ask<wire::GetRacingRanking>();
    EXPECT_EQ(said("players/0/score"), 700);
    EXPECT_EQ(said("players/1/score"), 750);
    EXPECT_EQ(said("players/2/score"), 900);

    answers.remember("raceIsOn", "1");
    answers.remember("raceSeconds", "1");
    answers.remember("notices", "[]");
    // The gap covers many years, yet one request brings one change: the race closes and its table
    // can still be read. The second old date then opens the next race, and the table has to be
    // asked for as the last one, with type 1.
    answers.remember("lastHeard", "1");  // the race closes
    ask<wire::GetRacingRanking>();
    EXPECT_EQ(said("players/1/score"), 750);
    EXPECT_EQ(answers.lookUp("$memory.notices.0.coinNum"), "20000") << "of the second place";

    answers.remember("lastHeard", "1");  // the next one opens
    ask<wire::GetRacingRanking>(R"({"type": 1})");
    EXPECT_EQ(said("players/1/score"), 750);
}

TEST_F(LedgerTest, PlacesInRankingsAndDamageToTheAdmiralAreRewardedWhenTheirTimeIsUp) {
    constexpr int64_t DAY = 24 * 60 * 60;
    // Moves the clock by whole days and gives the title of the first notice. The "9" is a mark: it
    // remains first if no reward comes, while a new notice goes before it. The last request sent
    // is the question about the admiral, so his state can be read from the reply afterwards.
    const auto afterDays = [this](int days) {
        answers.remember("lastHeard", std::to_string(wallClock::seconds() - days * DAY));
        answers.remember("notices", R"([{"title": "9"}])");
        ask<wire::GetAttackPirateInfo>();
        return answers.lookUp("$memory.notices.0.title");
    };
    answers.remember("rivals.victories", R"([{"cid": 21, "score": 9}, {"cid": 22, "score": 4}])");
    answers.remember("warPhase", "0");
    answers.remember("victories", "5");
    answers.remember("rivals.coins", "[]");
    answers.remember("coins", "0");
    answers.remember("hunters", R"([{"cid": 21, "score": 900}])");
    answers.remember("bossDamage", "0");
    answers.remember("admiralIsThere", "1");
    answers.remember("admiralSeconds", std::to_string(30 * DAY));
    answers.remember("cityId", "3");
    // The player has invested 2000 and the patron 1000. When the week turns the player becomes
    // mayor, the 2000 move to the last session, and the new one begins empty.
    answers.remember("towns", R"([{"id": 3, "patron": 21, "given": 1000, "invested": 2000}])");
    // Five victories lie between the rivals' 9 and 4, so the week closes with the player second.
    // Type 104 asks for that closed table.
    EXPECT_EQ(afterDays(7), "32");
    EXPECT_EQ(answers.lookUp("$memory.notices.0.goldNum"), "60") << "of the second place";
    ask<wire::GetRanking>(R"({"type": 104})");
    EXPECT_EQ(said("players/1/score"), 5);
    ask<wire::GetPalaceInfo>();
    EXPECT_EQ(said("isMayor"), 1);
    ask<wire::GetCurrentInvestData>();
    EXPECT_EQ(said("lastSessionTopInvest"), 2000) << "the player's";
    EXPECT_EQ(said("thisSessionTop/investment"), -1) << "nobody has given yet";

    answers.remember("victories", "0");
    answers.remember("bossDamage", "1000");
    answers.remember("admiralSeconds", "60");
    // The admiral has a minute left and a day passes. The player's damage of 1000 beats the
    // hunter's 900 and brings 50000 coins. Five days later the admiral is back and the damage
    // starts from 0.
    EXPECT_EQ(afterDays(1), "14");
    EXPECT_EQ(answers.lookUp("$memory.notices.0.coinNum"), "50000");
    EXPECT_EQ(said("canAttackPirate"), 0);
    afterDays(5);
    EXPECT_EQ(said("canAttackPirate"), 1);
    EXPECT_EQ(answers.lookUp("$memory.bossDamage"), "0");
}

TEST_F(LedgerTest, AWarBreaksOutInAnEnemysPortAndEndsAfterItsTime) {
    // Each call adds to the time already gone. After 40 seconds the preparation has 60 left, and
    // after 70 more it is over and the war itself has begun.
    const auto phaseAfter = [this](int seconds) {
        answers.remember("lastHeard", std::to_string(wallClock::seconds() - seconds));
        ask<wire::GetCityPrepareStatus>();
        return said("is_in_war");
    };
    const auto isBesieged = [this] {
        // The city under attack is the second of the found cities. The save knew only one, so the
        // outbreak of the war has added the enemy's port.
        ask<wire::GetCityStatus>(R"({"cityId": )" + answers.lookUp("$memory.foundCities.1") + "}");
        return said("in_war");
    };
    answers.remember("warPhase", "1");
    answers.remember("warEnemy", "6");
    answers.remember("foundCities", "[1]");
    answers.remember("war", R"({"secondsLeft": 100})");
    EXPECT_EQ(phaseAfter(40), 1);
    EXPECT_NEAR(double(said("fight_nations/0/dis_to_end")), 60, 2);
    EXPECT_EQ(phaseAfter(70), 2);
    EXPECT_EQ(isBesieged(), 1);
    EXPECT_EQ(phaseAfter(60 * 60), 0);
    EXPECT_GT(said("dis_to_apply_war"), 0) << "an armistice";
    EXPECT_NE(isBesieged(), 1);
    // Half a day later the armistice has passed and a new preparation begins by itself.
    EXPECT_EQ(phaseAfter(12 * 60 * 60), 1);
}

TEST_F(LedgerTest, GiftsToTheFortBuildItAndEarnMeritByTheirWorth) {
    answers.remember("war", R"({"secondsLeft": 3000, "wall": 42000, "gunFund": 9000, "masonry": 100,
        "superFireFund": 19000, "mercenaryFund": 18900, "away": 10})");
    answers.remember("warPhase", "2");
    answers.remember("lastHeard", std::to_string(wallClock::seconds()));
    // Merit is one point for each hundred coins, so 500 give 5 and the 100 below give 1.
    ask<wire::AddCityAttackPool>(R"({"consume_coins": 500})");
    EXPECT_EQ(said("attack"), 390);
    EXPECT_EQ(said("obtain_score"), 5);
    // The fund rises to 19000, which pays for nineteen fleets at 1000 each. Ten are away, so nine
    // are ready. With 35 gold seven of the lost ones come back at 5 each, and sixteen are ready.
    ask<wire::HireArmy>(R"({"consume_coins": 100})");
    EXPECT_EQ(said("obtain_score"), 1);
    ask<wire::GetNationWarMercenaryStatus>();
    EXPECT_EQ(said("available_mercenary"), 9);
    answers.remember("golds", "100");
    ask<wire::RecoverMercenary>(R"({"gold": 35})");
    ask<wire::GetNationWarMercenaryStatus>();
    EXPECT_EQ(said("available_mercenary"), 16) << "each lost one is replaced for 5 gold";
    // The fund may reach 40000. Of the 700 offered 100 are taken, and the next gift is refused
    // with 20 instead of being taken for nothing.
    answers.remember("war.mercenaryFund", "39900");
    for (const auto& [taken, code] : {std::pair(100, 0), {0, 20}}) {
        ask<wire::HireArmy>(R"({"consume_coins": 700})");
        EXPECT_EQ(said("consume_coins"), taken) << "the fort has room for forty fleets";
        EXPECT_EQ(said("failed"), code);
    }
    ask<wire::RepairCityDefenseInWar>(R"({"consume": 3000})");
    EXPECT_EQ(said("defense"), 42100);
    ask<wire::RepairCityDefenseInWar>(R"({"type": 1, "consume": 2})");
    EXPECT_EQ(said("defense"), 42500);
    // The fund holds 19000, and this gift completes it. The stronger fire is then switched on and
    // the fund begins again at 0.
    ask<wire::EnhanceAttack>(R"({"consume_coins": 1000})");
    EXPECT_EQ(said("status"), 1);
    EXPECT_EQ(said("power_attack_pool"), 0);

    // The share comes when the war is over, also for what was given in its last moment.
    answers.remember("notices", "[]");
    answers.remember("war.merit", "150");
    // The war has run out, but no request has noticed it yet. The gift of 5000 still adds 50 to
    // the merit of 150, and the fame of 20 is a tenth of those 200. A share paid before the gift
    // would be 15.
    answers.remember("war.secondsLeft", "-5");
    ask<wire::AddCityAttackPool>(R"({"consume_coins": 5000})");
    answers.remember("lastHeard", std::to_string(wallClock::seconds() - 60 * 60));
    ask<wire::GetCityPrepareStatus>();
    EXPECT_EQ(answers.lookUp("$memory.notices.0.fame"), "20");
    EXPECT_EQ(answers.lookUp("$memory.war.merit"), "0");
    EXPECT_EQ(answers.lookUp("$memory.war.mercenaryFund"), "18000") << "the next war needs gifts too";
}

TEST_F(LedgerTest, ReinforcementsChangeTheFiguresOfShipsAndOfThePiecesThatTheyCarry) {
    answers.remember("bag.3", R"([{"equipmentId": 331, "uniqueId": 1, "amount": 2},
        {"equipmentId": 335, "uniqueId": 2, "amount": 1}, {"equipmentId": 336, "uniqueId": 3, "amount": 2},
        {"equipmentId": 25, "uniqueId": 4, "amount": 6}, {"equipmentId": 26, "uniqueId": 5, "amount": 2}])");
    answers.remember("golds", "100");
    answers.remember("bag.2", R"([{"equipmentId": 10, "uniqueId": 7, "amount": 0, "attack": 110}])");
    answers.remember("ships", R"([{"id": 1, "sid": 1, "cannon_id": "7", "attack": 110, "defence": 80,
        "speed": 143, "max_supply": 120}])");
    const auto ship = [this](
                          const std::string& figure) { return answers.lookUp("$memory.ships.0." + figure); };
    // The first slot is empty and costs 2000 coins to fill. The next piece goes into the same slot
    // for 10 gold: the speed that the first had given is lost again, so the figures are worked out
    // anew from the ship and not added up.
    ask<wire::ReinforceShip>(R"({"shipId": 1, "ItemId": 336})");
    EXPECT_EQ(said("cost"), 2000);
    EXPECT_EQ(ship("speed") + " " + ship("max_supply"), "155 235");
    ask<wire::ReinforceShip>(R"({"shipId": 1, "ItemId": 331})");
    EXPECT_EQ(said("cost"), 10);
    EXPECT_EQ(ship("speed") + " " + ship("max_supply") + " " + ship("defence"), "141 240 96");
    // The same piece gives another gain each time it is rolled. The expected figures are exact, so
    // they depend on the order of the random draws, and an additional draw before this point
    // changes them.
    for (const char* defence : {"91", "95"}) {
        ask<wire::RerollShip>(R"({"shipId": 1, "optionalItem1": 331})");
        EXPECT_EQ(ship("defence"), defence);
    }
    // The gun is aboard, so a change to the piece must also reach the ship's own figures. Attack
    // rises from 110 to 120, and after the upgrade to 150, where the gain of 10 is kept on top of
    // the new gun's 140.
    ask<wire::ReinforceEquip>(R"({"equipmentId": 7, "optionalItemId": 335})");
    EXPECT_EQ(ship("attack"), "120");
    ask<wire::ShipEquipUpgrade>(R"({"unique_id": 7})");
    EXPECT_EQ(ship("attack") + " " + ship("speed"), "150 140") << "the heavier gun slows her";
    ask<wire::ReinforceShip>(R"({"shipId": 1, "ItemId": 336, "ItemType": 2})");
    EXPECT_EQ(said("cost"), 2000) << "her second slot was empty";
    EXPECT_EQ(ship("speed") + " " + ship("max_supply") + " " + ship("defence"), "152 235 95");
    // Rolling the second slot leaves the piece in the first where it is.
    ask<wire::RerollShip>(R"({"shipId": 1, "optionalItem2": 336})");
    EXPECT_EQ(ship("optionId1") + " " + ship("optionId2") + " " + ship("speed"), "331 336 152");
    answers.remember("ships.0.sid", "4");
    ask<wire::GetReinforceShipList>("{}");
    EXPECT_EQ(said("ship/0/optionalNum"), 2) << "as many as a Brigantine's card promises";
    EXPECT_EQ(said("ship/0/optionalItem2"), 336);

    answers.remember("coins", "12000");
    answers.remember("bag.2", R"([{"equipmentId": 5, "uniqueId": 8, "amount": 0, "speed": 6}])");
    answers.remember("dockShips", R"([{"id": 3, "sid": 2, "hp": 500, "hp_max": 600, "spinnaker_id": "8",
        "optional_value": "0,0,2,0,0,0,0"}])");
    // The ship becomes one of the next kind. Hull and speed come from that kind, and what she
    // carries is added again, so nothing of her sail and spars is lost.
    ask<wire::ShipUpgrade>(R"({"unique_id": 3})");
    EXPECT_EQ(answers.lookUp("$memory.dockShips.0.speed"), "174") << "166, her sail's 6 and her spars' 2";
    EXPECT_EQ(answers.lookUp("$memory.dockShips.0.hp_max"), "1900");
}

TEST_F(LedgerTest, EachPieceOfGearIsFittedSoldAndUpgradedByItself) {
    answers.remember("bag", "{}");
    ask<wire::BuyItem>(R"({"itemType": 2, "itemId": 10, "averagePrice": 105, "count": 3})");
    const auto id = [this](int place) {
        // Pieces of one kind are separate rows here, each with its own id, unlike items that are
        // counted in one row.
        return answers.lookUp("$memory.bag.2." + std::to_string(place) + ".uniqueId");
    };
    // Both ids are read before the first piece is moved, because places in the list may change
    // afterwards.
    const std::string fitted = id(0), sold = id(1);
    ask<wire::EquipShip>(R"({"shipId": 1, "cannonIds": ")" + fitted + R"("})");
    ask<wire::SellItem>(R"({"itemType": 2, "count": 1, "characterItemId": )" + sold + "}");
    answers.remember("bag.3", R"([{"equipmentId": 26, "uniqueId": 1, "amount": 2}])");
    answers.remember("golds", "10");
    ask<wire::ShipEquipUpgrade>(R"({"unique_id": )" + fitted + "}");
    // The fleet is formed without the first ship, so she goes to the dock and can be sold. Her
    // upgraded gun returns to the bag as a piece of kind 11, and of the three bought one of kind
    // 10 is left.
    ask<wire::FleetFormation>(R"({"shipIds": [2]})");
    ask<wire::SellItem>(R"({"itemType": 1, "count": 1, "characterItemId": 1})");  // without her gun
    ask<wire::QueryItem>(R"({"item_type": 2, "item_id": [10, 11]})");
    EXPECT_EQ(said("itemBack/0/item_count"), 1);
    EXPECT_EQ(said("itemBack/1/item_count"), 1);
}

TEST_F(LedgerTest, WhatCaptainAndOfficersWearLeavesTheBagAndCountsWhereverTheyServe) {
    answers.remember("worn", "{}");
    answers.remember("bag.4", R"([{"equipmentId": 43, "uniqueId": 1}, {"equipmentId": 45, "uniqueId": 2}])");
    // The captain has 10 of his own, and the weapon adds 16. A worn piece stays in the bag's list
    // with the amount 0, so it still has a row but is not offered as spare.
    ask<wire::EquipHero>(R"({"weaponId": 1, "shoeId": 2})");
    EXPECT_EQ(said("attack"), 10 + 16);
    EXPECT_EQ(answers.lookUp("$memory.bag.4.0.amount"), "0");
    // A request without the weapon takes it off, since it names the complete outfit. The piece
    // then counts as 1 again.
    ask<wire::EquipHero>(R"({"shoeId": 2})");
    EXPECT_EQ(answers.lookUp("$memory.bag.4.0.amount"), "1");
    ask<wire::GetHeroEquip>();
    EXPECT_EQ(said("attack"), 10);
    EXPECT_EQ(said("defense"), 10 + 6);
    EXPECT_EQ(said("hp"), 100 + 60);
    EXPECT_EQ(said("shoe/iid"), 45);
    ask<wire::GetHeroEquip>(R"({"character_id": 26})");
    EXPECT_EQ(said("shoe/iid"), 0) << "another captain's";
    EXPECT_EQ(said("weapon/iid"), 43);

    // The two have the same id and differ only in isCaptain. A request for the one must not dress
    // or dismiss the other, so the kind is always sent together with the id.
    answers.remember("officers", R"([{"id": 1, "protoId": 1, "isCaptain": 0, "shipPosition": 0},
        {"id": 1, "isCaptain": 1, "shipPosition": 0}])");
    ask<wire::EquipCompany>(R"({"id": 1, "isCaptain": 1, "weaponId": 1})");
    ask<wire::GetCompanies>();
    EXPECT_EQ(said("idleCaptains/0/attack"), 30 + 16);
    EXPECT_EQ(said("idleCompanies/0/attack"), 24) << "as the handbook says";
    // Experience of 1200 is worth two levels, and each level adds 3 to the 24 that he starts with.
    answers.remember("officers.0.exp", "1200");
    ask<wire::GetCompanies>();
    EXPECT_EQ(said("idleCompanies/0/attack"), 24 + 2 * 3) << "for two more levels";
    answers.remember("golds", "30");
    ask<wire::CompanionRebirth>(R"({"companionId": 1})");
    ask<wire::GetCompanies>();
    EXPECT_EQ(said("idleCompanies/0/attack"), 24 + 3 * 3) << "he begins a fourth";
    // The ship names her captain, and the officer's own row still says that he is ashore. The
    // reply has to follow the ship.
    answers.remember(
        "ships.1", R"({"id": 2, "position": 2, "captain_id": {"captainId": 1, "isCaptain": 1}})");
    ask<wire::GetCompanies>();
    EXPECT_EQ(said("infleet/0/fleetPosition"), 2) << "in command of the second ship";
    ask<wire::FireCaptain>(R"({"captainId": 1})");
    ask<wire::GetCompanies>();
    EXPECT_EQ(answers.lookUp("$memory.bag.4.0.amount"), "1") << "he leaves what he wore";
}

TEST_F(LedgerTest, ACityGrowsByWhatItIsGivenAndPaysForWhatItAskedFor) {
    const auto trade = [this] {
        ask<wire::GetPalaceInfo>();
        return said("trade");
    };
    const int64_t before = trade();
    // A hundred coins raise the trade of the city by one, so 10000 add 100.
    ask<wire::InvestCity>(R"({"investCoin": 10000})");
    EXPECT_EQ(trade(), before + 100);
    ask<wire::GetRankList>();
    EXPECT_EQ(said("myInvest"), 10000);
    EXPECT_EQ(said("myRank"), 9);

    answers.remember(
        "demands", R"([{"itemid": 1, "requiredCount": 380}, {"itemid": 9, "requiredCount": 90}])");
    answers.remember("cargo", R"([{"shipId": 1, "goodsId": 9, "amount": 200}])");
    ask<wire::GetDevGoodsCount>(R"({"goodsIndex": 2})");
    EXPECT_EQ(said("count"), 90);
    ask<wire::ProvideDevGoods>(R"({"goodsIndex": 2, "count": 10})");
    const int64_t forTen = said("addedCoins");
    // Ten of the ninety have been given already, so 80 of the 200 are taken. They bring eight
    // times the coins that ten brought, which shows that the price does not change with the
    // amount.
    ask<wire::ProvideDevGoods>(R"({"goodsIndex": 2, "count": 200})");
    EXPECT_EQ(said("addedCount"), 80);
    EXPECT_EQ(said("addedCoins"), 8 * forTen);
    ask<wire::GetDevGoodsCount>(R"({"goodsIndex": 2})");
    EXPECT_EQ(said("failed"), 3);
    // Places in a list count from 0, so this is the third town, where the player is. The goods
    // below meet the last open demand, and the mayor is then paid a reward on top of the price.
    answers.remember("towns.2.isMayor", "1");
    answers.remember("cargo", R"([{"shipId": 1, "goodsId": 1, "amount": 380}])");
    ask<wire::ProvideDevGoods>(R"({"goodsIndex": 1, "count": 380})");
    EXPECT_GT(said("addedCoins"), 250000) << "the mayor's reward";

    // Another city has had none of this.
    answers.remember("cityId", "2");
    ask<wire::GetRankList>();
    EXPECT_EQ(said("myInvest"), 0);
}

// The purse is filled so that the tenth search fails for want of captains and not for want of
// coins or gold. Nine can be hired one after another, and each search must name somebody who is
// still free.
TEST_F(LedgerTest, TheTavernHasCaptainsWhomNobodyEmploysAndARoundBringsSailors) {
    answers.remember("coins", "100000");
    answers.remember("golds", "1000");
    for (int hired = 0; hired < 9; ++hired) {
        ask<wire::RefreshCaptainList>(R"({"useGold": 1})");
        EXPECT_GE(said("captains/0/id"), 0);
        ask<wire::GetCaptain>();
        EXPECT_EQ(said("failed"), 0);
    }
    ask<wire::RefreshCaptainList>(R"({"useGold": 1})");
    EXPECT_NE(said("failed"), 0) << "there is nobody left";

    // Room for 900 keeps the ship from limiting the number. One round then raises the sailors who
    // are willing from 60 to 180.
    answers.remember("ships.0.max_crew_num", "900");
    for (const int sailors : {60, 180}) {
        ask<wire::GetAvailCrewNum>();
        EXPECT_EQ(said("availCrewNum"), sailors);
        ask<wire::BarConsume>(R"({"actionCode": 3})");
    }
}

TEST_F(LedgerTest, ALostWaveOfPiratesCostsTheFlagshipAlone) {
    // In a wave of pirates the flagship goes down to a hull of 0 but is not listed as lost. The
    // second ship keeps all of her 900.
    ask<wire::EndFight>(R"({"fightType": 2, "reason": 2})");
    EXPECT_EQ(said("lostShips/0/shipId"), -1) << "she is raised";
    EXPECT_EQ(said("survivedShips/0/shipId"), 2);
    EXPECT_EQ(answers.lookUp("$memory.ships.0.hp"), "0");
    EXPECT_EQ(answers.lookUp("$memory.ships.1.hp"), "900");
}

TEST_F(LedgerTest, WavesOfPiratesAreCountedAnewHoweverTheLastAttackEnded) {
    for (int attack = 0; attack < 2; ++attack) {
        // Asking for the state of the attack begins a new count, so the second defeat is again the
        // first wave. Without that the number would be 2.
        ask<wire::GetPirateAttackInfo>();
        ask<wire::EndFight>(R"({"fightType": 2, "reason": 2})");
        EXPECT_EQ(said("defensePirateTimes"), 1);
    }
}

TEST_F(LedgerTest, EveryPortHasSomethingToMeetAndNoneOfItLiesAshore) {
    const HistCheck land;
    // The events of the save are distances from the fleet and belong to no special port. They are
    // taken away, so what is counted and tested here was put out for the port.
    answers.remember("seaEvents", "[]");
    practice::Ledger tables;
    for (const json::Value& city : tables.table("cities")) {
        answers.remember("cityId", std::to_string(json::getInt(city, "id")));
        ask<wire::LeaveCity>();
        const auto events = json::getArray(json::member(reply, "blockInfo"), "events");
        EXPECT_GT(events.size(), 4u) << json::getInt(city, "id") << ": three of them are illnesses";
        for (const json::Value& event : events)
            EXPECT_FALSE(land.landHitTest(json::getInt(event, "x"), json::getInt(event, "y")))
                << json::getInt(event, "eventId");
    }
}

TEST_F(LedgerTest, WhoWasRobbedIsLeftInPeaceForTheDay) {
    std::set<int64_t> robbed;
    ask<wire::FindLootPlayer>();
    // The search is repeated until it fails, which happens when nobody is left to rob. Each name
    // may enter the set once, so somebody who comes back within the day is noticed.
    while (said("failed") == 0) {
        EXPECT_TRUE(robbed.insert(said("info/characterId")).second);
        EXPECT_GT(said("battleData/enemyships/0/sid"), 0);
        ask<wire::EndFight>(R"({"reason": 1, "fightType": 4})");
        ask<wire::FindLootPlayer>();
    }
    EXPECT_GT(robbed.size(), 1u);
    ask<wire::EndFight>(R"({"reason": 2, "fightType": 4})");
    EXPECT_EQ(said("lostCoin"), 0) << "nor does a robber lose silver";
}

// Its guns wear, and share what the pages call the ship's attack.
TEST_F(LedgerTest, WhatAShipCarriesIsUsedInAFight) {
    // The amount of 0 marks both guns as fitted. Their 110 and 140 make the 250 of the ship, so
    // the attack is divided among them and not counted twice.
    answers.remember(
        "bag.2", R"([{"equipmentId": 10, "uniqueId": 7, "amount": 0, "attack": 110, "durable": 22,
        "maxDurable": 80}, {"equipmentId": 11, "uniqueId": 8, "amount": 0, "attack": 140, "durable": 90,
        "maxDurable": 110}])");
    answers.remember("ships.0.cannon_id", "7,8");
    answers.remember("ships.0.attack", "250");
    ask<wire::EngageInFight>();
    EXPECT_EQ(said("myships/0/cannons/1/iid"), 11);
    EXPECT_EQ(said("myships/0/cannons/0/attack") + said("myships/0/cannons/1/attack"), 250);
    // Both guns lose durability in the fight. The first began with 22 of 80 and is told as broken,
    // while the second goes from 90 to 85 and is not.
    ask<wire::EndFight>(R"({"reason": 3})");
    EXPECT_EQ(said("brokenEquips/0/iid"), 10);
    EXPECT_EQ(said("brokenEquips/1/iid"), -1) << "it is still good";
    EXPECT_EQ(answers.lookUp("$memory.bag.2.1.durable"), "85");
}

TEST_F(LedgerTest, GunsHullsAndCrewsEachRaiseTheChanceOfVictory) {
    answers.remember("seaEvents.1.npcId", "2");
    answers.remember("ships.0.attack", "300");
    const auto chance = [this] {
        ask<wire::EngageInFight>(R"({"eventId": 2})");
        return said("victoryPercent");
    };
    int64_t last = chance();
    // The reductions stay in force and each is compared with the chance just before it. This way
    // each of the three figures has to lower the result by itself.
    for (const auto& [figure, less] : {std::pair{"attack", "200"}, {"hp", "300"}, {"crew_num", "4"}}) {
        answers.remember("ships.0." + std::string(figure), less);
        EXPECT_LT(chance(), last) << figure;
        last = chance();
    }
    answers.remember("ships.0.attack", "0");
    EXPECT_EQ(chance(), 1) << "nobody is without hope";
}

TEST_F(LedgerTest, AShipWithoutACrewStaysOutOfTheFight) {
    // The second ship has nobody aboard and is not sent into the fight. The report names the first
    // alone, and the hull of the second still stays at 900, since a ship that did not take part
    // cannot be sunk.
    answers.remember("ships.1.crew_num", "0");
    ask<wire::EngageInFight>();
    EXPECT_EQ(said("battelData/myships/1/shipId"), -1) << "no such row";
    ask<wire::EndFight>(R"({"reason": 1, "myships": [{"shipId": 1, "hp": 500, "sailorNum": 20}]})");
    EXPECT_EQ(answers.lookUp("$memory.ships.1.hp"), "900");
}

TEST_F(LedgerTest, EachShipThatSinksCostsAStarOfTheVictory) {
    answers.remember("seaEvents.1.npcId", "1");
    ask<wire::EngageInFight>(R"({"eventId": 2})");
    // The quick fight ends with all three stars and a damaged hull. The report that follows names
    // only the first ship, so the second, which did take part, counts as sunk and one star is
    // lost.
    ask<wire::StartAutoFight>();
    EXPECT_EQ(answers.lookUp("$memory.stars"), "3");
    EXPECT_NE(answers.lookUp("$memory.ships.0.hp"), "500") << "a quick fight has its price, too";
    ask<wire::EndFight>(R"({"reason": 1, "myships": [{"shipId": 1, "hp": 9, "sailorNum": 2}]})");
    EXPECT_EQ(said("starForLoot"), 2);
}

TEST_F(LedgerTest, OnlyAVictoryBringsTheFoodOnTheEnemysDeck) {
    // The supplies stand at 100 of 200, so all 12 have room. The defeats and the flight before the
    // victory bring none of it.
    for (const auto& [end, food] : {std::pair{"4", 0}, {"3", 0}, {"1", 12}}) {
        ask<wire::EndFight>(R"({"reason": )" + std::string(end) + "}");
        EXPECT_EQ(said("supply"), food);
    }
}

TEST_F(LedgerTest, EachMarkThatWavesOfPiratesReachIsRewardedOnce) {
    answers.remember("today.exploits", "0");
    // Two waves are won before the reward is asked for, so it covers both marks at once. The
    // second request finds nothing open.
    for (int wave = 0; wave < 2; ++wave) {
        ask<wire::EngageInFight>(R"({"fightType": 2, "fightLevel": 3})");
        ask<wire::EndFight>(R"({"fightType": 2, "reason": 1})");
    }
    ask<wire::FinalMyExploitScore>();
    EXPECT_EQ(said("addSailorCoins"), 30) << "two marks lie below 720";
    ask<wire::FinalMyExploitScore>();
    EXPECT_EQ(said("canTaken"), 0);
}

TEST_F(LedgerTest, ADisbandedGuildLeavesNothingInTheAccountOfTheNext) {
    // Without isPersonal the reply is about the guild's account. The balance of the first guild is
    // kept, then one of the player's own is founded, filled and dissolved, and the old balance
    // must return without his 5000.
    const auto account = [this] {
        ask<wire::GetBankInfo>();
        return said("coin");
    };
    answers.remember("coins", "2000000");
    const int64_t theirs = account();
    ask<wire::CreateNewGuild>(R"({"guildName": "Alone"})");
    ask<wire::DepositMoney>(R"({"money": 5000})");
    EXPECT_EQ(account(), 5000);
    ask<wire::DismissGuild>();
    ask<wire::DealWithInvitation>(R"({"invitationId": 2, "accept": 1})");
    EXPECT_EQ(account(), theirs);
}

TEST_F(LedgerTest, AnInsuranceBearsItsShareOfALossUntilItsTimeIsUp) {
    // The purse is set to 10000 for each fight, so each loses 1500. The reply names that full
    // loss, while the function gives what the player bore himself.
    const auto lostAfter = [this](int seconds) {
        answers.remember("lastHeard", std::to_string(wallClock::seconds() - seconds));
        answers.remember("coins", "10000");
        ask<wire::EndFight>(R"({"reason": 2})");
        EXPECT_EQ(said("lostCoin"), 1500) << "all that the enemy has taken";
        return 10000 - said("coins");
    };
    answers.remember("insurance", R"({"percent": 70, "leftAmount": 1200, "leftTimeInSeconds": 100})");
    // The insurance pays 70 percent of 1500, which is 1050, and 450 remain. Of the sum of 1200
    // then 150 are left, so the second loss costs 1350. In the third case the time is over and
    // nothing is paid.
    EXPECT_EQ(lostAfter(0), 450);
    EXPECT_EQ(lostAfter(0), 1350) << "150 of the insured sum were left";
    answers.remember("insurance.leftAmount", "1200");
    EXPECT_EQ(lostAfter(200), 1500);
}

TEST_F(LedgerTest, ABeginnerLosesNothingWhereThePageBeforeTheFightPromisesThat) {
    const auto lostTo = [this](const char* enemyId) {
        answers.remember("enemyId", enemyId);
        ask<wire::EndFight>(R"({"reason": 2})");
        return said("lostCoin");
    };
    // The same beginner is spared by enemy 3 and robbed by enemy 1, so the protection depends on
    // both. With much experience he loses 15 percent to enemy 3 as well.
    answers.remember("coins", "10000");
    EXPECT_EQ(lostTo("3"), 0);
    EXPECT_EQ(lostTo("1"), 1500) << "he takes no ransom";
    answers.remember("coins", "10000");
    answers.remember("exp", "1000000");
    EXPECT_EQ(lostTo("3"), 1500);
}

TEST_F(LedgerTest, AFleetThatWasShotToPiecesEarnsNoMoreMerit) {
    const std::string merit = answers.lookUp("$memory.war.merit");
    for (const int ship : {0, 1}) answers.remember("ships." + std::to_string(ship) + ".hp", "100");
    // The first siege brings 20 and uses up the weak hulls. The second one must leave the total
    // where it is, which is why both rounds expect the same figure.
    for (const int siege : {1, 2}) {
        answers.remember("war.siegeBegan", std::to_string(wallClock::seconds() - 10));
        ask<wire::EndAttackCity>();
        EXPECT_EQ(answers.lookUp("$memory.war.merit"), std::to_string(std::stoi(merit) + 20)) << siege;
    }
}

TEST_F(LedgerTest, ASiegeLastsNoLongerThanTheWar) {
    answers.remember("warPhase", "2");
    answers.remember("ships.0.hp", "500");
    // The siege began 100 seconds ago, but the war had only 10 left at that time. The damage
    // covers those 10 seconds, one turn of 120, and not the whole time since.
    answers.remember("war.siegeBegan", std::to_string(wallClock::seconds() - 100));
    answers.remember("war.secondsLeft", "10");
    answers.remember("lastHeard", std::to_string(wallClock::seconds() - 100));
    ask<wire::EndAttackCity>();
    EXPECT_EQ(answers.lookUp("$memory.warPhase"), "0");
    EXPECT_EQ(answers.lookUp("$memory.ships.0.hp"), "380") << "one turn";
}

TEST_F(LedgerTest, AWrongFigureInTheSaveStopsNoGame) {
    // A phase far outside the known ones and a negative crew stand in the save while the war runs
    // out. Going to the next phase must not use such a number as an index, and it ends in phase 0.
    answers.remember("warPhase", "1000000");
    answers.remember("ships.0.crew_num", "-3");
    answers.remember("war.secondsLeft", "10");
    answers.remember("lastHeard", std::to_string(wallClock::seconds() - 100));
    ask<wire::GetUserTasks>();
    EXPECT_EQ(answers.lookUp("$memory.warPhase"), "0");
}

TEST_F(LedgerTest, WhatWasPaidInATalkThatANewStartCutOffComesBackOnce) {
    answers.remember("coins", "900000");
    ask<wire::DeductCoins>(R"({"decuctCoins": 800000})");
    // The talk was never finished, so the first login returns the 800000. The second must find
    // nothing more to return, or each login would add them again.
    for (const int login : {1, 2}) {
        EXPECT_EQ(answers.lookUp("$memory.coins"), login == 1 ? "100000" : "900000");
        ask<wire::TokenLogin>();
        EXPECT_EQ(answers.lookUp("$memory.coins"), "900000") << login;
    }
}

TEST_F(LedgerTest, AClockThatWasADayBackTakesNoDay) {
    constexpr int DAY = 24 * 60 * 60;
    ask<wire::GetUserTasks>();
    answers.remember("boostLeft", "5000");
    // The steps add up to 200 seconds, and exactly these are taken from the 5000. Neither the day
    // back nor the day forward may count as a day that has passed.
    for (const int passed : {-DAY, 100, DAY, 100}) {
        wallClock::pass(passed);
        ask<wire::GetUserTasks>();
    }
    EXPECT_EQ(answers.lookUp("$memory.boostLeft"), "4800");
}

TEST_F(LedgerTest, AVictoryBringsItsPrizesAndLeavesWhatWasNotUsed) {
    answers.remember("seaEvents.1.npcId", "1");
    answers.remember("ships.0.max_supply", "105");
    ask<wire::EngageInFight>(R"({"eventId": 2})");
    // This has to hold before going on, as the id of that row is sent back as the one that was
    // used.
    ASSERT_EQ(said("props/0/propId"), 39);
    ask<wire::EndFight>(R"({"reason": 1, "catchShipIds": [901], "usedProps": [{"num": 1, "id": )" +
                        std::to_string(said("props/0/id")) + "}]}");
    EXPECT_EQ(said("CatchShipDefine/0/sid"), 3);
    // The enemy has more food than this, but 105 is the limit and 100 are aboard, so 5 are taken.
    EXPECT_EQ(said("supply"), 5);
    EXPECT_EQ(said("totalSupply"), 105);
    ask<wire::GetFleetAndDockShips>();
    EXPECT_EQ(said("catchShips/0/sid"), 3);
    ask<wire::QueryItem>(R"({"item_type": 3, "item_id": [39, 301]})");
    // One of the two pieces was used in the fight and the other stays. The prizes come on top of
    // the three that the bag already held.
    EXPECT_EQ(said("itemBack/0/item_count"), 1);
    EXPECT_EQ(said("itemBack/1/item_count"), 3 + 2);
    ask<wire::GetItemsToSell>(R"({"itemType": 2})");
    EXPECT_EQ(said("items/7/itemId"), 11);
    EXPECT_EQ(said("items/7/lastPrice"), 3000);
}

TEST_F(LedgerTest, TheBestSparePieceNamesThePriceOfItsKind) {
    answers.remember("ships.0.sid", "1");
    answers.remember("bag.2",
        R"([{"equipmentId": 11, "uniqueId": 1, "durable": 11}, {"equipmentId": 11, "uniqueId": 2}])");
    for (const int price : {3000, 300}) {
        ask<wire::GetPriceData>(R"({"itemType": 2, "itemId": 11, "isSell": 1})");
        EXPECT_EQ(said("prices/0/price"), price);
        ask<wire::EquipShip>(R"({"shipId": 1, "cannonIds": "2"})");
    }
}

TEST_F(LedgerTest, AFightThatWasLeftGoesOnAndAFlightFromItKeepsItsLosses) {
    answers.remember("atSea", "1");
    ask<wire::StartRevengeOnLootPlayer>(R"({"logId": 1})");
    ask<wire::ForceFightStatus>();
    ask<wire::GetSailInfo>();
    EXPECT_EQ(said("seaData/fightNpcId"), 31);
    // An event of -1 takes up the fight that was left open, with the same enemy and the same kind
    // of fight.
    ask<wire::EngageInFight>(R"({"eventId": -1})");
    EXPECT_EQ(said("npcId"), 31);
    EXPECT_EQ(said("fightType"), 4);
    // The report counts although the fight is broken off: the first ship keeps 300 and the second,
    // which is not named, goes to 0. The open fight is cleared, so it cannot be taken up again.
    ask<wire::CancelFight>(R"({"lastFightInfo": {"myships": [{"shipId": 1, "hp": 300, "sailorNum": 5}]}})");
    EXPECT_EQ(answers.lookUp("$memory.ships.0.hp") + " " + answers.lookUp("$memory.ships.1.hp"), "300 0");
    ask<wire::GetSailInfo>();
    EXPECT_EQ(said("seaData/fightNpcId"), 0);
}

TEST_F(LedgerTest, OnlyAFlightUsesUpASmokePot) {
    // Three ways out are tried and the count falls by one, so two of them leave the bag alone.
    for (const char* exit : {"0", "1", "2"}) ask<wire::CancelFight>(R"({"type": )" + std::string(exit) + "}");
    ask<wire::QueryItem>(R"({"item_type": 3, "item_id": [39]})");
    EXPECT_EQ(said("itemBack/0/item_count"), 2 - 1);
}

TEST_F(LedgerTest, WhatDismantlingYieldsJoinsTheBag) {
    ask<wire::DisassembleShip>(R"({"ship_unique_id": 11})");
    for (const char* piece : {"804", "802"})
        ask<wire::DisassembleShipPart>(R"({"unique_id": )" + std::string(piece) + "}");
    ask<wire::QueryItem>(R"({"item_type": 3, "item_id": [25, 337]})");
    // The bag begins with eight of item 25. The ship and the parts add 3 and 3, and the enhanced
    // gun gives one barrel more than the two that were there.
    EXPECT_EQ(said("itemBack/0/item_count"), 8 + 3 + 3);
    EXPECT_EQ(said("itemBack/1/item_count"), 2 + 1) << "the barrel of an enhanced gun";
    ask<wire::QueryItem>(R"({"item_type": 2, "item_id": [8]})");
    EXPECT_EQ(said("itemBack/0/item_count"), 0);
}

TEST_F(LedgerTest, WhatMailBringsIsTakenOnceAndWhatIsDeletedStaysAway) {
    answers.remember("bag", "{}");
    answers.remember("letters", R"([{"mailId": 1, "coinNum": 50, "canTakeAttachment": 1, "attachType": 3,
        "attachId": 21, "attachAmount": 2}, {"mailId": 2}])");
    answers.remember("notices", R"([{"mailId": 3, "goldNum": 1, "canTakeAttachment": 1}])");
    // The first letter is named twice. Its 50 coins and two pieces come once, while the second
    // call still has to take the gold from the other letter.
    for (const char* ids : {"[1]", "[1, 3]"})
        ask<wire::MarkMailStatus>(R"({"action": 5, "mailIds": )" + std::string(ids) + "}");
    EXPECT_EQ(said("userCoins"), 10050);
    EXPECT_EQ(said("userGolds"), 8);
    ask<wire::MarkMailStatus>(R"({"action": 3, "mailIds": [1]})");
    ask<wire::GetMailList>();
    EXPECT_EQ(said("inbox/0/mailId"), 2);
    EXPECT_EQ(said("system/0/status"), 1);

    ask<wire::GetPersonalItem>(R"({"itemType": 3})");
    EXPECT_EQ(said("equipments/0/amount"), 2);
    const std::string pieceId = std::to_string(said("equipments/0/uniqueId"));
    // The first name belongs to nobody, so neither the coins nor the piece may leave. Only the
    // second letter costs 40, and the purse ends at 10010.
    for (const char* name : {"No Such Captain", "Ines Calado"})
        ask<wire::SendMail>(R"({"coinNum": 40, "attachType": 3, "attachAmount": 2, "receiverName": ")" +
                            std::string(name) + R"(", "attachId": )" + pieceId + "}");
    EXPECT_EQ(said("userCoins"), 10010);
    ask<wire::GetPersonalItem>(R"({"itemType": 3})");
    EXPECT_EQ(said("equipments/0/amount"), -1);
}

TEST_F(LedgerTest, AReplyTellsThePurseAfterItsSpendingAndARefusalCostsNothing) {
    // Gives the reply a script that takes gold by the amount bought and refuses an amount of 4.
    // The first request costs 3 gold and 6 coins and tells the purse after both. The second is
    // refused, so the same two figures must come back.
    answers.set(wire::type<wire::AddSupplyResult>, R"({"$add": {"golds": "-$request.addAmount"},
        "$cases": [{"$if": {"$request.addAmount": 4}, "failed": 1}]})");
    for (const char* amount : {"3", "4"}) {
        ask<wire::AddSupply>(R"({"addAmount": )" + std::string(amount) + "}");
        EXPECT_EQ(said("coin"), 9994);
        EXPECT_EQ(said("gold"), 4);
    }
}

TEST_F(LedgerTest, AnExpeditionBringsHomeWhatItHasLeftAndFound) {
    ask<wire::MoveItemToMazeBag>(
        R"({"items": [{"item_id": 505, "item_amount": 2}, {"item_id": 506, "item_amount": 1}]})");
    ask<wire::StartMazeExplore>(R"({"id": 3})");
    ask<wire::MazeOpenChest>();
    ask<wire::MazeBattleConfirm>();
    ask<wire::MazeOpenTreasure>();
    ask<wire::EndMazeExplore>();
    // The end is reported twice, and the second report must not unload the expedition again.
    ask<wire::EndMazeExplore>();
    ask<wire::QueryItem>(R"({"item_type": 3, "item_id": [505, 506, 25]})");
    // Of the two pieces of 505 one was used and one came home. The single 506 returned to the bag
    // together with what was found, as did one of item 25.
    for (int place = 0; const int count : {2 - 1, 3 + 1, 8 + 1})
        EXPECT_EQ(said("itemBack/" + std::to_string(place++) + "/item_count"), count);
    ask<wire::QueryItem>(R"({"item_type": 2, "item_id": [248]})");
    EXPECT_EQ(said("itemBack/0/item_count"), 1);

    // A map in state 3 has been emptied before. The expedition can still go there and win its
    // fight, but no treasure waits.
    answers.remember("treasureMaps.#3.status", "3");
    ask<wire::StartMazeExplore>(R"({"id": 3})");
    ask<wire::MazeBattleConfirm>();
    ask<wire::CheckMazeTreasureStatus>();
    EXPECT_EQ(said("treasure_status"), 0) << "a key to an empty chest";
}

TEST_F(LedgerTest, AFightInACaveHealsNobody) {
    answers.remember("officers", R"([{"id": 7, "protoId": 1, "isCaptain": 0, "shipPosition": 0}])");
    ask<wire::UpdateExploreTeam>(R"({"new_members": [{"type": 2, "unique_id": 7}]})");
    for (int expedition = 0; expedition < 2; ++expedition) {
        ask<wire::StartMazeExplore>(R"({"id": 3})");
        ask<wire::MazeBattle>();
        EXPECT_EQ(said("members/1/hp"), said("members/1/max_hp"));
        // The caller tells the hull-like figures after a fight: 50 for the captain, whose row
        // needs no type, and 9 for the officer. The next fight starts with these. A new expedition
        // begins with everyone at full strength, hence the two rounds.
        ask<wire::ReportMazeStatus>(
            R"({"member_status": [{"hp": 50}, {"type": 2, "unique_id": 7, "hp": 9, "max_hp": 90}]})");
        ask<wire::MazeBattle>();
        EXPECT_EQ(said("members/0/hp"), 50);
        EXPECT_EQ(said("members/1/hp"), 9);
    }
}

TEST_F(LedgerTest, AMarkedPlaceIsForgottenWithItsNote) {
    ask<wire::SetBookmarkPoint>(R"({"id": 1, "x": 34100, "y": 29000})");
    ask<wire::StartMazeExplore>(R"({"id": 4, "extra_id": 521})");
    // The mark is there as long as the treasure of its note is untouched. Opening the treasure
    // removes it, and the place then reads 0.
    for (const int x : {34100, 0}) {
        ask<wire::GetBookmarkPoint>();
        EXPECT_EQ(said("points/0/x"), x);
        ask<wire::MazeOpenTreasure>();
    }
}

TEST_F(LedgerTest, ANewCharacterBeginsTheMainTask) {
    answers.remember("firstTaskStatus", "0");
    ask<wire::CreateCharacter>(R"({"nationIdx": 2})");
    EXPECT_EQ(said("mainTaskStatus"), 0);
    // The state is stored with the captain, so the login that follows tells 2 and not the 0 of a
    // new character.
    ask<wire::SetMainTaskStatus>(R"({"status": 2})");
    ask<wire::TokenLogin>();
    EXPECT_EQ(said("mainTaskStatus"), 2);
}

TEST_F(LedgerTest, AGuideTaskCountsOnlyWhatFollowsIt) {
    answers.remember("guideTaskId", "2");
    answers.remember("guideTaskDone", "1");
    answers.remember("victories", "1");
    // Taking the reward begins the next task and notes the victories so far. The one already won
    // does not count, and the task can be completed when the number has risen to 2.
    ask<wire::GetSecondaryTaskReward>();
    ask<wire::CompleteSecondaryTask>();
    EXPECT_EQ(said("failed"), 2);
    answers.remember("victories", "2");
    ask<wire::CompleteSecondaryTask>();
    EXPECT_EQ(said("failed"), 0);
}

TEST_F(LedgerTest, TheZonesApiTakesABattleLog) {
    const practice::Server server;
    const json::Document list = json::parse(server.serverList());
    const std::string api = json::getText(json::getArray(list, "zones").front(), "api");
    std::string body;
    // The answer arrives later and is written into the local text, so that text and the server
    // have to outlive the waiting below. The address comes from the server's own list, which tests
    // that list as well.
    http().send({api + "/battle.php?key=a", HttpRequest::Method::post, "[]"},
        [&](const HttpResponse& response) { body = response.body; });
    EXPECT_TRUE(eventually([&] { return body == "ok"; }));
}

}  // namespace
