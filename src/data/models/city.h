// The cities of the world, by what the server has told of them: who holds them, which the player has visited
// and may trade in, and how far the current one is developed.
#pragma once
#include <vector>

#include "data/models/global_data.h"

namespace wire {
struct GetPalaceInfoResult;
struct GetPersonalInfoResult;
struct GetVisitedCitiesResult;
}  // namespace wire

struct CityDataModel {
    int cityNation = 0;                                          // that holds it; 0 until the server has said
    int cityPopulation = 0, cityTrade = 0, cityManufacture = 0;  // from its palace
};

class CityData : public PlayerData<CityData> {
public:
    std::vector<int> visitedCityIds, licenseCityIds;  // in the server's order

    CityData();

    // Null for a city that the tables lack.
    const CityDataModel* GetCurrentCityData() const;
    const CityDataModel* GetCityDataByID(int cityId) const;

    bool IsVisitedCity(int cityId) const;
    bool IsCityHasLicense(int cityId) const;

    void ParseVisitedCityResult(const wire::GetVisitedCitiesResult& reply);
    void ParseBusinessLicenseCityByPersonalInfoResult(const wire::GetPersonalInfoResult& reply);
    void ParsetGetPalaceInfo(const wire::GetPalaceInfoResult& reply);

private:
    std::vector<CityDataModel> cities;  // by id - 1

    CityDataModel* find(int cityId);
};
