// What the older screens ask of the game server: one function a request, reached through protocol(). The last
// argument is the screen that asks (see asker.h). Without a session nothing is sent. The bodies are in
// builders/, one file for each area.
#pragma once
#include <optional>

#include "net/requests/arguments.h"
#include "net/requests/asker.h"

// Holds no data, so calls share no state through it and each one carries all it needs in its
// arguments. Answers do not come back as return values; the asker says which screen hears them. A
// Node* turns into an Asker by itself, so a screen passes this or a wrapped form such as
// withoutLoading(this). The asker has no default here, and nullptr differs from Asker{}: the first
// shows no loading window and is no wish, the second shows the window and leaves the wish open.
// Many parameters are plain ints side by side, so check their order at each call: a swap compiles.
class RequestBuilders {
public:
    // The account
    void changePassword(const std::string& password, Asker asker);
    void changeEmail(const std::string& newEmail, Asker asker);
    // For security: sent without a session and without the loading window.
    void authenticateAccount(const std::string& email, int forSecurity, Asker asker);

    // The exchange
    void getPersonalItems(int itemType, int forTrade, Asker asker);
    void getItemsToSell(int itemType, int forTrade, Asker asker);
    void getItemsBeingSold(int itemType, Asker asker);
    // One item type covers the whole list, so ids of two types take two calls. A braced list will
    // do for the ids: getLastPrice(type, {3, 5}, this).
    void getLastPrice(int itemType, const Ids& itemIds, Asker asker);
    // Asked by isSell, while an Order states its side as isBid. The two flags point in opposite
    // directions, so neither can be handed on as the other.
    void getOrderList(int isSell, Asker asker);
    // For goods, item type 0, fill loads: {{7, 20}, {9, 5}} means 20 for ship 7 and 5 for ship 9.
    // For other types fill count. With nothing to buy no answer follows either, as no request has
    // left.
    void buyItem(const request::Purchase& purchase, Asker asker);  // nothing is sent for nothing to buy
    // The count of a Sale has 64 bits, that of a Purchase is an int, so a large amount that can be
    // sold may not fit when copied into a Purchase.
    void sellItem(const request::Sale& sale, Asker asker);
    // Fields of an Order that are not set stay 0; the struct cannot tell a forgotten price from a
    // price of 0.
    void createOrder(const request::Order& order, Asker asker);
    // Both lists have the same type, so the compiler cannot notice when they are swapped: item
    // types come first, then item ids.
    void searchTradeItems(const Ids& itemTypes, const Ids& itemIds, Asker asker);
    void getPriceData(
        int itemType, int itemId, int characterItemId, int64_t askedCount, int isSell, Asker asker);
    // orderId is text, unlike the other two; keep it as it came and do not pass it through an int.
    void cancelOrder(int itemType, int itemId, const std::string& orderId, Asker asker);
    void getRecentOrder(int type, Asker asker);
    void getCityProduces(Asker asker);
    void getCityDemands(Asker asker);
    void getLicenseInfo(int cityId, Asker asker);
    void buyCityLicense(Asker asker);

    // Goods aboard the fleet
    void getFleetCargo(Asker asker);
    void getGoodsForShip(int shipId, Asker asker);
    // In each Cargo goodsIds and amounts run in parallel: goodsIds {4, 9} with amounts {10, 3}
    // means 10 of goods 4 and 3 of goods 9. Keep both lists equally long.
    void exchangeGoodsForShips(const request::Cargo& first, const request::Cargo& second, Asker asker);

    // Items and bag
    void getItemsDetailInfo(int itemId, int itemType, int uniqueId, Asker asker);
    void getItemDetail(const Ids& itemIds, Asker asker);
    void queryItem(int itemType, const Ids& itemIds, int location, int param, Asker asker);
    // The unique id comes first and the item type last, the reverse of getItemsDetailInfo, where
    // itemType stands before uniqueId. With the two exchanged the call still compiles and names
    // another item.
    void destoryItems(int uniqueId, int64_t count, int itemType, Asker asker);
    void expandPackageSize(Asker asker);
    void getPackageInfo(Asker asker);

