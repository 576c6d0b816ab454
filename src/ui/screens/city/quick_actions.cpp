#include "ui/screens/city/quick_actions.h"

#include "app/scenes/scene_loader.h"
#include "data/models/hero.h"
#include "net/proto/wire.h"
#include "ui/common/crew/crew_hire.h"
#include "ui/common/money/larger_bag.h"
#include "ui/screens/city/repair.h"

namespace {

constexpr const char* HINT_VIEW = "common/navrelUI_common_confirm_textbtn.csb";

struct Choice {
    const char* title;  // in the tips table
    std::function<void()> action;
};

void offerChoice(UIBasicLayer& screen, const char* text, const Choice& left, const Choice& right) {
    Widget* view = screen.openView(HINT_VIEW);
    ui::show(view, "button_close");
    ui::onTap(view, "button_close", [&screen] { screen.closeView(HINT_VIEW); });
    ui::setTip(view, "label_content", text);
    ui::setTip(view, "button_game_reconn", left.title);
    ui::onTap(view, "button_game_reconn", left.action);
    ui::setTip(view, "button_game_exit", right.title);
    ui::onTap(view, "button_game_exit", right.action);
}

}  // namespace

const ButtonTable<QuickActions> QuickActions::buttons = {
    {hint::DAMAGE, &QuickActions::explainDamage},
    {hint::CREW, &QuickActions::explainCrewShortage},
    {hint::OVERWEIGHT, &QuickActions::explainOverweight},
};

QuickActions::QuickActions(CityVisit& visit, Buildings& buildings, Hints& hints)
    : CityPart(visit), buildings(buildings), hints(hints) {
    use(buttons);
    repair =
        make<QuickRepair>(screen, QuickRepair::News{.fleetListed = [this] { screen.closeView(HINT_VIEW); },
                                      .nothingLeft = [&hints] { hints.fleetRepaired(); }});
    ui::layOver(screen, repair, Level::popUp);  // a refused repair is told over the hint
}

QuickActions::~QuickActions() = default;

void QuickActions::explainDamage() {
    const auto goToShipyard = [this] {
        screen.closeView(HINT_VIEW);
        if (buildings.enterShipyard()) hero().skipShipyardGreeting = true;
    };
    offerChoice(screen, "TIP_MAINCITY_SHIP_DAMAGE", {"TIP_MAINCITY_SHIP_DAMAGE_GO_SHIPYARD", goToShipyard},
        {"TIP_MAINCITY_SHIP_DAMAGE_REPAIR", [this] { askForQuickRepair(); }});
}

// The reply makes the offer, and closes the hint.
void QuickActions::askForQuickRepair() {
    if (!isVillage(hero().lastCityId) && visit.standing().objection() == GuardChat::none)
        return repair->begin();
    screen.closeView(HINT_VIEW);
    UIInform::openConfirmYes(screen, "TIP_MAIN_NOT_QUICK_REPAIR");
}

void QuickActions::explainCrewShortage() {
    const auto goToTavern = [this] {
        screen.closeView(HINT_VIEW);
        NRSceneLoader::changeToSceneByTag(SCENE_TAG::tavern);
    };
    const auto hireHere = [this] {
        screen.closeView(HINT_VIEW);
        openFastHire();
    };
    offerChoice(screen, "TIP_MAINCITY_SAILOR_HIRE_TIP_CONTENT",
        {"TIP_MAINCITY_SAILOR_GOTO_TARVEN_CONTENT", goToTavern},
        {"TIP_MAINCITY_SAILOR_QUICH_HIRE_BUTTON_CONTENT", hireHere});
}

void QuickActions::openFastHire() {
    visit.openPanel<FastCrewHire>([this](const wire::GetCrewResult& reply) { crewHired(reply); });
}

void QuickActions::crewHired(const wire::GetCrewResult& reply) {
    hints.crewHired(Crew::after(reply));
    UIInform::openViewAutoClose(screen, "TIP_PUP_SAILOR_RECRUIT_SUCCESS");
}

void QuickActions::explainOverweight() {
    const auto tidyUp = [] {
        if (NRSceneLoader::changeToSceneByTag(SCENE_TAG::characterCentre)) hero().isOpenCenterItem = true;
    };
    const auto enlarged = [this](int capacity) {
        visit.m_cityData->max_package_size = capacity;
        hints.showBagOverWeight();
    };
    ui::explainOverweight(screen, visit.m_cityData->max_package_size, enlarged, tidyUp);
}
