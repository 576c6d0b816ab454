// What can be reinforced, with what, and at which price. A slot of a ship or a piece of equipment holds one
// special material, which changes up to two attributes. Nothing here touches a widget.
#pragma once
#include <array>

#include "core/things.h"
#include "ui/common/ships/durability_row.h"
#include "ui/screens/shipyard/page_parts.h"

namespace wire {
struct GetReinforceEquipListResult;
struct GetReinforceShipListResult;
}  // namespace wire

namespace shipyard {

// A ship or a piece of equipment.
struct Reinforceable {
    ThingKind kind = ThingKind::ship;
    int id = 0;             // the player's own
    int typeId = 0;         // its row in the table of its kind
    std::string name = "";  // that the player gave a ship
    int fleetPosition = -1;
    int carrierId = 0, placeOnCarrier = 0;  // where a piece is fitted
    bool isEnhanced = false;
    std::vector<EnhancementSlot> slots = {};
    ui::Hull hull = {};
    int sailors = 0, load = 0, supply = 0;  // aboard
    std::array<int, 8> figures = {};        // by Attribute
    std::array<Trend, 8> trends = {};       // what its slots do to them

    int figure(Attribute attribute) const { return figures[size_t(attribute)]; }

    Trend trend(Attribute attribute) const { return trends[size_t(attribute)]; }

    bool isFitFor(int materialId) const;  // a ship takes none that is rarer than itself
};

struct Reinforceables {
    ThingKind kind = ThingKind::ship;
    std::vector<Reinforceable> rows = {};     // in the order in which they are listed
    std::vector<ThingAmount> materials = {};  // that the player holds
    int64_t coinsToFill = 0, goldsToReplace = 0, goldsToReroll = 0;

    // Those for such a thing, without the one that the slot holds.
    std::vector<ThingAmount> materialsFor(const Reinforceable& thing, int fittedId) const;
};

Reinforceables reinforceablesOf(const wire::GetReinforceShipListResult& reply);
Reinforceables reinforceablesOf(const wire::GetReinforceEquipListResult& reply);

std::vector<Bonus> bonusesOfMaterial(int itemId);

// Of the two lines that show them. A loss never stands alone on the first.
std::array<std::optional<Bonus>, 2> linesOf(const std::vector<Bonus>& bonuses);

// Names for a row of the list, and for one of the materials.
std::string CutItemName(const std::string& name);
std::string nticItemName(const std::string& name);

}  // namespace shipyard
