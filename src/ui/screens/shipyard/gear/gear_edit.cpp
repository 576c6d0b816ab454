/*
 * Keeps two fittings of one ship, the server's and the player's, and works out sums and bag counts
 * from their difference. A reply fills both alike; changeVectorContent then alters the edited one,
 * and accepted() makes them equal again. Records of pieces come from the ship's reply and from the
 * bag. The lists of a kind must stay equally long in both fittings, since they are compared slot
 * by slot.
 */
#include "ui/screens/shipyard/gear/gear_edit.h"

#include <algorithm>

#include "core/util/joined.h"
#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/legacy/thing_names.h"
#include "data/number_lists.h"
#include "engine/core/log.h"
#include "ui/common/details/equipment_facts.h"
#include "wire/shared.h"
#include "wire/ships.h"

namespace {

using DataUtils::SafeString;

constexpr int MOST_SLOTS = 1000;  // against a count that is nonsense

// A negative count is taken as 0 and one above the limit as 1000, so a bad number cannot ask for a
// huge list.
std::vector<int> convertToVector(const char* text, int slots) {
    return numbersInSlots(SafeString(text), std::clamp(slots, 0, MOST_SLOTS));
}

// The first attribute that each of the two reinforcements changes.
std::vector<Attribute> reinforcedBy(std::string_view values) {
    std::vector<Attribute> attributes;
    // Places count from defence, so place 0 is defence itself; a negative one is skipped.
    for (const Enhancement& enhancement : get_ship_enhance_value_array_from_string(values))
        if (const int place = enhancement.changed[0]; place >= 0)
            attributes.push_back(Attribute(int(Attribute::defence) + place));
    return attributes;
}

// A ship whose name is empty or a single blank goes by the name that belongs to its sid.
ShipFigures figuresOf(const wire::EquipShipInfo& ship) {
    const std::string name = SafeString(ship.shipName);
    return {
        .sid = ship.sid,
        .name = name.empty() || name == " " ? getShipName(ship.sid) : name,
        .attack = ship.attack,
        .defence = ship.defense,
        .speed = ship.speed,
        .steering = ship.steering,
        .hull = {ship.durable, ship.maxDurable},
        .fullHull = ship.definedMaxDurable,
        .sailors = ship.sails,
        .maxSailors = ship.maxSails,
        .load = ship.capacity,
        .maxLoad = ship.maxCapacity,
        .supply = ship.supply,
        .maxSupply = ship.maxSupply,
        .reinforced = reinforcedBy(SafeString(ship.optional_value)),
    };
}

// Puts savedId back into the bag and takes editId out; 0 on either side means no piece. An editId
// that has no entry is logged and gets none.
void adjustEquipCount(std::map<int, int>& counts, int savedId, int editId) {
    if (savedId == editId) return;
    if (savedId != 0) ++counts[savedId];
    if (editId == 0) return;
    if (!counts.contains(editId)) return logLine("error ! find equip..");
    --counts[editId];
}

}  // namespace

// The table must follow the order of GearKind, which is its index.
int requestTypeOf(GearKind kind) {
    using enum EquipmentKind;
    constexpr EquipmentKind TYPES[] = {figurehead, bowGun, cannon, sail, armour};
    return int(TYPES[size_t(kind)]);
}

std::string convertToString(const std::vector<int>& slots) {
    return joined(
        slots, [](int id) { return std::to_string(id); }, ",");
}

int Piece::range() const {
    return tables().m_items[itemId].property1;
}

// m_edit can copy m_saved because that is declared first. Without shipInfo the figures stay at 0.
GearEdit::GearEdit(int shipId, const wire::GetEquipShipInfoResult& reply)
    : m_iShipId(shipId),
      m_iAftGunId(reply.aftGunId),
      m_saved{{{reply.bowIconId}, {reply.bowGunId}, convertToVector(reply.cannonIds, reply.maxCannonNum),
          convertToVector(reply.spinnakerIds, reply.maxRigNum),
          convertToVector(reply.armorIds, reply.maxArmorNum)}},
      m_edit(m_saved),
      m_hasSlot{reply.maxBowIconNum > 0, reply.maxBowGunNum > 0, reply.maxCannonNum > 0, reply.maxRigNum > 0,
          reply.maxArmorNum > 0} {
    if (reply.shipInfo) m_figures = figuresOf(*reply.shipInfo);
    learn({reply.equipDetails, reply.n_equipDetails});
}

// What is known already stays.
void GearEdit::learn(std::span<wire::EquipDetailInfo* const> details) {
    // An existing record is not overwritten, so a durability that repaired() has raised outlasts a
    // later reply.
    for (const wire::EquipDetailInfo* piece : details)
        m_pieces.try_emplace(piece->id,
            Piece{piece->id, piece->iid, piece->attack, piece->defense, piece->speed, piece->steer_speed,
                piece->requiredLV, {piece->durable, piece->maxDurable}, piece->optionalItemNum > 0});
}

