/*
 * Stages one speaker at a time: the portrait slides in, the box fades in, the text is typed, and a
 * touch after the last page calls read. say and leave start these steps, and then() strings them
 * together on a single timer, so a new step replaces the one still waiting. Touches count only
 * while the box is fully shown.
 */
#include "ui/screens/city/guard_speech.h"

#include "core/doors/quest_book.h"
#include "ui/framework/audio.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr const char* PORTRAIT = "image_soldier";
constexpr const char* NEXT_MARK = "image_anchor";
constexpr const char* BOX[] = {"image_dialog_bg", "label_guard", "label_content"};

constexpr double BEAT = 0.5;  // of every slide and fade
constexpr double CHANGE_OF_SPEAKER = 1.2;
constexpr TypingStyle TYPING = {.waitsAtPageEnd = false, .pageFade = BEAT};
constexpr Point OUT_OF_SIGHT = {0, 1000};

// A portrait 300 wide starts at x = -300, just out of view.
Point offStage(const Widget* portrait) {
    return {portrait ? -portrait->bounds().width : 0, 0};
}

}  // namespace

GuardSpeech::GuardSpeech(Node& owner, Widget* panel, std::function<void()> read)
    : owner(owner), panel(panel), read(std::move(read)), writer(panel, "label_content", NEXT_MARK, TYPING) {
    ui::onTap(
        panel, "", [this] { touched(); }, Sound::none);
    // Kept before the bobbing moves the mark, so that each new line starts from the same height.
    if (const Widget* mark = ui::find(panel, NEXT_MARK)) markY = mark->position().y;
    ui::hide(panel, "");
}

void GuardSpeech::say(GuardLine next) {
    // Compared before line is overwritten. The portrait decides, not the name.
    const bool sameSpeaker = next.portrait == line.portrait;
    line = std::move(next);
    if (!std::exchange(onStage, true)) return guardEnterScene();
    if (sameSpeaker) {
        chatFadeOut();
        then(BEAT, [this] { chatFadeIn(); });
    } else {
        guardExitScene();
        // The exit takes a wait of 0.5 and a slide of 0.5 seconds; 1.2 leaves a short pause before
        // the next speaker enters.
        then(CHANGE_OF_SPEAKER, [this] { guardEnterScene(); });
    }
}

void GuardSpeech::leave() {
    if (!std::exchange(onStage, false)) return;
    guardExitScene();
    // Exactly as long as the exit. A say() within this second enters anew, and its own timer step
    // cancels this hiding.
    then(2 * BEAT, [this] {
        ui::setPosition(panel, "", OUT_OF_SIGHT);
        ui::hide(panel, "");
        UIManager::SendUIMessage(_UI_TASKNOTICE, "ShowThis");
    });
}

void GuardSpeech::guardEnterScene() {
    UIManager::SendUIMessage(_UI_TASKNOTICE, "HideThis");  // it lies over the panel
    ui::show(panel, "");
    ui::setPosition(panel, "", {});
    // Takes no time: the parts must be invisible before chatFadeIn brings them up.
    for (const char* part : BOX) play(part, act::fadeOut(0));
    play(NEXT_MARK, act::fadeOut(0));
    ui::setIcon(panel, PORTRAIT, line.portrait);
    ui::setPosition(panel, PORTRAIT, offStage(ui::find(panel, PORTRAIT)));
    play(PORTRAIT, act::moveTo({}, BEAT));
    then(BEAT, [this] { chatFadeIn(); });
}

void GuardSpeech::guardExitScene() {
    chatFadeOut();
    // The portrait waits until the box has faded.
    play(PORTRAIT, act::sequence(act::wait(BEAT), act::moveTo(offStage(ui::find(panel, PORTRAIT)), BEAT)));
}

void GuardSpeech::chatFadeOut() {
    m_guardDialogActive = false;
    writer.stop();
    for (const char* part : BOX) play(part, act::fadeOut(BEAT));
    play(NEXT_MARK, act::fadeOut(BEAT));
}

void GuardSpeech::chatFadeIn() {
    ui::setText(panel, "label_guard", line.speaker);
    for (const char* part : BOX) play(part, act::fadeIn(BEAT));
    writer.type(line.text, line.typed);
    // Typing has begun by now, but touches are ignored until the fade is over.
    then(BEAT, [this] {
        m_guardDialogActive = true;
        anchorAction();
    });
}

void GuardSpeech::anchorAction() {
    Widget* mark = ui::find(panel, NEXT_MARK);
    if (!mark) return;
    mark->setOpacity(255);
    mark->setY(markY);
    ui::bob(mark);
}

void GuardSpeech::touched() {
    if (!m_guardDialogActive) return;
    audio().vplayButtonEffect();
    if (writer.tap()) read();
}

void GuardSpeech::then(double seconds, std::function<void()> step) {
    owner.cancel("guard");
    owner.after("guard", seconds, std::move(step));
}

void GuardSpeech::play(const char* widget, act::Ptr action) {
    Widget* actor = ui::find(panel, widget);
    if (!actor) return;
    // Otherwise an unfinished fade or slide would go on beside the new one.
    actor->stopActions();
    actor->run(std::move(action));
}
