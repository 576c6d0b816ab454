// The player's ships as the fleet page arranges them: the fleet in its order, the caught ships that sail
// along without a position, and the dock of this city. It knows no widget and sends nothing.
//
// Captains and strategies belong to the positions. Position 0 is the flagship, which the hero commands.
#pragma once
#include <array>
#include <map>
#include <span>
#include <string>
#include <vector>

#include "data/ship_strategy.h"
#include "net/proto/message.h"
#include "net/requests/ships.h"

namespace wire {
struct CaptainDefine;
struct FleetFormation;
struct GetFleetAndDockShipsResult;
struct ShipDefine;
}  // namespace wire

struct SHIP_RES;

// A hired captain and a companion may have the same number.
struct CaptainId {
    int id = 0;  // 0 is nobody
    int isCaptain = 1;

    bool operator==(const CaptainId&) const = default;
};

bool isProficientFor(const SHIP_RES& shipClass);  // the hero, in both proficiencies that it may ask for

class Formation {
public:
    static constexpr int POSITIONS = 5;
    static constexpr NR_SHIP_STRATEGY USUAL_STRATEGY = 3;

    enum class Place { nowhere, fleet, caught, dock };
    enum class Obstacle { none, level, fleetFull, proficiency };

    std::array<NR_SHIP_STRATEGY, POSITIONS> strategies = {};

    // Names that wait to be saved are kept. So is the arrangement, on request, unless the fleet has
    // gained or lost a ship by other means.
    void load(const wire::GetFleetAndDockShipsResult& reply, bool keepsArrangement = false);

    const std::vector<int>& fleetShipIds() const { return m_fleetShipIds; }

    const std::vector<int>& catchShipIds() const { return m_catchShipIds; }

    const std::vector<int>& dockShipIds() const { return m_dockShipIds; }

    const std::vector<int>& loadedFleetShipIds() const { return m_loadedFleetShipIds; }

    const wire::ShipDefine* getShipDefine(int shipId) const;
    Place placeOf(int shipId) const;
    int dockFee() const;  // a day, for the ships in the docks of all cities

    // Moves. One that the lists do not allow does nothing.
    Obstacle obstacleFor(int dockedShipId, int heroLevel) const;
    bool hasCatchRoom() const;
    void addShipToDock(int shipId);
    void addShipToCatch(int dockedShipId);
    void addShipToFleet(int dockedShipId);
    void switchShipOrder(int from, int to);

    const wire::CaptainDefine* getCaptainDefine(CaptainId captain) const;
    const wire::CaptainDefine* captainAt(int position) const;  // null for the hero too
    int positionOf(CaptainId captain) const;                   // -1 without a command
    std::vector<CaptainId> captainChoices(int position) const;
    void switchCaptain(int position, CaptainId captain);

    static int longestName(std::string_view name);  // in characters, for a name in this script
    std::string nameOf(int shipId) const;
    void rename(int shipId, const std::string& name);
    std::vector<request::Fleet::Name> getAllChangeShipName() const;

    request::Fleet toRequest() const;
    void accepted(const wire::FleetFormation& saved);  // its names wait no longer

private:
    wire::Owned<wire::GetFleetAndDockShipsResult> m_fleetData;
    std::map<int, wire::ShipDefine*> m_allShips;  // within m_fleetData
    std::vector<int> m_fleetShipIds, m_catchShipIds, m_dockShipIds, m_loadedFleetShipIds;
    std::vector<CaptainId> m_fleetCaptains;
    std::map<int, std::string> m_newNames;
    std::vector<int> m_renamedShipIds;  // not yet saved, in the order of their first naming

    std::vector<int> takeShips(std::span<wire::ShipDefine*> ships);
    void keepArrangement(const std::vector<int>& caught, const std::vector<int>& docked);
    void unload(int shipId);

    bool isCommanded(int position) const { return position > 0 && position < std::ssize(m_fleetCaptains); }
};
