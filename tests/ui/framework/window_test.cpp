/*
 * Checks how windows open, stack, cover each other, play animations and close. Most tests write a
 * table row for a window id, open it through UIManager and read back the string in which a probe
 * window notes its hooks. Rows have to be in place before the opening, since they name the view
 * file and say how the window stacks. CloseNow takes effect at once, whereas CloseMe needs a frame
 * to pass. Tests hold their windows by reference, so a closed one can still be read.
 */
#include "core/doors/session.h"
#include "core/doors/task_tracker.h"
#include "data/static/records/presentation.h"
#include "data/static/records/windows.h"
#include "engine/audio/mixer.h"
#include "engine/files/files.h"
#include "host/desktop/finder.h"
#include "net/requests/bank.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/framework/levels.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/scenes/scene.h"
#include "wire/bank.h"

namespace {

// The last test goes through the registered ids and skips those from FIRST on, so ids for further
// test windows must not be lower than 901.
constexpr auto FIRST = _E_WINDOWS(901), SECOND = _E_WINDOWS(902), THIRD = _E_WINDOWS(903),
               FOURTH = _E_WINDOWS(904), ASKING = _E_WINDOWS(905);
constexpr int FULL_SCREEN = 0, POPUP = 2, OVERLAY = 4;

// Notes its hooks. The parameter "leave" makes it close.
class Probe : public IUIBase {
public:
    std::string heard;
    bool leavesWithEvent = false;

    using IUIBase::PlayAnimWithID;

    void OnPreInit() override {
        heard += "pre ";
        // Lets a listener choose the root node before the window is hung up, which is why it
        // happens this early.
        NREventManager::PushEvent(EVT_TASK_TRACKER_SET_REF_NODE);
    }

    void OnInit() override {
        heard += "init ";
        // The table is static and shared by all probes, so its handlers get the window as a
        // parameter and must not capture one.
        static const EventTable<Probe> events = {
            {EVT_RECONNECT, [](Probe& self) { self.heard += "event "; }}};
        use(events);
        // A message named plain "poke" reaches this handler as well as the next one, in the order
        // of registration.
        RegUIMessage("Probe::poke", [this] { heard += "poked "; });
        RegUIMessageWithParam("poke", [this](const std::string& with) { heard += with + " "; });
    }

    void OnParam(const std::string& parameter) override {
        heard += "param ";
        // Closes in the middle of opening: the window never gets to OnShow, and the caller gets no
        // window back.
        if (parameter == "leave") CloseNow();
    }

    void OnShow() override { heard += "show "; }

    void OnAfterShow() override { heard += "after "; }

    void OnMenuCallback(Widget& touched) override { heard += touched.name() + " "; }

    void OnHide() override {
        heard += "hide ";
        // Pushed while the window is closing, to show that its event handlers still work during
        // OnHide and end only after it.
        if (leavesWithEvent) NREventManager::PushEvent(EVT_RECONNECT);
    }

    void OnClean() override { heard += "clean "; }
};

// Asks, and notes what it is told.
class AskingWindow : public IUIBase {
public:
    std::string told;

    // Passing the window as the asker is what brings the answer back to it and lets it be dropped
    // once the window has closed.
    void ask() { request::getBankInfo(true, this); }

private:
    static const ReplyTable<AskingWindow> replies;

    void OnShow() override { use(replies); }

    void balance(const wire::GetBankInfoResult& bank) { told += std::to_string(bank.coin) + " "; }

    void refused(int code) { told += "refused " + std::to_string(code) + " "; }
};

// Ties one kind of reply to two handlers, one for the answer and one for the code of a refusal.
const ReplyTable<AskingWindow> AskingWindow::replies = {
    on<wire::GetBankInfoResult>(&AskingWindow::balance, &AskingWindow::refused)};

const Window<AskingWindow> asking(ASKING);
const Window<Probe> first(FIRST), second(SECOND), third(THIRD), fourth(FOURTH);

class WindowTest : public ScreenTest {
protected:
    // The writable folder becomes a search path, so the view written here is found under uiscenes
    // like one of the game's own.
    WindowTest() {
        files().addSearchPath(files().writableFolder());
        writeFile("uiscenes/probe.csb", R"({"widgets": [["panel_1", ["panel_tabs", "button_a", "button_b",
            "button_c"], "cost_money_buy kind=button"]]})");
    }

    // Takes the row by value to set the view file in it, and replaces whatever row the id had. The
    // result is null if the window does not stay open.
    static RefPtr<Probe> probe(_E_WINDOWS id, SDUIList row = {}, const std::string& parameter = "") {
        row.UIResPath = "probe.csb";
        putRow(id, row);
        return as<Probe>(UIManager::PushUI(id, parameter, true));
    }
};

}  // namespace

