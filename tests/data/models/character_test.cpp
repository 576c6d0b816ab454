#include "data/legacy/shop_data.h"
#include "data/models/center_character.h"
#include "data/models/character_equip.h"
#include "data/models/handbook.h"
#include "data/models/hero.h"
#include "data/static/records/characters.h"
#include "data/static/records/skills.h"
#include "data/static/records/tavern.h"
#include "model_test.h"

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
    const std::tuple<int, int, int> cases[] = {{1, 99, 2}, {1, 100, 3}, {1, 9000, 3}, {3, 10, 4}, {3, 50, 5}};
    for (const auto& [skill, exp, row] : cases)
        EXPECT_EQ(centre.getCurExpProInfo(exp, skill)->ID, row) << exp;
    EXPECT_EQ(centre.getSkillProficiencyMax(1)->ID, 3);
    EXPECT_FALSE(centre.getCurExpProInfo(0, 2));
}

TEST_F(CharacterModelTest, OnlyTheListAfterATrainingIsAnnounced) {
    push<wire::GetPlayerSkillProficiencyResult>(R"({"skills": [{"skill_id": 2, "exp": 10}]})");
    EXPECT_EQ(events(), Events{});
    answers<wire::GetPlayerSkillProficiencyResult>(R"({"skills": [{"skill_id": 2, "exp": 35}]})");
    push<wire::TrainSkillProficiencyResult>(R"({"added_exp": 25})");
    EXPECT_EQ(events(), Events{EVT_SKILL_PROFICIENCY_RECEIVED});
    EXPECT_EQ(centre.getCurExpFromSever(2), 35);
    EXPECT_EQ(centre.viewState.trainedAddedExp, 25);
}

TEST_F(CharacterModelTest, WindowsOpenOnlyForThoseWhoWait) {
    const auto opened = [this] {
        push<wire::QueryItemResult>();
        push<wire::GetWantedStatusResult>(R"({"infos": [{"force_id": 8}]})");
        push<wire::GetEquipableItemsResult>(R"({"type": 7, "items": [{"id": 1, "iid": 41}]})");
        return askedFor(_UI_CENTER_CHARACTOR_LEARN).has_value() + askedFor(_UI_CHARACTOR_WANTED).has_value() +
               askedFor(_UI_CENTER_CHARACTER_EQUIP_CHANGE).has_value();
    };
    centre.isWantedclickCity = true;
    EXPECT_EQ(opened(), 0);
    EXPECT_EQ(centre.wantedInfos.size(), 1u);

    centre.isWantedclickCity = false;
    centre.viewState.isLearnQuery = equipment.viewState.requestPending = true;
    equipment.viewState.slotType = EQUIP_INDEX::shoes;
    EXPECT_EQ(opened(), 3);
    EXPECT_EQ(equipment.viewState.slotType, EQUIP_INDEX::shoes);
    EXPECT_EQ(column(equipment.equipableItems, &EquipableItemData::iid), Numbers{41});
}

TEST_F(CharacterModelTest, DisassemblyShowsItsGainsAndListsTheRestAgain) {
    push<wire::DisassembleShipPartResult>();
    EXPECT_FALSE(askedFor(_UI_RESULT_WITH_CALLFUC));
    EXPECT_EQ(sent<wire::GetPersonalItem>()->itemType, 2);

    push<wire::DisassembleShipResult>(R"({"sailor_coins": 40,
        "items": [{"item_id": 501, "item_amount": 3}, {"item_id": 502, "item_amount": 1, "item_type": 5}]})");
    EXPECT_EQ(askedFor(_UI_RESULT_WITH_CALLFUC),
        R"({"items":[{"item_id":501,"item_type":3,"item_amount":3},{"item_id":502,"item_type":3,"item_amount":1}],)"
        R"("sailor_coin":40,"title":"IDS_DISASSENBLE_GET","show_close_btn":false})");
    EXPECT_EQ(sent<wire::GetPersonalItem>()->itemType, 1);
}

TEST_F(CharacterModelTest, WhatIsWornHasItsValuesAndLooksFromTheTables) {
    tables().m_items.put(900, {.id = 900, .property2 = "12,5"});
    tableHolds<SDPersonalEquipment>({{.item_id = 900, .gender = 1}, {.item_id = 900, .gender = 2}});
    hero().gender = 2;
    equipment.viewState.requestPending = true;
    push<wire::GetHeroEquipResult>(R"({"weapon": {"uniqueId": 4, "iid": 900}})");
    EXPECT_EQ(equipment.viewState.heroSlots[2], (EquipDetailInfoData{4, 900, 12, 5, 0}));
    EXPECT_EQ(equipment.GetEquipByPlace(EQUIP_INDEX::weapon)->id, 2);
    EXPECT_FALSE(
        equipment.GetEquipByPlace(EQUIP_INDEX::head) || equipment.GetEquipByPlace(EQUIP_INDEX::none));
}

TEST_F(CharacterModelTest, TheHandbookOpensWithItsListAndSortsMapsByType) {
    push<wire::GetAllLandscapeResult>(R"({"landscapes": [{"landscape_id": 6, "status": 1}]})");
    EXPECT_TRUE(askedFor(_UI_HANDBOOK_LANSPACE));
    EXPECT_EQ(column(HandBookData::getInstance().landscapes, &LandscapeData::landscapeId), Numbers{6});
    tableHolds<SDTreasuremaps>({{.type = 2}, {.type = 1}, {.type = 2}});
    EXPECT_EQ(HandBookDataModel::GetAllTreasureMapIdsByTypeOrder(), (Numbers{2, 1, 3}));
}

}  // namespace
