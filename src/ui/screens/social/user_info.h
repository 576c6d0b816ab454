// The profile of a player on a leaderboard, from which he can be invited into the guild.
#pragma once

namespace wire {
struct GetUserInfoByIdResult;
}

void openUserInfo(const wire::GetUserInfoByIdResult& player);
