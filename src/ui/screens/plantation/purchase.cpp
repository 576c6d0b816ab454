// The offer to buy the plantation of the hero's city. It takes silver, the city's licence and prestige.
#include "core/doors/plantation.h"
#include "data/legacy/shop_data.h"
#include "data/models/city.h"
#include "data/models/hero.h"
#include "data/static/records/plantation.h"
#include "net/requests/plantation.h"
#include "ui/common/details/legend.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/plantation/shared.h"
#include "wire/plantation.h"

namespace plantation {

namespace {

class UIPlantationUnlock : public IUIBase {
    static const ButtonTable<UIPlantationUnlock> buttons;
    static const ReplyTable<UIPlantationUnlock> replies;

    // Set by OnShow() and read by buy(). They start as false, so without terms for the city each
    // condition counts as unmet.
    bool m_bPrestigeEnough = false, m_bCoinEnough = false, m_bHasLicense = false;

    void OnShow() override {
        use(buttons, replies);
        // The terms belong to the hero's last city. A city without a record offers no plantation:
        // the button is disabled and nothing else is filled in.
        const SDPlantHall* terms = SDPlantHall::GetElementByIntId(hero().lastCityId);
        ui::setActive(m_mainWidget, "button_s_yes", terms != nullptr);
        if (!terms) return;
        // Having exactly the required amount is enough: 500 prestige meets a need of 500.
        m_bPrestigeEnough = hero().fame() >= terms->need_prestige;
        m_bCoinEnough = hero().coins() >= terms->need_coin;
        m_bHasLicense = CityData::getInstance().IsCityHasLicense(hero().lastCityId);

        ui::setNumber(m_mainWidget, "label_r_num", terms->need_prestige);
        showCheckMark(ui::find(m_mainWidget, "Panel_r"), m_bPrestigeEnough);
        ui::setPhrase(m_mainWidget, "label_b_num", "IDS_BUSSINESS_LICENSE_OF_CITY",
            {{"[city]", tables().m_cities[hero().lastCityId].name}});
        showCheckMark(ui::find(m_mainWidget, "Panel_b"), m_bHasLicense);
        ui::setNumber(m_mainWidget, "label_cost_num", terms->need_coin);
        ui::explainOnTouch(*this, ui::find(m_mainWidget, "image_r"), legendTag(Legend::prestige));
    }

    // Names one obstacle at a time, in the order silver, licence, prestige. A player short of
    // silver and prestige reads only about the silver. The conditions are those found when the
    // window was shown.
    void buy() {
        if (!m_bCoinEnough) return UIManager::ShowTipsOneBtn("IDS_BUILD_UNABLE_COIN");
        if (!m_bHasLicense) return UIManager::ShowTipsOneBtn("IDS_NO_BUSSINESS_LICENSE");
        if (!m_bPrestigeEnough) return UIManager::ShowTipsOneBtn("IDS_NO_ENOUGH_PRESTIGE");
        request::SendBuyCityPlantation(this);
    }

    // The purchase result alone does not open the hall. The plantation is asked for first, and its
    // answer leads to enter(), because the hall draws itself from the model.
    void bought() { request::SendGetCurPlantation(this); }

    // Closes the offer before the hall is pushed, so that it does not remain beneath.
    void enter() {
        CloseMe();
        UIManager::PushUI(_UI_PLANTATION_HALL_);
    }
};

const ButtonTable<UIPlantationUnlock> UIPlantationUnlock::buttons = {
    {"button_s_yes", &UIPlantationUnlock::buy},
    {"button_s_no", &UIPlantationUnlock::CloseMe},
};

// The two replies form a chain: bought() sends the request whose answer calls enter().
const ReplyTable<UIPlantationUnlock> UIPlantationUnlock::replies = {
    on<wire::PurchasePlantationResult>(&UIPlantationUnlock::bought),
    on<wire::GetPlantationResult>(&UIPlantationUnlock::enter),
};

const Window<UIPlantationUnlock> purchaseWindow(_UI_PLANTATION_UNLOCK);

}  // namespace

}  // namespace plantation
