/*
 * Opens the shared notices, bills, number pad, chat button and ship views as a screen would, and
 * checks what the player then reads and what a tap leads to. Most tests call a ui:: function on
 * common(), let frames or seconds pass, read widgets by name and tap buttons. Messages are built
 * from JSON, and the ship tests put their own rows into tables() before a view reads them. Several
 * tests end on a viewCount() of 0, so a view that stays behind after its last button is caught.
 */
#include "common_view_test.h"
#include "core/doors/social.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/ship.h"
#include "data/number_lists.h"
#include "data/static/catalogue/pictures.h"
#include "net/chat/strip.h"
#include "support/test_tables.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/notices/costs.h"
#include "ui/common/notices/help.h"
#include "ui/common/notices/warning_level.h"
#include "ui/common/notices/warnings.h"
#include "ui/common/notices/worn_equipment.h"
#include "ui/common/ships/cabins.h"
#include "ui/common/ships/parts.h"
#include "ui/common/ships/repair_bill.h"
#include "ui/common/typing/number_pad.h"
#include "ui/framework/levels.h"
#include "wire/battle.h"
#include "wire/ships.h"
#include "wire/store.h"

using NoticeTest = CommonViewTest;

TEST_F(NoticeTest, HelpShowsTwoKeysOrAJobAndScrollsALongText) {
    // Both texts are the word NULL here, so the expected name and description must come from the
    // last argument, 1. The second call below leaves that argument out and passes two text keys
    // instead.
    ui::flushInfoBtnView(common(), "NULL", "NULL", 1);
    frames(2);
    EXPECT_EQ(text("label_item_name"), "Galley");
    EXPECT_EQ(text("label_info"), "Makes the supplies last.");
    EXPECT_FALSE(sees("image_pulldown"));
    // Looks the panel up on each call, so the later measurement reads whichever panel stands there
    // after the second notice.
    const auto height = [&] { return widget("panel_1")->size().height; };
    const float forOneLine = height();

    // Forty copies of a 35-character sentence make 1,400 characters. The label must still hold
    // them uncut, while the panel grows and the pull-down mark says that there is more to scroll
    // to.
    std::string rules;
    for (int i = 0; i < 40; ++i) rules += "The tax falls as friendship grows. ";
    putText("TIP_RULES", rules);
    ui::flushInfoBtnView(common(), "Taxes", "TIP_RULES");
    frames(2);
    EXPECT_EQ(text("label_info"), rules);
    EXPECT_TRUE(sees("image_pulldown"));
    EXPECT_GT(height(), forOneLine);
    shot("help");
    tap("button_close");
    // Help was opened twice but closed once, so 0 also shows that the second call did not stack
    // another view.
    EXPECT_EQ(common().viewCount(), 0);
}

TEST_F(NoticeTest, AWarningGoesByItsLevel) {
    ui::flushWarning(common(), WARNING_LV::urgentSailors);
    // Real texts are not switched on yet, so the label holds the key itself and shows which title
    // the level chose.
    EXPECT_EQ(text("label_goods_name"), "TIP_SAILING_LACK_URGNET_SAILOR_TITLE");
    // This level is expected to have no title, and the one from the warning before must not stay
    // in the label.
    ui::flushWarning(common(), WARNING_LV(6));
    EXPECT_EQ(text("label_goods_name"), "");

    showRealTexts();
    ui::flushWarning(common(), WARNING_LV::supply);
    shot("warning");
    tap("button_w_yes");
    ui::flushWarningLongText(common(), "TIP_SAILING_LACK_SAILOR_TITLE", "TIP_SAILING_LACK_SAILOR_CONTENT");
    frames(2);
    EXPECT_FALSE(sees("image_pulldown"));
    shot("warning_long");
    tap("button_w_yes");
    EXPECT_EQ(common().viewCount(), 0);
}

