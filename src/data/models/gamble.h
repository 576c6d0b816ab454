// The game of dice against the bar girl. The stake changes hands when the game is confirmed.
#pragma once
#include <cstdint>
#include <vector>

#include "data/models/global_data.h"

namespace wire {
struct ConfirmDiceResult;
struct GetDiceWinsResult;
struct PlayDiceResult;
}  // namespace wire

enum class Stake : int { none = 0, coins = 1, sailorCoins = 2 };

struct DiceGameState {
    // The last throw.
    std::vector<int> girlDice, playerDice;
    int girlPoints = 0, playerPoints = 0;

    // The last confirmed game.
    Stake lastBetType = Stake::none;
    int64_t coinChange = 0, sailorCoinChange = 0;
    int barGirlPrestige = 0;
    int wins = 0;
};

class GambleDetailData : public PlayerData<GambleDetailData> {
public:
    DiceGameState gameState;

    void ParsePlayDiceDetail(const wire::PlayDiceResult& reply);
    void ParseComfirmDiceResult(const wire::ConfirmDiceResult& reply);
    void ParseGetDiceWinsResult(const wire::GetDiceWinsResult& reply);
};
