/*
 * Checks how one scene gives way to another. A change is asked for through NRSceneManager,
 * NRSceneLoader or AppHelper, and frames() then lets the application run before the result is
 * compared. The fixture notes the window ids that the UI manager reports, while the doors answer
 * for places and loading scenes, so that the order of windows, the pushed events and the current
 * place tell what happened.
 */
#include "core/app_helper.h"
#include "core/doors/loading.h"
#include "core/doors/login.h"
#include "core/doors/maze_scene.h"
#include "core/doors/session.h"
#include "core/events.h"
#include "core/global_state.h"
#include "core/shared_context.h"
#include "engine/input/keys.h"
#include "support/game_test.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene.h"
#include "ui/scenes/scene_loader.h"
#include "ui/scenes/scene_manager.h"
#include "ui/screens/maze/windows.h"

namespace {

class Scenes : public GameTest {
protected:
    std::vector<_E_WINDOWS> windows;

    Scenes() {
        UIManager::getInstance().watcher = [this](
                                               _E_WINDOWS id, const std::string&) { windows.push_back(id); };
        hang(doors::placeExists, [](SCENE_TAG) { return true; });
        hang(doors::sceneLoading, [](SCENE_TAG, const auto&) { return make<Node>(); });
    }

    int opened(_E_WINDOWS id) const { return std::ranges::count(windows, id); }
};

TEST_F(Scenes, TheLoginLogsOutAndNothingLeadsPastIt) {
    NRSceneManager::setNextScene(SCENE_TAG::login, true);
    // The bank is asked for before a frame has run, yet the login has to win: the place stays
    // login and no window but the splash opens.
    NRSceneLoader::changeToSceneByTag(SCENE_TAG::bank);
    frames();
    EXPECT_EQ(currentPlace(), SCENE_TAG::login);
    EXPECT_EQ(windows, std::vector{_UI_SPLASH});
    EXPECT_EQ(pushed(EVT_LOGOUT), 1);
    EXPECT_FALSE(netContext().session);

    NRSceneManager::setNextScene(SCENE_TAG::login);
    frames();
    EXPECT_EQ(opened(_UI_SPLASH), 2) << "it begins anew";
}

TEST_F(Scenes, TheMazeComesAfterTheLandscapeAndStopsWhenTheLoaderLeavesIt) {
    const auto& entries = watch(doors::enterMazeLevel);
    const auto& ticks = watch(doors::tickMaze);
    const auto& exits = watch(doors::exitMazeLevel);

    // The first frames() gets as far as the loading window, where the place is still none. The
    // second one arrives.
    NRSceneManager::setNextScene(SCENE_TAG::landWarrior, true);
    frames();
    EXPECT_EQ(currentPlace(), SCENE_TAG::none);
    frames();
    EXPECT_EQ(currentPlace(), SCENE_TAG::landWarrior);
    feedKey(Key::enter);
    feedKey(Key::back);
    frames();
    EXPECT_EQ(
        windows, (std::vector{_UI_LOADING_LANDSCAPE, _UI_LANDWARRIOR, _UI_LANDWARRIOR_PAUSE, _UI_LW_TIP}));
    EXPECT_EQ(ticks.size(), 1u);

    NRSceneManager::setNextScene(SCENE_TAG::landWarrior);
    // Two frames bring two ticks, from 1 to 3, so the second entry costs no frame without a tick.
    frames(2);
    EXPECT_EQ(entries.size(), 2u);
    EXPECT_EQ(exits.size(), 1u);
    EXPECT_EQ(ticks.size(), 3u) << "a maze that is entered again goes on";

    NRSceneLoader::changeToSceneByTag(SCENE_TAG::resumeAtSea);
    frames();
    // Leaving allows one last tick, from 3 to 4. The key then finds no maze, and the pause window
    // stays at one opening.
    feedKey(Key::back);
    frames(5);
    EXPECT_EQ(exits.size(), 2u);
    EXPECT_EQ(ticks.size(), 4u);
    EXPECT_EQ(opened(_UI_LANDWARRIOR_PAUSE), 1);
}

TEST_F(Scenes, TheLoaderWarnsWhileTheOldSceneRuns) {
    // The reference keeps the old scene alive, so its address cannot be given to the new one and
    // spoil the comparisons.
    const RefPtr<Scene> old = app().scene();
    SCENE_TAG loaded{};
    hang(doors::sceneLoading, [&](SCENE_TAG place, const auto&) {
        loaded = place;
        return make<Node>();
    });
    NRBasicObject trade;
    // The check sits in the listener because it must hold at the moment of the warning, not after
    // the change.
    NREventManager::RegEvent0(
        EVT_SCENE_WILL_CHANGE, [&] { EXPECT_EQ(app().scene(), old); }, &trade);
    frames(30);

    AppHelper::ReplaceWithScene(nullptr);
    NRSceneLoader::changeToSceneByTag(SCENE_TAG::bank);
    frames();
    EXPECT_EQ(pushed(EVT_SCENE_WILL_CHANGE), 1);
    EXPECT_EQ(loaded, SCENE_TAG::bank);
    // Thirty frames at a sixtieth of a second make half a second.
    EXPECT_NEAR(AppHelper::lastSceneAlive(), 0.5, 1e-6);
    EXPECT_NE(app().scene(), old);
}

TEST_F(Scenes, AFirstSceneComesWithoutAWarning) {
    frames(30);
    AppHelper::ReplaceWithScene(make<Scene>());
    frames();
    // Without a time above zero here, the zero below would prove nothing.
    ASSERT_GT(AppHelper::lastSceneAlive(), 0);

    const auto first = make<Scene>();
    AppHelper::RunWithWithScene(first);
    frames();
    EXPECT_EQ(app().scene(), first.get());
    EXPECT_EQ(AppHelper::lastSceneAlive(), 0);
    // The one warning belongs to ReplaceWithScene; running a first scene adds none.
    EXPECT_EQ(pushed(EVT_SCENE_WILL_CHANGE), 1);
}

TEST_F(Scenes, TheReferenceRootCountsOnlyWhileItIsInTheTree) {
    Node* screen = put();
    NRScene::SetSceneRootRefNode(screen);
    // Unsetting a node that is not the current reference leaves the current one in place.
    NRScene::UnSetSceneRootRefNode(put());
    EXPECT_EQ(NRScene::curSceneRootNode(), screen);
    EXPECT_EQ(NRScene::curSceneRootNode(false), &scene());

    // Nobody unsets the node here. Its removal from the tree is enough to fall back to the scene.
    screen->remove();
    frames();
    EXPECT_EQ(NRScene::curSceneRootNode(), &scene());
}

}  // namespace
