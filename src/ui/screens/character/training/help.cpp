/*
 * Shows a window with one help text under an optional title, both handed over by openTrainingHelp
 * when it opens the window.
 */
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/character/training/windows.h"

namespace {

constexpr _E_WINDOWS _UI_CENTER_HELP{141};

class UICenterCharactorSkillHelp : public IUIBase {
public:
    explicit UICenterCharactorSkillHelp(const std::string& text = "", const std::string& title = "")
        : text(text), title(title) {}

private:
    static const ButtonTable<UICenterCharactorSkillHelp> buttons;

    // These are keys of phrases, not finished text; OnShow looks them up. They are copies, so the
    // caller's strings needn't outlive the call.
    const std::string text, title;

    void OnShow() override {
        use(buttons);
        // Without a title the label keeps what the layout gives it, as when the help on scrolls is
        // opened with a text alone.
        if (!title.empty()) ui::setPhrase(m_mainWidget, "label_item_name", title);
        ui::setParagraph(m_mainWidget, "label_info", ui::phrase(text));
        ui::addListViewBar(m_mainWidget, "list_info");
    }
};

const ButtonTable<UICenterCharactorSkillHelp> UICenterCharactorSkillHelp::buttons = {
    {"button_close", &UICenterCharactorSkillHelp::CloseMe},
};

const Window<UICenterCharactorSkillHelp> window(_UI_CENTER_HELP);

}  // namespace

void openTrainingHelp(const std::string& text, const std::string& title) {
    UIManager::OpenUI(_UI_CENTER_HELP, make<UICenterCharactorSkillHelp>(text, title));
}
