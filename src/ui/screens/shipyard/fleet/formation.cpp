/*
 * Keeps three lists of ship ids, fleet, caught and docked, so that a ship is in at most one of
 * them. load() fills them from a copy of the reply, into which m_allShips points; the moves then
 * take an id out of one list and append it to another. m_fleetCaptains runs parallel to the fleet
 * ids, with entry 0 at the flagship. toRequest() turns the result into a request, and accepted()
 * settles the names once it is saved.
 */
#include "ui/screens/shipyard/fleet/formation.h"

#include <algorithm>
#include <utility>

#include "data/legacy/shop_data.h"
#include "data/legacy/thing_names.h"
#include "data/models/ship.h"
#include "engine/core/log.h"
#include "net/requests/ships.h"
#include "ui/framework/texts.h"
#include "wire/shared.h"
#include "wire/ships.h"

namespace {

constexpr int FREE_BERTHS = 3, FEE_A_SHIP = 100;

bool holds(const std::vector<int>& ids, int id) {
    return std::ranges::count(ids, id) > 0;
}

CaptainId idOf(const wire::CaptainDefine& captain) {
    return {captain.id, captain.isCaptain};
}

}  // namespace

// A proficiency id below 1 asks for nothing. The first proficiency has to reach the ship's rarity
// as its level, the second one a level of its own.
bool isProficientFor(const SHIP_RES& shipClass) {
    const auto reaches = [](int proficiencyId, int level) {
        return proficiencyId < 1 ||
               ShipData::getInstance().GetShipOrEquipmentProficiencyLevel(proficiencyId) >= level;
    };
    return reaches(shipClass.proficiency_need, shipClass.rarity) &&
           reaches(shipClass.extra_proficiency, shipClass.extra_proficiency_lv);
}

void Formation::load(const wire::GetFleetAndDockShipsResult& reply, bool keepsArrangement) {
    // The old pointers lead into the reply that the next line replaces, so afterwards just the
    // keys of this map may be used.
    const auto formerShips = std::exchange(m_allShips, {});
    m_fleetData = wire::copy(reply);
    const auto& data = *m_fleetData;
    // A ship listed twice counts where it is taken first: fleet, then caught, then dock. Without a
    // fleet the caught ships are passed over.
    m_loadedFleetShipIds = takeShips({data.fleetShips, data.n_fleetShips});
    auto caught = takeShips({data.catchShips, data.n_fleetShips > 0 ? data.n_catchShips : 0});
    auto docked = takeShips({data.dockShips, data.n_dockShips});
    for (const int shipId : docked) unload(shipId);

    const auto isStillThere = [this](int shipId) { return m_allShips.contains(shipId); };
    const auto wasThere = [&](int shipId) { return formerShips.contains(shipId); };
    // With ships 1 and 2 arranged as the fleet, a reply whose fleet holds an unknown ship 9, or
    // which lacks ship 2 altogether, drops the arrangement and takes the server's lists.
    if (keepsArrangement && std::ranges::all_of(m_fleetShipIds, isStillThere) &&
        std::ranges::all_of(m_loadedFleetShipIds, wasThere)) {
        keepArrangement(caught, docked);
    } else {
        m_fleetShipIds = m_loadedFleetShipIds;
        m_catchShipIds = std::move(caught);
        m_dockShipIds = std::move(docked);
        m_fleetCaptains.clear();
        for (const int shipId : m_fleetShipIds) {
            const wire::FleetCaptain* entry = m_allShips[shipId]->captain_id;
            m_fleetCaptains.push_back(entry ? CaptainId{entry->captainId, entry->isCaptain} : CaptainId{});
        }
    }
    std::erase_if(m_renamedShipIds, std::not_fn(isStillThere));
    // Names already saved were kept so that nameOf() did not fall back to the old ones; from here
    // the new reply stands in for them.
    std::erase_if(m_newNames, [this](const auto& named) { return !holds(m_renamedShipIds, named.first); });
}

// A ship that has been built or upgraded meanwhile lies where the server has it.
void Formation::keepArrangement(const std::vector<int>& caught, const std::vector<int>& docked) {
    // Drops ships that are gone and appends those in none of the three lists, so a ship that the
    // player has moved stays where it was put.
    const auto update = [this](std::vector<int>& arranged, const std::vector<int>& listed) {
        std::erase_if(arranged, [this](int shipId) { return !m_allShips.contains(shipId); });
        for (const int shipId : listed)
            if (placeOf(shipId) == Place::nowhere) arranged.push_back(shipId);
    };
    update(m_catchShipIds, caught);
    update(m_dockShipIds, docked);
    // The new reply brings crew and cargo again for ships that the player has docked but the
    // server still has in the fleet.
    for (const int shipId : m_dockShipIds) unload(shipId);
}