    // The store
    void getNTicketMarketItems(int type, Asker asker);
    // The same as the next one but for extraId, which comes after the count; the first three
    // arguments can be carried over unchanged.
    void buyNTicketMarketItemWithExtra(int type, int uniqueId, int count, int extraId, Asker asker);
    void buyNTicketMarketItem(int type, int uniqueId, int count, Asker asker);
    void getNTicketMarketActivities(int type, Asker asker);
    void buyNTicketMarketActivities(int type, int uniqueId, int count, Asker asker);
    void getDropIncreaseRateInfo(Asker asker);
    void getOnsaleItems(Asker asker);
    // Here uniqueId stands before type, while the market purchases above take type before
    // uniqueId.
    void buyOnsaleItems(int uniqueId, int type, Asker asker);

    // The warehouse
    void fetchItemFromWarehouse(int id, Asker asker);
    // Takes a count, whereas fetching names the entry alone. The id is the one used for fetching,
    // not an item id with its type as in saveItemsToWarehouse.
    void deleteItemFromWarehouse(int id, int64_t count, Asker asker);
    void fetchAllFromWarehouse(Asker asker);
    void getWarehouseItems(Asker asker);
    void saveItemsToWarehouse(int itemId, int itemType, int itemAmount, Asker asker);
    void expandWarehouse(Asker asker);

    // The bank. A withdrawal with a receiver goes to that member of the guild; 0 is the player.
    void depositMoney(int64_t money, bool isPersonal, Asker asker);
    // Mind the order of the last two values: an int turns into a bool by itself.
    // withdrawMoney(500, 42, false, this) compiles, but reads as isPersonal true and receiver 0,
    // so the money goes to the player and not to member 42.
    void withdrawMoney(int64_t money, bool isPersonal, int receiver, Asker asker);
    void depositItem(int id, int iid, int type, int num, bool isPersonal, Asker asker);
    // Not the order of depositItem, which has iid in second place. Its arguments (8, 31, 2, 5,
    // true) would compile here as type 31, num 2, isPersonal true and receiver 1.
    void withdrawItem(int id, int type, int num, bool isPersonal, int receiver, Asker asker);
    void expandBank(bool isPersonal, Asker asker);
    void getBankInfo(bool isPersonal, Asker asker);
    void getBankLog(bool isPersonal, Asker asker);
    void buyInsurance(int64_t count, int days, int percent, int protectDelegate, Asker asker);

    // Fleet and ships
    void getShipList(std::optional<int> includeShipYard, Asker asker);
    void getFleetAndDockShips(Asker asker);
    // The lists of a Fleet start empty, and a Captain or a Name refers to its ship or captain by
    // id, not by its place in shipIds.
    void fleetFormation(const request::Fleet& fleet, Asker asker);
    // The flag is the negative one: true takes the ship out, false parks it.
    void parkShip(int shipId, bool isUnpark, Asker asker);
    void repairShipMaxHP(int shipId, Asker asker);
    void repairAllShips(int type, Asker asker);

    // Building and reinforcing
    void getDrawings(int drawingType, int subType, Asker asker);
    void buildShip(int drawingId, Asker asker);
    void getBuildingShips(Asker asker);
    void finishBuilding(int shipManufactureId, Asker asker);
    void getBuildingEquipment(int drawingType, int subType, Asker asker);
    void cancelBuild(int shipManufactureId, Asker asker);
    void getReinforceShipList(Asker asker);
    void reinforceShip(int shipId, int itemId, int itemType, int optionalNum, Asker asker);
    void rerollShip(int shipId, int optionalItem1, int optionalItem2, int optionalNum, Asker asker);
    void getReinforceEquipList(Asker asker);
    // Unlike reinforceShip, which begins with the ship, this begins with the piece of equipment
    // and has the ship and the position at the end. rerollEquip keeps the same order.
    void reinforceEquip(
        int equipmentId, int optionalItemId, int optionalNum, int shipId, int position, Asker asker);
    void rerollEquip(
        int equipmentId, int optionalItem, int optionalNum, int shipId, int position, Asker asker);

    // Ship equipment
    void equipShip(int shipId, int bowIconId, int bowGunId, int aftGunId, const std::string& spinnakerIds,
        const std::string& armorIds, const std::string& cannonIds, Asker asker);
    void getEquipShipInfo(int shipId, Asker asker);
    void getEquipableItems(int type, int isHeroEquip, Asker asker);
    void unloadShipEquipment(int uniqueId, Asker asker);
    void repairEquipment(int equipId, int useType, Asker asker);
    void getRepairEquipmentNeed(int equipId, Asker asker);

