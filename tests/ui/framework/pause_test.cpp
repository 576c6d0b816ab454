/*
 * Checks the menu behind the back key and the pause window opened by its id: what they hold while
 * open, when they must not open, and how they log out or quit. Music, voyage and battle are held
 * on opening and let go on closing. The game is reached through doors, which the tests hang or
 * watch.
 */
#include "ui/framework/pause.h"

#include "core/doors/battle.h"
#include "core/doors/login.h"
#include "core/doors/nation_war.h"
#include "core/doors/sea.h"
#include "core/doors/session.h"
#include "engine/audio/mixer.h"
#include "net/protocol.h"
#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "ui/framework/audio.h"
#include "wire/login.h"

namespace {

class PauseTest : public ScreenTest {
protected:
    PlainScreen& city = PlainScreen::at(SCENE_TAG::city);

    // With a login reply present somebody counts as logged in, which makes the menu's button_4
    // usable.
    static void keepLoginReply() {
        const auto reply = wire::fresh<wire::EmailLoginResult>();
        protocol().loginReply = wire::copy(reply);
    }
};

TEST_F(PauseTest, TheBackKeyOpensOneMenuThatHoldsTheMusic) {
    audio().vplayBGMusic("port.mp3");
    pressBack();
    // The second press must not add another menu: a single tap on button_1 has to remove it and
    // let the music go on.
    pressBack();
    EXPECT_FALSE(mixer().playing());
    EXPECT_FALSE(widget("button_2")->touchable()) << "nobody is logged in";
    EXPECT_FALSE(widget("button_4")->touchable());
    tap("button_1");
    EXPECT_FALSE(sees("button_1"));
    EXPECT_TRUE(mixer().playing());

    pressBack();
    tap("button_3");
    EXPECT_TRUE(app().isQuitting());
}

TEST_F(PauseTest, VoyageAndBattleAreHeldWhileTheMenuIsOpen) {
    Holdable voyage, battle;
    // Each door returns a hold on a local object; the menu keeps it and gives it up when it
    // closes.
    hang(doors::holdVoyage, [&] { return voyage.hold(); });
    hang(doors::holdBattle, [&] { return battle.hold(); });
    pressBack();
    EXPECT_TRUE(voyage.isHeld() && battle.isHeld());
    tap("button_1");
    EXPECT_FALSE(voyage.isHeld() || battle.isHeld());
}

TEST_F(PauseTest, ExplorationMazeAndWarKeepTheMenuShut) {
    // Each obstacle is taken away before the next is set up, so every press meets just one. A menu
    // opened by any of them would still be seen at the end, and only the nation war asks about
    // retreat.
    hang(doors::isExploring, [] { return true; });
    pressBack();
    hang(doors::isExploring, [] { return false; });
    city.setTag(layerTag(SCENE_TAG::landWarrior));
    pressBack();
    city.setTag(layerTag(SCENE_TAG::city));
    const auto& questions = watch(doors::askToRetreat);
    PlainScreen::at(SCENE_TAG::nationWar).setName(NATION_WAR_LAYER_NAME);
    pressBack();
    EXPECT_EQ(questions.size(), 1u);
    EXPECT_FALSE(sees("button_1"));
}

TEST_F(PauseTest, LoggingOutAsksFirstAndForgetsThePassword) {
    keepLoginReply();
    ProtocolThread::setHasValidEmailAndPassword(true);
    audio().vplayBGMusic("port.mp3");
    pressBack();
    tap("button_4");
    // After "no" the session and the menu both remain, so button_4 can be tapped again.
    tap("button_confirm_no");
    EXPECT_TRUE(netContext().session);

    tap("button_4");
    tap("button_confirm_yes");
    frames(2);
    EXPECT_TRUE(pushed(EVT_LOGOUT));
    EXPECT_FALSE(netContext().session);
    EXPECT_FALSE(ProtocolThread::hasValidEmailAndPassword());
    EXPECT_TRUE(askedFor(_UI_SPLASH));

    // Logging out has to forget the current track as well, or the same file would count as already
    // playing and stay silent.
    audio().vplayBGMusic("port.mp3");
    EXPECT_TRUE(mixer().playing()) << "back in the same port";
}

TEST_F(PauseTest, TheWindowLogsOutWithItsThirdButton) {
    showRealTexts();
    openWindow(_UI_NEW_PAUSE);
    shot("new_pause");
    tap("button_2");
    EXPECT_FALSE(sees("UINewPause"));
    openWindow(_UI_NEW_PAUSE);
    // In this window button_3 logs out, whereas in the back key's menu it quits.
    tap("button_3");
    EXPECT_FALSE(netContext().session);
    EXPECT_FALSE(app().isQuitting());
}

}  // namespace
