/*
 * Works out what the chooser tells about a piece: the figures that change, the distances that each
 * cannon reaches, and what keeps the hero from using it. No state is kept here. Only lackFor looks
 * beyond its arguments, into the item tables and the ship data.
 */
#include "ui/screens/shipyard/gear/comparison.h"

#include "data/legacy/shop_data.h"
#include "data/models/ship.h"
#include "ui/common/details/equipment_facts.h"

std::vector<ComparedLine> compare(GearKind kind, const Piece& fitted, const Piece& chosen) {
    const auto line = [&](Attribute attribute, int Piece::*value) {
        return ComparedLine{attribute, chosen.*value, int64_t(chosen.*value) - fitted.*value};
    };
    ComparedLine speed = line(Attribute::speed, &Piece::speed);
    if (kind == GearKind::sail) return {speed, line(Attribute::steering, &Piece::steering)};

    speed.isHandicap = chosen.speed < 0;
    if (kind == GearKind::armour) {
        // Armour shows the difference itself: going from a speed of -5 to -3 makes both value and
        // change 2.
        speed.value = speed.change;
        return {line(Attribute::defence, &Piece::defence), speed};
    }
    if (kind != GearKind::cannon) return {};
    if (chosen.speed == 0 && fitted.speed == 0) return {line(Attribute::attack, &Piece::attack)};
    return {line(Attribute::attack, &Piece::attack), speed};
}

Reach reachAt(int distance, int fittedRange, int chosenRange) {
    if (distance > std::max(fittedRange, chosenRange)) return Reach::neither;
    // A chosen range of 0 marks whatever the fitted one reaches as both.
    if (chosenRange == 0 || distance <= std::min(fittedRange, chosenRange)) return Reach::both;
    return chosenRange < fittedRange ? Reach::fittedOnly : Reach::chosenOnly;
}

Lack lackFor(const Piece& piece, int heroLevel) {
    if (piece.requiredLevel > heroLevel) return Lack::level;
    const ITEM_RES& item = tables().m_items[piece.itemId];
    const int proficiency = ShipData::getInstance().GetShipOrEquipmentProficiencyLevel(item.proficiency_need);
    // An item of rarity 4 needs proficiency 4, unless its proficiency_need is 0.
    return item.proficiency_need != 0 && item.rarity > proficiency ? Lack::proficiency : Lack::nothing;
}
