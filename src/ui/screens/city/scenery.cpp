#include "ui/screens/city/scenery.h"

#include "app/util/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/union.h"
#include "data/static/catalogue/language_pictures.h"
#include "data/static/language.h"
#include "net/proto/wire.h"
#include "ui/common/cities/port_type.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/screens/city/main_city.h"
#include "ui/screens/city/seen_marks.h"
#include "ui/screens/city/street.h"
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

void UIMain::bgMusicAndSound() {
    const auto isOn = [](const char* key) { return DataUtils::GetIntForKey(key, 1, Scope::device) == 1; };
    audio().musicOn = isOn(NRAudioManager::MUSIC_KEY);
    audio().effectsOn = isOn(NRAudioManager::EFFECTS_KEY);
    if (audio().musicOn) playAudio();
}

void UIMain::loadBackground() {
    const int cityId = hero().lastCityId;
    ui::setIcon(root, "image_main_city_bg", backgroundOf(cityId));
    ui::show(root, "node_snow", GetCurCityNeedActivityButton(cityId));
    weather->ShowCityWeather(cityId);
}

void UIMain::showEscort(bool isUnderWay) {
    if (sceneFile) sceneFile->setVisible(!isUnderWay);
    if (!isUnderWay) return;
    closeRainEffect();
    arrival.isEscorted = true;
}

void UIMain::closeRainEffect() {
    weather->closeRainEffect();
}

void UIMain::loadCityInfo() {
    ui::setPortrait(root, "image_head", m_cityData->data ? m_cityData->data->iconIdx : hero().icon);
    ui::setFlag(root, "image_flag", hero().curCityAreaId);
    ui::setFlag(root, "image_village", hero().curCityAreaId);
    ui::setText(root, "label_city_name", tables().m_cities[hero().lastCityId].name);
    flushExpAndRepLv();
    ShowWantedStatus();
}

void UIMain::loadOtherInfo() {
    setMainLayerButton(arrival.m_cityKind == CLOSED_CITY_KIND || standing().objection() == GuardChat::none);
    hero().hasLicence = m_cityData->hasLisence;
    hero().canUseLicence = m_cityData->license_can_use;

    const UnionData& unions = UnionData::getInstance();
    const bool titleWaits = !unions.battleTitleIds.empty() || !unions.tradeTitleIds.empty();
    ui::show(root, "image_unread_4_0", seen::isNew(seen::UNION) || titleWaits);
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

void UIMain::setMainLayerButton(bool bright) {
    showBuildings(root, bright);
}

void showBuildings(Widget* root, bool bright) {
    for (const Building& building : BUILDINGS) {
        if (building.isGuarded) ui::setBright(root, building.button, bright);
        auto* button = ui::find<Button>(root, building.button);
        const std::string picture = pictureOf(building);
        if (!button || picture.empty()) continue;
        button->setPicture(picture);
        button->setDisabledPicture(picture);
    }
}

void UIMain::checkBountyBoard() {
    if (m_mailBox) street->showBountyBoard(m_mailBox->sideTaskId && m_mailBox->sideTaskNeedGoodsId);
}

void UIMain::checkBountyBoardSoon() {
    after("bounty board", 1, [this] { checkBountyBoard(); });
}
