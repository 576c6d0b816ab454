// The figure who slides in from the left and talks in a box, letter by letter, three lines to a page. It
// knows nothing of why: the CityGuard gives it the lines, and hears when one has been read.
#pragma once
#include <functional>
#include <string>

#include "engine/actions/actions.h"
#include "ui/common/story/typewriter.h"

struct GuardLine {
    std::string portrait, speaker, text;
    std::function<void()> typed = nullptr;  // the last letter has come by itself
};

class GuardSpeech {
public:
    // The owner keeps the timers. `read` is the touch on the last page.
    GuardSpeech(Node& owner, Widget* panel, std::function<void()> read);

    void say(GuardLine next);  // another speaker leaves first
    void leave();

    bool isOnStage() const { return onStage; }

private:
    Node& owner;
    Widget* panel;
    std::function<void()> read;
    Typewriter writer;
    GuardLine line;
    bool onStage = false;
    bool m_guardDialogActive = false;  // touches count
    float markY = 0;                   // where the mark for "go on" rests

    void guardEnterScene();
    void guardExitScene();
    void chatFadeIn();
    void chatFadeOut();
    void anchorAction();
    void touched();
    void then(double seconds, std::function<void()> step);  // in place of the step that was to come
    void play(const char* widget, act::Ptr action);         // in place of what it did
};
