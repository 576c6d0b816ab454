/*
 * Walks through the hero's centre: its pages for equipment, skills, proficiencies and the bag, its
 * signature and its wanted window. The fixture prepares a hero, opens the centre and taps through
 * to a page, and the tests then script replies and check messages, events and widgets. Many cases
 * turn on timing, such as a reply that comes after its page was left or a list that changes under
 * an open dialog. Scripted replies hold for later requests, so the place where a test changes them
 * matters.
 */
#include "ui/screens/character/centre.h"

#include "core/doors/details.h"
#include "core/doors/novice_story.h"
#include "core/doors/proficiency.h"
#include "core/doors/sea.h"
#include "core/doors/store.h"
#include "core/scene_tags.h"
#include "data/global_config.h"
#include "data/models/center_character.h"
#include "data/models/character_equip.h"
#include "data/models/hero.h"
#include "data/models/hero_events.h"
#include "engine/ui/editbox.h"
#include "engine/ui/scroll.h"
#include "net/protocol.h"
#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "ui/framework/model_layers.h"
#include "wire/hero.h"
#include "wire/items.h"
#include "wire/ships.h"
#include "wire/skills.h"

namespace {

class CharacterCentre : public ScreenTest {
protected:
    // The hero is set up before a screen opens; a test that needs a higher level overrides the
    // experience first.
    CharacterCentre() {
        owns({.exp = DataUtils::GetLevelExp(3)});
        hero().gender = MAN;
        hero().icon = 1;
    }

    void openPage(const char* button, UICenter::Tab tab = UICenter::Tab::character, bool isFromSea = false) {
        open<UICenter>(tab, isFromSea);
        tap(button);
        frames(2);
    }

    void openTree() {
        openPage("button_main_skill");
        tap("button_skilltree");
    }

    void openBag(const char* page) { openPage(page, UICenter::Tab::bag); }

