// The card of another player, as the newer windows show it, and the last change to the friends list. Its
// receiver announces both.
#pragma once
#include <cstdint>
#include <string>

#include "data/models/global_data.h"
#include "net/proto/message.h"

class UserInfoData : public GlobalData, public SingletonPtr2<UserInfoData> {
public:
    bool isNewUI = false;  // a newer window has asked for the card; the older screens read the reply

    int userCid = 0;
    std::string heroName, bio;
    int level = 0;
    int64_t fame = 0;
    int icon = 0;
    int nation = 0;
    std::string guildName;
    int guildIcon = 0;
    int64_t onlineSecs = 0;
    int relationStatus = 0;
    int myGuildId = 0;
    bool canInvite = false;

    int actionCode = 0;
    int characterId = 0;
    std::string characterName;

    void ParseUserInfoDataByGetUserInfoByIdResult(const wire::GetUserInfoByIdResult& reply);
    void ParseUserInfoDataByFriendsOperationResult(const wire::FriendsOperationResult& reply);

    void OnLogoutClear() override { isNewUI = false; }
};
