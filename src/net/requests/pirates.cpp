/*
 * Sends the requests about pirates and looting, each as one wire message that goes nowhere without
 * a session.
 */
#include "net/requests/pirates.h"

#include "net/requests/send.h"
#include "wire/pirates.h"

void request::getPirateAttackInfo(Asker asker) {
    send(wire::GetPirateAttackInfo{}, asker);
}

void request::getAttackPirateInfo(int eventId, Asker asker) {
    send(wire::GetAttackPirateInfo{.eventId = eventId}, asker);
}

void request::getAttackPirateRankInfo(Asker asker) {
    send(wire::GetAttackPirateRankInfo{}, asker);
}

// Takes an event id as getAttackPirateInfo does, but asks with a message of its own; the rank
// request names no event.
void request::getAttackPirateBossInfo(int eventId, Asker asker) {
    send(wire::GetAttackPirateBossInfo{.eventId = eventId}, asker);
}

void request::finalMyExploitScore(Asker asker) {
    send(wire::FinalMyExploitScore{}, asker);
}

void request::findLootPlayer(Asker asker) {
    send(wire::FindLootPlayer{}, asker);
}

void request::lootPlayer(Asker asker) {
    send(wire::LootPlayer{}, asker);
}

// Both flags are plain ints and are forwarded as they are, not reduced to 0 or 1.
void request::getLootPlayerLog(int attackFlag, int displayAllLog, Asker asker) {
    send(wire::GetLootPlayerLog{.attackFlag = attackFlag, .displayAllLog = displayAllLog}, asker);
}

void request::startRevengeOnLootPlayer(int logId, Asker asker) {
    send(wire::StartRevengeOnLootPlayer{.logId = logId}, asker);
}
