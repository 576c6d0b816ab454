// Expeditions on land.
#pragma once
#include <cstdint>
#include <optional>

#include "net/requests/asker.h"

namespace request {

// Preparing. The last two tell what the maze's model holds of party and bag.
void SendGetExploreTeam(Asker asker = {});
void SendStartMazeExplore(int type, int id, std::optional<int64_t> extraId, Asker asker = {});
void SendUpdateExploreTeam(Asker asker = {});
void SendMoveItemToMazeBag(Asker asker = {});

// In the maze
void SendListMazeBag(Asker asker = {});
void SendUseItemInMaze(int itemId, int itemType, int amount, Asker asker = {});
void SendDropItemInMaze(int itemId, int itemType, int amount, Asker asker = {});
void SendLWBattleRound(int monsterWaveId, Asker asker = {});
void SendMazeBattleConfirm(Asker asker);
void SendMazeOpenChest(int chestId, Asker asker = {});
void SendCheckMazeTreasureOpenState(Asker asker);
void SendMazeOpenTreasure(Asker asker = {});
void SendMazeNpcExchangeItem(int exchangeId, int optionId, Asker asker = {});
void SendMazeBuffChange(int buffId, bool isGained);
void SendReportMazeStatus();
void SendEndMazeExplore();

// Notes and the bookmark
void SendGetMazeList(Asker asker = {});
void SendGetUnlockMazeNote(int64_t itemId, Asker asker = {});
void SendSetMazePos(int id, int x, int y, Asker asker = {});
void SendGetMazePos(int id, Asker asker = {});

}  // namespace request
