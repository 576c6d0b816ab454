// Another player as the lists of friends, of requests, of guild members and of a search have him.
#pragma once
#include <span>
#include <string>
#include <vector>

#include "ui/common/players/card.h"

namespace wire {
struct FriendsDefine;
}

class Widget;

struct PlayerRow {
    int cid = 0;
    std::string name;
    int level = 0, icon = 0, nation = 0;
    bool isOnline = false;
    Relation relation = Relation::stranger;  // told only by a search

    static std::vector<PlayerRow> allOf(std::span<wire::FriendsDefine* const> players);

    void show(Widget* row) const;  // "image_head", "image_flag", "label_player_name" and "label_lv"
};
