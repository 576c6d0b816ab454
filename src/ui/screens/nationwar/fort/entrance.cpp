/*
 * Runs the screen of a nation at war, with its pages for defence, report and rules. Choosing
 * defence or report sends a request, and the page is opened when the answer arrives. Two timers
 * drive the rest: one counts the phase down by seconds, the other asks again for the open page's
 * data. The last status is kept in m_status, which the pages, the clock and the end of a phase
 * read.
 */
#include "ui/screens/nationwar/fort/entrance.h"

#include "core/doors/nation_war.h"
#include "data/models/hero.h"
#include "net/requests/nationwar.h"
#include "ui/common/base_replies.h"
#include "ui/framework/levels.h"
#include "ui/framework/loading_indicator.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/nationwar/boards.h"
#include "ui/screens/nationwar/fort/gifts.h"
#include "ui/screens/nationwar/fort/reading_pages.h"
#include "ui/screens/nationwar/fort/views.h"
#include "wire/nationwar.h"

namespace {

constexpr const char *FORT_CLOCK = "everySecondflush", *FORT_REFRESH = "flushDefendPanelSeconds";

// Built at program start, it ties the door to a function that makes the fort and shows it as a
// place.
const Hang fortDoor(doors::nationWarEntrance,
    [] { NRSceneLoader::showPlace(SCENE_TAG::none, UINationWarEntrance::createCountryWarLayer()); });

}  // namespace

const ButtonTable<UINationWarEntrance> UINationWarEntrance::buttons = {
    {"button_defense", &UINationWarEntrance::chooseDefence},
    {"button_report", &UINationWarEntrance::chooseReport},
    {"button_rules", &UINationWarEntrance::chooseRules},
    {"button_ship_parts",
        [](UINationWarEntrance& fort) { ui::layOver(fort, UINationWarRanking::createCountryWarRanking()); }},
    {"button_backcity", &UINationWarEntrance::leave},
};

const ReplyTable<UINationWarEntrance> UINationWarEntrance::replies = {
    on<wire::GetCityPrepareStatusResult>(
        &UINationWarEntrance::statusTold, &UINationWarEntrance::statusRefused),
    on<wire::GetNationWarCityLostResult>(
        &UINationWarEntrance::reportTold, &UINationWarEntrance::reportRefused),
    on<wire::HireArmyResult>(&UINationWarEntrance::mercenariesHired, &UINationWarEntrance::hiringRefused),
};

RefPtr<UINationWarEntrance> UINationWarEntrance::createCountryWarLayer() {
    const auto fort = make<UINationWarEntrance>();
    fort->setName("UINationWarEntrance");
    return fort;
}

void UINationWarEntrance::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, ui::baseReplies, replies);
    // Stays until the first status arrives or is refused.
    UILoadingIndicator::showSelf(*this);
    request::getCityPrepareStatus(this);
}

void UINationWarEntrance::menuCall_func(Widget& touched) {
    // Touches are dropped while the page is locked.
    if (!m_mainPage.isLocked()) pressButton(touched);
}

void UINationWarEntrance::chooseDefence() {
    // The choice is made before the request, because statusTold looks at the chosen page to decide
    // whether to draw the defence.
    m_mainPage.choose(Page::defence);
    request::getCityPrepareStatus(this);
}

void UINationWarEntrance::chooseReport() {
    m_mainPage.choose(Page::report);
    request::getNationWarCityLost(this);
}

void UINationWarEntrance::chooseRules() {
    m_mainPage.choose(Page::rules);
    // The rules need no answer from the server, so their page opens at once.
    nationwar::openRulesPanel(m_mainPage.openPage(nationwar::RULES_VIEW));
}

void UINationWarEntrance::leave() {
    button_callBack();
}

void UINationWarEntrance::statusTold(const wire::GetCityPrepareStatusResult& status) {
    m_status = wire::copy(status);
    // Must come before startClock, which makes its first tick at once and would otherwise count
    // from the old time.
    flushPrepareOrWarTime();
    // A city without strength left is shown at 0, not below, and with no repair allowed. The
    // change is made in the kept copy; the reply itself stays as it came.
    if (status.current_hp <= 0) m_status->current_hp = m_status->can_add_hp_in_war = 0;
    UILoadingIndicator::removeSelf(*this);
    m_mainPage.initStatic(status);
    // True for the first status, when no page is chosen yet, and for the one awaited after the
    // preparation ran out. Other answers leave the clock alone.
    if (m_awaitsOutbreak || m_mainPage.chosen() == Page::none) startClock();
    // Cleared after the test above, which still needs it to restart the clock. If the server still
    // reports preparation, the flag stays for the next answer.
    if (Phase(status.is_in_war) == Phase::war) m_awaitsOutbreak = false;
    if (m_mainPage.chosen() == Page::defence) showDefence();
}

