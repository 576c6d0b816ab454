/*
 * Checks services that the whole game shares: events, tickers, the clock, unused textures, the
 * login state and a few helpers. Handlers and tickers may add, remove or destroy others while a
 * round of calls is under way, and the tests fix what happens then: whoever has left is not
 * called, and whoever joins waits for the next round. Many tests collect the calls in one string,
 * so that order and number are checked together.
 */
#include <gtest/gtest.h>

#include <optional>

#include "core/app_helper.h"
#include "core/doors/session.h"
#include "core/events.h"
#include "core/global_state.h"
#include "core/platform/utils.h"
#include "core/texture_manager.h"
#include "core/ticker.h"
#include "data/global_config.h"
#include "engine/graphics/textures.h"
#include "net/analytics.h"
#include "support/game_test.h"

namespace {

using Services = GameTest;
using Bus = NREventManager;

// Wraps a function as a ticker. It takes part in the frames from its construction to its
// destruction, so a test only has to make or reset one.
struct Ticker : NRGlobalTicker {
    std::function<void()> call;

    explicit Ticker(std::function<void()> call) : call(std::move(call)) {}

    void Tick(float) override { call(); }
};

TEST_F(Services, APushReachesWhoTakesItsValueAndWhoDoesNotOnceEach) {
    constexpr Event<int> COUNTED{"counted"};
    NRBasicObject owner;
    std::string heard;
    Bus::RegEvent1(
        COUNTED, [&](int number) { heard += std::to_string(number); }, &owner);
    Bus::RegEvent0(
        COUNTED, [&] { heard += "."; }, &owner);
    // An owner may have one handler with the value and one without for the same event, but a
    // second without it is not taken.
    Bus::RegEvent0(
        COUNTED, [&] { heard += "twice"; }, &owner);
    Bus::PushEvent(COUNTED, 1);
    Bus::PushEvent(COUNTED, 2);
    EXPECT_EQ(heard, "1.2.");
}

TEST_F(Services, APushSkipsWhoLeavesOrJoinsWhileItIsUnderWay) {
    constexpr Event<> SHUFFLED{"shuffled"};
    NRBasicObject first, last, newcomer;
    // The optional lets a handler destroy this owner in the middle of a push.
    std::optional<NRBasicObject> doomed(std::in_place);
    std::string heard;
    const auto reshuffle = [&] {
        Bus::UnRegEvent(SHUFFLED, &first);
        doomed.reset();
        Bus::RegEvent0(
            SHUFFLED, [&] { heard += "new "; }, &newcomer);
        heard += "first ";
    };
    Bus::RegEvent0(SHUFFLED, reshuffle, &first);
    Bus::RegEvent0(
        SHUFFLED, [&] { heard += "doomed "; }, &*doomed);
    Bus::RegEvent0(
        SHUFFLED, [&] { heard += "ownerless "; }, nullptr);
    Bus::RegEvent0(
        SHUFFLED, [&] { heard += "last "; }, &last);

    // In the first push first removes itself and destroys doomed, so only last is still called;
    // the newcomer has joined too late. The second push reaches last and then the newcomer. The
    // handler without an owner is not heard in either.
    Bus::PushEvent(SHUFFLED);
    Bus::PushEvent(SHUFFLED);
    EXPECT_EQ(heard, "first last last new ");
}

TEST_F(Services, TickersMayMakeAndEndEachOtherDuringAFrame) {
    std::string order;
    std::optional<Ticker> first, doomed, last, late;
    first.emplace([&] {
        order += "a";
        doomed.reset();
        // Made and destroyed within one call, so it must not tick.
        Ticker passing([&] { order += "?"; });
        // Made in the first frame but called from the second on: the frames give "ac" and then
        // "acd".
        if (!late) late.emplace([&] { order += "d"; });
    });
    doomed.emplace([&] { order += "b"; });
    last.emplace([&] { order += "c"; });
    frames(2);
    EXPECT_EQ(order, "acacd");
}

TEST_F(Services, TickersReadTheClockOfTheFrameBeforeAndItKeepsItsPrecision) {
    double seen = -1;
    Ticker reader([&] { seen = AppHelper::time(); });
    // Tickers run before the clock moves on, so the reader still sees 0 after this step of a
    // million seconds.
    app().step(1e6);
    EXPECT_EQ(seen, 0);
    // Near a million a float moves in steps of 1/16, so sixty additions of 1/60 would be lost. The
    // test passes only if the clock adds in double.
    frames(60);
    EXPECT_NEAR(AppHelper::time(), 1e6 + 1, 1e-6);
    EXPECT_EQ(AppHelper::frameCount(), 61);
}

TEST_F(Services, TheTextureManagerDropsWhatIsUnusedAfterAHundredFramesOfWork) {
    const RefPtr<Texture> held = textures().load("res/country_icon/flag_1.png");
    // From here on only the cache knows the second flag, while held keeps the first in use.
    ASSERT_TRUE(held && textures().load("res/country_icon/flag_2.png"));
    NRTextureManager manager;
    // A hundred frames are not yet enough to drop the texture, and the five while the manager is
    // stopped do not count. The first frame after the restart tips the balance.
    frames(100);
    manager.stopTextureManage();
    frames(5);
    EXPECT_TRUE(textures().find("res/country_icon/flag_2.png"));

    manager.startTextureManage();
    frames();
    EXPECT_FALSE(textures().find("res/country_icon/flag_2.png"));
    EXPECT_EQ(textures().find("res/country_icon/flag_1.png"), held);
}

TEST_F(Services, ALogoutIsAnnouncedOnceAndBeforeTheServicesForget) {
    struct Forgetful : SingletonBase {
        int cleared = 0;

        void OnLogoutClear() override { ++cleared; }
    } service;

    NRBasicObject screen;
    // Whoever hears the logout can still read the services, as they are cleared only afterwards.
    Bus::RegEvent0(
        EVT_LOGOUT, [&] { EXPECT_EQ(service.cleared, 0); }, &screen);
    { Forgetful gone; }
    NRGlobalConfig::AppendConfig("max_notes", 3);

    // The error itself causes the logout. Setting loggedOut then changes nothing, nor does the
    // second loggedIn, so one logout and one login are pushed. The service that was destroyed
    // above must not be called.
    Bus::PushEvent(EVT_NET_ERROR);
    globalState().setLoginState(E_G_LOGIN_STATE::loggedOut);
    globalState().setLoginState(E_G_LOGIN_STATE::loggedIn);
    globalState().setLoginState(E_G_LOGIN_STATE::loggedIn);

    // The logout is pushed from within the error, before the record hears of that.
    EXPECT_EQ(events(), (std::vector<EventName>{EVT_NET_ERROR, EVT_LOGOUT, EVT_LOGIN}));
    EXPECT_EQ(service.cleared, 1);
    // A logout leaves the global configuration as it was.
    EXPECT_EQ(NRGlobalConfig::GetConfigValue("max_notes"), 3);
}

TEST_F(Services, TheMarkOfTheInvitationTurnsOverEachTime) {
    for (const bool isShown : {false, true, false}) {
        EXPECT_EQ(NRAnalyster::CheckIsFirstTimeShowFBInvite(), isShown);
        NRAnalyster::ModifyIsFirstTimeShowFBInvite();
    }
}

TEST_F(Services, APlainTextGetsItsFontAndCannotLeaveIt) {
    // The text is escaped before it is wrapped, so a closing tag inside it is shown as text and
    // does not end the font.
    const std::pair<const char*, const char*> cases[] = {
        {"Hi", "<font size='20' color='#FF0000'>Hi</font>"},
        {"</font>", "<font size='20' color='#FF0000'>&lt;/font&gt;</font>"},
    };
    for (const auto& [text, marked] : cases)
        EXPECT_EQ(Utils::makeTextWithFontSizeAndColor(text, 20, "#FF0000"), marked);
}

TEST_F(Services, ADesktopTellsItsHeapAndAsksForNoBackServer) {
    const Utils::HeapFigures heap = Utils::FetchMemSize();
    EXPECT_GE(heap.peak, heap.inUse);
    EXPECT_FALSE(Utils::shouldUseBackServer());
}

}  // namespace
