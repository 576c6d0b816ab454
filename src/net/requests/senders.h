// What the newer windows and the models ask of the game server: one static function a request. The answers go
// to the receivers, which fill the models, so the asker may be left out. Each sender knows whether the
// loading window waits for it; silently() overrules that. Without a session nothing is sent. The bodies are
// in senders/, one file for each area. What builders.h asks is not here: each request has one function.
#pragma once
#include <optional>

#include "net/requests/arguments.h"
#include "net/requests/asker.h"

class NRMsgFunc1 {
public:
    // The account. The first three need no session; the password becomes the key of the link.
    static void SendUserEmailLogin(const std::string& email, const std::string& password, Asker asker = {});
    static void SendRegisterUser(const std::string& email, const std::string& password, Asker asker = {});
    static void SendTokenLogin(const std::string& email, const std::string& token, Asker asker = {});
    static void SendInsertUserName(const std::string& userName, int gender, int iconIdx, Asker asker = {});
    static void SendCreateCharacter(int companionType, int nationIdx, Asker asker = {});
    static void SendCheckDeleteCharactersNum(Asker asker = {});
    static void SendDeleteUser(int deleteAccount, Asker asker = {});
    static void GetRandomNation(Asker asker = {});

    // City, configuration, money and automatic trade
    static void SendFetchGlobalConfig(Asker asker = {});
    static void SendAutoTradeRequest(
        int crewNum, int cityIndex, int cityCount, int allowTrade, Asker asker = {});
    static void SendSetAutoTradeStatus(int status, Asker asker = {});
    static void SendGetMyMoney(Asker asker = {});

    // Tasks, rankings and dice
    static void GetRankingInfo(int type, Asker asker = {});
    static void GetPlayDiceDetail(int64_t betType, int64_t betNum, int diceNum, Asker asker = {});
    static void GetDiceResult(Asker asker = {});
    static void GetDiceWinsResult(Asker asker = {});

    // Other players, and reports to the server
    static void ReportNewPlayerAction(int action, const std::string& param, Asker asker = {});
    static void SlowNetWorkReport(int action, int average, int peak, Asker asker = {});

    // Exploring, the holiday sale, skills and landscapes
    static void GetSeaSearch(int positionX, int positionY, Asker asker = {});
    static void GetGeography(int positionX, int positionY, Asker asker = {});
    static void GetNewSalvage(int positionX, int positionY, Asker asker = {});
    static void GetHolidaySaleData(Asker asker = {});
    static void GetBuyHolidaySaleItemData(int uniqueId, Asker asker = {});
    static void GetPlayerSkillProficiencyResult(Asker asker = {});
    static void TrainSkillPro(int skillId, int num, Asker asker = {});
    static void GetAllLandscapeInfo(Asker asker = {});

    // Name check and keep-alive
    static void SendCheckNickName(const std::string& name, Asker asker = {});  // needs no session
    static void SendPing();                                                    // needs no session

    // Preparing for the maze, and its bag
    static void SendGetExploreTeam(Asker asker = {});
    static void SendStartMazeExplore(int type, int id, std::optional<int64_t> extraId, Asker asker = {});
    static void SendListMazeBag(Asker asker = {});
    static void SendUseItemInMaze(int itemId, int itemType, int amount, Asker asker = {});
    static void SendDropItemInMaze(int itemId, int itemType, int amount, Asker asker = {});

    // Ships and their equipment
    static void SendGetAllRepairEquipmentNeed(const Ids& equipIds, Asker asker = {});
    static void SendGetWrecks(Asker asker = {});
    static void SendRepairAllEquipment(const Ids& equipIds, Asker asker = {});

    // In the maze
    static void SendLWBattleRound(int monsterWaveId, Asker asker = {});
    static void SendMazeOpenChest(int chestId, Asker asker = {});
    static void SendMazeBattleConfirm(Asker asker = {});
    static void SendCheckMazeTreasureOpenState(Asker asker = {});
    static void SendMazeOpenTreasure(Asker asker = {});
    static void SendMazeNpcExchangeItem(int exchangeId, int optionId, bool loading, Asker asker = {});
    static void SendMazeBuffChange(int buffId, bool isGained, Asker asker = {});
    static void SendEndMazeExplore(Asker asker = {});

