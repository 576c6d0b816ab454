// The helpers that fill and drive widgets.
#include "core/doors/details.h"
#include "data/legacy/shop_data.h"
#include "engine/scenefile/scenefile.h"
#include "support/screen_test.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/links.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/text_link.h"

namespace {

// In a nested list the first entry describes a widget and the others are its children. The row
// template sits in a hidden panel, apart from the list that its copies go into.
constexpr const char* VIEW = R"({"widgets": [["panel_main fill=navy",
    "label_price 120x30 at=40,680 align=right", "image_coin 30x30 at=400,680", "label_time at=500,680",
    ["button_frame 90x90 at=90,580", "image_icon 80x80", "label_count"], "label_name at=150,580",
    ["panel_select 400x60 at=400,560", "button_minus 44x44", "slider_num", "button_plus 44x44", "label_num"],
    "listview_rows 400x300 at=40,100", ["image_pulldown 20x300 at=460,250", "button_pulldown 16x40"],
    ["panel_templates hidden", ["panel_row 190x50 fill=steel", "label_row", "button_row 60x30 title=Go"]]]]})";

// Loads VIEW from a file anew for each test. The view member owns nothing: the local reference
// ends with the constructor, and from then on the scene keeps the widgets alive.
class ToolkitTest : public ScreenTest {
protected:
    ToolkitTest() {
        const RefPtr<View> loaded = SceneFile::load(writeFile("toolkit.csb", VIEW));
        scene().add(loaded);
        view = loaded->main();
    }

    // Serves as the callback that fills a row. The number is the row's index when a filling is
    // given a count, and the element itself when it is given a vector.
    static void numberRow(Widget* row, int index) { ui::setNumber(row, "label_row", index); }

    Widget* view;
};

TEST_F(ToolkitTest, MoneyShrinksToFitGrowsBackAndKeepsItsIconBesideIt) {
    const Text& label = *widget<Text>("label_price");
    const float ownSize = label.fontSize();
    ui::setMoney(view, "label_price", 123'456'789'012'345);
    EXPECT_LT(label.fontSize(), ownSize);
    ui::setMoney(view, "label_price", 1000);
    EXPECT_EQ(label.fontSize(), ownSize);

    ui::placeBefore(view, "image_coin", "label_price", 5);
    // The label is aligned right, so its text begins at the right edge less the width of the text,
    // not at the left edge of the label's box. The icon has to end 5 before that.
    EXPECT_NEAR(
        widget("image_coin")->bounds().right() + 5, label.bounds().right() - label.textSize().width, 0.01);
    // No widget is called "nothing", so the layout has to pass over that name without leaving a
    // gap for it. The icon is 80 wide: its centre less 40 is its left edge, and 10 more is the
    // gap, hence the 50 below.
    ui::LayoutFormat(view, {"label_name", "nothing", "image_icon"}, 10, false);
    EXPECT_NEAR(centreOf(*widget("image_icon")).x - 50, widget("label_name")->bounds().right(), 0.01);
}

TEST_F(ToolkitTest, ADialogThatHasYetToPopInIsLaidOutAsAtItsFullSize) {
    Widget &icon = *widget("image_icon"), &name = *widget("label_name");
    const std::function<void()> layouts[] = {
        [&] { ui::placeBefore(view, "image_icon", "label_name", 5); },
        [&] { ui::placeAfter(view, "image_icon", "label_name", 5); },
        [&] {
            ui::LayoutFormat(view, {"label_name", "image_icon"}, 5, true);
        },
        [&] { ui::LayoutFormat(view, "label_name", "image_icon", 5); },
    };
    // At scale 0 everything measured on the screen shrinks to a point, so sizes taken there would
    // be lost. Each layout must give the same x at scale 0 as at 1. The icon is first put back at
    // one far spot, so that the second result owes nothing to the first.
    for (const auto& layOut : layouts) {
        const auto placeAt = [&](float scale) {
            view->setScale(scale);
            icon.setX(name.position().x + 900);
            layOut();
            return icon.position().x;
        };
        // The pointer difference is the index of the layout that failed.
        EXPECT_NEAR(placeAt(0), placeAt(1), 0.01) << &layOut - layouts;
    }
}

