/*
 * Answers questions about a thing, a companion or a skill by looking its id up in the legacy
 * tables at each call. The kind chooses the table, and an unknown id leads to an empty row, so the
 * lookups with [] need no check of their own. References that are returned point into the tables,
 * which a login may replace, so callers should keep the id instead.
 */
#include "data/legacy/thing_names.h"

#include "data/legacy/shop_data.h"

namespace {

constexpr int COMMON = 1, RAREST = 5;
constexpr int COMMON_COLOR = 15;  // the rarer ones follow

}  // namespace

std::string getGoodsName(int goodsId) {
    return tables().m_goods[goodsId].name;
}

std::string getShipName(int shipId) {
    return tables().m_ships[shipId].name;
}

std::string getItemName(int itemId) {
    // Currency ids form one run from premium to silver. An id in that run gets its name from the
    // specials, even if the items had a row for it.
    const bool isCurrency = itemId >= int(CurrencyItem::premium) && itemId <= int(CurrencyItem::silver);
    return isCurrency ? tables().m_specials[itemId].name : tables().m_items[itemId].name;
}

std::string getThingName(ThingKind kind, int id) {
    if (kind == ThingKind::goods) return getGoodsName(id);
    return kind == ThingKind::ship ? getShipName(id) : getItemName(id);
}

int rarityOf(int id, ThingKind kind) {
    if (kind == ThingKind::ship) return tables().m_ships[id].rarity;
    // Relies on the order of ThingKind: whatever stands between shipEquipment and drawing is
    // looked up among the items.
    if (kind >= ThingKind::shipEquipment && kind <= ThingKind::drawing) return tables().m_items[id].rarity;
    return COMMON;
}

int requiredLevelOf(int id, ThingKind kind) {
    if (kind == ThingKind::goods || kind == ThingKind::special) return 0;
    return kind == ThingKind::ship ? tables().m_ships[id].require_level : tables().m_items[id].required_lv;
}

int GetItemColorByIdAndType(int id, ThingKind kind) {
    const int rarity = rarityOf(id, kind);
    // Rarity 1 gives 15, 3 gives 17 and 5 gives 19. An unknown id has rarity 0 and falls back to
    // 15.
    return rarity >= COMMON && rarity <= RAREST ? COMMON_COLOR + rarity - COMMON : COMMON_COLOR;
}

int getGoodsAveragePrice(int goodsId) {
    return tables().m_goods[goodsId].price;
}

int getBattleShipType(int shipType) {
    // Every eight types raise the class by 3, with the steps in between from the table: type 13 is
    // 1 * 3 + STEPS[5], so 5. Types 7 and 8 both give 3.
    constexpr int STEPS[] = {0, 1, 1, 2, 2, 2, 3, 3};
    return shipType < 0 ? 0 : shipType / 8 * 3 + STEPS[shipType % 8];
}

const CITYINFO& getCityInfoByID(int cityId) {
    return tables().m_cities[cityId];
}

std::string getCompanionName(int id, bool captain) {
    return captain ? tables().m_names[id].name : tables().m_companions[id].name;
}

int getCompanionGender(int id, bool captain) {
    if (!captain) return tables().m_companions[id].gender;
    // The test is for the start of the text, because "female" contains "male" too.
    return tables().m_names[id].gender.starts_with("male") ? 1 : 2;
}

std::string getCompanionRoom(int slot, int shipId) {
    // The rows of all types are numbered in one run, so slot 3 on a ship of type 2 is row 3 + 16 =
    // 19. That row names a room type, whose job row holds the text.
    constexpr int ROOMS_BEFORE[] = {0, 16, 40};  // those of the smaller types of ship
    const int type = tables().m_ships[shipId].type;
    if (type < 1 || type > std::ssize(ROOMS_BEFORE)) return "";
    const SHIP_ROOM_INFO* room = tables().m_flagshipRoomsDefine.find(slot + ROOMS_BEFORE[type - 1]);
    return room ? tables().m_flagshipJobs[room->room_type].room : "";
}

const SKILL_TREE& getSkill(int skillId, SkillKind kind) {
    switch (kind) {
        case SkillKind::npc: return tables().m_npcSkillsList[skillId];
        case SkillKind::captain: return tables().m_captainSkillList[skillId];
        case SkillKind::player: return tables().m_skills[skillId];
        case SkillKind::companion: return tables().m_companionSkillList[skillId];
        // Specialties have a record type of their own, so there is no SKILL_TREE to return for
        // them.
        default: return DataTable<SKILL_TREE>::orEmpty(nullptr);
    }
}

std::string getSkillName(int skillId, SkillKind kind) {
    if (kind < SkillKind::npc || kind > SkillKind::specialty) return "NOT FOUND NAME";
    // Must come before getSkill, which would give the empty row, and so no name, for a specialty.
    if (kind == SkillKind::specialty) return tables().m_companionSpecialtiesList[skillId].name;
    return getSkill(skillId, kind).name;
}
