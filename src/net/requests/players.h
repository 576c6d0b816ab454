// Friends and other players.
#pragma once
#include <cstdint>
#include <string>

#include "net/requests/asker.h"

// The values are written out because friendsOperation sends them as numbers. Reordering the names
// is harmless, but changing a number changes what the server is asked to do.
enum class FriendAction { add = 0, remove = 1, block = 2, accept = 3, refuse = 4, unblock = 5 };

namespace request {

void getFriendsList(Asker asker);
void getFriendsReqList(Asker asker);
void getBlackList(Asker asker);
void friendsOperation(int characterId, FriendAction action, Asker asker);
void searchUserByName(const std::string& heroName, Asker asker);
void getUserInfoById(int cid, Asker asker);
void getPlayerShipList(int characterId, Asker asker);
void getPlayerEquipShipInfo(int shipId, Asker asker);
void sendActivitiesGift(int recipientsCid, Asker asker);

// Rankings
void GetRankingInfo(int type, Asker asker = {});
// byCoins is a 64-bit number passed on as given, not a bool.
void getLeaderboard(int64_t byCoins, Asker asker);

}  // namespace request
