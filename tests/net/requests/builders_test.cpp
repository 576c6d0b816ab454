/*
 * Calls the request builders of the protocol and compares what each sends with a text made of the
 * message name and its fields. Every test hands expectSent() a table of calls and expected texts,
 * and an empty text means that nothing may be sent. The arguments are mostly small numbers that
 * differ from each other, so a value that lands in the wrong field shows at once. Fields stand in
 * the order of the message, which is often not that of the arguments. A field that was left unset
 * is missing from the text, while one set to 0 appears, so the tests tell the two apart.
 */
#include "request_test.h"

using Builders = RequestTest;

// The amount 5000000001 does not fit into 32 bits; cut down, it would arrive as 705032705. A false
// isPersonal and a target city of 0 are left out instead of being sent as 0. The item calls differ
// in their second argument: depositItem takes the iid there and the type third, while withdrawItem
// takes the type second and the number third.
TEST_F(Builders, Bank) {
    expectSent({
        {[] { protocol().depositMoney(5000000001, true, nullptr); },
            R"(DepositMoney {"money": 5000000001, "isPersonal": 1})"},
        {[] { protocol().depositItem(1, 2, 3, 4, true, nullptr); },
            R"(DepositItem {"id": 1, "type": 3, "isPersonal": 1, "iid": 2, "num": 4})"},
        {[] { protocol().buyInsurance(5000000001, 2, 3, 4, nullptr); },
            R"(BuyInsurance {"count": 5000000001, "days": 2, "percent": 3, "protectDelegate": 4})"},
        {[] { protocol().withdrawMoney(5, false, 0, nullptr); }, R"(WithdrawMoney {"money": 5})"},
        {[] { protocol().withdrawMoney(5, false, 77, nullptr); },
            R"(WithdrawMoney {"money": 5, "target_cid": 77})"},
        {[] { protocol().withdrawItem(31, 2, 4, true, 0, nullptr); },
            R"(WithdrawItem {"id": 31, "type": 2, "isPersonal": 1, "num": 4})"},
    });
}

// All three take the id or slot first and the amount or skill second, and their messages keep that
// order.
TEST_F(Builders, Character) {
    expectSent({
        {[] { protocol().addSkillPoint(1, 2, nullptr); }, R"(AddSkillPoint {"skillId": 1, "points": 2})"},
        {[] { protocol().selectHeroPositiveSkill(1, 2, nullptr); },
            R"(SelectHeroPositiveSkill {"slotIndex": 1, "skillId": 2})"},
        {[] { protocol().addProficiency(1, 2, nullptr); },
            R"(AddProficiency {"proficiencyId": 1, "count": 2})"},
    });
}

// The arguments of barConsume come in the reverse order of its message: the item first, the action
// second. getIntelligence takes its type as an optional, and an empty one leaves the field out, so
// the second call sends the param alone.
TEST_F(Builders, City) {
    expectSent({
        {[] { protocol().provideDevGoods(1, 2, nullptr); },
            R"(ProvideDevGoods {"goodsIndex": 1, "count": 2})"},
        {[] { protocol().setCityTax(1, 2, nullptr); }, R"(SetCityTax {"force_cid": 1, "tax": 2})"},
        {[] { protocol().barConsume(1, 2, nullptr); }, R"(BarConsume {"actionCode": 2, "itemId": 1})"},
        {[] { protocol().giveBargirlGift(1, 2, nullptr); },
            R"(GiveBargirlGift {"itemId": 1, "itemType": 2})"},
        {[] { protocol().getIntelligence(1, 2, nullptr); }, R"(GetIntelligence {"type": 1, "param": 2})"},
        {[] { protocol().getCrew(1, 2, nullptr); }, R"(GetCrew {"count": 1, "fastHire": 2})"},
        {[] { protocol().handleTask(1, 2, nullptr); }, R"(HandleTask {"taskId": 1, "actionCode": 2})"},
        {[] { protocol().unlockTreasureMap(1, 2, nullptr); },
            R"(UnlockTreasureMap {"id": 1, "use_gold": 2})"},
        {[] { protocol().getIntelligence({}, 9, nullptr); }, R"(GetIntelligence {"param": 9})"},
        {[] { protocol().getTaskList(1, nullptr); }, R"(GetTaskList {"refresh": 1})"},
    });
}

