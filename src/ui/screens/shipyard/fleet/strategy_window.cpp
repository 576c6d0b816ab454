/*
 * Lets the player pick one of three tactics and hands its number over on confirmation. Each button
 * carries its tactic as a tag, which selBtn reads back into m_strategy, and showChoice redraws the
 * three buttons from that field. Leaving with button_no does not call the callback.
 */
#include "ui/screens/shipyard/fleet/strategy_window.h"

#include <array>

#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr _E_WINDOWS _UI_SHIP_STRATEGY{121};

constexpr std::array TACTIC_BUTTONS = {"button_tactics_1", "button_tactics_1_0", "button_tactics_1_1"};

using Chosen = std::function<void(NR_SHIP_STRATEGY)>;

class UIShipStrategy : public IUIBase {
public:
    // Whatever is neither 1 nor 2 selects the third tactic, so a present value of 0 opens with 3.
    explicit UIShipStrategy(NR_SHIP_STRATEGY present = 2, Chosen chosen = nullptr)
        : m_strategy(present == 1 || present == 2 ? present : 3), chosen(std::move(chosen)) {}

private:
    static const ButtonTable<UIShipStrategy> buttons;

    NR_SHIP_STRATEGY m_strategy;  // counts from 1
    const Chosen chosen;

    void OnShow() override {
        use(buttons);
        showChoice();
    }

    void showChoice() {
        for (int tactic = 1; const char* button : TACTIC_BUTTONS) {
            ui::setTag(m_mainWidget, button, tactic);
            ui::show(ui::find(m_mainWidget, button), "image_selected", tactic == m_strategy);
            // The chosen button goes inactive. The increment has to stay in the last use of
            // tactic, or the calls above would work with the next number.
            ui::setActive(m_mainWidget, button, tactic++ != m_strategy);
        }
    }

    void selBtn(Widget& button) {
        m_strategy = button.tag();
        showChoice();
    }

    void confirm() {
        CloseMe();
        if (chosen) chosen(m_strategy);
    }
};

const ButtonTable<UIShipStrategy> UIShipStrategy::buttons = {
    {"button_no", &UIShipStrategy::CloseMe},
    {"button_Ok_change", &UIShipStrategy::confirm},
    {"button_tactics_1", &UIShipStrategy::selBtn},
};

const Window<UIShipStrategy> window(_UI_SHIP_STRATEGY);

}  // namespace

void chooseShipStrategy(NR_SHIP_STRATEGY present, Chosen chosen) {
    UIManager::OpenUI(_UI_SHIP_STRATEGY, make<UIShipStrategy>(present, std::move(chosen)));
}
