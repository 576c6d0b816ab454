/*
 * Plays small texts of steps with StepPlayer against a scene built by each test, and reads the
 * command line's options. A helper writes the steps to a file, plays it and returns the reason for
 * the failure, or nothing when all went well. Buttons note their titles when tapped, so a test can
 * tell which widget was reached and in what order. Timers and actions change the scene while the
 * player runs its frames, which is how waiting is tested.
 */
#include "host/desktop/steps.h"

#include <regex>

#include "core/platform/utils.h"
#include "engine/actions/actions.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/files/files.h"
#include "engine/ui/editbox.h"
#include "engine/ui/scroll.h"
#include "host/desktop/finder.h"
#include "host/desktop/options.h"
#include "support/engine_test.h"
#include "ui/framework/widgets.h"

namespace {

class StepsTest : public EngineTest {
protected:
    // Gives the failure without the folder.
    std::string play(const std::string& text) {
        writeFile("a.steps", "patience 0.5\n" + text);
        const auto lookUp = [](const std::string& reference) {
            return reference == "$memory.coins" ? "49958" : "null";
        };
        // A warning in the log fails the step during which it came, just as a missing widget
        // would.
        const std::string failure =
            StepPlayer({.frame = [] { frames(); }, .lookUp = lookUp, .failsOnWarnings = true})
                .play(files().writableFolder() + "a.steps");
        // Cuts every occurrence, so that a path inside the reason is shortened as well.
        return std::regex_replace(failure, std::regex(files().writableFolder()), "");
    }

    // All buttons get the same place and size, so of two in the scene the later one covers the
    // earlier.
    RefPtr<Button> button(const std::string& name, const std::string& title) {
        const auto made = make<Button>();
        made->setName(name);
        made->setTitle(title);
        made->setFit(false);
        made->setSize({100, 50});
        made->setPosition({100, 100});
        made->onTouch([this, title](Widget&, TouchPhase phase) {
            // Only the end of a touch counts, so one tap adds its title once.
            if (phase == TouchPhase::ended) tapped += title;
        });
        return made;
    }