TEST_F(NoticeTest, WornOutPiecesAreToldOneByOneTheLastFirst) {
    // The pieces are taken from the end of the array, so the first name awaited belongs to iid 11
    // and not to iid 999.
    const auto& fight = record<wire::TriggerSeaEventResult>(R"({"brokenEquips":
        [{"iid": 999}, {"iid": 2, "durability": 5}, {"iid": 11, "position": 1}]})");
    ui::flushEquipBrokenView(common(), {fight.brokenEquips, fight.n_brokenEquips});
    seconds(0.6);
    EXPECT_EQ(text("label_items_name"), "Culverin");
    shot("worn");

    // New pieces wait behind the old ones, also when the notice was closed for them.
    const auto& storm = record<wire::TriggerSeaEventResult>(R"({"brokenEquips": [{"iid": 12}]})");
    ui::flushEquipBrokenView(*owner, {storm.brokenEquips, storm.n_brokenEquips});
    seconds(0.6);
    EXPECT_EQ(text("label_ship_durable_num"), "0/0");
    tap("button_close");
    seconds(0.6);
    // The expected name is read from the table row of iid 12, the newcomer, which must appear only
    // now.
    EXPECT_EQ(text("label_items_name"), tables().m_items[12].name);
    tap("button_close");
    EXPECT_EQ(common().viewCount(), 0);
}

TEST_F(NoticeTest, ACostInSilverIsGroupedAndConfirmed) {
    showRealTexts();
    putText("TIP_INVESTED", "Investment");
    int confirmed = 0;
    // No text is put for "unknown" in this test, and the content label must then read
    // infoContentText instead of the raw key. The counter shows that one tap on yes runs the
    // handler exactly once.
    ui::flushCostOnlyCoin(common(), 1234567, "TIP_INVESTED", "unknown", "TIP_INVESTED", [&] { ++confirmed; });
    EXPECT_EQ(text("label_cost_num"), "1,234,567");
    EXPECT_EQ(text("label_content"), "infoContentText");
    shot("cost");
    tap("button_captain_yes");
    EXPECT_EQ(confirmed, 1);
}

TEST_F(NoticeTest, AnEscortNamesItsCityAndCostsSilver) {
    showRealTexts();

    // The label shows the price divided by 100: 250000 gives 2,500, 99 gives 1 and 12345 gives
    // 123. Cutting off the fraction alone would turn 99 into 0, and rounding up would turn 12345
    // into 124. The first two offers are described by their city, the last by item and amount.
    const struct {
        int itemId, price, cityId;
        const char *names, *cost;
        bool inSilver;
    } OFFERS[] = {{10003, 250000, 3, "Kingsmouth", "2,500", true}, {10002, 99, 5, "Cape Ember", "1", false},
        {21, 12345, 0, "Repair Kit x1", "123", false}};

    int bought = 0;
    for (const auto& [itemId, price, cityId, names, cost, inSilver] : OFFERS) {
        auto offer = wire::fresh<wire::NTicketMarketItemDefine>();
        offer.itemId = itemId;
        offer.member_price = price;
        // The view gets a pointer to a local offer. The tap on yes comes in the same pass of the
        // loop, while that offer still exists.
        ui::showYourCost(
            common(), &offer, [&] { ++bought; }, cityId);
        seconds(0.5);
        EXPECT_NE(text("label_repair_content").find(names), std::string::npos) << itemId;
        EXPECT_EQ(text("label_cost_num"), cost);
        // One comparison covers both cases: the silver picture must be there for 10003 and must be
        // absent for the other two.
        EXPECT_EQ(widget<Image>("image_silver_1")->picture() == ICON_SILVER, inSilver);
        if (itemId == 10003) shot("escort");
        tap("button_n_yes");
    }
    EXPECT_EQ(bought, 3);
}

