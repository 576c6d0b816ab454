/*
 * Calls the request functions with fixed arguments and compares the text of what they send with a
 * literal, so field names, field order, number width and left-out fields are all pinned. Each
 * table row runs on its own: the fixture forgets earlier sends, makes the call and reads back the
 * text. A mismatch does not stop the rows after it, because EXPECT_EQ is not fatal. Arguments
 * mostly differ within a row, so that two swapped parameters change the text. Nearly all the
 * requests depend on their arguments alone; the maze reports instead read LandWarriorData, which
 * has to be filled before their table runs.
 */
#include "data/models/land_warrior.h"
#include "net/requests/account.h"
#include "net/requests/bank.h"
#include "net/requests/battle.h"
#include "net/requests/city.h"
#include "net/requests/companions.h"
#include "net/requests/guild.h"
#include "net/requests/hero.h"
#include "net/requests/items.h"
#include "net/requests/mail.h"
#include "net/requests/market.h"
#include "net/requests/maze.h"
#include "net/requests/nationwar.h"
#include "net/requests/pirates.h"
#include "net/requests/players.h"
#include "net/requests/racing.h"
#include "net/requests/rewards.h"
#include "net/requests/sailing.h"
#include "net/requests/service.h"
#include "net/requests/ships.h"
#include "net/requests/shipyard.h"
#include "net/requests/skills.h"
#include "net/requests/store.h"
#include "net/requests/tasks.h"
#include "net/requests/tavern.h"
#include "net/requests/union.h"
#include "net/requests/warehouse.h"
#include "request_test.h"

using Requests = RequestTest;

// The second argument of SendInsertUserName is the gender and the third the icon, while the
// message writes the icon first. CreateCharacter carries an osType of 1 that the caller does not
// pass, so the request function supplies it.
TEST_F(Requests, Account) {
    expectSent({
        {[] { request::SendInsertUserName("Anne", 2, 3); },
            R"(InsertUserName {"userName": "Anne", "iconIdx": 3, "gender": 2})"},
        {[] { request::SendCreateCharacter(2, 3); },
            R"(CreateCharacter {"companionType": 2, "nationIdx": 3, "osType": 1})"},
    });
}

// SendCustomServiceInfo takes the type before the text, but writes info first and adds a fixed
// metaData text that is not among the arguments.
TEST_F(Requests, Service) {
    expectSent({
        {[] {
             // Each entry pairs a data version with its list of choices, so {1, {2, 3}} becomes
             // one object in the update array, with dataVersion 1 and choices 2 and 3.
             request::updateDataVersion({{1, {2, 3}}}, nullptr);
         },
            R"(UpdateDataVersion {"update": [{"dataVersion": 1, "choices": [2, 3]}]})"},
        {[] { request::sendCustomServiceInfo(3, "help", "", nullptr); },
            R"(SendCustomServiceInfo {"info": "help", "type": 3, "metaData": "pc device info", "email": ""})"},
        {[] { request::ReportNewPlayerAction(1, "b"); }, R"(NewPlayerReport {"action": 1, "param": "b"})"},
        {[] { request::SlowNetWorkReport(1, 2, 3); },
            R"(SlowNetworkReport {"action": 1, "average": 2, "peak": 3})"},
    });
}

// The character id of getHeroEquip is optional by value: 0 leaves the field out and sends an empty
// body, while 57 is written as character_id. Other requests do write their zeros, so this rule
// must not be carried over to them.
TEST_F(Requests, Hero) {
    expectSent({
        {[] { request::equipHero(1, 2, 3, 4, 5, nullptr); },
            R"(EquipHero {"headId": 1, "clothesId": 2, "weaponId": 3, "accessId": 4, "shoeId": 5})"},
        {[] { request::getHeroEquip(0, nullptr); }, "GetHeroEquip {}"},
        {[] { request::getHeroEquip(57, nullptr); }, R"(GetHeroEquip {"character_id": 57})"},
        {[] { request::SendGetTitles({}); }, "GetTitles {}"},
    });
}

// Field names are part of the expected text and do not follow one style: TrainSkillProficiency
// uses skill_id where its neighbours use skillId. Making them uniform would change what is sent.
TEST_F(Requests, Skills) {
    expectSent({
        {[] { request::addSkillPoint(1, 2, nullptr); }, R"(AddSkillPoint {"skillId": 1, "points": 2})"},
        {[] { request::selectHeroPositiveSkill(1, 2, nullptr); },
            R"(SelectHeroPositiveSkill {"slotIndex": 1, "skillId": 2})"},
        {[] { request::addProficiency(1, 2, nullptr); },
            R"(AddProficiency {"proficiencyId": 1, "count": 2})"},
        {[] { request::TrainSkillPro(1, 2); }, R"(TrainSkillProficiency {"skill_id": 1, "num": 2})"},
    });
}

