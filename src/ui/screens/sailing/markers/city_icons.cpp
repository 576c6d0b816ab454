/*
 * Builds a hidden button and name plate for each city when it is constructed, and keeps the pairs
 * in a map by city id. showNear then decides from the ship's place and the hero's finds what is
 * visible. lightUp shows a pair without that test, so a later showNear decides about it anew.
 */
#include "ui/screens/sailing/markers/city_icons.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/graphics/sprite.h"
#include "game/sea/coordinates.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/screens/sailing/markers/name_plate.h"

namespace {

constexpr int VILLAGE = 5;
// City 1 bears 1000. Its button and its plate have the same tag, so the tag alone does not tell
// them apart.
constexpr int FIRST_TAG = 999, LIGHT_TAG = 211;  // a city's widgets bear the first plus its id
constexpr int BUTTON_Z = 1, PLATE_Z = 2;

}  // namespace

std::string cityIconPath(const CITYINFO& city) {
    const CITY_AREA_RESOURCE& pictures = tables().m_citiesResources[city.id];
    const int icon = city.type == VILLAGE ? pictures.icon_village : pictures.icon_id;
    return "cities_resources/icon/city_" + std::to_string(icon) + ".png";
}

CityIcons::CityIcons(const std::function<void(int)>& touched) {
    for (const CITYINFO& city : tables().m_cities) {
        // Ids run from 1 to CITY_COUNT; showNear turns them into places that start at 0, and an id
        // outside the range would miss the hero's list.
        if (city.id < 1 || city.id > HeroState::CITY_COUNT) continue;
        const auto button = make<Button>(cityIconPath(city));
        button->setName("button_city");
        button->setPosition(Point(city.x, city.y));
        button->setVisible(false);
        button->setTouchable(touched != nullptr);
        if (touched) ui::onTap(button, "", std::bind_front(touched, city.id));
        add(button, BUTTON_Z, FIRST_TAG + city.id);

        const RefPtr<Image> plate = makeNamePlate(*button, city.name);
        plate->setVisible(false);
        add(plate, PLATE_Z, FIRST_TAG + city.id);
        cities[city.id] = {button, plate};
    }
}

Widget* CityIcons::buttonOf(int cityId) const {
    const auto found = cities.find(cityId);
    return found != cities.end() ? found->second.button.get() : nullptr;
}

void CityIcons::showNear(Point ship) {
    // Button and plate are each tested at their own position, so at the edge of sight one can show
    // without the other.
    for (const auto& [cityId, city] : cities)
        for (Widget* part : {city.button.get(), city.namePlate.get()})
            part->setVisible(isInSight(ship, part->position()) && hero().getFindCityStatus(cityId - 1));
}

void CityIcons::lightUp(int cityId, std::function<void(Point)> then) {
    Widget* button = buttonOf(cityId);
    // For a city that is not on the map the function never runs, so a caller must not wait for it.
    if (!button) return;
    button->setVisible(true);
    cities.at(cityId).namePlate->setVisible(true);

    const auto light = make<Sprite>(ui::scenePath("login_ui/sailing_720/light_3.png"));
    light->setPosition(button->size().centre());
    light->setOpacity(0);
    button->add(light, -1, LIGHT_TAG);
    light->run(act::forever(act::rotateBy(180, 3)));
    light->run(act::fadeIn(1.5));
    // The place on the screen is read when the two seconds are over, not when the light starts, so
    // it is right even if the map has moved. The function is called without a test and must not be
    // empty.
    const auto tell = [button, then = std::move(then)] { then(button->worldPosition()); };
    // Runs beside the turning and the fading, which is done after 1.5 of the 2 seconds. The
    // turning has no end of its own; removing the light stops it, and that comes last, after the
    // call.
    light->run(act::sequence(act::wait(2), act::call(tell), act::removeSelf()));
}
