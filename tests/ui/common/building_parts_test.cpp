// What the screens of several buildings share: typed speech, running text, sliding buttons, hiring sailors.
#include "engine/files/files.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/common/crew/recruit_dialog.h"
#include "ui/common/story/typewriter.h"
#include "ui/framework/marquee.h"
#include "ui/framework/screen.h"
#include "ui/framework/sliding_buttons.h"

namespace {

// Each test opens a small room written as a file of its own. The sizes and places in that layout
// are the numbers which the expectations below reckon with.
class BuildingPartsTest : public ScreenTest {
protected:
    UIBasicLayer& screen = open<UIBasicLayer>();
    Widget* view;

    BuildingPartsTest() {
        // The folder must be searched before openView, or the room just written would not be
        // found.
        files().addSearchPath(files().writableFolder());
        writeFile("uiscenes/room.csb", R"({"widgets": [["panel_1", "label_words 200x0", "image_mark",
            ["panel_sign 100x40", "label_sign at=50%,50%"], ["panel_note", "label_note 300x30 at=40,60"],
            ["panel_bar at=900,0", "button_a 200x50 at=0,300", "button_b 100x50 at=0,200 anchor=0,0"]]]})");
        view = screen.openView("room.csb");
    }
};

TEST_F(BuildingPartsTest, TypingWaitsAtAFullPageAndATapEndsItForAllPages) {
    // Two lines a page split the five lines into "a b", "c d" and "e".
    Typewriter writer(view, "label_words", "image_mark", {.linesAPage = 2});
    int typed = 0;
    writer.type("a\nb\nc\nd\ne", [&] { ++typed; });
    seconds(1);
    EXPECT_EQ(text("label_words"), "a\nb");
    EXPECT_TRUE(sees("image_mark"));

    // The first page filled up by itself, so this tap only clears it and begins the next.
    EXPECT_FALSE(writer.tap());
    EXPECT_EQ(text("label_words"), "");
    EXPECT_FALSE(sees("image_mark"));
    // The first of these taps cuts the typing short and shows the whole page. From then on a tap
    // brings up the next page complete.
    for (const char* page : {"c\nd", "e"}) {
        EXPECT_FALSE(writer.tap());
        EXPECT_EQ(text("label_words"), page);
    }
    // True means that nothing is left to show. The callback has not run, since the caller learns
    // of the end from this result instead.
    EXPECT_TRUE(writer.tap());
    EXPECT_EQ(typed, 0);

    // An empty text has nothing to tap through, so it ends by itself and does run the callback.
    writer.type("", [&] { ++typed; });
    seconds(1);
    EXPECT_EQ(typed, 1);
    EXPECT_TRUE(writer.tap());
}

TEST_F(BuildingPartsTest, PagesLoseNothingAndBreakNeitherWordsNorCharacters) {
    // One word ends in a space and has eight bytes, the other is a single character of three
    // bytes, where a cut in between would leave broken UTF-8.
    for (const std::string word : {"harbour ", "\xE6\xB5\xB7"}) {
        std::string speech, read;
        for (int words = 0; words < 60; ++words) speech += word;
        Typewriter writer(view, "label_words");
        writer.type(speech);
        int pages = 0;
        // Each tap completes a page, and the loop ends with the tap after the last one.
        while (!writer.tap()) {
            // A page break swallows the space between two words, so it is put back here, except on
            // the last page, which keeps its own.
            read += text("label_words") + (word.ends_with(' ') && !writer.isAtEnd() ? " " : "");
            // A remainder would mean that a page ended inside a word or a character.
            EXPECT_EQ(read.size() % word.size(), 0u);
            EXPECT_LT(widget("label_words")->size().height, 4 * Text::DEFAULT_SIZE);
            ++pages;
        }
        EXPECT_GT(pages, 1);
        EXPECT_EQ(read, speech);
    }
}

TEST_F(BuildingPartsTest, TheWriterAndItsLabelMayEndInAnyOrder) {
    // This writer is destroyed at the end of the statement, while its text is still being typed.
    Typewriter(view, "label_words").type("gone");
    Typewriter writer(view, "label_words", "image_mark");
    seconds(0.2);
    writer.type("left alone");
    // Takes the label away from the living writer. Its taps must still count to the end: the first
    // completes the text, the second reports that it is over.
    screen.closeView();
    seconds(0.2);
    EXPECT_FALSE(writer.tap());
    EXPECT_TRUE(writer.tap());
}

