/*
 * Shows a warning with the chance of winning and runs the caller's function if the player agrees.
 * warnOfBattle hands both to a new window, which keeps them until a button is touched.
 */
#include "ui/screens/sailing/encounters/battle_warning.h"

#include "data/models/hero.h"
#include "ui/framework/numbers.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr _E_WINDOWS _UI_BATTLE_WARNING{210};

// Level 9 still gets the note for those under 10; level 10 gets the other.
constexpr int LAST_PROTECTED_LEVEL = 9;

std::string inColour(const std::string& markup, const std::string& colour) {
    return "<font size='24' color='" + colour + "'>" + markup + "</font>";
}

class UIBattleWarning : public IUIBase {
public:
    explicit UIBattleWarning(int chance = 0, std::function<void()> fight = nullptr)
        : chance(chance), fight(std::move(fight)) {}

private:
    const int chance;
    const std::function<void()> fight;

    void OnShow() override {
        // The number is coloured first and then sits inside the coloured tip, so its inner red
        // wins over the brown around it.
        const std::string tip = ui::fill(
            ui::phrase("IDS_BATTLE_WARN_TIP"), {{"[num]", inColour(ui::inPercent(chance), "#ff0000")}});
        ui::setText(m_mainWidget, "label_content_1", "<html>" + inColour(tip, "#2E1D0E") + "</html>");
        ui::setPhrase(m_mainWidget, "label_content_2",
            hero().expLevel() > LAST_PROTECTED_LEVEL ? "IDS_BATTLE_WARN_NOTE_ABOVE10"
                                                     : "IDS_BATTLE_WARN_NOTE_UNDER10");
    }

    void OnMenuCallback(Widget& touched) override {
        // Any reported touch closes the window, but just names beginning with button_n_yes start
        // the fight. A default-made window has no function, and calling an empty one would throw.
        CloseMe();
        if (fight && touched.name().starts_with("button_n_yes")) fight();
    }
};

const Window<UIBattleWarning> window(_UI_BATTLE_WARNING);

}  // namespace

void warnOfBattle(int chance, std::function<void()> fight) {
    UIManager::OpenUI(_UI_BATTLE_WARNING, make<UIBattleWarning>(chance, std::move(fight)));
}
