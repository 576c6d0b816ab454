// The practice that an exploration or a paid training has brought floats by. A new level then gets a window
// that waits for a tap.
#include "data/models/center_character.h"
#include "data/static/localization.h"
#include "data/static/records/skills.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/findings.h"

namespace {

class UIProficiencyAddAction : public IUIBase {
    static constexpr int ANIMATION = 1058;

    void OnShow() override {
        const auto gain = ProficiencyGain::latest();
        gain ? OpenAddExpView(*gain) : CloseNow();
    }

    void OpenAddExpView(const ProficiencyGain& gain) {
        const SDSkillType& skill = SDSkillType::row(gain.skillId);
        ui::setIcon(m_mainWidget, "image_sailor", skill.SkillIConpathWhite);
        ui::setText(m_mainWidget, "text_4",
            Localization::GetLocalDict(skill.SkillName) + "  Exp+" + std::to_string(gain.added));
        PlayAnimWithID(ANIMATION, [this, hasRisen = gain.levelAfter > gain.levelBefore](int, int) {
            CloseMe();
            if (hasRisen) UIManager::PushUI(_UI_PROFICIENCY_LEVER_UP);
        });
    }
};

class UIProficiencyLeverUp : public IUIBase {
    static constexpr int ANIMATION = 1059;
    static const ButtonTable<UIProficiencyLeverUp> buttons;

    void OnShow() override {
        use(buttons);
        m_mainWidget->setName("LeverUp");
        SetCallbackForWidget(m_mainWidget);
        PlayAnimWithID(ANIMATION);
        const CenterCharactorViewState& training = CenterCharactorData::getInstance().viewState;
        if (exploreModel().proficiencyFromCenter)
            openLeverUpView(training.selectedSkillId, training.levelBefore, training.levelAfter);
        else if (const auto gain = ProficiencyGain::latest())
            openLeverUpView(gain->skillId, gain->levelBefore, gain->levelAfter);
        else
            CloseNow();
    }

    void openLeverUpView(int skillId, int levelBefore, int levelAfter) {
        const SDSkillType* skill = SDSkillType::GetElementByIntId(skillId);
        if (!skill) return CloseNow();
        ui::setIcon(m_mainWidget, "image_pp_ic", skill->SkillIConpath);
        ui::setDict(m_mainWidget, "text_name", skill->SkillName);
        ui::setText(m_mainWidget, "text_lv_1", "Lv " + std::to_string(levelBefore));
        ui::setText(m_mainWidget, "text_lv_2", "Lv " + std::to_string(levelAfter));
        ui::setDesc(m_mainWidget, "text_miaoshu", skill->SkillDescriptionShort);
    }
};

const ButtonTable<UIProficiencyLeverUp> UIProficiencyLeverUp::buttons = {
    {"LeverUp", &UIProficiencyLeverUp::CloseMe},
};

const Window<UIProficiencyAddAction> gainWindow(_UI_PROFICIENCY_ADD_ACTION);
const Window<UIProficiencyLeverUp> levelWindow(_UI_PROFICIENCY_LEVER_UP);

}  // namespace
