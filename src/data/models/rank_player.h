/*
 * Holds a leaderboard row with its own copy of the name, independent of the reply.
 */
#pragma once
#include <cstdint>
#include <string>

namespace wire {
struct RankPlayer;
}

// A row of a leaderboard.
struct RankPlayerDetail {
    int cid = 0;
    std::string name;
    int nation = 0;
    int64_t level = 0;
    int64_t score = 0;

    static RankPlayerDetail from(const wire::RankPlayer& player);
};
