// The palace of a capital, or the hall of any other city: its information and licence, the hall of honour,
// investment, the mayor's office and the state war. This class asks for the palace's information, counts the
// cycle down and opens one page at a time. The pages are its members and share a `Visit`. The scene owns it.
// Main thread only.
#pragma once
#include "ui/screens/palace/honour_page.h"
#include "ui/screens/palace/info_page.h"
#include "ui/screens/palace/invest_page.h"
#include "ui/screens/palace/office_page.h"
#include "ui/screens/palace/war_page.h"

namespace wire {
struct GetFriendValueResult;
struct GetPalaceInfoResult;
}  // namespace wire

class UIPalace : public UIBasicLayer {
public:
    static RefPtr<UIPalace> createPalace() { return make<UIPalace>(); }

    UIPalace();

    bool init() override;
    void onEnter() override;

    void notifyCompleted(JobIndex ended) override { story.doNextJob(ended); }

    void showHost(bool shown, double delay) override;

private:
    static const ButtonTable<UIPalace> buttons;
    static const ReplyTable<UIPalace> replies;
    static const EventTable<UIPalace> events;

    palace::Visit visit{*this};
    palace::StoryJobs story{*this, visit.court};
    palace::PlayerCards cards{*this};
    NationCities cities{*this, cards.handlers()};
    palace::TaxRates taxes{visit};
    palace::InfoPage information{visit, cards, cities, taxes};
    palace::HonourPage hallOfHonour{visit, cards};
    palace::InvestPage investment{visit, cards, cities, story};
    palace::OfficePage office{visit};
    palace::WarPage war{visit};
    bool knowsCycle = false;  // not before the first answer, nor from its turn until the next one

    void palaceTold(const wire::GetPalaceInfoResult& info);
    void palaceRefused(int code);
    void friendsTold(const wire::GetFriendValueResult& friends);
    void initCityView();
    void timeShow();

    void open(palace::Page& page, Widget& button, Sound sound = Sound::click);
    void openWar(Widget& button);
};