// destoryItems takes the count before the item type, and the message writes them the other way
// round. Its count of 5000000002 does not fit in 32 bits, so the row fails if the value is
// narrowed anywhere on the way. The spelling DestoryItems is the message's name in the expected
// text and has to match letter for letter.
TEST_F(Requests, Items) {
    expectSent({
        {[] { request::getItemsDetailInfo(1, 2, 3, nullptr); },
            R"(GetItemsDetailInfo {"itemId": 1, "itemType": 2, "uniqueId": 3})"},
        {[] {
             // The ids stay one array in the order given, between the single item type and the
             // location.
             request::queryItem(1, {21, 22}, 3, 4, nullptr);
         },
            R"(QueryItem {"item_type": 1, "item_id": [21, 22], "location": 3, "param": 4})"},
        {[] { request::destoryItems(1, 5000000002, 3, nullptr); },
            R"(DestoryItems {"uniqueId": 1, "itemType": 3, "count": 5000000002})"},
        {[] { request::getPersonalItems(1, 2, nullptr); },
            R"(GetPersonalItem {"itemType": 1, "forTrade": 2})"},
        {[] { request::SendDisassemBleWithShip(1, 2); },
            R"(DisassembleShip {"ship_unique_id": 1, "ship_id": 2})"},
        {[] { request::SendDisassemBleWithEquip(1, 2); },
            R"(DisassembleShipPart {"unique_id": 1, "item_id": 2})"},
    });
}

// Parameter order and field order differ in several of these calls. getPriceData takes the
// character item id third and the asked count fourth, yet writes characterItemId last; cancelOrder
// takes the order id last and writes it first. The asked count of 5000000004 also checks that the
// value keeps more than 32 bits.
TEST_F(Requests, Market) {
    expectSent({
        {[] { request::getItemsToSell(1, 2, nullptr); }, R"(GetItemsToSell {"itemType": 1, "forTrade": 2})"},
        {[] {
             // One item type covers the whole list of ids here, unlike searchTradeItems, which
             // takes a list of types as well.
             request::getLastPrice(1, {21, 22}, nullptr);
         },
            R"(GetLastPrice {"itemType": 1, "itemIds": [21, 22]})"},
        {[] {
             // Types and ids travel as two separate arrays, and the distinct values 11, 12 and 21,
             // 22 would show it if the two were swapped.
             request::searchTradeItems({11, 12}, {21, 22}, nullptr);
         },
            R"(SearchTradeItems {"itemTypes": [11, 12], "itemIds": [21, 22]})"},
        {[] { request::getPriceData(1, 2, 3, 5000000004, 5, nullptr); },
            R"(GetPriceData {"itemType": 1, "itemId": 2, "askedCount": 5000000004, "isSell": 5, "characterItemId": 3})"},
        {[] { request::cancelOrder(1, 2, "c", nullptr); },
            R"(CancelOrder {"orderId": "c", "itemType": 1, "itemId": 2})"},
        {[] {
             // With an average price and ship loads set, the purchase is sent per ship and the
             // count is the sum of the loads: 5 + 7 = 12. The 99 passed as count is there to prove
             // that it is ignored in this form. No itemType is set, and none is written.
             request::buyItem(
                 {.itemId = 4, .averagePrice = 1.5, .loads = {{8, 5}, {9, 7}}, .count = 99}, nullptr);
         },
            R"(BuyItem {"itemId": 4, "averagePrice": 1.5, "shipCount": [{"shipId": 8, "count": 5}, {"shipId": 9, "count": 7}], "count": 12})"},
        {[] {
             // The average price is 0 here, so the load of 5 for ship 8 is dropped and the plain
             // form is sent with the given count of 3. The fields are filled by position: type 2,
             // item 4, price 0, loads, count 3, optionalNum 5, characterItemId 6, transaction
             // text. The two rows after this one give neither an average price nor loads, and send
             // nothing when either the item type or the count is missing as well.
             request::buyItem({2, 4, 0, {{8, 5}}, 3, 5, 6, "t"}, nullptr);
         },
            R"(BuyItem {"itemType": 2, "itemId": 4, "count": 3, "characterItemId": 6, "optionalNum": 5, "single_transaction": "t"})"},
        {[] { request::buyItem({.itemId = 4, .count = 3}, nullptr); }, ""},
        {[] { request::buyItem({.itemType = 2, .itemId = 4}, nullptr); }, ""},
        {[] {
             // The values are matched to fields by position, so the numbers show the order of the
             // struct: the fourth is optionalNum, the fifth characterItemId and the sixth
             // averagePrice. The message writes them in the reverse order, 6, 5, 4.
             request::sellItem({1, 2, 3, 4, 5, 6, 7, ""}, nullptr);
         },
            R"(SellItem {"itemType": 1, "itemId": 2, "count": 3, "averagePrice": 6, "characterItemId": 5, "optionalNum": 4, "npcOnly": 7})"},
        {[] {
             // A negative count keeps its sign: -3 is neither rejected nor turned into 3. The last
             // five positions are expDays 5, optionalNum 6, characterItemId 7, currencyType 8 and
             // isBid 9, an order the message does not follow.
             request::createOrder({1, 2, -3, 4, 5, 6, 7, 8, 9}, nullptr);
         },
            R"(CreateOrder {"itemType": 1, "itemId": 2, "count": -3, "price": 4, "currencyType": 8, "isBid": 9, "expDays": 5, "characterItemId": 7, "optionalNum": 6})"},
        {[] {
             // Each argument describes one ship as its id, its goods ids and their amounts, while
             // the message interleaves the two ships field by field. The key firestShipId is
             // spelled that way in the expected text and must stay so to match.
             request::exchangeGoodsForShips({1, {2}, {3}}, {4, {5}, {6}}, nullptr);
         },
            R"(ExchangeGoodsForShips {"firestShipId": 1, "secondShipId": 4, "firstShipGoodsIds": [2], "secondShipGoodsIds": [5], "firstShipGoodsAmounts": [3], "secondShipGoodsAmounts": [6]})"},
    });
}

