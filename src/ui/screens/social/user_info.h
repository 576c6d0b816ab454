// The profile of a player on a leaderboard, from which he can be invited into the guild.
#pragma once
#include "net/proto/message.h"

void openUserInfo(const wire::GetUserInfoByIdResult& player);
