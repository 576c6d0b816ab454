// Whatever lies over the sea holds the voyage for itself: two panels may close in any order, and the days go
// by when nothing is open any more that holds them.
#include <set>

#include "core/doors/auto_trade.h"
#include "core/doors/offers.h"
#include "core/doors/sea_map.h"
#include "data/models/task.h"
#include "game/maze/scene_mgr.h"
#include "host/desktop/finder.h"
#include "support/sea_test.h"
#include "ui/framework/inform.h"
#include "ui/framework/open_views.h"
#include "ui/framework/pause.h"
#include "ui/framework/views.h"
#include "ui/screens/quests/reward_popup.h"
#include "ui/screens/sailing/hud/main_view.h"
#include "wire/battle.h"
#include "wire/sailing.h"

namespace {

// A test lays a panel, measures with passesDays whether time stands still, and closes exactly what
// lay reported.
class Holds : public SeaTest {
protected:
    Holds() {
        DataUtils::SetIntForKey("button_salvageAll", 1, Scope::player);  // the lesson is no panel
        answers<wire::EngageInFightResult>(
            R"({"npcId": 2, "eventId": 8, "myinfo": {"shipNum": 1, "sailNum": 9},
            "enemyinfo": {"shipNum": 1, "sailNum": 9}, "myships": [{"shipId": 71, "sailorNum": 9, "current_hp": 50}],
            "enemyships": [{"sid": 1, "sailorNum": 9, "current_hp": 40}]})");
        answers<wire::TriggerSeaEventResult>(R"({"type": 2})");
        answers<wire::GetCityStatusResult>(R"({"cityId": 3})");
        answers<wire::SeaSearchResult>(R"({"sailors": 20, "supply": 100})");
    }

    // Whether it holds is not declared but measured by the test, once the panel has been opened
    // alone.
    struct Panel {
        std::string name;
        std::function<void()> open;
        bool holds = false;
    };

    using Added = std::vector<WeakPtr<Node>>;

    // Widgets are noted but not entered, so what changes inside them is not tracked. The holder
    // itself is not added.
    static void gather(const Node& holder, std::set<const Node*>& found) {
        for (const Node* child : holder.childrenInPlace()) {
            found.insert(child);
            if (!as<const Widget>(child)) gather(*child, found);
        }
    }

    // What it has laid over the sea: each new view or window, with the layer that came with it.
    Added lay(const Panel& panel) {
        // The scene is put in by hand because gather leaves out its holder; the climb below needs
        // it as a place to stop.
        std::set<const Node*> old = {&scene()};
        gather(scene(), old);
        panel.open();
        settle();
        frames(3);
        Added added;
        for (Node* top : ui::viewsAndWindows()) {
            // A view in a new layer climbs to that layer, whose parent was there before, so the
            // layer is what gets recorded.
            if (!top || old.contains(top)) continue;
            while (!old.contains(top->parent())) top = top->parent();
            // Two views in one new layer climb to the same node, which must be closed only once.
            if (std::ranges::find(added, top, &WeakPtr<Node>::get) == added.end()) added.push_back(top);
        }
        return added;
    }

    static void close(const Added& added) {
        for (Node* node : added) {
            // Closing one node may have destroyed another, and its weak pointer is then null.
            if (!node) continue;
            // Null if the parent is another kind of node; a view can be closed by name only
            // through such a layer, and otherwise the node is simply removed.
            auto* screen = as<UIBasicLayer>(node->parent());
            if (auto* window = as<IUIBase>(node))
                window->CloseNow();
            else if (screen && as<ShownView>(node))
                screen->closeView(node->name());
            else
                node->remove();
        }
        frames(2);
    }

    // Relies on sail having set a day to one second: 1.1 seconds then bring at least one new day
    // unless something holds the voyage. The call itself lets that time go by.
    static bool passesDays() {
        const int day = voyage().days();
        seconds(1.1);
        return voyage().days() > day;
    }

    // Showing a new scene drops whatever was open, so this also serves to start again after a
    // panel has led elsewhere.
    void sail() {
        app().show(make<Scene>());
        frames();
        putToSea(R"("secondsPerSailDay": 1, "delegateActive": 1)");
    }

    static void openReward() {
        const auto task = std::make_shared<TaskDetailModel>();
        task->noticeType = NR_TASK_NOTICE_TYPE::main;
        task->status = TaskStatus::rewardWaiting;
        auto& tasks = TaskDetailsData::getInstance().currentTasks;
        tasks = {task};
        UIManager::PushUI(_UI_TASK_GETREWARD, "", true);
        // The task list is shared by the whole process, so the waiting reward is taken out again
        // as soon as the window has been pushed.
        tasks.clear();
    }