// Both ticket market item calls send the same message. The one without an extra id still writes
// extra_id as 0 and does not leave it out. buyOnsaleItems takes the unique id first and the type
// second, the opposite of the other calls here.
TEST_F(Requests, Store) {
    expectSent({
        {[] { request::buyNTicketMarketItemWithExtra(1, 2, 3, 4, nullptr); },
            R"(BuyNTicketMarketItem {"type": 1, "uniqueId": 2, "count": 3, "extra_id": 4})"},
        {[] { request::buyNTicketMarketActivities(1, 2, 3, nullptr); },
            R"(BuyNTicketMarketActivities {"type": 1, "uniqueId": 2, "count": 3})"},
        {[] { request::buyOnsaleItems(1, 2, nullptr); }, R"(BuyOnsaleItems {"uniqueid": 1, "type": 2})"},
        {[] { request::buyNTicketMarketItem(1, 2, 3, nullptr); },
            R"(BuyNTicketMarketItem {"type": 1, "uniqueId": 2, "count": 3, "extra_id": 0})"},
    });
}

// Fetching, deleting and fetching all share one message and are told apart by actionCode alone:
// absent for a fetch, 1 for a delete, 2 for fetching all, which carries no id or count. Saving has
// a message of its own, and takes the item id before the type although the type is written first.
TEST_F(Requests, Warehouse) {
    expectSent({
        {[] { request::saveItemsToWarehouse(1, 2, 3, nullptr); },
            R"(SaveItemsToWarehouse {"item_type": 2, "item_id": 1, "item_amount": 3})"},
        {[] { request::fetchItemFromWarehouse(5, 6, nullptr); },
            R"(WarehouseOpration {"id": 5, "count": 6})"},
        {[] { request::deleteItemFromWarehouse(5, 6, nullptr); },
            R"(WarehouseOpration {"actionCode": 1, "id": 5, "count": 6})"},
        {[] { request::fetchAllFromWarehouse(nullptr); }, R"(WarehouseOpration {"actionCode": 2})"},
    });
}

// The personal flag is a bool that is written as 1 when true and left out when false. A target
// character of 0 is left out too, so withdrawMoney(5, false, 0) shrinks to the money alone, while
// 77 adds target_cid. The amounts above five billion check that money and insurance counts are not
// cut to 32 bits.
TEST_F(Requests, Bank) {
    expectSent({
        {[] { request::depositMoney(5000000001, true, nullptr); },
            R"(DepositMoney {"money": 5000000001, "isPersonal": 1})"},
        {[] { request::depositItem(1, 2, 3, 4, true, nullptr); },
            R"(DepositItem {"id": 1, "type": 3, "isPersonal": 1, "iid": 2, "num": 4})"},
        {[] { request::buyInsurance(5000000001, 2, 3, 4, nullptr); },
            R"(BuyInsurance {"count": 5000000001, "days": 2, "percent": 3, "protectDelegate": 4})"},
        {[] { request::withdrawMoney(5, false, 0, nullptr); }, R"(WithdrawMoney {"money": 5})"},
        {[] { request::withdrawMoney(5, false, 77, nullptr); },
            R"(WithdrawMoney {"money": 5, "target_cid": 77})"},
        {[] { request::withdrawItem(31, 2, 4, true, 0, nullptr); },
            R"(WithdrawItem {"id": 31, "type": 2, "isPersonal": 1, "num": 4})"},
    });
}

