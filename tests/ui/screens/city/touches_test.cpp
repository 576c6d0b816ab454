// Where the buttons lead, and what the hints and the man with the side task offer.
#include "city_test.h"
#include "core/doors/companions.h"
#include "core/doors/handbook.h"
#include "core/doors/offers.h"
#include "core/doors/store.h"
#include "support/test_tables.h"
#include "ui/common/money/larger_bag.h"
#include "wire/account.h"
#include "wire/city.h"
#include "wire/items.h"
#include "wire/pirates.h"
#include "wire/ships.h"
#include "wire/tavern.h"

namespace {

// Taps through the city and checks the request, window or scene that follows. Most tests arrive
// with data that brings up a hint, tap its icon and then answer the dialog, where LEFT and RIGHT
// name its two buttons; what each one does depends on the hint. Some choices lead on to a second
// question with button_s_yes and button_s_no, which repair, bag and delivery share. The outcome is
// read from the sent messages, from destination or from the tip text.
constexpr const char *LEFT = "button_game_reconn", *RIGHT = "button_game_exit";

using CityTouchTest = CityTest;

TEST_F(CityTouchTest, ButtonsSendTheirRequestsAndOpenTheirWindows) {
    // Not the same key as startAttackPirate, with which the scene tests bring up the pirate panel.
    // The two must not be merged.
    answers<wire::CheckMailBoxResult>(R"({"startPirateAttact": 1})");
    refuses<wire::GetPirateAttackInfoResult>(1);
    const auto& store = watch(doors::store);
    arrive();
    for (const char* button : {"button_add_coin", "button_gold", "button_shop"}) tap(button);
    // The watched door records its calls in order, so this checks both the page for each button
    // and that none opened the store twice.
    EXPECT_EQ(store, (std::vector<std::tuple<StorePage>>{StorePage(2), StorePage(1), StorePage(0)}));

    tap("button_activities");
    EXPECT_TRUE(askedFor(_UI_ACTIVITY_LIST));
    tap("UIActivityList/button_close");
    tap("button_bonus");
    EXPECT_TRUE(sent<wire::GetEmailVerifiedInfo>());
    frames();
    tap("UIBonusList/button_close");
    tap("button_activity_bases");
    EXPECT_TRUE(sent<wire::GetPirateAttackInfo>());
    seconds(3);
    tap("button_teaching");
    EXPECT_FALSE(askedFor(_UI_TEACHING_CENTER_SEARCH));
}

TEST_F(CityTouchTest, TheCompanionsOpenOnce) {
    exp = DataUtils::GetLevelExp(6);
    DataUtils::SetBoolForKey("evaluation_key", false, Scope::player);
    int made = 0;
    // Replaces the real layer with a bare node and counts how often one is made. The name lets the
    // node be found, and the second tap must not ask for another.
    hang(doors::createCompanionLayer, [&] {
        const auto companions = make<Node>();
        companions->setName("companions");
        return ++made, companions;
    });
    arrive();
    tap("button_companions");
    tap("button_companions");
    EXPECT_EQ(made, 1);
}

// The side that leads away differs: LEFT for ships and sailors, RIGHT for the bag. A null answer
// marks icons that lead there at once, without a dialog.
TEST_F(CityTouchTest, TheSameButtonLeadsWhereItsHintSays) {
    answers<wire::CheckMailBoxResult>(R"({"insuranceStatus": 1})");
    const std::tuple<const char*, const char*, SCENE_TAG> ways[] = {
        {"image_hints_dua", LEFT, SCENE_TAG::shipyard},
        {"image_hints_sailor", LEFT, SCENE_TAG::tavern},
        {"image_bag_over_weight", RIGHT, SCENE_TAG::characterCentre},
        {"image_hints_insurance", nullptr, SCENE_TAG::bank},
        {"image_head_player_bg", nullptr, SCENE_TAG::characterCentre},
    };
    for (const auto& [icon, answer, place] : ways) {
        arrive(R"("needRepiredShip": 1, "needAddSailors": 1, "current_package_size": 1)");
        tap(icon);
        if (answer) tap(answer);
        EXPECT_EQ(destination, place) << icon;
    }
}

TEST_F(CityTouchTest, NobodyRepairsInAVillageOrBehindTheGuardsBack) {
    // The extra data starts with a comma because it is appended to the pair already in the string.
    // The last case is the capital again, where only the negative friendValue forbids the repair.
    const std::tuple<int, const char*, bool> ports[] = {{CAPITAL, "", true}, {VILLAGE, "", false},
        {CLOSED_CITY, "", false}, {CAPITAL, R"(, "friendValue": -1)", false}};
    for (const auto& [id, data, repairs] : ports) {
        cityId = id;
        arrive(std::string(R"("needRepiredShip": 1)") + data);
        tap("image_hints_dua");
        tap(RIGHT);
        // Looks for the request for the ships, the first step of a quick repair. A missing request
        // proves something only if none from the port before is still counted.
        EXPECT_EQ(sent<wire::GetFleetAndDockShips>() != nullptr, repairs) << id;
        if (!repairs) {
            EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_MAIN_NOT_QUICK_REPAIR");
        }
    }
}

// Both questions use the same yes button. A callback left from the declined repair would be run by
// the yes to the bag, so the test checks for the one request and against the other.
TEST_F(CityTouchTest, AYesToALargerBagDoesNotPayForARepairThatWasDeclined) {
    arrive(R"("needRepiredShip": 1, "current_package_size": 50001, "max_package_size": 50000)");
    tap("image_hints_dua");
    tap(RIGHT);
    tap("button_s_no");
    tap("image_bag_over_weight");
    tap(LEFT);
    tap("button_s_yes");
    EXPECT_TRUE(sent<wire::ExpandPackageSize>());
    EXPECT_FALSE(sent<wire::RepairAllShips>());
}

// A size that is not in the table, such as 123, has no fee. A bag filled exactly to its limit
// gives no warning, while 90001 of 90000 does, but there is no larger size to sell.
TEST_F(CityTouchTest, OnlyABagThatHasANextSizeIsOffered) {
    EXPECT_EQ(nextBagFee(50000), 2000);
    EXPECT_EQ(nextBagFee(123), std::nullopt);
    arrive(R"("current_package_size": 500, "max_package_size": 500)");
    EXPECT_FALSE(sees("image_bag_over_weight"));
    arrive(R"("current_package_size": 90001, "max_package_size": 90000)");
    tap("image_bag_over_weight");
    tap(LEFT);
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_CENTER_ITEM_BAG_EXPAND_MAX");
}

TEST_F(CityTouchTest, TheDeliveryDependsOnTheStateOfItsTask) {
    putText("TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_CONTENT", "[num] of [goods_name]");
    // The number in the text is the sum of the two amounts, 3 + 5 = 8. Goods 999 have no row, so
    // their name stays empty and the text ends after the blank.
    const std::tuple<Delivery, const char*, int> tasks[] = {
        {Delivery::open, "8 of ", 4},  // goods that the table lacks
        {Delivery::done, "TIP_MAINCITY_DELIVER_GOODS_TASK_SUCCESS_CONTENT", 0},
        {Delivery::overdue, "TIP_MAINCITY_DELIVER_GOODS_TASK_OVERTIME_CONTENT", 3},
    };
    for (const auto& [state, words, action] : tasks) {
        answers<wire::CheckMailBoxResult>(
            R"({"sideTaskId": 6, "sideTaskNeedGoodsId": 999, "sideTaskOfferNum": 3,
            "sideTaskNeedNum": 5, "sideTaskStatus": )" +
            std::to_string(int(state)) + "}");
        arrive();
        tap("panel_npc/image_head");
        EXPECT_EQ(text("label_content"), words);
        EXPECT_EQ(sees("button_s_no"), state != Delivery::done);
        tap("button_s_yes");
        // Zero stands for no request at all, which also keeps the test from reading through a null
        // pointer when the delivery is done.
        EXPECT_EQ(sent<wire::HandleTask>() ? sent<wire::HandleTask>()->actionCode : 0, action);
        EXPECT_FALSE(sees("button_s_yes"));
    }
}

