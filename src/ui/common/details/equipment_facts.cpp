/*
 * Works out the attack, durability and attribute lines shown for a piece of ship equipment. The
 * figures come from the server's record when there is one, and from the item table otherwise; both
 * end in linesOf, where the kind decides which attributes appear.
 */
#include "ui/common/details/equipment_facts.h"

#include "data/legacy/thing_records.h"
#include "data/number_lists.h"
#include "wire/items.h"

namespace {

constexpr int WORN_OUT = 5;

// `values` is indexed by Attribute, so it must reach as far as the kind's attributes, and at least
// to speed for armour and cannons. Kinds without a case, such as the figurehead, get no lines.
std::vector<AttributeLine> linesOf(
    EquipmentKind kind, const std::vector<int>& values, const Enhancement& enhancement) {
    const auto valueOf = [&](Attribute attribute) { return values[size_t(attribute)]; };
    const auto enhanced = [&](Attribute attribute) {
        return AttributeLine{attribute, valueOf(attribute), trendOf(enhancement.values[size_t(attribute)])};
    };
    // A speed of -3 adds a second line marked as a loss; zero or more adds nothing.
    const auto withDrag = [&](AttributeLine line) -> std::vector<AttributeLine> {
        if (valueOf(Attribute::speed) >= 0) return {line};
        return {line, {Attribute::speed, valueOf(Attribute::speed), Trend::loss}};
    };
    switch (kind) {
        case EquipmentKind::bowGun: return {{Attribute::attack, valueOf(Attribute::attack)}};
        case EquipmentKind::sail: return {enhanced(Attribute::speed), enhanced(Attribute::steering)};
        case EquipmentKind::armour: return withDrag(enhanced(Attribute::defence));
        case EquipmentKind::cannon: return withDrag(enhanced(Attribute::attack));
        default: return {};
    }
}

}  // namespace

EquipmentFacts equipmentFacts(const ITEM_RES& item, const wire::EquipmentDefine* own) {
    const auto kind = EquipmentKind(item.sub_type);
    if (!own) {
        const std::vector<int> values = GetEquipAttribute(item.property2);
        return {.attack = values[size_t(Attribute::attack)],
            .durability = item.max_durability,
            .lines = linesOf(kind, values, {})};
    }

    const Enhancement enhancement =
        get_ship_enhance_value_array_from_string(own->optionalvalue ? own->optionalvalue : "")[0];
    // The braced values must keep the order of Attribute: attack, defence, durability, speed,
    // steering.
    return {
        .attack = own->attack,
        .durability = own->durable,
        .isWornOut = own->durable <= WORN_OUT,
        .lines = linesOf(
            kind, {own->attack, own->defense, own->durable, own->speed, own->steer_speed}, enhancement),
        .enhancement = enhancementSlot(own->optionalId, enhancement, Attribute::attack),
    };
}
