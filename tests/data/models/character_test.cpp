/*
 * Checks how the models join the hero's state with rows of the static tables: the skill level
 * being practised, the looks of worn equipment and the order of treasure maps. The tables are
 * filled with a few rows first, because the models answer with those rows or their ids.
 */
#include "data/legacy/shop_data.h"
#include "data/models/center_character.h"
#include "data/models/character_equip.h"
#include "data/models/handbook.h"
#include "data/models/hero.h"
#include "data/static/records/characters.h"
#include "data/static/records/skills.h"
#include "data/static/records/tavern.h"
#include "model_test.h"
#include "wire/hero.h"

namespace {

struct CharacterModelTest : GameTest {
    CenterCharactorData& centre = CenterCharactorData::getInstance();
    CharactorEquipData& equipment = CharactorEquipData::getInstance();
};

TEST_F(CharacterModelTest, PracticeWorksTowardsTheNextLevel) {
    tableHolds<SDSkillLevel>({
        {.ID = 1, .SkillID = 1, .SkillExpSum = 0},
        {.ID = 2, .SkillID = 1, .SkillExpSum = 100},
        {.ID = 3, .SkillID = 1, .SkillExpSum = 300},
        {.ID = 4, .SkillID = 3, .SkillExpSum = 50},
        {.ID = 5, .SkillID = 3, .SkillExpSum = 200},
    });
    // The row returned is the one still being worked towards: 99 aims at the sum of 100 in row 2,
    // while exactly 100 already aims at row 3. Beyond the last sum the last row of that skill
    // stays.
    const std::tuple<int, int, int> cases[] = {{1, 99, 2}, {1, 100, 3}, {1, 9000, 3}, {3, 10, 4}, {3, 50, 5}};
    for (const auto& [skill, exp, row] : cases)
        EXPECT_EQ(centre.getCurExpProInfo(exp, skill)->ID, row) << exp;
    EXPECT_EQ(centre.getSkillProficiencyMax(1)->ID, 3);
    EXPECT_FALSE(centre.getCurExpProInfo(0, 2));
}

TEST_F(CharacterModelTest, WhatIsWornHasItsLooksFromTheTables) {
    // The item has a row for each gender, so the hero's gender has to decide, and 2 picks the
    // second.
    tableHolds<SDPersonalEquipment>({{.item_id = 900, .gender = 1}, {.item_id = 900, .gender = 2}});
    hero().gender = 2;
    push<wire::GetHeroEquipResult>(R"({"weapon": {"uniqueId": 4, "iid": 900}})");
    EXPECT_EQ(equipment.worn[2], (EquipableItemData{4, 900, 1}));
    EXPECT_EQ(equipment.GetEquipByPlace(EQUIP_INDEX::weapon)->id, 2);
    EXPECT_FALSE(
        equipment.GetEquipByPlace(EQUIP_INDEX::head) || equipment.GetEquipByPlace(EQUIP_INDEX::none));
}

TEST_F(CharacterModelTest, TheHandbookSortsMapsByType) {
    tableHolds<SDTreasuremaps>({{.type = 2}, {.type = 1}, {.type = 2}});
    // Type 1 comes first, and maps of the same type keep the order of the table.
    EXPECT_EQ(HandBookDataModel::GetAllTreasureMapIdsByTypeOrder(), (Numbers{2, 1, 3}));
}

}  // namespace
