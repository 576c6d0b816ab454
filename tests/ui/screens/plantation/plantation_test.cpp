/*
 * Drives the plantation windows with prepared server replies: a test sets up a plantation, opens a
 * window, lets time run and reads widgets by name. The windows follow the stored plantation, so a
 * new reply must change or close one that is already open. Others check the time and progress
 * figures, and which purchases and upgrades can be confirmed.
 */
#include "core/doors/plantation.h"

#include "data/models/city.h"
#include "data/models/hero.h"
#include "net/requests/plantation.h"
#include "support/screen_test.h"
#include "ui/framework/clocks.h"
#include "ui/framework/prompt.h"
#include "ui/screens/plantation/shared.h"
#include "wire/plantation.h"
#include "wire/warehouse.h"

namespace plantation {
namespace {

class PlantationScreens : public ScreenTest {
protected:
    PlantationScreens() {
        showRealTexts();
        hero().lastCityId = 1;
    }

    // The reply has to be in place before the request goes out, since the plantation arrives as
    // its answer. An empty string gives a plantation without buildings.
    void owns(const std::string& buildings, int level = 1) {
        answers<wire::GetPlantationResult>(
            R"({"status": 1, "level": )" + std::to_string(level) + R"(, "buildings": [)" + buildings + "]}");
        request::SendGetCurPlantation();
        settle();
    }

    bool offersUpgrade(UpgradeKind kind, int instanceId) {
        openUpgrade(kind, instanceId);
        settle();
        const bool isOffered = widget("button_yes")->touchable();
        widget<IUIBase>("UIPlantationUpgrade")->CloseNow();
        return isOffered;
    }
};

TEST_F(PlantationScreens, TimesAndProgress) {
    showRealTexts();
    // 200,000 seconds are 2d 7h 33m 20s: from a day on, minutes and seconds are dropped. Units of
    // zero are left out, as in 3600.
    const std::pair<int, const char*> spans[] = {
        {200'000, "2d 7h"}, {3725, "1h 2m 5s"}, {3600, "1h"}, {59, "59s"}, {0, "0s"}, {-70, "0s"}};
    for (const auto& [span, written] : spans) EXPECT_EQ(ui::formatHourMinuteSecond(span), written);
    // The arguments are the time left and the total: with 450 of 600 left, 150 have passed, which
    // is 25%. More left than the total gives 0, and a total of zero counts as done.
    EXPECT_EQ(percentDone(450, 600), 25);
    EXPECT_EQ(percentDone(900, 600), 0);
    EXPECT_EQ(percentDone(5, 0), 100);
}

TEST_F(PlantationScreens, ThePurchaseNamesTheFirstUnmetCondition) {
    // Tries to buy and returns the text of the tip that refused, or an empty string if the request
    // went out. Both windows are closed again, so the next try starts from a new offer.
    const auto objection = [&] {
        const RefPtr<IUIBase> offer = openWindow(_UI_PLANTATION_UNLOCK);
        tap("button_s_yes");
        offer->CloseNow();
        UIManager::CloseUI(UIManager::GetUIInst(_UI_TIP_ONE));
        return sent<wire::PurchasePlantation>() ? "" : askedFor(_UI_TIP_ONE).value_or("?");
    };
    // The fixture's own owns hides the one in GameTest, hence the qualified name. The obstacles
    // are then lifted one by one: coins, licence, fame.
    GameTest::owns({.fame = 0});
    EXPECT_NE(objection().find("IDS_BUILD_UNABLE_COIN"), std::string::npos);
    GameTest::owns({.coins = int64_t(1) << 32});
    EXPECT_NE(objection().find("IDS_NO_BUSSINESS_LICENSE"), std::string::npos);
    CityData::getInstance().licenseCityIds = {1};
    EXPECT_NE(objection().find("IDS_NO_ENOUGH_PRESTIGE"), std::string::npos);
    GameTest::owns({.fame = 5});
    EXPECT_EQ(objection(), "");
    EXPECT_TRUE(askedFor(_UI_PLANTATION_HALL_));
}

TEST_F(PlantationScreens, TheListFollowsEachBuildingAndCountsAllStoredStacks) {
    // The first two stacks make 30 + 12 = 42; the 500 have another itemType and must not be
    // counted.
    answers<wire::GetWarehouseItemsResult>(R"({"curCityGoods": {"cityId": 1, "goods": [
        {"itemId": 1, "amount": 30}, {"itemId": 1, "amount": 12}, {"itemId": 1, "itemType": 3, "amount": 500}]}})");
    owns(R"({"unique_id": 9, "building_id": 2, "level": 1, "status": 7, "left_operation_time": 300},
        {"unique_id": 4, "building_id": 2, "level": 1, "status": 3})");
    openBuildings(2);
    settle();
    EXPECT_EQ(text("Text_16"), "42");
    EXPECT_EQ(text("ListView_7/table_rows/0/Text_notify"), "Short of workers");
    seconds(6.5);
    // If the total is 600, 300 left is 50% and six seconds later it is 51%, so the figure must
    // move while the list stays open.
    EXPECT_EQ(text("Text_jindu"), "Being built: 51%");
    tap("ListView_7/table_rows/1/Panel_28");
    EXPECT_FALSE(sees("UIPlantationBuildingDetail"));

