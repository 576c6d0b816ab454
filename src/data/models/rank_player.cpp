/*
 * Copies one leaderboard record; the values must follow RankPlayerDetail's field order.
 */
#include "data/models/rank_player.h"

#include "wire/shared.h"

RankPlayerDetail RankPlayerDetail::from(const wire::RankPlayer& player) {
    return {player.cid, player.name, player.nation, player.level, player.score};
}
