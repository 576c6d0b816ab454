// Something has happened to the crew while it explored: a banner warns of it, and then a window tells what it
// was, while the whole game stands still.
#include "data/static/records/sailing.h"
#include "engine/core/app.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/findings.h"

namespace {

class UIExploreEventWarn : public IUIBase {
    static constexpr int ANIMATION = 1057;
    static const EventTable<UIExploreEventWarn> events;

    void OnShow() override {
        use(events);
        PlayAnimWithID(ANIMATION, [this](int, int) { openEventsView(); });
    }

    void openEventsView() {
        if (!exploreModel().hasEvent) return CloseMe();
        UIManager::PushUI(_UI_SAIL_EXPLORE_EVENTS);
    }

    void eventWarnViewClose() { CloseMe(); }
};

const EventTable<UIExploreEventWarn> UIExploreEventWarn::events = {
    {EVT_EXPLORE_EVENT_WARN_CLOSE, &UIExploreEventWarn::eventWarnViewClose},
};

// Event 3 has the sound 703, event 12 the sound 7012.
int soundOf(int eventId) {
    constexpr int LONGEST_ID = 9'999'999;
    return eventId <= LONGEST_ID ? std::stoi("70" + std::to_string(eventId)) : 0;
}

void showChange(Widget* group, const char* label, int change, float x) {
    constexpr Colour GAIN = {255, 255, 255}, LOSS = {255, 0, 0};
    if (!group) return;
    group->setVisible(change != 0);
    group->setX(x);
    ui::setText(group, label, (change > 0 ? "+" : "") + std::to_string(change));
    ui::setColour(group, label, change > 0 ? GAIN : LOSS);
}

class UISailEvents : public IUIBase {
    static const ButtonTable<UISailEvents> buttons;
    bool m_holdsEngine = false;

    void OnShow() override {
        use(buttons);
        if (exploreModel().eventId < 1) return;
        NREventManager::PushEvent(EVT_EXPLORE_CREW_SET);
        openExploreEventsView(exploreModel().eventId);
        m_holdsEngine = true;
        app().pause();
    }

    void openExploreEventsView(int eventId) {
        constexpr float LEFT = 54, MIDDLE = 124, RIGHT = 175;
        const SDExploreEvents& event = SDExploreEvents::row(eventId);
        PlayEffectWithID(soundOf(eventId));
        if (!event.explore_events_bg.empty())
            ui::setIcon(m_mainWidget, "panel_item/image_bg", event.explore_events_bg);
        ui::setDict(m_mainWidget, "label_content_1", event.explore_events_description);

        const int sailors = exploreModel().eventSailorChange, supply = exploreModel().eventSupplyChange;
        Widget* strip = ui::find(m_mainWidget, "image_ss_bg");
        ui::show(strip, "", sailors != 0 || supply != 0);
        showChange(ui::find(strip, "Node_1"), "text_4", sailors, supply != 0 ? LEFT : MIDDLE);
        showChange(ui::find(strip, "Node_2"), "text_4_0", supply, sailors != 0 ? RIGHT : MIDDLE);
    }

    void confirm() {
        exploreModel().exploring = exploreModel().hasEvent = false;
        CloseNow();  // no tick would come for CloseMe
    }

    // However the window goes, the game goes on.
    void OnHide() override {
        if (m_holdsEngine) app().resume();
        NREventManager::PushEvent(EVT_EXPLORE_EVENT_WARN_CLOSE);
    }
};

const ButtonTable<UISailEvents> UISailEvents::buttons = {{"button_salvage_yes", &UISailEvents::confirm}};

const Window<UIExploreEventWarn> warning(_UI_EXPLORE_WARN);
const Window<UISailEvents> window(_UI_SAIL_EXPLORE_EVENTS);

}  // namespace
