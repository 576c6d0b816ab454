// The tavern: food, crew, captains, side tasks, news and dice.
#pragma once
#include <cstdint>
#include <optional>

#include "net/requests/asker.h"

namespace request {

void getBarInfo(int refreshCaptain, Asker asker);
// The item comes first here. The compiler can't tell the two ints apart, so check the order at
// each call.
void barConsume(int itemId, int actionCode, Asker asker);
void treatBargirl(Asker asker);
void giveBargirlGift(int itemId, int itemType, Asker asker);
// Pass std::nullopt to leave a number out. A 0 counts as given and is marked as present.
void getIntelligence(std::optional<int> type, std::optional<int> param, Asker asker);
void getAllTreasureMaps(Asker asker);
void unlockTreasureMap(int id, int useGold, Asker asker);

// Captains
void getCaptain(int index, Asker asker);
// useGold is an int that goes out unchanged, so a caller with a bool relies on its conversion to 0
// or 1.
void refreshCaptainList(int useGold, Asker asker);
void getHiredCaptains(Asker asker);
void fireCaptain(int captainId, Asker asker);

// Crew
void getAvailCrewNum(Asker asker);
void getCrew(int count, int fastHire, Asker asker);
void calFastHireCrew(Asker asker);
void tarvenFireSailors(int fireCrewNum, Asker asker);

// Side tasks
void getTaskList(int refresh, Asker asker);
void handleTask(int taskId, int actionCode, Asker asker);

// Dice
void GetPlayDiceDetail(int64_t betType, int64_t betNum, int diceNum, Asker asker = {});
// The dice calls may go without an asker, unlike the rest of this header.
void GetDiceResult(Asker asker = {});
void GetDiceWinsResult(Asker asker = {});

}  // namespace request