// equipCompany takes the id and the captain flag first, though they close the message, and the
// five pieces of equipment follow. completeCompanionTask takes the task before the part, while the
// message has the part first. For getHeroEquip a character of 0 means that no id is sent, so 0 and
// 57 give messages of different shape.
TEST_F(Builders, Companions) {
    expectSent({
        {[] { protocol().equipCompany(1, 2, 3, 4, 5, 6, 7, nullptr); },
            R"(EquipCompany {"headId": 3, "clothesId": 4, "weaponId": 5, "accessId": 6, "shoeId": 7, "id": 1, "isCaptain": 2})"},
        {[] { protocol().unlockCompany(1, 2, nullptr); },
            R"(UnlockCompany {"companyProtoId": 1, "method": 2})"},
        {[] { protocol().setShipCompanions(1, 2, 3, 4, nullptr); },
            R"(SetShipCompanions {"companionsId": 1, "cabinNo": 2, "isCaptain": 3, "shipId": 4})"},
        {[] { protocol().unlockShipCabin(1, 2, 3, nullptr); },
            R"(UnlockShipCabin {"shipId": 1, "sid": 2, "cabinNo": 3})"},
        {[] { protocol().completeCompanionTask(1, 2, 3, nullptr); },
            R"(CompleteCompanionTask {"partId": 2, "taskId": 1, "missionFailed": 3})"},
        {[] { protocol().companionRebirth(1, 2, nullptr); },
            R"(CompanionRebirth {"companionId": 1, "isCaptain": 2})"},
        {[] { protocol().equipHero(1, 2, 3, 4, 5, nullptr); },
            R"(EquipHero {"headId": 1, "clothesId": 2, "weaponId": 3, "accessId": 4, "shoeId": 5})"},
        {[] { protocol().getHeroEquip(0, nullptr); }, "GetHeroEquip {}"},
        {[] { protocol().getHeroEquip(57, nullptr); }, R"(GetHeroEquip {"character_id": 57})"},
    });
}

// engageInFight takes the event before the force flag, while the message has them the other way
// round, and its version needs more than 32 bits. getSoloTurns sends a message of another name,
// SoloFight.
TEST_F(Builders, Fights) {
    expectSent({
        {[] { protocol().triggerSeaEvent(1, 2, nullptr); }, R"(TriggerSeaEvent {"eventId": 1, "propId": 2})"},
        {[] { protocol().engageInFight(1, 2, 5000000003, 4, 5, nullptr); },
            R"(EngageInFight {"forceFight": 2, "eventId": 1, "version": 5000000003, "fightType": 4, "fightLevel": 5})"},
        {[] { protocol().endFailedFightByNTicket(1, 2, nullptr); },
            R"(EndFailedFightByNTicket {"useNTicket": 1, "fightType": 2})"},
        {[] { protocol().getSoloTurns(1, 2, nullptr); }, R"(SoloFight {"shipId1": 1, "shipId2": 2})"},
        {[] { protocol().getLootPlayerLog(1, 2, nullptr); },
            R"(GetLootPlayerLog {"attackFlag": 1, "displayAllLog": 2})"},
        {[] {
             // The report is filled by position, so its members must keep their order. The triple
             // 2, 3, 4 is hp, sailors and ship id, and 5, 6, 7 is id, number and prop id. A member
             // put in between would shift the values after it into the wrong fields.
             protocol().endFight({1, {{2, 3, 4}}, {{5, 6, 7}}, 8, 9, 10, 11, 12, {13}, {14}, 15}, nullptr);
         },
            R"(EndFight {"reason": 1, "myships": [{"hp": 2, "sailorNum": 3, "shipId": 4}], "usedProps": [{"id": 5, "num": 6, "propId": 7}], "morale": 8, "fightType": 9, "remainSec": 10, "attack_hurt": 11, "attack_sailors": 12, "catchShipIds": [13], "catchGoodsShipIds": [14], "useSec": 15})"},
        {[] {
             // Six ships with the values 1, 1, 1 are not accepted in a report, and the whole
             // message is held back, not just the surplus.
             protocol().endFight({.ships = {6, {1, 1, 1}}}, nullptr);
         },
            ""},
        {[] { protocol().cancelFight(2, nullptr, nullptr); }, R"(CancelFight {"type": 2})"},
        {[] {
             // The report is passed by pointer, and nullptr in the case above leaves lastFightInfo
             // out. Here just the reason was filled in, and just the reason is sent. The object is
             // local to the lambda, so it has to be read before the call returns.
             const request::FightReport last{.reason = 3};
             protocol().cancelFight(2, &last, nullptr);
         },
            R"(CancelFight {"type": 2, "lastFightInfo": {"reason": 3}})"},
    });
}

