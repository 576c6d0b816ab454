// The speaker at the left of the tavern's main view, with the box of her words. It is the bar girl, or the
// first mate after the sailors' treat.
#pragma once
#include <functional>
#include <optional>
#include <string>

#include "ui/common/story/typewriter.h"

class UIBasicLayer;

namespace tavern {

// A speech panel's portrait slides in from the left, and its box fades in after the delay.
void slideSpeakerIn(Widget* panel, double boxDelay = 0.1);

// The panel as a whole hides while a step of the story plays. When it is back, the main buttons leave.
void makeWayForStory(const UIBasicLayer& tavern, bool shown, double delay);

class SpeechBubble {
public:
    using Then = std::function<void()>;

    explicit SpeechBubble(UIBasicLayer& tavern) : screen(tavern) {}

    Widget* portrait() const;

    // The bar girl comes in unless she is there. A greeting stands whole and takes no taps. Any other speech
    // is typed, and `ended` runs when its last page stands.
    void greet(const std::string& speech);
    void say(const std::string& speech, Then ended = nullptr);
    void closeBarGirlChat();

    void showBarChiefChat(Then left);  // a tap sends the mate away, after his first second

private:
    UIBasicLayer& screen;
    std::optional<Typewriter> writer;
    WeakPtr<Node> figure;  // in place of the portrait, where the city has one
    bool isOnStage = false;
    Then whenEnded, whenTapped;  // without the second, taps are ignored

    Widget* panel() const;
    void reset();
    void showBarGirl();
    bool showFigure();
    void turnPage();
    void endSpeech();
    void anchorAction();
};

}  // namespace tavern