TEST_F(NoticeTest, TheNumberPadTypesIntoALabelWhileThatLives) {
    RefPtr<Text> amount = put<Text>("0");
    ui::showNumpad(common(), amount);
    seconds(0.6);
    shot("numpad");
    // Leading zeros vanish, so 00510 becomes 510. Three deletions then empty the label, and the
    // fourth must do nothing.
    tapDigits("00510");
    EXPECT_EQ(amount->string(), "510");
    for (int i = 0; i < 4; ++i) tap("button_del");
    EXPECT_EQ(amount->string(), "");
    // A tap at this point ends the typing: the empty amount turns into 0, and the pad is gone 0.6
    // seconds later.
    tapAt({640, 500});
    EXPECT_EQ(amount->string(), "0");
    seconds(0.6);
    EXPECT_FALSE(sees("panel_numpad"));

    amount->setString("1,200");
    ui::showNumpad(common(), amount);
    seconds(0.6);
    // Typing goes on from the amount already in the label: 1,200 counts as 1200, the added 0 makes
    // 12000, and it is written back grouped.
    tapDigits("0");
    EXPECT_EQ(amount->string(), "12,000");
    // Taking the label off the screen and dropping the test's own reference leaves the pad without
    // a target. Another digit and the yes button must still work, and the pad must close.
    amount->remove();
    amount = nullptr;
    seconds(0.6);
    tapDigits("7");
    tap("button_yes");
    EXPECT_EQ(common().viewCount(), 0);
}

TEST(NumberPadTest, MoreDigitsThanFitAreTheLargestAmount) {
    NumberPad pad;
    // INT64_MAX has 19 digits, so 25 nines cannot fit and the result stops at the limit. The
    // second take gives 0 because the first one used up the digits.
    pad.digits = std::string(25, '9');
    EXPECT_EQ(pad.take(), INT64_MAX);
    EXPECT_EQ(pad.take(), 0);
}

TEST_F(NoticeTest, TheChatButtonMarksUnreadLinesAndOpensTheChat) {
    showRealTexts();
    int opened = 0;
    hang(doors::openChat, [&](Node&, const std::string&) { ++opened; });
    owner->add(UIChatHint::createHint(), Level::bar);
    frames(2);
    EXPECT_FALSE(sees("image_unread"));
    // Only the flag in the chat data changes and no event is pushed, so the button must notice it
    // by itself within one frame.
    ChatData::getInstance().GetVHasNewMsg()[CHANNEL_NATION] = true;
    frames(1);
    EXPECT_TRUE(sees("image_unread"));
    shot("chat_hint");
    tap("button_chat");
    EXPECT_EQ(opened, 1);
}

TEST(NumberListTest, TheFirstTwoEntriesThatAreNotZero) {
    using Found = std::array<NumberAt, 2>;
    // Each hit holds the number, its index and its text. The empty entry counts as a place, so 3~6
    // stands at index 2 with the value 3, and -5 at index 4. The 8 would be a third hit and is
    // dropped.
    EXPECT_EQ(getNotZeroFromString("0,,3~6,0,-5,8"), (Found{{{3, 2, "3~6"}, {-5, 4, "-5"}}}));
    EXPECT_EQ(getNotZeroFromString("7"), (Found{{{7, 0, "7"}, {}}}));
    EXPECT_EQ(getNotZeroFromString("0,0,"), Found{});
}

using ShipViewTest = CommonViewTest;

TEST_F(ShipViewTest, CabinsAreTheLayoutsRoomsAsFarAsTheClassHasThem) {
    tables().m_ships.put(70, {.id = 70, .type = 9, .room_define = "2,1,1"});
    int position = 0;
    for (const int kind : {1, 2, 1, 1, 11, 20, 7, 0, -3}) {
        ++position;
        tables().m_flagshipRoomsDefine.put(
            100 + position, {.id = 100 + position, .ship_type = 9, .room_id = position, .room_type = kind});
    }
    // Kind 1 is laid out at positions 1, 3 and 4 but counted only twice, as the class sets limits
    // in room_define. Kind 20 is counted, while 11, 7, 0 and -3 are left out.
    EXPECT_EQ(getCabinsInfo(70), (std::map<int, int>{{1, 2}, {2, 1}, {20, 1}}));
    EXPECT_TRUE(getCabinsInfo(999).empty());

    ui::flushShipCabinsView(common(), 70);
    // Three kinds of cabin at two to a row fill the first row and half of the second, whose other
    // place must be hidden.
    EXPECT_EQ(rowCount("listview_content"), 2);
    EXPECT_EQ(text("listview_content/0/image_cabin_1/label_derable_num"), "x 2");
    EXPECT_EQ(text("listview_content/0/image_cabin_2/label_derable"), "Rigging");
    EXPECT_FALSE(sees("listview_content/1/image_cabin_2"));
    shot("cabins");
}

