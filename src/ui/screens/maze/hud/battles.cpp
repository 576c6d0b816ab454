/*
 * Carries a round's result into the party's data and moves the HUD out of the way and back. When a
 * round ends, the hit points are written first, then the HUD returns, and then the outcome is
 * shown. Closing a won one leads to GotoLWHUD, which asks for the confirmation; a lost one leads
 * to the end of the expedition, with inBattle still set.
 */
#include "ui/screens/maze/hud/battles.h"

#include "data/models/land_warrior.h"
#include "game/maze/events.h"
#include "game/maze/scene_mgr.h"
#include "net/requests/maze.h"
#include "ui/screens/maze/endings.h"
#include "ui/screens/maze/windows.h"
#include "wire/maze.h"

static void setTeamHp(int hp) {
    party().teamHp = std::min(hp, party().teamMaxHp);
    NREventManager::PushEvent(EVT_MAZE_MAIN_HP_CHANGED);
}

void MazeBattles::GotoBattle() {
    constexpr int HUD_LEAVES = 2023;
    inBattle = true;
    request::SendReportMazeStatus();
    PlayAnimWithID(HUD_LEAVES);
}

// The fallen get up again.
void MazeBattles::OnBattleWin() {
    for (int slot = LandWarriorData::LEADER_SLOT; slot <= LandWarriorData::LAST_SLOT; ++slot) {
        // Positions in the round count from one less than the slots: slot 2 stands at position 1.
        // A slot without a role keeps its old hit points.
        const LWRoundRole* role = maze().roundRunner().GetRoleByPosID(slot - 1, true);
        if (!role) continue;
        if (slot == LandWarriorData::LEADER_SLOT) setTeamHp(std::max(role->hp, 1));
        party().SetMemberDataHp(slot, std::max(role->hp, 1));
    }
    bringHudBack([this] { showBattleOutcome(true, whileOpen([this] { GotoLWHUD(); })); });
}

void MazeBattles::OnBattleDefeated() {
    setTeamHp(0);
    for (int slot = LandWarriorData::LEADER_SLOT + 1; slot <= LandWarriorData::LAST_SLOT; ++slot)
        party().SetMemberDataHp(slot, 0);
    bringHudBack([] { showBattleOutcome(false, [] { endExpedition(ExpeditionEnd::defeated); }); });
}

void MazeBattles::bringHudBack(std::function<void()> outcome) {
    constexpr int MAZE_MUSIC = 501, HUD_RETURNS = 2001;
    audio().PlayBGMWithID(MAZE_MUSIC);
    PlayAnimWithID(HUD_RETURNS, std::move(outcome));
}

void MazeBattles::GotoLWHUD() {
    // Cleared here and not at the victory, so that the HUD's clock stands still while the outcome
    // is read.
    inBattle = false;
    request::SendMazeBattleConfirm(insistently(silently(&window)));
    maze().roundRunner().FinishRound();
}

// The treasure's key may be among them.
void MazeBattles::spoilsTold() {
    request::SendCheckMazeTreasureOpenState(insistently(silently(&window)));
    request::SendReportMazeStatus();
}

const ReplyTable<MazeBattles> MazeBattles::replies = {
    on<wire::MazeBattleConfirmResult>(&MazeBattles::spoilsTold, &MazeBattles::spoilsTold),
};

const EventTable<MazeBattles> MazeBattles::events = {
    {EVT_MAZE_ROUND_START, &MazeBattles::GotoBattle},
    {EVT_MAZE_BATTLE_WON, &MazeBattles::OnBattleWin},
    {EVT_MAZE_BATTLE_LOST, &MazeBattles::OnBattleDefeated},
};
