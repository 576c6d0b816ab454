// The HUD makes way for a battle, takes its outcome into the team, and confirms a won one to the server.
#pragma once
#include "ui/framework/replies.h"
#include "ui/screens/maze/hud/part.h"

class MazeBattles : public MazeHudPart {
public:
    explicit MazeBattles(IUIBase& hud) : MazeHudPart(hud) { use(replies, events); }

    bool isInBattle() const { return inBattle; }  // until the player has closed its outcome

private:
    static const ReplyTable<MazeBattles> replies;
    static const EventTable<MazeBattles> events;

    bool inBattle = false;

    void GotoBattle();
    void OnBattleWin();
    void OnBattleDefeated();
    void bringHudBack(std::function<void()> outcome);
    void GotoLWHUD();
    void spoilsTold();
};
