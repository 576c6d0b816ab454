// What the fort always shows: the adjutant at first, the bar with the phase and the flags, and the menu whose
// pages slide in from the left.
#pragma once
#include "ui/framework/screen.h"

namespace wire {
struct GetCityPrepareStatusResult;
}

namespace nationwar {

enum class Page { none, defence, report, rules };

class MainPage : public ScreenPart {
public:
    using ScreenPart::ScreenPart;

    void initStatic(const wire::GetCityPrepareStatusResult& status);  // built once, then redrawn
    void showTimeLeft(int64_t seconds);

    // A choice locks the menu, until its page has slid in or is given up.
    void choose(Page page);
    Widget* openPage(const char* file);  // of the choice; an open one stays as it is
    void giveUp(Page page);              // if it is awaited, the former choice holds again

    Page chosen() const { return m_chosen; }

    bool isLocked() const { return m_chosen != m_shown || screen.hasTimer(SLIDE_TIMER); }

private:
    static constexpr const char* SLIDE_TIMER = "attackMoveEnd";

    Page m_chosen = Page::none, m_shown = Page::none;
    std::string m_currentPage;  // its scene file
    bool m_hasReport = false, m_isGuardGone = false;

    void showFlags(const wire::GetCityPrepareStatusResult& status);
    void mainButtonChangeStatus();
    void mainPageMoveEnd(const char* file);
    void closeOtherView();
};

}  // namespace nationwar
