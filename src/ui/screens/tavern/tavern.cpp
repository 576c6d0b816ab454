/*
 * Fetches the bar's information on entry and builds the whole screen from the one reply. The reply
 * fills the shared visit first, then the top layer, the buttons and the pages, and only then do
 * the one-second timer and the story jobs start. After that control comes from the main buttons: a
 * tap closes the open page, records the new service in the visit and opens its page. The dice go
 * another way, as a pushed window with no page behind it.
 */
#include "ui/screens/tavern/tavern.h"

#include "core/doors/store.h"
#include "core/doors/story.h"
#include "core/doors/tavern.h"
#include "data/models/hero.h"
#include "net/requests/tavern.h"
#include "ui/common/base_replies.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/money/purse_strip.h"
#include "ui/framework/levels.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/places.h"
#include "ui/screens/tavern/windows.h"
#include "wire/tavern.h"

using namespace tavern;

namespace {

constexpr const char* GREETING_BESIDE_BAR = "Panel_8";

const Place place(SCENE_TAG::tavern, [] { return make<UITavern>(); });

// Favour can change from outside this screen, so the handler looks the tavern up at each call and
// does nothing when it is not there.
const Hang hang(doors::setBarGirlFavour, [](int favour) {
    if (auto* visited = as<UITavern>(screenOf(SCENE_TAG::tavern))) visited->setFavour(favour);
});

}  // namespace

const ButtonTable<UITavern> UITavern::buttons = {
    {"button_silver", [](UITavern&) { doors::store(StorePage::silver); }},
    {"button_gold", [](UITavern&) { doors::store(StorePage::gold); }},
    {"button_backcity", &UITavern::button_callBack},
};

const ReplyTable<UITavern> UITavern::replies = {
    on<wire::GetBarInfoResult>(&UITavern::initResult, &UITavern::openTopLayer),
};

const EventTable<UITavern> UITavern::events = {
    {EVT_DRAMA_COMPLETED, &UITavern::afterCutScene},
};

UITavern::UITavern() {
    use(buttons, ui::baseReplies, replies, events);
    setName("UITavern");
    setUIType(UI_VIEW_TYPE::tavern);
}

bool UITavern::init() {
    // The rest of the set-up waits in initResult; until an answer comes, only the loading
    // indicator is put up here.
    request::getBarInfo(0, insistently(this));
    UILoadingIndicator::showSelf(*this, UILoadingIndicator::Kind::full);
    return true;
}

void UITavern::initResult(const wire::GetBarInfoResult& info) {
    // This must come first: the greeting and the pages below read the visit, and its barInfo has
    // to be there before a page opens.
    visit.begin(info);
    ui::pendingDialog() = {.triggerDialogId = info.triggerDialogId, .dialogId = info.dialogId};

    ui::setIcon(openView(MAIN_VIEW), "image_bg", getCityAreaBgPath(hero().lastCityId, CITY_AREA_TAVERN));
    // The loop below writes the bar girl's name into the top layer too, so that layer is opened
    // before it.
    openTopLayer();
    for (const char* view : {MAIN_VIEW, TOP_LAYER})
        ui::setText(getViewRoot(view), "label_chat", barGirlName(hero().lastCityId));
    playAudio();
    mainButtons.wire([this](Service service) { mainButtonEvent(service); });
    backToGreeting();
    captains.take(info);
    tasks.take(info);
    // The timer starts after captains and tasks have taken the reply, so their first tick already
    // has their data.
    every("refresh", 1, [this] { everySecondReflush(); });

    const RefPtr<UIChatHint> hint = UIChatHint::createHint();
    add(hint, Level::bar);
    // The layer holds the hint; this weak pointer only lets showHost reach it, and is still empty
    // if showHost runs before the reply.
    chatHint = hint.get();
    notifyCompleted(JOB_ARRIVAL);
}

