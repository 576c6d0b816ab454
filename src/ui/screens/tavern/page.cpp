/*
 * Moves a service's view in from the left and out again, and gives the services their common
 * notices. Opening and closing share one slide time, so the view is closed with the same delay as
 * its way out.
 */
#include "ui/screens/tavern/page.h"

#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "ui/common/notices/costs.h"

namespace tavern {

namespace {

constexpr Point OFF_SCREEN = {-1300, 0};

}  // namespace

Widget* Page::slideIn() {
    Widget* root = screen.openView(file);
    ui::setPosition(root, "", OFF_SCREEN);
    ui::run(root, "", act::moveTo({0, 0}, SLIDE_SECONDS));
    return root;
}

void Page::close() {
    // A slide in that is still running would pull against the slide out.
    if (Widget* root = view()) root->stopActions();
    ui::run(view(), "", act::moveTo(OFF_SCREEN, SLIDE_SECONDS));
    closeAfterSlide();
}

void Page::closeAfterSlide() {
    // Keeps the buttons from being pressed on the way out.
    ui::setTouchabedForChildren(view(), "", false);
    screen.closeView(file, SLIDE_SECONDS);
}

void Page::tell(const char* key) {
    UIInform::openConfirmYes(screen, key);
}

void Page::tellRefusal(int code, const char* key, int silentCode) {
    if (isRefusal(code) && code != silentCode) tell(key);
}

void Page::askForSilver(const char* title, const std::string& text, int64_t cost, std::function<void()> yes) {
    ui::flushSilverConfirmView(screen, {title, text, cost, Sound::coins}, std::move(yes));
}

}  // namespace tavern
