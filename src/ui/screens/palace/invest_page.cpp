/*
 * Shows what has been invested in the city and takes more from the hero. open slides the view in
 * with an empty top line, and showInvestView fills in the figures when they arrive. An investment
 * goes from askForAmount through the number pad to invest, which sends it. showInvestCoinResult
 * reports what it brought, and once that is read, resultRead asks for the figures again.
 */
#include "ui/screens/palace/invest_page.h"

#include "data/models/hero.h"
#include "net/reply.h"
#include "net/requests/city.h"
#include "ui/common/cities/investment.h"
#include "ui/common/notices/costs.h"
#include "ui/common/pop_ups.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/common/progress/level_notices.h"
#include "ui/common/typing/typed_amount.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/screens/palace/honour_page.h"
#include "wire/city.h"

namespace palace {

namespace {

constexpr const char* INVEST_VIEW = "palace/navrelUI_palace_invest.csb";
constexpr int PUBLIC_SPEAKING = 21;

}  // namespace

const ButtonTable<InvestPage> InvestPage::buttons = {
    {"button_invest_to", &InvestPage::askForAmount},
    {"button_investinfo", &InvestPage::explain},
    {"button_viewfleet", [](InvestPage& page) { page.cities.show(NationCities::Shown::topInvestors); }},
};

// A failed investment has a handler instead of a fixed text, because the message depends on the
// cause.
const ReplyTable<InvestPage> InvestPage::replies = {
    on<wire::GetCurrentInvestDataResult>(&InvestPage::showInvestView, "TIP_PALACE_INVEST_FAIL"),
    on<wire::InvestCityResult>(&InvestPage::showInvestCoinResult, &InvestPage::refused),
};

InvestPage::InvestPage(Visit& visit, PlayerCards& cards, NationCities& cities, StoryJobs& story)
    : Page(visit), cards(cards), cities(cities), story(story) {
    use(buttons, replies);
}

Widget* InvestPage::view() const {
    // The view is looked up at each use, so this page keeps no pointer to one that has been
    // closed.
    return screen.getViewRoot(INVEST_VIEW);
}

void InvestPage::open() {
    request::getCurrentInvestData(&screen);
    visit.court.viewAction(INVEST_VIEW);
    ui::setPhrase(view(), "label_content",
        isOpenToAllInvestors(info().nationIdx) ? "TIP_PALACE_INVESTMENT_TEXT_SUDAN"
                                               : "TIP_PALACE_INVESTMENT_TEXT");
    // Null gives the line its empty form until the reply names the top investor.
    showCurrInvestTop(nullptr);
    // The time is written at once, as the next tick may be up to a second away.
    timeShow();
}

void InvestPage::friendsTold() {
    // askForAmount applies the same rule again, and tells the player why he may not invest.
    ui::setBright(view(), "button_invest_to", mayInvest(visit.m_friendValues, info().nationIdx));
}

void InvestPage::timeShow() {
    ui::setText(view(), "label_time", visit.cycle.text());
}

void InvestPage::showInvestView(const wire::GetCurrentInvestDataResult& data) {
    // The player may have gone to another panel since the request, and then these figures have no
    // view to fill.
    if (!isCurrent()) return;
    ui::setMoney(view(), "label_last_session_num", data.lastSessionTopInvest);
    ui::placeBefore(view(), "image_silver_1", "label_last_session_num");
    ui::setMoney(view(), "label_you_total_invest_num", data.myInvest);
    ui::placeBefore(view(), "image_silver_2", "label_you_total_invest_num");
    showSkill(view(), PUBLIC_SPEAKING, data.skill_public_speaking);
    showCurrInvestTop(data.thisSessionTop);
    needFriendValues();
    request::getRankList(&screen);
}

void InvestPage::showCurrInvestTop(const wire::RankInfoDefine* top) {
    Widget* row = ui::find(view(), "image_top_bg");
    if (top) {
        Investor::of(*top).show(row);
        // The id is copied, because the reply that top points into does not last until the tap.
        ui::onTap(
            row, "label_name", [this, cid = top->characterId] { cards.open(cid); }, Sound::none);
    } else {
        ui::setPhrase(row, "label_name", "TIP_PALACE_NOT_RANK");
        ui::setText(row, "label_silver_num", " 0");
        ui::placeBefore(row, "image_silver", "label_silver_num");
    }
    ui::show(row, {"label_lv", "image_country"}, top != nullptr);
    // An earlier top investor may have left a tap handler on the label. It must not open his card
    // when the line is empty.
    ui::setTouchable(row, "label_name", top != nullptr);
}

void InvestPage::explain() {
    showHelp("TIP_PALACE_INVEST_INFO_TITLE", isOpenToAllInvestors(info().nationIdx)
                                                 ? "TIP_TAX_INVESTMENT_TIPS"
                                                 : "TIP_PALACE_INVEST_INFO_CONTENT");
}

void InvestPage::askForAmount() {
    if (!mayInvest(visit.m_friendValues, info().nationIdx))
        return UIInform::openViewAutoClose(screen, "TIP_HOSTILITY_NO_INVESTMENT");
    amountDialog.InitNumPad(
        AmountDialog::Purpose::investment, [this](int64_t amount) { return invest(amount); });
}

bool InvestPage::invest(int64_t amount) {
    // An amount that is turned down ends here with false, and nothing is sent. The coins are the
    // hero's at this moment, not those when the pad was opened.
    if (!ui::acceptsUnless(screen, objectionToInvestment(amount, hero().coins()))) return false;
    request::investCity(amount, &screen);
    return true;
}

void InvestPage::showInvestCoinResult(const wire::InvestCityResult& result, const wire::InvestCity& asked) {
    amountDialog.close();
    UICommon& popUps = UICommon::openCommonView(screen);
    // The result is shown with the amount from the request that it answers. The level is copied
    // for the callback, which runs after this reply is gone; 0 stands for no new level.
    ui::flushCostOnlyCoin(popUps, asked.investCoin, "TIP_PALACE_INVEST_INFO_TITLE",
        "TIP_COMMON_CSB_PALACE_INVEST_RESULT", "TIP_PALACE_INVEST_INFO_TITLE",
        [this, level = result.new_fame_level] { resultRead(level != 0); });
    ui::flushPlayerAddExpOrFrame(popUps, 0, result.add_fame);
}

void InvestPage::resultRead(bool hasNewFameLevel) {
    ui::closeGainPanel(screen);
    // The reply goes to showInvestView, which brings the hero's total and the top line up to date.
    request::getCurrentInvestData(withoutLoading(&screen));
    if (hasNewFameLevel) ui::flushPrestigeLevelUp(screen);
    story.playsMainTask();
}

void InvestPage::refused(const Reply& reply) {
    constexpr int HOSTILE = 2;
    // Replies that isForPage turns down get no message here. Of the rest, code 2 has its own text
    // and the others share the general one.
    if (NRErrorHandler::isForPage(reply))
        UIInform::openConfirmYes(
            screen, reply.failed == HOSTILE ? "TIP_PALACE_INVEST_ENEMY" : "TIP_PALACE_INVEST_FAIL");
}

}  // namespace palace
