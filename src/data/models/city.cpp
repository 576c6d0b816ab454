#include "data/models/city.h"

#include <algorithm>

#include "app/util/strings.h"
#include "data/models/hero.h"
#include "data/models/reading.h"
#include "data/static/records/cities.h"
#include "engine/core/random.h"

namespace {

// Rows of SDCityResPath.
constexpr int BACKGROUND_ROW = 2, NATION_ICON_ROW = 18;

// Which number goes into the path of each row, from row 1 on.
constexpr struct {
    int SDCityRes::*number;
    std::string CityDataModel::*path;
} PICTURES[] = {
    {&SDCityRes::icon_id, &CityDataModel::cityIcon},
    {&SDCityRes::background_id, &CityDataModel::cityBg},
    {&SDCityRes::market_id, &CityDataModel::marketBg},
    {&SDCityRes::shipyard_id, &CityDataModel::shipyardBg},
    {&SDCityRes::tavern_id, &CityDataModel::tavernBg},
    {&SDCityRes::cityhall_id, &CityDataModel::palaceBg},
    {&SDCityRes::bank_id, &CityDataModel::bankBg},
    {&SDCityRes::dock_id, &CityDataModel::dockBg},
    {&SDCityRes::merchant_id, &CityDataModel::merchantImage},
    {&SDCityRes::shipboss_id, &CityDataModel::shipbossImage},
    {&SDCityRes::bargirl_id, &CityDataModel::bargirlImage},
    {&SDCityRes::soldier_id, &CityDataModel::soldierImage},
    {&SDCityRes::chiefofficer_id, &CityDataModel::chiefOfficerImage},
    {&SDCityRes::supplyofficer_id, &CityDataModel::supplyOfficerImage},
    {&SDCityRes::villageboss_id, &CityDataModel::villageBossImage},
    {&SDCityRes::icon_village, &CityDataModel::villageIcon},
    {&SDCityRes::background_village, &CityDataModel::villageBg},
};

std::string picturePath(int row, const std::string& number) {
    return StrUtils::ReplaceString(SDCityResPath::row(row).path, number, "[x]");
}

CityDataModel cityFromTables(int id) {
    CityDataModel city;
    city.cityId = id;
    const SDCityInfo* info = SDCityInfo::GetElementByIntId(id);
    const SDCityRes* numbers = SDCityRes::GetElementByIntId(id);
    if (!info || !numbers) return city;
    for (int row = 1; const auto& picture : PICTURES) {
        city.*picture.path = picturePath(row++, std::to_string(numbers->*picture.number));
    }
    city.nationIcon = picturePath(NATION_ICON_ROW, std::to_string(info->nation));
    return city;
}

// One city has a background for each kind of weather, drawn anew at every arrival.
void RandomEvent(CityDataModel& city) {
    constexpr int CITY_WITH_WEATHER = 3, PLAIN_WEATHER = 3;
    if (city.cityId != CITY_WITH_WEATHER) return;
    city.weather = randomInt(1, PLAIN_WEATHER);
    const std::string variant = city.weather == PLAIN_WEATHER ? "" : "_" + std::to_string(city.weather);
    city.cityBg = picturePath(BACKGROUND_ROW, std::to_string(city.cityId) + variant);
}

}  // namespace

CityData::CityData() {
    LoadLocalCity();
}

void CityData::LoadLocalCity() {
    const int count = SDCityInfo::GetIntTable().size();
    for (int id = 1; id <= count; ++id) cities.push_back(cityFromTables(id));
}

const CityDataModel* CityData::GetCityDataByID(int cityId) const {
    return cityId >= 1 && cityId <= std::ssize(cities) ? &cities[cityId - 1] : nullptr;
}

CityDataModel* CityData::find(int cityId) {
    return const_cast<CityDataModel*>(GetCityDataByID(cityId));
}

const CityDataModel* CityData::GetCurrentCityData() const {
    return GetCityDataByID(hero().lastCityId);
}

bool CityData::IsVisitedCity(int cityId) const {
    return std::ranges::count(visitedCityIds, cityId) > 0;
}

bool CityData::IsCityHasLicense(int cityId) const {
    return std::ranges::count(licenseCityIds, cityId) > 0;
}

void CityData::ParseResultByCurCityDataResult(const wire::GetCurrentCityDataResult& reply) {
    if (reply.failed || !reply.data) return;
    CityDataModel* city = find(hero().lastCityId);
    if (!city) return;
    RandomEvent(*city);
    city->nationIcon = picturePath(NATION_ICON_ROW, std::to_string(reply.current_city_nation));
}

void CityData::ParseVisitedCityResult(const wire::GetVisitedCitiesResult& reply) {
    if (reply.failed) return;
    visitedCityIds.clear();
    for (const wire::CityDefine& visited : wire::list(reply.city, reply.n_city)) {
        CityDataModel* city = find(visited.cityId);
        if (!city) continue;
        city->friendValue = visited.friendValue;
        visitedCityIds.push_back(city->cityId);
    }
    for (const wire::CityInfo& holder : wire::list(reply.cityinfo, reply.n_cityinfo)) {
        if (CityDataModel* city = find(holder.city_id)) city->cityNation = holder.nation;
    }
}

void CityData::ParseBusinessLicenseCityByPersonalInfoResult(const wire::GetPersonalInfoResult& reply) {
    if (reply.failed) return;
    licenseCityIds = collect(reply.ownLicenseCities, reply.n_ownLicenseCities);
    std::erase_if(licenseCityIds, [this](int id) { return !find(id); });
}

void CityData::ParseGetCityTaxResult(const wire::GetCityTaxResult& reply) {
    if (reply.failed || reply.n_city_taxes == 0) return;
    const int tax = reply.city_taxes[0]->tax;
    cityTax = tax >= 1 ? tax : reply.default_tax;
}

void CityData::ParsetGetPalaceInfo(const wire::GetPalaceInfoResult& reply) {
    CityDataModel* city = find(hero().lastCityId);
    if (reply.failed || !city) return;
    city->cityDevelopment = reply.development;
    city->cityPopulation = reply.population;
    city->cityTrade = reply.trade;
    city->cityManufacture = reply.manufacture;
}