TEST_F(ToolkitTest, OneChildStaysToBeSeenAndTouched) {
    ui::setOnlyoneDialogVisibleFromParent(view, "panel_select");
    EXPECT_FALSE(sees("label_price") || ui::find(view, "button_frame")->touchable());
    EXPECT_TRUE(widget("label_num")->touchable());

    // With an empty name no child is singled out, so button_frame, which the call above had shut
    // off, can be touched again.
    ui::setTouchabedForChildren(view, "", true);
    EXPECT_TRUE(ui::find(view, "button_frame")->touchable());
    EXPECT_FALSE(ui::find(view, "image_icon")->touchable()) << "it would take its button's touches";
}

TEST_F(ToolkitTest, ACellThatIsFilledAgainKeepsNothingOfTheOldThing) {
    constexpr ui::ThingCell CELL = {
        .icon = "image_icon", .frame = "button_frame", .name = "label_name", .count = "label_count"};
    tables().m_items.put(70, {.id = 70, .rarity = 4, .name = "Culverin"});
    // Filling twice shows whether extras pile up. The frame has two children of its own and gets
    // two more for this thing; a second filling that only added would go beyond four.
    for (int twice = 0; twice < 2; ++twice)
        ui::setThing(view, CELL, {ThingKind::shipEquipment, 70, 12345, true, true});
    EXPECT_EQ(text("label_name"), "Culverin");
    EXPECT_EQ(widget<Text>("label_name")->colour(), (Colour{154, 71, 218}));
    EXPECT_EQ(widget<Button>("button_frame")->picture(), "res/rarity/bgButton_4.png");
    EXPECT_EQ(widget("button_frame")->childCount(), 4);
    EXPECT_EQ(widget("image_icon")->look(), Look::red);
    shot("thing_cell");

    // Plain goods need none of the extras, so the frame is back to its own two children, and the
    // red look and any smaller type for the long count must go too.
    ui::setThing(view, CELL, {ThingKind::goods, 1, 3});
    EXPECT_EQ(widget("button_frame")->childCount(), 2);
    EXPECT_EQ(widget("image_icon")->look(), Look::normal);
    EXPECT_EQ(widget<Text>("label_count")->fontSize(), Text::DEFAULT_SIZE);
    // A missing parent has to be survived; there is nothing to check beyond that.
    ui::setThing(nullptr, CELL, {});
}

TEST_F(ToolkitTest, ACountdownEndsOnceAndMayStartTheNextFromThere) {
    int ends = 0;
    // The next call takes over the same label, so this one must never end. Its 100 would show up
    // in the final count, which has to be 1.
    ui::countDown(view, "label_time", 61, [&] { ends += 100; });
    ui::countDown(view, "label_time", 2, [&] {
        ++ends;
        // The next countdown starts inside the callback of the one that is ending, so the old one
        // must not clear the label's countdown after calling back.
        ui::countDown(view, "label_time", 90, nullptr, ui::minuteText);
    });
    EXPECT_EQ(text("label_time"), "00:00:02");
    seconds(1.5);
    EXPECT_EQ(text("label_time"), "00:00:01");
    // 3.5 seconds have passed in all: the first countdown ended at 2, which leaves 88.5 of the 90
    // seconds. Part of a second counts as a whole one, so the label says 01:29.
    seconds(2);
    EXPECT_EQ(text("label_time"), "01:29");
    EXPECT_EQ(ends, 1);
}