// getShipList tells no value from zero: {} leaves include_ship_yard out, whereas 0 is written as
// 0. Replacing the optional with a plain number would merge the two cases.
TEST_F(Requests, Ships) {
    expectSent({
        {[] { request::parkShip(1, true, nullptr); }, R"(ParkShip {"shipId": 1, "isUnpark": 1})"},
        {[] { request::equipShip(1, 2, 3, 4, "e", "f", "g", nullptr); },
            R"(EquipShip {"shipId": 1, "bowIconId": 2, "bowGunId": 3, "aftGunId": 4, "spinnakerIds": "e", "armorIds": "f", "cannonIds": "g"})"},
        {[] { request::getEquipableItems(1, 2, nullptr); },
            R"(GetEquipableItems {"type": 1, "isHeroEquip": 2})"},
        {[] { request::repairEquipment(1, 2, nullptr); }, R"(RepairEquipment {"equipId": 1, "useType": 2})"},
        {[] { request::updateShipMode(1, 2, 3, nullptr); },
            R"(UpdateShipMod {"ship_id": 1, "mod_id": 2, "type": 3})"},
        {[] { request::getShipList({}, nullptr); }, "GetShipList {}"},
        {[] { request::getShipList(0, nullptr); }, R"(GetShipList {"include_ship_yard": 0})"},
        {[] {
             // The five groups are ship ids, captains, deleted ships, names and caught ships, in
             // that order; the message moves the deleted ships up to second place. A captain entry
             // {3, 1} is an id and its isCaptain value. The final keep_ship_equipment of 1 is
             // added by the request, since nothing in the argument supplies it.
             request::fleetFormation({{1, 2}, {{3, 1}}, {4}, {{1, "Gull"}}, {5}}, nullptr);
         },
            R"(FleetFormation {"shipIds": [1, 2], "deletedShipIds": [4], "captainIds": [{"captainId": 3, "isCaptain": 1}], "shipNames": [{"shipId": 1, "utf8Name": "Gull"}], "catchShipId": [5], "keep_ship_equipment": 1})"},
    });
}

// All four improvement calls take the optional item before its amount, but the keys differ:
// reinforceEquip writes optionalItemId, rerollEquip writes optionalItem, and only RerollShip
// spells its amount optinoalNum. reinforceShip takes the item id before the item type and writes
// the type first.
TEST_F(Requests, Shipyard) {
    expectSent({
        {[] { request::getDrawings(1, 2, nullptr); }, R"(GetDrawings {"drawingType": 1, "subType": 2})"},
        {[] { request::getBuildingEquipment(1, 2, nullptr); },
            R"(GetBuildingEquipment {"drawingType": 1, "subType": 2})"},
        {[] { request::reinforceShip(1, 2, 3, 4, nullptr); },
            R"(ReinforceShip {"shipId": 1, "ItemType": 3, "ItemId": 2, "optionalNum": 4})"},
        {[] { request::rerollShip(1, 2, 3, 4, nullptr); },
            R"(RerollShip {"shipId": 1, "optionalItem1": 2, "optionalItem2": 3, "optinoalNum": 4})"},
        {[] { request::reinforceEquip(1, 2, 3, 4, 5, nullptr); },
            R"(ReinforceEquip {"equipmentId": 1, "optionalNum": 3, "optionalItemId": 2, "shipId": 4, "position": 5})"},
        {[] { request::rerollEquip(1, 2, 3, 4, 5, nullptr); },
            R"(RerollEquip {"equipmentId": 1, "optionalNum": 3, "optionalItem": 2, "shipId": 4, "position": 5})"},
        {[] { request::SendGetBuildRequire(1, 2); }, R"(GetBuildRequire {"type": 1, "item_id": 2})"},
    });
}

// equipCompany takes the companion id and captain value first and the five pieces of equipment
// after them, so the pieces hold 3 to 7 while id 1 and isCaptain 2 come last in the text.
// completeCompanionTask likewise takes the task before the part, but writes partId first.
TEST_F(Requests, Companions) {
    expectSent({
        {[] { request::equipCompany(1, 2, 3, 4, 5, 6, 7, nullptr); },
            R"(EquipCompany {"headId": 3, "clothesId": 4, "weaponId": 5, "accessId": 6, "shoeId": 7, "id": 1, "isCaptain": 2})"},
        {[] { request::unlockCompany(1, 2, nullptr); },
            R"(UnlockCompany {"companyProtoId": 1, "method": 2})"},
        {[] { request::setShipCompanions(1, 2, 3, 4, nullptr); },
            R"(SetShipCompanions {"companionsId": 1, "cabinNo": 2, "isCaptain": 3, "shipId": 4})"},
        {[] { request::unlockShipCabin(1, 2, 3, nullptr); },
            R"(UnlockShipCabin {"shipId": 1, "sid": 2, "cabinNo": 3})"},
        {[] { request::completeCompanionTask(1, 2, 3, nullptr); },
            R"(CompleteCompanionTask {"partId": 2, "taskId": 1, "missionFailed": 3})"},
        {[] { request::companionRebirth(1, 2, nullptr); },
            R"(CompanionRebirth {"companionId": 1, "isCaptain": 2})"},
    });
}