    // Ship skins
    void getShipMode(int shipId, Asker asker);
    void getShipModeList(Asker asker);
    void updateShipMode(int shipId, int modId, int type, Asker asker);
    void unlockShipMode(int modId, Asker asker);

    // Companions and cabins
    void getCompanies(Asker asker);
    void equipCompany(int id, int isCaptain, int headId, int clothesId, int weaponId, int accessId,
        int shoeId, Asker asker);
    void unlockCompany(int companyProtoId, int method, Asker asker);
    void getCompanionsStatus(Asker asker);
    void getShipCompanions(Asker asker);
    // The ship comes last here but first in unlockShipCabin, and both have a cabinNo in between.
    void setShipCompanions(int companionsId, int cabinNo, int isCaptain, int shipId, Asker asker);
    void unlockShipCabin(int shipId, int sid, int cabinNo, Asker asker);
    void completeCompanionTask(int taskId, int partId, int missionFailed, Asker asker);
    void companionRebirth(int companionId, int isCaptain, Asker asker);

    // Hero equipment and other players' ships
    void equipHero(int headId, int clothesId, int weaponId, int accessId, int shoeId, Asker asker);
    void getHeroEquip(int characterId, Asker asker);  // 0 is the player's own hero
    void getPlayerShipList(int characterId, Asker asker);
    // Wants the id of a ship, not of a character as the two before it do.
    void getPlayerEquipShipInfo(int shipId, Asker asker);

    // Sailing, ports and exploration
    bool getNextMapBlock(const request::Route& route, int days, Asker asker);  // false: nothing was sent
    void leaveCity(Asker asker);
    void reachCity(int currentX, int currentY, Asker asker);
    void getVisitedCities(Asker asker);
    void addSupply(int addAmount, Asker asker);
    void getSailInfo(Asker asker);
    void getCityStatus(int cityId, Asker asker);
    void getDiscoveredCities(Asker asker);
    void addDiscoveredCity(int cityId, Asker asker);
    void payLandingFee(Asker asker);
    // This and the next two take the same pair of ints, x before y.
    void salvage(int positionX, int positionY, Asker asker);
    void startSalvage(int positionX, int positionY, Asker asker);
    void getSalvageCondition(int positionX, int positionY, Asker asker);

    // Sea events and battles
    void triggerSeaEvent(int eventId, int propId, Asker asker);
    void triggerSeaEventWithProtect(int eventType, Asker asker);
    void finishSeaEvent(Asker asker);
    // eventId comes before forceFight, though the wire message in battle.cpp lists them the other
    // way round. version has 64 bits and must not be cut to an int on its way here.
    void engageInFight(
        int eventId, int forceFight, int64_t version, int fightType, int fightLevel, Asker asker);
    void startAutoFight(Asker asker);
    void forceFightStatus(Asker asker);
    // Five ships still go out. With a sixth no request leaves, so the asker must not count on an
    // answer to move on.
    void endFight(const request::FightReport& report, Asker asker);  // more than five ships: nothing is sent
    // A pointer, where endFight takes a reference, so that a caller without a fight to report can
    // pass nullptr.
    void cancelFight(int type, const request::FightReport* lastFight, Asker asker);
    void notifyBattleLog(int fightType, Asker asker);
    void saveFailedFight(Asker asker);
    void endFailedFightByNTicket(int useNTicket, int fightType, Asker asker);
    void getSoloTurns(int shipId1, int shipId2, Asker asker);

    // Pirates and looting
    void getPirateAttackInfo(Asker asker);
    void getAttackPirateInfo(int eventId, Asker asker);
    void getAttackPirateRankInfo(Asker asker);
    void getAttackPirateBossInfo(int eventId, Asker asker);
    void finalMyExploitScore(Asker asker);
    void findLootPlayer(Asker asker);
    void lootPlayer(Asker asker);
    void getLootPlayerLog(int attackFlag, int displayAllLog, Asker asker);
    void startRevengeOnLootPlayer(int logId, Asker asker);