// After a refusal this layer alone lets the player leave.
void UITavern::openTopLayer() {
    UILoadingIndicator::removeSelf(*this);
    ui::showPurse(openView(TOP_LAYER, Level::bar));
}

void UITavern::everySecondReflush() {
    captains.tick();
    tasks.tick();
}

void UITavern::afterCutScene() {
    showFavorStatus(bubble.portrait(), visit.favour);
    playAudio();
}

void UITavern::showHost(bool shown, double delay) {
    const bool isBusy = visit.openService == Service::tasks;
    // With the tasks page open, a request to show the host again is not passed on, while a request
    // to hide always is. The chat hint follows both.
    if (!shown || !isBusy) makeWayForStory(*this, shown, delay);
    if (chatHint) chatHint->setVisible(shown);
}

void UITavern::setFavour(int favour) {
    // The visit clamps the number first, so the bar girl shows the kept value and not the one that
    // was told.
    visit.setFavour(favour);
    barGirl.showFavour();
}

Page* UITavern::pageOf(Service service) {
    switch (service) {
        case Service::barGirl: return &barGirl;
        case Service::food: return &food;
        case Service::sailors: return &sailors;
        case Service::captains: return &captains;
        case Service::tasks: return &tasks;
        // none and dice have no page; closeDialog relies on the null.
        default: return nullptr;
    }
}

void UITavern::mainButtonEvent(Service service) {
    if (service == Service::dice) {
        if (!isRefused(service)) openPlayGamble();
        // This runs even after a refusal: once the second bar is out, the page beside it is
        // replaced by the greeting.
        if (mainButtons.isSecondBarShown()) greetBesideBar();
        return;
    }
    ui::hide(getViewRoot(TOP_LAYER), GREETING_BESIDE_BAR);
    // The order matters: a second tap on the open service ends here before isRefused can put up
    // its notice.
    if (service == visit.openService || isRefused(service)) return;
    mainButtons.makeWayFor(service);
    // The old page must close while openService still names it, because closeDialog finds the page
    // through that field and then resets it.
    closeDialog();
    if (service != Service::barGirl) bubble.closeBarGirlChat();
    visit.openService = service;
    mainButtons.mainButtonChangeStatus(service);
    pageOf(service)->open();
}

bool UITavern::isRefused(Service service) {
    if (visit.servesPlayer || service == Service::sailors) return false;
    UIInform::openConfirmYes(*this, visit.isVillage ? "TIP_MAIN_VILLAGE_NOT_OPEN" : "TIP_PUP_NOT_FIREND");
    return true;
}

void UITavern::closeDialog() {
    if (Page* page = pageOf(visit.openService)) page->close();
    visit.openService = Service::none;
}

void UITavern::backToGreeting() {
    // Closing comes first so that no page is recorded as open when the greeting appears.
    closeDialog();
    mainButtons.mainButtonChangeStatus(Service::none);
    barGirl.showBarGirlChat(ChatKind::greeting);
    mainButtons.mainButtonMoveToLeft();
}

void UITavern::openPlayGamble() {
    mainButtons.makeWayFor(Service::dice);
    // The bar has made way for the dice by now, even if the purse is too small and only the notice
    // opens.
    if (!mayPlayDice(hero().coins(), hero().sailorCoins()))
        return UIInform::openViewAutoClose(*this, "TIP_TARVEN_GAMBLE_TIPS1");
    UIManager::PushUI(_UI_TARVEN_GAMBLE);
}

// The dice are a window, so the page that was open gives its place to the bar girl.
void UITavern::greetBesideBar() {
    closeDialog();
    mainButtons.mainButtonChangeStatus(Service::none);
    Widget* greeting = ui::find(getViewRoot(TOP_LAYER), GREETING_BESIDE_BAR);
    ui::show(greeting, "");
    ui::setIcon(greeting, "image_bargirl", barGirlPicture(hero().lastCityId));
    ui::setText(greeting, "label_bargirl", barGirlName(hero().lastCityId));
    slideSpeakerIn(greeting);
}
