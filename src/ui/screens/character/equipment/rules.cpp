/*
 * Answers questions about slots and pieces from the constant slot table and the item table.
 * Outfit::values adds up EquipValues::of for the five places, and EquipValues does its sums field
 * by field.
 */
#include "ui/screens/character/equipment/rules.h"

#include "data/legacy/shop_data.h"
#include "data/number_lists.h"

const EquipSlot* findSlot(int index) {
    return index >= 1 && index <= std::ssize(EQUIP_SLOTS) ? &EQUIP_SLOTS[index - 1] : nullptr;
}

EquipValues EquipValues::of(int itemId) {
    const std::vector<int> values = GetEquipAttribute(tables().m_items[itemId].property2);
    return {values[0], values[1], values[2]};
}

EquipValues EquipValues::operator+(const EquipValues& other) const {
    return {attack + other.attack, defence + other.defence, speed + other.speed};
}

EquipValues EquipValues::operator-(const EquipValues& other) const {
    return {attack - other.attack, defence - other.defence, speed - other.speed};
}

bool fitsSex(int itemId, int sex) {
    const int madeFor = tables().m_items[itemId].property4;
    // A piece made for 0 fits either sex.
    return madeFor == 0 || madeFor == sex;
}

EquipValues Outfit::values() const {
    EquipValues sum;
    // Empty places are looked up too, as item 0.
    for (const EquipableItemData& piece : *this) sum = sum + EquipValues::of(piece.iid);
    return sum;
}
