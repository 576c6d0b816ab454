// What the hero and the companions wear: the five slots, and what a piece adds.
#pragma once
#include <array>

#include "data/models/character_equip.h"

struct EquipSlot {
    EQUIP_INDEX index;
    const char* button;
    const char *title, *noneHeading, *noneAdvice;  // keys of the change view

    int place() const { return int(index) - 1; }  // in an Outfit
};

inline constexpr EquipSlot EQUIP_SLOTS[] = {
    {EQUIP_INDEX::head, "button_maozi", "TIP_CENTER_ROLL_EQUIP_HEAD", "TIP_CENTER_ROLL_EQUIP_HEAD_NO1",
        "TIP_CENTER_ROLL_EQUIP_HEAD_NO2"},
    {EQUIP_INDEX::clothes, "button_yifu", "TIP_CENTER_ROLL_EQUIP_CLOTHES",
        "TIP_CENTER_ROLL_EQUIP_CLOTHES_NO1", "TIP_CENTER_ROLL_EQUIP_CLOTHES_NO2"},
    {EQUIP_INDEX::weapon, "button_wuqi", "TIP_CENTER_ROLL_EQUIP_WEAPONS", "TIP_CENTER_ROLL_EQUIP_WEAPON_NO1",
        "TIP_CENTER_ROLL_EQUIP_WEAPON_NO2"},
    {EQUIP_INDEX::accessory, "button_shoushi", "TIP_CENTER_ROLL_EQUIP_ACCESS",
        "TIP_CENTER_ROLL_EQUIP_ACCESS_NO1", "TIP_CENTER_ROLL_EQUIP_ACCESS_NO2"},
    {EQUIP_INDEX::shoes, "button_xiezi", "TIP_CENTER_ROLL_EQUIP_SHOE", "TIP_CENTER_ROLL_EQUIP_SHOE_NO1",
        "TIP_CENTER_ROLL_EQUIP_SHOE_NO2"},
};

const EquipSlot* findSlot(int index);  // null for a number that is none

struct EquipValues {
    int64_t attack = 0, defence = 0, speed = 0;  // on a person the third counts as hit points

    static EquipValues of(int itemId);  // what its row lacks is 0

    EquipValues operator+(const EquipValues& other) const;
    EquipValues operator-(const EquipValues& other) const;
    bool operator==(const EquipValues&) const = default;
};

bool fitsSex(int itemId, int sex);

// The five pieces, by EquipSlot::place. An empty slot is all zeros.
struct Outfit : std::array<EquipableItemData, std::size(EQUIP_SLOTS)> {
    // Of a message with the fields "head" to "shoe".
    static Outfit of(const auto& wearer) {
        const auto piece = [](const auto* pair) {
            return pair ? EquipableItemData{.id = pair->uniqueId, .iid = pair->iid, .num = 1}
                        : EquipableItemData{};
        };
        return {{piece(wearer.head), piece(wearer.clothes), piece(wearer.weapon), piece(wearer.access),
            piece(wearer.shoe)}};
    }

    static Outfit ofHero() { return {CharactorEquipData::getInstance().worn}; }

    EquipValues values() const;
};