// The accept flag has no fixed place: it comes first in dealWithGuildJoin, before the join id, but
// second in dealWithInvitation, after the invitation id. An action on a friend goes out as its
// number, so unblock must stay 5 whatever else is added to FriendAction.
TEST_F(Builders, Guild) {
    expectSent({
        {[] { protocol().createNewGuild("a", 2, "c", nullptr); },
            R"(CreateNewGuild {"guildName": "a", "guildIconIdx": 2, "guildIntro": "c"})"},
        {[] { protocol().dealWithGuildJoin(1, 2, 3, 4, nullptr); },
            R"(DealWithGuildJoin {"join_id": 2, "accept": 1, "character_id": 3, "guild_id": 4})"},
        {[] { protocol().dealWithInvitation(1, 2, nullptr); },
            R"(DealWithInvitation {"accept": 2, "invitationId": 1})"},
        {[] { protocol().changeGuildAnnouncement(1, "b", nullptr); },
            R"(ChangeGuildAnnouncement {"guildId": 1, "newAnnouncement": "b"})"},
        {[] { protocol().removeGuildMember(1, 2, nullptr); },
            R"(RemoveGuildMember {"guildId": 1, "memberCharacterId": 2})"},
        {[] {
             // Members are named here instead of filled by position, and each permission that is
             // true goes out as 1.
             protocol().setGuildMemberPermission(
                 {{.characterId = 4, .admin = true, .withdrawCash = true}}, nullptr);
         },
            R"(SetGuildMemberPermission {"members": [{"character_id": 4, "admin": 1, "withdraw_cash": 1}]})"},
        {[] { protocol().friendsOperation(4, FriendAction::unblock, nullptr); },
            R"(FriendsOperation {"actionCode": 5, "characterId": 4})"},
    });
}

// destoryItems takes the count second and the type third, the reverse of its message, and its
// count needs more than 32 bits. saveItemsToWarehouse takes the id before the type. Buying without
// an extra still sends extra_id as 0. Three warehouse calls share one message and differ by its
// actionCode: fetching one item sends none, deleting sends 1 and fetching everything sends 2
// without an id.
TEST_F(Builders, Items) {
    expectSent({
        {[] { protocol().getItemsDetailInfo(1, 2, 3, nullptr); },
            R"(GetItemsDetailInfo {"itemId": 1, "itemType": 2, "uniqueId": 3})"},
        {[] {
             // The list of ids becomes a repeated field, and its order is kept.
             protocol().queryItem(1, {21, 22}, 3, 4, nullptr);
         },
            R"(QueryItem {"item_type": 1, "item_id": [21, 22], "location": 3, "param": 4})"},
        {[] { protocol().destoryItems(1, 5000000002, 3, nullptr); },
            R"(DestoryItems {"uniqueId": 1, "itemType": 3, "count": 5000000002})"},
        {[] { protocol().buyNTicketMarketItemWithExtra(1, 2, 3, 4, nullptr); },
            R"(BuyNTicketMarketItem {"type": 1, "uniqueId": 2, "count": 3, "extra_id": 4})"},
        {[] { protocol().buyNTicketMarketActivities(1, 2, 3, nullptr); },
            R"(BuyNTicketMarketActivities {"type": 1, "uniqueId": 2, "count": 3})"},
        {[] { protocol().buyOnsaleItems(1, 2, nullptr); }, R"(BuyOnsaleItems {"uniqueid": 1, "type": 2})"},
        {[] { protocol().saveItemsToWarehouse(1, 2, 3, nullptr); },
            R"(SaveItemsToWarehouse {"item_type": 2, "item_id": 1, "item_amount": 3})"},
        {[] { protocol().buyNTicketMarketItem(1, 2, 3, nullptr); },
            R"(BuyNTicketMarketItem {"type": 1, "uniqueId": 2, "count": 3, "extra_id": 0})"},
        {[] { protocol().fetchItemFromWarehouse(5, nullptr); }, R"(WarehouseOpration {"id": 5})"},
        {[] { protocol().deleteItemFromWarehouse(5, 6, nullptr); },
            R"(WarehouseOpration {"actionCode": 1, "id": 5, "count": 6})"},
        {[] { protocol().fetchAllFromWarehouse(nullptr); }, R"(WarehouseOpration {"actionCode": 2})"},
    });
}