TEST_F(WindowTest, HooksRunOnceInTheirOrderAndAClosedWindowHearsNothing) {
    const auto window = probe(FIRST, {}, "x");
    // Opening an open window gives back the same one. Its OnParam does not run again, as "param"
    // occurs only once in the string below.
    EXPECT_EQ(UIManager::PushUI(FIRST, "again", true), window.get());
    tap("Probe/cost_money_buy");
    UIManager::SendUIMessage(FIRST, "poke", "hard");
    NREventManager::PushEvent(EVT_RECONNECT);
    window->CloseMe();
    EXPECT_TRUE(window->isOpen());
    frames();
    NREventManager::PushEvent(EVT_RECONNECT);
    UIManager::SendUIMessage(FIRST, "poke");
    EXPECT_EQ(window->heard, "pre init param show after cost_money_buy poked hard event hide clean ");
    EXPECT_FALSE(window->parent());
}

TEST_F(WindowTest, AWindowHangsOnTheRootThatItAsksForAndHearsWhatItsClosingCauses) {
    const auto root = put<Layer>();
    NRBasicObject screen;
    NREventManager::RegEvent0(
        EVT_TASK_TRACKER_SET_REF_NODE, [&] { NRScene::SetSceneRootRefNode(root); }, &screen);
    const auto window = probe(FIRST);
    EXPECT_EQ(window->parent(), root.get());

    window->leavesWithEvent = true;
    window->CloseNow();
    // The listener set the root during OnPreInit and the window hangs there, so the parent is
    // looked up only after that hook.
    EXPECT_TRUE(window->heard.ends_with("hide event clean "));
}

TEST_F(WindowTest, AWindowHearsTheAnswersToItsOwnQuestionsWhileItIsOpen) {
    putRow(ASKING, SDUIList{.UIResPath = "probe.csb"});
    answers<wire::GetBankInfoResult>(R"({"coin": 100})");
    const RefPtr<AskingWindow> window = as<AskingWindow>(openWindow(ASKING));
    ASSERT_TRUE(window);
    // The same question asked for no window: its answer must not turn up in told, where 100 may
    // stand only once.
    request::getBankInfo(true, nullptr);
    window->ask();
    settle();
    refuses<wire::GetBankInfoResult>(3);
    window->ask();
    settle();
    EXPECT_EQ(window->told, "100 refused 3 ");
    window->ask();
    // The window closes with its question still under way. The refusal that is set up would add a
    // second "refused 3" if it were delivered.
    window->CloseNow();
    settle();
    EXPECT_EQ(window->told, "100 refused 3 ");
}

TEST_F(WindowTest, WhatCannotOpenLeavesNothingBehind) {
    const int before = scene().childCount();
    EXPECT_FALSE(UIManager::PushUI(FIRST, "", true)) << "no row";
    putRow(FIRST, SDUIList{.UIResPath = "missing.csb"});
    EXPECT_FALSE(UIManager::PushUI(FIRST, "", true));
    putRow(FIRST, SDUIList{.UIResPath = "none"});
    EXPECT_FALSE(UIManager::PushUI(FIRST, "", true));
    // This window does open but closes itself in OnParam, and it too has to leave no instance and
    // no child in the scene.
    EXPECT_FALSE(probe(FIRST, {}, "leave"));
    EXPECT_FALSE(UIManager::GetUIInst(FIRST));
    EXPECT_EQ(scene().childCount(), before);
}

