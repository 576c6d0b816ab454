/*
 * Places two people in the street, the messenger of the bounty board and the one with a city
 * event, and shows them when there is something to tell. Their spots are drawn once at the start,
 * and a reply from the server decides whether each appears. The messenger depends on the mail box
 * kept in the visit, the other on an event reply that also sets the time of the next request. Both
 * go through place, which needs a spot in the hero's city and starts the animation.
 */
#include "ui/screens/city/street.h"

#include <cmath>

#include "core/doors/offers.h"
#include "data/models/hero.h"
#include "data/static/records/cities.h"
#include "engine/scenefile/timeline.h"
#include "net/requests/city.h"
#include "ui/framework/views.h"
#include "ui/framework/window_manager.h"
#include "wire/city.h"
#include "wire/mail.h"

namespace {

// Coming runs once from frame 20 to 45; waiting then has 45 to 90, over and over.
constexpr int COMING_FRAME = 20, WAITING_FRAME = 45, LAST_FRAME = 90;
constexpr int TOWNSFOLK = 2;  // rows of SDCitycoordnpc

std::vector<Point> spotsOf(int cityId) {
    // Ids start at 1, and the upper bound keeps the row number below from overflowing an int. City
    // 1 has the rows from 1 to STREET_SPOTS, and city 2 goes on from there. Missing rows are left
    // out, so the list may be shorter.
    if (cityId < 1 || cityId > INT32_MAX / STREET_SPOTS) return {};
    std::vector<Point> spots;
    for (int spot = 1; spot <= STREET_SPOTS; ++spot)
        if (const auto* row = SDcitycoordinate::GetElementByIntId(STREET_SPOTS * (cityId - 1) + spot))
            spots.push_back({std::trunc(row->x), std::trunc(row->y)});
    return spots;
}

}  // namespace

const ButtonTable<Street> Street::buttons = {
    {"image_npc_bg", [](Street&) { UIManager::PushUI(_UI_CITY_EVENT); }},
};

const ReplyTable<Street> Street::replies = {
    onAny<wire::CheckMailBoxResult>(&Street::mailBoxTold),  // the whole client polls it
    on<wire::GetCityCurrentEventResult>(&Street::CommondCityEvent),
};

Street::Street(CityVisit& visit)
    : CityPart(visit),
      coming(Timeline::of(ui::scenePath(CITY_SCENE_FILE))),
      waiting(Timeline::of(ui::scenePath(CITY_SCENE_FILE))) {
    const auto spots = drawStreetSpots();
    m_bountyBoardSpot = spots[0];
    m_cityEventSpot = spots[1];
    for (const char* panel : {"panel_npc", "panel_cityevent"}) {
        ui::hide(root, panel);
        ui::setTouchable(root, panel, false);
    }
    screen.listenTo(ui::find(root, "panel_npc/image_head"));
    screen.listenTo(ui::find(root, "panel_cityevent/image_npc_bg"));
    use(buttons, replies);
}

Street::~Street() = default;

void Street::mailBoxTold() {
    // The mail box is polled, and checking hides the messenger and places him anew. One already in
    // view is therefore left in peace.
    if (const Widget* messenger = ui::find(root, "panel_npc"); messenger && !messenger->visible())
        checkBountyBoard();
}

void Street::checkBountyBoardSoon() {
    screen.after("bounty board", 1, [this] { checkBountyBoard(); });
}

void Street::checkBountyBoard() {
    if (!visit.m_mailBox) return;
    // Hidden first, so that each early return below leaves him away.
    ui::hide(root, "panel_npc");
    const bool waitsForGoods = visit.m_mailBox->sideTaskId && visit.m_mailBox->sideTaskNeedGoodsId;
    if (!waitsForGoods || !place("panel_npc", m_bountyBoardSpot)) return;
    // Whoever waits for a task's goods stays the same.
    const int person = 1 + visit.m_mailBox->sideTaskId % TOWNSFOLK;
    // The remainder picks row 1 or 2: task 7 gives 1 + 7 % 2 = 2, and task 8 gives 1.
    ui::setPicture(root, "panel_npc/image_head", SDCitycoordnpc::row(person).Head_portrait);
    ui::show(root, "panel_npc/image_notify");
}

void Street::askForCityEvent() {
    request::SendGetCityCurrentEvent(hero().lastCityId, patiently(&screen));
}

// When it is over, the server knows what comes next.
void Street::CommondCityEvent(const wire::GetCityCurrentEventResult& event) {
    // An earlier timer is dropped first, so that one request at most is waiting. With no time
    // left, none is set.
    screen.cancel("city event");
    if (event.left_time > 0) screen.after("city event", event.left_time, [this] { askForCityEvent(); });

    ui::hide(root, "panel_cityevent");
    const auto* kind = SDCityeventtype::GetElementByIntId(event.event_type);
    // An unknown kind of event has no row, and the panel stays hidden.
    if (kind && place("panel_cityevent", m_cityEventSpot))
        ui::setPicture(root, "panel_cityevent/image_head", kind->path_icon);
}

// Who has no spot in this city stays away.
bool Street::place(const char* panel, int spot) {
    const std::vector<Point> spots = spotsOf(hero().lastCityId);
    // Checked before anything is shown, so the caller's hidden panel stays hidden.
    if (spot >= int(spots.size())) return false;
    ui::setPosition(root, panel, spots[spot]);
    ui::show(root, panel);
    animate();
    return true;
}

void Street::animate() {
    if (!root || !coming) return;
    coming->play(COMING_FRAME, WAITING_FRAME, false);
    waiting->play(WAITING_FRAME, LAST_FRAME, true);
    // The timelines run on the root and not on the one panel, so placing either person starts them
    // again.
    root->run(coming);
    root->run(waiting);
}
