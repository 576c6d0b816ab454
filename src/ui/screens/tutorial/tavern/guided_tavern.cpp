/*
 * Runs the tavern's guided lesson as a fixed chain of steps. Setup opens the two tavern views,
 * hides the panels that come in later, fills the tutorial purse and then hands control to the
 * lesson table, whose steps call the remaining methods as the newcomer answers them. The sailors'
 * room is entered twice, first to stand a round and then to hire, and the one flag areTreated
 * decides what the room shows and which pieces still have to move. Payments go through the
 * tutorial purse, and the purse display is redrawn after each.
 */
#include "ui/screens/tutorial/tavern/guided_tavern.h"

#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "data/static/localization.h"
#include "engine/actions/actions.h"
#include "ui/common/crew/recruit_dialog.h"
#include "ui/common/notices/costs.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/levels.h"
#include "ui/framework/numbers.h"
#include "ui/framework/sliding_buttons.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/thing_cells.h"
#include "ui/scenes/places.h"
#include "ui/screens/tavern/page.h"
#include "ui/screens/tavern/speech_bubble.h"
#include "ui/screens/tutorial/progress.h"

namespace {

// These paths both open the views and serve in the lesson as the first half of a prompt's target,
// so a hand finds its button by the same constant that opened or will close the view.
constexpr const char* SAILOR_ROOM = "tarven/navrelUI_tarven_recruit.csb";
constexpr const char* HIRE_DIALOG = "tarven/navrelUI_tarven_recruit_dialog.csb";
constexpr const char* DRINKS_QUESTION = "common/navrelUI_common_confirmcoin.csb";
constexpr const char* HIRE_RESULT = "common/navrelUI_common_resultlist.csb";
constexpr int STORY_IN_THE_TAVERN = 5, STORY_OF_THE_CREW = 6;

// GUESTS appears in the room's text and is passed to the hire dialog too, so both speak of the
// same crowd.
constexpr int GUESTS = 180, DRINKS_PRICE = 3000;
constexpr RecruitOffer CREW_ON_OFFER = {
    .crew = {.required = 16, .room = 35}, .available = 35, .fee = 500, .price = 100, .dailyRation = 100};

// The room's slide and the lesson's waits share this time: a hand that points into the room, or
// the aide's chat after it has left, comes when the 0.4 seconds are over.
constexpr double ROOM_SLIDE = 0.4;
constexpr Point ROOM_AWAY = {-1300, 0};

const ui::SlidingButtons SERVICE_BUTTONS = {
    {{"button_chat"}, {"button_order", 0.05}, {"button_recruit_sailor", 0.1}, {"button_hire_captain", 0.15},
        {"button_bounty_board", 0.1}, {"button_gamble", 0.2}}};

// Nothing refers to this constant by name; it exists for what its constructor does with the scene
// tag and the factory.
const Place guidedTavernPlace(SCENE_TAG::guidedTavern, &UIGuideTarven::createPupLayerGuide);

}  // namespace

// The order matters, since a step relies on the views and panels that earlier ones left behind.
// openOtherMainButton stands here twice: on the first pass areTreated is false and the room offers
// the drinks, then payForDrinks sets it, and on the second pass the room offers the hire. The tap
// on the chat panel needs no handler, because the next entry into the room closes the chat.
const Lesson<UIGuideTarven> UIGuideTarven::lesson = {
    {.prompt = Prompt::story(STORY_IN_THE_TAVERN), .answered = &UIGuideTarven::showBarGirlChat},
    {.prepare = &UIGuideTarven::mainButtonMoveToLeft,
        .prompt = Prompt::centredHand({tavern::MAIN_VIEW, "button_recruit_sailor"}, 0.4),
        .answered = &UIGuideTarven::mainButtonMoveToRight,
        .track = 39},
    {.prompt = Prompt::pause(0.4), .answered = &UIGuideTarven::openOtherMainButton},
    {.prompt = Prompt::centredHand({SAILOR_ROOM, "button_chat_1"}, ROOM_SLIDE),
        .answered = &UIGuideTarven::askForDrinks,
        .track = 40},
    {.prompt = Prompt::hand({DRINKS_QUESTION, "button_s_yes"}),
        .answered = &UIGuideTarven::payForDrinks,
        .sound = Sound::coins},
    {.prompt = Prompt::pause(ROOM_SLIDE), .answered = &UIGuideTarven::showAideChat},
    {.prompt = Prompt::tap({tavern::MAIN_VIEW, "panel_bargirl_dialog"})},
    {.prompt = Prompt::pause(0.4), .answered = &UIGuideTarven::openOtherMainButton},
    {.prompt = Prompt::centredHand({SAILOR_ROOM, "button_chat_2"}, ROOM_SLIDE),
        .answered = &UIGuideTarven::openSailorConfirm,
        .track = 41},
    {.prompt = Prompt::hand({HIRE_DIALOG, "button_ok"}),
        .answered = &UIGuideTarven::crewSailorsAccount,
        .sound = Sound::coins},
    {.prompt = Prompt::hand({HIRE_RESULT, "button_result_yes"}), .answered = &UIGuideTarven::finish},
    {.prompt = Prompt::story(STORY_OF_THE_CREW)},
};

