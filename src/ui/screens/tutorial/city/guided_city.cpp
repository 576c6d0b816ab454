/*
 * Brings the newcomer from his arrival in the city to the first step of the lesson. init() settles
 * the tutorial's stage and mark before it asks for the city's data, because the reply uses both to
 * choose the purse and the steps. A reply with data opens the view and starts the lesson; a
 * refusal shows a notice from which the same request can be sent again.
 */
#include "ui/screens/tutorial/city/guided_city.h"

#include "core/doors/store.h"
#include "net/protocol.h"
#include "net/requests/city.h"
#include "net/requests/tasks.h"
#include "ui/framework/loading_indicator.h"
#include "ui/scenes/places.h"
#include "wire/city.h"

const ReplyTable<UIGuideMain> UIGuideMain::replies = {
    on<wire::GetCurrentCityDataResult>(&UIGuideMain::cityTold, &UIGuideMain::cityRefused),
};

const EventTable<UIGuideMain> UIGuideMain::events = {
    {EVT_GUIDE_STORE_CLOSED, &UIGuideMain::OnShowGuideAfterStore},
};

UIGuideMain::UIGuideMain() {
    use(replies, events);
    setUIType(UI_VIEW_TYPE::city);
}

bool UIGuideMain::init() {
    confirmGuideStage();
    askForCity();
    return true;
}

void UIGuideMain::confirmGuideStage() {
    using namespace tutorial;
    // The test on stage() keeps this from throwing back a device that is already past the landing.
    if (protocol().mainTaskStatus == FIRST_TRIP_LANDED && stage() < Stage::landed) setStage(Stage::landed);
    if (mark() != Mark::none) return;
    if (stage() == Stage::storyTold) setMark(Mark::start);
    // With this mark, checkCurStage() goes on to the reward of the voyage, and amountsAtArrival()
    // gives the purse of the landing.
    if (stage() == Stage::landed) {
        request::setMainTaskStatus("", FIRST_TRIP_LANDED, insistently({}));
        setMark(Mark::purchaseOrVoyage);
    }
}

void UIGuideMain::askForCity() {
    UILoadingIndicator::showSelf(*this, UILoadingIndicator::Kind::full);
    request::getCurrentCityData(this);
}

void UIGuideMain::cityTold(const wire::GetCurrentCityDataResult& city) {
    // Once a step is running, a late or repeated reply must neither reset the purse nor start the
    // lesson again.
    if (guideStep() >= 0) return;
    if (!city.data) return cityRefused(0);
    // This has to precede initf(), since opening the view writes these amounts into the header.
    if (const auto amounts = tutorial::amountsAtArrival(tutorial::stage(), tutorial::mark()))
        tutorial::setAmounts(*amounts);
    initf();
}

void UIGuideMain::cityRefused(int code) {
    if (guideStep() >= 0 || isUnanswered(code)) return;
    impasse.tell(*this, "TIP_SERVER_DATA_FIAL", [this] { askForCity(); });
}

void UIGuideMain::initf() {
    UIInform::closeOneButtonInform(*this);
    UILoadingIndicator::removeSelf(*this);
    view.open();
    playAudio();
    follow(stepsFrom(tutorial::checkCurStage(tutorial::stage(), tutorial::mark())));
}

void UIGuideMain::OnShowGuideAfterStore() {
    if (isWaiting()) guide();
}

// The speech panel leaves at its first tap.
void UIGuideMain::menuCall_func(Widget& touched) {
    if (!touched.name().starts_with("panel_dialog")) return GuidedScreen::menuCall_func(touched);
    audio().vplayButtonEffect(Sound::click);
    // The flag is set by the first tap, so taps during the fade are swallowed and guide() is
    // called only once.
    if (std::exchange(m_dialogClosing, true)) return;
    view.chatFadeOut();
    after("chat has gone", 1, [this] { guide(); });
}

static const Place guidedCityPlace(SCENE_TAG::guidedCity, [] { return make<UIGuideMain>(); });
