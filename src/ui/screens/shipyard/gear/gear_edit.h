// The fitting of one ship, as the server has it and as the player has changed it, with all that is known of
// the pieces. It knows no widget and sends nothing. A piece's id is the player's own; 0 is an empty slot.
#pragma once
#include <array>
#include <map>
#include <string>
#include <vector>

#include "ui/common/details/attributes.h"
#include "ui/common/ships/broken_equipment.h"

namespace wire {
struct EquipDetailInfo;
struct GetEquipShipInfoResult;
struct GetEquipableItemsResult;
}  // namespace wire

// The aft gun has no slot on the page: it goes back to the server as it came.
enum class GearKind { emblem, bowGun, cannon, sail, armour };

int requestTypeOf(GearKind kind);
std::string convertToString(const std::vector<int>& slots);  // "12,0,7"

struct Piece {
    int id = 0, itemId = 0;
    int attack = 0, defence = 0, speed = 0, steering = 0;
    int requiredLevel = 0;
    Durability durability = {};
    bool isEnhanced = false;

    int range() const;  // of a cannon
};

struct ShipFigures {
    int sid = 0;
    std::string name;
    int64_t attack = 0, defence = 0, speed = 0, steering = 0;
    Durability hull;
    int fullHull = 0;  // before repairs wore the maximum down
    int sailors = 0, maxSailors = 0, load = 0, maxLoad = 0, supply = 0, maxSupply = 0;  // loads in hundredths
    std::vector<Attribute> reinforced;
};

class GearEdit {
public:
    GearEdit() = default;
    GearEdit(int shipId, const wire::GetEquipShipInfoResult& reply);

    int shipId() const { return m_iShipId; }

    bool hasSlot(GearKind kind) const { return m_hasSlot[size_t(kind)]; }

    // The emblem and the bow gun have one entry each, also on a ship that has no place for them.
    const std::vector<int>& slots(GearKind kind) const { return m_edit[size_t(kind)]; }

    int aftGunId() const { return m_iAftGunId; }

    const Piece* getEquipDetailInfo(int id) const;  // null without a record
    int getEquipIID(int id) const;                  // 0 for an unknown piece
    ShipFigures getEquipDetailSumInfo() const;      // with the changes

    // Learns of the pieces in the bag, and tells how many of each are left to fit, given the changes.
    std::map<int, int> pushAllEquipIdAndNum(GearKind kind, const wire::GetEquipableItemsResult& bag);

    // Puts a piece, or 0, in the place of `fittedId`. False when the ship has no such slot.
    bool changeVectorContent(GearKind kind, int fittedId, int newId);
    void repaired(int id);
    void accepted();  // the server has the changes too

    // For a fresh reply about a ship whose changes the server has not taken yet.
    void keepChangesOf(const GearEdit& former);

private:
    using Fitting = std::array<std::vector<int>, 5>;  // by GearKind

    int m_iShipId = 0, m_iAftGunId = 0;
    Fitting m_saved, m_edit;
    std::array<bool, 5> m_hasSlot = {};
    ShipFigures m_figures;
    std::map<int, Piece> m_pieces;
    std::map<int, int> m_itemIds;  // of the pieces in the bag

    void learn(std::span<wire::EquipDetailInfo* const> details);
};
