/*
 * Keeps the server's last word on the city and derives from it how the player is received. take()
 * has to run first; standing() then only reads what it stored and sends no request.
 */
#include "ui/screens/city/visit.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "wire/city.h"

void CityVisit::take(const wire::GetCurrentCityDataResult& city) {
    m_cityData = wire::copy(city);
    hero().curCityAreaId = holderOfCity(hero().lastCityId, city.current_city_nation);
    // The holder has to be settled on the line before, since it is the index for this lookup.
    m_cityKind = tables().m_forces[hero().curCityAreaId].type;

    const std::vector<int>& hunters = hero().wantedForceIds;
    // An empty list leaves the flag as it was; it does not clear it.
    if (!hunters.empty()) m_wantedByCityNation = std::ranges::count(hunters, city.current_city_nation) > 0;
}

Standing CityVisit::standing() const {
    constexpr int LOST_TO_NPC_FLEET = 2;  // a reason of the arrival
    if (!m_cityData) return {};
    const bool isClosed = m_cityKind == CLOSED_CITY_KIND;
    const SIDECORETASKINFO* task = tables().getCoreTaskById(m_cityData->completeCoreTaskId);
    return {
        .isWanted = m_wantedByCityNation,
        .needsDisguise = isClosed && !m_cityData->hasSudanMask,
        .owesLandingFee = !isClosed && m_cityData->friendValue < 0 && !m_cityData->paid_landing_fee,
        .lostFight = m_cityData->reason == LOST_TO_NPC_FLEET,
        .wonTaskBattle = m_cityData->completeTaskId && task && !task->target_npc.empty(),
    };
}
