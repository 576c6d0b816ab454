// The choice of a ship's tactic in battle. It opens with the present one, and announces the one confirmed.
#include <array>

#include "app/util/strings.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"

namespace {

constexpr std::array TACTIC_BUTTONS = {"button_tactics_1", "button_tactics_1_0", "button_tactics_1_1"};

class UIShipStrategy : public IUIBase {
    static const ButtonTable<UIShipStrategy> buttons;

    int m_strategy = 2;  // counts from 1

    void OnParam(const std::string& parameter) override {
        const int given = StrUtils::toInt(parameter);
        m_strategy = given == 1 || given == 2 ? given : 3;
    }

    void OnShow() override {
        use(buttons);
        showChoice();
    }

    void showChoice() {
        for (int tactic = 1; const char* button : TACTIC_BUTTONS) {
            ui::setTag(m_mainWidget, button, tactic);
            ui::show(ui::find(m_mainWidget, button), "image_selected", tactic == m_strategy);
            ui::setActive(m_mainWidget, button, tactic++ != m_strategy);
        }
    }

    void selBtn(Widget& button) {
        m_strategy = button.tag();
        showChoice();
    }

    void confirm() {
        NREventManager::PushEvent(EVT_SHIP_STRATEGY_CHOSEN, std::to_string(m_strategy));
        CloseMe();
    }
};

const ButtonTable<UIShipStrategy> UIShipStrategy::buttons = {
    {"button_no", &UIShipStrategy::CloseMe},
    {"button_Ok_change", &UIShipStrategy::confirm},
    {"button_tactics_1", &UIShipStrategy::selBtn},
};

const Window<UIShipStrategy> window(_UI_SHIP_STRATEGY);

}  // namespace
