/*
 * Checks how a ship is fitted out, first through the plain rules and then through the pages built
 * on them. The rule tests feed small JSON replies to edits, plans and bills and compare the
 * results. The page tests enter with a hero of level 5, open the gear page and follow each change
 * to the request it sends. Several hold a reply back or refuse it, to see what the screen does
 * between a request and its answer.
 */
#include "data/legacy/shop_data.h"
#include "data/models/ship.h"
#include "engine/ui/scroll.h"
#include "support/wire_json.h"
#include "ui/common/details/equipment_facts.h"
#include "ui/screens/shipyard/cabins/cabin_plan.h"
#include "ui/screens/shipyard/decoration/decorations.h"
#include "ui/screens/shipyard/gear/comparison.h"
#include "ui/screens/shipyard/skin_guide.h"
#include "ui/screens/shipyard/unsaved_edit.h"
#include "ui/screens/shipyard/upgrade/upgrade_bill.h"
#include "ui/screens/shipyard/upgrade/upgrade_dialog.h"
#include "wire/companions.h"
#include "wire/ships.h"
#include "wire/shipyard.h"
#include "yard_test.h"

namespace {

using Ids = std::vector<int>;
using Names = std::vector<std::string>;
using GearRules = GameTest;

TEST_F(GearRules, AnEditFillsTheRightSlotAndCorrectsFiguresAndCounts) {
    // The ship has three sail slots, so the fourth id, 8, is dropped. Its speed of 100 already
    // includes the pieces fitted at the start.
    GearEdit edit(1, *messageOf<wire::GetEquipShipInfoResult>(R"({"shipInfo": {"speed": 100},
        "spinnakerIds": "5,0,5,8", "maxRigNum": 3, "equipDetails": [{"id": 5, "speed": 20}]})"));
    const auto bag = messageOf<wire::GetEquipableItemsResult>(
        R"({"items": [{"id": 9, "num": 1}, {"id": 4, "num": 0}], "equipDetails": [{"id": 9, "speed": 35}]})");
    // Item 4 is left out because its count is 0.
    EXPECT_EQ(edit.pushAllEquipIdAndNum(GearKind::sail, *bag), (std::map<int, int>{{9, 1}}));

    // The arguments after the kind are the piece to replace and the new one, with 0 for an empty
    // slot. The slots go from 5,0,5 to 5,9,5.
    edit.changeVectorContent(GearKind::sail, 0, 9);
    // Two slots hold piece 5 and the last of them is emptied, which gives 5,9,0.
    edit.changeVectorContent(GearKind::sail, 5, 0);
    EXPECT_EQ(convertToString(edit.slots(GearKind::sail)), "5,9,0");
    // Piece 9 adds 35 and one piece 5 takes its 20 away: 100 + 35 - 20 = 115.
    EXPECT_EQ(edit.getEquipDetailSumInfo().speed, 115);
    // The only piece 9 is now fitted and drops out of the bag, while the piece 5 taken off appears
    // in it.
    EXPECT_EQ(edit.pushAllEquipIdAndNum(GearKind::sail, *bag), (std::map<int, int>{{5, 1}}));
    // The reply gave no armour slots, so there is nothing to replace and the edit reports false.
    EXPECT_FALSE(edit.changeVectorContent(GearKind::armour, 0, 9));
}

TEST_F(GearRules, PiecesAreComparedByTheirKind) {
    using enum Reach;
    // Looks at bars 1 to 3 in turn. A bar is reached by a piece whose value is at least the bar's
    // number, so 2 against 3 differ at the third bar alone.
    const auto bars = [](int fitted, int chosen) {
        return std::array{reachAt(1, fitted, chosen), reachAt(2, fitted, chosen), reachAt(3, fitted, chosen)};
    };
    EXPECT_EQ(bars(2, 3), (std::array{both, both, chosenOnly}));
    EXPECT_EQ(bars(3, 1), (std::array{both, fittedOnly, fittedOnly}));
    EXPECT_EQ(bars(0, 2), (std::array{chosenOnly, chosenOnly, neither}));
    EXPECT_EQ(compare(GearKind::cannon, {.attack = 5}, {.attack = 8}).size(), 1u);
    // The change is the second piece minus the first: -3 - (-1) = -2.
    EXPECT_EQ(compare(GearKind::armour, {.speed = -1}, {.speed = -3}).back(),
        (ComparedLine{Attribute::speed, -2, -2, true}));
}

TEST_F(GearRules, ASaveUnderWayIsAwaitedAndOneThatFailedIsSentAgain) {
    UnsavedEdit edit;
    int sends = 0, goneOn = 0;
    // Counts separately how often a save is sent and how often the caller is let through.
    const auto save = [&] { edit.save([&] { ++sends; }, [&] { ++goneOn; }); };
    edit.touch();
    save();
    // The first save is still unanswered, so this one sends nothing and waits for the same answer.
    save();
    EXPECT_EQ((Ids{sends, goneOn}), (Ids{1, 0}));
    // A failure lets both waiting callers go on, but the edit stays unsaved, so the next save
    // sends again.
    edit.answered(false);
    EXPECT_EQ((Ids{sends, goneOn}), (Ids{1, 2}));
    save();
    edit.answered(true);
    // Nothing is unsaved any more, so this caller goes on at once without a send: goneOn rises
    // from 3 to 4.
    save();
    EXPECT_EQ((Ids{sends, goneOn}), (Ids{2, 4}));
}

TEST_F(GearRules, CabinsFollowTheClassAndTheReply) {
    using enum CabinPlan::State;
    tables().m_ships.put(90, {.id = 90, .type = 1, .price = 10001, .room_define = "1,0,1"});
    CabinPlan plan(90);
    // Position 1 comes twice, and the entry without a companion must not displace the one with it.
    // Position 8 is listed without a companion and counts as empty, while position 2 is not listed
    // and counts as locked.
    plan.take(*messageOf<wire::GetShipCompanionsResult>(R"({"details": [
        {"shipPosition": 1, "CompanionsId": 3, "isCaptain": 1, "proto_id": 101}, {"shipPosition": 1},
        {"shipPosition": 8}]})"));
    EXPECT_EQ(
        (std::array{plan.stateOf(1), plan.stateOf(2), plan.stateOf(3), plan.stateOf(4), plan.stateOf(8)}),
        (std::array{manned, locked, noRoom, players, empty}));
    EXPECT_EQ(plan.occupantOf(1)->figurePath(), "res/companion_figure/captain_wom_6.png");
    // The amount agrees with a twentieth of the price, 500.05, rounded up to a whole number.
    EXPECT_EQ(plan.unlockFee(), 501);
    EXPECT_FALSE(plan.takesEffect({.id = 1, .skillType = SkillKind::specialty}, 1));
    // The same skill at the same position takes effect here, so the last argument alone decides.
    EXPECT_TRUE(plan.takesEffect({.id = 1, .skillType = SkillKind::specialty}, 1, true));
    EXPECT_FALSE(plan.takesEffect({.id = 999, .skillType = SkillKind::companion}, 99));
}

