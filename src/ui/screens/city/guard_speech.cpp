#include "ui/screens/city/guard_speech.h"

#include <cmath>

#include "app/audio.h"
#include "ui/framework/layout.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"

namespace {

constexpr const char* PORTRAIT = "image_soldier";
constexpr const char* NEXT_MARK = "image_anchor";
constexpr const char* BOX[] = {"image_dialog_bg", "label_guard", "label_content"};

constexpr double BEAT = 0.5;  // of every slide and fade
constexpr double CHANGE_OF_SPEAKER = 1.2, LETTER_SECONDS = 1.0 / 30;
constexpr int LINES_A_PAGE = 3;
constexpr float MARK_BOB = 10;
constexpr Point OUT_OF_SIGHT = {0, 1000};

Point offStage(const Widget* portrait) {
    return {portrait ? -portrait->bounds().width : 0, 0};
}

}  // namespace

GuardSpeech::GuardSpeech(Node& owner, Widget* panel, std::function<void()> read)
    : owner(owner), panel(panel), read(std::move(read)) {
    ui::onTap(
        panel, "", [this] { touched(); }, Sound::none);
    if (const Widget* mark = ui::find(panel, NEXT_MARK)) markY = mark->position().y;
    ui::hide(panel, "");
}

void GuardSpeech::say(GuardLine next) {
    const bool sameSpeaker = next.portrait == line.portrait;
    line = std::move(next);
    if (!std::exchange(onStage, true)) return guardEnterScene();
    if (sameSpeaker) {
        chatFadeOut();
        then(BEAT, [this] { chatFadeIn(); });
    } else {
        guardExitScene();
        then(CHANGE_OF_SPEAKER, [this] { guardEnterScene(); });
    }
}

void GuardSpeech::leave() {
    if (!std::exchange(onStage, false)) return;
    guardExitScene();
    then(2 * BEAT, [this] {
        ui::setPosition(panel, "", OUT_OF_SIGHT);
        ui::hide(panel, "");
    });
}

void GuardSpeech::guardEnterScene() {
    ui::show(panel, "");
    ui::setPosition(panel, "", {});
    for (const char* part : BOX) play(part, act::fadeOut(0));
    play(NEXT_MARK, act::fadeOut(0));
    ui::setIcon(panel, PORTRAIT, line.portrait);
    ui::setPosition(panel, PORTRAIT, offStage(ui::find(panel, PORTRAIT)));
    play(PORTRAIT, act::moveTo({}, BEAT));
    then(BEAT, [this] { chatFadeIn(); });
}

void GuardSpeech::guardExitScene() {
    chatFadeOut();
    play(PORTRAIT, act::sequence(act::wait(BEAT), act::moveTo(offStage(ui::find(panel, PORTRAIT)), BEAT)));
}

void GuardSpeech::chatFadeOut() {
    m_guardDialogActive = false;
    owner.cancel("typewriter");
    for (const char* part : BOX) play(part, act::fadeOut(BEAT));
    play(NEXT_MARK, act::fadeOut(BEAT));
}

void GuardSpeech::chatFadeIn() {
    m_typeEnd = 0;
    m_guardPageIndex = m_guardPageCount = 1;
    if (Text* text = content()) {
        const float height =
            ui::getLabelHeight(line.text, text->size().width, text->font(), text->fontSize());
        m_guardPageCount = int(std::ceil(height / pageHeight()));
        text->setString("");
        text->setPosition({0, pageHeight()});
    }
    if (Widget* window = ui::find(panel, "panel_content"))
        window->setSize({window->size().width, pageHeight()});
    ui::setText(panel, "label_guard", line.speaker);
    ui::hide(panel, NEXT_MARK);
    for (const char* part : BOX) play(part, act::fadeIn(BEAT));
    owner.every("typewriter", LETTER_SECONDS, [this] { showCityGuardText(); });
    then(BEAT, [this] {
        m_guardDialogActive = true;
        anchorAction();
    });
}

void GuardSpeech::showCityGuardText() {
    m_typeEnd += ui::chatGetUtf8CharLen(line.text, m_typeEnd);
    if (m_typeEnd < line.text.size())
        return ui::setText(panel, "label_content", line.text.substr(0, m_typeEnd));
    finishTyping();
    if (line.typed) line.typed();
}

void GuardSpeech::finishTyping() {
    owner.cancel("typewriter");
    m_typeEnd = line.text.size();
    ui::setText(panel, "label_content", line.text);
    ui::show(panel, NEXT_MARK);
}

void GuardSpeech::anchorAction() {
    Widget* mark = ui::find(panel, NEXT_MARK);
    if (!mark) return;
    const auto bob = [](float by) { return act::ease(act::Curve::backOut, act::moveBy({0, by}, BEAT)); };
    mark->setOpacity(255);
    mark->setY(markY);
    play(NEXT_MARK, act::forever(act::sequence(bob(MARK_BOB), bob(-MARK_BOB))));
}

void GuardSpeech::touched() {
    if (!m_guardDialogActive) return;
    audio().vplayButtonEffect();
    if (m_typeEnd < line.text.size())
        finishTyping();
    else if (m_guardPageIndex < m_guardPageCount)
        turnPage();
    else
        read();
}

void GuardSpeech::turnPage() {
    const Point top = {0, float(++m_guardPageIndex) * pageHeight()};
    play("label_content", act::sequence(act::fadeOut(BEAT), act::place(top), act::fadeIn(BEAT)));
}

void GuardSpeech::then(double seconds, std::function<void()> step) {
    owner.cancel("guard");
    owner.after("guard", seconds, std::move(step));
}

void GuardSpeech::play(const char* widget, act::Ptr action) {
    Widget* actor = ui::find(panel, widget);
    if (!actor) return;
    actor->stopActions();
    actor->run(std::move(action));
}

Text* GuardSpeech::content() const {
    return ui::find<Text>(panel, "label_content");
}

float GuardSpeech::pageHeight() const {
    return LINES_A_PAGE * (content() ? content()->fontSize() : Text::DEFAULT_SIZE);
}