// The calls that change letters share one message and differ by its action, from 1 for reading to
// 5 for fetching attachments. Mixing up two of these numbers would still send a valid message, but
// delete letters that were meant to be restored, so each is pinned here.
TEST_F(Builders, Mail) {
    expectSent({
        {[] {
             // Filled by position: the attachment's amount 2 comes before its type 3, while the
             // message has the type first. Gold 4 and coins 5 come last.
             protocol().sendMail({"a", "b", "c", 1, 2, 3, 4, 5}, nullptr);
         },
            R"(SendMail {"receiverName": "a", "title": "b", "message": "c", "attachId": 1, "attachType": 3, "attachAmount": 2, "goldNum": 4, "coinNum": 5})"},
        {[] {
             protocol().markMailAsRead({7, 8}, nullptr);
         },
            R"(MarkMailStatus {"mailIds": [7, 8], "action": 1})"},
        {[] {
             protocol().moveMailToDustbin({7, 8}, nullptr);
         },
            R"(MarkMailStatus {"mailIds": [7, 8], "action": 2})"},
        {[] {
             protocol().deleteMail({7, 8}, nullptr);
         },
            R"(MarkMailStatus {"mailIds": [7, 8], "action": 3})"},
        {[] {
             protocol().restoreMailFromDustbin({7, 8}, nullptr);
         },
            R"(MarkMailStatus {"mailIds": [7, 8], "action": 4})"},
        {[] {
             protocol().fetchAttachmentFromMail({7, 8}, nullptr);
         },
            R"(MarkMailStatus {"mailIds": [7, 8], "action": 5})"},
    });
}