    // Events and races
    static void SendGetEventStatus(bool loading, Asker asker = {});
    static void SendGetRacingStatus(bool loading, Asker asker = {});
    static void SendGetRacingEventDetails(bool loading, Asker asker = {});
    static void SendStartRacingEvent(Asker asker = {});
    static void SendEndRacingEvent(Asker asker = {});
    static void SendGetRacingRanking(int type, int level, Asker asker = {});

    // Building, city events, change log and online rewards
    static void SendGetBuildRequire(int type, int itemId, Asker asker = {});
    static void SendGetCityCurrentEvent(int cityId, Asker asker = {});
    static void SendGetChangeLog(Asker asker = {});
    static void SendGetOnlineRewardList(Asker asker = {});
    static void SendClaimOnlineReward(int rewardId, Asker asker = {});

    // The union
    static void SendGetUnionScores(Asker asker = {});
    static void SendUpgradeUnionRank(int type, Asker asker = {});
    static void SendGetTitles(std::optional<int> targetCid, Asker asker = {});
    static void SendGetUnionShopList(int type, Asker asker = {});
    static void SendBuyFromUnionShop(int uniqueId, int type, int amount, Asker asker = {});
    static void SendSetTitle(int titleId, Asker asker = {});

    // Maze notes, bookmarks and wanted status
    static void SendGetMazeList(Asker asker = {});
    static void SendGetUnlockMazeNote(int64_t itemId, Asker asker = {});
    static void SendGetWantedStatus(int forceId, Asker asker = {});
    static void SendEngageInFightForTask(int npcId, Asker asker = {});
    static void SendSetMazePos(int id, int x, int y, Asker asker = {});
    static void SendGetMazePos(int id, Asker asker = {});

    // Mercenaries and disassembly
    static void SendGetNationWarMercenaryStatus(int forceId, Asker asker = {});
    static void SendSendMercenary(int cityId, int mercenaryNum, Asker asker = {});
    static void SendRecoverMercenary(int gold, Asker asker = {});
    static void SendDisassemBleWithShip(int shipUniqueId, int shipId, Asker asker = {});
    static void SendDisassemBleWithEquip(int uniqueId, int itemId, Asker asker = {});

    // The plantation of the current city
    static void SendBuyCityPlantation(Asker asker = {});
    static void SendUpgradeCityPlantation(Asker asker = {});
    static void SendGetCurPlantation(Asker asker = {});
    static void SendBuildCityPlantationBuilding(int buildingId, Asker asker = {});
    static void SendUpgradeCityPlantationBuilding(int buildingUniqueId, Asker asker = {});
    static void SendDestroyCityPlantationBuilding(int buildingUniqueId, Asker asker = {});
    static void SendStartPlantationBuilding(int buildingUniqueId, Asker asker = {});
    static void SendStopPlantationBuilding(int buildingUniqueId, Asker asker = {});
    static void SendGetPossiblePlantationBuildings(Asker asker = {});
    static void SendSpeedupBase(Asker asker = {});
    static void SendSpeedupBulding(int buildingUniqueId, Asker asker = {});

    // Upgrades
    static void SendGetShipUpgradeRequire(int shipId, Asker asker = {});
    static void SendShipUpgrade(int uniqueId, Asker asker = {});
    static void SendGetShipEquipUpgradeRequire(int itemId, Asker asker = {});
    static void SendShipEquipUpgrade(int uniqueId, Asker asker = {});

    // Recharge rewards and buying back
    static void SendGetRechargeRewardList(Asker asker = {});
    static void SendClaimRechargeReward(int claimId, Asker asker = {});
    static void SendGetEventRechargeRewardList(Asker asker = {});
    static void SendClaimEventRechargeReward(int claimId, Asker asker = {});
    static void SendGetUnionBuyBackList(int type, Asker asker = {});
    static void SendUnionBuyBack(int itemId, int itemAmount, int itemType, int type, Asker asker = {});

    // What the maze model holds of party and bag
    static void SendUpdateExploreTeam(Asker asker = {});
    static void SendMoveItemToMazeBag(Asker asker = {});
    static void SendReportMazeStatus(Asker asker = {});
};