// SendAutoTradeRequest has the largest reordering: its arguments are crew number, city index, city
// count and trade permission, written as count 3, index 2, permission 4, crew 1. The requests that
// send a position write position_x and position_y, except reachCity, which uses currentX and
// currentY.
TEST_F(Requests, Sailing) {
    expectSent({
        {[] { request::reachCity(1, 2, nullptr); }, R"(ReachCity {"currentX": 1, "currentY": 2})"},
        {[] { request::salvage(1, 2, nullptr); }, R"(Salvage {"position_x": 1, "position_y": 2})"},
        {[] { request::startSalvage(1, 2, nullptr); }, R"(StartSalvage {"position_x": 1, "position_y": 2})"},
        {[] { request::getSalvageCondition(1, 2, nullptr); },
            R"(GetSalvageCondition {"position_x": 1, "position_y": 2})"},
        {[] {
             // The first argument nests a list of road points and a start time. Its inner {1, 2,
             // 3} is x, y and milliSec, 4 is the start time shared by the whole road map, and 5 is
             // the separate number of days.
             request::getNextMapBlock({{{1, 2, 3}}, 4}, 5, nullptr);
         },
            R"(GetNextMapBlock {"roadmap": {"roads": [{"x": 1, "y": 2, "milliSec": 3}], "startTime": 4}, "days": 5})"},
        {[] { request::SendAutoTradeRequest(1, 2, 3, 4); },
            R"(AutoTrade {"city_count": 3, "city_index": 2, "allow_trade": 4, "crew_num": 1})"},
        {[] { request::GetSeaSearch(1, 2); }, R"(SeaSearch {"position_x": 1, "position_y": 2})"},
        {[] { request::GetGeography(1, 2); }, R"(Geography {"position_x": 1, "position_y": 2})"},
        {[] { request::GetNewSalvage(1, 2); }, R"(NewSalvage {"position_x": 1, "position_y": 2})"},
    });
}

// engageInFight takes the event id before the force flag and writes them reversed. Its version of
// 5000000003 needs more than 32 bits, unlike the other numbers in the row.
TEST_F(Requests, Battle) {
    expectSent({
        {[] { request::triggerSeaEvent(1, 2, nullptr); }, R"(TriggerSeaEvent {"eventId": 1, "propId": 2})"},
        {[] { request::engageInFight(1, 2, 5000000003, 4, 5, nullptr); },
            R"(EngageInFight {"forceFight": 2, "eventId": 1, "version": 5000000003, "fightType": 4, "fightLevel": 5})"},
        {[] { request::endFailedFightByNTicket(1, 2, nullptr); },
            R"(EndFailedFightByNTicket {"useNTicket": 1, "fightType": 2})"},
        {[] { request::getSoloTurns(1, 2, nullptr); }, R"(SoloFight {"shipId1": 1, "shipId2": 2})"},
        {[] {
             // A full report, with a different number in every field from 1 to 15, shows how the
             // positions map to keys. The ship entry {2, 3, 4} is hp, sailors and ship id, with
             // the id last; the prop entry {5, 6, 7} is id, amount and prop id.
             request::endFight({1, {{2, 3, 4}}, {{5, 6, 7}}, 8, 9, 10, 11, 12, {13}, {14}, 15}, nullptr);
         },
            R"(EndFight {"reason": 1, "myships": [{"hp": 2, "sailorNum": 3, "shipId": 4}], "usedProps": [{"id": 5, "num": 6, "propId": 7}], "morale": 8, "fightType": 9, "remainSec": 10, "attack_hurt": 11, "attack_sailors": 12, "catchShipIds": [13], "catchGoodsShipIds": [14], "useSec": 15})"},
        {[] {
             // The braces hold a count and a value, giving six equal ships and not a ship numbered
             // 6. With that many ships the report is withheld completely, not shortened, while the
             // row above sends its single ship.
             request::endFight({.ships = {6, {1, 1, 1}}}, nullptr);
         },
            ""},
        {[] { request::cancelFight(2, nullptr, nullptr); }, R"(CancelFight {"type": 2})"},
        {[] {
             // With a null report, as in the row above, lastFightInfo is left out. Given a report,
             // it is nested as an object in which only the fields that were set appear, here just
             // the reason. The report is local to the lambda, so its contents have to be taken
             // during the call: the sent text is read after the lambda has returned.
             const request::FightReport last{.reason = 3};
             request::cancelFight(2, &last, nullptr);
         },
            R"(CancelFight {"type": 2, "lastFightInfo": {"reason": 3}})"},
    });
}

// Both flags are numbers that pass through unchanged: displayAllLog stays 2 and is not reduced to
// 1, as a bool would be.
TEST_F(Requests, Pirates) {
    expectSent({
        {[] { request::getLootPlayerLog(1, 2, nullptr); },
            R"(GetLootPlayerLog {"attackFlag": 1, "displayAllLog": 2})"},
    });
}