std::vector<int> Formation::takeShips(std::span<wire::ShipDefine*> ships) {
    std::vector<int> ids;
    for (wire::ShipDefine* ship : ships)
        if (m_allShips.emplace(ship->id, ship).second) ids.push_back(ship->id);
    return ids;
}

// Nothing stays aboard a docked ship.
void Formation::unload(int shipId) {
    wire::ShipDefine& ship = *m_allShips.at(shipId);
    ship.crew_num = ship.current_cargo_size = ship.supply = 0;
}

const wire::ShipDefine* Formation::getShipDefine(int shipId) const {
    const auto found = m_allShips.find(shipId);
    return found == m_allShips.end() ? nullptr : found->second;
}

Formation::Place Formation::placeOf(int shipId) const {
    if (holds(m_fleetShipIds, shipId)) return Place::fleet;
    if (holds(m_catchShipIds, shipId)) return Place::caught;
    return holds(m_dockShipIds, shipId) ? Place::dock : Place::nowhere;
}

// Moves between the dock and the catch list do not count until the server has.
int Formation::dockFee() const {
    if (!m_fleetData) return 0;
    // Ships taken out of the fleet since loading are added, ships put in are subtracted. With 5
    // docked in all cities, a loaded fleet of 3 and now 2, that is 6, of which 3 are free: 300.
    const int64_t docked =
        m_fleetData->all_city_dock_ship_num + std::ssize(m_loadedFleetShipIds) - std::ssize(m_fleetShipIds);
    return int(std::clamp<int64_t>((docked - FREE_BERTHS) * FEE_A_SHIP, 0, INT32_MAX));
}

Formation::Obstacle Formation::obstacleFor(int dockedShipId, int heroLevel) const {
    const wire::ShipDefine* ship = getShipDefine(dockedShipId);
    const SHIP_RES& shipClass = tables().m_ships[ship ? ship->sid : 0];
    if (shipClass.require_level > heroLevel) return Obstacle::level;
    if (m_fleetShipIds.size() >= POSITIONS) return Obstacle::fleetFull;
    return isProficientFor(shipClass) ? Obstacle::none : Obstacle::proficiency;
}

bool Formation::hasCatchRoom() const {
    // Caught ships need a fleet to sail with. Testing that first also guards m_fleetData, which is
    // set whenever the fleet has a ship.
    return !m_fleetShipIds.empty() && std::ssize(m_catchShipIds) < m_fleetData->canTotalCatchShipNum;
}

void Formation::addShipToDock(int shipId) {
    if (const auto ship = std::ranges::find(m_fleetShipIds, shipId); ship != m_fleetShipIds.end()) {
        if (m_fleetShipIds.size() == 1) return;
        const int position = int(ship - m_fleetShipIds.begin());
        // The strategies behind move up one place and the last becomes the usual one: 1 2 4 5 1
        // without position 1 is 1 4 5 1 3.
        for (int behind = position; behind < POSITIONS; ++behind)
            strategies[behind] = behind + 1 < POSITIONS ? strategies[behind + 1] : USUAL_STRATEGY;
        // The hero goes over to the next flagship, whose captain is released.
        m_fleetCaptains.erase(m_fleetCaptains.begin() + std::max(position, 1));
        m_fleetShipIds.erase(ship);
    } else if (!std::erase(m_catchShipIds, shipId)) {
        return logLine("fleet list not index...");
    }
    unload(shipId);
    m_dockShipIds.push_back(shipId);
}

void Formation::addShipToCatch(int dockedShipId) {
    if (!hasCatchRoom()) return;
    if (!std::erase(m_dockShipIds, dockedShipId)) return logLine("dock list not index...");
    m_catchShipIds.push_back(dockedShipId);
}

void Formation::addShipToFleet(int dockedShipId) {
    if (m_fleetShipIds.size() >= POSITIONS) return;
    if (!std::erase(m_dockShipIds, dockedShipId)) return logLine("dock list not index...");
    m_fleetShipIds.push_back(dockedShipId);
    m_fleetCaptains.emplace_back();
}

