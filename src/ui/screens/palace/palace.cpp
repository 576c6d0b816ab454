/*
 * Runs the palace screen and hands replies, ticks and button presses to the current page. Each
 * reply is stored in the visit before the page is told, because the pages read it from there. The
 * main view is built after the first answer, good or bad, and there is no current page until a
 * main button is pressed. From then on, timeShow also asks for new data when the cycle has turned.
 */
#include "ui/screens/palace/palace.h"

#include "core/doors/session.h"
#include "core/doors/store.h"
#include "data/models/hero.h"
#include "net/reply.h"
#include "net/requests/city.h"
#include "ui/common/base_replies.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/money/purse_strip.h"
#include "ui/framework/levels.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/story_fades.h"
#include "ui/scenes/places.h"
#include "wire/city.h"

static const Place palacePlace(SCENE_TAG::palace, &UIPalace::createPalace);

// While a panel slides in, only the hall of honour still clicks.
const ButtonTable<UIPalace> UIPalace::buttons = {
    {"button_city_info", [](UIPalace& self, Widget& button) { self.open(self.information, button); },
        Sound::none},
    {"button_hall_of_honor",
        [](UIPalace& self, Widget& button) { self.open(self.hallOfHonour, button, Sound::none); }},
    {"button_investment", [](UIPalace& self, Widget& button) { self.open(self.investment, button); },
        Sound::none},
    {"button_office", [](UIPalace& self, Widget& button) { self.open(self.office, button); }, Sound::none},
    {"button_war", &UIPalace::openWar, Sound::none},
    {"button_silver", [](UIPalace&) { doors::store(StorePage::silver); }},
    {"button_gold", [](UIPalace&) { doors::store(StorePage::gold); }},
    {"button_backcity", &UIPalace::button_callBack},
};

const ReplyTable<UIPalace> UIPalace::replies = {
    on<wire::GetPalaceInfoResult>(&UIPalace::palaceTold, &UIPalace::palaceRefused),
    on<wire::GetFriendValueResult>(&UIPalace::friendsTold, "TIP_PALACE_GETFRIENDVALUERESULT"),
};

const EventTable<UIPalace> UIPalace::events = {
    {EVT_REQUEST_REFUSED, [](UIPalace& self) { self.visit.court.releaseButton(); }},
};

UIPalace::UIPalace() {
    use(buttons, ui::baseReplies, replies, events);
    setName("UIPalace");
    setUIType(UI_VIEW_TYPE::palace);
}

bool UIPalace::init() {
    request::getPalaceInfo(this);
    // initCityView takes the indicator away, and a refused first request leads there too.
    UILoadingIndicator::showSelf(*this, UILoadingIndicator::Kind::full);
    return true;
}

void UIPalace::showHost(bool shown, double) {
    ui::show(visit.court.view(), "panel_palace", shown);
    ui::show(visit.court.mainButtons(), "", shown);
}

void UIPalace::onEnter() {
    UIBasicLayer::onEnter();
    playAudio();
}

void UIPalace::palaceTold(const wire::GetPalaceInfoResult& info) {
    visit.m_palaceInfo = wire::copy(info);
    visit.cycle = {info.nextCycleTime, info.totalInvestCycleSeconds};
    // Lets timeShow watch for the next turn of the cycle again.
    knowsCycle = true;
    // An open page redraws itself. With the main view alone there is nothing to redraw, and only
    // the first reply gets past the next test to build it and report the arrival.
    if (visit.m_currentPanel) return visit.m_currentPanel->palaceTold();
    if (visit.court.view()) return;
    initCityView();
    notifyCompleted(JOB_ARRIVAL);
}

// Without an answer the way on is a new login. The main view lets the player leave meanwhile.
void UIPalace::palaceRefused(int code) {
    if (!visit.court.view()) initCityView();
    if (isUnanswered(code)) return;
    // Keeps timeShow from asking again while the message is open.
    knowsCycle = false;
    unregisterCallBack();
    UIInform::openConfirmYes(*this, "TIP_PALACE_GET_DATA_FAIL", [this] { button_callBack(); });
}

void UIPalace::friendsTold(const wire::GetFriendValueResult& friends) {
    // An empty answer is not stored. m_friendValue stays null, so the next page in need of it asks
    // again.
    if (friends.n_nation == 0) return;
    visit.m_friendValue = wire::copy(friends);
    // The relations are worked out for the city's nation, so they rest on the palace data held at
    // this moment.
    visit.m_friendValues = Relations(friends, visit.m_palaceInfo->nationIdx);
    if (visit.m_currentPanel) visit.m_currentPanel->friendsTold();
}

void UIPalace::initCityView() {
    UILoadingIndicator::removeSelf(*this);
    visit.court.initCityView(
        visit.m_palaceInfo->isMayor
            ? "TIP_CITYHLL_DIALOG_CONTENT_FOR_MAYOR"
            : palace::greetingKey(palace::seatOf(hero().lastCityId), hero().fameLevel()));
    ui::showPurse(visit.court.view());
    add(UIChatHint::createHint(), Level::bar);
    // Both callers test for the main view first, so the timer is started only once.
    every("timeShow", 1, [this] { timeShow(); });
}

void UIPalace::timeShow() {
    if (visit.cycle.left > 0) --visit.cycle.left;
    // The countdown goes on without a page, but a turn of the cycle is acted on only when one is
    // open.
    if (!visit.m_currentPanel) return;
    if (knowsCycle && visit.cycle.hasTurned()) {
        // Cleared before the request, so that the following ticks do not send it again while the
        // answer is on its way.
        knowsCycle = false;
        request::getPalaceInfo(this);
    }
    visit.m_currentPanel->timeShow();
}

void UIPalace::open(palace::Page& page, Widget& button, Sound sound) {
    if (!visit.court.isViewReady()) return;
    // Played after the test, so a press that is ignored stays silent. The hall of honour leaves
    // the sound to its table entry and passes none here.
    audio().vplayButtonEffect(sound);
    visit.court.makeWayFor(button);
    // Set before open, because the page's replies are dropped unless it is the current one.
    visit.m_currentPanel = &page;
    page.open();
}

void UIPalace::openWar(Widget& button) {
    // A dimmed button still takes the press, and answers with the reason instead of the page.
    if (button.bright()) return open(war, button);
    if (!visit.court.isViewReady()) return;
    audio().vplayButtonEffect(Sound::click);
    UIInform::openConfirmYes(*this, "TIP_COUNTRY_WAR_NOT_CUR_NATION");
}
