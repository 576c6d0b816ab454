// A concern of the maze's HUD. Each plays its animations by itself: were they the window's, a trap's flash
// would cut short the one whose end brings a battle's outcome.
#pragma once
#include "ui/screens/maze/maze_window.h"

class MazeHudPart : public WindowPart {
protected:
    using WindowPart::WindowPart;

    void PlayAnimWithID(int id, std::function<void()> ended = nullptr);  // in place of the part's last one

private:
    RefPtr<IUIBaseCCSTimeline> animation;
};
