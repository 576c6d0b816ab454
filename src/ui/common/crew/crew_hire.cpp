/*
 * Carries one hiring from the server's quote to its answer. init() asks for the terms, quoted()
 * either ends with a notice or shows the panel, and the slider then picks a number. hire() sends
 * that number and crewCame() passes the reply to the caller's function. A refusal of either
 * request ends in refused(). The number shown and the number sent are the same m_fastHireCount,
 * which only choose() changes.
 */
#include "ui/common/crew/crew_hire.h"

#include "data/models/hero.h"
#include "net/reply.h"
#include "net/requests/tavern.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "wire/tavern.h"

namespace {

constexpr const char* SUPPLIES_VIEW =
    "dock/navrelUI_dock_supplies.csb";  // the dock sells its supplies in the same view
constexpr int ALL = 100;

}  // namespace

const ButtonTable<FastCrewHire> FastCrewHire::buttons = {
    {"button_Supply_yes", &FastCrewHire::hire, Sound::coins},
    {"button_Supply_no", &FastCrewHire::close},
};

const ReplyTable<FastCrewHire> FastCrewHire::replies = {
    on<wire::CalFastHireCrewResult>(&FastCrewHire::quoted, &FastCrewHire::refused),
    on<wire::GetCrewResult>(&FastCrewHire::crewCame, &FastCrewHire::refused),
};

FastCrewHire::FastCrewHire(Hired hired, NoBatchSize noBatchSize)
    : CityPanel(SUPPLIES_VIEW), hired(std::move(hired)), noBatchSize(noBatchSize) {
    use(buttons, replies);
}

bool FastCrewHire::init() {
    // Nothing is visible yet: the view opens only once the terms have come and the purse has
    // passed.
    request::calFastHireCrew(this);
    return true;
}

void FastCrewHire::quoted(const wire::CalFastHireCrewResult& terms) {
    // A batch size below 1 ends the hiring only for a caller that asked for this reading. For
    // others it goes on, and CrewQuote::costOf() counts it as 1.
    if (terms.hireCrewNumOnce < 1 && noBatchSize == NoBatchSize::meansNoOffer)
        return endWithNotice("TIP_PUP_BUY_CREW_FAIL");
    m_fastHireInfo = {.available = terms.availMaxCrewNum,
        .batchFee = terms.hireCrewFee,
        .batchSize = terms.hireCrewNumOnce,
        .price = terms.crewPrice};
    // Looks at the coins against fixed limits, not against the price just quoted, so the panel can
    // open although the full number costs more than the hero has.
    switch (hiringPurseOf(hero().coins())) {
        case HiringPurse::enough: return showFastHirePanelData();
        case HiringPurse::tooLight: return endWithNotice("TIP_MAINCITY_SAILOR_HIRE_COIN_VERY_LITTLE");
        case HiringPurse::empty: UIInform::openSilverNotEnoughYesOrNo(); return close();
    }
}

void FastCrewHire::showFastHirePanelData() {
    if (!open()) return;
    ui::setPhrase(view(), "label_title", "TIP_MAINCITY_SAILOR_QUICH_HIRE_BUTTON_CONTENT");
    ui::setIcon(view(), "image_supply", ui::scenePath("login_ui/common/sailor.png"));
    ui::hide(view(), "progressbar_supply");
    // Begins with everyone available. This must precede placeBefore(), which needs the longest
    // cost already in the label to place the icon.
    choose(m_fastHireInfo.available, ALL);
    ui::placeBefore(view(), "image_silver_1", "label_cost_num");  // no later cost is longer
    if (auto* slider = ui::find<Slider>(view(), "slider_dropitem_num"))
        slider->onChange([this](Slider& moved) { fastHireCrewSliderChange(moved.percent()); });
}

// With 37 available, half way gives 18 sailors, while the bar still stands at 50 percent.
void FastCrewHire::fastHireCrewSliderChange(int percent) {
    choose(m_fastHireInfo.countAt(percent), percent);
}

// Sets the number and everything that shows it in one step, so that bar, fraction and cost can't
// disagree with what hire() sends.
void FastCrewHire::choose(int count, int percent) {
    m_fastHireCount = count;
    ui::setPercent(view(), "progressbar_supply_add", float(percent));
    ui::setFraction(
        view(), "label_ship_supply_num_1", "label_ship_supply_num_2", count, m_fastHireInfo.available);
    ui::setMoney(view(), "label_cost_num", m_fastHireInfo.costOf(count));
}

// The panel outlives its view, to hear the answer.
void FastCrewHire::hire() {
    constexpr int FAST_HIRE = 1;
    // With nobody chosen no request goes out, and the panel ends at once.
    if (m_fastHireCount < 1) return close();
    closeView(file);
    request::getCrew(m_fastHireCount, FAST_HIRE, this);
}

void FastCrewHire::crewCame(const wire::GetCrewResult& reply) {
    close();
    hired(reply);
}

void FastCrewHire::refused(const Reply& reply) {
    // Only a refusal meant for this page gets the notice here; after any other the panel closes
    // without a word of its own.
    if (NRErrorHandler::isForPage(reply)) return endWithNotice("TIP_PUP_BUY_CREW_FAIL");
    close();
}

void FastCrewHire::endWithNotice(const char* key) {
    // The notice hangs on the parent, since this panel is about to close, and is opened while
    // parent() can still be asked.
    UIInform::openConfirmYes(*parent(), key);
    close();
}