TEST_F(WindowTest, AFullScreenWindowReplacesTheStackButNotThePopups) {
    const auto page = probe(FIRST, {.PopType = FULL_SCREEN}), overlay = probe(SECOND, {.PopType = OVERLAY});
    const auto popup = probe(THIRD, {.PopType = POPUP}), next = probe(FOURTH, {.PopType = FULL_SCREEN});
    EXPECT_FALSE(page->isOpen() || overlay->isOpen());
    EXPECT_TRUE(next->isOpen());

    // The first call closes next. The second finds only a popup left, which is not part of the
    // stack and has to stay.
    UIManager::PopUI();
    frames();
    UIManager::PopUI();
    frames();
    EXPECT_FALSE(next->isOpen());
    EXPECT_TRUE(popup->isOpen());
}

TEST_F(WindowTest, WhatOpensLaterCoversWhatIsOpen) {
    const auto root = put<Layer>();
    NRScene::SetSceneRootRefNode(root);
    const auto high = probe(FIRST, {.Zorder = 1000, .PopType = POPUP});
    const auto low = probe(SECOND, {.Zorder = 110, .PopType = POPUP});
    const auto isOpenTo = [](IUIBase& window) {
        return finder::aimAt(*as<Widget>(window.find("button_a"))).obstacle.empty();
    };
    // The later window lies on top although its Zorder is 110 against 1000, so the order of
    // opening counts for more here.
    EXPECT_TRUE(isOpenTo(*low) && !isOpenTo(*high));
    UIManager::PushUI(FIRST, "", true);
    EXPECT_TRUE(isOpenTo(*high) && !isOpenTo(*low)) << "one that is open already rises";
    // A Zorder as high as 15000 is different: the prompt stays above a window that is opened after
    // it.
    const auto prompt = probe(THIRD, {.Zorder = 15000, .PopType = POPUP});
    high->CloseNow();
    const auto next = probe(FOURTH, {.Zorder = 100, .PopType = POPUP});
    EXPECT_TRUE(isOpenTo(*prompt) && !isOpenTo(*next));
    prompt->CloseNow();
    EXPECT_TRUE(isOpenTo(*next) && !isOpenTo(*low));

    // The dialog is laid over the root while two windows are open and is raised above them. Once
    // they are gone, a new layer still has to come out no lower than the dialog.
    const auto dialog = make<Layer>(), popUp = make<Layer>();
    ui::layOver(*root, dialog);
    for (IUIBase* window : {low.get(), next.get()}) window->CloseNow();
    ui::layOver(*root, popUp, Level::popUp);
    EXPECT_GE(popUp->z(), dialog->z()) << "the window that had raised the dialog is gone";
}

TEST_F(WindowTest, TheStackCanBeClosedDownToItsPageOrWhole) {
    const auto lowest = probe(FIRST, {.PopType = OVERLAY});
    const auto popup = probe(SECOND, {.PopType = POPUP}), top = probe(THIRD, {.PopType = OVERLAY});
    UIManager::ClearUIStacks();
    EXPECT_FALSE(lowest->isOpen() || top->isOpen());

    // FIRST and THIRD were closed above, so these are new windows under the same ids. HideLastUI
    // has to take the page along with the overlay on it and spare the popup, which has been open
    // since before.
    const auto page = probe(FIRST, {.PopType = FULL_SCREEN}), overlay = probe(THIRD, {.PopType = OVERLAY});
    UIManager::HideLastUI();
    EXPECT_FALSE(page->isOpen() || overlay->isOpen());
    EXPECT_TRUE(popup->isOpen());
}

TEST_F(WindowTest, WindowsEndWithTheNodeThatTheyHangOn) {
    const auto root = put<Layer>();
    NRScene::SetSceneRootRefNode(root);
    const auto popup = probe(FIRST, {.PopType = POPUP}), overlay = probe(SECOND, {.PopType = OVERLAY});
    // Taking away the root closes the popup, with its hooks in the usual order. The overlay
    // outlives that and ends only with the scene.
    root->remove();
    EXPECT_TRUE(popup->heard.ends_with("after hide clean "));
    EXPECT_TRUE(overlay->isOpen());

    app().show(make<Scene>());
    frames();
    EXPECT_FALSE(UIManager::GetUIInst(SECOND));
    EXPECT_TRUE(overlay->heard.ends_with("after hide clean "));
}