    // Nation war
    void getCityPrepareStatus(Asker asker);
    void getEnemyNation(Asker asker);
    void addCityRepairPool(int64_t coins, Asker asker);
    void addCityAttackPool(int64_t coins, Asker asker);
    void getNationWarEntrance(int city, Asker asker);
    void getContributionRank(Asker asker);
    void getNationWarCityLost(Asker asker);
    void reachDepot(Asker asker);
    void reduceInNationWar(Asker asker);
    void applyStateWar(int nation, Asker asker);
    void startAttackCity(int cityId, Asker asker);
    void endAttackCity(int cityId, Asker asker);
    // This and the next three share one shape, an int and a 64-bit amount, but the int differs: a
    // nation here and for the depot, a type for the repair, a city for the attack.
    void warHiredArmy(int nation, int64_t coins, Asker asker);
    void buildcountryWarDepot(int nation, int64_t golds, Asker asker);
    void onWaringRepairDefense(int type, int64_t consume, Asker asker);
    void onWaringEnhanceAttack(int city, int64_t coins, Asker asker);
    void getMyNationWar(Asker asker);

    // City and palace
    void getCurrentCityData(Asker asker);
    void getPalaceInfo(Asker asker);
    void investCity(int64_t investCoin, Asker asker);
    void getCurrentInvestData(Asker asker);
    // Takes a list, so one request can ask about many cities, where getCityStatus and getCityTax
    // take one city each.
    void getAllCityTopInvestor(const Ids& cityIds, Asker asker);
    void getRankList(Asker asker);
    void getVoteList(Asker asker);
    void voteMayor(int candidateId, Asker asker);
    void changeDevDir(int newDevDirection, Asker asker);
    void getDevGoodsInfo(Asker asker);
    void provideDevGoods(int goodsIndex, int count, Asker asker);
    void getDevGoodsCount(int goodsIndex, Asker asker);
    void getFriendValue(int forCity, Asker asker);
    void getForceCity(int forceId, Asker asker);
    void getCityTax(int cityId, Asker asker);
    void setCityTax(int forceCid, int tax, Asker asker);

    // Tavern, captains and crew
    void getBarInfo(int refreshCaptain, Asker asker);
    void barConsume(int itemId, int actionCode, Asker asker);
    void treatBargirl(Asker asker);
    void giveBargirlGift(int itemId, int itemType, Asker asker);
    // An empty optional differs from 0: getIntelligence(0, std::nullopt, this) gives a type,
    // namely 0, and no param. Pass std::nullopt for what is not meant, not 0.
    void getIntelligence(std::optional<int> type, std::optional<int> param, Asker asker);
    void getCaptain(int index, Asker asker);
    void refreshCaptainList(int useGold, Asker asker);
    void getHiredCaptains(Asker asker);
    void fireCaptain(int captainId, Asker asker);
    void getAvailCrewNum(Asker asker);
    void getCrew(int count, int fastHire, Asker asker);
    void calFastHireCrew(Asker asker);
    void tarvenFireSailors(int fireCrewNum, Asker asker);
    void getTaskList(int refresh, Asker asker);
    // actionCode is a bare int, as in barConsume and handleEventTask, so the compiler does not
    // catch a code that belongs to one of the others.
    void handleTask(int taskId, int actionCode, Asker asker);
    void getAllTreasureMaps(Asker asker);
    void unlockTreasureMap(int id, int useGold, Asker asker);

    // Tasks and story
    void getUserTasks(Asker asker);
    void getMainTask(Asker asker);
    void completeMainTask(int partId, Asker asker);
    void getMainTaskReward(Asker asker);
    void getMainTaskStatusInfo(Asker asker);
    void getEventTaskList(Asker asker);
    void handleEventTask(int taskId, int actionCode, Asker asker);
    void getNpcScore(const Ids& npcIds, Asker asker);
    void getPretaskItems(Asker asker);
    void completeSecondaryTask(Asker asker);
    void getSecondaryTaskReward(Asker asker);
    void completeDialogs(int dialogId, Asker asker);
    // coins is an int here, while the guild bank and the war pools count in int64_t; check a
    // larger sum before it is narrowed on the way in.
    void deductCoins(int coins, Asker asker);
    void setMainTaskStatus(const std::string& shipName, int status, Asker asker);

    // Mail
    void checkMailBox();  // the poll; rests while the app is in the background
    void getMailList(Asker asker);
    // A Mail starts with empty texts and all numbers 0, so set only what is to be sent. Gold and
    // coins have 64 bits, attachAmount is an int.
    void sendMail(const request::Mail& mail, Asker asker);
    // The general form; MailAction has one value for each of the five calls that follow. erase (3)
    // is not toDustbin (2): restore (4) speaks of mail in the dustbin.
    void markMailStatus(const Ids& mailIds, MailAction action, Asker asker);
    void markMailAsRead(const Ids& mailIds, Asker asker);
    void moveMailToDustbin(const Ids& mailIds, Asker asker);
    void deleteMail(const Ids& mailIds, Asker asker);
    void restoreMailFromDustbin(const Ids& mailIds, Asker asker);
    void fetchAttachmentFromMail(const Ids& mailIds, Asker asker);
    // Takes a single mail, not a list as the five before it.
    void takeAllAttachment(int mailId, Asker asker);