TEST_F(GearRules, WornDecorationsLeadAndSilverComesBeforeGold) {
    Ids order;
    // Mod 4 leads because the second reply names it as worn. Then status 1 comes before status 2,
    // and within status 2 the missing currency of mod 3 reads as 0 and precedes the 1 of mod 2.
    for (const Decoration& decoration : reSetData(*messageOf<wire::GetShipModListResult>(R"({"mods": [
            {"id": 1, "status": 1}, {"id": 2, "status": 2, "currency": 1}, {"id": 3, "status": 2},
            {"id": 4, "status": 1}]})"),
             *messageOf<wire::GetShipModResult>(R"({"mods": [{"id": 4}]})")))
        order.push_back(decoration.id);
    EXPECT_EQ(order, (Ids{4, 1, 3, 2}));
}

TEST_F(GearRules, AnUpgradeCountsFiveMaterialsAndWhatWasNotCountedAsNone) {
    UpgradeBill bill = UpgradeBill::of(*messageOf<wire::GetShipUpgradeRequireResult>(
        R"({"materials": [{"item_id": 27, "item_amount": 3}, {"item_id": 25, "item_amount": 3},
            {"item_id": 25}, {"item_id": 25}, {"item_id": 25}, {"item_id": 26, "item_amount": 9}]})"));
    // The sixth material is cut off, so the 9 pieces of item 26 are not demanded below.
    EXPECT_EQ(bill.materialIds(), (Ids{27, 25, 25, 25, 25}));
    // Item 27 is missing from the count and is taken as zero, which falls short of the 3 required.
    bill.countStock({{25, 3}});
    EXPECT_FALSE(bill.hasMaterials());
    bill.countStock({{25, 3}, {27, 3}});
    EXPECT_TRUE(bill.hasMaterials());
}

using GearGuide = YardTest;