// The lesson starts last because its steps look up widgets in the views that initStatic opens.
bool UIGuideTarven::init() {
    setUIType(UI_VIEW_TYPE::tavern);
    initStatic();
    follow(lesson);
    return true;
}

void UIGuideTarven::initStatic() {
    playAudio();
    Widget* view = openView(tavern::MAIN_VIEW);
    ui::setIcon(view, "image_bg", getCityAreaBgPath(hero().lastCityId, CITY_AREA_TAVERN));
    ui::hide(view, {"panel_bargirl_dialog", "panel_tavern"});
    ui::guideAddNeedControlWidgetForHideOrShow(view, true);
    ui::hide(openView(tavern::TOP_LAYER, Level::bar), "panel_two_butter");

    // The purse must be set before updateCoin draws it; later steps take their prices from these
    // saved amounts.
    const tutorial::Amounts saved = tutorial::savedAmounts();
    tutorial::setPurse(saved.silver, saved.gold);
    updateCoin();
}

void UIGuideTarven::updateCoin() {
    tutorial::showPurse(getViewRoot(tavern::TOP_LAYER));
}

void UIGuideTarven::showHost(bool shown, double delay) {
    tavern::makeWayForStory(*this, shown, delay);
}

Widget* UIGuideTarven::chat() const {
    return ui::find(getViewRoot(tavern::MAIN_VIEW), "panel_bargirl_dialog");
}

// Both speakers share this one panel. The anchor is hidden here because it may be left from an
// earlier chat; anchorAction brings it back for the aide. The speaker's name is finished text,
// while the content is given as a phrase key.
void UIGuideTarven::showChat(const std::string& portrait, const std::string& speaker, const char* key) {
    ui::show(chat(), "");
    ui::hide(chat(), {"image_f", "image_anchor"});
    ui::setIcon(chat(), "image_bargirl", portrait);
    ui::setText(chat(), "label_bargirl", speaker);
    ui::setPhrase(chat(), "label_content", key);
    tavern::slideSpeakerIn(chat());
}

void UIGuideTarven::showBarGirlChat() {
    const int city = hero().lastCityId;
    showChat(getNpcPath(city, FIGUR_BARGIRL), tavern::barGirlName(city), "TIP_PUP_BARGIRL_WOLCOME_MIN1");
}

// The anchor follows after one second under the timer name "anchor", by which closeBarGirlChat can
// cancel it.
void UIGuideTarven::showAideChat() {
    showChat(getCheifIconPath(), Localization::firstMateName(), "TIP_PUP_CHEIF_ACCEPT_DRINK");
    ui::hide(getViewRoot(tavern::MAIN_VIEW), "panel_tavern");
    after("anchor", 1, [this] { anchorAction(); });
}

void UIGuideTarven::anchorAction() {
    ui::show(chat(), "image_anchor");
    ui::bob(ui::find(chat(), "image_anchor"));
}

// The timer is cancelled before the panel goes. A tap half a second into the aide's chat, plus the
// lesson's pause of 0.4, gets here after 0.9 seconds, when the anchor is still due. After the bar
// girl's chat there is no anchor to wait for.
void UIGuideTarven::closeBarGirlChat() {
    cancel("anchor");
    ui::hide(chat(), "");
}

// The panel has been hidden since initStatic, so it must be shown before its buttons slide in.
void UIGuideTarven::mainButtonMoveToLeft() {
    Widget* services = ui::find(getViewRoot(tavern::MAIN_VIEW), "panel_tavern");
    ui::show(services, "");
    SERVICE_BUTTONS.slideIn(services);
}

void UIGuideTarven::mainButtonMoveToRight() {
    SERVICE_BUTTONS.slideOut(ui::find(getViewRoot(tavern::MAIN_VIEW), "panel_tavern"));
}

