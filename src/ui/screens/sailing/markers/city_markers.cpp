/*
 * Puts the city icons and the route's arrows on the sea map and adds the race icon to them. A tap
 * on a city ends in cityTouched, which asks to land, brings up the question about stopping the
 * exploration, or sets a course. A racing status reply goes to InitRacingCityImage, which hides
 * the old race icons, shows the one for the present race city and then loads the route again.
 */
#include "ui/screens/sailing/markers/city_markers.h"

#include "data/models/activity_event.h"
#include "data/models/hero.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/markers/city_icons.h"
#include "ui/screens/sailing/markers/route_arrows.h"
#include "ui/screens/sailing/sail_manage.h"
#include "ui/screens/sailing/ship/ship.h"
#include "wire/racing.h"
#include "wire/sailing.h"

namespace {

constexpr int RACING_ICON_Z = 3;

// City ids count from 1 and the hero's statuses from 0, so city 7 is looked up at 6. An id below 1
// counts as not found.
bool isFound(int cityId) {
    return cityId >= 1 && hero().getFindCityStatus(cityId - 1);
}

bool isRaceOn() {
    return ActivityEventData::getInstance().GetIsHavingEvent(ActivityEventData::SAIL_RACE);
}

// The goal for a racer, the start for everybody else.
int racingCity() {
    const ActivityEventData& race = ActivityEventData::getInstance();
    return race.isInEvent ? race.racingStatusEndCity : race.racingStatusStartCity;
}

}  // namespace

const ReplyTable<CityMarkers> CityMarkers::replies = {
    onAny<wire::GetRacingStatusResult>(&CityMarkers::InitRacingCityImage),  // the race's clock asks
};

CityMarkers::CityMarkers(UISailManage& sea, Node& world)
    : ScreenPart(sea),
      sea(sea),
      icons(make<CityIcons>([this](int cityId) { cityTouched(cityId); })),
      m_routeArrows(make<RouteArrows>()) {
    world.add(icons, sea_z::CITIES);
    m_routeArrows->setName("RouteArrows");
    world.add(m_routeArrows, sea_z::ROUTE);
    showRacingIcon(racingCity());
    use(replies);
}

CityMarkers::~CityMarkers() = default;

void CityMarkers::checkCity(Point ship) {
    icons->showNear(ship);
}

// A city that is too far away to land in becomes the ship's target.
void CityMarkers::cityTouched(int cityId) {
    const Point place = icons->buttonOf(cityId)->position();
    // Nearness is tested first, so a city within sight asks about landing even during an
    // exploration.
    if ((place - sea.ship()->position()).length() < CITY_SIGHT) return sea.hud()->askToLand(cityId);
    if (sea.voyage().isExploring()) return sea.hud()->openIsStopSalvage();
    sea.setGoldPosition(place);
}

void CityMarkers::openfindNewCity(int cityId) {
    // The button takes no taps while the city lights up; the callback below gives them back before
    // it calls the HUD.
    ui::setTouchable(icons->buttonOf(cityId), "", false);
    showRacingIcon(racingCity());
    icons->lightUp(cityId, [this, cityId, encounter = sea.hud()->encounter()](Point onScreen) {
        ui::setTouchable(icons->buttonOf(cityId), "", true);
        sea.hud()->findNewCity(cityId, onScreen);
    });
}

// A city that is still to be found keeps its secret.
void CityMarkers::showRacingIcon(int cityId) {
    const Widget* city = icons->buttonOf(cityId);
    if (!city || !isFound(cityId) || !isRaceOn()) return;
    // The lookup adds an empty entry, which is filled at once. It has to stay behind the checks
    // above, or InitRacingCityImage would meet an icon that was never made.
    RefPtr<Widget>& icon = racingIcons[cityId];
    if (!icon) {
        icon = make<Image>(ui::scenePath("login_ui/event_720/sailracing_icon.png"));
        icon->setName("sailracing_icon");
        icon->setPosition(city->position() + Point{0, city->size().height / 2 + 30});
        icons->add(icon, RACING_ICON_Z, city->tag());
    }
    ui::show(icon, "");
}

void CityMarkers::InitRacingCityImage() {
    for (const auto& [cityId, icon] : racingIcons) ui::hide(icon, "");
    showRacingIcon(racingCity());
    InitCityRoad();
}

void CityMarkers::InitCityRoad() {
    const wire::LeaveCityResult& departure = *sea.departure();
    if (!departure.has_leave_city_id) return;
    const ActivityEventData& race = ActivityEventData::getInstance();
    // Only a racer in a running race is led to the finish; otherwise the arrows lead to the
    // departure's intelligence city.
    const int goal = isRaceOn() && race.isInEvent ? race.racingStatusEndCity : departure.intelligence_city_id;
    m_routeArrows->loadCityRoad(SailRoad::getSailRoad(departure.leave_city_id, goal).points());
}
