// The script of a guided screen, as a table. A step prepares the screen, prompts the player, and acts on the
// answer; then the next one runs:
//
//     const Lesson<UIGuideBank> UIGuideBank::lesson = {
//         {.prompt = Prompt::story(5)},
//         {.prompt = Prompt::aide(WELCOME_KEY)},
//         {.prompt = Prompt::hand({VIEW, "button_deposit"}), .answered = &UIGuideBank::openQuestion},
//         {.prompt = Prompt::hand({QUESTION, "button_yes"}), .answered = &UIGuideBank::pay, .track = 40},
//         {.prepare = &UIGuideBank::askForSavings, .prompt = Prompt::wait()},  // its reply calls guide()
//     };
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "ui/framework/guide_hints.h"
#include "ui/framework/sounds.h"

// A widget of the screen. It is looked for when it is needed, and waited for until it can be seen.
struct GuideTarget {
    std::string view;  // a scene file that the screen or one of its layers has open; "" for anywhere in it
    std::string path;  // as for ui::find
    int item = -1;     // that row of the list at `path`
    std::string inItem = "";
};

struct Prompt {
    enum class Kind { none, wait, hand, aide, hint, tap, story };

    static constexpr double HAND_DELAY = 0.3;

    // Answered by a tap on the target.
    static Prompt hand(GuideTarget target, double delay = HAND_DELAY, ui::GuideHand look = {});
    static Prompt centredHand(GuideTarget target, double delay = HAND_DELAY);
    static Prompt tap(GuideTarget target, double delay = 0);  // with nothing that points at it

    // Answered by a tap anywhere.
    static Prompt aide(std::string key, bool onLeft = true);
    static Prompt hint(GuideTarget target, std::string key, ui::TextHint look = {}, double delay = 0);

    static Prompt story(int step);        // of the novice story; answered by its end
    static Prompt pause(double seconds);  // answered by the clock
    static Prompt wait();                 // until the screen calls guide()

    Kind kind = Kind::none;  // goes on at once
    double delay = 0;
    GuideTarget target = {};
    std::string key = "";
    int storyStep = 0;
    ui::GuideHand handLook = {};
    ui::TextHint hintLook = {};
    bool onLeft = true;
};

template <class Screen>
struct LessonStep {
    std::string name = "";  // for GuidedScreen::runStep and isAt
    std::function<void(Screen&)> prepare = nullptr;
    Prompt prompt = {};
    std::function<void(Screen&)> answered = nullptr;  // without it, a tap goes to the screen's button tables
    int track = 0;                                    // reported to the analytics with the answer
    Sound sound = Sound::click;                       // of a tap that no button table takes
};

template <class Screen>
using Lesson = std::vector<LessonStep<Screen>>;
