/*
 * Writes small scene files and checks what the loader makes of them: the kinds, places, templates
 * and texts of widgets first, then the timelines that move those widgets. A test turns a string
 * into a file, loads it into the scene and finds its widgets by name, tag or path. The timeline
 * tests build on the same helpers and let frames pass between play and the checks. Shared
 * templates, texts and timelines have to be in place before the scene that uses them is loaded.
 */
#include "engine/scenefile/scenefile.h"

#include <filesystem>

#include "engine/files/files.h"
#include "engine/scenefile/filetexts.h"
#include "engine/scenefile/timeline.h"
#include "engine/ui/editbox.h"
#include "engine/ui/scroll.h"
#include "support/engine_test.h"

namespace {

class SceneFileTest : public EngineTest {
protected:
    // Files are parsed once, so each gets a name of its own.
    static std::string file(std::string_view text) {
        static int number = 0;
        return writeFile("views/" + std::to_string(++number) + ".csb", text);
    }

    // The local pointer ends with this call, so the reference stays good because the scene holds
    // the view.
    static Widget& open(const std::string& path) {
        const RefPtr<View> view = SceneFile::load(path);
        scene().add(view);
        return *view->main();
    }

    static Widget& openWidgets(const std::string& widgets) {
        return open(file("{\"widgets\": [" + widgets + "]}"));
    }
};

TEST_F(SceneFileTest, EveryFileOfTheAssetsLoadsWithoutComplaint) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(files().resolve("."))) {
        if (entry.path().extension() != ".csb") continue;
        for (const std::string& problem : SceneFile::problems(entry.path()))
            ADD_FAILURE() << entry.path() << ": " << problem;
        EXPECT_TRUE(SceneFile::load(entry.path())) << entry.path();
        // Stops at the first such file, because the count covers the log so far and would blame
        // later files too.
        ASSERT_EQ(logged("is too small for its children"), 0) << entry.path();
    }
}

TEST_F(SceneFileTest, NamesTellKindsAndWordsSetTheStart) {
    // The start of a name picks the kind, kind= overrules it, and a name that tells nothing, such
    // as 'odd one', gives an image. text= and title= take the rest of the entry, so they come
    // last: text_tip keeps its blank, comma and second equals sign.
    Widget& main = openWidgets(R"(["root",
        "TextField_name text=Your name", "text_tip colour=ff000080 font=30 text=a=b, c", "'odd one' hidden dim",
        "B_ok tag=3 text=OK", "button_titled notouch title=Sail", "hp kind=loadingbar percent=40",
        ["listview_1 horizontal", "panel_row count=2"]])");
    EXPECT_TRUE(as<Panel>(&main) && main.touchable());
    EXPECT_EQ(main.size(), DESIGN_SIZE);
    EXPECT_EQ(main.lookUp<TextField>("TextField_name")->placeholder(), "Your name");
    const auto* tip = main.lookUp<Text>("text_tip");
    EXPECT_EQ(tip->string(), "a=b, c");
    // Two hexadecimal digits a channel with alpha last: ff, 00, 00, 80 give 255, 0, 0, 128.
    EXPECT_EQ(tip->colour(), (Colour{255, 0, 0, 128}));
    EXPECT_EQ(tip->size().height, 30);
    EXPECT_EQ(tip->anchor(), (Point{0, 0.5}));
    EXPECT_FALSE(main.lookUp<Image>("odd one")->visible() || main.lookUp<Image>("odd one")->bright());
    EXPECT_EQ(as<Text>(main.child<Button>(3)->children().front())->string(), "OK");
    EXPECT_EQ(main.lookUp<Button>("button_titled")->title(), "Sail");
    EXPECT_FALSE(main.lookUp<Button>("button_titled")->touchable());
    EXPECT_EQ(main.lookUp<Bar>("hp")->percent(), 40);
    // Items count from 0, so this is the second row, which starts where the first, 120 wide, ends.
    EXPECT_EQ(main.lookUp<List>("listview_1")->item(1)->bounds(), (Rect{120, 0, 120, 300}));
}

