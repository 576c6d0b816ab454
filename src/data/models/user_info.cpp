/*
 * Copies another player's card and the latest friends operation from their replies, field by
 * field, without pushing an event.
 */
#include "data/models/user_info.h"

#include "app/util/data_utils.h"
#include "net/proto/wire.h"

// Overwrites the whole card, so nothing of the player shown before remains. isNewUI is not
// touched, since it tells who asked.
void UserInfoData::ParseUserInfoDataByGetUserInfoByIdResult(const wire::GetUserInfoByIdResult& reply) {
    userCid = reply.userCid;
    heroName = reply.heroName;
    bio = reply.bio;
    level = reply.level;
    fame = reply.fame;
    icon = reply.icon;
    nation = reply.nation;
    guildName = reply.guildName;
    guildIcon = reply.guildIcon;
    onlineSecs = reply.onlineSecs;
    relationStatus = reply.relationStatus;
    myGuildId = reply.myGuildId;
    canInvite = reply.canInvite;
}

void UserInfoData::ParseUserInfoDataByFriendsOperationResult(const wire::FriendsOperationResult& reply) {
    actionCode = reply.actionCode;
    characterId = reply.characterId;
    characterName = DataUtils::SafeString(reply.characterName);
}