// The builders for buying, selling and ordering each take one struct, filled here by position or
// by name. The structs do not share one order of members, so a list of values cannot be carried
// over from one to another.
TEST_F(Builders, Market) {
    expectSent({
        {[] { protocol().getPersonalItems(1, 2, nullptr); },
            R"(GetPersonalItem {"itemType": 1, "forTrade": 2})"},
        {[] { protocol().getItemsToSell(1, 2, nullptr); },
            R"(GetItemsToSell {"itemType": 1, "forTrade": 2})"},
        {[] {
             protocol().getLastPrice(1, {21, 22}, nullptr);
         },
            R"(GetLastPrice {"itemType": 1, "itemIds": [21, 22]})"},
        {[] {
             // Types and ids go out as two separate lists of equal length, 11 and 12 beside 21 and
             // 22.
             protocol().searchTradeItems({11, 12}, {21, 22}, nullptr);
         },
            R"(SearchTradeItems {"itemTypes": [11, 12], "itemIds": [21, 22]})"},
        {[] { protocol().getPriceData(1, 2, 3, 5000000004, 5, nullptr); },
            R"(GetPriceData {"itemType": 1, "itemId": 2, "askedCount": 5000000004, "isSell": 5, "characterItemId": 3})"},
        {[] { protocol().cancelOrder(1, 2, "c", nullptr); },
            R"(CancelOrder {"orderId": "c", "itemType": 1, "itemId": 2})"},
        {[] {
             // Without an itemType, the count is the sum of the loads: 5 and 7 make 12, and the 99
             // given is ignored. With neither type nor loads there is nothing to add up, so the
             // later case with just a count of 3 sends nothing.
             protocol().buyItem(
                 {.itemId = 4, .averagePrice = 1.5, .loads = {{8, 5}, {9, 7}}, .count = 99}, nullptr);
         },
            R"(BuyItem {"itemId": 4, "averagePrice": 1.5, "shipCount": [{"shipId": 8, "count": 5}, {"shipId": 9, "count": 7}], "count": 12})"},
        {[] {
             // With itemType 2 the given count of 3 is sent as it is, and the load of 5 for ship 8
             // is left out, as is the price of 0. A type without a count sends nothing, as the
             // last of the buying cases shows.
             protocol().buyItem({2, 4, 0, {{8, 5}}, 3, 5, 6, "t"}, nullptr);
         },
            R"(BuyItem {"itemType": 2, "itemId": 4, "count": 3, "characterItemId": 6, "optionalNum": 5, "single_transaction": "t"})"},
        {[] { protocol().buyItem({.itemId = 4, .count = 3}, nullptr); }, ""},
        {[] { protocol().buyItem({.itemType = 2, .itemId = 4}, nullptr); }, ""},
        {[] {
             // Here the price comes sixth, after the optional number 4 and the character's item 5,
             // while in the struct for buying it comes third.
             protocol().sellItem({1, 2, 3, 4, 5, 6, 7, ""}, nullptr);
         },
            R"(SellItem {"itemType": 1, "itemId": 2, "count": 3, "averagePrice": 6, "characterItemId": 5, "optionalNum": 4, "npcOnly": 7})"},
        {[] {
             // A negative count goes out unchanged, so the builder must not treat it as empty or
             // make it unsigned. The optional number 6 comes before the character's item 7, and
             // the message has them the other way round.
             protocol().createOrder({1, 2, -3, 4, 5, 6, 7, 8, 9}, nullptr);
         },
            R"(CreateOrder {"itemType": 1, "itemId": 2, "count": -3, "price": 4, "currencyType": 8, "isBid": 9, "expDays": 5, "characterItemId": 7, "optionalNum": 6})"},
        {[] {
             // Each side is a ship with its goods and their amounts. The message does not keep the
             // sides together but puts both ship ids first, then both lists of goods, then both
             // lists of amounts, so every pair must keep first and second apart.
             protocol().exchangeGoodsForShips({1, {2}, {3}}, {4, {5}, {6}}, nullptr);
         },
            R"(ExchangeGoodsForShips {"firestShipId": 1, "secondShipId": 4, "firstShipGoodsIds": [2], "secondShipGoodsIds": [5], "firstShipGoodsAmounts": [3], "secondShipGoodsAmounts": [6]})"},
    });
}

// The position calls take x before y; 1 and 2 would show a swap.
TEST_F(Builders, Sailing) {
    expectSent({
        {[] { protocol().reachCity(1, 2, nullptr); }, R"(ReachCity {"currentX": 1, "currentY": 2})"},
        {[] { protocol().salvage(1, 2, nullptr); }, R"(Salvage {"position_x": 1, "position_y": 2})"},
        {[] { protocol().startSalvage(1, 2, nullptr); },
            R"(StartSalvage {"position_x": 1, "position_y": 2})"},
        {[] { protocol().getSalvageCondition(1, 2, nullptr); },
            R"(GetSalvageCondition {"position_x": 1, "position_y": 2})"},
        {[] {
             // The route is a list of points followed by its start time: one point at 1, 2 with 3
             // milliseconds, and the start time 4. The days stand outside the route.
             protocol().getNextMapBlock({{{1, 2, 3}}, 4}, 5, nullptr);
         },
            R"(GetNextMapBlock {"roadmap": {"roads": [{"x": 1, "y": 2, "milliSec": 3}], "startTime": 4}, "days": 5})"},
    });
}

