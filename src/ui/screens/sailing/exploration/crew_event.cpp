/*
 * Warns of an incident during exploration, and shows what it has done to the crew and the
 * supplies. The two windows don't know each other: the warning runs a callback when its animation
 * ends, and the caller decides what that does. The incident's window pauses the app while it is
 * shown, so its own closing can't rely on a tick.
 */
#include "data/static/records/sailing.h"
#include "engine/core/app.h"
#include "engine/ui/theme.h"
#include "ui/framework/numbers.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/windows.h"

namespace {

class UIExploreEventWarn : public IUIBase {
public:
    explicit UIExploreEventWarn(std::function<void()> warned = nullptr) : warned(std::move(warned)) {}

private:
    static constexpr int ANIMATION = 1057;
    const std::function<void()> warned;

    void OnShow() override {
        PlayAnimWithID(ANIMATION, [this](int, int) {
            // CloseMe waits for a tick, so the callback can still be read after it.
            CloseMe();
            if (warned) warned();
        });
    }
};

// Event 3 has the sound 703, event 12 the sound 7012.
int soundOf(int eventId) {
    constexpr int LONGEST_ID = 9'999'999;
    // Seven digits give at most 709999999, which fits an int. An eighth would give 7010000000 or
    // more, and std::stoi would throw.
    return eventId <= LONGEST_ID ? std::stoi("70" + std::to_string(eventId)) : 0;
}

void showChange(Widget* group, const char* label, int change, float x) {
    constexpr Colour GAIN = theme::PARCHMENT, LOSS = theme::RED;
    if (!group) return;
    group->setVisible(change != 0);
    group->setX(x);
    ui::setGain(group, label, change);
    ui::setColour(group, label, change > 0 ? GAIN : LOSS);
}

class UISailEvents : public IUIBase {
public:
    explicit UISailEvents(const Incident& incident = {}) : incident(incident) {}

private:
    static const ButtonTable<UISailEvents> buttons;
    const Incident incident;
    // Set only when this window has paused the app, so that OnHide resumes no pause of others.
    bool m_holdsEngine = false;

    void OnShow() override {
        use(buttons);
        // Ids below 1 have no event to show; the window then leaves the app running.
        if (incident.id < 1) return;
        openExploreEventsView();
        m_holdsEngine = true;
        app().pause();
    }

    void openExploreEventsView() {
        constexpr float LEFT = 54, MIDDLE = 124, RIGHT = 175;
        const SDExploreEvents& event = SDExploreEvents::row(incident.id);
        PlayEffectWithID(soundOf(incident.id));
        if (!event.explore_events_bg.empty())
            ui::setIcon(m_mainWidget, "panel_item/image_bg", event.explore_events_bg);
        ui::setPhrase(m_mainWidget, "label_content_1", event.explore_events_description);

        const int sailors = incident.sailorChange, supply = incident.supplyChange;
        Widget* strip = ui::find(m_mainWidget, "image_ss_bg");
        ui::show(strip, "", sailors != 0 || supply != 0);
        // A lone change stands in the middle, at 124. With both, the sailors move to 54 and the
        // supplies to 175.
        showChange(ui::find(strip, "Node_1"), "text_4", sailors, supply != 0 ? LEFT : MIDDLE);
        showChange(ui::find(strip, "Node_2"), "text_4_0", supply, sailors != 0 ? RIGHT : MIDDLE);
    }

    void confirm() { CloseNow(); }  // no tick would come for CloseMe

    // However the window goes, the game goes on.
    void OnHide() override {
        if (m_holdsEngine) app().resume();
    }
};

const ButtonTable<UISailEvents> UISailEvents::buttons = {{"button_salvage_yes", &UISailEvents::confirm}};

const Window<UIExploreEventWarn> warning(_UI_EXPLORE_WARN);
const Window<UISailEvents> window(_UI_SAIL_EXPLORE_EVENTS);

}  // namespace

void warnOfIncident(std::function<void()> warned) {
    UIManager::OpenUI(_UI_EXPLORE_WARN, make<UIExploreEventWarn>(std::move(warned)));
}

void showIncident(const Incident& incident) {
    UIManager::OpenUI(_UI_SAIL_EXPLORE_EVENTS, make<UISailEvents>(incident));
}
