/*
 * Leads a screen through the steps of its lesson and keeps its controls locked, apart from the
 * awaited widget and the story line. runStep() withdraws the old prompt, prepares the step and
 * shows the new prompt, at once or after a delay. A tap on the awaited widget, or a call of
 * guide(), reaches answer(), which runs the step's handler and goes on to the next step. The
 * counter turn rises with each step begun, and so shows whether a handler has moved the lesson
 * itself.
 */
#include "ui/screens/tutorial/guided_screen.h"

#include "engine/ui/scroll.h"
#include "net/analytics.h"
#include "ui/common/base_replies.h"
#include "ui/framework/audio.h"
#include "ui/framework/guide_hints.h"
#include "ui/framework/levels.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/screens/tutorial/button_lock.h"
#include "ui/screens/tutorial/story/novice_story_line.h"

namespace {

constexpr const char *PROMPT_TIMER = "guide prompt", *TARGET_TIMER = "guide target";
constexpr double TARGET_CHECK_SECONDS = 0.1;

bool canBeSeen(const Node* node) {
    if (!node || !node->onScene()) return false;
    // visible() speaks only for the node itself, so a button on a hidden panel is found out by
    // going up through its parents.
    for (; node; node = node->parent())
        if (!node->visible()) return false;
    return true;
}

// Of several the foremost.
Widget* seenBelow(Node& parent, const GuideTarget& target) {
    const auto children = parent.children();
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        auto* view = as<ShownView>(*child);
        Widget* root = view ? view->main() : as<Widget>(*child);
        Widget* found = nullptr;
        // A child that offers no widget is searched through its own children.
        if (!root)
            found = seenBelow(**child, target);
        else if (target.view.empty() || (view && view->name() == target.view))
            found = root->name() == target.path ? root : ui::find(root, target.path);
        // A match that is hidden does not end the search, as a visible one may lie further back.
        if (canBeSeen(found)) return found;
    }
    return nullptr;
}

}  // namespace

GuidedScreen::GuidedScreen() {
    use(ui::baseReplies);
}

const LessonStep<GuidedScreen>* GuidedScreen::runningStep() const {
    // Null before the first step and after the last, which is how the other methods know that no
    // step is running.
    return m_guideStep >= 0 && m_guideStep < std::ssize(steps) ? &steps[size_t(m_guideStep)] : nullptr;
}

bool GuidedScreen::isWaiting() const {
    return runningStep() && runningStep()->prompt.kind == Prompt::Kind::wait;
}

void GuidedScreen::guide() {
    answer(nullptr);
}

void GuidedScreen::menuCall_func(Widget& touched) {
    if (steps.empty()) return UIBasicLayer::menuCall_func(touched);
    // While there are steps, a tap on anything but the awaited widget is dropped without a word.
    if (&touched == awaited) answer(&touched);
}

// A reply may have built widgets.
void GuidedScreen::onServerEvent(const Reply& reply) {
    UIBasicLayer::onServerEvent(reply);
    if (runningStep()) lock();
}

void GuidedScreen::lock() {
    for (const RefPtr<Node>& child : children())
        if (!as<UINoviceStoryLine>(child)) lockControls(child, awaited);
}

void GuidedScreen::withdrawPrompt() {
    cancel(PROMPT_TIMER);
    cancel(TARGET_TIMER);
    // Both are cleared before lock(), which would otherwise spare the old target.
    awaited = pointedAt = nullptr;
    ui::closeGuideHints(*this);
    lock();
}

void GuidedScreen::runStep(const std::string& name) {
    const auto step = std::ranges::find(steps, name, &LessonStep<GuidedScreen>::name);
    // Where asserts are compiled out, an unknown name yields the number after the last step, and
    // the lesson ends there.
    assert(step != steps.end() && "the lesson has no such step");
    runStep(int(step - steps.begin()));
}

bool GuidedScreen::isAt(const std::string& name) const {
    return runningStep() && runningStep()->name == name;
}