TEST_F(GearGuide, ItLeadsToTheDecorationsOnce) {
    // The accessor returns a reference to the flag. It has to be set before the shipyard opens,
    // and the guide clears it, so a later visit is not led again.
    shipyard::SkinGuide::skinHint() = true;
    open<UIShipyard>();
    seconds(2);
    EXPECT_TRUE(sees("button_apply"));
    EXPECT_FALSE(sees("UILoadingIndicator"));
    EXPECT_FALSE(shipyard::SkinGuide::skinHint());
}

class GearPages : public YardTest {
protected:
    GearPages() {
        owns({.exp = DataUtils::GetLevelExp(5)});
        enter();
        press("button_items");
        press("button_gear_equip");
    }

    void fitFirst(std::string_view slot) {
        press(slot);
        tap("image_items_1/button_items");
        press("button_ok");
    }
};

TEST_F(GearPages, AFittedPieceIsSentOnceAndCanBeTakenOffAgain) {
    fitFirst("button_armor_1");
    EXPECT_EQ(sentNames(), (Names{"EquipShip", "GetEquipShipInfo"}));
    EXPECT_STREQ(sent<wire::EquipShip>()->armorIds, "804");
    press("button_armor_1");
    press("button_uninstall");
    press("button_confirm_yes");
    // An empty slot is sent as 0, so taking a piece off is a change to save like any other.
    EXPECT_STREQ(sent<wire::EquipShip>()->armorIds, "0");
    press("button_formation");
    // The earlier changes were sent when they were made, so leaving the page has nothing left to
    // save.
    EXPECT_EQ(sentCount<wire::EquipShip>(), 0);
}

TEST_F(GearPages, APieceAboveTheHerosLevelIsNotFitted) {
    fitFirst("button_firsthead");
    EXPECT_EQ(sentNames(), Names{});
    EXPECT_TRUE(sees("button_ok"));
}

TEST_F(GearPages, ABowGunTellsWhatItsOwnPieceAdds) {
    press("button_spur_1");
    tap("image_items_1/button_items");
    EXPECT_NE(text("label_select_itemname_0").find("adds 105 "), std::string::npos);
    press("select_equip_bg");
    EXPECT_NE(text("label_equip_story").find("adds 105 "), std::string::npos);
}

TEST_F(GearPages, ARefusedChangeStaysOnShowAndGoesOutForItsOwnShipBeforeTheNextOpens) {
    refuses<wire::EquipShipResult>(1);
    fitFirst("button_armor_1");
    press("button_error_yes");
    // The refused piece still counts in the figure shown, because the edit is kept for another
    // try.
    EXPECT_EQ(text("label_defense_num"), "115");
    answers<wire::EquipShipResult>("{}");
    press("button_ship_2");
    // The order matters: the pending change goes out for ship 1 before the data of ship 2 is asked
    // for.
    EXPECT_EQ(sentNames(), (Names{"EquipShip", "GetEquipShipInfo"}));
    EXPECT_EQ(sent<wire::EquipShip>()->shipId, 1);
    EXPECT_EQ(sent<wire::GetEquipShipInfo>()->shipId, 2);
    EXPECT_FALSE(sees("button_cabin"));
}

TEST_F(GearPages, AShipThatHasLeftTheFleetGivesWayToTheFirst) {
    answers<wire::GetEquipShipInfoResult>(R"({"shipList": [1], "sidList": [1]})");
    press("button_ship_2");
    // The first request is for ship 2. As the reply lists ship 1 alone, a second request follows
    // for that one.
    EXPECT_EQ(sentCount<wire::GetEquipShipInfo>(), 2);
    EXPECT_FALSE(sees("button_ship_2"));
    answers<wire::GetEquipShipInfoResult>("{}");
    press("button_appearence");
    EXPECT_FALSE(sees("panel_gear"));
}

TEST_F(GearPages, EveryCabinOfALargeShipCanBeReached) {
    answers<wire::GetEquipShipInfoResult>(R"({"shipList": [1], "sidList": [8]})");
    press("button_formation");
    press("button_gear_equip");
    press("button_cabin");
    tap("button_cabin_4");
    EXPECT_EQ(text("label_room_name"), "Great Cabin");
    EXPECT_GT(widget<ScrollView>("scrollView_cabin")->innerSize().width, 1800);
    shot("large-cabins");
}

