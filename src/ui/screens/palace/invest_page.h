// Investing silver in the city, for fame and for the mayor's chair.
#pragma once
#include "ui/common/cities/nation_cities.h"
#include "ui/common/typing/amount_dialog.h"
#include "ui/screens/palace/page.h"
#include "ui/screens/palace/player_cards.h"
#include "ui/screens/palace/story_jobs.h"

namespace wire {
struct GetCurrentInvestDataResult;
struct InvestCity;
struct InvestCityResult;
struct RankInfoDefine;
}  // namespace wire

namespace palace {

// The dialog is the page's own. The cards, cities and story are borrowed and must outlive it.
class InvestPage : public Page {
public:
    InvestPage(Visit& visit, PlayerCards& cards, NationCities& cities, StoryJobs& story);

    void open() override;
    // This and timeShow write to the view without a test, which relies on their being called for
    // the current page alone.
    void friendsTold() override;
    void timeShow() override;

private:
    static const ButtonTable<InvestPage> buttons;
    static const ReplyTable<InvestPage> replies;

    PlayerCards& cards;
    NationCities& cities;
    StoryJobs& story;
    AmountDialog amountDialog{screen};

    Widget* view() const;
    void showInvestView(const wire::GetCurrentInvestDataResult& data);
    // A null top means that nobody leads yet.
    void showCurrInvestTop(const wire::RankInfoDefine* top);
    void explain();
    void askForAmount();
    // Answers false if the amount was turned down, true once the request is sent.
    bool invest(int64_t amount);
    void showInvestCoinResult(const wire::InvestCityResult& result, const wire::InvestCity& asked);
    void resultRead(bool hasNewFameLevel);
    void refused(const Reply& reply);
};

}  // namespace palace
