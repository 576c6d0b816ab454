// The cabins of the flagship: which there are, which are unlocked, and who sits in them. Numbers count
// from 1.
#pragma once
#include <map>
#include <optional>
#include <string>

#include "ui/screens/shipyard/cabins/skill_buttons.h"

namespace wire {
struct GetCompaniesResult;
struct GetShipCompanionsResult;
}  // namespace wire

struct Officer {
    int id = 0, protoId = 0;
    int isCaptain = 0;
    Skills skills;
    // Known only in the chooser's list.
    int level = 0;
    bool isInFleet = false;
    int fleetPosition = 0, cabinNo = 0;

    std::string figurePath() const;
};

class CabinPlan {
public:
    enum class State { noRoom, players, locked, empty, manned };

    explicit CabinPlan(int sid);
    void take(const wire::GetShipCompanionsResult& reply);

    int sid() const { return m_nShipSid; }

    int shipId() const { return m_shipId; }

    int cabinCount() const { return int(m_vRoomTypes.size()); }

    int roomTypeOf(int cabinNo) const;
    State stateOf(int cabinNo) const;
    const Officer* occupantOf(int cabinNo) const;
    int64_t unlockFee() const;

    // On the other ships of the fleet some skills work without a room.
    bool takesEffect(const SKILL_DEFINE& skill, int cabinNo, bool isOnAnotherShip = false) const;

    // Those in the fleet, then the idle companions, then the idle captains.
    static std::vector<Officer> candidatesOf(const wire::GetCompaniesResult& reply);

private:
    int m_nShipSid, m_shipId = 0;
    std::vector<int> m_vRoomTypes;
    std::map<int, std::optional<Officer>> m_unlocked;  // by number
};
