/*
 * Checks how table rows and a player's own pieces become the values and texts that detail views
 * show, for plans, equipment, ships, proficiencies, items, workshops and skills. The value lists
 * are comma-separated strings in which a number's position names its attribute, so most tests feed
 * such strings and compare the parsed result. Small lambdas stand in for text lookup where a
 * function takes one, which keeps expectations independent of real texts. Rows are put into the
 * shared test tables before the call that reads them.
 */
#include "data/legacy/shop_data.h"
#include "data/static/records/ships.h"
#include "support/game_test.h"
#include "support/test_tables.h"
#include "ui/common/details/equipment_facts.h"
#include "ui/common/details/item_facts.h"
#include "ui/common/details/ship_facts.h"
#include "ui/common/details/skill_facts.h"
#include "wire/items.h"
#include "wire/shared.h"

namespace {

using DetailFactsTest = GameTest;
using Bonuses = std::vector<Bonus>;
using Lines = std::vector<AttributeLine>;
using enum Attribute;

// A text lookup that answers with the key, so an expectation names the key that was chosen.
std::string asItself(std::string_view key) {
    return std::string(key);
}

// Zeros are passed over, the first two values left are kept, and a positive one goes before a
// negative one: "-3,0,7" is attack -3 and durability 7, shown as 7, then -3. Two losses stay in
// list order. One leading comma is dropped before positions are counted, so ",,5" puts 5 in the
// second place, defence. A ship plan has its own order of seven attributes, and the nines in
// places eight and nine are ignored.
TEST_F(DetailFactsTest, APlanShowsItsFirstTwoValuesTheBonusFirst) {
    constexpr int SHIP_PLAN = 2, EQUIPMENT_PLAN = 3, MATERIAL = 1;

    const struct {
        int subType;
        const char* list;
        Bonuses shown;
    } cases[] = {
        {EQUIPMENT_PLAN, "0,15,0,0", {{defence, 15}}},
        {EQUIPMENT_PLAN, "-3,0,7", {{durability, 7}, {attack, -3}}},
        {EQUIPMENT_PLAN, ",1,2,3", {{attack, 1}, {defence, 2}}},
        {EQUIPMENT_PLAN, ",,5", {{defence, 5}}},
        {EQUIPMENT_PLAN, "0,0,0,-4", {{speed, -4}}},
        {EQUIPMENT_PLAN, "-1,-2", {{attack, -1}, {defence, -2}}},
        {SHIP_PLAN, "0,0,12,0,0,0,-5", {{speed, 12}, {supply, -5}}},
        {SHIP_PLAN, "0,0,0,0,0,0,0,9,9", {}},
        {SHIP_PLAN, "", {}},
        {MATERIAL, "5,5", {}},
    };

    for (const auto& [subType, list, shown] : cases)
        EXPECT_EQ(planBonuses({.type = 3, .sub_type = subType, .property2 = list}), shown) << list;
    EXPECT_EQ(legendOf(weight), Legend::weight);
    EXPECT_EQ(legendOf(supply), Legend::supply);
}

// The kind picks which positions are read, whatever else the list holds: kind 4 takes the fourth
// and fifth numbers, so "100,20,300,5,3" gives speed 5 and steering 3. Numbers missing from a
// short list count as 0, and those two lines still appear. The -1 in the row of kind 2 is left
// out, while kind 6 shows its negative speed as a loss.
TEST_F(DetailFactsTest, TheKindOfEquipmentChoosesItsLines) {
    const struct {
        int subType;
        const char* values;
        Lines lines;
    } cases[] = {
        {1, "9,9,9,9,9", {}},
        {2, "10,0,0,-1", {{attack, 10}}},
        {4, "100,20,300,5,3", {{speed, 5}, {steering, 3}}},
        {4, "1", {{speed, 0}, {steering, 0}}},
        {6, "0,42,200,-3,0", {{defence, 42}, {speed, -3, Trend::loss}}},
        {7, "36,0,110,0,0", {{attack, 36}}},
    };

    for (const auto& [subType, values, lines] : cases)
        EXPECT_EQ(equipmentFacts({.sub_type = subType, .property2 = values}, nullptr).lines, lines) << values;
}

TEST_F(DetailFactsTest, AnOwnPieceOverridesItsRow) {
    const ITEM_RES sail = {.sub_type = 4, .property2 = "0,0,70,6,2", .max_durability = 70};
    auto own = wire::fresh<wire::EquipmentDefine>();
    // Of a maximum of 70, a durability of 6 is not yet worn out, but 5 is.
    own.speed = 4, own.steer_speed = 14, own.durable = 6;
    EXPECT_FALSE(equipmentFacts(sail, &own).isWornOut);

    // The piece's own speed 4 is compared with the row's 6 and its steering 14 with the row's 2,
    // hence a loss and a gain. The enhancement has a list of its own, which doesn't alter these
    // two numbers.
    own.durable = 5, own.optionalId = 337, own.optionalvalue = "0,0,0,-2,12,0,0";
    const EquipmentFacts facts = equipmentFacts(sail, &own);
    EXPECT_TRUE(facts.isWornOut);
    EXPECT_EQ(facts.lines, (Lines{{speed, 4, Trend::loss}, {steering, 14, Trend::gain}}));
    EXPECT_EQ(facts.enhancement.bonuses, (Bonuses{{steering, 12}, {speed, -2}}));
}

TEST_F(DetailFactsTest, AShipsEnhancementsCountFromDefenceAndAddUp) {
    tables().m_ships.put(70, {.id = 70, .name = "Cog", .hp_max = 900, .cargo_size = 5000});
    // Without a ship of one's own, the class is shown at full durability and with an empty hold.
    const ShipFacts ofClass = shipFacts(70, nullptr);
    EXPECT_EQ(ofClass.durability, (ShipGauge{900, 900}));
    EXPECT_EQ(ofClass.load, (ShipGauge{0, 5000}));

    auto own = wire::fresh<wire::ShipDefine>();
    // An empty name of its own makes the ship fall back on the class name, "Cog".
    own.user_define_name = own.armor_id = own.spinnaker_id = "";
    // The space and the trailing comma must not produce extra ids, yet a 0 between commas is kept
    // as an entry.
    own.cannon_id = "7, 0,9,";
    // Two lists of seven run together here, and the dash between digits parts them, so the second
    // begins with 3 and not -3. Defence adds up to -3 + 3 = 0 and has no trend, speed has 5, and
    // supply has the -1 at the end of the second list.
    own.optionId1 = 336, own.optional_value = "-3,0,5,0,0,0,0-3,0,0,0,0,0,-1";
    const ShipFacts facts = shipFacts(70, &own);
    EXPECT_EQ(facts.name, "Cog");
    EXPECT_EQ(facts.fittings.cannonIds, (std::vector{7, 0, 9}));
    EXPECT_EQ(facts.enhancements[0].bonuses, (Bonuses{{speed, 5}, {defence, -3}}));
    // Only the first option id is set, so the second enhancement lists nothing, although its
    // values count in the trends.
    EXPECT_EQ(facts.enhancements[1].bonuses, Bonuses{});
    EXPECT_EQ(facts.trends[size_t(defence)], Trend::none);
    EXPECT_EQ(facts.trends[size_t(speed)], Trend::gain);
    EXPECT_EQ(facts.trends[size_t(supply)], Trend::loss);

    // A ship without a type row gets the common key; with several rows, the last one decides.
    EXPECT_EQ(shipTypeText(70), "TIP_COMMON_SHIP_TYPE");
    putRow(50, SDShipType{.id = 50, .ship_id = 70, .ship_type = "first"});
    putRow(51, SDShipType{.id = 51, .ship_id = 70, .ship_type = "last"});
    EXPECT_EQ(shipTypeText(70), "last");
}

TEST_F(DetailFactsTest, RequirementsNameEveryProficiency) {
    // Ignores the key, since only the place of the opening words matters here.
    const auto needs = [](std::string_view) { return std::string("Needs "); };
    // The percent sign in the name must come through unchanged, not be read as part of a format.
    tables().m_proficiency.put(1, {.id = 1, .name = "100% oars"});
    tables().m_proficiency.put(2, {.id = 2, .name = "guns"});
    // An id of 0 means no requirement and is skipped. The opening words come once, but the level
    // is repeated after each name.
    EXPECT_EQ(proficiencyText({0, 0}, 3, needs), "");
    EXPECT_EQ(proficiencyText({0, 2}, 3, needs), "Needs guns Lv. 3");
    EXPECT_EQ(proficiencyText({1, 2}, 3, needs), "Needs 100% oars Lv. 3 | guns Lv. 3");
    // Level 3 is reached at exactly 800, and an absent value does not count as lacking.
    EXPECT_TRUE(lacksProficiency(799, 3));
    EXPECT_FALSE(lacksProficiency(800, 3));
    EXPECT_FALSE(lacksProficiency(std::nullopt, 3));
}

TEST_F(DetailFactsTest, UnknownKindsOfItemHaveNoText) {
    EXPECT_EQ(itemKindText({.type = 3, .property4 = 2}, asItself), "TIP_COMMON_SAILING_PROP");
    EXPECT_EQ(itemKindText({.type = 4, .sub_type = 2}, asItself), "TIP_COMMON_ROLLEQUIP_TYPE");
    // An unknown type, property4 or sub_type must give an empty text rather than a key that has no
    // meaning.
    EXPECT_EQ(itemKindText({.type = 5}, asItself), "");
    EXPECT_EQ(itemKindText({.type = 3, .property4 = 7}, asItself), "");
    EXPECT_EQ(itemKindText({.type = 3, .sub_type = -1}, asItself), "");
    // A grade needs both the right sub_type and a known rarity; the two cases below each spoil one
    // of them.
    EXPECT_EQ(fitGradeText({.type = 3, .sub_type = 2, .rarity = 2}), "IDS_ENHANCE_ FIT_GREEN");
    EXPECT_EQ(fitGradeText({.type = 3, .sub_type = 2, .rarity = 4}), "");
    EXPECT_EQ(fitGradeText({.type = 3, .sub_type = 3, .rarity = 2}), "");
}

TEST_F(DetailFactsTest, WorkshopsAreListedHoweverManyTheyAre) {
    // Supplies the sentence with its placeholder, the comma for TIP_MAIN_AND1 and " and " for the
    // other joining key.
    const auto words = [](std::string_view key) -> std::string {
        if (key == "TIP_COMMON_CITY_WORKSHOP") return "In [city].";
        return key == "TIP_MAIN_AND1" ? ", " : " and ";
    };
    const auto sentence = [&](const std::string& ids) {
        return workshopSentence({.city_id_list = ids}, words);
    };
    tables().m_cities.put(71, {.name = "A"});
    // A name that looks like the placeholder shows that inserted names are not searched for
    // placeholders again.
    tables().m_cities.put(72, {.name = "[city]"});
    EXPECT_EQ(sentence(""), "In .");
    EXPECT_EQ(sentence("71"), "In A.");
    EXPECT_EQ(sentence("71,71,72"), "In A, A and [city].");
    // The loop adds 59 to the first id. The sentence's own words hold no capital A, so the count
    // of that letter is the count of cities.
    std::string sixty = "71";
    for (int more = 1; more < 60; ++more) sixty += ",71";
    EXPECT_EQ(std::ranges::count(sentence(sixty), 'A'), 60);
}

TEST_F(DetailFactsTest, EachSkillGrowsByItsOwnColumnAndUnit) {
    SKILL_TREE skill = {.cd_reduce_per_level = 2,
        .cd = 60,
        .rate_per_lv = 7,
        .effect_per_lv = 300,
        .duration_per_lv = 3,
        .descr = "[cd] s",
        .next_desc = "[number1]%"};

    // The id and the kind together choose the column and the unit. At level 3 the effect column
    // gives 300 * 3 = 900, shown as 90.00% for player skill 5 but 900% for 36, while player skill
    // 12 uses the rate, 7 * 3 = 21. Id 4 differs between player and companion, so the id alone is
    // not enough.
    const struct {
        SkillKind kind;
        int id;
        const char* atLevelThree;
    } cases[] = {
        {SkillKind::player, 5, "90.00%"},
        {SkillKind::player, 4, "9.00%"},
        {SkillKind::player, 12, "21.00%"},
        {SkillKind::player, 36, "900%"},
        {SkillKind::player, 23, "1%"},
        {SkillKind::player, 38, "0.90%"},
        {SkillKind::captain, 6, "21.00%"},
        {SkillKind::companion, 4, "90.00%"},
    };

    for (const auto& [kind, id, atLevelThree] : cases) {
        skill.id = id;
        EXPECT_EQ(skillEffectText(skill, kind, 3), atLevelThree) << id;
    }
    // The cooldown shrinks with the level, 60 - 2 * 5 = 50. A captain's skill keeps the
    // placeholder as it stands.
    EXPECT_EQ(skillDescription(skill, SkillKind::player, 5), "50 s");
    EXPECT_EQ(skillDescription(skill, SkillKind::captain, 5), "[cd] s");
}

}  // namespace
