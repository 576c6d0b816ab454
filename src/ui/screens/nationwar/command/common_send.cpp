#include <algorithm>

#include "app/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/models/bonus.h"
#include "net/requests/senders.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/nationwar/command/orders.h"
#include "ui/screens/nationwar/command/room_host.h"

// How many mercenaries to send to the city that the command room has chosen, or to buy for gold. BonusData
// tells the answer.
class UICommonSend : public IUIBase {
    static constexpr const char* SLIDER = "slider_dropitem_num";
    static const ButtonTable<UICommonSend> buttons;

    std::string m_order;
    int m_limit = 0, m_number = 1;

    void OnParam(const std::string& parameter) override {
        const ui::Parameters given(parameter);
        m_order = given.text(0);
        m_limit = given.number(1);
    }

    void OnShow() override {
        use(buttons);
        if (auto* slider = ui::find<Slider>(m_mainWidget, SLIDER))
            slider->onChange([this](Slider& moved) { SliderChange(moved.percent()); });
        if (m_order == nationwar::SEND_ORDER) showDestination();
        if (m_order == nationwar::BUY_ORDER) {
            ui::setDict(m_mainWidget, "label_title_deposit_or_take", "IDS_ADD_MERCENARY_TITLE");
            ui::hide(m_mainWidget, {"label_haijun", "label_num_2"});
        }
        stepTo(1);
    }

    void OnHide() override { BonusData::getInstance().curClickCityInfos.clear(); }

    const AttackCityInfo* destination() const {
        const std::vector<AttackCityInfo>& chosen = BonusData::getInstance().curClickCityInfos;
        const bool isNamed = m_order == nationwar::SEND_ORDER && chosen.size() == 1 && chosen[0].cityId != 0;
        return isNamed ? &chosen[0] : nullptr;
    }

    int64_t price() const {
        return int64_t(m_number) * NRGlobalConfig::GetConfigValue("one_mercenary_cost_gold");
    }

    void showDestination() {
        ui::setDict(m_mainWidget, "label_title_deposit_or_take", "IDS_WAR_COMMAND_DIS");
        const AttackCityInfo* city = destination();
        if (!city) return;
        ui::setDict(m_mainWidget, "label_haijun", "IDS_WAR_COMMAND_NAVY",
            {{"[countyr]", tables().m_cities[city->cityId].name}});
        ui::setNumber(m_mainWidget, "label_num_1", city->mercenaryNum);
        ui::placeAfter(m_mainWidget, "label_num_1", "label_haijun");
        ui::placeAfter(m_mainWidget, "label_num_2", "label_num_1");
    }

    void choose(int number) {
        m_number = std::max(number, 1);
        ui::setCount(m_mainWidget, "label_dropitem_num", m_number);
        ui::setText(m_mainWidget, "label_num_2", "+ " + std::to_string(m_number));
        if (m_order == nationwar::BUY_ORDER)
            ui::setDict(m_mainWidget, "label_num_1", "IDS_ADD_MERCENARY_COST", {{"[num]", price()}});
        ButtonPlusStatus();
    }

    void ButtonPlusStatus() { ui::setBright(m_mainWidget, "button_plus", m_number < m_limit); }

    void SliderChange(int percent) { choose(int(int64_t(m_limit) * percent / 100)); }

    void stepTo(int number) {
        choose(number);
        if (m_limit > 0) ui::setProgress(m_mainWidget, SLIDER, m_number, m_limit);
    }

    void oneMore() {
        m_number < m_limit ? stepTo(m_number + 1) : UIManager::ShowTips(nationwar::NO_MERCENARIES_LEFT);
    }

    void confirm() {
        if (m_order != nationwar::SEND_ORDER && m_order != nationwar::BUY_ORDER) return;
        if (const AttackCityInfo* city = destination()) {
            NRMsgFunc1::SendSendMercenary(city->cityId, m_number);
            nationwar::refreshCommandRoom();
        } else if (m_order == nationwar::BUY_ORDER && price() > 0 && price() <= INT32_MAX) {
            NRMsgFunc1::SendRecoverMercenary(int(price()));
            nationwar::refreshCommandRoom();
        }
        CloseMe();
    }
};

const ButtonTable<UICommonSend> UICommonSend::buttons = {
    {"button_plus", &UICommonSend::oneMore},
    {"button_minus", [](UICommonSend& dialog) { dialog.stepTo(dialog.m_number - 1); }},
    {"button_Slider_yes", &UICommonSend::confirm},
    {"button_Slider_no", &UICommonSend::CloseMe},
};

static const Window<UICommonSend> commonSendWindow(_UI_COMMON_SEND);