    // The titles of the tapped buttons, in order.
    std::string tapped;
};

TEST_F(StepsTest, ATapWaitsForItsWidgetAndTakesTheFrontmostShownOne) {
    // The buttons do not exist yet when the play begins, so the tap has to wait for them.
    scene().after("late", 0.02, [&](double) {
        for (const char* title : {"a", "b", "c"}) scene().add(button("button ok", title));
        // Hides "c", the frontmost, which leaves "b" as the one to be tapped.
        scene().children().back()->setVisible(false);
    });
    // Also goes through a comment, an empty line, a quoted name and a line that ends in \r\n.
    EXPECT_EQ(play("# a comment\n\ntap 'button ok'\r\nexpect 'button ok' b\ngone other"), "");
    EXPECT_EQ(tapped, "b");
}

TEST_F(StepsTest, ATapScrollsToARowThatAPathNames) {
    const auto list = put<List>();
    list->setName("list");
    list->setSize({200, 200});
    // Thirty rows of height 50 need 1500, and the list shows 200, so row 20 starts out of sight
    // and row 0 is out of sight again afterwards. They share a name, so only the number in the
    // path tells them apart.
    for (int row = 0; row < 30; ++row) list->append(button("row", std::to_string(row) + " "));
    EXPECT_EQ(play("tap list/20\ntap list/0"), "");
    EXPECT_EQ(tapped, "20 0 ");
}

TEST_F(StepsTest, AFailedStepSaysWhyAndEndsThePlay) {
    scene().add(button("below", "a"));
    scene().add(button("above", "b"));
    // Each step with the reason it must give.
    const std::pair<std::string, std::string> cases[] = {{"tap below", "is covered by above"},
        {"wait list/above", "is not shown"}, {"expect above c", "reads \"b\""},
        {"gone above", "is still shown"}, {"frames few", "is no number"}, {"dance above", "is no step"},
        {"contains above c", "reads \"b\""},
        {"agrees above $memory.coins", "reads \"b\", the server says \"49958\""},
        {"slide above 5", "is no slider"}, {"tap-at 5", "is no number"},
        {"tap-until below other", "other is not shown, and below is covered by above"},
        {"include a.steps", "includes itself"}, {"include b.steps", "cannot read b.steps"}};
    for (const auto& [step, reason] : cases) {
        EXPECT_EQ(play("frames 1\n" + step + "\ntap above"), "a.steps:3, \"" + step + "\": " + reason);
    }
    EXPECT_EQ(finder::describeScreen(),
        "  windows and views:\n  can be tapped: above\n  texts: above=\"b\" below=\"a\"");
    // Covers the whole scene with a listener that keeps every touch, so now even the front button
    // is out of reach.
    listen(*put<Layer>(), {}, Swallow::yes);
    EXPECT_EQ(play("tap above"), "a.steps:2, \"tap above\": is covered by a touch listener");
    EXPECT_EQ(tapped, "");
}

TEST_F(StepsTest, ALabelAgreesWithTheServerHoweverItWritesTheNumber) {
    scene().add(button("purse", "49,958"));
    EXPECT_EQ(play("agrees purse $memory.coins"), "");
}

TEST_F(StepsTest, AStepFailsWhenTheClientMissesSomething) {
    // This is logged before the play begins and must not fail it.
    logOnce("no such jni method submitEvent");
    EXPECT_EQ(play("frames 1"), "");

    const RefPtr<Button> ok = button("ok", "a");
    // The button has no such label, so the tap itself causes the warning, and the failure must
    // name that tap.
    ok->onTouch([](Widget& self, TouchPhase) { ui::setText(&self, "label_price", "5"); });
    scene().add(ok);
    EXPECT_EQ(play("tap ok"), "a.steps:2, \"tap ok\": the log warns: Widget label_price is missing in ok");
}

TEST_F(StepsTest, TapsAndKeysWaitForTheLoadingWindow) {
    scene().add(button("ok", "a"));
    listenKeys(scene(), [&](Key) { tapped += "b"; });
    const auto loading = put();
    loading->setName("UICommonLoading");
    for (const std::string step : {"tap ok", "key back"})
        EXPECT_EQ(play(step), "a.steps:2, \"" + step + "\": is covered by the loading window");
    // Now the window goes away within the patience, and both steps get through. The key comes
    // first, hence "ba".
    loading->run(act::sequence(act::wait(0.02), act::removeSelf()));
    EXPECT_EQ(play("key back\ntap ok"), "");
    EXPECT_EQ(tapped, "ba");
}

TEST_F(StepsTest, NoTouchIsLostToAScreenThatStillWaitsForItsData) {
    scene().add(button("ok", "a"));
    for (const char* step : {"tap ok", "tap-at 100 100"}) {
        // A new one for each step, as the last has removed itself. It keeps all touches for 0.2,
        // less than the patience, so the step must wait and then tap just once.
        const auto indicator = put<Layer>();
        indicator->setName("UILoadingIndicator");
        listen(*indicator, {}, Swallow::yes);
        indicator->run(act::sequence(act::wait(0.2), act::removeSelf()));
        EXPECT_EQ(play(step), "");
    }
    EXPECT_EQ(tapped, "aa");
}

TEST_F(StepsTest, TypingReplacesTheText) {
    const auto box = put<EditBox>(Size{200, 40});
    box->setName("name");
    box->setPosition({300, 300});
    // Begins with a character of several bytes, so clearing the text must not leave part of it
    // behind.
    box->setText("旧 name");
    EXPECT_EQ(play("type name Anne Bonny\nexpect name Anne Bonny"), "");
    EXPECT_FALSE(box->isOpen());
}

TEST_F(StepsTest, ThePlayFailsWhenMoneyIsLostUnseen) {
    std::string fault;
    const auto goesWell = [&](const std::string& steps) {
        writeFile("a.steps", "patience 0.5\n" + steps);
        // Stores the value as the fault before it returns true, so the step "remember coins 5"
        // itself causes a disagreement.
        const StepPlayer::Setup setup = {.frame = [] { frames(); },
            .remember = [&](const std::string&, const std::string& value) { return fault = value, true; },
            .moneyFault = [&] { return fault; }};
        return StepPlayer(setup).play(files().writableFolder() + "a.steps").empty();
    };
    fault = "a reply is under way";
    // The fault is gone before the patience runs out, so the play may end well.
    scene().after("reply", 0.1, [&](double) { fault = ""; });
    EXPECT_TRUE(goesWell("frames 1"));
    EXPECT_TRUE(goesWell("remember coins 5\nframes 1")) << "the client can't know";
    // The fault of the step before is still there, but this play did not remember anything itself
    // and so has no excuse.
    EXPECT_FALSE(goesWell("frames 1"));

    scene().after("reply", 0.1, [&](double) { fault = ""; });
    // The first fault ends at 0.1 and this one begins at 0.3. Once the two sides have agreed, the
    // excuse of the remembered coins is used up.
    scene().after("loss", 0.3, [&](double) { fault = "lost"; });
    EXPECT_FALSE(goesWell("remember coins 5\nframes 12\nframes 12")) << "they had agreed again";
}

TEST_F(StepsTest, PointsAreTappedAndSlidersSlid) {
    scene().add(button("ok", "a"));
    const auto slider = put<Slider>();
    slider->setName("amount");
    slider->setSize({400, 40});
    slider->setPosition({600, 300});
    for (const int percent : {100, 37, 0}) {
        EXPECT_EQ(play("slide amount " + std::to_string(percent)), "");
        EXPECT_EQ(slider->percent(), percent);
    }
    EXPECT_EQ(play("drag 600 300 700 300\ntap-at 100 100"), "");
    // The slider is 400 wide around 600 and so runs from 400 to 800. Letting go at 700 is 300 of
    // 400, or 75 percent.
    EXPECT_EQ(slider->percent(), 75);
    EXPECT_EQ(tapped, "a");
}

TEST_F(StepsTest, TapsGoOnUntilTheOtherIsShown) {
    scene().add(button("next", "a"));
    scene().every("look", 0, [&](double) {
        // Shows the other widget only after the third tap, so a fourth would mean that the player
        // looked too late.
        if (tapped == "aaa") put()->setName("end");
    });
    EXPECT_EQ(play("patience 5\ntap-until next end"), "");
    EXPECT_EQ(tapped, "aaa");
}

TEST_F(StepsTest, IncludedStepsDriveTheClockAndTheDice) {
    // The second file is named without its folder, so it is looked up beside the file that
    // includes it.
    writeFile("parts/b.steps", "include c.steps\nframes 180");
    writeFile("parts/c.steps", "seed 7");
    const auto throwDice = [&] {
        EXPECT_EQ(play("include parts/b.steps"), "");
        return std::pair(randomReal(), random48());
    };
    const int64_t start = Utils::gettime();
    // Both plays seed the dice with 7, so both generators must give the same numbers again.
    EXPECT_EQ(throwDice(), throwDice());
    // Two plays of 180 frames move the clock by 3000 each, so time follows the frames played and
    // not the real time spent.
    EXPECT_EQ(Utils::gettime() - start, 6000);
}

TEST(Options, AreReadOrRefused) {
    const auto parse = [](std::vector<const char*> words) { return Options::parse(words); };
    // The scheme and path are dropped and the port is kept, while a bare name is taken as it is.
    EXPECT_EQ(parse({"--headless", "--server", "http://127.0.0.1:8700/status.php"})->statusHost(),
        "127.0.0.1:8700");
    EXPECT_EQ(parse({"--server", "localhost"})->statusHost(), "localhost");
    // One lacks its value and the other is unknown, and neither gives any options.
    EXPECT_FALSE(parse({"--steps"}) || parse({"--fast"}));
}

}  // namespace
