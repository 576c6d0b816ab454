/*
 * Leads the player from the landing to a depot menu, and from there to the repair of ships or the
 * hiring of sailors. A press on the depot's button is answered according to a state that the
 * landing keeps up to date: a notice, or a request whose reply opens the menu. The repair desk and
 * the hiring layer likewise wait for a reply before they have anything to show. All of it opens on
 * the landing's own screen.
 */
#include "ui/screens/nationwar/landing/depot.h"

#include "net/reply.h"
#include "net/requests/nationwar.h"
#include "net/requests/ships.h"
#include "net/requests/tavern.h"
#include "ui/common/crew/crew_hire.h"
#include "ui/framework/widgets.h"
#include "ui/screens/nationwar/amounts.h"
#include "wire/nationwar.h"
#include "wire/ships.h"
#include "wire/tavern.h"

namespace nationwar {

namespace {

constexpr const char* DEPOT_VIEW = "sailing/navrelUI_sailling_land_war_depot.csb";
constexpr const char* DEPOT_REPAIR_VIEW = "sailing/navrelUI_sailling_land_war_depot_repair.csb";

}  // namespace

const ButtonTable<DepotRepair> DepotRepair::buttons = {
    {"button_repair", &DepotRepair::repairAll},
    {"button_close", [](DepotRepair& desk) { desk.screen.closeView(DEPOT_REPAIR_VIEW); }},
};

const ReplyTable<DepotRepair> DepotRepair::replies = {
    on<wire::GetFleetAndDockShipsResult>(&DepotRepair::flushWarPanelFleetInfo, "TIP_DOCK_GET_FLEET_FAIL"),
};

DepotRepair::DepotRepair(UIBasicLayer& landing) : RepairDesk(landing, DEPOT_REPAIR_VIEW) {
    use(buttons, replies);
}

// The view is opened before the ships are asked for, because the reply fills widgets inside it.
void DepotRepair::initRepairView() {
    updateWarCoin(screen.openView(DEPOT_REPAIR_VIEW));
    request::getFleetAndDockShips(&screen);
}

void DepotRepair::flushWarPanelFleetInfo(const wire::GetFleetAndDockShipsResult& ships) {
    // The ships are stored first, since neither the listing nor the repair check is handed the
    // reply.
    m_fleetAndDockShips = wire::copy(ships);
    listShips("listview_fleet");
    ui::setActive(view(), "button_repair", needsRepair());
}

const ButtonTable<Depot> Depot::buttons = {
    {"button_depot_enter", &Depot::enter},
    {"button_back", [](Depot& depot) { depot.screen.closeView(DEPOT_VIEW); }},
    {"button_fleet_repair", [](Depot& depot) { depot.repair.initRepairView(); }},
    {"button_sailor_result", [](Depot& depot) { request::getAvailCrewNum(&depot.screen); }},
};

const ReplyTable<Depot> Depot::replies = {
    on<wire::ReachDepotResult>(&Depot::initDepotView, "TIP_SAIL_WAR_LAND_DEPOT_DATA_ERROR"),
    on<wire::GetAvailCrewNumResult>(&Depot::berthsTold, &Depot::berthsRefused),
};

Depot::Depot(UIBasicLayer& landing) : ScreenPart(landing) {
    use(buttons, replies);
}

// Only an open depot costs a request, and its menu appears with the reply, not with the press.
void Depot::enter() {
    switch (state) {
        case State::notBuilt: return UIInform::openViewAutoClose(screen, "TIP_SAIL_WAR_LAND_NO_DEPOT_DESC");
        case State::closed: return UIInform::openViewAutoClose(screen, "TIP_SAIL_WAR_LAND_DEPOT_CLOSE_DESC");
        case State::open: return request::reachDepot(&screen);
    }
}

void Depot::initDepotView() {
    ui::setPhrase(screen.openView(DEPOT_VIEW), "labe_choose", "TIP_SAIL_WAR_LAND_DEPOT_CHOSE_DESC");
}

void Depot::berthsTold(const wire::GetAvailCrewNumResult& crew) {
    // Only equal numbers count as full: 20 of 20 gives the notice, 19 of 20 goes on to the hiring.
    if (crew.currentCrewNum == crew.maxCrewNum) return UIInform::openConfirmYes(screen, "TIP_PUP_CREW_FULL");
    initHireSalorView();
}

void Depot::berthsRefused(const Reply& reply) {
    constexpr int NO_SHIP = 3;
    // Code 3 means that there is no ship to berth sailors on; any other refusal meant for the page
    // is told as a full crew.
    if (NRErrorHandler::isForPage(reply))
        UIInform::openConfirmYes(
            screen, reply.failed == NO_SHIP ? "TIP_PUP_HAVENOSHIP_HIRE_CREWS" : "TIP_PUP_CREW_FULL");
}

void Depot::initHireSalorView() {
    // What was hired is not read here; the reply only sets off a notice of one second.
    const auto hired = [this](const wire::GetCrewResult&) {
        UIInform::openViewAutoClose(screen, "TIP_PUP_SAILOR_RECRUIT_SUCCESS", {.seconds = 1});
    };
    ui::layOver(screen, make<FastCrewHire>(hired, FastCrewHire::NoBatchSize::meansNoOffer));
}

}  // namespace nationwar
