// The two announcements about the stage's treasure.
#pragma once
#include "core/hold.h"
#include "ui/framework/replies.h"
#include "ui/screens/maze/hud/part.h"

// What the treasure was. It holds the maze until a tap, and leads to the end of the level.
class TreasureOverlay : public MazeHudPart {
public:
    explicit TreasureOverlay(IUIBase& hud);

    void PlayShowTreasureAnim();

private:
    static const ButtonTable<TreasureOverlay> buttons;

    // The tag of its mask. All but `treasure` belong to a question about a chest's key, which the HUD leaves
    // to the chest's own windows.
    enum class Mode { keyOffered = 0, keyKept = 1, treasure = 2, unlocking = 3 };

    bool awaitsTap = false;
    Hold pause;

    void showMask(Mode mode);
    void PlayHideTreasureAnim();
    void AnimEndSetLayoutMask();
};

// Its key has been found. The hero stands for a second; after that his first step takes the panel away.
class TreasureKeyDrop : public MazeHudPart {
public:
    explicit TreasureKeyDrop(IUIBase& hud);

private:
    static const ReplyTable<TreasureKeyDrop> replies;
    static const EventTable<TreasureKeyDrop> events;

    enum class Phase { hidden, fresh, ready };
    Phase phase = Phase::hidden;
    bool isFound = false;

    void treasureChecked();

    void PlayShowTreasureKeyAnim();
    void PlayHideTreasureKeyAnim();

    void AppTreasureKeyTip() { phase = Phase::ready; }

    void addShineAndText(Widget& panel);
    void removeShineAndText();
};
