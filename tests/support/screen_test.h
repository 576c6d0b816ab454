// The client with a player in front of it. Open a screen, tap, read, look at what was sent:
//
//     answers<wire::GetBankInfoResult>(R"({"coin": 10000})");
//     open<UIBank>();
//     tap("button_money_deposit");
//     EXPECT_EQ(text("label_silver_num_have"), "10,000");
//
// Widgets are given by name or path (host/desktop/finder.h); of several, the one nearest to the player
// counts. A window bears the name of its class. Text keys read as themselves.
#pragma once
#include "core/scene_tags.h"
#include "support/game_test.h"
#include "ui/framework/levels.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

class ScreenTest : public GameTest {
protected:
    // These return when the first replies are in. The second makes it the screen of that place.
    template <class Screen, class... Arguments>
    Screen& open(Arguments&&... arguments) {
        const RefPtr<Screen> screen = put<Screen>(std::forward<Arguments>(arguments)...);
        settle();
        return *screen;
    }

    template <class Screen>
    Screen& openAt(SCENE_TAG place) {
        const auto screen = make<Screen>();
        scene().add(screen, Level::page, layerTag(place));
        settle();
        return *screen;
    }

    IUIBase* openWindow(_E_WINDOWS id, const std::string& parameter = "");

    // With a real finger: a widget that is missing or covered fails the test. What was sent before is
    // forgotten, and the replies to what it sends are in afterwards.
    void tap(std::string_view widget);
    void press(std::string_view widget);      // the same, and waits until what it has opened stands still
    void tapDigits(std::string_view digits);  // "button_0" to "button_9"
    void type(std::string_view field, const std::string& text);
    void drag(std::string_view slider, int percent);
    void pressBack();

    static bool sees(std::string_view widget);
    static std::string text(std::string_view widget);  // without mark-up

    template <class T = Widget>
    static T* widget(std::string_view name) {
        return as<T>(shown(name));
    }

    // When the environment names a folder in NAVREL_SHOTS, the screen goes there as NAME.png.
    static void shot(const std::string& name);

private:
    static Node* shown(std::string_view name);
};