void Formation::switchShipOrder(int from, int to) {
    const auto [low, high] = std::minmax(from, to);
    if (low < 0 || high >= std::ssize(m_fleetShipIds) || high >= POSITIONS) return;
    std::swap(m_fleetShipIds[low], m_fleetShipIds[high]);
    // A switch with the flagship moves just the ships: the hero stays at position 0, and the other
    // position keeps its captain and strategy. Between 1 and 3 both travel with their ships.
    if (low == 0) return;
    std::swap(m_fleetCaptains[low], m_fleetCaptains[high]);
    std::swap(strategies[low], strategies[high]);
}

const wire::CaptainDefine* Formation::getCaptainDefine(CaptainId captain) const {
    if (!m_fleetData || captain.id == 0) return nullptr;
    for (const wire::CaptainDefine& known : wire::list(m_fleetData->captains, m_fleetData->n_captains))
        if (idOf(known) == captain) return &known;
    return nullptr;
}

const wire::CaptainDefine* Formation::captainAt(int position) const {
    return isCommanded(position) ? getCaptainDefine(m_fleetCaptains[position]) : nullptr;
}

int Formation::positionOf(CaptainId captain) const {
    for (int position = 1; isCommanded(position); ++position)
        if (captain.id != 0 && m_fleetCaptains[position] == captain) return position;
    return -1;
}

std::vector<CaptainId> Formation::captainChoices(int position) const {
    std::vector<CaptainId> choices;
    if (!isCommanded(position)) return choices;
    // Captains who command another ship are offered too; switchCaptain() takes them off it.
    for (const wire::CaptainDefine& captain : wire::list(m_fleetData->captains, m_fleetData->n_captains))
        if (idOf(captain) != m_fleetCaptains[position]) choices.push_back(idOf(captain));
    return choices;
}

void Formation::switchCaptain(int position, CaptainId captain) {
    if (!isCommanded(position) || !getCaptainDefine(captain)) return;
    // Has to come before the assignment, or it would wipe the new entry as well. Moving a captain
    // from position 1 to 2 leaves position 1 without one and releases the former captain of 2.
    std::ranges::replace(m_fleetCaptains, captain, CaptainId{});
    m_fleetCaptains[position] = captain;
}

int Formation::longestName(std::string_view name) {
    constexpr int LONGEST_WIDE = 15, LONGEST = 40;
    return ui::isChineseCharacterIn(name) ? LONGEST_WIDE : LONGEST;
}

std::string Formation::nameOf(int shipId) const {
    // A name typed here goes before the server's, and a ship without a name of its own gets the
    // one that belongs to its sid.
    if (const auto named = m_newNames.find(shipId); named != m_newNames.end()) return named->second;
    const wire::ShipDefine* ship = getShipDefine(shipId);
    if (!ship) return "";
    return *ship->user_define_name ? ship->user_define_name : getShipName(ship->sid);
}

void Formation::rename(int shipId, const std::string& name) {
    if (!getShipDefine(shipId)) return;
    m_newNames[shipId] = name;
    if (!holds(m_renamedShipIds, shipId)) m_renamedShipIds.push_back(shipId);
}

std::vector<request::Fleet::Name> Formation::getAllChangeShipName() const {
    std::vector<request::Fleet::Name> names;
    for (const int shipId : m_renamedShipIds) names.push_back({shipId, nameOf(shipId)});
    return names;
}

request::Fleet Formation::toRequest() const {
    request::Fleet fleet;
    fleet.shipIds = m_fleetShipIds;
    // The first entry is the flagship's, and its captain id goes out as 0 whatever is stored
    // there.
    for (const CaptainId captain : m_fleetCaptains)
        fleet.captains.push_back({fleet.captains.empty() ? 0 : captain.id, captain.isCaptain});
    fleet.newNames = getAllChangeShipName();
    fleet.caughtShipIds = m_catchShipIds;
    return fleet;
}

void Formation::accepted(const wire::FleetFormation& saved) {
    // A ship renamed again while the save was under way no longer matches, so its newer name goes
    // on waiting.
    for (const wire::ShipName& name : wire::list(saved.shipNames, saved.n_shipNames))
        if (nameOf(name.shipId) == name.utf8Name) std::erase(m_renamedShipIds, name.shipId);
}
