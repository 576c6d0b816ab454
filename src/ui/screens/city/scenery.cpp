#include "ui/screens/city/scenery.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/catalogue/language_pictures.h"
#include "data/static/language.h"
#include "ui/common/cities/port_type.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/screens/city/city_rules.h"
#include "ui/screens/city/weather.h"

namespace {

constexpr int NO_PICTURE = -1;

// Its pictures by their places in CITY_BUTTONS, FESTIVAL_BUTTONS and PLAIN_BUILDINGS.
struct Building {
    const char* button;
    int usual, festive, plain;
    bool isGuarded;
};

constexpr Building BUILDINGS[] = {
    {"button_market", 5, 3, 2, true},
    {"button_shipyard", 9, 5, 4, true},
    {"button_tavern", 11, 6, 5, false},
    {"button_palace", 7, 4, 3, true},
    {"button_cityhall", 2, 1, NO_PICTURE, true},
    {"button_bank", 0, 0, 0, false},
    {"button_dock", 4, 2, 1, false},
};

constexpr int VILLAGE_TAVERN = 11, DIM_VILLAGE_TAVERN = 12;  // in CITY_BUTTONS

std::string usualPicture(int index) {
    return ui::scenePath(CITY_BUTTONS[index][tables().m_languageKind]);
}

// The pictures carry their names in three languages. All others get those without words.
std::string pictureOf(const Building& building) {
    if (!GetLangCodeStr(Utils::getLanguage()).empty())
        return building.plain == NO_PICTURE ? "" : ui::scenePath(PLAIN_BUILDINGS[building.plain]);
    if (isFestival()) return FESTIVAL_BUTTONS[building.festive][tables().m_languageKind];
    return usualPicture(building.usual);
}

std::string backgroundOf(int cityId) {
    const CITY_AREA_RESOURCE& pictures = tables().m_citiesResources[cityId];
    if (CityWeather::rainsIn(cityId))
        return "cities_resources/background/city_" + std::to_string(pictures.background_id) + "_1.jpg";
    const int number = isVillage(cityId) ? pictures.background_village : pictures.background_id;
    const std::string folder = GetCurCityNeedActivityBg(number) ? "festival_resources/city_background/"
                                                                : "cities_resources/background/";
    return folder + "city_" + std::to_string(number) + ".jpg";
}

}  // namespace

void loadBackground(Widget* root) {
    const int cityId = hero().lastCityId;
    ui::setIcon(root, "image_main_city_bg", backgroundOf(cityId));
    ui::show(root, "node_snow", GetCurCityNeedActivityButton(cityId));
}

// A village has a tavern and a dock, and no more.
void villageButtonShow(Widget* root) {
    const bool isTown = !isVillage(hero().lastCityId);
    ui::show(
        root, {"button_market", "button_shipyard", "button_tavern", "button_bank", "image_flag"}, isTown);
    ui::show(root, "button_palace", isTown && hasPalace(hero().lastCityId));
    ui::show(root, "button_cityhall", isTown && !hasPalace(hero().lastCityId));
    ui::hide(root, "button_village_cityhall");
    ui::show(root, "button_village_tavern", !isTown);
    ui::show(root, "image_village", !isTown);
    ui::setTouchable(root, "button_city_name_bg", isTown);

    if (auto* tavern = ui::find<Button>(root, "button_village_tavern"); tavern && !isTown) {
        tavern->setPicture(usualPicture(VILLAGE_TAVERN));
        tavern->setDisabledPicture(usualPicture(DIM_VILLAGE_TAVERN));
    }
}

void setMainLayerButton(Widget* root, bool bright) {
    for (const Building& building : BUILDINGS) {
        if (building.isGuarded) ui::setBright(root, building.button, bright);
        auto* button = ui::find<Button>(root, building.button);
        const std::string picture = pictureOf(building);
        if (!button || picture.empty()) continue;
        button->setPicture(picture);
        button->setDisabledPicture(picture);
    }
}