    // Guild
    void getGuildList(Asker asker);
    void getSearchGuildList(const std::string& keyword, Asker asker);
    void getGuildDetails(int guildId, Asker asker);
    void getMyGuildDetails(Asker asker);
    void testCreateNewGuild(Asker asker);
    void createNewGuild(
        const std::string& guildName, int guildIconIdx, const std::string& guildIntro, Asker asker);
    void joinGuildRequest(int guildId, Asker asker);
    void getApplyInfo(Asker asker);
    // accept comes first here but second in dealWithInvitation. To accept invitation 57 the call
    // is dealWithInvitation(57, 1, this); in the order used here it would refer to invitation 1.
    void dealWithGuildJoin(int accept, int joinId, int characterId, int guildId, Asker asker);
    void inviteUserToGuild(int cid, Asker asker);
    void getInvitationList(Asker asker);
    void dealWithInvitation(int invitationId, int accept, Asker asker);
    void changeGuildIntro(const std::string& newIntro, Asker asker);
    void changeGuildAnnouncement(int guildId, const std::string& newAnnouncement, Asker asker);
    void expandGuildCapacity(Asker asker);
    void getGuildMemberPermission(Asker asker);
    // All five rights of a MemberRights start as false, so an entry with only the characterId set
    // states that the member has none. To change one right, fill in the others from what the
    // member has now.
    void setGuildMemberPermission(const std::vector<request::MemberRights>& members, Asker asker);
    void removeGuildMember(int guildId, int memberCharacterId, Asker asker);
    void exitFromGuild(Asker asker);
    void dismissGuild(Asker asker);

    // Friends and other players
    void getFriendsList(Asker asker);
    void getFriendsReqList(Asker asker);
    // FriendAction is an enum class, so a bare number does not compile. Its first value, add, is
    // 0: an action left at FriendAction{} is a request to add.
    void friendsOperation(int characterId, FriendAction action, Asker asker);
    void searchUserByName(const std::string& heroName, Asker asker);
    void getUserInfoById(int cid, Asker asker);
    void getLeaderboard(int64_t byCoins, Asker asker);
    void getBlackList(Asker asker);

    // Skills, proficiencies and profile
    void getSkillsDetails(Asker asker);
    void addSkillPoint(int skillId, int points, Asker asker);
    void resetSkillPoints(Asker asker);
    void getHeroPositiveSkillList(Asker asker);
    void getSelectedPositiveSkills(Asker asker);
    // The slot comes first and the skill second, whereas addSkillPoint begins with the skill.
    void selectHeroPositiveSkill(int slotIndex, int skillId, Asker asker);
    void getProficiencyValues(Asker asker);
    void getProficiencyBook(int proficiencyId, Asker asker);
    void addProficiency(int proficiencyId, int count, Asker asker);
    void getPersonalInfo(Asker asker);
    void setBioInfo(const std::string& bio, Asker asker);
    void useSudanMask(int64_t sudanMaskId, Asker asker);

    // Rewards, activities and invitations
    void getDailyReward(bool isClaim, Asker asker);
    void getDailyActivitiesReward(int rewardType, Asker asker);
    void getEmailVerifiedInfo(Asker asker);
    void getEmailVerifiedReward(Asker asker);
    void getActivitiesProps(Asker asker);
    void getActivitiesGiftInfo(Asker asker);
    void getActivitiesPrayInfo(Asker asker);
    void getPray(int idx, Asker asker);
    void sendActivitiesGift(int recipientsCid, Asker asker);
    void obtainLottoMessage(Asker asker);
    void getInviteBonus(Asker asker);

    // Support and service
    // Also without a session.
    void sendCustomServiceInfo(int type, const std::string& info, const std::string& email, Asker asker);
    // Each Selection has its own dataVersion and choices, so one call can answer several versions:
    // {{12, {1, 3}}, {13, {2}}} gives choices 1 and 3 for version 12 and choice 2 for version 13.
    void updateDataVersion(const std::vector<request::Selection>& selections, Asker asker);
    void funcForTest(Asker asker);
};
