// A place on a leaderboard, as its rows and the panel of the player's own place show it.
#pragma once
#include <map>
#include <span>

#include "data/models/rank_player.h"

class Widget;
struct SDRanking;

inline constexpr int LAST_PERIOD = 100;  // added to a board's kind, it names the period before

std::map<int, int> GetRankOrderByLevel();  // the enabled boards: their ids by priority, which is their kind
const SDRanking& boardOfKind(int kind);    // the empty row when none is enabled for it

// Places count from 1.
void showRankRow(Widget* row, const SDRanking& board, const RankPlayerDetail& player, int place);
void InitMyRankInfo(Widget* panel, const SDRanking& board, std::span<const RankPlayerDetail> players);
