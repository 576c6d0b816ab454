#include "app/doors/story.h"
#include "data/models/ship.h"
#include "yard_test.h"

namespace {

// A page whose saves end when the test says so.
template <class Base>
struct Editor : Base {
    bool isShown = false, isUnsaved = false;
    int saves = 0;
    std::vector<HostedPage::Then> waiting;

    void save(HostedPage::Then then) override {
        if (!isUnsaved && waiting.empty()) return then ? then() : void();
        saves += std::exchange(isUnsaved, false);
        waiting.push_back(then);
    }

    void endSave() {
        for (const auto& then : std::exchange(waiting, {})) then();
    }

    void hide() override { isShown = false; }
};

struct Formation : Editor<FormationPage> {
    void updateFleetAndDockView(const wire::GetFleetAndDockShipsResult&) override { isShown = true; }
};

struct Gear : Editor<GearPage> {
    std::vector<Side> opened;

    void open(Side side, Then arrived) override {
        opened.push_back(side);
        arrived();
        isShown = true;
    }

    bool hasShipModels() const override { return true; }
};

class ShipyardPages : public YardTest {
protected:
    const RefPtr<Formation> formation = make<Formation>();
    const RefPtr<Gear> gear = make<Gear>();

    ShipyardPages() {
        hang(hostedPages::formation, [this] { return formation; });
        hang(hostedPages::gear, [this] { return gear; });
    }
};

TEST_F(ShipyardPages, TheChiefAsksForNothingUntilAPageIsChosen) {
    const auto& areas = watch(doors::reportCityArea);
    open<UIShipyard>();
    seconds(1.5);
    EXPECT_EQ(areas.size(), 1u);
    EXPECT_TRUE(sent<wire::GetProficiencyValues>());
    EXPECT_FALSE(sent<wire::GetFleetAndDockShips>());
    tap("button_localitems");
    seconds(0.7);
    settle();
    EXPECT_TRUE(sees("label_building_list"));
    EXPECT_FALSE(sees("panel_greeting") || sees("UILoadingIndicator"));
}

TEST_F(ShipyardPages, ARefusedFirstPageLeavesTheButtonsInReach) {
    refuses<wire::GetFleetAndDockShipsResult>(1);
    UIShipyard& yard = open<UIShipyard>();
    seconds(1.5);
    tap("button_role");
    seconds(1.5);
    EXPECT_FALSE(sees("UILoadingIndicator"));
    UIInform::closeOneButtonInform(yard);
    answers<wire::GetFleetAndDockShipsResult>("{}");
    tap("button_role");
    EXPECT_TRUE(sees("panel_repair"));
}

TEST_F(ShipyardPages, TheOldPageStaysUntilTheNextOneHasCome) {
    enter();
    EXPECT_FALSE(hero().skipShipyardGreeting);
    holdsBack<wire::GetBuildingShipsResult>();
    tap("button_localitems");
    EXPECT_TRUE(sees("panel_repair"));
    release();
    EXPECT_FALSE(sees("panel_repair"));
    EXPECT_FALSE(widget("button_localitems")->touchable() || widget("button_ship_building")->touchable());
}

TEST_F(ShipyardPages, AChangeIsSavedOnceAndThenThePageChosenLastOpens) {
    enter();
    tap("button_items");
    formation->isUnsaved = true;
    tap("button_role");
    tap("button_localitems");
    tap("button_localitems");
    EXPECT_EQ(sentNames().size(), 0u);
    EXPECT_TRUE(formation->isShown);
    formation->endSave();
    settle();
    EXPECT_EQ(sentNames(), std::vector<std::string>{"GetBuildingShips"});
    EXPECT_EQ(formation->saves, 1);
    EXPECT_FALSE(formation->isShown || sees("button_formation"));
}

TEST_F(ShipyardPages, GearIsSavedOnTheWayToAnyOtherPage) {
    enter();
    for (const char* next : {"button_appearence", "button_formation", "button_role"}) {
        if (!sees("button_gear_equip")) tap("button_items");
        tap("button_gear_equip");
        gear->isUnsaved = true;
        tap(next);
        EXPECT_TRUE(widget(next)->touchable()) << next;
        gear->endSave();
        settle();
        EXPECT_FALSE(widget(next)->touchable()) << next;
    }
    EXPECT_EQ(gear->saves, 3);
    EXPECT_FALSE(gear->isShown || formation->isShown);
}

TEST_F(ShipyardPages, GoingBackSendsBothAndOpensNoFurtherPage) {
    enter();
    tap("button_items");
    formation->isUnsaved = gear->isUnsaved = true;
    tap("button_localitems");
    tap("button_back");
    EXPECT_EQ(formation->saves + gear->saves, 2);
    formation->waiting.front()();
    EXPECT_FALSE(sent<wire::GetBuildingShips>());
}

TEST_F(ShipyardPages, TheUpgradeWindowsTakeEachOthersPlace) {
    enter();
    tap("button_localitems");
    tap("button_upgrade_ship");
    EXPECT_TRUE(askedFor(_UI_SHIPYARD_SHIP_UPGRADE) && ShipData::getInstance().upgradeViewActive);
    EXPECT_EQ(sent<wire::GetShipList>()->include_ship_yard, 1);
    EXPECT_FALSE(sees("panel_build"));
    tap("button_upgrade_gear");
    EXPECT_TRUE(askedFor(_UI_SHIPYARD_ENHANCE_UPGRADE));
    EXPECT_EQ(pushed(EVT_SHIP_UPGRADE_CLOSE), 1);
    tap("button_role");
    EXPECT_EQ(pushed(EVT_EQUIP_UPGRADE_CLOSE), 1);
}

TEST_F(ShipyardPages, TheStoryGoesOnInItsOrderOnTheFleetPage) {
    int mainAction = 1;
    hang(doors::checkTaskAction, [&] { return mainAction; });
    hang(doors::checkCompanionTaskAction, [] { return 1; });
    const auto &main = watch(doors::playMainTaskAction), &companion = watch(doors::playCompanionTaskAction);
    enter();
    EXPECT_TRUE(main.empty());
    tap("button_items");
    EXPECT_EQ(std::pair(main.size(), companion.size()), std::pair(size_t(1), size_t(0)));
    mainAction = 0;
    tap("button_role");
    tap("button_items");
    EXPECT_EQ(std::pair(main.size(), companion.size()), std::pair(size_t(1), size_t(1)));
}

TEST_F(ShipyardPages, TheSkinGuideOpensTheGearOnceAndGivesUpAtARefusal) {
    hero().skinHint = true;
    open<UIShipyard>();
    seconds(1);
    EXPECT_EQ(gear->opened.size(), 1u);
    EXPECT_TRUE(sees("UILoadingIndicator"));
    push<wire::GetShipModResult>(R"({"failed": 1})");
    EXPECT_FALSE(sees("UILoadingIndicator"));
}

}  // namespace
