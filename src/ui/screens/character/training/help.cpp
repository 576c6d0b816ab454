// Explains the selected skill, or, over the learning window, its scrolls.
#include "data/models/center_character.h"
#include "data/static/localization.h"
#include "data/static/records/skills.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"

class UICenterCharactorSkillHelp : public IUIBase {
    static const ButtonTable<UICenterCharactorSkillHelp> buttons;

    void OnShow() override {
        use(buttons);
        const CenterCharactorViewState& state = CenterCharactorData::getInstance().viewState;
        const SDSkillType& skill = SDSkillType::row(state.selectedSkillId);
        if (!state.isLearnQuery) ui::setDict(m_mainWidget, "label_item_name", skill.SkillName);
        ui::setParagraph(m_mainWidget, "label_info",
            Localization::GetLocalDict(state.isLearnQuery ? "TIP_TALENT_SCROLL_HELP" : skill.SkillHelp));
        ui::addListViewBar(m_mainWidget, "list_info");
    }
};

const ButtonTable<UICenterCharactorSkillHelp> UICenterCharactorSkillHelp::buttons = {
    {"button_close", &UICenterCharactorSkillHelp::CloseMe},
};

static const Window<UICenterCharactorSkillHelp> window(_UI_CENTER_HELP);
