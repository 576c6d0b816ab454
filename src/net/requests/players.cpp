/*
 * Sends the requests about friends, other players and rankings, each filled from its parameters
 * and dropped when there is no session.
 */
#include "net/requests/players.h"

#include "net/requests/send.h"
#include "wire/players.h"

void request::getFriendsList(Asker asker) {
    send(wire::GetFriendsList{}, asker);
}

void request::getFriendsReqList(Asker asker) {
    send(wire::GetFriendsReqList{}, asker);
}

void request::getBlackList(Asker asker) {
    send(wire::GetBlackList{}, asker);
}

void request::friendsOperation(int characterId, FriendAction action, Asker asker) {
    // The enum's number is what travels: FriendAction::block goes out as actionCode 2.
    send(wire::FriendsOperation{.actionCode = int(action), .characterId = characterId}, asker);
}

void request::searchUserByName(const std::string& heroName, Asker asker) {
    // The message borrows the characters of heroName, so the string must stay alive and unchanged
    // until send returns. Text after an embedded null character would be lost to a reader of the C
    // string.
    send(wire::SearchUserByName{.heroName = heroName.c_str()}, asker);
}

void request::getUserInfoById(int cid, Asker asker) {
    send(wire::GetUserInfoById{.cid = cid}, asker);
}

void request::getPlayerShipList(int characterId, Asker asker) {
    send(wire::GetPlayerShipList{.character_id = characterId}, asker);
}

// Takes the id of a ship, whereas getPlayerShipList takes that of a character.
void request::getPlayerEquipShipInfo(int shipId, Asker asker) {
    send(wire::GetPlayerEquipShipInfo{.shipId = shipId}, asker);
}

void request::sendActivitiesGift(int recipientsCid, Asker asker) {
    send(wire::SendActivitiesGift{.recipientsCid = recipientsCid}, asker);
}

void request::GetRankingInfo(int type, Asker asker) {
    send(wire::GetRanking{.type = type}, asker);
}

void request::getLeaderboard(int64_t byCoins, Asker asker) {
    send(wire::GetLeaderboard{.byCoins = byCoins}, asker);
}
