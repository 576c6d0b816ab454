/*
 * Builds the path of a city's background from its resource record, which numbers village and city
 * pictures separately: 12 gives "city_12.jpg".
 */
#include "ui/common/cities/city_picture.h"

#include "data/legacy/city_kinds.h"
#include "data/legacy/shop_data.h"

std::string getCityBgPath(int cityId) {
    const CITY_AREA_RESOURCE& pictures = tables().m_citiesResources[cityId];
    const int number = isVillage(cityId) ? pictures.background_village : pictures.background_id;
    return "cities_resources/background/city_" + std::to_string(number) + ".jpg";
}