TEST_F(SceneFileTest, CountsAndTemplatesUnfoldAndDefaultTagsLookLikeNoId) {
    writeFile("templates.json", R"({"slot": ["panel 78x78", "image_goods_%d", "button_items"]})");
    // A range starts at its first number and a plain count at 1: button_0 to button_2 and image_1
    // to image_2 make five children. The number fills tags as well, so 1%d gives 10, 11 and 12.
    Widget& main = openWidgets(R"(["panel", "button_%d count=0..2 tag=1%d", "image_%d count=2 like=slot"])");
    EXPECT_EQ(main.childCount(), 5);
    EXPECT_EQ(main.child("button_0")->tag(), 10);
    // The %d inside a template takes the number of the copy that uses it.
    EXPECT_EQ(main.at("image_2/image_goods_2")->bounds(), (Rect{0, 0, 78, 78}));
    EXPECT_GE(main.tag(), 10'000'000);
    EXPECT_GT(main.at("image_2/button_items")->tag(), main.at("image_1/button_items")->tag());
}

TEST_F(SceneFileTest, WidgetsWithoutAPlaceGetOne) {
    // y points up, and margins and gaps are 8. In the first case x is 8 + 140 + 8 = 156 and y is
    // 200 - 8 - 44 = 148. Hidden buttons still take room, so two of them push the third to the
    // next row, 52 lower. at= places the middle: 200,30 less half of 140x44 is 130,8. A panel
    // without a size wraps its children: two images of 64 make 8 + 64 + 8 + 64 + 8 = 152 by 80.
    const std::pair<const char*, Rect> cases[] = {
        {R"(["p 400x200", "button_1", "button_it"])", {156, 148, 140, 44}},
        {R"(["p 400x200", "button_1 hidden count=2", "button_it"])", {8, 96, 140, 44}},
        {R"(["p 200x110", "button_1 count=2", "button_it"])", {32, 58, 140, 44}},
        {R"(["p 400x200", "label_empty", "button_it"])", {176, 148, 140, 44}},
        {R"(["p 400x200 column align=centre valign=bottom pad=20", "button_1", "button_it"])",
            {130, 20, 140, 44}},
        {R"(["p 400x200", "button_it at=50%,30"])", {130, 8, 140, 44}},
        {R"(["p 400x200", ["button_it kind=panel", "image_1 count=2"]])", {8, 112, 152, 80}},
        {R"(["p 400x200", "button_it 400x200"])", {0, 0, 400, 200}},
    };
    for (const auto& [widgets, place] : cases) {
        const Rect got = openWidgets(widgets).find("button_it")->bounds();
        EXPECT_EQ(got, place) << widgets << ": " << got.x << "," << got.y << " " << got.width << "x"
                              << got.height;
    }
}

TEST_F(SceneFileTest, BrokenFilesAreLoggedOnceAndGiveNoView) {
    // Besides missing and malformed files, a huge count and a template that contains itself are
    // refused, as unfolding them would exhaust memory or never end.
    for (const std::string& path : {std::string("nowhere.csb"), file("{\"widgets\": ["), file("[1]"),
             file(R"({"widgets": [3]})"), file(R"({"widgets": ["image count=2000000000"]})"),
             file(R"({"templates": {"a": ["p", "q like=a"]}, "widgets": ["p like=a"]})")}) {
        EXPECT_FALSE(SceneFile::load(path) || Timeline::of(path)) << path;
        // A failure is remembered too: the second load must add no line to the log.
        const int lines = logged(path);
        EXPECT_FALSE(SceneFile::load(path));
        EXPECT_TRUE(lines > 0 && logged(path) == lines) << path;
    }
    // Mistakes in single words cost no view. The three here are an unknown word, a place with one
    // number and an unknown template.
    const std::string sloppy = file(R"({"widgets": ["panel color=red at=1 like=nothing"]})");
    EXPECT_TRUE(SceneFile::load(sloppy));
    EXPECT_EQ(SceneFile::problems(sloppy).size(), 3u);
}

TEST_F(SceneFileTest, ATextComesFromTheGameThenTheTableThenTheFile) {
    fileTexts().load(writeFile(
        "texts.json", R"([{"name": "label_1", "text": "table"}, {"name": "label_2", "text": "table"}])"));
    // K1 is known here, so label_1 shows "game" despite its entry in the table. K2 is not, which
    // leaves label_2 to the table, and label_3 is in neither.
    fileTexts().setLookUp([](const std::string& key) { return key == "K1" ? "game" : ""; });
    Widget& main = openWidgets(R"(["panel", "label count=3 tag=%d key=K%d text=file"])");
    fileTexts() = {};
    EXPECT_EQ(main.child<Text>(1)->string(), "game");
    EXPECT_EQ(main.child<Text>(2)->string(), "table");
    EXPECT_EQ(main.child<Text>(3)->string(), "file");
}