    owns("");
    EXPECT_FALSE(sees("button_speedup"));
}

TEST_F(PlantationScreens, WhatIsFinishedShowsWithoutAnotherVisit) {
    owns(R"({"unique_id": 5, "building_id": 1, "level": 1, "status": 7, "left_operation_time": 3})");
    openBuildings(1);
    settle();
    EXPECT_TRUE(sees("button_speedup"));
    // This answer is set before the three seconds are up; the open list has to fetch it by itself.
    answers<wire::GetPlantationResult>(
        R"({"status": 1, "level": 1, "buildings": [{"unique_id": 5, "building_id": 1, "level": 1, "status": 1}]})");
    seconds(5);
    EXPECT_FALSE(sees("button_speedup"));
}

TEST_F(PlantationScreens, ABuildingsPageClosesWhenItIsGone) {
    owns(R"({"unique_id": 4, "building_id": 1, "level": 2, "status": 1})");
    openBuilding(4);
    settle();
    EXPECT_EQ(text("label_worker"), "Room for 15 workers");
    EXPECT_FALSE(sees("button_stop"));
    owns("");
    seconds(0.5);
    EXPECT_FALSE(sees("UIPlantationBuildingDetail"));
}

TEST_F(PlantationScreens, LargerCottagesHouseMoreWorkers) {
    owns(R"({"unique_id": 4, "building_id": 1, "level": 1})", 2);
    openUpgrade(UpgradeKind::building, 4);
    settle();
    // The page above has room for 15 at level 2, so a gain of 5 means 10 at level 1.
    EXPECT_EQ(text("label_nextlevel_0"), "Workers: +5");
    EXPECT_FALSE(sees("label_cycle_num"));
}

// The storm meets these windows without a plantation.
TEST_F(PlantationScreens, FiguresAtTheLimitsDoNoHarm) {
    // Both ends of the 32-bit range serve as level, time, workers, building type and hall level;
    // std::stoi can still read them.
    for (const std::string extreme : {"2147483647", "-2147483648"}) {
        const auto building = [&](int id, const std::string& type, int status) {
            return ui::fill(R"({"unique_id": ID, "building_id": TYPE, "status": STATUS, "level": EXTREME,
                "left_operation_time": EXTREME, "working_labor": EXTREME})",
                {{"ID", id}, {"TYPE", type}, {"STATUS", status}, {"EXTREME", extreme}});
        };
        owns(building(1, "2", 7) + "," + building(2, "2", 1) + "," + building(3, extreme, 99),
            std::stoi(extreme));
        const std::pair<const char*, std::function<void()>> windows[] = {
            {"UIPlantationHall", [] { UIManager::PushUI(_UI_PLANTATION_HALL_); }},
            {"UIPlantationBuildingList", [] { openBuildings(2); }},
            {"UIPlantationBuildingList", [&] { openBuildings(std::stoi(extreme)); }},
            {"UIPlantationBuildingDetail", [] { openBuilding(2); }},
            {"UIPlantationBuildingDetail", [] { openBuilding(3); }},
        };
        for (const auto& [name, open] : windows) {
            open();
            seconds(1.2);
            // ASSERT ends the test here, because the next line needs the window to exist.
            ASSERT_TRUE(sees(name));
            widget<IUIBase>(name)->CloseNow();
        }
        offersUpgrade(UpgradeKind::hall, 0);
        offersUpgrade(UpgradeKind::building, 2);
    }
}

TEST_F(PlantationScreens, WhatIsMissingOrOutOfReachCannotBeConfirmed) {
    const std::string buildings =
        R"({"unique_id": 4, "building_id": 2, "level": 1}, {"unique_id": 5, "building_id": 2, "level": 2})";
    owns(buildings);
    EXPECT_FALSE(offersUpgrade(UpgradeKind::building, 4)) << "the hall is too low";
    EXPECT_FALSE(offersUpgrade(UpgradeKind::hall, 0)) << "the city is too small";
    owns(buildings, 3);
    EXPECT_TRUE(offersUpgrade(UpgradeKind::building, 4));
    EXPECT_FALSE(offersUpgrade(UpgradeKind::hall, 0));
    // Building 5 already stands at level 2, and 6 is not in the reply at all.
    for (const int id : {5, 6}) EXPECT_FALSE(offersUpgrade(UpgradeKind::building, id)) << id;

    offerToBuild(99);
    settle();
    EXPECT_FALSE(widget("button_yes")->touchable());
    hero().lastCityId = 999;
    openWindow(_UI_PLANTATION_UNLOCK);
    EXPECT_FALSE(widget("button_s_yes")->touchable());
}

}  // namespace
}  // namespace plantation
