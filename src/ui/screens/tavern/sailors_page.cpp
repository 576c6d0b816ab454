/*
 * Leads three errands, a treat, hiring and dismissal, along one path. begin() turns away what can
 * be judged here, notes the errand and asks for the crew figures; crewTold() then picks the dialog
 * by that note. What the player confirms goes out as a second request, whose reply updates the
 * visit's crew or the treated state. visit.barInfo must be filled before the page opens, since
 * fame, the price of the treat and the hiring fee are read from it unchecked.
 */
#include "ui/screens/tavern/sailors_page.h"

#include "data/data_utils.h"
#include "data/models/hero.h"
#include "net/requests/tavern.h"
#include "ui/common/crew/recruit_dialog.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/tavern/dismissal.h"
#include "ui/screens/tavern/favour.h"
#include "ui/screens/tavern/food_page.h"
#include "wire/tavern.h"

namespace tavern {

const ReplyTable<SailorsPage> SailorsPage::replies = {
    on<wire::GetAvailCrewNumResult>(&SailorsPage::crewTold, &SailorsPage::crewRefused),
    on<wire::BarConsumeResult>(&SailorsPage::treated),
    on<wire::GetCrewResult>(&SailorsPage::hired, &SailorsPage::hiringRefused),
    on<wire::FireCrewResult>(&SailorsPage::dismissed),
};

SailorsPage::SailorsPage(UIBasicLayer& tavern, Visit& visit, SpeechBubble& bubble)
    : Page(tavern, visit, "tarven/navrelUI_tarven_recruit.csb"), bubble(bubble) {
    use(replies);
}

// Follows from the fame in the bar's information, not from the crew or the ships.
int SailorsPage::guests() const {
    return guestsFor(DataUtils::GetFameLevel(visit.barInfo->fame));
}

void SailorsPage::open() {
    constexpr int PALE = 125;
    Widget* root = slideIn();
    ui::setPhrase(root, "label_title", "TIP_PUP_SAILORS_TITLE");
    ui::setPhrase(root, "label_content", "TIP_PUP_SAILORS_CONTENT", {{"[num]", guests()}});
    ui::setIcon(root, "image_bargirl", barGirlPicture(hero().lastCityId));
    ui::setPhrase(root, "button_chat_1/label_content", "TIP_PUP_SAILORS_CONTENT2");
    ui::setMoney(root, "label_silver_num", visit.barInfo->treatForGetCrewCost);
    ui::setPhrase(root, "button_chat_3/label_content", "TIP_TARVEN_FIRE_SAILORS_TITLE");
    showTreatState();
    // The treat only looks pale in a village. Its tap is still wired below, and begin() answers it
    // with a notice.
    if (Widget* treat = ui::find(root, "button_chat_1"); treat && visit.isVillage) treat->setOpacity(PALE);
    ui::onTap(root, "button_chat_1", [this] { begin(Errand::treat); });
    ui::onTap(root, "button_chat_2", [this] { begin(Errand::hire); });
    ui::onTap(root, "button_chat_3", [this] { begin(Errand::dismiss); });
}

// Needs no reopening: it swaps the price for the other label and rewords the hiring button in the
// view as it stands.
void SailorsPage::showTreatState() {
    ui::show(view(), {"image_silver", "label_silver_num"}, !areTreated);
    ui::show(view(), "label_silver_num_0", areTreated);
    ui::setPhrase(view(), "button_chat_2/label_content",
        areTreated ? "TIP_PUP_SAILORS_CONTENT3" : "TIP_PUP_SAILORS_CONTENT1");
}

void SailorsPage::begin(Errand chosen) {
    if (chosen == Errand::treat && visit.isVillage) return tell("TIP_MAIN_VILLAGE_NOT_OPEN");
    if (chosen == Errand::treat && areTreated) return tell("TIP_PUP_NOT_FETE");
    if (chosen == Errand::dismiss && visit.crew <= 0) return tell("TIP_TARVEN_FIRE_SAILORS_TOO_LITTLE");
    // Must be set before the figures arrive, because crewTold() has nothing else to tell the
    // errands apart.
    errand = chosen;
    request::getAvailCrewNum(&screen);
}

void SailorsPage::crewTold(const wire::GetAvailCrewNumResult& figures) {
    constexpr int ROUND_OF_DRINKS = 8;
    // Dismissal comes before the checks for room, so that a full or overfull fleet can still let
    // sailors go.
    if (errand == Errand::dismiss)
        return initDismissSailors(screen, {visit.crew, figures.totalRequired, figures.maxCrewNum},
            [this](int count) { request::tarvenFireSailors(count, &screen); });
    // With room for 50, a crew of 50 is full and one of 60 is more than the ships hold. Each gets
    // its own notice, and past both checks there is room for at least one.
    if (figures.currentCrewNum == figures.maxCrewNum) return tell("TIP_PUP_CREW_FULL");
    if (figures.currentCrewNum > figures.maxCrewNum) return tell("TIP_PUP_SHIP_NOT_CAP");
    // areTreated counts here too: if a round was served while the figures were on their way, the
    // player goes on to hiring and doesn't pay twice.
    if (errand == Errand::hire || areTreated) return openSailorConfirm(figures);
    askForSilver("TIP_PUP_FOODANDDRINK_TITLE", ui::treatQuestion(figures), visit.barInfo->treatForGetCrewCost,
        [this] { request::barConsume(ROUND_OF_DRINKS, int(Consumption::sailorsTreat), &screen); });
}

void SailorsPage::crewRefused(int code) {
    constexpr int NO_SHIP = 3;
    // Code 3 speaks of the missing ship, and other refusals of a full crew. Short silver is left
    // to the common handling.
    tellRefusal(
        code, code == NO_SHIP ? "TIP_PUP_HAVENOSHIP_HIRE_CREWS" : "TIP_PUP_CREW_FULL", SILVER_IS_SHORT);
}

// Once the round is served, the number of guests is multiplied by DRAWN_BY_TREAT.
void SailorsPage::openSailorConfirm(const wire::GetAvailCrewNumResult& figures) {
    ui::openRecruitDialog(screen, RecruitOffer::of(figures, visit.barInfo->hireCrewFee),
        guests() * (areTreated ? DRAWN_BY_TREAT : 1),
        [this](int count) { request::getCrew(count, 0, &screen); });
}

// The page and the bar of buttons make way for the first mate, and come back when he has spoken.
void SailorsPage::treated(const wire::BarConsumeResult& reply) {
    // The same reply answers other consumption in the tavern, so the action code must be checked
    // first.
    if (Consumption(reply.actionCode) != Consumption::sailorsTreat) return;
    // Noted before the view is looked at: the treat counts even if the page was closed before the
    // reply came.
    areTreated = true;
    if (!view()) return;
    showTreatState();
    close();
    ui::hide(screen.getViewRoot(TOP_LAYER), "panel_two_butter");
    // Waits until the page has slid out. The callback given to the mate brings back the bar and
    // opens the page afresh, now in its treated state.
    screen.after("the mate comes", SLIDE_SECONDS, [this] {
        hideFavorStatus(bubble.portrait());
        bubble.showBarChiefChat([this] {
            ui::show(screen.getViewRoot(TOP_LAYER), "panel_two_butter");
            open();
        });
    });
}

void SailorsPage::hired(const wire::GetCrewResult& reply) {
    visit.crew += reply.crewNum;
    // Going on from the result begins a new hiring, which asks for fresh figures, as those before
    // are out of date.
    ui::openRecruitResult(
        screen, {reply.crewNum, visit.barInfo->hireCrewFee, reply.cost}, [this] { begin(Errand::hire); });
}

void SailorsPage::hiringRefused(int code) {
    constexpr int NO_ROOM = 1;
    tellRefusal(code, code == NO_ROOM ? "TIP_PUP_SHIP_NOT_CAP" : "TIP_PUP_BUY_CREW_FAIL", SILVER_IS_SHORT);
}

void SailorsPage::dismissed(const wire::FireCrewResult& reply) {
    // This reply carries the whole crew that is left, while the one for hiring carries only the
    // newcomers.
    visit.crew = reply.crew_num;
    UIInform::openViewAutoClose(screen, "TIP_TARVEN_FIRE_SAILORS_SUCCESS");
}

}  // namespace tavern
