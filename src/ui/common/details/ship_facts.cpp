/*
 * Gathers the figures of a ship for its pop-up, either from the class table or from the server's
 * record of one ship. Only the record brings enhancements, which fill the two slots and decide how
 * the figures are coloured.
 */
#include "ui/common/details/ship_facts.h"

#include "core/util/strings.h"
#include "data/legacy/shop_data.h"
#include "data/number_lists.h"
#include "data/static/records/ships.h"
#include "ui/framework/widgets.h"
#include "wire/shared.h"

namespace {

// The first number of a ship's enhancement belongs to defence, as ships are not enhanced in
// attack.
constexpr Attribute FIRST_ENHANCED = Attribute::defence;

// A class is shown with a full hull but no sailors, supply or load aboard, so those gauges read 0
// of their maximum.
ShipFacts factsOfClass(int shipClassId) {
    const SHIP_RES& row = tables().m_ships[shipClassId];
    return {
        .name = row.name,
        .durability = {row.hp_max, row.hp_max},
        .sailors = {0, row.crew_max},
        .supply = {0, row.supply_max},
        .load = {0, row.cargo_size},
        .defence = row.defense,
        .speed = row.speed,
        .steering = row.steer_speed,
        .fittings = {shipClassId},
    };
}

void addEnhancements(ShipFacts& facts, const wire::ShipDefine& ship) {
    const auto [first, second] = get_ship_enhance_value_array_from_string(ship.optional_value);
    facts.enhancements = {enhancementSlot(ship.optionId1, first, FIRST_ENHANCED),
        enhancementSlot(ship.optionId2, second, FIRST_ENHANCED)};
    // The two enhancements are added per attribute, so +5 and -5 cancel out to 0. The sum is taken
    // in 64 bits because two large ints could overflow. Place 0 lands on defence.
    for (size_t place = 0; place < first.values.size(); ++place)
        facts.trends[size_t(FIRST_ENHANCED) + place] =
            trendOf(int64_t(first.values[place]) + second.values[place]);
}

}  // namespace

ShipFacts shipFacts(int shipClassId, const wire::ShipDefine* own) {
    using StrUtils::SplitStringToInt;
    if (!own) return factsOfClass(shipClassId);
    // An empty name of the player's falls back to that of the class; the pointer itself must not
    // be null.
    ShipFacts facts = {
        .name = *own->user_define_name ? own->user_define_name : tables().m_ships[shipClassId].name,
        .durability = {own->hp, own->hp_max},
        .sailors = {own->crew_num, own->max_crew_num},
        .supply = {own->supply, own->max_supply},
        .load = {own->current_cargo_size, own->cargo_size},
        .attack = own->attack,
        .defence = own->defence,
        .speed = own->speed,
        .steering = own->steer_speed,
        .isDocked = own->position < 0,
        .fittings = {shipClassId, SplitStringToInt(own->cannon_id), SplitStringToInt(own->armor_id),
            SplitStringToInt(own->spinnaker_id), own->bow_gun_id, own->bow_icon_id},
    };
    addEnhancements(facts, *own);
    return facts;
}

// When several rows name the same class the last one wins, so the loop must run to the end. A
// class without a row gets the general phrase.
std::string shipTypeText(int shipClassId) {
    const SDShipType* last = nullptr;
    for (const SDShipType& row : SDShipType::GetIntTable())
        if (row.ship_id == shipClassId) last = &row;
    return last ? ui::phrase(last->ship_type) : ui::phrase("TIP_COMMON_SHIP_TYPE");
}