    // All that the HUD's buttons open, and what comes up by itself.
    std::vector<Panel> panels() {
        std::vector<Panel> found = {
            {"fight",
                [] { hud().showSeaEvent({.eventId = 8, .type = SEA_EVENT_TYPE::npc, .isFriendly = true}); }},
            {"storm", [] { hud().onSeaEvent_float(*make<Widget>()); }},
            {"port", [] { hud().askToLand(3); }},
            {"discovery", [] { hud().findNewCity(3, {}); }},
            {"card", [] { sea().leaveRouteFor([](const Hold& hold) { hud().askForPlayer(21, hold); }); }},
            {"report", [] { doors::openOffLineDelegateLayer(sea()); }},
            {"menu", [] { ui::openGamePauseLayer(); }},
            {"race", [] { UIManager::PushUI(_UI_SAIL_RACING, "", true); }},
            {"trade", [] { UIManager::PushUI(_UI_SAIL_AUTOTRADE_RESULT); }},
            {"reward", openReward},
        };
        // The set drops repeated names and gives a fixed order. It is filled from the HUD on show,
        // so sail must have run before.
        std::set<std::string> buttons;
        // The search goes on below nodes that are hidden or can't be touched; only the names are
        // filtered.
        const std::function<void(const Node&)> collect = [&](const Node& node) {
            for (const Node* child : node.childrenInPlace()) {
                const auto* widget = as<const Widget>(child);
                if (widget && widget->touchable() && widget->shown()) buttons.insert(widget->name());
                collect(*child);
            }
        };
        collect(*hud().getViewRoot(HUD_VIEW));
        buttons.erase("label_warning_name");  // a notice, as in the first test
        for (const std::string& button : buttons)
            found.push_back({button, [button] {
                                 // Looked up at each opening, because a later sail replaces the
                                 // HUD and an old pointer would dangle.
                                 Node* widget = hud().getViewRoot(HUD_VIEW)->find(button);
                                 const finder::Aim aim = finder::aimAt(*widget);
                                 // If something covers the button there is no tap, and lay then
                                 // reports nothing added.
                                 if (aim.obstacle.empty()) tapAt(aim.point);
                             }});
        return found;
    }
};

TEST_F(Holds, TimeWaitsWhereThePlayerCanDoNothing) {
    sail();
    // These two are not opposites: a held sea with a running maze, or the reverse, satisfies
    // neither and fails both checks.
    const auto isHeld = [] { return sea().isHeld() && maze().IsPause(); };
    const auto isFree = [] { return !sea().isHeld() && !maze().IsPause(); };
    UIManager::OpenIGLoading();
    EXPECT_TRUE(isHeld());
    UIManager::CloseIGLoading();
    EXPECT_TRUE(isFree());

    // Each cover is paired with the button that dismisses it.
    const std::pair<std::function<void()>, const char*> covers[] = {
        {[] { UIInform::openConfirmYes(hud(), "notice"); }, "button_error_yes"},
        {[] {
             UIInform::openConfirmYesOrNO(hud(), {"title", "question"}, nullptr);
         },
            "button_confirm_no"},
        {[] { UIManager::ShowTipsOneBtn("notice"); }, "button_error_yes"},
        {[] { UIManager::ShowTipsTwoBtn("question", nullptr, nullptr); }, "button_two_no"},
    };
    for (const auto& [cover, answer] : covers) {
        cover();
        frames(2);
        EXPECT_TRUE(isHeld()) << answer;
        tap(answer);
        EXPECT_TRUE(isFree()) << answer;
    }
}

TEST_F(Holds, DaysPassWhenNothingIsOpenThatHoldsThem) {
    sail();
    std::vector<Panel> known;
    for (Panel& panel : panels()) {
        SCOPED_TRACE(panel.name);
        const Added added = lay(panel);
        // This comes before passesDays, which needs a voyage under way to measure.
        if (!UISailManage::onShow()) sail();  // it has led away
        if (added.empty()) continue;
        // Measured with the panel alone on the sea, and taken as the expectation for the pairs
        // below.
        panel.holds = !passesDays();
        close(added);
        EXPECT_TRUE(passesDays());
        known.push_back(panel);
    }

    // Each pair is tried with both closing orders, so a hold released by the wrong panel shows up
    // as days that pass too early or not at all.
    for (const Panel& lower : known)
        for (const Panel& upper : known)
            for (const bool lowerFirst : {false, true}) {
                // A lower panel that holds nothing would prove nothing here, but an upper one may
                // be of either kind.
                if (&lower == &upper || !lower.holds) continue;
                SCOPED_TRACE(lower.name + ", " + upper.name + (lowerFirst ? ", lower first" : ""));
                const Added below = lay(lower), above = lay(upper);
                close(lowerFirst ? below : above);
                // Days may pass only if the panel left open holds nothing. If a menu that holds is
                // closed first under a panel that doesn't, they must pass at once. With nothing
                // added on top there is no second panel to judge by.
                if (!above.empty()) EXPECT_EQ(passesDays(), !(lowerFirst ? upper : lower).holds);
                close(lowerFirst ? above : below);
                EXPECT_TRUE(passesDays());
            }
}

}  // namespace
