/*
 * Holds one record for each row of the city table, plus the lists of visited and licensed cities.
 * Replies refer to cities by id, and all of them go through find, so an id outside the table never
 * reaches the records or lists.
 */
#include "data/models/city.h"

#include <algorithm>

#include "data/models/hero.h"
#include "data/models/reading.h"
#include "data/static/records/cities.h"
#include "wire/city.h"
#include "wire/hero.h"
#include "wire/sailing.h"
#include "wire/shared.h"

CityData::CityData() : cities(SDCityInfo::GetIntTable().size()) {}

const CityDataModel* CityData::GetCityDataByID(int cityId) const {
    // Ids count from 1, so city 1 is entry 0. Zero, negative and too large ids give null, which
    // callers must check.
    return cityId >= 1 && cityId <= std::ssize(cities) ? &cities[cityId - 1] : nullptr;
}

CityDataModel* CityData::find(int cityId) {
    // Casting const away is allowed here, as this overload runs on a non-const object.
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

void CityData::ParseVisitedCityResult(const wire::GetVisitedCitiesResult& reply) {
    if (reply.failed) return;
    visitedCityIds.clear();
    for (const wire::CityDefine& visited : wire::list(reply.city, reply.n_city)) {
        if (find(visited.cityId)) visitedCityIds.push_back(visited.cityId);
    }
    for (const wire::CityInfo& holder : wire::list(reply.cityinfo, reply.n_cityinfo)) {
        // Cities that the reply leaves out keep their former nation, whereas the visited list is
        // rebuilt whole.
        if (CityDataModel* city = find(holder.city_id)) city->cityNation = holder.nation;
    }
}

void CityData::ParseBusinessLicenseCityByPersonalInfoResult(const wire::GetPersonalInfoResult& reply) {
    if (reply.failed) return;
    licenseCityIds = collect(reply.ownLicenseCities, reply.n_ownLicenseCities);
    std::erase_if(licenseCityIds, [this](int id) { return !find(id); });
}

void CityData::ParsetGetPalaceInfo(const wire::GetPalaceInfoResult& reply) {
    // The figures are booked to the hero's last city at the moment the reply is handled, so
    // lastCityId must still be the city that was asked about.
    CityDataModel* city = find(hero().lastCityId);
    if (reply.failed || !city) return;
    city->cityPopulation = reply.population;
    city->cityTrade = reply.trade;
    city->cityManufacture = reply.manufacture;
}
