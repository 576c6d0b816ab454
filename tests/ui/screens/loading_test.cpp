/*
 * Follows the player from one place to the next: the preload lists, the loading screen with its
 * tip and picture, and the tile map as a place to arrive at. load() makes a real change of scene
 * and counts its updates, while hold() freezes a loading screen so that its contents can be read.
 * The tile map is tested first as bare arithmetic and then by touch. A last test covers the tip
 * dialog.
 */
#include "core/doors/loading.h"

#include <set>

#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "data/static/records/start.h"
#include "engine/graphics/tilemap.h"
#include "engine/ui/controls.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/common/dialogs/tips.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/loading/preload_lists.h"
#include "ui/screens/tile_map/tile_map.h"

namespace {

// A tag with an empty preload list, which changeToSceneByTag() refuses.
constexpr SCENE_TAG NOWHERE = SCENE_TAG(14);

class LoadingTest : public ScreenTest {
protected:
    // The number of updates that the loading screen took.
    int load(SCENE_TAG place) {
        NRSceneLoader::changeToSceneByTag(place);
        frames();
        int count = 0;
        // The limit of 200 turns a loading screen that never ends into a wrong count instead of a
        // test that hangs.
        for (; scene().child("UISceneLoading") && count < 200; ++count) frames();
        return count;
    }

    // A loading screen that never gets done.
    RefPtr<Node> hold(SCENE_TAG place) {
        // Clears what an earlier round left, so that picture() and text() cannot find the widgets
        // of an older loading screen.
        scene().removeAll();
        const RefPtr<Node> screen = doors::sceneLoading(place, nullptr);
        // Stops the steps of loading but not timed actions, so a slideshow still runs on a held
        // screen.
        screen->stopUpdate();
        scene().add(screen);
        return screen;
    }

