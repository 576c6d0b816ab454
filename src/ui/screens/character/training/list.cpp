// The page of the skills that grow with use.
#include "core/doors/proficiency.h"
#include "data/models/center_character.h"
#include "data/static/records/skills.h"
#include "net/requests/skills.h"
#include "ui/framework/errand.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/screens/character/training/rules.h"
#include "ui/screens/character/training/windows.h"
#include "ui/screens/character/windows.h"
#include "wire/skills.h"

// The same request is sent for two purposes. On opening, it goes out with an Errand whose callback
// fills the whole list; after training, it goes out with the page itself, and the reply table
// leads to FlushSkillView, which updates one row and reports the gain.
class UICenterCharactorSkillPro : public IUIBase {
    static constexpr const char* LIST = "listview_content";
    static const ButtonTable<UICenterCharactorSkillPro> buttons;
    static const ReplyTable<UICenterCharactorSkillPro> replies;

    // Kept in CenterCharactorData, not in the page: trained writes it before asking for new
    // figures, and FlushSkillView reads it when they arrive.
    static CenterCharactorViewState& state() { return CenterCharactorData::getInstance().viewState; }

    void OnShow() override {
        use(buttons, replies);
        // The list is drawn at once from the practice already known, and again when the request
        // below is answered.
        listSkills();
        ui::addListViewBar(m_mainWidget, LIST);
        request::GetPlayerSkillProficiencyResult(
            withoutLoading(Errand::under<wire::GetPlayerSkillProficiencyResult>(
                *this, [this](const wire::GetPlayerSkillProficiencyResult&) { listSkills(); })));
    }

    void listSkills() {
        ui::fillList(
            m_mainWidget, LIST, "image_abilities_proficiency_1", SDSkillType::GetIntTable(), showSkill);
    }

    static void showSkill(Widget* row, const SDSkillType& skill) {
        const SkillProgress progress = SkillProgress::reported(skill.SkillId);
        // The tag ties the row to its skill: FlushSkillView finds the row by it, and explain and
        // train read it from the pressed button's parent.
        row->setTag(skill.SkillId);
        ui::setIcon(row, "image_ic", skill.SkillIConpath);
        ui::setPhrase(row, "label_shipp_name", skill.SkillName);
        ui::setPhrase(row, "label_shipp_name_0_0", skill.SkillDescription);
        ui::setText(row, "label_lv", progress.levelName());
        ui::setText(row, "label_shipp_num", progress.text());
        showProgress(row, progress);
    }

    // Shared by the first filling of a row and its update after training, so both follow the same
    // rules for the bar, button and description.
    static void showProgress(Widget* row, const SkillProgress& progress) {
        constexpr float GAP = 5;
        ui::setOutline(row, "label_shipp_num", 2);
        ui::setPercent(row, "progressbar_shipp", float(progress.percent()));
        // Reaching the top level isn't enough to dim the button; that level must be full too. At
        // the top with 80 of 100 it stays bright, with 100 of 100 it dims. A skill without levels
        // has 0 of 0 at the top, so it is dimmed.
        ui::setBright(row, "button_learn", !progress.isTop || progress.within < progress.needed);
        ui::setParagraph(row, "label_shipp_name_0", progress.description());
        const Widget* above = ui::find(row, "label_shipp_name_0");
        Widget* below = ui::find(row, "label_shipp_name_0_0");
        // The description's height varies with its text, so the label below is placed only after
        // the paragraph is set. With the description's bounds at y 60, it goes to 55.
        if (above && below) below->setY(above->bounds().y - GAP);
    }

    // The level must be read before the request goes out, while the stored practice is still the
    // old one; otherwise FlushSkillView couldn't tell a rise in level. Assigning a whole new state
    // also resets whatever isn't named here.
    void trained(int skillId, int addedExp) {
        state() = {.selectedSkillId = skillId,
            .levelBefore = SkillProgress::reported(skillId).level,
            .trainedAddedExp = addedExp};
        request::GetPlayerSkillProficiencyResult(this);
    }

    // Only the trained skill's row is touched, so the list isn't rebuilt. The level before and the
    // level now go to tellGain together with the added practice.
    void FlushSkillView() {
        const SkillProgress progress = SkillProgress::reported(state().selectedSkillId);
        const Widget* list = ui::find(m_mainWidget, LIST);
        Widget* row = list ? list->child<Widget>(state().selectedSkillId) : nullptr;
        ui::setLevel(row, "label_lv", progress.level);
        ui::setFraction(row, "label_shipp_num", progress.within, progress.needed);
        showProgress(row, progress);
        doors::tellGain(
            {state().selectedSkillId, state().trainedAddedExp, state().levelBefore, progress.level});
    }

    void explain(Widget& button) {
        // The button must remain a direct child of the row, because the skill's id is on the row.
        const SDSkillType& skill = SDSkillType::row(button.parent()->tag());
        openTrainingHelp(skill.SkillHelp, skill.SkillName);
    }

    void train(Widget& button) {
        // A dimmed button still gets here when pressed, and its look decides the outcome:
        // showProgress has dimmed it when there is nothing left to train.
        if (!button.bright()) return UIInform::openViewAutoClose(*this, "TIP_PROFICIENCY_MAX");
        const int skillId = button.parent()->tag();
        // The id is copied into the callback because the answer comes later, when the button may
        // be gone. The callback also captures this, so it mustn't run after the page has closed;
        // whileOpen wraps it for that.
        openTraining(skillId, whileOpen([this, skillId](int addedExp) { trained(skillId, addedExp); }));
    }
};

const ButtonTable<UICenterCharactorSkillPro> UICenterCharactorSkillPro::buttons = {
    {"button_info", &UICenterCharactorSkillPro::explain},
    {"button_learn", &UICenterCharactorSkillPro::train},
};

const ReplyTable<UICenterCharactorSkillPro> UICenterCharactorSkillPro::replies = {
    on<wire::GetPlayerSkillProficiencyResult>(&UICenterCharactorSkillPro::FlushSkillView),
};

static const Window<UICenterCharactorSkillPro> window(_UI_CENTER_CHARACTOR_INFO);
