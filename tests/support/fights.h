// Fights for tests, as json. A ship is sturdy, manned and unarmed unless its own members say otherwise.
//
//     fightOf({ship(cannons(2, 100))}, {ship(R"("sailorNum": 5)")}, R"("fightType": 3)")
#pragma once
#include <string>
#include <vector>

#include "support/wire_json.h"
#include "wire/battle.h"

namespace fights {

// Of two members with one name, the first counts.
inline std::string before(const std::string& members, const std::string& defaults) {
    return members.empty() ? defaults : members + ", " + defaults;
}

inline std::string ship(const std::string& members = "") {
    return before(members, R"("sid": 1, "sailorNum": 100, "maxSailorNum": 120, "max_hp": 1000,
        "current_max_hp": 1000, "current_hp": 1000, "speed": 60, "steer_speed": 60, "model_modify": 100)");
}

inline std::string cannons(int count, int attack, int range = 3) {
    std::string list;
    for (int i = 0; i < count; ++i)
        list += std::string(i ? "," : "") + R"({"iid": 11, "attack": )" + std::to_string(attack) +
                R"(, "range": )" + std::to_string(range) + "}";
    return R"("cannons": [)" + list + "]";
}

// For a captain who is no beginner. The ships get the ids from 71 and from 91 on.
inline wire::Owned<wire::EngageInFightResult> fightOf(const std::vector<std::string>& mine,
    const std::vector<std::string>& theirs, const std::string& members = "") {
    const auto listOf = [](const std::vector<std::string>& ships, size_t firstId) {
        std::string list;
        for (size_t i = 0; i < ships.size(); ++i)
            list += (i ? ",{" : "{") + ships[i] + R"(, "shipId": )" + std::to_string(firstId + i) +
                    R"(, "position": )" + std::to_string(i) + "}";
        return "[" + list + "]";
    };
    const std::string fight = R"("npcId": 2, "userLv": 20, "morale": 2500, "npcMorale": 2500, "myships": )" +
                              listOf(mine, 71) + R"(, "enemyships": )" + listOf(theirs, 91);
    return messageOf<wire::EngageInFightResult>("{" + before(members, fight) + "}");
}

}  // namespace fights