// The message names often differ from the function names: buildcountryWarDepot sends
// AddSupplyStation, and warHiredArmy sends HireArmy. The first argument also changes meaning from
// call to call, being written as nation, type or city. Each coin or gold amount is 5000000002, to
// check that it is sent at more than 32 bits.
TEST_F(Requests, NationWar) {
    expectSent({
        {[] { request::warHiredArmy(1, 5000000002, nullptr); },
            R"(HireArmy {"consume_coins": 5000000002, "nation": 1})"},
        {[] { request::buildcountryWarDepot(1, 5000000002, nullptr); },
            R"(AddSupplyStation {"nation": 1, "consume_golds": 5000000002})"},
        {[] { request::onWaringRepairDefense(1, 5000000002, nullptr); },
            R"(RepairCityDefenseInWar {"type": 1, "consume": 5000000002})"},
        {[] { request::onWaringEnhanceAttack(1, 5000000002, nullptr); },
            R"(EnhanceAttack {"consume_coins": 5000000002, "city": 1})"},
        {[] { request::SendSendMercenary(1, 2); }, R"(SendMercenary {"city_id": 1, "mercenary_num": 2})"},
    });
}

// The city passed to setCityTax is written as force_cid, a key that the other requests here do not
// use.
TEST_F(Requests, City) {
    expectSent({
        {[] { request::provideDevGoods(1, 2, nullptr); }, R"(ProvideDevGoods {"goodsIndex": 1, "count": 2})"},
        {[] { request::setCityTax(1, 2, nullptr); }, R"(SetCityTax {"force_cid": 1, "tax": 2})"},
    });
}

// barConsume takes the item before the action and writes the action first. The type of
// getIntelligence is optional, and {} drops the key so that only param is sent. In
// GetPlayDiceDetail both the bet type and the bet amount are wide values; only the number of dice
// is small.
TEST_F(Requests, Tavern) {
    expectSent({
        {[] { request::barConsume(1, 2, nullptr); }, R"(BarConsume {"actionCode": 2, "itemId": 1})"},
        {[] { request::giveBargirlGift(1, 2, nullptr); }, R"(GiveBargirlGift {"itemId": 1, "itemType": 2})"},
        {[] { request::getIntelligence(1, 2, nullptr); }, R"(GetIntelligence {"type": 1, "param": 2})"},
        {[] { request::getCrew(1, 2, nullptr); }, R"(GetCrew {"count": 1, "fastHire": 2})"},
        {[] { request::handleTask(1, 2, nullptr); }, R"(HandleTask {"taskId": 1, "actionCode": 2})"},
        {[] { request::unlockTreasureMap(1, 2, nullptr); }, R"(UnlockTreasureMap {"id": 1, "use_gold": 2})"},
        {[] { request::getIntelligence({}, 9, nullptr); }, R"(GetIntelligence {"param": 9})"},
        {[] { request::getTaskList(1, nullptr); }, R"(GetTaskList {"refresh": 1})"},
        {[] { request::GetPlayDiceDetail(5000000001, 5000000002, 3); },
            R"(PlayDice {"bet_type": 5000000001, "bet_num": 5000000002, "dice_num": 3})"},
    });
}

// setMainTaskStatus takes the ship name before the status, while the message puts the status
// first.
TEST_F(Requests, Tasks) {
    expectSent({
        {[] { request::handleEventTask(1, 2, nullptr); },
            R"(HandleEventTask {"taskId": 1, "actionCode": 2})"},
        {[] { request::setMainTaskStatus("a", 2, nullptr); },
            R"(SetMainTaskStatus {"status": 2, "shipName": "a"})"},
        {[] { request::setMainTaskStatus("", 10, nullptr); }, R"(SetMainTaskStatus {"status": 10})"},
    });
}

TEST_F(Requests, Mail) {
    expectSent({
        {[] {
             // The three attachment values are passed as id 1, amount 2 and type 3, but written as
             // id, type, amount. Filling the struct in message order would swap type and amount
             // without a compile error.
             request::sendMail({"a", "b", "c", 1, 2, 3, 4, 5}, nullptr);
         },
            R"(SendMail {"receiverName": "a", "title": "b", "message": "c", "attachId": 1, "attachType": 3, "attachAmount": 2, "goldNum": 4, "coinNum": 5})"},
        {[] {
             // This call and the four after it send the same message with the same ids, so the
             // action number is all that separates them: 1 marks as read, 2 moves to the dustbin,
             // 3 deletes, 4 restores and 5 fetches the attachments. A wrong number would carry out
             // another operation on the same mails.
             request::markMailAsRead({7, 8}, nullptr);
         },
            R"(MarkMailStatus {"mailIds": [7, 8], "action": 1})"},
        {[] {
             request::moveMailToDustbin({7, 8}, nullptr);
         },
            R"(MarkMailStatus {"mailIds": [7, 8], "action": 2})"},
        {[] {
             request::deleteMail({7, 8}, nullptr);
         },
            R"(MarkMailStatus {"mailIds": [7, 8], "action": 3})"},
        {[] {
             request::restoreMailFromDustbin({7, 8}, nullptr);
         },
            R"(MarkMailStatus {"mailIds": [7, 8], "action": 4})"},
        {[] {
             request::fetchAttachmentFromMail({7, 8}, nullptr);
         },
            R"(MarkMailStatus {"mailIds": [7, 8], "action": 5})"},
    });
}