TEST_F(WindowTest, NodeListsHideAndKeepEvenWhenTheirChainComesRound) {
    // The two rows point at each other, so following LinkID has to stop at a row that was already
    // visited.
    putRow(1, SDUILinkedNodes{.Node = "panel_tabs/button_a", .LinkID = 2});
    putRow(2, SDUILinkedNodes{.Node = "panel_tabs/button_b", .LinkID = 1});
    const auto shownButtons = [] {
        return std::array{sees("button_a"), sees("button_b"), sees("button_c"), sees("cost_money_buy")};
    };
    probe(FIRST, {.NodesManageType = 1, .NodesLinkDefine = 1});
    EXPECT_EQ(shownButtons(), (std::array{false, false, true, true}));
    // Type 1 hides the listed nodes. Type 2 keeps them and hides the others beside them: button_c
    // goes, while cost_money_buy, outside panel_tabs, stays.
    probe(SECOND, {.NodesManageType = 2, .NodesLinkDefine = 1});
    EXPECT_EQ(shownButtons(), (std::array{true, true, false, true}));
}

TEST_F(WindowTest, AnAnimationPlaysItsFragmentsInTurnUntilAnotherTakesItsPlace) {
    putRow(1, SDUIAnim{.FrameEnd = 30, .UIAmimCSB = "uiscenes/probe.csb", .LinkID = 2, .TriggerID = 1});
    // Ten frames alone would be over quickly, but the Duration stretches them: this fragment is
    // still running 1.4 seconds after the start and has ended by 1.7. Its link leads back to row
    // 1, yet the animation must end here and not go round.
    putRow(2, SDUIAnim{.FrameStart = 40, .FrameEnd = 50, .Duration = 1000, .LinkID = 1});
    putRow(1, SDUIAnimFrameTrigger{.TriggerFrame = 10, .TriggerEventID = 1, .LinkID = 1});
    putRow(1, SDUIAnimEvent{.EventAction = 1, .ResID = 77});
    putRow(77, SDAudioEffect{.AudioEffectPath = "bell.mp3"});
    const auto window = probe(FIRST);
    std::vector<std::pair<int, int>> ends;
    const auto note = [&](int frame, int index) { ends.emplace_back(frame, index); };
    // Gives back no animation, but still reports an end, so that callers waiting for it are not
    // left hanging. The report comes within the next frames.
    EXPECT_FALSE(window->PlayAnimWithID(9999, note));
    frames(2);
    EXPECT_EQ(std::exchange(ends, {}), (decltype(ends){{0, 0}})) << "a missing animation ends at once";

    const auto replaced = window->PlayAnimWithID(1, note);
    frames(5);
    const auto playing = window->PlayAnimWithID(1, note);
    // The replaced animation counts as finished but never calls note, as the ends checked below
    // all come from the second one. It was stopped after 5 frames, before the sound at frame 10.
    EXPECT_TRUE(replaced->IsTimelineFinished());
    EXPECT_EQ(mixer().lastEffect(), "");
    seconds(1.4);
    EXPECT_TRUE(mixer().lastEffect().ends_with("bell.mp3"));
    EXPECT_EQ(ends, (decltype(ends){{30, 0}}));
    seconds(0.3);
    EXPECT_EQ(ends, (decltype(ends){{30, 0}, {50, 1}}));
    EXPECT_TRUE(playing->IsTimelineFinished());

    // The callback starts another animation on the same window while the first is still reporting
    // its end. Closing the window then has to silence the new one, so ends stays at two.
    window->PlayAnimWithID(1, [&](int, int) { window->PlayAnimWithID(1, note); });
    seconds(0.7);
    window->CloseNow();
    seconds(2);
    EXPECT_EQ(ends.size(), 2u);
}

TEST_F(WindowTest, EveryWindowOfTheGameHasItsRowAndOpensWithoutAnyData) {
    for (const _E_WINDOWS id : WindowRegistry::ids()) {
        if (id >= FIRST) continue;
        SCOPED_TRACE(id);
        const SDUIList* row = SDUIList::GetElementByIntId(id);
        ASSERT_TRUE(row);
        EXPECT_TRUE(row->UIResPath.empty() || files().exists("uiscenes/" + row->UIResPath));
        // None of these parameters has to lead to a usable window, but each must be survived. A
        // window may refuse or close itself, so CloseUI also has to cope with getting no instance.
        for (const char* parameter : {"", "-1", "999999,999999,x", "{"}) {
            openWindow(id, parameter);
            UIManager::CloseUI(UIManager::GetUIInst(id));
        }
    }
}
