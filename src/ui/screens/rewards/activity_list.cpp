// The game's timed events, the running ones first. The button of a running one leads into it; the city hears
// what the server answers to that.
#include <algorithm>
#include <ctime>

#include "core/doors/offers.h"
#include "core/doors/quest_book.h"
#include "core/doors/task_tracker.h"
#include "data/models/activity_event.h"
#include "data/models/hero.h"
#include "data/static/records/activities.h"
#include "net/requests/nationwar.h"
#include "net/requests/pirates.h"
#include "ui/framework/clocks.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

// Lists the rows of SDActivityEvents in one window and takes the player on from a tapped one. When
// the window opens, the ids are sorted by whether their event runs, and fillActivityRow writes the
// id and the running state into the row's button as tag and brightness. join reads both back from
// the button and does not ask the calendar again, so a tap follows the state at the time of
// filling. A dim button leads to a tip with the reason, a bright one closes the window before the
// next step.
enum class Activity {
    sailRace = 1,
    pirateAttack = 2,
    pirateSiege = 3,
    nationWar = 4
};  // the ids of its rows

// An id without a case here falls out of the switch and counts as not running, so a new row in the
// table is listed but cannot be joined until it gets a case here and in join.
bool isActivityRunning(int id) {
    const ActivityEventData& calendar = ActivityEventData::getInstance();
    switch (Activity(id)) {
        case Activity::sailRace: return calendar.GetIsShowEvent(ActivityEventData::SAIL_RACE);
        case Activity::pirateAttack: return calendar.pirates;
        case Activity::pirateSiege: return calendar.siegeBase;
        case Activity::nationWar: return calendar.nationWarStart;
    }
    return false;
}

std::vector<int> activitiesInOrder() {
    std::vector<int> ids;
    for (const SDActivityEvents& event : SDActivityEvents::GetIntTable()) ids.push_back(event.id);
    // false sorts before true, hence the negation. With only event 3 running, ids 1 to 4 come out
    // as 3, 1, 2, 4.
    std::ranges::sort(ids, {}, [](int id) { return std::pair(!isActivityRunning(id), id); });
    return ids;
}

// The race starts at noon, UTC. This is the full hour of that in the device's standard time.
std::string raceHourText() {
    constexpr int NOON = 12, HOURS = 24;
    const time_t now = time(nullptr);
    tm utc{};
    gmtime_r(&now, &utc);
    // mktime reads the UTC fields as local time, so the difference is the device's offset from
    // UTC. At five hours behind, it is -5 + 12 + 24 = 31, and 31 % 24 = 7. Adding HOURS keeps the
    // sum from going negative before the remainder is taken.
    const int64_t hour = ((now - mktime(&utc)) / ui::HOUR + NOON + HOURS) % HOURS;
    return ui::minuteText(hour * ui::MINUTE);
}

std::string activityTimeLine(const SDActivityEvents& event) {
    const std::string caption =
        ui::phrase(event.IsActivityTime == 1 ? "IDS_COMMON_TIME" : "IDS_ACTIVITY_EVENTS_CONDITION");
    // Ids above the last known activity get the bare caption, and their activety_time is not
    // looked at.
    if (event.id > int(Activity::nationWar)) return caption;
    return caption + ui::fill(ui::phrase(event.activety_time), {{"[time]", raceHourText()}});
}

// The level only chooses the message. join asks for it when the event is not running, whatever the
// level.
const char* whyActivityIsClosed(Activity activity) {
    constexpr int PIRATES_FROM_LEVEL = 10;
    if (hero().expLevel() < PIRATES_FROM_LEVEL) {
        if (activity == Activity::pirateAttack) return "TIP_ACTIVITY_EVENTS_JOIN_FAIL_LEVEL";
        if (activity == Activity::pirateSiege) return "IDS_ITEMS_PATHWAY_SIEGE_PIRATE_LEVEL";
    }
    return "TIP_ACTIVITY_EVENTS_JOIN_FAIL";
}

void fillActivityRow(Widget* row, int id) {
    const SDActivityEvents& event = SDActivityEvents::row(id);
    ui::setIcon(row, "button_war", event.icon_path);
    ui::setTouchable(row, "button_war", false);
    ui::setPhrase(row, "label_event_name", event.activity_title);
    ui::setText(row, "label_time", activityTimeLine(event));
    ui::setText(row, "label_reward", ui::phrase("IDS_COMMON_REWARDS") + ui::phrase(event.activety_reward));
    ui::setTag(row, "button_plane_change", id);
    ui::setBright(row, "button_plane_change", isActivityRunning(id));
}

}  // namespace

class UIActivityList : public IUIBase {
    static const ButtonTable<UIActivityList> buttons;

    void OnShow() override {
        use(buttons);
        ui::fillList(m_mainWidget, "ListView_7", activitiesInOrder(), fillActivityRow);
        ui::addListViewBar(m_mainWidget, "ListView_7");
    }

    void join(Widget& button) {
        const auto activity = Activity(button.tag());
        // A dim button still delivers its tap, and that is how the player gets to the reason.
        if (!button.bright()) return UIManager::ShowTips(whyActivityIsClosed(activity));
        CloseMe();
        NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
        switch (activity) {
            case Activity::sailRace: return (void)UIManager::PushUI(_UI_SAIL_RACING);
            case Activity::pirateAttack: return request::getPirateAttackInfo(this);
            case Activity::pirateSiege: return doors::openTaskLayer(QuestBookPage::events);
            case Activity::nationWar: return request::getCityPrepareStatus(this);
        }
    }
};

const ButtonTable<UIActivityList> UIActivityList::buttons = {
    {"button_plane_change", &UIActivityList::join},
    {"button_close", &UIActivityList::CloseMe},
};

static const Window<UIActivityList> activityListWindow(_UI_ACTIVITY_LIST);
