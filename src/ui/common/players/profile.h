// What a player shows of himself, on his card and in the window that the leaderboards open.
#pragma once
#include <cstdint>
#include <string>

class Widget;

struct PlayerProfile {
    std::string name, bio, guildName;
    int icon = 0, level = 0, guildIcon = 0;  // the last is 0 without a guild
    int64_t fame = 0, onlineSecs = 0;
    bool canInvite = false;

    // Of the server's reply, or of the model that keeps it.
    static PlayerProfile of(const auto& player) {
        return {player.heroName, player.bio, player.guildName, player.icon, player.level, player.guildIcon,
            player.fame, player.onlineSecs, bool(player.canInvite)};
    }

    void show(Widget* view) const;
};
