// The fort: where the players of a nation follow its war and give to their city's defence. It has a scene of
// its own, entered from the city or the palace (core/doors/nation_war.h). The server works out every figure;
// this screen keeps its last word, counts its times down and asks again while a page with figures is open.
// Main thread only.
#pragma once
#include "ui/screens/nationwar/fort/main_page.h"
#include "ui/screens/nationwar/fort/prepare_page.h"
#include "ui/screens/nationwar/fort/war_page.h"

namespace wire {
struct GetCityPrepareStatusResult;
struct GetNationWarCityLostResult;
struct HireArmyResult;
}  // namespace wire

class UINationWarEntrance : public UIBasicLayer {
public:
    static RefPtr<UINationWarEntrance> createCountryWarLayer();

    void onEnter() override;
    void menuCall_func(Widget& touched) override;

private:
    using Page = nationwar::Page;
    using Phase = nationwar::Phase;

    static const ButtonTable<UINationWarEntrance> buttons;
    static const ReplyTable<UINationWarEntrance> replies;

    nationwar::MainPage m_mainPage{*this};
    nationwar::PreparePage m_preparePage{*this};
    nationwar::WarPage m_warPage{*this};

    wire::Owned<wire::GetCityPrepareStatusResult> m_status;
    int64_t m_phaseSecondsLeft = -1;  // below 0 the phase is over
    bool m_awaitsOutbreak = false;    // the preparation is over, but the server has not said so yet

    void chooseDefence();
    void chooseReport();
    void chooseRules();
    void leave();

    void statusTold(const wire::GetCityPrepareStatusResult& status);
    void statusRefused();
    void showDefence();
    void reportTold(const wire::GetNationWarCityLostResult& report);
    void reportRefused();
    void mercenariesHired(const wire::HireArmyResult& reply);
    void hiringRefused(int code);

    void flushPrepareOrWarTime();
    void startClock();
    void stopTimers();
    void everySecondflush();
    void phaseEnded();
    void keepPageFresh();
    void flushDefendPanelSeconds();
};
