/*
 * Turns the two server lists into rows that look the same for a ship and a piece of equipment, and
 * holds the rules on which material goes where. Each `reinforceablesOf` builds rows with `rowOf`,
 * which leaves the slots and their effects to `takeSlots`, and then sorts the rows. The dialogs
 * later use `materialsFor` and `isFitFor` on the result, and `linesOf` to lay out the bonuses. The
 * arrays of figures and trends are indexed by Attribute, so their order must match that enum.
 */
#include "ui/screens/shipyard/reinforcement/reinforcement_rules.h"

#include <algorithm>

#include "core/platform/chinese.h"
#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/legacy/thing_names.h"
#include "data/number_lists.h"
#include "ui/framework/short_names.h"
#include "wire/shipyard.h"

namespace shipyard {

namespace {

// The values of a ship's slots begin with defence, those of equipment with attack.
void takeSlots(Reinforceable& thing, int count, const std::vector<int>& itemIds, const char* valueText) {
    const Attribute first = thing.kind == ThingKind::ship ? Attribute::defence : Attribute::attack;
    // The text holds one group of values for each slot, and a group and an item id belong together
    // by their index.
    const auto groups = get_ship_enhance_value_array_from_string(DataUtils::SafeString(valueText));
    // Effects are summed over the slots before a trend is taken: +5 and -5 on the same attribute
    // count as 0, not as a gain and a loss.
    std::array<int64_t, 8> changes = {};
    for (int slot = 0; slot < std::ssize(itemIds); ++slot) {
        // `count` limits only the slots that are listed. The enhanced mark and the sums take in
        // each item id that was passed.
        if (slot < count) thing.slots.push_back(enhancementSlot(itemIds[slot], groups[slot], first));
        thing.isEnhanced |= itemIds[slot] > 0;
        // Value i belongs to the attribute i places after `first`. For a ship value 0 is defence
        // and value 1 durability; for equipment they are attack and defence. The index must stay
        // below 8.
        for (size_t i = 0; i < groups[slot].values.size(); ++i)
            changes[size_t(first) + i] += groups[slot].values[i];
    }
    std::ranges::transform(changes, thing.trends.begin(), trendOf);
}

// A name of a single space counts as no name, and the row then shows the name of the ship's type.
// Cargo is divided by 100 both for the load and for its limit, so the two stay comparable. The
// durability figure is the smaller of the present and the defined maximum: 80 and 100 give 80.
Reinforceable rowOf(const wire::ReinforceShipDefine& ship) {
    const std::string name = DataUtils::SafeString(ship.shipName);
    Reinforceable row = {.kind = ThingKind::ship,
        .id = ship.shipId,
        .typeId = ship.sid,
        .name = name == " " ? "" : name,
        .fleetPosition = ship.position,
        .hull = {ship.durable, ship.maxDurable, ship.definedMaxDurable},
        .sailors = ship.sailors,
        .load = ship.currentCargoSize / 100,
        .supply = ship.supply,
        .figures = {ship.attack, ship.defense, std::min(ship.maxDurable, ship.definedMaxDurable), ship.speed,
            ship.steering, ship.maxSailors, ship.maxCargoSize / 100, ship.maxSupply}};
    takeSlots(row, ship.optionalNum, {ship.optionalItem1, ship.optionalItem2}, ship.optionalValue);
    return row;
}

// A piece has five figures; the last three, for sailors, weight and supply, stay 0. It passes a
// single item id and so has at most one slot.
Reinforceable rowOf(const wire::ReinforceEquipDefine& piece) {
    Reinforceable row = {.kind = ThingKind::shipEquipment,
        .id = int(piece.equipmentId),
        .typeId = piece.iid,
        .fleetPosition = piece.shipPosition,
        .carrierId = int(piece.shipId),
        .placeOnCarrier = piece.equipPosition,
        .hull = {piece.durable, piece.maxDurable, piece.definedMaxDurable},
        .figures = {piece.attack, piece.defense, piece.maxDurable, piece.speed, piece.steer_speed}};
    takeSlots(row, piece.optionalNum, {piece.optionalItem}, piece.optionalvalue);
    return row;
}

// A template because the two replies are unrelated types that name their material fields alike.
template <class Message>
std::vector<ThingAmount> materialsOf(const Message& reply) {
    std::vector<ThingAmount> materials;
    for (const wire::ItemDefine& item : wire::list(reply.item, reply.n_item))
        materials.push_back({ThingKind::item, item.item_id, item.currentNum});
    return materials;
}

// A material names the equipment that it is for in a numbering of its own.
bool fitsEquipment(int materialId, int equipmentId) {
    // The numbering starts at 1, so a property4 of 2 means FROM_1[1], a sail. Numbers outside 1 to
    // 3 fit nothing, and the range is checked before the array is read.
    constexpr EquipmentKind FROM_1[] = {EquipmentKind::cannon, EquipmentKind::sail, EquipmentKind::armour};
    const int meantFor = tables().m_items[materialId].property4;
    return meantFor >= 1 && meantFor <= std::ssize(FROM_1) &&
           FROM_1[meantFor - 1] == EquipmentKind(tables().m_items[equipmentId].sub_type);
}

}  // namespace

// Equal rarity is enough: a ship of rarity 3 takes a material of 3 but not of 4. Equipment passes
// here whatever the rarity, as its own test is in `materialsFor`.
bool Reinforceable::isFitFor(int materialId) const {
    return kind != ThingKind::ship || rarityOf(typeId, kind) >= rarityOf(materialId, ThingKind::item);
}

// Materials too rare for a ship stay in the result, so that the chooser can show them dimmed and
// say why they are refused. Those for another kind of equipment are dropped.
std::vector<ThingAmount> Reinforceables::materialsFor(const Reinforceable& thing, int fittedId) const {
    std::vector<ThingAmount> fitting = materials;
    std::erase_if(fitting, [&](const ThingAmount& material) {
        return material.id == fittedId ||
               (kind != ThingKind::ship && !fitsEquipment(material.id, thing.typeId));
    });
    return fitting;
}

// The server lists the fleet first. Only that is put in order.
Reinforceables reinforceablesOf(const wire::GetReinforceShipListResult& reply) {
    Reinforceables list = {ThingKind::ship, {}, materialsOf(reply), reply.reinforceShipCostCoin,
        reply.reinforceShipCostGold, reply.rerollShipCostGold};
    for (const auto& ship : wire::list(reply.ship, reply.n_ship)) list.rows.push_back(rowOf(ship));
    // The first negative position ends the fleet. Positions 2, 0, 1, -1, -1 become 0, 1, 2, -1,
    // -1; with no docked ship the whole list is sorted.
    const auto docked =
        std::ranges::find_if(list.rows, [](const auto& row) { return row.fleetPosition < 0; });
    std::ranges::stable_sort(list.rows.begin(), docked, {}, &Reinforceable::fleetPosition);
    return list;
}

// What is fitted by its ship's position, then the bag by item. A new roll is priced as a replacement.
Reinforceables reinforceablesOf(const wire::GetReinforceEquipListResult& reply) {
    Reinforceables list = {ThingKind::shipEquipment, {}, materialsOf(reply), reply.reinforceEquipCostCoin,
        reply.reinforceEquipCostGold, reply.reinforceEquipCostGold};
    for (const auto& piece : wire::list(reply.equipmentOnShip, reply.n_equipmentOnShip))
        list.rows.push_back(rowOf(piece));
    for (const auto& piece : wire::list(reply.equipmentsInBag, reply.n_equipmentsInBag))
        list.rows.push_back(rowOf(piece));
    // Taken only after both loops, since adding rows can move the vector's storage and leave an
    // earlier iterator dangling. The fitted pieces must be added first for this offset to mark
    // where the bag starts.
    const auto bag = list.rows.begin() + reply.n_equipmentOnShip;
    std::ranges::stable_sort(list.rows.begin(), bag, {}, &Reinforceable::fleetPosition);
    std::ranges::stable_sort(bag, list.rows.end(), {}, &Reinforceable::typeId);
    return list;
}

// The starting attribute follows the same split as in `takeSlots`, so a material promises the
// attributes that it later changes in the slot.
std::vector<Bonus> bonusesOfMaterial(int itemId) {
    constexpr int FOR_EQUIPMENT = 3;
    const ITEM_RES& item = tables().m_items[itemId];
    return getNotZeroFromString(
        item.property2, item.sub_type == FOR_EQUIPMENT ? Attribute::attack : Attribute::defence);
}

// Two bonuses keep their order and a third would be left out. A lone +6 takes the first line,
// while a lone -4 takes the second and leaves the first empty.
std::array<std::optional<Bonus>, 2> linesOf(const std::vector<Bonus>& bonuses) {
    if (bonuses.empty()) return {};
    if (bonuses.size() > 1) return {bonuses[0], bonuses[1]};
    if (bonuses[0].value < 0) return {std::nullopt, bonuses[0]};
    return {bonuses[0], std::nullopt};
}

// The limits are bytes and not characters, which is why Chinese names have larger ones.
std::string CutItemName(const std::string& name) {
    return isChinese() ? ui::cutToBytes(name, 24, 18) : ui::cutToBytes(name, 16, 13);
}

std::string nticItemName(const std::string& name) {
    return isChinese() ? ui::cutToBytes(name, 36) : ui::cutToBytes(name, 25);
}

}  // namespace shipyard
