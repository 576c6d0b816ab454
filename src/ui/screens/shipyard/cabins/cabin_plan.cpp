/*
 * Keeps what the server says about the flagship's cabins in a form the views can question. The
 * constructor fixes the room types from the ship's class; take() then replaces the unlocked cabins
 * and their occupants with each reply, and stateOf() derives a cabin's state from both. Before the
 * first take(), a cabin with a room counts as locked unless it is the player's own. Candidates are
 * built straight from a reply and are not kept here.
 */
#include "ui/screens/shipyard/cabins/cabin_plan.h"

#include <algorithm>

#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "ui/common/ships/cabins.h"
#include "wire/companions.h"

namespace {

constexpr int PLAYERS_CABIN = 4;
constexpr int WORKS_ANYWHERE = 1;  // an effect_type

template <class Record>
Skills skillsOf(const Record& record, int protoId) {
    return Skills::of(protoId, record.isCaptain, {record.normalSkill, record.n_normalSkill},
        {record.specialSkill, record.n_specialSkill});
}

}  // namespace

// Captains share six pictures for men and six for women: 8 gives 8 % 6 + 1 = 3, so captain_man_3,
// and 101 gives captain_wom_6. Companions take their number from the static table.
std::string Officer::figurePath() const {
    constexpr int LAST_MAN = 100, FACES = 6;
    const char* name = !isCaptain ? "companion_" : protoId > LAST_MAN ? "captain_wom_" : "captain_man_";
    const int number = isCaptain ? protoId % FACES + 1 : tables().m_companions[protoId].model_id;
    return "res/companion_figure/" + (name + std::to_string(number)) + ".png";
}

CabinPlan::CabinPlan(int sid) : m_nShipSid(sid), m_vRoomTypes(treatShipCabinNo(sid)) {}

void CabinPlan::take(const wire::GetShipCompanionsResult& reply) {
    m_shipId = reply.shipid;
    m_unlocked.clear();
    for (const wire::ShipGearDetail& cabin : wire::list(reply.details, reply.n_details)) {
        std::optional<Officer> occupant;
        if (cabin.CompanionsId > 0)
            occupant =
                Officer{cabin.CompanionsId, cabin.proto_id, cabin.isCaptain, skillsOf(cabin, cabin.proto_id)};
        // An unlocked cabin without an occupant is stored too, with an empty optional; absence
        // from the map is what means locked. Of two entries for one position, the first stays.
        m_unlocked.try_emplace(cabin.shipPosition, occupant);
    }
}

int CabinPlan::roomTypeOf(int cabinNo) const {
    return getRoomType(m_nShipSid, cabinNo);
}

// The player's cabin is tested first, so it needs neither a room type nor an unlock. The range
// test must come before the index cabinNo - 1; it also turns cabin 0, no selection, into noRoom.
CabinPlan::State CabinPlan::stateOf(int cabinNo) const {
    if (cabinNo == PLAYERS_CABIN) return State::players;
    if (cabinNo < 1 || cabinNo > cabinCount() || m_vRoomTypes[cabinNo - 1] < 1) return State::noRoom;
    if (!m_unlocked.contains(cabinNo)) return State::locked;
    return m_unlocked.at(cabinNo) ? State::manned : State::empty;
}

// The pointer leads into m_unlocked, so it is good only until the next take().
const Officer* CabinPlan::occupantOf(int cabinNo) const {
    return stateOf(cabinNo) == State::manned ? &*m_unlocked.at(cabinNo) : nullptr;
}

// A twentieth of the ship's price, rounded up.
int64_t CabinPlan::unlockFee() const {
    constexpr int64_t SHARES = 20, LEAST = 500;
    // Adding 19 before the division rounds up: a price of 12345 gives 12364 / 20 = 618. A price of
    // 10000 or less costs the least fee, 500.
    return std::max((tables().m_ships[m_nShipSid].price + SHARES - 1) / SHARES, LEAST);
}

// A row with id 0 stands for no such skill and never takes effect.
bool CabinPlan::takesEffect(const SKILL_DEFINE& skill, int cabinNo, bool isOnAnotherShip) const {
    const auto works = [&](const auto& row) {
        return row.id != 0 && (row.room_type == roomTypeOf(cabinNo) ||
                                  (isOnAnotherShip && row.effect_type == WORKS_ANYWHERE));
    };
    if (skill.skillType == SkillKind::specialty) return works(tables().m_companionSpecialtiesList[skill.id]);
    return works(getSkill(skill.id, skill.skillType));
}

std::vector<Officer> CabinPlan::candidatesOf(const wire::GetCompaniesResult& reply) {
    std::vector<Officer> officers;
    const auto add = [&](std::span<wire::CompanyDefine*> list, bool isInFleet) {
        for (const wire::CompanyDefine* one : list)
            officers.push_back({one->id, one->protoId, one->isCaptain, skillsOf(*one, one->protoId),
                DataUtils::GetExpLevel(one->exp), isInFleet, one->fleetPosition, one->shipPosition});
    };
    add({reply.infleet, reply.n_infleet}, true);
    add({reply.idleCompanies, reply.n_idleCompanies}, false);
    add({reply.idleCaptains, reply.n_idleCaptains}, false);
    return officers;
}
