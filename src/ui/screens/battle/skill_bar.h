// The flagship's buttons in a battle: the skills and the items, of which one panel shows at a time, the
// automatic battle, and the flight.
#pragma once
#include "game/battle/battle.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class SkillBar : public ScreenPart {
public:
    SkillBar(UIBasicLayer& hud, Widget* view, NavalBattle& battle);

    void follow();

    // Announces a skill across the screen, for two seconds.
    void useSkillEffect(int skillId, bool restore);
    void callUserskillids();  // the skill that was used last takes effect again

private:
    // All that the buttons depend on.
    struct Shown {
        std::array<int, SkillManage::SLOTS> cooldowns = {}, items = {};
        int repairModules = -1;
        bool hasFlagship = false, isInCloseFight = false;

        bool operator==(const Shown&) const = default;
    };

    static const ButtonTable<SkillBar> buttons;

    Widget* const view;
    NavalBattle& battle;
    Shown shown;
    SkillSlot m_nPendingSkill;

    void initMainSkillOrPorpButton();
    void showSkill(int slot);
    void showItem(int slot);
    void showPanel(bool skills);
    void showAutomatic();
    void flashTip(const std::string& text);

    void skillButtonEvent(Widget& area);
    void porpsButtonEvent(Widget& area);
    void switchSkillAndPorp();
    void toggleAutomatic();
};
