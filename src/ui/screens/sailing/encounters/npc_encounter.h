// A meeting with an NPC's fleet, from the request to its end: a look at it, the panel before the fight, and
// then the battle, a fight that the server settles, or a way out. The sea is held all the while.
#pragma once
#include "ui/screens/sailing/encounters/encounter_rules.h"
#include "ui/screens/sailing/hud/hud_part.h"

namespace wire {
struct CancelFightResult;
struct EndFightResult;
struct EngageInFightResult;
}  // namespace wire

class NpcEncounter : public HudPart {
public:
    explicit NpcEncounter(UISailHUD& hud);

    void approach(int eventId);          // by the player's choice
    void meet(const NRSeaEvent& event);  // within its reach
    void takeUpOpenFight();              // that the last session left
    void closeViews();                   // and forgets the fight

private:
    static const ButtonTable<NpcEncounter> buttons;
    static const ReplyTable<NpcEncounter> replies;

    FightExit m_fightExitKind = FightExit::cancel;
    wire::Owned<wire::EngageInFightResult> m_engageResult;  // while one of the two views is open

    bool isForced() const { return m_fightExitKind != FightExit::cancel; }

    void engage(int eventId, FightExit exit);
    void engaged(const wire::EngageInFightResult& fight);
    void notEngaged(int code);
    void flushBattleVS();
    void showDefeatRule(Widget* view);
    void explainDefeatRule(Widget& button);

    void leave();
    void callOff();
    void calledOff(const wire::CancelFightResult& result);
    void notCalledOff(int code);

    void startBattle();
    void InitBattleWithLoading();
    void fightAutomatically();
    void automaticFightBegun();
    void fightEnded(const wire::EndFightResult& result);
    void autofightevent(const wire::EndFightResult& result);
};
