// What a battle explains: every control in the tutorial's fight, the automatic battle and the flight in the
// first real one, and the flight again when the last ship is in danger.
#pragma once
#include "game/battle/battle.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/battle/battle_camera.h"

class BattleGuides : public ScreenPart {
public:
    BattleGuides(UIBasicLayer& hud, Widget* view, NavalBattle& battle, const BattleCamera& camera);

    // After the opening. True when there is something to explain, whose end starts the battle.
    bool introduce();
    void CheckPlayFleeWarning();
    void lockControls(bool locked);  // those that the tutorial has yet to explain

private:
    static const ButtonTable<BattleGuides> buttons;
    static const EventTable<BattleGuides> events;

    Widget* const view;
    NavalBattle& battle;
    const BattleCamera& camera;
    WeakPtr<Widget> m_pGuideWidget;  // unseen, over the enemy
    Hold m_pause;                    // until he has been explained
    bool m_bFleeWarningPlayed = false;

    void PlayShowGuideAutoBattle();
    void gotIt(Widget& button);
    void PlayHideGuideAutoBattle();
    void PlayGuideAutoBattleEnd();
    void PlayShowGuideFlee();
    void PlayHideGuideFlee();
    void PlayGuideEnd();

    void WarGuide();
    void WarGuideClickEnemyShipHint();
    void WarGuideClickEnemyShip();
    void nextStep(Widget& bubble);
    void awaitTouch(int step);
    void aideHasSpoken();
};

void playNoviceStory(UIBasicLayer& hud, int step);
