/*
 * Copies the replies of a dice game into gameState, first the throw, then the stake and the wins.
 * A failed reply leaves the earlier values standing.
 */
#include "data/models/gamble.h"

#include "data/models/reading.h"
#include "wire/tavern.h"

void GambleDetailData::ParsePlayDiceDetail(const wire::PlayDiceResult& reply) {
    if (reply.failed) return;
    gameState.girlDice = collect(reply.girl_dices, reply.n_girl_dices);
    gameState.playerDice = collect(reply.player_dices, reply.n_player_dices);
    gameState.girlPoints = reply.girl_point;
    gameState.playerPoints = reply.player_point;
}

void GambleDetailData::ParseComfirmDiceResult(const wire::ConfirmDiceResult& reply) {
    if (reply.failed) return;
    const Stake stake = Stake(reply.bet_type);
    // Just the field of the stake played is written, so the other keeps the change of an earlier
    // game; lastBetType tells which is current.
    if (stake == Stake::coins || stake == Stake::sailorCoins) {
        gameState.lastBetType = stake;
        (stake == Stake::coins ? gameState.coinChange : gameState.sailorCoinChange) = reply.bet_change;
    }
    gameState.barGirlPrestige = reply.add_bargirl_prestige;
    gameState.wins = reply.wins;
}

void GambleDetailData::ParseGetDiceWinsResult(const wire::GetDiceWinsResult& reply) {
    if (!reply.failed) gameState.wins = reply.wins;
}
