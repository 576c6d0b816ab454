/*
 * Checks scrolling lists and tables by their offsets, which are negative while the top is shown
 * and zero at the bottom. The list tests fill a view of 200 x 300 with rows, drag or tap it and
 * compare positions worked out by hand. The table tests make the fixture itself the source of the
 * cells, so it records which rows were asked for, tapped and scrolled. Both begin with a view
 * already put on the scene, and time or frames must pass where a movement or a removal has to
 * finish.
 */
#include "engine/ui/table.h"
#include "support/engine_test.h"

namespace {

// A button, so that a row can take touches itself. It hands out a reference, because nothing else
// owns the row until it is added.
RefPtr<Widget> row(Size size, const char* name = "row") {
    const RefPtr<Button> made = make<Button>();
    made->setSize(size);
    made->setName(name);
    return made;
}

// A list of 200 x 300 in the lower left corner of the window.
class ListTest : public EngineTest {
protected:
    ListTest() { list->setSize({200, 300}); }

    void fill(int rows) {
        for (int i = 0; i < rows; ++i) list->append(row({200, 100}));
    }

    // Leaves out moved, since their number depends on the steps of a drag and not on what is
    // tested.
    void watch(Widget& widget) {
        widget.onTouch([this](Widget&, TouchPhase phase) {
            if (phase != TouchPhase::moved) phases.push_back(phase);
        });
    }