    // No button confirms a signature: entering the text is what submits it.
    void sign(const std::string& text) {
        tap("button_editor");
        widget<EditBox>("editbox_name")->enter(text);
        settle();
    }
};

TEST_F(CharacterCentre, LeadsBackToTheSeaThatItWasOpenedFrom) {
    int daysAway = 0;
    // Stands in for the real sea screen, so that only the days handed over and the switch of scene
    // are tested.
    hang(doors::seaLayer, [&](Point, int moreDays) -> RefPtr<Node> {
        daysAway = moreDays;
        return make<PlainScreen>();
    });
    openPage("button_equipment", UICenter::Tab::character, true);
    tap("button_back");
    frames(2);
    EXPECT_TRUE(screenOf(SCENE_TAG::sea));
    EXPECT_EQ(daysAway, 1);
    doors::showClothing(43);
    settle();
    EXPECT_TRUE(sees("UIHumanEquip"));
}

TEST_F(CharacterCentre, APageThatWasLeftTakesItsWindowModelAndRepliesAlong) {
    openPage("button_equipment");
    EXPECT_TRUE(models().getModelByType(LAYER_TYPE::captain));
    tap("button_main_ship_proficiency");
    EXPECT_FALSE(sees("UINewCenterCharactorEquip") || models().layer());

    // The reply is held until the page has been left, then released. A handler that outlived its
    // page would open the book dialog, with its slider, over the wrong page.
    holdsBack<wire::GetProficiencyBookResult>();
    tap("listview_content/2/button_learn");
    tap("button_title");
    release();
    EXPECT_FALSE(sees("slider_goods_num"));
}

TEST_F(CharacterCentre, AfterALessonTheProficienciesStandWhereTheyStood) {
    std::string values;
    for (int row = 0; row < 12; ++row) values += R"({"proficiencyId": 1},)";
    // JSON allows no comma after the last element.
    values.pop_back();
    answers<wire::GetProficiencyValuesResult>(R"({"values": [)" + values + "]}");
    answers<wire::GetProficiencyBookResult>(R"({"count": 2})");
    openPage("button_main_ship_proficiency");
    auto& list = *widget<List>("listview_content");
    list.jumpTo(Edge::bottom);
    const Point read = list.offset();
    // If the list were too short to scroll, the offset would be the same before and after, and the
    // last check would prove nothing.
    ASSERT_GT(list.scrolledPercent().y, 0);
    tap("listview_content/13/button_learn");
    tap("button_ok");
    EXPECT_TRUE(sent<wire::AddProficiency>());
    EXPECT_EQ(list.offset(), read);
}

TEST_F(CharacterCentre, ASignatureIsSentOnlyWhenItIsNewAndFits) {
    open<UICenter>();
    sign(text("text_signature"));
    EXPECT_FALSE(sent<wire::SetBioInfo>());
    sign(std::string(400, 'W'));
    EXPECT_FALSE(sent<wire::SetBioInfo>());
    seconds(3);
    const std::string former = text("text_signature");
    refuses<wire::SetBioInfoResult>(1);
    sign("Fair winds");
    EXPECT_STREQ(sent<wire::SetBioInfo>()->bio, "Fair winds");
    // A refusal puts the old signature back on the label, yet the edit box keeps the refused text,
    // so the player can send it again without retyping. That is why the same words are entered
    // once more below, this time with a reply that accepts them.
    EXPECT_EQ(text("text_signature"), former);
    seconds(3);
    tap("button_editor");
    EXPECT_EQ(widget<EditBox>("editbox_name")->text(), "Fair winds");
    answers<wire::SetBioInfoResult>("{}");
    widget<EditBox>("editbox_name")->enter("Fair winds");
    settle();
    EXPECT_EQ(text("text_signature"), "Fair winds");
    seconds(3);
    sign("<font>");
    EXPECT_FALSE(sent<wire::SetBioInfo>());
    EXPECT_EQ(text("text_signature"), "Fair winds");
}

TEST_F(CharacterCentre, TheWantedWindowRunsTheModelsListDown) {
    hero().wantedForceIds = {6};
    CenterCharactorData::getInstance().wantedInfos = {{6, 2}};
    answers<wire::GetWantedStatusResult>(R"({"infos": [{"force_id": 6, "left_wanted_time": 2}]})");
    open<UICenter>();
    tap("labe_details");
    seconds(1.2);
    // After 1.2 seconds one whole second is gone from the 2, which leaves 00:00:01. By 3.4 seconds
    // the time has run out, and both the window and the panel that led to it must be gone.
    EXPECT_EQ(text("ListView_4/2/label_time"), "00:00:01");
    seconds(2.2);
    EXPECT_EQ(pushed(EVT_WANTED_STATUS_CHANGED), 3);
    EXPECT_FALSE(sees("UICharactorWanted") || sees("panel_wanted"));
}

TEST_F(CharacterCentre, RefusedSlotsAreAskedForThreeTimes) {
    refuses<wire::GetSelectedPositiveSkillsResult>(1);
    openPage("button_main_skill");
    // Three is the total with the first request included, so a server that keeps refusing is not
    // asked without end.
    EXPECT_EQ(sentCount<wire::GetSelectedPositiveSkills>(), 3);
}

TEST_F(CharacterCentre, ASkillWaitsForItsBaseAndTheHerosLevel) {
    owns({.exp = DataUtils::GetLevelExp(6)});
    answers<wire::GetSkillsDetailsResult>(R"({"skills": [{"id": 1, "level": 2}, {"id": 5, "level": 1}]})");
    openTree();
    EXPECT_TRUE(sees("panel_skill_1_1/image_lock"));
    EXPECT_FALSE(sees("panel_skill_2_1/image_lock"));
    // A locked skill can still be opened to read about it; it is the adding that must send
    // nothing.
    tap("panel_skill_1_1/button_skill_image");
    tap("button_add");
    EXPECT_FALSE(sent<wire::AddSkillPoint>());
}

TEST_F(CharacterCentre, AResetIsFreeOrPaidOrLeadsToTheStore) {
    const auto& store = watch(doors::store);
    NRGlobalConfig::AppendConfig("reset_skill_fee", 20);
    answers<wire::ResetSkillPointsResult>(R"({"totalPoints": 1})");
    answers<wire::GetSkillsDetailsResult>(R"({"freeResetTimes": 1})");
    openTree();
    owns({.golds = 19});
    // The tree has already read its one free reset, so this changes only what later requests
    // bring. The first reset therefore goes through with 19 gold against a fee of 20. The second
    // has no free reset left, is one gold short and leads to the store.
    answers<wire::GetSkillsDetailsResult>("{}");
    tap("button_reset");
    tap("button_n_yes");
    EXPECT_TRUE(sent<wire::ResetSkillPoints>());
    seconds(3);
    tap("button_reset");
    tap("button_n_yes");
    EXPECT_FALSE(sent<wire::ResetSkillPoints>());
    tap("button_confirm_yes");
    EXPECT_EQ(store.size(), 1u);
}

TEST_F(CharacterCentre, TheTutorialsHooksServeOnce) {
    protocol().isNovice = true;
    openTree();
    EXPECT_EQ(text("label_combat_0"), "2");
    EXPECT_FALSE(widget("button_skill_back")->touchable());
    widget("button_economic")->setTouchable(true);
    // The event is pushed on the first tap alone, but the tab itself must go on working, so the
    // last tap still shows the economic tree.
    for (const char* tree : {"button_economic", "button_fight", "button_economic"}) tap(tree);
    EXPECT_EQ(pushed(EVT_GUIDE_ECONOMIC_SKILL_CLICKED), 1);
    EXPECT_TRUE(sees("panel_skilltree_ecinimic"));
}

TEST_F(CharacterCentre, ATrainingStopsAtTheCapAndLeavesNoMarks) {
    answers<wire::GetPlayerSkillProficiencyResult>(R"({"skills": [{"skill_id": 1, "exp": 570}]})");
    openPage("button_main_equip_proficiency_0");
    tap("listview_content/0/button_learn");
    // Only 30 can be used although the second number is 80, and dragging the slider to its end
    // sends 30, not 80.
    EXPECT_EQ(text("label_goods_num"), "30/80");
    drag("slider_goods_num", 10);
    EXPECT_EQ(text("label_add"), "+8");
    drag("slider_goods_num", 100);
    tap("button_ok");
    frames(2);
    EXPECT_EQ(sent<wire::TrainSkillProficiency>()->num, 30);
    EXPECT_TRUE(askedFor(_UI_PROFICIENCY_ADD_ACTION));

    EXPECT_TRUE(sees("UICenterCharactorSkillPro"));
    EXPECT_FALSE(sees("UICenterSkillLearn"));
}

TEST_F(CharacterCentre, ARefusedPieceIsNotSentAgain) {
    answers<wire::GetHeroEquipResult>(R"({"weapon": {"uniqueId": 703, "iid": 43}})");
    refuses<wire::EquipHeroResult>(1);
    const auto change = [this](const char* slot) {
        tap(slot);
        tap("image_items_1/button_equip_items");
        tap("button_ok");
    };
    openPage("button_equipment");
    change("button_wuqi");
    EXPECT_EQ(sent<wire::EquipHero>()->weaponId, 706);
    EXPECT_TRUE(models().getCurModel()->shown());
    tap("button_error_yes");
    change("button_xiezi");
    // EquipHero carries the whole outfit, not just the changed slot. The refused 706 must
    // therefore be rolled back to 703, or it would go out again with the shoes.
    EXPECT_EQ(sent<wire::EquipHero>()->weaponId, 703);
    EXPECT_EQ(sent<wire::EquipHero>()->shoeId, 705);
}

TEST_F(CharacterCentre, NothingIsPutOnBesideUnknownClothes) {
    refuses<wire::GetHeroEquipResult>(1);
    openPage("button_equipment");
    tap("button_error_yes");
    answers<wire::GetHeroEquipResult>("{}");
    // With the worn outfit unknown, the first tap asks for it again instead of listing pieces.
    // Only when that has been answered does the next tap ask what can be put on.
    tap("button_wuqi");
    EXPECT_TRUE(sent<wire::GetHeroEquip>() && !sent<wire::GetEquipableItems>());
    tap("button_wuqi");
    EXPECT_TRUE(sent<wire::GetEquipableItems>());
}

TEST_F(CharacterCentre, TheDropDialogKeepsItsThingWhenTheListChanges) {
    openBag("button_miscs");
    tap("listview_item/1/button_items_3");
    tap("button_drop");
    // Replaces the list under the open dialog. The drop must still name the thing the dialog was
    // opened for, and its count, one step down through button_minus, must not be taken from the
    // new list.
    push<wire::GetPersonalItemResult>(R"({"itemType": 0, "goods": [{"goodsId": 1, "amount": 9}]})");
    tap("button_minus");
    tap("button_yes");
    const wire::DestoryItems* drop = sent<wire::DestoryItems>();
    ASSERT_TRUE(drop);
    EXPECT_EQ(std::tuple(drop->uniqueId, drop->itemType, drop->count), std::tuple(822, 3, 11));
}

TEST_F(CharacterCentre, AShipIsUnloadedBeforeItIsDismantled) {
    answers<wire::GetPersonalItemResult>(
        R"({"itemType": 1, "ships": [{"id": 7, "sid": 4, "position": -1}]})");
    openBag("button_ships");
    tap("listview_item/2/button_items_1");
    tap("button_drop_0");
    answers<wire::DisassembleShipResult>(
        R"({"sailor_coins": 40, "items": [{"item_id": 501, "item_amount": 3}]})");
    tap("button_text");
    // The order is the point: the equipment comes off before the ship is gone, and money and bag
    // are fetched last, so that they show the result.
    EXPECT_EQ(sentNames(), (std::vector<std::string>{
                               "UnloadShipEquipment", "DisassembleShip", "GetMyMoney", "GetPersonalItem"}));
    EXPECT_EQ(sent<wire::DisassembleShip>()->ship_unique_id, 7);
    EXPECT_EQ(text("listview_result/0/label_num"), "x 3");
}

}  // namespace