const Piece* GearEdit::getEquipDetailInfo(int id) const {
    const auto found = m_pieces.find(id);
    return id == 0 || found == m_pieces.end() ? nullptr : &found->second;
}

// A piece without a record can still be named by the item id that the bag gave.
int GearEdit::getEquipIID(int id) const {
    if (const Piece* piece = getEquipDetailInfo(id)) return piece->itemId;
    return m_itemIds.contains(id) ? m_itemIds.at(id) : 0;
}

// The server's figures already contain the saved pieces, so these are taken off again: attack 100
// with a piece of 20 replaced by one of 35 gives 100 + 35 - 20 = 115. Pieces without a record add
// nothing.
ShipFigures GearEdit::getEquipDetailSumInfo() const {
    ShipFigures figures = m_figures;
    const auto add = [&](const Fitting& fitting, int64_t sign) {
        for (const std::vector<int>& slots : fitting) {
            for (const int id : slots) {
                const Piece* piece = getEquipDetailInfo(id);
                if (!piece) continue;
                figures.attack += sign * piece->attack;
                figures.defence += sign * piece->defence;
                figures.speed += sign * piece->speed;
                figures.steering += sign * piece->steering;
            }
        }
    };
    add(m_edit, 1);
    add(m_saved, -1);
    return figures;
}

std::map<int, int> GearEdit::pushAllEquipIdAndNum(GearKind kind, const wire::GetEquipableItemsResult& bag) {
    learn({bag.equipDetails, bag.n_equipDetails});
    std::map<int, int> counts;
    for (const wire::EquipableItem& item : wire::list(bag.items, bag.n_items)) {
        // The margin leaves room for a piece coming back from each slot without overflow.
        counts[item.id] = std::min(item.num, INT32_MAX - MOST_SLOTS);
        m_itemIds[item.id] = item.iid;
    }
    std::erase_if(counts, [](const auto& entry) { return entry.second < 1; });
    const std::vector<int>& saved = m_saved[size_t(kind)];
    // All that has left its slot is back first, since it may sit in another one by now.
    for (size_t slot = 0; slot < saved.size(); ++slot)
        if (saved[slot] != slots(kind)[slot]) adjustEquipCount(counts, saved[slot], 0);
    // With piece 5 moved from the second slot to the first, a single pass would look for it before
    // it was back. Two passes count it up to 1 and down to 0, and the last erase drops it.
    for (size_t slot = 0; slot < saved.size(); ++slot)
        if (saved[slot] != slots(kind)[slot]) adjustEquipCount(counts, 0, slots(kind)[slot]);
    std::erase_if(counts, [](const auto& entry) { return entry.second < 1; });
    return counts;
}

// Taking 4 out of {4,4,0} gives {4,0,0}, so the last copy goes first. Adding 9 to {4,0,0} with
// fittedId 0 gives {4,9,0}; in a full list it replaces the first piece.
bool GearEdit::changeVectorContent(GearKind kind, int fittedId, int newId) {
    std::vector<int>& ids = m_edit[size_t(kind)];
    if (ids.empty()) return false;
    const auto lastFitted = std::find(ids.rbegin(), ids.rend(), fittedId);
    const auto firstEmpty = std::ranges::find(ids, 0);
    if (fittedId != 0 && lastFitted != ids.rend())
        *lastFitted = newId;
    else
        (firstEmpty == ids.end() ? ids.front() : *firstEmpty) = newId;
    return true;
}

void GearEdit::repaired(int id) {
    if (const auto found = m_pieces.find(id); found != m_pieces.end())
        found->second.durability.left = found->second.durability.most;
}

void GearEdit::accepted() {
    // The sum needs the old m_saved, so it comes before the two fittings are made equal.
    m_figures = getEquipDetailSumInfo();
    m_saved = m_edit;
}

void GearEdit::keepChangesOf(const GearEdit& former) {
    // Kinds that were not changed keep the fresh reply's pieces. A changed list is dropped if the
    // number of slots differs, as it would no longer match m_saved.
    for (size_t kind = 0; kind < m_edit.size(); ++kind)
        if (former.m_edit[kind] != former.m_saved[kind] && former.m_edit[kind].size() == m_edit[kind].size())
            m_edit[kind] = former.m_edit[kind];
    // insert() skips known ids, so the fresh records win over the former ones.
    m_pieces.insert(former.m_pieces.begin(), former.m_pieces.end());
    m_itemIds = former.m_itemIds;
}
