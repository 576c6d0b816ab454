/*
 * Carries out what a player would do on a screen and reads back what is shown. Names are looked up
 * through the finder, and a touch goes to the point it aims at. Most actions end in settle(), so a
 * test can check the outcome on its next line.
 */
#include "support/screen_test.h"

#include "engine/graphics/display.h"
#include "engine/input/keys.h"
#include "engine/ui/controls.h"
#include "engine/ui/editbox.h"
#include "host/desktop/finder.h"
#include "ui/framework/window_manager.h"

IUIBase* ScreenTest::openWindow(_E_WINDOWS id, const std::string& parameter) {
    // Held weakly, because the window may close itself while settle() steps the frames.
    const WeakPtr window = UIManager::PushUI(id, parameter, true);
    settle();
    return window;
}

void ScreenTest::tap(std::string_view name) {
    constexpr int PATIENCE = 60;  // frames, for a dialog that is still growing
    finder::Aim aim;
    // The node is looked up anew in each round, since the frames between may have replaced or
    // moved it.
    for (int waited = 0; waited < PATIENCE; ++waited, frames()) {
        Node* node = shown(name);
        ASSERT_TRUE(node) << "nothing to tap: " << name;
        finder::reveal(*node);
        aim = finder::aimAt(*node);
        // The loading window stays for a few frames after a reply, and takes touches while it is unseen.
        if (aim.obstacle.empty() && !UIManager::GetUIInst(_UI_LOADING)) break;
    }
    ASSERT_EQ(aim.obstacle, "") << name;
    // Before the touch, not after, or the requests that the touch sets off would be lost too.
    forgetSent();
    tapAt(aim.point);
    settle();
}

void ScreenTest::press(std::string_view widget) {
    tap(widget);
    seconds(1);
}

void ScreenTest::tapDigits(std::string_view digits) {
    // For "25" this taps button_2, then button_5. As tap() forgets what was sent before, just the
    // requests of the last digit stay on record.
    for (const char digit : digits) tap("button_" + std::string(1, digit));
}

void ScreenTest::type(std::string_view field, const std::string& text) {
    auto* entry = widget<TextEntry>(field);
    ASSERT_TRUE(entry) << "nothing to type into: " << field;
    // The text goes straight into the entry without a touch, so nothing is checked for being
    // covered and earlier requests stay on record.
    entry->enter(text);
    settle();
}

void ScreenTest::drag(std::string_view slider, int percent) {
    auto* found = widget<Slider>(slider);
    ASSERT_TRUE(found) << "no slider: " << slider;
    found->drag(percent);
}

void ScreenTest::pressBack() {
    feedKey(Key::back);
    settle();
}

Node* ScreenTest::shown(std::string_view name) {
    return finder::find(name);
}

bool ScreenTest::sees(std::string_view name) {
    return shown(name);
}

std::string ScreenTest::text(std::string_view name) {
    const Node* node = shown(name);
    // Fails the test but lets it go on, with "" as the text.
    EXPECT_TRUE(node) << "not on screen: " << name;
    return node ? finder::textOf(*node) : "";
}

void ScreenTest::shot(const std::string& name) {
    const char* folder = getenv("NAVREL_SHOTS");
    if (!folder) return;
    display().choose(Display::Kind::offScreen);
    display().open("");
    display().saveShot(std::string(folder) + "/" + name + ".png");
    display().close();
}
