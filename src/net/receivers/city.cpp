// The city and its port, and the warehouse.
#include "data/models/city.h"

#include "data/models/port.h"
#include "data/models/ship.h"
#include "data/models/warehouse.h"
#include "net/receivers/receiver.h"
#include "net/requests/hero.h"
#include "wire/city.h"
#include "wire/hero.h"
#include "wire/market.h"
#include "wire/sailing.h"
#include "wire/warehouse.h"

NRNetRecver receivers::NRCityRecver() {
    // GetVisitedCitiesResult has three rows, and one reply runs them in this order: city, ships,
    // port. The row for BuyCityLicenseResult takes no message and stores nothing. It asks for the
    // personal info instead, and it does so after a refusal too, as it is made with `on`.
    return {
        on<wire::GetPalaceInfoResult>(&CityData::ParsetGetPalaceInfo),
        on<wire::GetPersonalInfoResult>(&CityData::ParseBusinessLicenseCityByPersonalInfoResult),
        on<wire::BuyCityLicenseResult>([] { request::getPersonalInfo(insistently(nullptr)); }),

        on<wire::GetVisitedCitiesResult>(&CityData::ParseVisitedCityResult),
        on<wire::GetVisitedCitiesResult>(&ShipData::ParseShipDataByVisitedCity),
        on<wire::GetVisitedCitiesResult>(&PortData::ParsePortDataByResult),
        on<wire::AddSupplyResult>(&ShipData::ParseShipDataByAddSupply),

        on<wire::GetWarehouseItemsResult>(&WarehouseData::ParseGetWarehouseItemsResult),
    };
}