void UIGuideTarven::openOtherMainButton() {
    Widget* column = ui::find(getViewRoot(tavern::TOP_LAYER), "panel_two_butter");
    if (column) {  // the story's end fades it out, a second later
        // Ending the running fade comes first, or it would go on lowering the opacity restored on
        // the next line. It also has to precede the move below, which it would otherwise stop.
        column->stopActions();
        column->setOpacity(255);
        column->setVisible(true);
    }
    // The move is relative, so it may run on the first visit alone: a second one would put the
    // button at -34 instead of -17. payForDrinks hides the column but leaves the button where it
    // is.
    if (!areTreated) ui::run(column, "button_recruit_sailor", act::moveBy({-17, 0}, 0.2));
    ui::setBright(column, "button_recruit_sailor", false);
    openSailorDialog();
}

// The room is placed at ROOM_AWAY on both visits, so that it slides in from the left whatever its
// position was before.
void UIGuideTarven::openSailorDialog() {
    closeBarGirlChat();
    Widget* room = openView(SAILOR_ROOM);
    ui::setPosition(room, "", ROOM_AWAY);
    ui::run(room, "", act::moveTo({0, 0}, ROOM_SLIDE));
    initSailor(room);
}

void UIGuideTarven::initSailor(Widget* room) {
    ui::setTouchable(room, "", false);
    ui::setPhrase(room, "label_title", "TIP_PUP_SAILORS_TITLE");
    ui::setPhrase(room, "label_content", "TIP_PUP_SAILORS_CONTENT", {{"[num]", GUESTS}});
    ui::setIcon(room, "image_bargirl", getNpcPath(hero().lastCityId, FIGUR_BARGIRL));
    ui::setPhrase(room, "button_chat_1/label_content", "TIP_PUP_SAILORS_CONTENT2");
    ui::setMoney(room, "label_silver_num", DRINKS_PRICE);
    // Before the round the drinks show their price; afterwards label_silver_num_0 takes its place,
    // and the second button changes its text by the same flag.
    ui::show(room, {"image_silver", "label_silver_num"}, !areTreated);
    ui::show(room, "label_silver_num_0", areTreated);
    ui::setPhrase(room, "button_chat_2/label_content",
        areTreated ? "TIP_PUP_SAILORS_CONTENT3" : "TIP_PUP_SAILORS_CONTENT1");
    ui::setPhrase(room, "button_chat_3/label_content", "TIP_TARVEN_FIRE_SAILORS_TITLE");
}

// No callback is passed, since the lesson's next step waits for button_s_yes itself and calls
// payForDrinks.
void UIGuideTarven::askForDrinks() {
    ui::flushSilverConfirmView(
        *this, {"TIP_PUP_FOODANDDRINK_TITLE", "TIP_PUP_FOODANDDRINK_CONTENT", DRINKS_PRICE}, nullptr);
}

// The flag set here turns the next visit to the room into the hiring one. The room slides off
// rather than being closed, and the lesson pauses for the same ROOM_SLIDE before the aide speaks.
void UIGuideTarven::payForDrinks() {
    UICommon::openCommonView(*this).closeView(DRINKS_QUESTION);
    areTreated = true;
    tutorial::spend(DRINKS_PRICE);
    updateCoin();
    ui::run(getViewRoot(SAILOR_ROOM), "", act::moveTo(ROOM_AWAY, ROOM_SLIDE));
    ui::hide(getViewRoot(tavern::TOP_LAYER), "panel_two_butter");
}

void UIGuideTarven::openSailorConfirm() {
    ui::openRecruitDialog(*this, CREW_ON_OFFER, GUESTS, nullptr);
}

// The newcomer takes all 35 sailors available, not just the 16 required. The cost is worked out
// once, so the result dialog and the purse agree.
void UIGuideTarven::crewSailorsAccount() {
    const int sailors = CREW_ON_OFFER.available;
    const int64_t cost = CREW_ON_OFFER.costOf(sailors);
    ui::openRecruitResult(*this, {sailors, CREW_ON_OFFER.fee, cost, "+"}, nullptr);
    tutorial::spend(cost);
    updateCoin();
}

// Passing null here is the counterpart of the call in initStatic that passed the main view. The
// mark is set before the closing story, which is the one step still to come.
void UIGuideTarven::finish() {
    ui::guideAddNeedControlWidgetForHideOrShow(nullptr, true);
    closeView(HIRE_RESULT);
    tutorial::setMark(tutorial::Mark::tavern);
}
