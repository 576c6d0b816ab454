// Pirates, and looting other players.
#pragma once
#include "net/requests/asker.h"

namespace request {

void getPirateAttackInfo(Asker asker);
void getAttackPirateInfo(int eventId, Asker asker);
void getAttackPirateRankInfo(Asker asker);
void getAttackPirateBossInfo(int eventId, Asker asker);
void finalMyExploitScore(Asker asker);

void findLootPlayer(Asker asker);
// Takes no target: neither this nor findLootPlayer names a player in its message.
void lootPlayer(Asker asker);
void getLootPlayerLog(int attackFlag, int displayAllLog, Asker asker);
// Expects the id of a log entry, not that of a player.
void startRevengeOnLootPlayer(int logId, Asker asker);

}  // namespace request