TEST_F(GearPages, TwoFingersZoomTheCabinsFromWhereTheGestureBegan) {
    press("button_cabin");
    feedTouch(TouchPhase::began, {100, 600}, 0);
    feedTouch(TouchPhase::began, {200, 600}, 1);
    // Both moves arrive before a frame is drawn. The fingers began 100 apart and end 150 apart,
    // which gives 1.5; multiplying step by step would give 1.2 * 1.5 = 1.8.
    for (const float x : {220, 250}) feedTouch(TouchPhase::moved, {x, 600}, 1);
    frames(1);
    EXPECT_FLOAT_EQ(widget("scrollView_cabin")->scale().x, 1.5);
    // A distance of 1100 would mean a scale of 11, but the zoom stops at 2.
    feedTouch(TouchPhase::moved, {1200, 600}, 1);
    frames(1);
    EXPECT_FLOAT_EQ(widget("scrollView_cabin")->scale().x, 2);
}

TEST_F(GearPages, ADecorationsReplyMarksTheRowThatWasAskedAbout) {
    press("button_appearence");
    press("button_change");
    holdsBack<wire::UpdateShipModResult>();
    tap("listview_item/1/button_apply");
    // Another row is chosen while the reply is held back, yet the mark must go to row 1, for which
    // the request was made.
    tap("listview_item/0/label_texture_1");
    release();
    EXPECT_TRUE(sees("listview_item/1/right_yesorno"));
    seconds(3);

    // One coin less than the price of 5000, so even after the confirmation no unlock is sent.
    owns({.coins = 4999});
    press("listview_item/2/button_apply");
    press("button_s_yes");
    EXPECT_EQ(sentCount<wire::UnlockShipMod>(), 0);
    press("button_error_yes");
    press("button_last_widget");
    EXPECT_EQ(text("panel_ap_1/label_texture_1"), "IDS_SHIP_SHADING_2");

    press("button_change");
    holdsBack<wire::UpdateShipModResult>();
    tap("listview_item/1/button_apply");
    // The list closes before its reply comes, and the panel behind it must still take the change
    // over.
    press("button_last_widget");
    release();
    EXPECT_NE(text("panel_ap_1/label_texture_1"), "IDS_SHIP_SHADING_2");
}

TEST_F(GearPages, ADecorationIsPaidForOnceAlsoWhenItsPageHasClosed) {
    press("button_appearence");
    press("button_change");
    owns({.coins = 50000});
    holdsBack<wire::UnlockShipModResult>();
    press("listview_item/2/button_apply");
    press("button_s_yes");
    // A second try during the pending purchase must not open the confirmation again.
    press("listview_item/2/button_apply");
    EXPECT_FALSE(sees("button_s_yes"));
    press("button_last_widget");
    release();
    // The price of 5000 is taken off exactly once, although the list was closed when the reply
    // came.
    EXPECT_EQ(hero().coins(), 45000);
}

TEST_F(GearPages, TheDecorationsAreVeiledUntilTheirListHasComeOrWasRefused) {
    press("button_appearence");
    refuses<wire::GetShipModListResult>(1);
    // Combined with the refusal set before, this delays a refused reply, so the veil can be seen
    // first and must then go.
    holdsBack<wire::GetShipModListResult>();
    press("button_change");
    EXPECT_TRUE(sees("UILoadingIndicator"));
    release();
    EXPECT_FALSE(sees("UILoadingIndicator"));
}

TEST_F(GearPages, TheUpgradeCardReadsEveryRowAsThePopUpsDo) {
    for (const ITEM_RES& item : tables().m_items) {
        const std::vector<AttributeLine> lines = equipmentFacts(item, nullptr).lines;
        if (ThingKind(item.type) != ThingKind::shipEquipment || lines.empty()) continue;
        // The reply names this item as the upgrade's result, so it must be set before the dialog
        // opens and asks.
        answers<wire::GetShipEquipUpgradeRequireResult>(R"({"new_id": )" + std::to_string(item.id) + "}");
        IUIBase* dialog = openWindow(_UI_SHIPYARD_ENHANCE_UPGRADE_DIALOG);
        settle();
        EXPECT_EQ(text("image_equip_info_bg/label_atk_num"), std::to_string(lines[0].value)) << item.name;
        // Closed before the next round, so that the label is not looked up in the dialog of the
        // previous item.
        dialog->CloseNow();
    }
}

TEST_F(GearPages, APieceRepairedInItsPopUpLosesItsMarkInTheRepairWindow) {
    fitFirst("button_sail_1");
    press("button_role");
    press("button_switch");
    EXPECT_TRUE(sees("image_goods_0"));
    press("button_items_goods_bg_2");
    press("button_repair");
    press("button_repair_equip_yes");
    EXPECT_FALSE(sees("image_goods_0"));
}

}  // namespace
