/*
 * Builds the fort's frame once and redraws its flags, heading and menu from each status handed in.
 * A tap travels in two steps: choose() marks the page in m_chosen, and openPage() later slides it
 * in and sets m_shown to match. Until then the two differ, which is what isLocked() reads, and
 * giveUp() settles the difference the other way. The page that slides out stays open until the
 * slide timer ends, and then the other pages are closed.
 */
#include "ui/screens/nationwar/fort/main_page.h"

#include "engine/actions/actions.h"
#include "engine/ui/theme.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/looks/page_swing.h"
#include "ui/common/story/first_mate.h"
#include "ui/framework/clocks.h"
#include "ui/framework/levels.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/nationwar/fort/views.h"
#include "ui/screens/nationwar/fort/war_clock.h"
#include "wire/nationwar.h"

namespace nationwar {

namespace {

constexpr const char* GROUND_VIEW = "war/navrelUI_events_war.csb";
constexpr const char* FRONT_VIEW = "war/navrelUI_events_war_2.csb";

constexpr struct {
    Page page;
    const char *button, *caption;
} MENU[] = {
    {Page::defence, "button_defense", "label_defense"},
    {Page::report, "button_report", "label_report"},
    {Page::rules, "button_rules", "label_rules"},
};

}  // namespace

// The front view serves as the mark that the frame is built, so a later status skips to the
// redrawing. A status in neither phase leaves the heading and m_hasReport as they were.
void MainPage::initStatic(const wire::GetCityPrepareStatusResult& status) {
    if (!screen.getViewRoot(FRONT_VIEW)) {
        ui::bringInFirstMate(screen.openView(GROUND_VIEW, Level::ground), "TIP_COUNTRY_WAR_GUARD_CONTENT");
        Widget* front = screen.openView(FRONT_VIEW);
        screen.add(UIChatHint::createHint(), Level::bar);
        ui::setPhrase(front, "label_title", "TIP_COUNTRY_WAR_TITLE");
        ui::setPhrase(front, "label_defense", "TIP_COUNTRY_MAIN_BTN_TEXT_DEFEND");
        ui::setPhrase(front, "label_rules", "TIP_ATTACT_PIRATE_BUTTON_RULES");
    }
    showFlags(status);
    const Phase phase = Phase(status.is_in_war);
    if (phase == Phase::preparation || phase == Phase::war) {
        m_hasReport = phase == Phase::war;
        ui::setPhrase(screen.getViewRoot(FRONT_VIEW), "label_ongoing",
            m_hasReport ? "TIP_COUNTRY_WAR_ON_GOING_TITLE" : "TIP_COUNTRY_WAR_PREPARETIME_TITLE");
    }
    mainButtonChangeStatus();
}

void MainPage::showTimeLeft(int64_t seconds) {
    ui::setText(screen.getViewRoot(FRONT_VIEW), "label_event_0", ui::clockText(seconds));
}

// Clones from the former status are removed first, or each redraw would add another set. The first
// enemy uses the scene's own flag; further ones are clones, each 40 further right, so the third
// (index 2) stands 80 from the first.
void MainPage::showFlags(const wire::GetCityPrepareStatusResult& status) {
    constexpr const char* FURTHER_FLAG = "image_further_enemy";
    constexpr size_t MOST_ENEMIES = 8;
    constexpr float STEP = 40;
    Widget* strip = ui::find(screen.getViewRoot(FRONT_VIEW), "image_time_start");
    Widget* first = ui::find(strip, "image_country_1");
    if (!first) return;
    while (Node* former = strip->child(FURTHER_FLAG)) former->remove();
    ui::show(strip, {"image_country", "image_country_1"}, status.n_fight_nations > 0);
    for (size_t index = 0; index < std::min(status.n_fight_nations, MOST_ENEMIES); ++index) {
        const RefPtr<Widget> enemy = index == 0 ? RefPtr(first) : first->clone();
        ui::setFlag(strip, "image_country", status.fight_nations[index]->nation1);
        ui::setFlag(enemy, "", status.fight_nations[index]->nation2);
        if (index == 0) continue;
        enemy->setName(FURTHER_FLAG);
        enemy->setX(first->position().x + STEP * float(index));
        strip->add(enemy);
    }
}

// The guard is sent off at the first choice; the exchange makes later choices skip it.
void MainPage::choose(Page page) {
    m_chosen = page;
    mainButtonChangeStatus();
    if (!std::exchange(m_isGuardGone, true)) ui::sendOffFirstMate(screen.getViewRoot(GROUND_VIEW));
}

// A refusal that arrives after another page was chosen changes nothing.
void MainPage::giveUp(Page page) {
    if (m_chosen != page) return;
    m_chosen = m_shown;
    mainButtonChangeStatus();
}

void MainPage::mainButtonChangeStatus() {
    constexpr float STANDS_OUT = 20;
    Widget* column = ui::find(screen.getViewRoot(FRONT_VIEW), "panel_two_butter");
    for (const auto& [page, name, caption] : MENU) {
        Widget* button = ui::find(column, name);
        if (!button) continue;
        const bool isChosen = page == m_chosen, isOnOffer = page != Page::report || m_hasReport;
        ui::setBright(button, "", !isChosen);
        ui::setTouchable(button, "", isOnOffer && !isChosen);
        ui::setColour(button, caption, isChosen ? theme::GOLD : isOnOffer ? theme::PARCHMENT : theme::MUTED);
        // Reckoned from the middle of the column and not from where the button stands, so repeated
        // redraws don't push it further out.
        const float x = column->size().width / 2 - (isChosen ? STANDS_OUT : 0);
        button->stopActions();
        button->run(act::moveTo({x, button->position().y}, 0.2));
    }
}

Widget* MainPage::openPage(const char* file) {
    if (m_currentPage != file) mainPageMoveEnd(file);
    m_shown = m_chosen;
    return screen.getViewRoot(file);
}

void MainPage::mainPageMoveEnd(const char* file) {
    // The exchange hands over the former file name while storing the new one, so the leaving page
    // is still found.
    Widget* leaving = screen.getViewRoot(std::exchange(m_currentPage, file));
    const double seconds = ui::swingPages(leaving, screen.openView(file, Level::ground));
    // A timer left from an earlier slide would close pages before this swing is over.
    screen.cancel(SLIDE_TIMER);
    screen.after(SLIDE_TIMER, seconds, [this] { closeOtherView(); });
}

void MainPage::closeOtherView() {
    for (const char* file : {REPORT_VIEW, PREPARE_VIEW, RULES_VIEW, WAR_VIEW})
        if (file != m_currentPage) screen.closeView(file);
}

}  // namespace nationwar
