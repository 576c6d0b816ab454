/*
 * Checks the calculations behind the character screens without opening one: levels and their caps,
 * effect texts, bag lines, dismantling, the wardrobe and warehouse fees. Tests put their own rows
 * into the static tables or build a value directly, then compare results at the edges of a range,
 * where a rule changes.
 */
#include "ui/screens/character/proficiency/rules.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/records/items.h"
#include "data/static/records/skills.h"
#include "support/game_test.h"
#include "support/test_tables.h"
#include "support/wire_json.h"
#include "ui/screens/character/bag/contents.h"
#include "ui/screens/character/bag/disposal.h"
#include "ui/screens/character/companions/wardrobe.h"
#include "ui/screens/character/role/rules.h"
#include "ui/screens/character/skills/rules.h"
#include "ui/screens/character/training/rules.h"
#include "ui/screens/character/warehouse/stock.h"
#include "wire/items.h"

namespace {

using CharacterRules = GameTest;

TEST_F(CharacterRules, ProficienciesCountWithinTheirLevel) {
    using namespace proficiency;
    // A level starts again from zero: levels 0 to 4 take 100, 200, 500, 1,500 and 5,000 points, so
    // level 3 begins at 800 and 1000 reads 200/1,500. The last one ends at 7300, which leaves room
    // for 300 books at 7000 and for none at 8000.
    for (const auto& [value, level, text] :
        {std::tuple{99, 0, "99/100"}, {100, 1, "0/200"}, {1000, 3, "200/1,500"}, {7299, 4, "4,999/5,000"}}) {
        EXPECT_EQ(getProficiencyLevel(value), level);
        EXPECT_EQ(progressText(value), text);
    }
    EXPECT_EQ(mostBooks(7000, 500), 300);
    EXPECT_EQ(mostBooks(8000, 500), 0);
    EXPECT_STREQ(missingTitle(101, 3, 150), "IDS_NEED_TITLE_WAR");
    EXPECT_STREQ(missingTitle(103, 50, 103), "IDS_NEED_TITLE_TRADE");
    EXPECT_STREQ(missingTitle(102, 0, 150), nullptr);
}

TEST_F(CharacterRules, ANationsGoodwillIsToldInSteps) {
    // The two sides are not mirrored: 49999 still shows 0, while -1 already shows -1.
    for (const auto& [value, shown] :
        {std::pair{49999, 0}, {50000, 1}, {-1, -1}, {-100001, -1}, {-150000, -2}})
        EXPECT_EQ(relationShown(value), shown) << value;
}

TEST_F(CharacterRules, ASkillsEffectHasTheUnitOfItsId) {
    SKILL_TREE skill = {.cd_reduce_per_level = 2, .cd = 20, .effect_per_lv = 150, .descr = "[number1] [cd]"};
    hero().cur_level[36] = 1;
    // At level 3 the raw effect is 3 x 150 = 450 and the cooldown 20 - 3 x 2 = 14. The id decides
    // the unit: 450 reads as 45.00, 0.45 or plain 450. For 36 the slot text uses the hero's own
    // level 1 instead, giving 150 and 18.
    for (const auto& [id, inTree, inSlot] : {std::tuple{1, "45.00 14", "45.00 14"}, {23, "0 14", "0 14"},
             {10, "45.00 14", "0.45 14"}, {36, "450 14", "150 18"}}) {
        skill.id = id;
        EXPECT_EQ(skills::describe(skill, 3), inTree);
        EXPECT_EQ(skills::describeCandidate(skill, 3), inSlot);
    }
}

TEST_F(CharacterRules, PracticeFillsOneLevelAfterTheOther) {
    clearRows<SDSkillLevel>();
    // Belongs to another skill with a lower threshold, so a lookup that ignored SkillID would give
    // wrong levels for skill 2.
    putRow(1, SDSkillLevel{.ID = 1, .SkillID = 1, .SkillLevel = 1, .SkillExp = 50, .SkillExpSum = 50});
    putRow(2, SDSkillLevel{.ID = 2, .SkillID = 2, .SkillLevel = 1, .SkillExp = 100, .SkillExpSum = 100});
    putRow(3, SDSkillLevel{.ID = 3, .SkillID = 2, .SkillLevel = 2, .SkillExp = 200, .SkillExpSum = 300});
    for (const auto& [exp, level, text] :
        {std::tuple{0, 1, "0/100"}, {100, 2, "0/200"}, {300, 2, "200/200"}}) {
        EXPECT_EQ(SkillProgress(2, exp).level, level);
        EXPECT_EQ(SkillProgress(2, exp).text(), text);
    }
    EXPECT_EQ(mostScrolls(2, 250, 80), 50);
    EXPECT_EQ(mostScrolls(2, 400, 80), 0);
    // A skill without rows has nothing to divide by and must come out as 0.
    EXPECT_EQ(SkillProgress(9, 10).percent(), 0);
}

TEST_F(CharacterRules, ShipsAreListedByWhereTheyLie) {
    putText("TIP_CENTER_ITEM_DCOK_SHIP_TITLE", "[city]");
    const auto bag = messageOf<wire::GetPersonalItemResult>(R"({"itemType": 1, "ships": [
        {"id": 1, "position": -1, "city_id": 4}, {"id": 2, "position": -10}, {"id": 3, "position": 1},
        {"id": 4, "position": -1, "city_id": 3}, {"id": 5, "position": 2}, {"id": 6, "position": -1, "city_id": 99}]})");
    std::vector<std::string> lines;
    for (const BagLine& line : bagLines(*bag)) {
        lines.push_back(line.text);
        for (const BagThing& ship : line.things) lines.back() += std::to_string(ship.uniqueId);
    }
    // Positions 1 and 2 are the fleet and -10 the captured ships; those at -1 are grouped by city
    // in order of city id, not of arrival. City 99 has no name, but its ship must still be listed,
    // under an empty title.
    EXPECT_EQ(lines, (std::vector<std::string>{ui::phrase("TIP_CENTER_ITEM_FLEET_SHIP_TITLE"), "35",
                         ui::phrase("TIP_CENTER_ITEM_CATCH_SHIP_TITLE"), "2",
                         ui::phrase("TIP_CENTER_ITEM_SHIP"), "Kingsmouth", "4", "Havenstad", "1", "", "6"}));
}

