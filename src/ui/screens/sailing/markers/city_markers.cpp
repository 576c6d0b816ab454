#include "ui/screens/sailing/markers/city_markers.h"

#include "data/legacy/shop_data.h"
#include "data/models/activity_event.h"
#include "data/models/hero.h"
#include "engine/graphics/sprite.h"
#include "game/sea/coordinates.h"
#include "net/proto/wire.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/markers/name_plate.h"
#include "ui/screens/sailing/markers/route_arrows.h"
#include "ui/screens/sailing/sail_manage.h"
#include "ui/screens/sailing/ship/ship.h"

namespace {

constexpr int VILLAGE = 5;
constexpr int FIRST_TAG = 999, LIGHT_TAG = 211;  // a city's widgets bear the first plus its id
constexpr int BUTTON_Z = 1, PLATE_Z = 2, RACING_ICON_Z = 3;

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

std::string cityIconPath(const CITYINFO& city) {
    const CITY_AREA_RESOURCE& pictures = tables().m_citiesResources[city.id];
    const int icon = city.type == VILLAGE ? pictures.icon_village : pictures.icon_id;
    return "cities_resources/icon/city_" + std::to_string(icon) + ".png";
}

const EventTable<CityMarkers> CityMarkers::events = {
    {EVT_RACING_STATUS_SEA, &CityMarkers::InitRacingCityImage},
    {EVT_RACING_GIVEN_UP, &CityMarkers::FlushRacingAfterGiveUp},
};

CityMarkers::CityMarkers(UISailManage& sea, Node& world)
    : ScreenPart(sea), sea(sea), layer(make<Layer>()), m_routeArrows(make<RouteArrows>()) {
    world.add(layer, sea_z::CITIES);
    m_routeArrows->setName("RouteArrows");
    world.add(m_routeArrows, sea_z::ROUTE);
    initCityData();
    use(events);
}

CityMarkers::~CityMarkers() = default;

void CityMarkers::initCityData() {
    for (const CITYINFO& city : tables().m_cities) {
        if (city.id < 1 || city.id > HeroState::CITY_COUNT) continue;
        const auto button = make<Button>(cityIconPath(city));
        button->setName("button_city");
        button->setPosition(Point(city.x, city.y));
        button->setVisible(false);
        ui::onTap(button, "", [this, cityId = city.id] { cityTouched(cityId); });
        layer->add(button, BUTTON_Z, FIRST_TAG + city.id);

        const RefPtr<Image> plate = makeNamePlate(*button, city.name);
        plate->setVisible(false);
        layer->add(plate, PLATE_Z, FIRST_TAG + city.id);
        cities[city.id] = {button, plate};
    }
    showRacingIcon(racingCity(), true);
}

void CityMarkers::checkCity(Point ship) {
    for (const auto& [cityId, city] : cities)
        for (Widget* part : {city.button.get(), city.namePlate.get()})
            part->setVisible(isInSight(ship, part->position()) && isFound(cityId));
}

// A city that is too far away to land in becomes the ship's target.
void CityMarkers::cityTouched(int cityId) {
    const Point place = cities.at(cityId).button->position();
    if ((place - sea.ship()->position()).length() < CITY_SIGHT) return sea.openDialog(cityId);
    if (sea.hud()->isExplorePending()) return sea.hud()->openIsStopSalvage();
    sea.ship()->setGoldPosition(place);
}

void CityMarkers::openfindNewCity(int cityId) {
    const auto found = cities.find(cityId);
    if (found == cities.end()) return;
    Widget* button = found->second.button;
    button->setVisible(true);
    button->setTouchable(false);
    found->second.namePlate->setVisible(true);
    showRacingIcon(racingCity(), true);

    const auto light = make<Sprite>(ui::scenePath("login_ui/sailing_720/light_3.png"));
    light->setPosition(button->size().centre());
    light->setOpacity(0);
    button->add(light, -1, LIGHT_TAG);
    light->run(act::forever(act::rotateBy(180, 3)));
    light->run(act::fadeIn(1.5));
    const auto tell = [this, cityId, button] {
        button->setTouchable(true);
        sea.hud()->findNewCity(cityId, *button, layer->fromWorld({0, 0}));
    };
    light->run(act::sequence(act::wait(2), act::call(tell), act::removeSelf()));
}

// A city that is still to be found keeps its secret.
void CityMarkers::showRacingIcon(int cityId, bool shown) {
    const auto found = cities.find(cityId);
    if (found == cities.end() || !isFound(cityId)) return;
    City& city = found->second;
    if (shown && !city.racingIcon) {
        city.racingIcon = make<Image>(ui::scenePath("login_ui/event_720/sailracing_icon.png"));
        city.racingIcon->setName("sailracing_icon");
        city.racingIcon->setPosition(city.button->position() + Point{0, city.button->size().height / 2 + 30});
        layer->add(city.racingIcon, RACING_ICON_Z, FIRST_TAG + cityId);
    }
    ui::show(city.racingIcon, "", shown);
}

void CityMarkers::InitRacingCityImage() {
    if (isRaceOn()) showRacingIcon(racingCity(), true);
    InitCityRoad();
}

void CityMarkers::FlushRacingAfterGiveUp() {
    const ActivityEventData& race = ActivityEventData::getInstance();
    if (race.isInEvent) return;
    if (isRaceOn()) showRacingIcon(race.racingStatusStartCity, true);
    showRacingIcon(race.racingStatusEndCity, false);
    m_routeArrows->setRoute({});
}

void CityMarkers::InitCityRoad() {
    const wire::LeaveCityResult& departure = *sea.departure();
    if (!departure.has_leave_city_id) return;
    const ActivityEventData& race = ActivityEventData::getInstance();
    const int goal = isRaceOn() && race.isInEvent ? race.racingStatusEndCity : departure.intelligence_city_id;
    m_routeArrows->setRoute(SailRoad::getSailRoad(departure.leave_city_id, goal).points());
}
