// The base of the windows of an expedition.
#pragma once
#include "data/models/land_warrior.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

inline LandWarriorData& party() {
    return LandWarriorData::getInstance();
}

class MazeWindow : public IUIBase {
protected:
    // An animation, and the member function that follows it.
    template <class Self>
    void playThen(int animation, void (Self::*next)()) {
        PlayAnimWithID(animation, [this, next](int, int) { (static_cast<Self*>(this)->*next)(); });
    }
};

// Attack, defence and hit points, in a row of the team or of the candidates.
void showMemberValues(Widget* row, int attack, int defence, int hp);