    static std::string picture() { return scene().find<Image>("image_picture")->picture(); }
};

TEST(PreloadLists, RepeatsCount) {
    // The second number counts entries and the third different files. Lists name files repeatedly,
    // as with 123 entries for 25 files, and those repeats must not be removed.
    const std::tuple<SCENE_TAG, size_t, size_t> cases[] = {{SCENE_TAG::city, 69, 58},
        {SCENE_TAG::guidedMarket, 123, 25}, {SCENE_TAG::bank, 9, 9}, {NOWHERE, 0, 0}};
    for (const auto& [place, entries, files] : cases) {
        const auto list = preloadList(place);
        EXPECT_EQ(list.size(), entries);
        EXPECT_EQ(std::set(list.begin(), list.end()).size(), files);
    }
    EXPECT_EQ(preloadList(SCENE_TAG::bank).back(), "login_ui/bank_720/loglist_personal_bg.png");
}

TEST_F(LoadingTest, ThePlaceComesAfterTheLastStepOfItsList) {
    EXPECT_EQ(load(SCENE_TAG::tileMap), 1 + (1 + 14) * 2);
    EXPECT_EQ(scene().child(layerTag(SCENE_TAG::tileMap))->name(), "UITileMap");

    EXPECT_FALSE(NRSceneLoader::changeToSceneByTag(NOWHERE));
    // Gets past the refusal above, so that loading starts for a place that has no screen. The
    // empty list is done after one update, and the failure is logged once.
    hang(doors::placeExists, [](SCENE_TAG) { return true; });  // but its screen cannot be made
    EXPECT_EQ(load(NOWHERE), 1);
    EXPECT_EQ(logged("preload layer is null."), 1);
}

TEST_F(LoadingTest, AScreenThatIsStillToComeKeepsItsListeners) {
    const auto next = make<Layer>();
    int touches = 0;
    listen(*next, {.began = [&](const Touch&) { return ++touches; }});
    // The layer is not in the scene yet, like a new screen during a change. If its listener were
    // dropped with the others, it would stay deaf once added.
    dropTouchListeners();
    scene().add(next);
    tapAt({10, 10});
    EXPECT_EQ(touches, 1);
}

TEST_F(LoadingTest, TheTipIsOfThePlaceOrGeneralAndElseFromTheOldTable) {
    clearRows<SDLoadingTips>();
    // A row for the place is not enough by itself: without a general row, of scene_id 1, the tip
    // still comes from the old texts.
    putRow(1, SDLoadingTips{.id = 1, .scene_id = 18, .tip = "own"});
    hold(SCENE_TAG::guidedCity);
    EXPECT_TRUE(text("label_tip").starts_with("TIP_LOADING_TEXT_"));

    putRow(2, SDLoadingTips{.id = 2, .scene_id = 1, .tip = "general"});
    putRow(3, SDLoadingTips{.id = 3, .scene_id = 2, .tip = "other"});
    std::set<std::string> seen;
    // The tip is drawn at random from the two that fit. If both are equally likely, the chance
    // that 40 rounds miss one is 2 in 2^40. The tip of scene 2 must not turn up.
    for (int round = 0; round < 40; ++round) {
        hold(SCENE_TAG::guidedCity);
        seen.insert(text("label_tip"));
        EXPECT_EQ(AccountData::getInstance().loadingContent, text("label_tip"));
    }
    EXPECT_EQ(seen, (std::set<std::string>{"own", "general"}));
}

TEST_F(LoadingTest, OnePictureIsKeptForTheLandscapeAndASlideshowStopsAtItsLast) {
    clearRows<SDLoadingPictures>();
    putRow(1, SDLoadingPictures{.id = 1, .scene_id = 1, .path = "one.jpg", .use_tips = 1});
    putRow(2, SDLoadingPictures{.id = 2, .scene_id = 7, .path = "first.jpg", .use_tips = 1});
    putRow(3, SDLoadingPictures{.id = 3, .scene_id = 7, .path = "last.jpg"});
    putRow(7, SDLoadingScenes{.id = 7, .type = 2});
    // No picture belongs to this place, so the one for scene 1 is taken.
    hold(SCENE_TAG::guidedCity);
    EXPECT_EQ(picture(), "one.jpg");

    const auto slideshow = hold(SCENE_TAG::bank);
    // The first picture stands for 30 seconds and gives way within the next. The last one does
    // without tips, so the label goes too, and no action remains that could start the round again.
    seconds(30);
    EXPECT_EQ(picture(), "first.jpg");
    EXPECT_TRUE(sees("label_tip"));
    seconds(1);
    EXPECT_EQ(picture(), "last.jpg");
    EXPECT_FALSE(sees("label_tip"));
    EXPECT_FALSE(slideshow->find("image_picture")->hasActions());

    // The slideshow has to go first, or picture() might find its image. The window then shows the
    // picture kept from the ordinary screen, which the slideshow has not replaced.
    slideshow->remove();
    ASSERT_TRUE(openWindow(_UI_LOADING_LANDSCAPE));
    EXPECT_EQ(picture(), "one.jpg");
}

TEST_F(LoadingTest, EveryPointLiesInTheTileThatIsDrawnThere) {
    const auto map = make<TileMap>("tiledmap/dungeon/demo.tmx");
    const TileGrid grid = {map->mapSize(), map->tileSize()};
    // Rows 4 and 5 try an even and an odd row, the other two tiles the corners. The offsets go
    // from the centre almost to the edge, where a wrong slope would pick a neighbour.
    for (const Tile tile : {Tile{3, 4}, Tile{3, 5}, Tile{0, 0}, Tile{15, 35}})
        for (const Point off : {Point{}, Point{60, 0}, Point{-60, 0}, Point{0, 30}, Point{-30, -15}})
            EXPECT_EQ(
                grid.tileAt(map->tileOrigin(tile.column, tile.row) + grid.tileSize.centre() + off), tile);
    // The outermost columns are 0 and 15. Among the rows 1 and 35 already count as border, while
    // column 1 in row 2 does not.
    for (const Tile border : {Tile{0, 9}, Tile{15, 9}, Tile{5, 1}, Tile{5, 35}})
        EXPECT_TRUE(grid.isBorder(border));
    EXPECT_FALSE(grid.isBorder({1, 2}));
}

TEST(TileWalk, TheFigureFacesThePush) {
    // The index is the direction: 0 pushes down the y axis, 2 down the x axis, 4 up the y axis and
    // 6 up the x axis. Zero and negative zero are the same push, but atan2 puts them at opposite
    // ends of its range, so both are tried for direction 2.
    const Point pushes[] = {{0, -1}, {-1, -1}, {-1, -0.f}, {-1, 1}, {0, 1}, {1, 1}, {1, 0}, {1, -1}};
    for (int direction = 0; direction < 8; ++direction)
        EXPECT_EQ(walkDirection(pushes[direction]), direction);
    EXPECT_EQ(walkDirection({-1, 0}), 2);
    EXPECT_FALSE(walkDirection({}));
}

TEST(TileWalk, TheFigureMovesOnlyWhileTheMapIsAtAnEnd) {
    WalkAxis axis = {.middle = 640, .mapAtStart = -64, .mapAtEnd = -200, .map = -100};
    // The first step would bring the map to -50, but it stops at -64 and the rest is lost. The
    // figure then walks to 590. A step of 60 takes it back to the middle at 640, not 650, and the
    // map waits for the next step to move to -164. At -200 the map stops again, and the figure
    // walks on to 650.
    const float steps[][3] = {{-50, -64, 640}, {-50, -64, 590}, {60, -64, 640}, {100, -164, 640},
        {100, -200, 640}, {10, -200, 650}};
    for (const auto& [distance, map, walker] : steps) {
        axis.walk(distance);
        EXPECT_EQ(axis.map, map);
        EXPECT_EQ(axis.walker, walker);
    }
}

TEST_F(LoadingTest, TheStickWalksTheFigureUpToAWall) {
    load(SCENE_TAG::tileMap);
    const Node *role = scene().find("role"), *map = role->parent()->child(100);
    // Either the figure or the map moves, so only the difference of the two tells how far the
    // figure has come.
    const auto place = [&] { return role->position().x - map->position().x; };
    const float start = place();
    touch(TouchPhase::began, {300, 200});
    touch(TouchPhase::moved, {500, 200});
    seconds(4);
    shot("tile_map");
    EXPECT_GT(place(), start + 200);
    // Four seconds of pushing must end at the wall, short of nine tiles of 128, which is 1152.
    EXPECT_LT(place(), 9 * 128);
    touch(TouchPhase::ended, {500, 200});
    EXPECT_FALSE(role->hasActions());

    tap("button_back");
    EXPECT_TRUE(scene().child("UISceneLoading"));
}

TEST_F(LoadingTest, TheViewCentresOnAPointAsFarAsTheMapReaches) {
    const auto place = put<UITileMap>();
    const Node* map = place->child(100);
    // From a view centre of 640 and 360 the map moves by 640 - 700.9 = -60.9, cut to -60, and by
    // 360 - 400 = -40. The second point lies outside the map, so the map stays at its origin.
    place->setViewPointCenter({700.9f, 400});
    EXPECT_EQ(map->position(), (Point{-60, -40}));
    place->setViewPointCenter({-5, -5});
    EXPECT_EQ(map->position(), Point{});
}

TEST_F(LoadingTest, ATipClosesBeforeItsActionAndItsBareNoEndsTheProgram) {
    const auto notice = UITips::createTip("Hello", UITips::Buttons::one);
    bool closedFirst = false;
    // The dialog must already have left its parent when the action runs, so that an action may
    // open another one in its place.
    notice->m_positiveAction = [&] { closedFirst = !notice->parent(); };
    scene().add(notice);
    EXPECT_FALSE(sees("button_negative"));
    tap("button_positive");
    EXPECT_TRUE(closedFirst);
    EXPECT_FALSE(app().isQuitting());

    const auto question = UITips::createTip("Go on?", UITips::Buttons::two);
    question->setPositiveText("Stay");
    question->setNegativeText("Quit");
    scene().add(question);
    EXPECT_EQ(text("button_positive") + text("button_negative"), "StayQuit");
    // No negative action was set, and in that case the button quits the program.
    tap("button_negative");
    EXPECT_TRUE(app().isQuitting());
}

}  // namespace
