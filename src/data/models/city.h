// The cities of the world: their pictures, which the tables give, and what the server has told of them: who
// holds them, which the player has visited and may trade in, and the state of things in the current one.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "data/models/global_data.h"
#include "net/proto/message.h"

struct CityDataModel {
    int cityId = 0;
    int cityNation = 0;  // that holds it; 0 until the server has said
    int friendValue = 0;
    int weather = 0;  // 1 to 3, in the one city whose picture changes with it
    int cityDevelopment = 0, cityPopulation = 0, cityTrade = 0, cityManufacture = 0;  // from its palace

    // Paths of pictures.
    std::string cityIcon, villageIcon, nationIcon;
    std::string cityBg, marketBg, shipyardBg, tavernBg, palaceBg, bankBg, dockBg, villageBg;
    std::string merchantImage, shipbossImage, bargirlImage, soldierImage;
    std::string chiefOfficerImage, supplyOfficerImage, villageBossImage;
};

class CityData : public GlobalData, public SingletonPtr2<CityData> {
public:
    int cityTax = 0;
    std::vector<int> visitedCityIds, licenseCityIds;  // in the server's order
    bool isClickSetting = false;                      // the city has the settings open

    CityData();

    // Null for a city that the tables lack.
    const CityDataModel* GetCurrentCityData() const;
    const CityDataModel* GetCityDataByID(int cityId) const;

    bool IsVisitedCity(int cityId) const;
    bool IsCityHasLicense(int cityId) const;

    void ParseResultByCurCityDataResult(const wire::GetCurrentCityDataResult& reply);
    void ParseVisitedCityResult(const wire::GetVisitedCitiesResult& reply);
    void ParseBusinessLicenseCityByPersonalInfoResult(const wire::GetPersonalInfoResult& reply);
    void ParseGetCityTaxResult(const wire::GetCityTaxResult& reply);
    void ParsetGetPalaceInfo(const wire::GetPalaceInfoResult& reply);

    void OnLogoutClear() override { isClickSetting = false; }

private:
    std::vector<CityDataModel> cities;  // by id - 1

    void LoadLocalCity();
    CityDataModel* find(int cityId);
};