// reinforceShip takes the item's id before its type, the reverse of its message. reinforceEquip
// and rerollEquip take the same arguments in the same order, but the item goes into optionalItemId
// in one and optionalItem in the other. getShipList tells an empty optional from 0: the first
// sends no field, the second sends 0, unlike getHeroEquip, where 0 itself means no field.
TEST_F(Builders, Ships) {
    expectSent({
        {[] { protocol().parkShip(1, true, nullptr); }, R"(ParkShip {"shipId": 1, "isUnpark": 1})"},
        {[] { protocol().getDrawings(1, 2, nullptr); }, R"(GetDrawings {"drawingType": 1, "subType": 2})"},
        {[] { protocol().getBuildingEquipment(1, 2, nullptr); },
            R"(GetBuildingEquipment {"drawingType": 1, "subType": 2})"},
        {[] { protocol().reinforceShip(1, 2, 3, 4, nullptr); },
            R"(ReinforceShip {"shipId": 1, "ItemType": 3, "ItemId": 2, "optionalNum": 4})"},
        {[] { protocol().rerollShip(1, 2, 3, 4, nullptr); },
            R"(RerollShip {"shipId": 1, "optionalItem1": 2, "optionalItem2": 3, "optinoalNum": 4})"},
        {[] { protocol().reinforceEquip(1, 2, 3, 4, 5, nullptr); },
            R"(ReinforceEquip {"equipmentId": 1, "optionalNum": 3, "optionalItemId": 2, "shipId": 4, "position": 5})"},
        {[] { protocol().rerollEquip(1, 2, 3, 4, 5, nullptr); },
            R"(RerollEquip {"equipmentId": 1, "optionalNum": 3, "optionalItem": 2, "shipId": 4, "position": 5})"},
        {[] { protocol().equipShip(1, 2, 3, 4, "e", "f", "g", nullptr); },
            R"(EquipShip {"shipId": 1, "bowIconId": 2, "bowGunId": 3, "aftGunId": 4, "spinnakerIds": "e", "armorIds": "f", "cannonIds": "g"})"},
        {[] { protocol().getEquipableItems(1, 2, nullptr); },
            R"(GetEquipableItems {"type": 1, "isHeroEquip": 2})"},
        {[] { protocol().repairEquipment(1, 2, nullptr); },
            R"(RepairEquipment {"equipId": 1, "useType": 2})"},
        {[] { protocol().updateShipMode(1, 2, 3, nullptr); },
            R"(UpdateShipMod {"ship_id": 1, "mod_id": 2, "type": 3})"},
        {[] { protocol().getShipList({}, nullptr); }, "GetShipList {}"},
        {[] { protocol().getShipList(0, nullptr); }, R"(GetShipList {"include_ship_yard": 0})"},
        {[] {
             // Captains come second in the struct and deleted ships third, while the message has
             // the deleted ships first. The captain 3 carries the flag 1, and ship 1 its new name.
             // keep_ship_equipment is sent as 1 without the caller having any say in it.
             protocol().fleetFormation({{1, 2}, {{3, 1}}, {4}, {{1, "Gull"}}, {5}}, nullptr);
         },
            R"(FleetFormation {"shipIds": [1, 2], "deletedShipIds": [4], "captainIds": [{"captainId": 3, "isCaptain": 1}], "shipNames": [{"shipId": 1, "utf8Name": "Gull"}], "catchShipId": [5], "keep_ship_equipment": 1})"},
    });
}

// The metaData of a support request is a fixed text that the builder adds by itself, and the email
// is sent even when it is empty.
TEST_F(Builders, Support) {
    expectSent({
        {[] {
             // Each entry pairs a data version with the list of choices made for it, here version
             // 1 with 2 and 3.
             protocol().updateDataVersion({{1, {2, 3}}}, nullptr);
         },
            R"(UpdateDataVersion {"update": [{"dataVersion": 1, "choices": [2, 3]}]})"},
        {[] { protocol().sendCustomServiceInfo(3, "help", "", nullptr); },
            R"(SendCustomServiceInfo {"info": "help", "type": 3, "metaData": "pc device info", "email": ""})"},
    });
}

