/*
 * Takes the game through one whole life: start, login, background and back, and its end. The steps
 * build on each other through the shared global state, so their order matters.
 */
#include "app/application.h"

#include "core/app_helper.h"
#include "core/doors/session.h"
#include "core/events.h"
#include "core/global_state.h"
#include "core/scene_tags.h"
#include "support/engine_test.h"
#include "ui/framework/audio.h"

namespace {

using Launch = EngineTest;

TEST_F(Launch, LeadsToTheLoginRestsInTheBackgroundAndLeavesNothingBehind) {
    app().reset();
    auto game = createGame();
    ASSERT_TRUE(app().start(*game));
    frames(2);
    EXPECT_TRUE(app().scene());
    EXPECT_EQ(currentPlace(), SCENE_TAG::login);
    EXPECT_EQ(globalState().getLoginState(), E_G_LOGIN_STATE::loggedOut);
    EXPECT_EQ(AppHelper::lastSceneAlive(), 0);

    // Without music playing, the check that the background silences it would prove nothing.
    audio().vplayMusicByType(Music::start);
    game->toBackground();
    EXPECT_TRUE(globalState().getAppBackGround());
    EXPECT_FALSE(audio().isPlayingBGMusic());
    game->toForeground();
    EXPECT_FALSE(globalState().getAppBackGround());
    EXPECT_TRUE(audio().isPlayingBGMusic());
    // No frames run between this event and the end of the game.
    NREventManager::PushEvent(EVT_LOW_MEMORY);

    game.reset();
    EXPECT_FALSE(NRGlobalState::exists() || NRAudioManager::exists());
    // Frames must still run with the game gone.
    frames();
}

}  // namespace
