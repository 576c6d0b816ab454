/*
 * Plays a story line: a portrait slides in from the left, then the speech box fades in and speaks.
 * dialogShown gates the text, so SetText before that moment only stores it and the end of the
 * entrance speaks it. roleShow can start the scene again after roleHide, as both stop what was
 * still running on the box.
 */
#include "ui/screens/story/crossing_drama.h"

#include "engine/core/app.h"
#include "engine/scene/scene.h"
#include "ui/framework/levels.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"

namespace {

constexpr int TITLE_SIZE = 23;
constexpr double LETTER_SECONDS = 0.3, SECONDS = Portrait::SECONDS;

}  // namespace

bool UICrossingDrama::init() {
    add(make<ColourLayer>(Colour{0, 0, 0, 127}));
    add(makeTapCatcher([this] { OnBGClickEvent(); }));
    add(box = make<SpeechBox>(SpeechBox::left, LETTER_SECONDS), 1);
    if (auto* title = ui::find<Text>(box, "label_name")) title->setFontSize(TITLE_SIZE);
    roleShow();
    return true;
}

void UICrossingDrama::SetText(const std::string& text) {
    fullText = text;
    if (dialogShown) box->say(titleText, fullText);
}

void UICrossingDrama::roleShow() {
    if (!parent() && app().scene()) {
        app().scene()->add(this, Level::story);
        ui::setCameraMask(*this, ui::frontMask());
    }
    // Stops a pending hide from roleHide, which would otherwise make the new entrance vanish.
    stopActions();
    setVisible(true);
    dialogShown = false;

    if (portrait) portrait->remove();
    add(portrait = make<Portrait>(portraitPath, Side::left));
    portrait->run(act::moveBy({float(portrait->width()), 0}, SECONDS));

    const auto speak = [this] {
        dialogShown = true;
        SetText(fullText);
    };
    box->clear();
    box->stopActions();
    box->setOpacity(0);
    // The box waits out the portrait's slide, so the text starts after twice SECONDS.
    box->run(act::sequence(act::wait(SECONDS), act::fadeIn(SECONDS), act::call(speak)));
}

void UICrossingDrama::roleHide() {
    dialogShown = getFinish();  // a finished text stays so, and an unfinished one never becomes so
    portrait->run(act::together(act::fadeOut(SECONDS), act::moveBy({float(-portrait->width()), 0}, SECONDS)));
    box->stopActions();
    box->run(act::fadeOut(SECONDS));
    // Hides the whole only once the fades are over.
    run(act::sequence(act::wait(SECONDS), act::hide()));
}

void UICrossingDrama::OnBGClickEvent() {
    // Taps during the entrance do nothing.
    if (dialogShown && box->tap()) setVisible(false);
}
