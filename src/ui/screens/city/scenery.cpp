/*
 * Dresses the view of a city: it picks the background, decides which building buttons are there,
 * and gives them their pictures. The choice follows from the hero's last city, the language, the
 * festival and the weather, all read anew on each call. Nothing is kept here between calls, so a
 * change in any of these shows only when the functions are called again. Buttons are found by name
 * under the root that is handed in.
 */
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

// Marks a building without a wordless picture. pictureOf must test for it before it uses the
// number as an index.
constexpr int NO_PICTURE = -1;

// Its pictures by their places in CITY_BUTTONS, FESTIVAL_BUTTONS and PLAIN_BUILDINGS.
struct Building {
    // One name serves twice: "bank" gives the button "button_bank" and, in style 2, the file
    // "cities_resources/building/2/bank.png".
    const char* name;  // of its button, and of its pictures in another style
    int usual, festive, plain;
    bool isGuarded;
};

constexpr Building BUILDINGS[] = {
    {"market", 5, 3, 2, true},
    {"shipyard", 9, 5, 4, true},
    {"tavern", 11, 6, 5, false},
    {"palace", 7, 4, 3, true},
    {"cityhall", 2, 1, NO_PICTURE, true},
    {"bank", 0, 0, 0, false},
    {"dock", 4, 2, 1, false},
};

// The first is the same picture that the tavern of a town uses in BUILDINGS.
constexpr int VILLAGE_TAVERN = 11, DIM_VILLAGE_TAVERN = 12;  // in CITY_BUTTONS

std::string usualPicture(int index) {
    return ui::scenePath(CITY_BUTTONS[index][tables().m_languageKind]);
}

// Empty in a city with the usual buildings.
std::string pictureInStyle(const std::string& name) {
    const int style = tables().m_citiesResources[hero().lastCityId].building_id;
    return style == 0 ? "" : "cities_resources/building/" + std::to_string(style) + "/" + name + ".png";
}

// The pictures carry their names in three languages. All others get those without words.
std::string pictureOf(const Building& building) {
    // The order decides: the festival comes before the city's own style, and that before the usual
    // pictures. Languages without pictures of their own skip the festival and end with the plain
    // ones, or with nothing for the city hall.
    const bool hasWords = GetLangCodeStr(Utils::getLanguage()).empty();
    if (hasWords && isFestival()) return FESTIVAL_BUTTONS[building.festive][tables().m_languageKind];
    if (const std::string styled = pictureInStyle(building.name); !styled.empty()) return styled;
    if (hasWords) return usualPicture(building.usual);
    return building.plain == NO_PICTURE ? "" : ui::scenePath(PLAIN_BUILDINGS[building.plain]);
}

std::string backgroundOf(int cityId) {
    const CITY_AREA_RESOURCE& pictures = tables().m_citiesResources[cityId];
    // Rain goes before village and festival: with a background_id of 3 the file is "city_3_1.jpg",
    // and otherwise a town gets "city_3.jpg".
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
    // A town shows either the palace or the city hall, not both; a village shows neither.
    ui::show(root, "button_palace", isTown && hasPalace(hero().lastCityId));
    ui::show(root, "button_cityhall", isTown && !hasPalace(hero().lastCityId));
    ui::hide(root, "button_village_cityhall");
    ui::show(root, "button_village_tavern", !isTown);
    ui::show(root, "image_village", !isTown);
    ui::setTouchable(root, "button_city_name_bg", isTown);

    if (auto* tavern = ui::find<Button>(root, "button_village_tavern"); tavern && !isTown) {
        const std::string styled = pictureInStyle("tavern");
        // A styled tavern has one picture for both states, while the usual one has a dim picture
        // of its own.
        tavern->setPicture(styled.empty() ? usualPicture(VILLAGE_TAVERN) : styled);
        tavern->setDisabledPicture(styled.empty() ? usualPicture(DIM_VILLAGE_TAVERN) : styled);
    }
}

void setMainLayerButton(Widget* root, bool bright) {
    for (const Building& building : BUILDINGS) {
        const std::string name = "button_" + std::string(building.name);
        // Set before the picture is looked for, so a guarded building is dimmed or lit even if its
        // picture stays as it is.
        if (building.isGuarded) ui::setBright(root, name, bright);
        auto* button = ui::find<Button>(root, name);
        const std::string picture = pictureOf(building);
        // An empty path means there is no fitting picture, and the button keeps the one it has.
        if (!button || picture.empty()) continue;
        button->setPicture(picture);
        button->setDisabledPicture(picture);
    }
}