    const RefPtr<List> list = put<List>();
    std::vector<TouchPhase> phases;
};

TEST_F(ListTest, OffsetsRunFromTheFirstItemToZeroAndHiddenItemsKeepTheirPlace) {
    fill(2);
    // Two rows are 200 high, but the inner size is never less than the view. They hang from the
    // top, so the first has its centre at 300 - 50.
    EXPECT_EQ(list->innerSize(), (Size{200, 300}));
    EXPECT_EQ(centreOf(*list->item(0)), (Point{100, 250}));

    fill(3);
    list->setGap(10);
    list->item(0)->setVisible(false);
    // Five rows and four gaps make 5 * 100 + 4 * 10 = 540. The hidden first row still counts: the
    // centre of the second is 300 - 100 - 10 - 50 = 140.
    EXPECT_EQ(list->innerY(), 300 - 540);
    EXPECT_EQ(centreOf(*list->item(1)), (Point{100, 140}));
    list->jumpToPercent(0, 50);
    EXPECT_EQ(list->innerY(), -120);

    // The last row grows by 60. As offsets count from the bottom, -120 has to become -180 to keep
    // the same rows in view.
    list->item(4)->setSize({200, 160});
    EXPECT_EQ(list->innerY(), -180) << "what is shown stays when the list grows below";
    list->scrollTo(Edge::bottom, 0.2);
    seconds(0.25);
    EXPECT_EQ(list->innerY(), 0);
    list->clear();
    EXPECT_EQ(list->offset(), Point{});
}

TEST_F(ListTest, ItemsAreChildrenInTheirOrderAndAHeldOneComesBack) {
    list->append(row({200, 100}, "last"));
    list->insert(0, row({200, 100}, "first"));
    // Added by add() and not by append(), the badge is a child but no item. It is not counted, it
    // is cloned along, and it is still there after clear().
    list->add(row({10, 10}, "badge"));
    EXPECT_EQ(list->children().front()->name(), "first");
    EXPECT_EQ(list->lookUp("last"), list->item(1));
    const RefPtr<List> copy = as<List>(list->clone());
    EXPECT_EQ(copy->count(), 2);
    EXPECT_TRUE(copy->child("badge"));

    list->item(0)->remove();
    // Neither an index past the end nor an item of another list removes anything, so "last" is
    // still there to be held.
    list->remove(5);
    list->remove(copy->item(0));
    const RefPtr<Widget> held = list->item(0);
    list->clear();
    list->removeLast();
    // Lets the frame of the removal pass before the held row is put back.
    frames(2);
    list->append(held->clone());
    list->append(held);
    // Appending an item the list already has adds no second entry: the clone stays at 0, the held
    // row at 1.
    list->append(held);
    EXPECT_EQ(list->count(), 2);
    EXPECT_EQ(list->indexOf(held), 1);
    EXPECT_EQ(copy->count(), 2);
    EXPECT_TRUE(list->child("badge"));
}

TEST_F(ListTest, AWindowIsAsHighAsTheRowsOfItsListAndNoHigherThanAtFirst) {
    const RefPtr<Panel> window = put<Panel>(), well = make<Panel>();
    const RefPtr<Widget> title = row({200, 40}), close = row({200, 40});
    window->setSize({200, 400});
    well->setSize({200, 300});
    well->setY(50);
    title->setPosition({100, 370});
    close->setPosition({100, 25});
    window->add(well);
    window->add(title);
    window->add(close);
    well->add(list);
    // From here the list sets the height of the well and the window around it, with 300 as the
    // most it may take.
    list->fitWindow();

    const auto expectHeight = [&](float rows) {
        EXPECT_EQ(list->size().height, rows);
        EXPECT_EQ(well->size().height, rows);
        EXPECT_EQ(window->size().height, rows + 100);
        // The title starts 30 below the top of a window of 400 and keeps that distance: rows + 100
        // - 30. The close button keeps its distance from the bottom instead.
        EXPECT_EQ(title->position().y, rows + 70);
        EXPECT_EQ(close->position().y, 25);
    };
    fill(1);
    expectHeight(100);
    fill(1);
    list->item(0)->setSize({200, 60});
    expectHeight(160);
    // Five rows would need 60 + 4 * 100 = 460, more than the 300 of the start.
    fill(3);
    expectHeight(300);
    while (list->count() > 2) list->removeLast();
    expectHeight(160);
    fill(1);
    list->clear();
    // An empty list goes back to its full height and does not shrink to nothing.
    expectHeight(300);
}

TEST_F(ListTest, ATapReachesTheButtonAndADragCancelsIt) {
    using enum TouchPhase;
    fill(2);
    watch(*list->item(1));
    // Both ends lie in the second row, which spans 100 to 200. With 200 of rows in a view of 300
    // nothing can scroll, so the button sees a plain press and release.
    dragFrom({100, 130}, {100, 170});
    EXPECT_EQ(std::exchange(phases, {}), (std::vector{began, ended})) << "nothing to scroll";

    fill(4);
    tapAt({100, 150});
    // Still within the same button, but six rows can scroll, so the list takes the drag and
    // cancels it. The offset starts at 300 - 600 = -300 and moves by the 60 of the drag or more.
    dragFrom({100, 130}, {100, 190});
    EXPECT_EQ(phases, (std::vector{began, ended, began, cancelled}));
    EXPECT_GE(list->innerY(), -240);
}

TEST_F(ListTest, TheInnermostViewThatScrollsThatWayTakesTheDragAndSlidersKeepTheirs) {
    const RefPtr<List> shelf = make<List>(Direction::horizontal);
    shelf->setSize({200, 100});
    for (int i = 0; i < 5; ++i) shelf->append(row({100, 100}));
    const RefPtr<Slider> slider = make<Slider>();
    list->append(shelf);
    list->append(slider);
    fill(5);
    const float top = list->innerY();

    // 60 sideways and 2 up, so the shelf takes it, though the list around it could scroll upwards.
    dragFrom({150, 250}, {90, 252});
    EXPECT_LE(shelf->offset().x, -60);
    // Goes further up than sideways, and still the slider keeps it: it ends at x 100, half of the
    // way, and the list stays where it was.
    dragFrom({20, 190}, {100, 290});
    EXPECT_EQ(slider->percent(), 50);
    EXPECT_EQ(list->innerY(), top);
    // Starts on the shelf, which cannot scroll upwards, so the list takes it.
    dragFrom({100, 210}, {102, 290});
    EXPECT_GE(list->innerY(), top + 80);
}

TEST_F(ListTest, AnEdgeIsToldOnceAndABounceComesBack) {
    fill(4);
    int bottoms = 0;
    list->onScroll([&](ScrollView&, ScrollEvent event) { bottoms += event == ScrollEvent::bottomReached; });
    for (const bool bounce : {false, true}) {
        list->setBounce(bounce);
        list->jumpTo(Edge::top);
        // Four rows leave 100 to scroll, and the drag goes 270. With bounce the list runs past
        // zero and comes back within the two seconds; without it, it stops at zero.
        dragFrom({100, 20}, {100, 290}, 12);
        EXPECT_EQ(list->innerY() > 0, bounce);
        seconds(2);
        EXPECT_EQ(list->innerY(), 0);
        // Emptied in each pass, so the way back from the bounce must not tell the edge a second
        // time.
        EXPECT_EQ(std::exchange(bottoms, 0), 1);
    }
}

TEST_F(ListTest, SwitchingTouchOffEndsADrag) {
    fill(10);
    touch(TouchPhase::began, {100, 20});
    touch(TouchPhase::moved, {100, 60});
    list->setTouchable(false);
    touch(TouchPhase::moved, {100, 200});
    touch(TouchPhase::ended, {100, 200});
    seconds(1);
    // Ten rows start at 300 - 1000 = -700 and the first move adds 40. Neither the later moves nor
    // a remaining speed may change that.
    EXPECT_EQ(list->innerY(), -660);
}

// Rows of 50 in a table of 200 x 300.
class TableTest : public EngineTest, public TableSource {
protected:
    TableTest() { table->setSource(this); }