TEST_F(BuildingPartsTest, ATitleRunsOnlyWhileItIsTooLongAndANoteKeepsItsPace) {
    // The sign is 100 wide, too narrow for this title, so a running label takes over; a short
    // title brings the still one back.
    ui::setSignTitle(view, "label_sign", "Wanted by all seven nations");
    EXPECT_TRUE(sees("label_running"));
    ui::setSignTitle(view, "label_sign", "Wanted");
    EXPECT_FALSE(sees("label_running"));
    EXPECT_TRUE(sees("label_sign"));

    // The second call with the same text must not start it again. In two seconds the text has
    // moved 120 from the right edge of the 300 wide label; after a restart it would have moved
    // only half as far.
    for (int times = 0; times < 2; ++times) {
        ui::scrollText(view, "label_note", "Silk sells well, and so do wine, wool, salt and timber");
        seconds(1);
    }
    EXPECT_NEAR(widget("label_running")->position().x, 300 - 120, 3);
    ui::scrollText(view, "label_note", "Silk sells well");
    EXPECT_FALSE(sees("label_running"));
    EXPECT_EQ(text("label_note"), "Silk sells well");
}

TEST_F(BuildingPartsTest, ButtonsComeToRestAtTheSameMarginWhereverTheyStood) {
    // The view has no button of the second name, and the others must slide all the same.
    const ui::SlidingButtons bar = {{{"button_a"}, {"button_missing"}, {"button_b", 0.05}}};
    // Measures the left edge in world coordinates, so the different anchors of the two buttons do
    // not matter.
    const auto leftOf = [](const char* name) { return widget(name)->toWorld({0, 0}).x; };
    // The second slide begins after 0.1 seconds, with the first barely under way. The place of
    // rest must not depend on where the buttons are at that moment.
    for (const double wait : {0.1, 0.5}) {
        bar.slideIn(view);
        seconds(wait);
    }
    // The screen is 1280 wide, the margin 50 and the button 200.
    EXPECT_NEAR(leftOf("button_a"), 1280 - 50 - 200, 0.1);
    EXPECT_NEAR(leftOf("button_b"), 1280 - 50 - 100, 0.1);
    bar.slideOut(view);
    seconds(0.5);
    // With its left edge on the right edge of the screen, the button is just out of sight.
    EXPECT_NEAR(leftOf("button_b"), 1280, 0.1);
}

TEST_F(BuildingPartsTest, TheRecruitDialogFollowsItsSliderAndGivesWayToTheResult) {
    showRealTexts();
    RecruitOffer offer = {.crew = {.aboard = 40, .required = 60, .room = 100},
        .available = 20,
        .fee = 1000,
        .price = 12,
        .supplies = 1200,
        .dailyRation = 50};
    int hired = -1;
    ui::openRecruitDialog(screen, offer, 60, [&](int count) { hired = count; });
    // The slider starts at all 20 sailors: 1000 for the fee and 20 times 12 for the men. With them
    // 60 are aboard and eat 30 a day, at 50 for a hundred men, so supplies of 1200 last 40 days.
    EXPECT_EQ(text("label_income_num"), "1,240");
    EXPECT_EQ(text("label_maxday_num"), "40");
    EXPECT_FALSE(sees("button_caveat"));
    // One sailor fewer leaves 59 aboard where 60 are required, which brings up the caveat.
    tap("button_minus");
    EXPECT_EQ(text("label_count"), "19/20");
    EXPECT_TRUE(sees("button_caveat"));
    shot("recruit_dialog");
    tap("button_ok");
    EXPECT_EQ(hired, 19);

    // 1228 is the fee of 1000 and 19 times 12.
    ui::openRecruitResult(screen, {19, 1000, 1228}, nullptr);
    EXPECT_FALSE(sees("button_ok"));
    shot("recruit_result");
    tap("button_result_yes");

    // Nobody aboard and nobody to hire means no daily use to divide by; the days then stand at
    // 10,000.
    offer.available = offer.crew.aboard = 0;
    ui::openRecruitDialog(screen, offer, 60, nullptr);
    EXPECT_EQ(text("label_count"), "0/0");
    EXPECT_FALSE(widget("button_ok")->enabled()) << "nobody would come, for the full fee";
    EXPECT_EQ(text("label_maxday_num"), "10,000");
}

}  // namespace