// With every place reported as missing, the taps must neither send a request nor set a
// destination. Opening the city's panel at the end shows that the screen still takes input.
TEST_F(CityTouchTest, APlaceWithoutAScreenLeavesThePlayerInAWorkingCity) {
    hang(doors::placeExists, [](SCENE_TAG) { return false; });
    answers<wire::CheckMailBoxResult>(R"({"insuranceStatus": 1})");
    arrive(R"("needRepiredShip": 1, "current_package_size": 1)");
    for (const char* button : {"button_tavern", "button_tavern", "button_market", "button_dock",
             "image_hints_insurance", "image_hints_dua", LEFT, "image_bag_over_weight", RIGHT}) {
        tap(button);
        EXPECT_TRUE(sentNames().empty()) << button;
    }
    EXPECT_FALSE(destination);
    EXPECT_EQ(logged("there is no place 5"), 1);
    tap("button_city_name_bg");
    EXPECT_TRUE(sees("panel_cityinfo"));
}

TEST_F(CityTouchTest, ASecondTapWhileThePanelWaitsOpensNoSecondPanel) {
    arrive();
    holdsBack<wire::GetPalaceInfoResult>();
    forgetSent();
    // Calls the handler directly, twice, while the answer is held back. Only the first call may
    // send a request.
    for (int taps = 0; taps < 2; ++taps) city->menuCall_func(*widget("button_city_name_bg"));
    release();
    EXPECT_EQ(sentCount<wire::GetPalaceInfo>(), 1);
    tap("button_close");
    // The block on a second panel has to end with the first one, or the panel could not be opened
    // again.
    tap("button_city_name_bg");
    EXPECT_TRUE(sees("panel_cityinfo"));
}

// After the purchase 50001 fits into 60000, so the warning goes, and the coins follow the amount
// in the answer. The refused repair has to end in a message that can be closed, with no dialog
// left behind.
TEST_F(CityTouchTest, ALargerBagEndsTheWarningAndARefusedRepairIsTold) {
    answers<wire::ExpandPackageSizeResult>(R"({"newPackageSize": 60000, "coin": 80})");
    refuses<wire::GetFleetAndDockShipsResult>(1);
    arrive(R"("needRepiredShip": 1, "current_package_size": 50001, "max_package_size": 50000)");
    for (const char* button : {"image_bag_over_weight", LEFT, "button_s_yes"}) tap(button);
    EXPECT_FALSE(sees("image_bag_over_weight"));
    EXPECT_EQ(text("label_coin_num"), "80");

    seconds(2.1);
    for (const char* button : {"image_hints_dua", RIGHT, "button_error_yes"}) tap(button);
    EXPECT_FALSE(sees(RIGHT));
}

TEST_F(CityTouchTest, TheNewFeaturesOpenFromTheirEntry) {
    // A label can show its key when no text is set, which would satisfy the check for words below.
    showRealTexts();
    arrive();
    // Made visible by hand, so the test covers what the entry opens and not when it appears.
    city->find(NEW_FEATURES_ENTRY)->setVisible(true);
    tap(NEW_FEATURES_ENTRY);
    EXPECT_NE(text("label_bonus_content_2"), "");
    shot("city-new-features");
    tap("button_close");
    EXPECT_FALSE(sees("label_bonus_content_2"));
}

}  // namespace