TEST_F(CharacterRules, DismantlingYieldsItsRowsOrElseWhatItWasBuiltFrom) {
    using Things = std::vector<ThingAmount>;
    constexpr ThingKind ITEM = ThingKind::item, PART = ThingKind::shipEquipment;
    putRow(70, SDItemDisassemble{.item_type = 2,
                   .item_id = 900,
                   .disassemble_loot = "101|102,103",
                   .disassemble_num = "3,1",
                   .nbadge_num = 4});
    const Dismantling listed = {PART, 900, 1, {0, 7001}};
    // Both separators split the loot alike, and amounts are matched by place: 101 gets 3, 102 gets
    // 1, and 103, which has no amount, is left out. The fitted 7001 is added, the 0 skipped.
    EXPECT_EQ(listed.yield(), (Things{{ITEM, 101, 3}, {ITEM, 102, 1}, {ITEM, 7001, 1}}));
    EXPECT_EQ(listed.sailorCoins(), 4);
    tables().m_drawingsDesign.put(900, {.type = 0, .define_id = 901, .materials = {{{25, 40}}}});
    EXPECT_EQ((Dismantling{ThingKind::ship, 901}.yield()), (Things{{ITEM, 25, 40}}));
    // The design makes a ship, so a part with the same id 901 must not yield its materials.
    EXPECT_EQ((Dismantling{PART, 901}.yield()), Things{});
}

TEST_F(CharacterRules, AWardrobeSwapsWithWhatIsWorn) {
    const EquipSlot& hat = EQUIP_SLOTS[0];
    Wardrobe wardrobe = {.candidates = {{hat.index, {{1, 11, 1}, {2, 12, 1}}}}};
    EXPECT_TRUE(wardrobe.putOn(hat, 0));
    // False does not mean that nothing happened: index 0 is now item 2, since item 1 has left the
    // list, and the two change places.
    EXPECT_FALSE(wardrobe.putOn(hat, 0));
    EXPECT_EQ(wardrobe.worn[0].id, 2);
    wardrobe.takeOff(hat);
    EXPECT_EQ(wardrobe.worn[0].id, 0);
    ASSERT_EQ(wardrobe.candidates[hat.index].size(), 2u);
    EXPECT_EQ(wardrobe.candidates[hat.index].back().id, 2);
}

TEST_F(CharacterRules, TheWarehouseChargesForWhatIsBeyondItsCapacity) {
    tables().m_goods.put(900, {.id = 900, .weight = 2.9f});
    WarehouseStock stock = {.cities = {{3, {{900, ThingKind::goods, 6000}}}}, .capacity = 10000};
    // Stored goods count with their weight cut to a whole number: 6000 x 2 = 12000, which is 2000
    // over and costs 100.
    EXPECT_EQ(stock.getGoodsNeedFee(), 100);
    stock.capacity = 12029;
    EXPECT_EQ(stock.getGoodsNeedFee(), 0);
    // Of 12029, 29 are free. Here the fraction counts: 9 x 2.9 = 26.1 fits, 11 x 2.9 = 31.9 does
    // not, though at 2 each both would.
    EXPECT_FALSE(stock.wouldOverflow(900, 9));
    EXPECT_TRUE(stock.wouldOverflow(900, 11));
    // In UTF-8 the é fills bytes 20 and 21, so a cut after 20 bytes would split it; the name ends
    // before it instead.
    EXPECT_EQ(changeItemName("0123456789012345678é"), "0123456789012345678...");
}

}  // namespace
