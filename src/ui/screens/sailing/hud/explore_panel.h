// The three buttons that begin an exploration, which fold out of one. At their first opening the chief mate
// explains them, from right to left.
#pragma once
#include <optional>

#include "engine/scenefile/timeline.h"
#include "ui/screens/sailing/hud/exploration.h"

class ExplorePanel : public HudPart {
public:
    ExplorePanel(UISailHUD& hud, Exploration& exploration);

    void close();

private:
    static const ButtonTable<ExplorePanel> buttons;

    Exploration& exploration;
    RefPtr<Timeline> m_timeline;
    bool m_isOpen = false;
    std::optional<int> m_tutorialStep;  // from 0, while the tutorial lasts

    void play(const char* animation);
    void toggle();
    void choose(int step);
    void showLesson(int step);
    void nextLesson();
    void endTutorial();
};
