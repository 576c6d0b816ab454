/*
 * Puts a speaker and her words into one shared panel, which the bar girl and the first mate take
 * in turn. Each appearance starts with reset(), which drops the previous speech, its callbacks and
 * the mate's timer; only then are new ones set. Taps go through whenTapped, which turns pages for
 * the bar girl and sends the mate away. closeBarGirlChat() moves the panel out of sight and clears
 * isOnStage, so the next bar girl slides in again.
 */
#include "ui/screens/tavern/speech_bubble.h"

#include <utility>

#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "data/static/localization.h"
#include "data/static/records/cities.h"
#include "data/static/records/presentation.h"
#include "engine/actions/actions.h"
#include "ui/common/characters/character_helper.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/tavern/page.h"

namespace tavern {

namespace {

constexpr double ENTRANCE_SECONDS = 0.5;
constexpr const char* CHIEF_TIMER = "the mate waits";

// The story shows and hides the panel as it needs, so an absent speaker is moved out of sight instead.
constexpr Point OUT_OF_SIGHT = {0, 1000};

std::string withHeroName(const std::string& speech) {
    return ui::fill(speech, {{"[heroname]", ui::literally(hero().heroName)}});
}

}  // namespace

// A portrait 400 wide starts with its x at -200 and ends at 200. A box 600 wide is put at 378 and
// fades in there.
void slideSpeakerIn(Widget* panel, double boxDelay) {
    constexpr float BOX_PLACE = 0.63f;  // in its own widths
    Widget *speaker = ui::find(panel, "image_bargirl"), *box = ui::find(panel, "image_dialog_bg");
    if (!speaker || !box) return;
    const float width = speaker->bounds().width;
    // The move is relative, so one left over from an earlier entrance would carry the portrait too
    // far.
    speaker->stopActions();
    speaker->setX(-width / 2);
    speaker->run(act::moveBy({width, 0}, ENTRANCE_SECONDS));
    box->stopActions();
    box->setX(BOX_PLACE * box->bounds().width);
    box->setOpacity(0);
    box->run(act::sequence(act::wait(boxDelay), act::fadeIn(ENTRANCE_SECONDS)));
}

void makeWayForStory(const UIBasicLayer& tavern, bool shown, double delay) {
    ui::show(tavern.getViewRoot(MAIN_VIEW), "panel_bargirl_dialog", shown);
    if (shown)
        ui::run(tavern.getViewRoot(TOP_LAYER), "panel_two_butter",
            act::sequence(act::wait(delay + STORY_FADE_SECONDS), act::fadeOut(0)));
}

Widget* SpeechBubble::panel() const {
    return ui::find(screen.getViewRoot(MAIN_VIEW), "panel_bargirl_dialog");
}

Widget* SpeechBubble::portrait() const {
    return ui::find(panel(), "image_bargirl");
}

void SpeechBubble::reset() {
    writer.emplace(panel(), "label_content", "image_anchor", TypingStyle{.pageFade = 0.5});
    whenEnded = whenTapped = nullptr;
    // Otherwise the mate's timer could fire during the next speech and put his farewell in place
    // of its tap handler.
    screen.cancel(CHIEF_TIMER);
    Widget* bubble = panel();
    if (!bubble) return;
    bubble->stopActions();
    bubble->setPosition({0, 0});
    bubble->setVisible(true);
    ui::hide(bubble, "image_anchor");
    const auto tapped = [this] {
        if (!whenTapped) return;
        audio().vplayButtonEffect(Sound::click);
        // Runs a copy, because the handler may clear or replace whenTapped while it is still
        // running.
        Then{whenTapped}();
    };
    ui::onTap(bubble, "", tapped, Sound::none);
}

void SpeechBubble::showBarGirl() {
    reset();
    const int city = hero().lastCityId;
    ui::setIcon(portrait(), "", barGirlPicture(city));
    // showFigure() does the work as well as giving the answer: the plain portrait shows only where
    // no figure could stand in for it.
    ui::show(portrait(), "", !showFigure());
    ui::setText(panel(), "label_bargirl", barGirlName(city));
    // Someone already on stage goes on speaking without a second entrance.
    if (!std::exchange(isOnStage, true)) slideSpeakerIn(panel());
}

// Gives false, and so leaves the portrait, unless the city has an animated bar girl with a body to
// load and both widgets are there. A village or a non-zero GetShowBarGirlIndex() also keeps the
// portrait.
bool SpeechBubble::showFigure() {
    constexpr int ANIMATED = 2;
    constexpr float SCALE = 0.755f;
    const int cityId = hero().lastCityId;
    const SDCityRes& city = SDCityRes::row(cityId);
    const SDCitySpineRes& row = SDCitySpineRes::row(city.bargirl_spine_id);
    const Widget* box = ui::find(panel(), "image_dialog_bg");
    if (city.bargirl_res_type != ANIMATED || row.character_body.empty() || GetShowBarGirlIndex(cityId) ||
        isVillageCity(cityId) || !portrait() || !box)
        return false;
    // Made once and shown again later. The portrait's parent holds it, one layer below the box of
    // words; the member is only a weak pointer, so a figure that is gone is made anew.
    if (!figure) {
        const RefPtr<Figure> made = NRCharacterHelper::GetOrCreateAnim(row.character_body);
        made->play(row.InitAnim, true);
        made->setScale(SCALE);
        made->setX(portrait()->bounds().width / 2);
        portrait()->parent()->add(made, box->z() - 1);
        figure = made.get();
    }
    figure->setVisible(true);
    return true;
}

void SpeechBubble::greet(const std::string& speech) {
    showBarGirl();
    // Comes after showBarGirl(), which wires the panel's tap each time.
    ui::setTouchable(panel(), "", false);
    ui::setText(panel(), "label_content", withHeroName(speech));
}

// The callbacks are set after showBarGirl(), whose reset() would clear them, and before the typing
// that leads to them.
void SpeechBubble::say(const std::string& speech, Then ended) {
    showBarGirl();
    anchorAction();
    whenEnded = std::move(ended);
    whenTapped = [this] { turnPage(); };
    writer->type(withHeroName(speech), [this] { endSpeech(); });
}

void SpeechBubble::turnPage() {
    writer->tap();
    // A tap that brings the last page to its end finishes the speech at once.
    if (writer->isAtEnd()) endSpeech();
}

void SpeechBubble::endSpeech() {
    whenTapped = nullptr;
    ui::hide(panel(), "image_anchor");
    // Emptied before the call, so `ended` runs once even if both the typing and a tap get here,
    // and it may start a new speech with a callback of its own.
    if (const Then ended = std::exchange(whenEnded, nullptr)) ended();
}

void SpeechBubble::anchorAction() {
    constexpr Point PLACE = {770, 26};
    Widget* anchor = ui::find(panel(), "image_anchor");
    ui::setPosition(anchor, "", PLACE);
    ui::show(anchor, "");
    ui::bob(anchor);
}

void SpeechBubble::closeBarGirlChat() {
    writer.reset();
    whenEnded = whenTapped = nullptr;
    isOnStage = false;
    ui::setPosition(panel(), "", OUT_OF_SIGHT);
}

// The handler for taps is set only when the timer fires, so touches in the first second do
// nothing. The box waits until the portrait has arrived.
void SpeechBubble::showBarChiefChat(Then left) {
    constexpr double DEAF_SECONDS = 1;
    reset();
    // The mate has only a picture, and the bar girl's figure would stand in its place.
    if (figure) figure->setVisible(false);
    ui::setIcon(portrait(), "", getCheifIconPath());
    ui::show(portrait(), "");
    ui::setPhrase(panel(), "label_content", "TIP_PUP_CHEIF_ACCEPT_DRINK");
    ui::setText(panel(), "label_bargirl", Localization::firstMateName());
    slideSpeakerIn(panel(), ENTRANCE_SECONDS);
    screen.after(CHIEF_TIMER, DEAF_SECONDS, [this, left = std::move(left)] {
        anchorAction();
        whenTapped = [this, left] {
            // Clears the panel first, so that whatever `left` opens finds the stage empty.
            closeBarGirlChat();
            left();
        };
    });
}

}  // namespace tavern
