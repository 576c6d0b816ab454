// The practice that an exploration or a paid training has brought floats by. A new level then gets a window
// that waits for a tap.
#include "core/doors/proficiency.h"

#include "data/static/records/skills.h"
#include "ui/framework/numbers.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/windows.h"

namespace {

// Keeps its own copy of the gain, so it doesn't depend on the caller's while animations run or the
// player waits.
class GainWindow : public IUIBase {
public:
    explicit GainWindow(const ProficiencyGain& gain = {}) : gain(gain) {}

protected:
    const ProficiencyGain gain;

    // Null if the table lacks the skill; both windows then close at once instead of showing
    // anything.
    const SDSkillType* skill() const { return SDSkillType::GetElementByIntId(gain.skillId); }
};

class UIProficiencyLeverUp : public GainWindow {
public:
    using GainWindow::GainWindow;

private:
    static constexpr int ANIMATION = 1059;
    static const ButtonTable<UIProficiencyLeverUp> buttons;

    void OnShow() override {
        use(buttons);
        // Gives the root widget the name that the button table listens for, which makes the whole
        // window its own close button.
        m_mainWidget->setName("LeverUp");
        SetCallbackForWidget(m_mainWidget);
        PlayAnimWithID(ANIMATION);
        skill() ? openLeverUpView(*skill()) : CloseNow();
    }

    void openLeverUpView(const SDSkillType& skill) {
        ui::setIcon(m_mainWidget, "image_pp_ic", skill.SkillIConpath);
        ui::setPhrase(m_mainWidget, "text_name", skill.SkillName);
        ui::setLevel(m_mainWidget, "text_lv_1", gain.levelBefore);
        ui::setLevel(m_mainWidget, "text_lv_2", gain.levelAfter);
        ui::setPhrase(m_mainWidget, "text_miaoshu", skill.SkillDescriptionShort);
    }
};

const ButtonTable<UIProficiencyLeverUp> UIProficiencyLeverUp::buttons = {
    {"LeverUp", &UIProficiencyLeverUp::CloseMe},
};

class UIProficiencyAddAction : public GainWindow {
public:
    using GainWindow::GainWindow;

private:
    static constexpr int ANIMATION = 1058;

    // Closing here also skips the level window, which is opened only from the end of the animation
    // below.
    void OnShow() override { skill() && gain.added != 0 ? OpenAddExpView(*skill()) : CloseNow(); }

    void OpenAddExpView(const SDSkillType& skill) {
        ui::setIcon(m_mainWidget, "image_sailor", skill.SkillIConpathWhite);
        ui::setText(
            m_mainWidget, "text_4", ui::phrase(skill.SkillName) + "  Exp +" + ui::numSegment(gain.added));
        // A gain from level 2 to 3 goes on to the level window when the animation ends; one that
        // stays at 2 is done.
        PlayAnimWithID(ANIMATION, [this](int, int) {
            CloseMe();
            if (gain.levelAfter > gain.levelBefore)
                UIManager::OpenUI(_UI_PROFICIENCY_LEVER_UP, make<UIProficiencyLeverUp>(gain));
        });
    }
};

const Window<UIProficiencyAddAction> gainWindow(_UI_PROFICIENCY_ADD_ACTION);
const Window<UIProficiencyLeverUp> levelWindow(_UI_PROFICIENCY_LEVER_UP);

// Callers reach the window through this door and need not know its classes. The level window is
// not opened from here: it follows from the first one.
const Hang teller(doors::tellGain, [](const ProficiencyGain& gain) {
    UIManager::OpenUI(_UI_PROFICIENCY_ADD_ACTION, make<UIProficiencyAddAction>(gain));
});

}  // namespace