// The two answers to a request take their arguments in opposite orders. dealWithGuildJoin starts
// with the accept value and then the join id, while dealWithInvitation starts with the invitation
// id and then the accept value.
TEST_F(Requests, Guild) {
    expectSent({
        {[] { request::createNewGuild("a", 2, "c", nullptr); },
            R"(CreateNewGuild {"guildName": "a", "guildIconIdx": 2, "guildIntro": "c"})"},
        {[] { request::dealWithGuildJoin(1, 2, 3, 4, nullptr); },
            R"(DealWithGuildJoin {"join_id": 2, "accept": 1, "character_id": 3, "guild_id": 4})"},
        {[] { request::dealWithInvitation(1, 2, nullptr); },
            R"(DealWithInvitation {"accept": 2, "invitationId": 1})"},
        {[] { request::changeGuildAnnouncement(1, "b", nullptr); },
            R"(ChangeGuildAnnouncement {"guildId": 1, "newAnnouncement": "b"})"},
        {[] { request::removeGuildMember(1, 2, nullptr); },
            R"(RemoveGuildMember {"guildId": 1, "memberCharacterId": 2})"},
        {[] {
             // Permissions are bools written as 1 when granted and left out otherwise, so this
             // member's entry names just admin and withdraw_cash beside the id.
             request::setGuildMemberPermission(
                 {{.characterId = 4, .admin = true, .withdrawCash = true}}, nullptr);
         },
            R"(SetGuildMemberPermission {"members": [{"character_id": 4, "admin": 1, "withdraw_cash": 1}]})"},
    });
}

// The action is an enum sent as its number, so the value of FriendAction::unblock has to stay 5.
// Inserting an enumerator before it could shift that number.
TEST_F(Requests, Players) {
    expectSent({
        {[] { request::friendsOperation(4, FriendAction::unblock, nullptr); },
            R"(FriendsOperation {"actionCode": 5, "characterId": 4})"},
    });
}

TEST_F(Requests, Racing) {
    expectSent({
        {[] { request::SendGetRacingRanking(1, 2); }, R"(GetRacingRanking {"type": 1, "level": 2})"},
    });
}

// The extra id is optional, and {} removes the key. Using and dropping take the item id before the
// type, but write the type first. Item 508 is dropped differently from 505: drop_item stays an
// empty object and the amount 7 goes to drop_supply. An option_id of 0 is still written, because
// there zero is a real choice to send. The false passed to SendMazeBuffChange becomes type 2, not
// a 0 or a missing field.
TEST_F(Requests, Maze) {
    expectSent({
        {[] { request::SendStartMazeExplore(1, 2, 3); },
            R"(StartMazeExplore {"type": 1, "id": 2, "extra_id": 3})"},
        {[] { request::SendStartMazeExplore(1, 2, {}); }, R"(StartMazeExplore {"type": 1, "id": 2})"},
        {[] { request::SendUseItemInMaze(506, 3, 2); },
            R"(UseItemInMaze {"use_item": {"item_type": 3, "item_id": 506, "item_amount": 2}})"},
        {[] { request::SendDropItemInMaze(505, 3, 2); },
            R"(DropItemInMaze {"drop_item": {"item_type": 3, "item_id": 505, "item_amount": 2}})"},
        {[] { request::SendDropItemInMaze(508, 3, 7); },
            R"(DropItemInMaze {"drop_item": {}, "drop_supply": 7})"},
        {[] { request::SendMazeNpcExchangeItem(4, 0); },
            R"(ExchangeItemInMaze {"exchange_id": 4, "option_id": 0})"},
        {[] { request::SendMazeBuffChange(12, false); }, R"(ChangeBuff {"type": 2, "buff_id": 12})"},
        {[] { request::SendSetMazePos(1, 2, 3); }, R"(SetBookmarkPoint {"id": 1, "x": 2, "y": 3})"},
    });
}

// SendUnionBuyBack has two type fields: the third argument is the type of the item, and the fourth
// the plain type of the request. The amount is its second argument, whereas SendBuyFromUnionShop
// takes the amount last.
TEST_F(Requests, Union) {
    expectSent({
        {[] { request::SendBuyFromUnionShop(1, 2, 3); },
            R"(BuyFromUnionShop {"unique_id": 1, "type": 2, "amount": 3})"},
        {[] { request::SendUnionBuyBack(1, 2, 3, 4); },
            R"(UnionBuyBack {"item_id": 1, "item_amount": 2, "item_type": 3, "type": 4})"},
    });
}