void UINationWarEntrance::statusRefused() {
    // Once a status is known, a refusal costs only the page. Without one there is nothing to show,
    // and the player can but leave.
    if (m_status) return m_mainPage.giveUp(Page::defence);
    UILoadingIndicator::removeSelf(*this);
    UIInform::openConfirmYes(*this, "TIP_SERVER_DATA_FIAL", [this] { leave(); });
}

// Picks the page by the server's phase. In a phase other than preparation or war the page is given
// up and no refresh is arranged.
void UINationWarEntrance::showDefence() {
    const Phase phase = Phase(m_status->is_in_war);
    if (phase == Phase::preparation)
        m_preparePage.openPrepareDefendPanel(m_mainPage.openPage(nationwar::PREPARE_VIEW), *m_status);
    else if (phase == Phase::war)
        m_warPage.openOnGoingWarPanel(m_mainPage.openPage(nationwar::WAR_VIEW), *m_status);
    else
        return m_mainPage.giveUp(Page::defence);
    keepPageFresh();
}

// A refresh may be answered when the player has turned to another page.
void UINationWarEntrance::reportTold(const wire::GetNationWarCityLostResult& report) {
    if (m_mainPage.chosen() != Page::report) return;
    nationwar::openWarstatus(*this, m_mainPage.openPage(nationwar::REPORT_VIEW), report);
    keepPageFresh();
}

void UINationWarEntrance::reportRefused() {
    m_mainPage.giveUp(Page::report);
}

void UINationWarEntrance::mercenariesHired(const wire::HireArmyResult& reply) {
    nationwar::thankForGift(*this, reply.obtain_score);
    // Added here so that the gift shows at once, without waiting for the next status, which
    // replaces m_status as a whole. A pool of 2,000 and a gift of 500 show 2,500.
    m_status->mercenary_pool = nationwar::sumOf(m_status->mercenary_pool, reply.consume_coins);
    m_preparePage.showReinforcements(*m_status);
}

void UINationWarEntrance::hiringRefused(int code) {
    nationwar::tellGiftRefused(*this, code);
}

void UINationWarEntrance::flushPrepareOrWarTime() {
    // When the status yields no time, the count goes on from where it stood.
    m_phaseSecondsLeft = nationwar::phaseSecondsLeft(*m_status).value_or(m_phaseSecondsLeft);
}

void UINationWarEntrance::startClock() {
    // A running clock is kept, so that answers do not start it twice.
    if (hasTimer(FORT_CLOCK)) return;
    every(FORT_CLOCK, 1, [this] { everySecondflush(); });
    // The first tick is made by hand, to show the time without delay. The timer has to exist by
    // then: if the time is already up, this tick ends the phase and cancels it.
    everySecondflush();
}

void UINationWarEntrance::stopTimers() {
    cancel(FORT_CLOCK);
    cancel(FORT_REFRESH);
}

void UINationWarEntrance::everySecondflush() {
    // The second 0 is still shown: from 2 the ticks show 2, 1 and 0, and the fourth ends the
    // phase.
    if (m_phaseSecondsLeft < 0) return phaseEnded();
    m_mainPage.showTimeLeft(m_phaseSecondsLeft--);
    m_warPage.countSecond();
}

void UINationWarEntrance::phaseEnded() {
    // Stopped first, so that the phase does not end again a second later. It also lets startClock
    // begin anew when the war breaks out.
    stopTimers();
    if (Phase(m_status->is_in_war) == Phase::preparation) {
        m_awaitsOutbreak = true;
        return request::getCityPrepareStatus(insistently(withoutLoading(this)));
    }
    hero().warTargetCityId = 0;
    UIInform::openConfirmYes(*this, "TIP_COUNTRY_WAR_END_TO_PALACE", [this] {
        // The callbacks are dropped before the scene changes. If the palace cannot be shown, the
        // player goes to the city instead.
        unregisterCallBack();
        if (!NRSceneLoader::changeToSceneByTag(SCENE_TAG::palace)) leaveForCity();
    });
}

void UINationWarEntrance::keepPageFresh() {
    // Arranged after a page has been drawn, so a page that was given up is not asked for again
    // from here.
    every(FORT_REFRESH, 3, [this] { flushDefendPanelSeconds(); });
}

void UINationWarEntrance::flushDefendPanelSeconds() {
    switch (m_mainPage.chosen()) {
        case Page::defence: return request::getCityPrepareStatus(withoutLoading(this));
        case Page::report: return request::getNationWarCityLost(withoutLoading(this));
        // A page without live data, such as the rules, ends the refresh. The next defence or
        // report that is drawn starts it again.
        default: return cancel(FORT_REFRESH);
    }
}
