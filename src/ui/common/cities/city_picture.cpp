#include "ui/common/cities/city_picture.h"

#include "data/legacy/shop_data.h"

std::string getCityBgPath(int cityId) {
    constexpr int VILLAGE = 5;
    const CITY_AREA_RESOURCE& pictures = tables().m_citiesResources[cityId];
    const bool isVillage = tables().m_cities[cityId].type == VILLAGE;
    const int number = isVillage ? pictures.background_village : pictures.background_id;
    return "cities_resources/background/city_" + std::to_string(number) + ".jpg";
}
