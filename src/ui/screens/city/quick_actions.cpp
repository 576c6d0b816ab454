/*
 * Answers taps on the hints for damage, crew and weight with a question of two ways, and carries
 * out the quick one when the player picks it. Damage leads to the server's list of ships, and the
 * costs worked out from it decide which repair is offered. A silver repair leads back to the start
 * of that path, so the next offer rests on a fresh list. The crew hint opens the hire panel, whose
 * reply goes to the hints, and a larger bag is written into the city data that the visit shares.
 */
#include "ui/screens/city/quick_actions.h"

#include "core/doors/places.h"
#include "data/models/hero.h"
#include "net/requests/city.h"
#include "net/requests/ships.h"
#include "ui/common/crew/crew_hire.h"
#include "ui/common/dialogs/two_ways.h"
#include "ui/common/money/larger_bag.h"
#include "ui/common/ships/hull_repair.h"
#include "ui/framework/errand.h"
#include "ui/scenes/scene_loader.h"
#include "wire/city.h"
#include "wire/ships.h"

const ButtonTable<QuickActions> QuickActions::buttons = {
    {hint::DAMAGE, &QuickActions::explainDamage},
    {hint::CREW, &QuickActions::explainCrewShortage},
    {hint::OVERWEIGHT, &QuickActions::explainOverweight},
};

QuickActions::QuickActions(CityVisit& visit, Buildings& buildings, Hints& hints)
    : CityPart(visit), buildings(buildings), hints(hints) {
    use(buttons);
}

void QuickActions::explainDamage() {
    const auto goToShipyard = [this] {
        // The walk offered here asks the buildings first, so the question is no way around their
        // rule for the shipyard.
        if (buildings.mayEnterShipyard()) doors::shipRepairs();
    };
    ui::offerWays(screen, "TIP_MAINCITY_SHIP_DAMAGE", {"TIP_MAINCITY_SHIP_DAMAGE_GO_SHIPYARD", goToShipyard},
        {"TIP_MAINCITY_SHIP_DAMAGE_REPAIR", [this] { askForQuickRepair(); }});
}

void QuickActions::askForQuickRepair() {
    // Two cases are turned away before the server is asked: a village, and a standing to which
    // there is an objection.
    if (isVillage(hero().lastCityId) || visit.standing().objection() != GuardChat::none)
        return UIInform::openConfirmYes(screen, "TIP_MAIN_NOT_QUICK_REPAIR");
    const auto listed = [this](const wire::GetFleetAndDockShipsResult& fleet) { offerRepair(fleet); };
    const auto refused = [this](int) { UIInform::openConfirmYes(screen, "TIP_DOCK_GET_FLEET_FAIL"); };
    request::getFleetAndDockShips(Errand::under<wire::GetFleetAndDockShipsResult>(screen, listed, refused));
}

// What silver can mend comes first, then what only premium currency can.
void QuickActions::offerRepair(const wire::GetFleetAndDockShipsResult& fleet) {
    const ShipList ships = shipsOf(fleet, RepairList::fleet);
    // With 500 silver to pay, the silver question opens and the method ends here. Premium currency
    // has its turn only when a list gives a silver cost of 0.
    if (const int64_t coins = repairCost(ships, fleet); coins > 0)
        return ui::askToRepairHulls(screen, RepairList::fleet, coins, [this] { askForQuickRepair(); });
    const int64_t golds = restoreCost(ships, fleet);
    // Neither cost is above zero, so there is nothing to ask and the hints are told at once.
    if (golds <= 0) return hints.fleetRepaired();
    ui::askToRestoreHulls(screen, ui::WHOLE_FLEET, golds, [this] { hints.fleetRepaired(); });
    request::getCurrentCityData(silently(&screen));
}

void QuickActions::explainCrewShortage() {
    const auto goToTavern = [] { NRSceneLoader::changeToSceneByTag(SCENE_TAG::tavern); };
    ui::offerWays(screen, "TIP_MAINCITY_SAILOR_HIRE_TIP_CONTENT",
        {"TIP_MAINCITY_SAILOR_GOTO_TARVEN_CONTENT", goToTavern},
        {"TIP_MAINCITY_SAILOR_QUICH_HIRE_BUTTON_CONTENT", [this] { openFastHire(); }});
}

void QuickActions::openFastHire() {
    visit.openPanel<FastCrewHire>([this](const wire::GetCrewResult& reply) { crewHired(reply); });
}

void QuickActions::crewHired(const wire::GetCrewResult& reply) {
    // The state of the crew is worked out from the reply itself, so the hints can change without
    // another request.
    hints.crewHired(Crew::after(reply));
    UIInform::openViewAutoClose(screen, "TIP_PUP_SAILOR_RECRUIT_SUCCESS");
}

void QuickActions::explainOverweight() {
    const auto enlarged = [this](int capacity) {
        // Stored before the hint is shown anew, and read again from here when the hint is next
        // touched.
        visit.m_cityData->max_package_size = capacity;
        hints.showBagOverWeight();
    };
    ui::explainOverweight(screen, visit.m_cityData->max_package_size, enlarged, [] { doors::bag(); });
}