TEST_F(ShipViewTest, PartsShowTheSlotsOfTheClassAndWhatIsInThem) {
    tables().m_ships.put(
        70, {.id = 70, .bowgun_num = 1, .armor_num = 3, .spinnnaker_num = 2, .cannon_num = 12});
    ShipData::getInstance().equipDetails = {{.id = 900, .iid = 11}};
    // Guns are numbered from 1 and sails from 0. The 0 in cannonIds leaves gun 1 empty, and 900
    // fills gun 2. The class has two sails, so the third id, 5, gets no button. With 12 cannons,
    // gun 12 is open and gun 13 is marked as not available.
    ui::flushShipPartsView(common(), {.shipClassId = 70, .cannonIds = {0, 900}, .spinnakerIds = {6, 0, 5}});
    for (const char* shown : {"button_spur", "button_sail_0/image_equip", "button_sail_1",
             "button_gun_2/image_equip", "button_gun_13/image_not"})
        EXPECT_TRUE(sees(shown)) << shown;
    for (const char* hidden : {"button_firsthead", "button_sail_1/image_equip", "button_sail_2",
             "button_gun_1/image_equip", "button_gun_12/image_not"})
        EXPECT_FALSE(sees(hidden)) << hidden;
    shot("parts");
}

TEST_F(ShipViewTest, TheRepairBillListsToolsAndSendsThePieces) {
    showRealTexts();
    // This is only the tail of the answer; openBill puts the brace and need_gold in front. Item 26
    // has no amount and gets no row, so row 1 is item 27, with 0 of 2 at hand.
    const std::string tools = R"("need_items": [{"item_id": 25, "item_amount": 5}, {"item_id": 26},
        {"item_id": 27, "item_amount": 2}], "have_items": [{"item_id": 25, "item_amount": 5}]})";
    int repairs = 0;
    const auto openBill = [&](const std::string& gold) {
        // The answer has to be set before the bill is asked for, since settle delivers it.
        answers<wire::GetAllRepairEquipmentNeedResult>(R"({"need_gold": )" + gold + "," + tools);
        ui::askToRepairPieces({900, 901}, [&] { ++repairs; });
        frames(2);
        settle();
    };
    openBill("1200");
    EXPECT_EQ(rowCount("ListView_1"), 2);
    EXPECT_EQ(text("ListView_1/1/label_num_1") + text("ListView_1/1/label_num_2"), "0/2");
    EXPECT_TRUE(text("label_repair_content").starts_with("You lack"));
    EXPECT_FALSE(sees("button_repair_equip_yes"));
    shot("repair_bill");
    tap("button_repair_equip_no");
    EXPECT_FALSE(sent<wire::RepairAllEquipment>());

    // The tools are the same as before, item 27 still being short, so the gold alone decides
    // whether the yes button appears.
    openBill("-5");
    tap("button_repair_equip_yes");
    // Stops the test here if nothing was sent, because the next line reads through the pointer.
    ASSERT_TRUE(sent<wire::RepairAllEquipment>());
    EXPECT_EQ(sent<wire::RepairAllEquipment>()->n_equipIds, 2u);
    EXPECT_EQ(repairs, 1);
    EXPECT_FALSE(sees("UIComonConfirmRepair"));
}
