// The ways from the city to its panels, and what they report back.
#include "net/proto/wire.h"
#include "ui/common/crew/crew_hire.h"
#include "ui/screens/city/city_information.h"
#include "ui/screens/city/main_city.h"
#include "ui/screens/city/war_poster.h"

// One at a time: a panel covers nothing while it waits for the server, so a second tap may get through.
template <class Kind, class Argument>
void UIMain::openPanel(Argument argument) {
    if (panel && panel->parent()) return;
    const RefPtr<Kind> opened = make<Kind>(std::move(argument));
    add(opened);
    panel = opened.get();
}

void UIMain::openCityInformation() {
    if (!m_cityData) return;
    const int* goods = m_cityData->popularGoodsIds;
    NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
    openPanel<CityInformation>(
        CityInformation::Known{.popularGoods = {goods, goods + m_cityData->n_popularGoodsIds},
            .hasLicence = m_cityData->hasLisence != 0,
            .taxes = m_cityTax});
}

void UIMain::warTold(const wire::GetCityPrepareStatusResult& war) {
    if (!war.is_in_war) return warIsOver();
    openPanel<WarPoster>(std::cref(war));
}

// A lost answer says nothing about the war.
void UIMain::warRefused(int code) {
    if (isRefusal(code)) warIsOver();
}

void UIMain::warIsOver() {
    if (m_cityData) m_cityData->is_in_state_war = 0;
    UIInform::openViewAutoClose(*this, "TIP_COUNTRY_WAR_HAVE_BEEN_OVER");
}

void UIMain::openFastHire() {
    openPanel<FastCrewHire>([this](const wire::GetCrewResult& reply) { crewHired(reply); });
}

void UIMain::crewHired(const wire::GetCrewResult& reply) {
    const Crew crew = Crew::after(reply);
    if (m_cityData && !crew.isShort()) m_cityData->needAddSailors = 0;
    hints.showCrew(crew.isShort(), crew.isAlmostGone());
    flushCionAndGold({reply.coin, reply.gold});
    UIInform::openViewAutoClose(*this, "TIP_PUP_SAILOR_RECRUIT_SUCCESS");
}
