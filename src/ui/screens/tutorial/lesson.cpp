/*
 * Builds the prompts that a lesson's table is written with. A function here sets the kind and the
 * fields that go with it, and leaves the rest at the defaults in lesson.h.
 */
#include "ui/screens/tutorial/lesson.h"

Prompt Prompt::hand(GuideTarget target, double delay, ui::GuideHand look) {
    return {.kind = Kind::hand, .delay = delay, .target = std::move(target), .handLook = look};
}

Prompt Prompt::centredHand(GuideTarget target, double delay) {
    return hand(std::move(target), delay, {.pointAtCentre = true});
}

Prompt Prompt::tap(GuideTarget target, double delay) {
    return {.kind = Kind::tap, .delay = delay, .target = std::move(target)};
}

Prompt Prompt::aide(std::string key, bool onLeft) {
    return {.kind = Kind::aide, .key = std::move(key), .onLeft = onLeft};
}

Prompt Prompt::hint(GuideTarget target, std::string key, ui::TextHint look, double delay) {
    return {.kind = Kind::hint,
        .delay = delay,
        .target = std::move(target),
        .key = std::move(key),
        .hintLook = look};
}

Prompt Prompt::story(int step) {
    return {.kind = Kind::story, .storyStep = step};
}

// Names no kind, so it stays Kind::none: the delay is the sole difference from a default prompt,
// which goes on at once.
Prompt Prompt::pause(double seconds) {
    return {.delay = seconds};
}

Prompt Prompt::wait() {
    return {.kind = Kind::wait};
}
