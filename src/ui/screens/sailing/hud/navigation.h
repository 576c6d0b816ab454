// The buttons that lead from the sea to the rest of the game, stop the ship or close a view.
#pragma once
#include "ui/screens/sailing/hud/hud_part.h"

class Navigation : public HudPart {
public:
    explicit Navigation(UISailHUD& hud);

private:
    static const ButtonTable<Navigation> buttons;

    void openCharacter();
    void openOverTheSea(void (*open)());
    void stop();
    void openMap();
    void closeTopView();
    void closeAndSailOn();
    void switchHelp();
};

// The character centre, which comes back to the sea. On a route it asks first.
void leaveForCharacter(UISailHUD& hud, UISailManage& sea);
