// The city and its port, the warehouse, and the rewards that wait there.
#include "data/models/city.h"

#include "data/models/bonus.h"
#include "data/models/city_event.h"
#include "data/models/personal_items.h"
#include "data/models/port.h"
#include "data/models/ship.h"
#include "data/models/warehouse.h"
#include "net/receivers/receiver.h"
#include "net/requests/senders.h"

namespace {

// The window's ways in have no asker. A screen that asks has a view of its own, which it would cover.
void openWarehouse(const wire::GetWarehouseItemsResult&, const Reply& reply) {
    if (!reply.asker) UIManager::PushUI(_UI_WAREHOUSE);
}

// Only the server knows how much of it all fitted into the holds.
void listWhatIsLeft(const wire::WarehouseOprationResult& result, const Reply& reply) {
    if (WarehouseAction(result.actionCode) == WarehouseAction::fetchAll && !reply.asker)
        NRMsgFunc1::SendGetWarehouseItems();
}

void warehouseExpanded(const wire::ExpandWarehouseResult& reply) {
    constexpr int CAPACITY_UNIT = 100;  // it is told in hundredths, and here only whole units count
    WarehouseData::getInstance().SetTotCapacity(reply.capacity / CAPACITY_UNIT);
}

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
        on<wire::BuyCityLicenseResult>([] { NRMsgFunc1::SendGetPersonalInfo(); }),
        on<wire::GetCityTaxResult>(&CityData::ParseGetCityTaxResult),
        on<wire::GetCityCurrentEventResult>(&CityEventData::ParseGetCityCurrentEventResult),
        onAgreed<wire::GetCityCurrentEventResult>(event(EVT_CITY_EVENT_RECEIVED)),

        on<wire::GetVisitedCitiesResult>(&CityData::ParseVisitedCityResult),
        on<wire::GetVisitedCitiesResult>(&ShipData::ParseShipDataByVisitedCity),
        on<wire::GetVisitedCitiesResult>(&PortData::ParsePortDataByResult),
        on<wire::GetVisitedCitiesResult>(event(EVT_VISITED_CITIES_RECEIVED)),
        on<wire::FireCrewResult>(event(EVT_VISITED_CITIES_RECEIVED)),
        on<wire::AddSupplyResult>(&ShipData::ParseShipDataByAddSupply),

        on<wire::GetPersonalItemResult>(&PersonalItemData::ParsePersonalItemResult),
        onAgreed<wire::GetPersonalItemResult>(event(EVT_PERSONAL_ITEMS_RECEIVED)),
        on<wire::GetWarehouseItemsResult>(&WarehouseData::ParseGetWarehouseItemsResult),
        onAgreed<wire::GetWarehouseItemsResult>(openWarehouse),
        on<wire::WarehouseOprationResult>(&WarehouseData::ParseWarehouseOprationResult),
        onAgreed<wire::WarehouseOprationResult>(listWhatIsLeft),
        onAgreed<wire::SaveItemsToWarehouseResult>(
            [] { PersonalItemData::getInstance().SaveWarehouseItem(); }),
        onAgreed<wire::SaveItemsToWarehouseResult>(toast("TIP_CENTER_LOCAL_DEPOSIT_SUCCESS")),
        onAgreed<wire::SaveItemsToWarehouseResult>(event(EVT_ITEMS_SAVED_TO_WAREHOUSE)),
        onRefused<wire::SaveItemsToWarehouseResult>(notice("TIP_CENTER_LOCAL_DEPOSIT_FAIL")),
        onAgreed<wire::ExpandWarehouseResult>(toast("TIP_CENTER_LOCAL_EXPAND_RESULT")),
        onAgreed<wire::ExpandWarehouseResult>(warehouseExpanded),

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