void GuidedScreen::runStep(int number) {
    const int thisTurn = ++turn;
    m_guideStep = number;
    withdrawPrompt();
    if (!runningStep()) return;
    if (const Deed prepare = runningStep()->prepare) prepare(*this);
    // prepare may have called runStep() itself: if this call began turn 5 and that one turn 6, the
    // newer step is already under way and this one must not prompt.
    if (turn != thisTurn) return;
    // Locked once more, because prepare may have opened views with controls of their own.
    lock();
    if (const double delay = runningStep()->prompt.delay; delay > 0)
        after(PROMPT_TIMER, delay, [this] { prompt(); });
    else
        prompt();
}

void GuidedScreen::prompt() {
    // A step is sure to be running: the call comes from runStep() or from its timer, which
    // withdrawPrompt() cancels when the step changes.
    const Prompt& asked = runningStep()->prompt;
    switch (asked.kind) {
        case Prompt::Kind::none: return guide();
        case Prompt::Kind::wait: return;
        case Prompt::Kind::story:
            add(UINoviceStoryLine::createNovice(*this, asked.storyStep), Level::story);
            return;
        case Prompt::Kind::aide:
            ui::ShowAideGuide(*this, asked.key, asked.onLeft);
            return awaitOverlay("panel_adjutant_dialog");
        case Prompt::Kind::hand:
        case Prompt::Kind::hint:
        case Prompt::Kind::tap:
            // The target may appear late, move or be rebuilt, so it is looked up again every 0.1
            // s, the first time right away.
            every(TARGET_TIMER, TARGET_CHECK_SECONDS, [this] { followTarget(); });
            return followTarget();
    }
}

void GuidedScreen::followTarget() {
    const Prompt& asked = runningStep()->prompt;
    Widget* target = find(asked.target);
    // Hints are drawn anew only when the target is another widget or has moved, not at every
    // check.
    if (target != pointedAt || (target && target->worldPosition() != pointedPlace)) {
        ui::closeGuideHints(*this);
        pointedAt = target;
        // While the target is missing nothing is awaited, so everything stays locked until a later
        // check finds it.
        if (!target) return await(nullptr);
        pointedPlace = target->worldPosition();
        if (asked.kind == Prompt::Kind::hand) ui::ShowGuideHand(*this, target, asked.handLook);
        if (asked.kind == Prompt::Kind::hint) {
            ui::GuideTextHint(*this, target, asked.key, asked.hintLook);
            // With a hint, the tap is expected on the hint's own panel and not on the widget it
            // points at.
            return awaitOverlay("panel_ui_tip");
        }
        await(target);
    }
    if (awaited && !awaited->touchable()) awaited->setTouchable(true);  // a page that filled itself anew
}

void GuidedScreen::await(Widget* widget) {
    // It is set before lock(), which leaves out the awaited widget. Null is allowed and means that
    // no tap is awaited.
    awaited = widget;
    lock();
    listenTo(widget);
    ui::setTouchable(widget, "", true);
}

void GuidedScreen::awaitOverlay(const char* panel) {
    await(ui::find(getViewRoot(ui::GUIDE_VIEW), panel));
}

void GuidedScreen::answer(Widget* tapped) {
    // A step is answered once: a second call in the same turn, from a handler or a further tap,
    // does nothing.
    if (!runningStep() || answeredTurn == turn) return;
    // This is a copy, so it stays valid whatever the handler does to the list of steps.
    const LessonStep<GuidedScreen> step = *runningStep();
    const int thisTurn = turn;
    withdrawPrompt();
    if (step.track) NRAnalyster::SendAnalyster(step.track);

    answeredTurn = turn;  // a handler of the button tables may call guide() for this same tap
    // A step's own handler takes the place of the button's action. Without one the button is
    // pressed, and the step's sound plays only if pressButton() returns false.
    if (tapped && (step.answered || !pressButton(*tapped))) audio().vplayButtonEffect(step.sound);
    if (step.answered) step.answered(*this);
    // If the handler has already chosen another step, going on from here would skip one.
    if (turn == thisTurn) runStep(m_guideStep + 1);
}

Widget* GuidedScreen::find(const GuideTarget& target) {
    Widget* found = seenBelow(*this, target);
    if (target.item < 0) return found;
    const auto* list = as<List>(found);
    // A list that is not filled far enough yet gives null, and followTarget() tries again at its
    // next check.
    if (!list || target.item >= int(list->childCount())) return nullptr;
    return ui::find(as<Widget>(list->children()[size_t(target.item)]), target.inItem);
}