// The calls take no arguments, so their content can come only from the shared model. It is filled
// before expectSent because the lambdas read it when their row runs.
TEST_F(Requests, MazeReportsComeFromTheModel) {
    LandWarriorData& maze = LandWarriorData::getInstance();
    // This slot is reported apart from the others: the team update leaves it out, and in the
    // status it is a bare hp entry without type or id. Neither the id 9 nor the hp of 1 may show
    // up in the text.
    maze.team[1] = std::make_shared<MemberData>(MemberData{.id = 9, .hp = 1});
    // The captain flag decides the reported type: this member goes out as type 1, and the next
    // one, without the flag, as type 2.
    maze.team[2] = std::make_shared<MemberData>(MemberData{.id = 20, .isCaptain = true, .hp = 5, .maxHp = 6});
    maze.team[3] = std::make_shared<MemberData>(MemberData{.id = 30, .hp = 7, .maxHp = 8});
    // The first status entry takes its hp from here, which is why it reads 13 and not the 1 held
    // by the member in slot 1. The value equals the hp of the three members together, 1 + 5 + 7.
    maze.teamHp = 13;
    maze.supplyCount = 40;
    // An item with a count of 0 is skipped, so only 506 reaches the bag message. The supply of 40
    // is sent beside the list as supply_amount and is not an item in it.
    maze.prepItems = {{.id = 505, .count = 0}, {.id = 506, .count = 2}};
    expectSent({
        {[] { request::SendUpdateExploreTeam(); },
            R"(UpdateExploreTeam {"new_members": [{"type": 1, "unique_id": 20}, {"type": 2, "unique_id": 30}]})"},
        {[] { request::SendMoveItemToMazeBag(); },
            R"(MoveItemToMazeBag {"items": [{"item_type": 3, "item_id": 506, "item_amount": 2}], "supply_amount": 40})"},
        {[] { request::SendReportMazeStatus(); },
            R"(ReportMazeStatus {"supply": 40, "member_status": [{"hp": 13}, {"type": 1, "unique_id": 20, "hp": 5, "max_hp": 6}, {"type": 2, "unique_id": 30, "hp": 7, "max_hp": 8}]})"},
    });
}

// A request without fields still goes out as its name and {}, which is a different result from
// sending nothing. Most rows here therefore check just the message name, which need not match the
// function: GetDiceResult sends ConfirmDice.
TEST_F(Requests, ThoseThatNoScreenCalls) {
    expectSent({
        {[] { request::getGoodsForShip(7, nullptr); }, R"(GetGoodsForShip {"shipId": 7})"},
        {[] {
             // The list is written under item_ids, while the similar request for a single ship's
             // goods uses shipId, so the key style has to be checked for each message.
             request::getItemDetail({21, 22}, nullptr);
         },
            R"(GetItemDetail {"item_ids": [21, 22]})"},
        {[] { request::getRepairEquipmentNeed(7, nullptr); }, R"(GetRepairEquipmentNeed {"equipId": 7})"},
        {[] { request::voteMayor(7, nullptr); }, R"(VoteMayor {"candidateId": 7})"},
        {[] { request::takeAllAttachment(7, nullptr); }, R"(TakeAllAttachment {"mailId": 7})"},
        {[] { request::getLeaderboard(1, nullptr); }, R"(GetLeaderboard {"byCoins": 1})"},
        {[] { request::getFleetCargo(nullptr); }, "GetFleetCargo {}"},
        {[] { request::getPackageInfo(nullptr); }, "GetPackageInfo {}"},
        {[] { request::getDiscoveredCities(nullptr); }, "GetDiscoveredCities {}"},
        {[] { request::finishSeaEvent(nullptr); }, "FinishSeaEvent {}"},
        {[] { request::getContributionRank(nullptr); }, "GetContributionRank {}"},
        {[] { request::getVoteList(nullptr); }, "GetVoteList {}"},
        {[] { request::getHiredCaptains(nullptr); }, "GetHiredCaptains {}"},
        {[] { request::getMainTask(nullptr); }, "GetMainTask {}"},
        {[] { request::getEventTaskList(nullptr); }, "GetEventTaskList {}"},
        {[] { request::getActivitiesProps(nullptr); }, "GetActivitiesProps {}"},
        {[] { request::getActivitiesGiftInfo(nullptr); }, "GetActivitiesGiftInfo {}"},
        {[] { request::getActivitiesPrayInfo(nullptr); }, "GetActivitiesPrayInfo {}"},
        {[] { request::funcForTest(nullptr); }, "FuncForTest {}"},
        {[] { request::SendStartRacingEvent(); }, "StartRacingEvent {}"},
        {[] { request::GetDiceResult(); }, "ConfirmDice {}"},
    });
}
