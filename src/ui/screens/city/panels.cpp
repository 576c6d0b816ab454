// The ways from the city to its panels, and what they report back.
#include "data/models/hero.h"
#include "net/proto/wire.h"
#include "ui/screens/city/button_bar.h"
#include "ui/screens/city/city_information.h"
#include "ui/screens/city/crew_hire.h"
#include "ui/screens/city/main_city.h"

const ButtonTable<UIMain> UIMain::panelButtons = {
    {"button_city_name_bg", &UIMain::openCityInformation},
    {"button_unfold", &UIMain::foldButtonBar, Sound::none},
    {"image_dorp_service", &UIMain::initAndFlushDropRateView},
    {"service_union", &UIMain::FlushServiceView},
};

bool UIMain::pressPanelButton(Widget& touched) {
    return panelButtons.press(*this, touched) || entryButtons.press(*this, touched);
}

void UIMain::foldButtonBar() {
    if (isButtonBarMoving(root)) return;
    audio().vplayButtonEffect(Sound::click);
    showAndHideCityButton(root);
}

void UIMain::openCityInformation() {
    if (!m_cityData) return;
    const int* goods = m_cityData->popularGoodsIds;
    NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
    add(make<CityInformation>(
        CityInformation::Known{.popularGoods = {goods, goods + m_cityData->n_popularGoodsIds},
            .hasLicence = m_cityData->hasLisence != 0}));
}

void UIMain::openFastHire() {
    add(make<FastCrewHire>([this](const wire::GetCrewResult& reply) { crewHired(reply); }));
}

void UIMain::crewHired(const wire::GetCrewResult& reply) {
    const Crew crew = Crew::after(reply);
    if (m_cityData && !crew.isShort()) m_cityData->needAddSailors = 0;
    showCrewHint(crew.isShort(), crew.isAlmostGone());
    flushCionAndGold({reply.coin, reply.gold});
    UIInform::openViewAutoClose(*this, "TIP_PUP_SAILOR_RECRUIT_SUCCESS");
}
