#include "host/desktop/steps.h"

#include <sstream>

#include "engine/actions/actions.h"
#include "engine/ui/editbox.h"
#include "engine/ui/scroll.h"
#include "host/desktop/options.h"
#include "support/engine_test.h"

namespace {

class StepsTest : public EngineTest {
protected:
    static std::string play(const std::string& text) {
        std::istringstream steps(text);
        return StepPlayer({[] { frames(); }, "", std::chrono::milliseconds(50)}).play(steps);
    }

    RefPtr<Button> button(const std::string& name, const std::string& title) {
        const auto made = make<Button>();
        made->setName(name);
        made->setTitle(title);
        made->setFit(false);
        made->setSize({100, 50});
        made->setPosition({100, 100});
        made->onTouch([this, title](Widget&, TouchPhase phase) {
            if (phase == TouchPhase::ended) tapped += title;
        });
        return made;
    }

    std::string tapped;
};

TEST_F(StepsTest, ATapWaitsForItsWidgetAndTakesTheFrontmostShownOne) {
    scene().after("late", 0.02, [&](double) {
        for (const char* title : {"a", "b", "c"}) scene().add(button("button ok", title));
        scene().children().back()->setVisible(false);
    });
    EXPECT_EQ(play("# a comment\n\ntap 'button ok'\r\nexpect 'button ok' b\ngone other"), "");
    EXPECT_EQ(tapped, "b");
}

TEST_F(StepsTest, ATapScrollsToARowThatAPathNames) {
    const auto list = put<List>();
    list->setName("list");
    list->setSize({200, 200});
    for (int row = 0; row < 30; ++row) list->append(button("row", std::to_string(row) + " "));
    EXPECT_EQ(play("tap list/20\ntap list/0"), "");
    EXPECT_EQ(tapped, "20 0 ");
}

TEST_F(StepsTest, AFailedStepSaysWhyAndEndsThePlay) {
    scene().add(button("below", "a"));
    scene().add(button("above", "b"));
    const std::pair<std::string, std::string> cases[] = {{"tap below", "is covered by above"},
        {"wait list/above", "is not shown"}, {"expect above c", "reads \"b\""},
        {"gone above", "is still shown"}, {"frames few", "is no number"}, {"dance above", "is no step"}};
    for (const auto& [step, reason] : cases) {
        EXPECT_EQ(play("frames 1\n" + step + "\ntap above"), "line 2, \"" + step + "\": " + reason);
    }
    listen(*put<Layer>(), {}, Swallow::yes);
    EXPECT_EQ(play("tap above"), "line 1, \"tap above\": is covered by a touch listener");
    EXPECT_EQ(tapped, "");
}

TEST_F(StepsTest, TapsAndKeysWaitForTheLoadingWindow) {
    scene().add(button("ok", "a"));
    listenKeys(scene(), [&](Key) { tapped += "b"; });
    const auto loading = put();
    loading->setName("UICommonLoading");
    for (const std::string step : {"tap ok", "key back"})
        EXPECT_EQ(play(step), "line 1, \"" + step + "\": is covered by the loading window");
    loading->run(act::sequence(act::wait(0.02), act::removeSelf()));
    EXPECT_EQ(play("key back\ntap ok"), "");
    EXPECT_EQ(tapped, "ba");
}

TEST_F(StepsTest, TypingReplacesTheText) {
    const auto box = put<EditBox>(Size{200, 40});
    box->setName("name");
    box->setPosition({300, 300});
    box->setText("旧 name");
    EXPECT_EQ(play("type name Anne Bonny\nexpect name Anne Bonny"), "");
    EXPECT_FALSE(box->isOpen());
}

TEST(Options, AreReadOrRefused) {
    const auto parse = [](std::vector<const char*> words) { return Options::parse(words); };
    EXPECT_EQ(parse({"--headless", "--server", "http://127.0.0.1:8700/status.php"})->statusHost(),
        "127.0.0.1:8700");
    EXPECT_EQ(parse({"--server", "localhost"})->statusHost(), "localhost");
    EXPECT_FALSE(parse({"--steps"}) || parse({"--fast"}));
}

}  // namespace
