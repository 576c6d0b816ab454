// How many mercenaries to send to a city, or to buy for gold.
#include <algorithm>

#include "app/global_config.h"
#include "data/legacy/shop_data.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/nationwar/command/dialogs.h"

using namespace nationwar;

class UICommonSend : public IUIBase {
public:
    UICommonSend() = default;

    // Without a city they are bought.
    UICommonSend(std::optional<MercenaryPost> city, int most, std::function<void(int number)> confirmed)
        : m_city(city), m_limit(most), m_confirmed(std::move(confirmed)) {}

private:
    static constexpr const char* SLIDER = "slider_dropitem_num";
    static const ButtonTable<UICommonSend> buttons;

    const std::optional<MercenaryPost> m_city;
    const int m_limit = 0;
    const std::function<void(int number)> m_confirmed;
    int m_number = 1;

    void OnShow() override {
        if (!m_confirmed) return CloseNow();
        use(buttons);
        if (auto* slider = ui::find<Slider>(m_mainWidget, SLIDER))
            slider->onChange([this](Slider& moved) { SliderChange(moved.percent()); });
        if (m_city) {
            showDestination();
        } else {
            ui::setDict(m_mainWidget, "label_title_deposit_or_take", "IDS_ADD_MERCENARY_TITLE");
            ui::hide(m_mainWidget, {"label_haijun", "label_num_2"});
        }
        stepTo(1);
    }

    void showDestination() {
        ui::setDict(m_mainWidget, "label_title_deposit_or_take", "IDS_WAR_COMMAND_DIS");
        ui::setDict(m_mainWidget, "label_haijun", "IDS_WAR_COMMAND_NAVY",
            {{"[countyr]", tables().m_cities[m_city->cityId].name}});
        ui::setNumber(m_mainWidget, "label_num_1", m_city->mercenaryNum);
        ui::placeAfter(m_mainWidget, "label_num_1", "label_haijun");
        ui::placeAfter(m_mainWidget, "label_num_2", "label_num_1");
    }

    void choose(int number) {
        m_number = std::max(number, 1);
        ui::setCount(m_mainWidget, "label_dropitem_num", m_number);
        ui::setGain(m_mainWidget, "label_num_2", m_number);
        if (!m_city)
            ui::setDict(
                m_mainWidget, "label_num_1", "IDS_ADD_MERCENARY_COST", {{"[num]", priceOf(m_number)}});
        ButtonPlusStatus();
    }

    void ButtonPlusStatus() { ui::setBright(m_mainWidget, "button_plus", m_number < m_limit); }

    void SliderChange(int percent) { choose(int(int64_t(m_limit) * percent / 100)); }

    void stepTo(int number) {
        choose(number);
        if (m_limit > 0) ui::setProgress(m_mainWidget, SLIDER, m_number, m_limit);
    }

    void oneMore() { m_number < m_limit ? stepTo(m_number + 1) : UIManager::ShowTips(NO_MERCENARIES_LEFT); }

    void confirm() {
        m_confirmed(m_number);
        CloseMe();
    }
};

const ButtonTable<UICommonSend> UICommonSend::buttons = {
    {"button_plus", &UICommonSend::oneMore},
    {"button_minus", [](UICommonSend& dialog) { dialog.stepTo(dialog.m_number - 1); }},
    {"button_Slider_yes", &UICommonSend::confirm},
    {"button_Slider_no", &UICommonSend::CloseMe},
};

int64_t nationwar::priceOf(int mercenaries) {
    return int64_t(mercenaries) * NRGlobalConfig::GetConfigValue("one_mercenary_cost_gold");
}

void nationwar::askHowManyToSend(const MercenaryPost& city, int most, std::function<void(int number)> send) {
    UIManager::OpenUI(_UI_COMMON_SEND, make<UICommonSend>(city, most, std::move(send)));
}

void nationwar::askHowManyToBuy(int most, std::function<void(int number)> buy) {
    UIManager::OpenUI(_UI_COMMON_SEND, make<UICommonSend>(std::nullopt, most, std::move(buy)));
}

static const Window<UICommonSend> commonSendWindow(_UI_COMMON_SEND);