TEST_F(ToolkitTest, ATableMakesOnlyTheRowsInViewAndKeepsItsPlaceOnItsPage) {
    int made = 0;
    const auto fill = [&](Widget* row, int index) { ++made, numberRow(row, index); };
    Table& table = *ui::fillTable(view, "listview_rows", "panel_row", 10'001, fill, {.columns = 2});
    // Rows are 50 high in a list of 300, so six rows of two columns are in view.
    EXPECT_EQ(made, 12);
    const float thumbAtTop = widget("button_pulldown")->position().y;

    dragFrom(centreOf(table), centreOf(table) + Point{0, 120});
    EXPECT_FALSE(table.cell(0));
    // The smallest offset shows the top, and 120 more scrolls past rows 0 and 1 and the first 20
    // of row 2. Row 2 is therefore cut by the edge, while row 3 is the first to be wholly in view.
    table.setOffset({0, table.size().height - table.innerSize().height + 120});
    EXPECT_TRUE(ui::IsTargetOutTableView(table, *table.cell(2)->content()));
    EXPECT_FALSE(ui::IsTargetOutTableView(table, *table.cell(3)->content()));
    table.jumpTo(Edge::bottom);
    frames();
    // 10,001 things in two columns make 5001 rows, and the last row holds a single one with the
    // index 10,000.
    EXPECT_EQ(table.cell(5000)->childCount(), 1);
    EXPECT_EQ(ui::textOf(table.cell(5000), "label_row"), "10,000");
    EXPECT_LT(widget("button_pulldown")->position().y, thumbAtTop);
    shot("table");

    ui::fillTable(view, "listview_rows", "panel_row", 20'000, fill, {.columns = 2});
    // Neither a filling that names no page nor a refresh may move the table: row 5000 was in view
    // and has to remain so.
    ui::refreshTable(view, "listview_rows");
    EXPECT_TRUE(table.cell(5000));
    // The page given here is new to the table, so it starts again from the top.
    ui::fillTable(view, "listview_rows", "panel_row", 20'000, fill, {.columns = 2, .page = {2}});
    EXPECT_TRUE(table.cell(0));

    const auto bar = make<Panel>();
    for (const char* name : {"first", "second"}) {
        const auto tab = make<Button>();
        tab->setName(name);
        bar->add(tab);
    }
    view->add(bar);
    constexpr ui::Tabs TABS = {};
    // Tells whether a filling under the chosen tab begins at the top, then scrolls to the bottom
    // so that the next call has a place to keep or lose. The page number stays the same
    // throughout, so only a change of tab can send the table back up.
    const auto isAtTheTop = [&](const char* chosen) {
        TABS.choose(bar, chosen);
        ui::fillTable(view, "listview_rows", "panel_row", 20'000, fill, {.columns = 2, .page = {2}});
        const bool isAtTop = table.cell(0);
        table.jumpTo(Edge::bottom);
        return isAtTop;
    };
    EXPECT_TRUE(isAtTheTop("first"));
    EXPECT_FALSE(isAtTheTop("first"));
    EXPECT_TRUE(isAtTheTop("second"));
    ui::fillTable(view, "listview_rows", "panel_row", std::vector{7, 8}, numberRow);
    EXPECT_EQ(ui::textOf(table.cell(1), "label_row"), "8");
    // Two rows of 50 fit into 300, so there is nothing to scroll and the bar goes away.
    EXPECT_FALSE(sees("image_pulldown"));
}

// Rows in the list bear the template's name and come before it in the view. A plain search by name
// would find the old row, whose button is hidden, and copy that.
TEST_F(ToolkitTest, ARowOfTheLastFillingIsNotTakenForTheTemplate) {
    ui::fillList(view, "listview_rows", "panel_row", std::vector{1},
        [](Widget* row, int) { ui::hide(row, "button_row"); });
    ui::fillList(view, "listview_rows", "panel_row", std::vector{2}, numberRow);
    EXPECT_TRUE(sees("button_row"));
}

TEST_F(ToolkitTest, HeadingsStayAndTheTemplateOutlivesAnEmptyFilling) {
    List& list = *ui::find<List>(view, "listview_rows");
    // The path through panel_templates makes sure that the template is copied and not a row added
    // a moment ago.
    for (int item = 0; item < 3; ++item)
        numberRow(ui::appendRow(&list, ui::find(view, "panel_templates/panel_row")), item);
    ui::fillListBelow(view, "listview_rows", 1, std::vector<int>{}, numberRow);
    EXPECT_EQ(list.count(), 1);
    ui::fillListBelow(view, "listview_rows", 1, std::vector{7, 8}, numberRow);
    // Item 0 is the heading that stayed, with its "0", and item 2 is the second new row, with "8".
    EXPECT_EQ(ui::textOf(list.item(0), "label_row") + ui::textOf(list.item(2), "label_row"), "08");
}

TEST_F(ToolkitTest, AHintStandsInAnEmptyListUntilItIsTakenAway) {
    for (const char* hint : {"No mail", "No friends"}) ui::showHint(view, "listview_rows", hint);
    EXPECT_EQ(text("label_empty_hint"), "No friends");
    ui::showHint(view, "listview_rows", "");
    EXPECT_FALSE(sees("label_empty_hint"));
}

TEST_F(ToolkitTest, ADragChoosesAShareOfTheMaximumButNeverNothing) {
    struct Case {
        int maximum, draggedTo, number, percent;
    };

    // The share is cut to a whole number and raised to at least 1: 1% of 250 is 2.5 and gives 2,
    // while 0% of 10 gives 1 and moves the slider to 10%. Two billion times 50 does not fit an
    // int, so the product needs a wider type. With a maximum of 0 the number is 0 and the slider
    // stands at its end.
    for (const Case& one : {Case{10, 0, 1, 10}, {3, 0, 1, 33}, {1, 99, 1, 100}, {250, 1, 2, 1},
             {2'000'000'000, 50, 1'000'000'000, 50}, {0, 40, 0, 100}}) {
        UINavrelSlider::create(ui::find(view, "panel_select"), one.maximum);
        widget<Slider>("slider_num")->drag(one.draggedTo);
        EXPECT_EQ(text("label_num"), ui::numSegment(one.number));
        EXPECT_EQ(widget<Slider>("slider_num")->percent(), one.percent) << one.maximum;
    }
}

TEST_F(ToolkitTest, TheSlidersButtonsStopAtItsEnds) {
    std::vector<int> heard;
    const auto slider = UINavrelSlider::create(view, 2, [&](int number) { heard.push_back(number); });
    for (const char* button : {"button_plus", "button_minus", "button_minus"}) tap(button);
    slider->setEnableZero(true);
    for (const char* button : {"button_minus", "button_minus", "button_plus"}) tap(button);
    // Six taps make four reports. The third tap finds the number at 1 already and the fifth finds
    // it at 0, and a number that does not change is not reported.
    EXPECT_EQ(heard, (std::vector{2, 1, 0, 1}));

    // Numbers set from code are held to the maximum of 2 and reach no listener, so heard stays at
    // four.
    slider->setCurrentNumber(12);
    EXPECT_EQ(slider->getCurrentNumber(), 2);
    slider->setMaxPercent(1);
    slider->setMaxPercent(0);
    EXPECT_EQ(slider->getCurrentNumber(), 1);
    EXPECT_EQ(heard.size(), 4u);
}

TEST_F(ToolkitTest, TheQuantityDialogAnswersWithTheCountOnlyOnYes) {
    std::vector<int> answered;
    const auto ask = [&] {
        ui::askQuantity(
            *view, {"Deposit", {ThingKind::item, 21, 40}}, [&](int count) { answered.push_back(count); });
    };
    ask();
    tap("button_Slider_no");
    ask();
    drag("slider_provide", 50);
    // Half of 40 is 20 and the button adds one. The path picks the dialog's own button, as the
    // view beneath has a button_plus too.
    tap("panel_1/button_plus");
    EXPECT_EQ(text("label_dropitem_num"), "x 21");
    shot("quantity");
    tap("button_Slider_yes");
    EXPECT_EQ(answered, std::vector{21});
    EXPECT_FALSE(sees("slider_provide"));
}

// With a count of 0 a tap on yes must neither answer nor close the dialog.
TEST_F(ToolkitTest, OfNothingNoQuantityCanBeChosen) {
    ui::askQuantity(*view, {"Deposit", {ThingKind::item, 21, 0}}, [](int) { ADD_FAILURE(); });
    seconds(0.5);
    tapAt(centreOf(*widget("button_Slider_yes")));
    EXPECT_TRUE(sees("slider_provide"));
}

TEST_F(ToolkitTest, OnlyATapOnTheLinkItselfOpensItsThing) {
    const auto line = make<RichText>();
    line->setAnchor({});
    line->addText(
        "<html><a href='item:id=1&type=1'>A caravel</a> was built by Tom &amp; Co in Lisbon</html>", "", 24);
    ui::SetCallbackForRichText(line, *view);
    // The empty anchor puts the left end of the line at x 600, where the link begins. So 620 falls
    // on the link and 900 on the plain words after it.
    line->setPosition({600, 300});
    view->add(line);
    EXPECT_EQ(line->plainText(), "A caravel was built by Tom & Co in Lisbon");
    int opened = 0;
    hang(doors::openGoodInfo,
        [&](Node&, ThingKind kind, int id) { opened += kind == ThingKind::ship && id == 1; });
    tapAt({900, 312});
    EXPECT_EQ(opened, 0);
    tapAt({620, 312});
    EXPECT_EQ(opened, 1);
}

TEST_F(ToolkitTest, ALabelBecomesTheFirstLinkOfItsText) {
    auto* label = ui::find<Text>(view, "label_time");
    HtmlHref::SetTextByHtmlHrefString(
        label, R"(<html>Take <a href="item:2001:2">it</a><a href="ui:x"/></html>)");
    // A text without a link leaves the label as it was, so the string checked next is still that
    // of the first call. There only the first link has turned into underlined text, and the second
    // stands untouched.
    HtmlHref::SetTextByHtmlHrefString(label, "no element");
    EXPECT_EQ(label->string(), R"(<html>Take <u>it</u><a href="ui:x"/></html>)");
    tap("label_time");
    EXPECT_EQ(logged("itemId:2001, itemType:2"), 1);
}

}  // namespace
