// The end of a battle: the report to the server, and all that follows from its answer, until the player is
// back at sea, in a port or at the pirates' event.
//
//     won                     report -> upload of the log -> notice of that -> result pages -> sea
//     time up, fled           report -> result pages -> sea
//     lost                    report -> result pages -> the trip home
//     lost, with a ransom     its offer -> paid: the trip home; refused: as lost
//     lost robbery            its settlement -> as lost
//     of a task               report -> the story, or as above
//     against pirates         report -> a panel of their own
#pragma once
#include "game/battle/battle.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct EndFailedFightByNTicketResult;
struct EndFightResult;
struct EngageInFightResult;
struct FinalMyExploitScoreResult;
struct GetAttackPirateInfoResult;
struct GetPirateAttackInfoResult;
struct SaveFailedFightResult;
}  // namespace wire

class FightEnding : public ScreenPart {
public:
    FightEnding(UIBasicLayer& hud, NavalBattle& battle, Point shipPos);

    void sendDataToServer();  // once, when the battle has ended

    bool hasBegun() const { return begun; }

private:
    static const ButtonTable<FightEnding> buttons, pirateButtons;
    static const ReplyTable<FightEnding> replies, pirateReplies;

    NavalBattle& battle;
    const Point shipPos;
    bool begun = false;
    wire::Owned<wire::EndFightResult> m_pEndFightResult;
    int m_nUploadRetries = 2;

    void report();
    void offerRansom(const wire::SaveFailedFightResult&);
    void payRansom();
    void refuseRansom();
    void settled(const wire::EndFailedFightByNTicketResult& result);
    void settlementRefused(int code);

    void fightEnded(const wire::EndFightResult& result);
    void takeResult(const wire::EndFightResult& result);
    void setShipEquipBroken();
    bool storyTakesOver(const wire::EndFightResult& result);
    void showOutcome();
    void upload();
    void onHttpRequestCompleted(const HttpResponse& response);
    void logRefused(int code);
    void onWin();
    void leaveResults();
    void openDialogFaild(int64_t cost);
    void tellAndLeave(const char* key);
    void leave();

    // pirate_ending.cpp
    void openViewPirateAttack();
    void openViewAttackPirate();
    void askForNextWave();
    void nextWave(const wire::EngageInFightResult& fight);
    void noNextWave(int code);
    void leaveWaves();
    void exploitsCounted(const wire::FinalMyExploitScoreResult& result);
    void exploitsRefused(int code);
    void askForSiege();
    void showDefence(const wire::GetPirateAttackInfoResult& info);
    void noDefence(int code);
    void showSiege(const wire::GetAttackPirateInfoResult& info);
    void noSiege(int code);
};

// From one battle straight into this one.