// The ship's name is the first argument of setMainTaskStatus but follows the status in the
// message, and an empty name is left out altogether.
TEST_F(Builders, Tasks) {
    expectSent({
        {[] { protocol().handleEventTask(1, 2, nullptr); },
            R"(HandleEventTask {"taskId": 1, "actionCode": 2})"},
        {[] { protocol().setMainTaskStatus("a", 2, nullptr); },
            R"(SetMainTaskStatus {"status": 2, "shipName": "a"})"},
        {[] { protocol().setMainTaskStatus("", 10, nullptr); }, R"(SetMainTaskStatus {"status": 10})"},
    });
}

// All four amounts need more than 32 bits; cut down, 5000000002 would arrive as 705032706. The
// calls look alike but fill differently named fields: the first argument is a nation in two of
// them, a type in the third and a city in the fourth, and the amount goes to coins, golds or a
// plain consume.
TEST_F(Builders, War) {
    expectSent({
        {[] { protocol().warHiredArmy(1, 5000000002, nullptr); },
            R"(HireArmy {"consume_coins": 5000000002, "nation": 1})"},
        {[] { protocol().buildcountryWarDepot(1, 5000000002, nullptr); },
            R"(AddSupplyStation {"nation": 1, "consume_golds": 5000000002})"},
        {[] { protocol().onWaringRepairDefense(1, 5000000002, nullptr); },
            R"(RepairCityDefenseInWar {"type": 1, "consume": 5000000002})"},
        {[] { protocol().onWaringEnhanceAttack(1, 5000000002, nullptr); },
            R"(EnhanceAttack {"consume_coins": 5000000002, "city": 1})"},
    });
}

// These builders have no screen to exercise them, so this table checks that they still send the
// right message. Those that take nothing but the screen must give a message with no fields set,
// written as empty braces.
TEST_F(Builders, ThoseThatNoScreenCalls) {
    expectSent({
        {[] { protocol().getGoodsForShip(7, nullptr); }, R"(GetGoodsForShip {"shipId": 7})"},
        {[] {
             // Two ids show that the whole list is sent and not just its first entry.
             protocol().getItemDetail({21, 22}, nullptr);
         },
            R"(GetItemDetail {"item_ids": [21, 22]})"},
        {[] { protocol().getRepairEquipmentNeed(7, nullptr); }, R"(GetRepairEquipmentNeed {"equipId": 7})"},
        {[] { protocol().voteMayor(7, nullptr); }, R"(VoteMayor {"candidateId": 7})"},
        {[] { protocol().takeAllAttachment(7, nullptr); }, R"(TakeAllAttachment {"mailId": 7})"},
        {[] { protocol().getLeaderboard(1, nullptr); }, R"(GetLeaderboard {"byCoins": 1})"},
        {[] { protocol().getFleetCargo(nullptr); }, "GetFleetCargo {}"},
        {[] { protocol().getPackageInfo(nullptr); }, "GetPackageInfo {}"},
        {[] { protocol().getDiscoveredCities(nullptr); }, "GetDiscoveredCities {}"},
        {[] { protocol().finishSeaEvent(nullptr); }, "FinishSeaEvent {}"},
        {[] { protocol().getContributionRank(nullptr); }, "GetContributionRank {}"},
        {[] { protocol().getVoteList(nullptr); }, "GetVoteList {}"},
        {[] { protocol().getHiredCaptains(nullptr); }, "GetHiredCaptains {}"},
        {[] { protocol().getMainTask(nullptr); }, "GetMainTask {}"},
        {[] { protocol().getEventTaskList(nullptr); }, "GetEventTaskList {}"},
        {[] { protocol().getActivitiesProps(nullptr); }, "GetActivitiesProps {}"},
        {[] { protocol().getActivitiesGiftInfo(nullptr); }, "GetActivitiesGiftInfo {}"},
        {[] { protocol().getActivitiesPrayInfo(nullptr); }, "GetActivitiesPrayInfo {}"},
        {[] { protocol().funcForTest(nullptr); }, "FuncForTest {}"},
    });
}