class TimelineTest : public SceneFileTest {
protected:
    // Members are initialised before this body runs, so the view is in the scene and the timeline
    // exists by now.
    TimelineTest() {
        scene().run(timeline);
        timeline->onEnd([this] { heard += "end "; });
    }

    // The order of these members matters: the hand and the timeline are both made from this path.
    // "in" moves the hand 10 a frame, from 0 to 200.
    const std::string path = file(R"({"widgets": [["panel", "image_hand at=5,5"]], "timelines": {
        "in": {"frames": [0, 20], "image_hand": {"x": {"0": 0, "20": 200}} },
        "out": {"frames": [20, 30], "image_hand": {"opacity": {"20": 100, "30": 0}}}}})");
    Node& hand = *open(path).child("image_hand");
    const RefPtr<Timeline> timeline = Timeline::of(path);
    std::string heard;
};

TEST_F(TimelineTest, ItEndsOnItsLastFrameAndChangesOnlyWhatHasKeyFramesThere) {
    timeline->play(0, 20, false);
    frames(10);
    // The tolerance allows for one frame more or less.
    EXPECT_NEAR(hand.position().x, 100, 10.1);
    seconds(1);
    EXPECT_EQ(hand.position(), (Point{200, 5}));
    // Frame 20 is also where "out" sets the opacity to 100, but playing 0 to 20 must not apply
    // that.
    EXPECT_EQ(hand.opacity(), 255);
    EXPECT_EQ(timeline->frame(), 20);
    EXPECT_FALSE(timeline->playing());
    EXPECT_EQ(heard, "end ");

    timeline->play("out", false);
    // "out" has no keys for x, so a value set while it plays survives.
    hand.setX(77);
    seconds(1);
    EXPECT_EQ(hand.opacity(), 0);
    EXPECT_EQ(hand.position().x, 77);
}

TEST_F(TimelineTest, AnEntranceShowsItsFirstFrameAtOnce) {
    const RefPtr<Timeline> entrance = Timeline::of(path);
    entrance->play("in", false);
    // Play comes first, so that starting to run applies frame 0 before any frame passes. The file
    // itself puts the hand at x 5.
    entrance->runOn(scene());
    EXPECT_EQ(hand.position().x, 0);
    seconds(1);
    EXPECT_EQ(hand.position().x, 200);
}

TEST_F(TimelineTest, UnknownRangesEndAndLoopsGoOn) {
    timeline->play(100, 110, false);
    seconds(1);
    timeline->play("unknown", false);
    seconds(1);
    // Both plays end once although neither moves anything. Emptying the string lets the loop below
    // be counted from nothing.
    EXPECT_EQ(std::exchange(heard, ""), "end end ");
    EXPECT_EQ(hand.position().x, 5);

    timeline->play("in", true);
    // 45 frames pass the end of a loop of 20 twice.
    frames(45);
    EXPECT_EQ(heard, "end end ");
}

TEST_F(TimelineTest, AWidgetPlaysItsOwnForEver) {
    // The scene below does not define tide itself, so plays=tide has to find it here.
    writeFile("timelines.json", R"({"tide": {"frames": [50, 80], "boat": {"y": {"50": 0, "80": 30}}}})");
    const std::string sky = file(R"({
        "widgets": [["panel", ["panel_sky plays=drift", "image_cloud at=5,5"],
            ["panel_sea plays=tide", "boat"], "panel_land plays=quake"]],
        "timelines": {"drift": {"frames": [10, 40], "image_cloud": {"x": {"10": 0, "40": 30}}}}})");
    Widget& main = open(sky);
    const Node &cloud = *main.lookUp<Image>("image_cloud"), &boat = *main.lookUp<Image>("boat");
    EXPECT_EQ(cloud.position(), (Point{0, 5}));
    // Both timelines move 1 a frame over 30 frames. After 15 frames the value is 15, and after 45
    // it has wrapped round to 15 again.
    for (const int later : {15, 30}) {
        frames(later);
        EXPECT_NEAR(cloud.position().x, 15, 1.1);
        EXPECT_NEAR(boat.position().y, 15, 1.1);
    }
    EXPECT_EQ(SceneFile::problems(sky), std::vector<std::string>{"unknown timeline quake"});
}

TEST_F(TimelineTest, ARangeMayEndOnTheLargestFrameNumber) {
    // Counting one frame past this end would overflow 32 bits.
    timeline->play(INT32_MAX - 1, INT32_MAX, false);
    seconds(1);
    EXPECT_EQ(heard, "end ");
}

}  // namespace
