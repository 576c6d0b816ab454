// The city and its port, the warehouse, and the rewards that wait there.
#include "data/models/city.h"

#include "data/models/bonus.h"
#include "data/models/city_event.h"
#include "data/models/port.h"
#include "data/models/ship.h"
#include "data/models/warehouse.h"
#include "net/protocol.h"
#include "net/receivers/receiver.h"
#include "net/requests/senders.h"

namespace {

void dailyRewardTold(const wire::GetDailyRewardResult& result, const Reply& reply) {
    const auto* asked = wire::as<wire::GetDailyReward>(reply.request);
    BonusData::getInstance().ParseGetDailyRewardResult(result, asked && asked->is_claim);
}

// The way in has no asker. A screen that asks, as the settings do, shows the answer itself.
void openBonusCentre(const wire::GetEmailVerifiedInfoResult&, const Reply& reply) {
    if (!reply.asker) UIManager::PushUI(_UI_BONUS_LIST);
}

}  // namespace

NRNetRecver receivers::NRCityRecver() {
    return {
        on<wire::GetCurrentCityDataResult>(&CityData::ParseResultByCurCityDataResult),
        on<wire::GetPalaceInfoResult>(&CityData::ParsetGetPalaceInfo),
        on<wire::GetPersonalInfoResult>(&CityData::ParseBusinessLicenseCityByPersonalInfoResult),
        on<wire::BuyCityLicenseResult>([] { protocol().getPersonalInfo(nullptr); }),
        on<wire::GetCityTaxResult>(&CityData::ParseGetCityTaxResult),
        on<wire::GetCityCurrentEventResult>(&CityEventData::ParseGetCityCurrentEventResult),
        onAgreed<wire::GetCityCurrentEventResult>(event(EVT_CITY_EVENT_RECEIVED)),

        on<wire::GetVisitedCitiesResult>(&CityData::ParseVisitedCityResult),
        on<wire::GetVisitedCitiesResult>(&ShipData::ParseShipDataByVisitedCity),
        on<wire::GetVisitedCitiesResult>(&PortData::ParsePortDataByResult),
        on<wire::GetVisitedCitiesResult>(event(EVT_VISITED_CITIES_RECEIVED)),
        on<wire::FireCrewResult>(event(EVT_VISITED_CITIES_RECEIVED)),
        on<wire::AddSupplyResult>(&ShipData::ParseShipDataByAddSupply),

        on<wire::GetWarehouseItemsResult>(&WarehouseData::ParseGetWarehouseItemsResult),

        on<wire::GetUserTasksResult>(&BonusData::ParseGetUserTasksResult),
        on<wire::AuthenticateAccountResult>(&BonusData::ParseAuthenticateAccountResult),
        on<wire::GetEmailVerifiedRewardResult>(&BonusData::ParseGetEmailVerifiedRewardResult),
        on<wire::GetEmailVerifiedInfoResult>(&BonusData::ParseGetEmailVerifiedInfoResult),
        onAgreed<wire::GetEmailVerifiedInfoResult>(openBonusCentre),
        onAgreed<wire::GetEmailVerifiedInfoResult>(event(EVT_EMAIL_VERIFY_INFO_RECEIVED)),
        on<wire::ObtainLottoMessageResult>(&BonusData::ParseObtainLottoMessageResult),
        on<wire::GetDailyRewardResult>(dailyRewardTold),
        on<wire::GetOnlineRewardListResult>(&BonusData::ParseGetOnlineRewardListResult),
        on<wire::ClaimOnlineRewardResult>(&BonusData::ParseClaimOnlineRewardResult),
        on<wire::GetNationWarMercenaryStatusResult>(&BonusData::ParseGetNationWarMercenaryStatusResult),
        on<wire::HireArmyResult>(&BonusData::ParseHireArmyResult),
        on<wire::SendMercenaryResult>(&BonusData::ParseSendMercenaryResult),
        on<wire::RecoverMercenaryResult>(&BonusData::ParseRecoverMercenaryResult),
    };
}
