// Whatever lies over the sea holds the voyage, and lets go of it alone.
#include "data/static/catalogue/scene_files.h"
#include "net/proto/wire.h"
#include "support/sea_test.h"
#include "ui/common/common.h"
#include "ui/framework/pause.h"

namespace {

class Holds : public SeaTest {
protected:
    Holds() {
        answers<wire::EngageInFightResult>(
            R"({"npcId": 2, "eventId": 8, "myinfo": {"shipNum": 1, "sailNum": 9},
            "enemyinfo": {"shipNum": 1, "sailNum": 9}, "myships": [{"shipId": 71, "sailorNum": 9, "current_hp": 50}],
            "enemyships": [{"sid": 1, "sailorNum": 9, "current_hp": 40}]})");
    }

    static void press(const char* button) { hud().menuCall_func(*hud().find<Widget>(button)); }

    static void closeCard() { UICommon::of(hud())->closeView(); }

    struct Panel {
        const char* name;
        void (*open)();
        void (*close)();
    };

    static constexpr Panel PANELS[] = {
        {"map", [] { press("button_map"); }, [] { hud().find("UIMap")->remove(); }},
        {"fleet", [] { press("button_fleetinfo"); }, [] { hud().closeView(CSB_SAILING[5]); }},
        {"fight", [] { hud().showSeaEvent({.eventId = 8, .type = SEA_EVENT_TYPE::npc, .isFriendly = true}); },
            [] { press("button_challenge_close"); }},
        {"card", [] { hud().stopFor([](const Hold& hold) { hud().askForPlayer(21, hold); }); }, closeCard},
        {"race", [] { UIManager::PushUI(_UI_SAIL_RACING, "", true); },
            [] { UIManager::CloseUI(UIManager::GetUIInst(_UI_SAIL_RACING)); }},
        {"menu", [] { ui::openGamePauseLayer(); }, [] { scene().find("UIPause")->remove(); }},
    };
};

TEST_F(Holds, NoDayPassesUntilTheLastOfTwoPanelsIsClosed) {
    putToSea(R"("secondsPerSailDay": 1)");
    for (const Panel& lower : PANELS)
        for (const Panel& upper : PANELS)
            for (const bool lowerFirst : {false, true}) {
                if (&lower == &upper) continue;
                SCOPED_TRACE(
                    std::string(lower.name) + ", " + upper.name + (lowerFirst ? ", lower first" : ""));
                const int day = ship().sailDays();
                for (const Panel* panel : {&lower, &upper}) {
                    panel->open();
                    settle();
                }
                seconds(1.5);
                (lowerFirst ? lower : upper).close();
                settle();
                seconds(1.5);
                EXPECT_EQ(ship().sailDays(), day);
                (lowerFirst ? upper : lower).close();
                settle();
                seconds(1.5);
                EXPECT_GT(ship().sailDays(), day);
            }
}

}  // namespace