    int numberOfCellsInTableView(Table&) override { return rows; }

    Size tableCellSizeForIndex(Table&, int) override { return {200, 50}; }

    RefPtr<TableCell> tableCellAtIndex(Table& asking, int index) override {
        built.push_back(index);
        asking.offset();  // sources do call back
        // May come back empty, when there is no cell to use again.
        RefPtr<TableCell> cell = asking.reusableCell();
        if (!cell) cell = make<TableCell>();
        // A cell used again still has its button; adding another would pile them up.
        if (!cell->content()) cell->add(row({80, 50}));
        // The button covers x from 0 to 80 and leaves the rest of the row free for taps on the row
        // itself.
        cell->content()->setPosition({40, 25});
        cell->setTag(index);
        return cell;
    }

    void scrollViewDidScroll(Table&) override { ++scrolls; }

    void tableCellTouched(Table&, TableCell& cell) override { tapped.push_back(cell.row()); }

    const RefPtr<Table> table = put<Table>(Size{200, 300});
    int rows = 1000, scrolls = 0;
    std::vector<int> built, tapped;
};

TEST_F(TableTest, AReloadShowsTheTopAndGivesOneScrolledEmptyOrNot) {
    for (const int count : {1000, 1000, 2, 0, -4}) {
        rows = count;
        scrolls = 0;
        table->reload();
        frames();
        EXPECT_EQ(scrolls, 1) << count;
        // 1000 rows give 300 - 50000 = -49700. Two rows would give 200, which is cut to 0, and
        // they still hang from the top. A negative count is treated as none.
        EXPECT_EQ(table->offset().y, std::min(300 - 50 * count, 0));
        EXPECT_EQ(table->childCount(), std::clamp(count, 0, 6));
        EXPECT_TRUE(count <= 0 || table->cell(0)->worldPosition() == (Point{0, 250}));
        // Leaves the top, so the next reload has to bring it back by itself.
        table->jumpTo(Edge::bottom);
    }
}

TEST_F(TableTest, OnlyRowsInViewAreBuilt) {
    ASSERT_TRUE(table->cell(0)) << "reading a cell asks the source";
    const TableCell* firstCell = table->cell(0);
    built.clear();
    table->setOffset({0, -25});
    // The view now shows 25 to 325 from the bottom. Row 999 spans 0 to 50 and row 993 spans 300 to
    // 350, so seven rows are at least partly in view.
    EXPECT_EQ(built, (std::vector{993, 994, 995, 996, 997, 998, 999}));
    EXPECT_FALSE(table->cell(0));
    EXPECT_EQ(firstCell->parent(), table.get()) << "it is used again";
}

TEST_F(TableTest, ARowIsTappedWhereNoButtonTakesTheTouchAndADragOutlastsAReload) {
    // Row 1 spans y from 200 to 250. At x 150 the row itself is tapped, at x 40 its button takes
    // the touch.
    tapAt({150, 225});
    tapAt({40, 225});
    EXPECT_EQ(tapped, std::vector{1});

    touch(TouchPhase::began, {150, 20});
    touch(TouchPhase::moved, {150, 100});
    table->reload();
    touch(TouchPhase::moved, {150, 130});
    // The reload went back to the top in the middle of the drag. The next move counts from there,
    // so just its 30 are added.
    EXPECT_NEAR(table->offset().y, 300 - 50'000 + 30, 0.1);
    touch(TouchPhase::ended, {150, 130});
    EXPECT_EQ(tapped.size(), 1u);
}

TEST_F(TableTest, ItOutlivesAScreenThatWasItsSource) {
    struct Screen : Node, TableSource {
        int numberOfCellsInTableView(Table&) override { return 50; }

        Size tableCellSizeForIndex(Table&, int) override { return {200, 50}; }

        RefPtr<TableCell> tableCellAtIndex(Table&, int) override { return make<TableCell>(); }
    };

    // The only reference ends with this statement, so the table outlives its source and must show
    // nothing, although the source would have offered 50 rows.
    table->setSource(make<Screen>());
    table->reload();
    frames(2);
    table->jumpTo(Edge::bottom);
    table->reload();
    EXPECT_EQ(table->childCount(), 0);
}

}  // namespace
