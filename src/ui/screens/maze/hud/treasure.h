// The two announcements about the stage's treasure.
#pragma once
#include "ui/screens/maze/hud/part.h"

// What the treasure was. It holds the maze until a tap, and leads to the end of the level.
class TreasureOverlay : public MazeHudPart {
public:
    explicit TreasureOverlay(IUIBase& hud);

private:
    static const ButtonTable<TreasureOverlay> buttons;
    static const EventTable<TreasureOverlay> events;

    bool awaitsTap = false;

    void PlayShowTreasureAnim();
    void PlayHideTreasureAnim();
    void AnimEndSetLayoutMask();
};

// Its key has been found. The hero stands for a second; after that his first step takes the panel away.
class TreasureKeyDrop : public MazeHudPart {
public:
    explicit TreasureKeyDrop(IUIBase& hud);

private:
    static const EventTable<TreasureKeyDrop> events;

    enum class Phase { hidden, fresh, ready };
    Phase phase = Phase::hidden;

    void PlayShowTreasureKeyAnim();
    void PlayHideTreasureKeyAnim();
    void addShineAndText(Widget& panel);
    void removeShineAndText();
};
