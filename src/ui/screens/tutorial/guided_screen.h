// The base of the tutorial's screens: it follows a lesson (lesson.h). From its first step on the whole screen
// is locked but for the one thing that the step asks for, and that only once it is pointed at, for one tap.
// Notices, and the pause menu, still answer. The prompt follows a target that moves or is built anew.
#pragma once
#include "ui/framework/screen.h"
#include "ui/screens/tutorial/lesson.h"

class GuidedScreen : public UIBasicLayer {
public:
    // Takes the running step as answered, and runs the next one.
    void guide();

    int guideStep() const { return m_guideStep; }  // the one that runs, from 0; -1 before the first

    bool isWaiting() const;  // the running step is a Prompt::wait()

    Widget* awaitedWidget() const { return awaited; }  // what takes a tap now; null while nothing does

    void menuCall_func(Widget& touched) override;
    void onServerEvent(const Reply& reply) override;

protected:
    GuidedScreen();  // uses ui::baseReplies

    // Starts a lesson, in place of any other. The screen need not be on the scene yet.
    template <class Screen>
    void follow(const Lesson<Screen>& lesson) {
        const auto bound = [](std::function<void(Screen&)> deed) -> Deed {
            if (!deed) return nullptr;
            return [deed](GuidedScreen& self) { deed(static_cast<Screen&>(self)); };
        };
        steps.clear();
        for (const auto& [name, prepare, prompt, answered, track, sound] : lesson)
            steps.push_back({name, bound(prepare), prompt, bound(answered), track, sound});
        runStep(0);
    }

    // From a step's own functions too: the lesson then goes on from there.
    void runStep(const std::string& name);
    bool isAt(const std::string& name) const;

    void lock();  // by itself at every step and reply; call it for what shows before the first

private:
    using Deed = std::function<void(GuidedScreen&)>;

    Lesson<GuidedScreen> steps;
    int m_guideStep = -1;
    int turn = 0;  // counts the steps run, to tell that a step's function has moved the lesson on
    int answeredTurn = 0;
    WeakPtr<Widget> awaited, pointedAt;
    Point pointedPlace;

    const LessonStep<GuidedScreen>* runningStep() const;
    void runStep(int number);
    void withdrawPrompt();
    void prompt();
    void followTarget();
    void await(Widget* widget);
    void awaitOverlay(const char* panel);
    void answer(Widget* tapped);
    Widget* find(const GuideTarget& target);
};
