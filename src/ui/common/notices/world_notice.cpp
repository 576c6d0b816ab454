// The banner that runs the server's notices across whatever is on show, one after the other. They wait in the
// hero's worldNotices. It removes itself after the last one, and those that still wait end with its scene.
#include "core/doors/world_notice.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "engine/core/app.h"
#include "ui/framework/screen.h"
#include "ui/framework/widgets.h"

namespace {

constexpr const char* BANNER = "common/navrelUI_common_importantnotify.csb";
constexpr float START_X = 490;
// A notice fades in for 0.8 seconds and then runs for 10, so its turn lasts 10.8 seconds.
constexpr double FADE_SECONDS = 0.8, RUN_SECONDS = 10;
constexpr int OUTLINE_WIDTH = 4;

struct BannerLook {
    Colour outline;
    const char* background;
};

constexpr BannerLook URGENT = {{78, 0, 0}, "uiscenes/login_ui/sailing_720/importantnotify_bg.png"};
constexpr BannerLook WAR_NEWS = {{102, 62, 0}, "uiscenes/login_ui/sailing_720/importantnotify_bg_2.png"};

const char* keyOf(NoticeKind kind) {
    switch (kind) {
        case NoticeKind::systemInfo: return "TIP_SYSTERM_INFO";
        case NoticeKind::warEnded: return "TIP_SYSTEM_MESSAGE_COUNTRY_WAR_END";
        case NoticeKind::cityFallen: return "TIP_SYSTEM_MESSAGE_CITY_FALLEN";
        case NoticeKind::warStarted: return "TIP_SYSTEM_MESSAGE_COUNTRY_WAR_START";
        case NoticeKind::warInProgress: return "TIP_SYSTEM_MESSAGE_COUNTRY_WAR_ING";
        default: return "";
    }
}

// Offers values for all four placeholders whatever the kind is, and the phrase decides which of
// them appear. The nations and the city are therefore looked up even for a kind that sets none of
// them.
std::string wordingOf(const SYSTEM_IFNO& notice) {
    return ui::fill(ui::phrase(keyOf(notice.kind)),
        {{"[time]", notice.number}, {"[nationname1]", tables().m_forces[notice.nation1].name},
            {"[nationname2]", tables().m_forces[notice.nation2].name},
            {"[cityname]", tables().m_cities[notice.city].name}});
}

// Works through the queue in a circle: openSysInfoView picks a notice, show puts it on the banner,
// and timeOff drops it and starts again.
class UIWorldNotify : public UIBasicLayer {
public:
    // Under this name announce sees that a banner exists already, and the door below finds it.
    UIWorldNotify() { setName(WORLD_NOTICE_NAME); }

    void onEnter() override {
        UIBasicLayer::onEnter();
        openSysInfoView();
    }

    void onExit() override {
        hero().worldNotices.clear();
        UIBasicLayer::onExit();
    }

    void openSysInfoView();

private:
    // Set while a notice runs. It is an index because notices may join the queue in the meantime,
    // which could make an iterator invalid.
    std::optional<size_t> showingIndex;

    void show(const SYSTEM_IFNO& notice);
    void timeOff();
};

// Does nothing while a notice runs, so it may be called at any moment. If only suppressed notices
// wait, the banner hides but stays in the scene, and a later call can bring it back.
void UIWorldNotify::openSysInfoView() {
    if (showingIndex) return;
    const auto& waiting = hero().worldNotices;
    // Suppressed notices are skipped but keep their places. If the first two of three are
    // suppressed, the index becomes 2, and timeOff later removes just that one.
    const auto next = std::ranges::find(waiting, false, &SYSTEM_IFNO::suppressed);
    setVisible(next != waiting.end());
    if (next == waiting.end()) return;
    showingIndex = next - waiting.begin();
    show(*next);
    // The wait covers the fade and the run of the text, so the next notice starts when this one
    // has passed.
    run(act::sequence(act::wait(FADE_SECONDS + RUN_SECONDS), act::call([this] { timeOff(); })));
}

void UIWorldNotify::show(const SYSTEM_IFNO& notice) {
    Widget* view = openView(BANNER);
    auto* text = ui::find<Text>(view, "text_importantnotify");
    Widget *background = ui::find(view, "image_i_bg"), *strip = ui::find(view, "panel_1");
    // Without one of these parts nothing is drawn, yet the timer in openSysInfoView still runs and
    // the queue moves on.
    if (!text || !background || !strip) return;
    for (Widget* part : std::initializer_list<Widget*>{view, text, background, strip})
        part->setTouchable(false);

    const BannerLook& dress = notice.kind == NoticeKind::systemInfo ? URGENT : WAR_NEWS;
    ui::setPicture(background, "", dress.background);
    background->setOpacity(0);
    background->run(act::fadeIn(FADE_SECONDS));

    // A move left over from the notice before would add itself to the new one.
    text->stopActions();
    text->setString(wordingOf(notice));
    text->setOutline(dress.outline, OUTLINE_WIDTH);
    text->setX(START_X);
    // The text travels its own width and that of the strip. A text of 600 in a strip of 400 moves
    // by 1000 in 10 seconds, and a longer one runs faster, since the time is fixed.
    const float way = text->size().width + strip->size().width;
    text->run(act::sequence(act::wait(FADE_SECONDS), act::moveBy({-way, 0}, RUN_SECONDS)));
}

void UIWorldNotify::timeOff() {
    auto& waiting = hero().worldNotices;  // a logout may have emptied it
    if (*showingIndex < waiting.size()) waiting.erase(waiting.begin() + *showingIndex);
    // This must precede openSysInfoView, which returns at once while an index is set.
    showingIndex.reset();
    if (!waiting.empty()) return openSysInfoView();
    closeView(BANNER);
    remove();
}

const Hang making(doors::worldNotice, [] { return RefPtr<Node>(make<UIWorldNotify>()); });
// Looks for the banner in the current scene and does nothing if there is none.
const Hang resuming(doors::openSysInfoView, [] {
    if (auto* banner = app().scene()->find<UIWorldNotify>(WORLD_NOTICE_NAME)) banner->openSysInfoView();
});

}  // namespace
