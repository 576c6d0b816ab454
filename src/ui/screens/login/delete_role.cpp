/*
 * Puts a yes-or-no question before the deletion of a character and leaves the deletion itself to
 * the caller. openDeleteRole hands the number of deletions left and a callback to a new window,
 * which shows them as two paragraphs when it opens. Yes runs the callback and then closes the
 * window; no just closes it, so the caller hears nothing of a refusal.
 */
#include "ui/screens/login/delete_role.h"

#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr _E_WINDOWS _UI_LOGIN_DEL_ROLE{123};

class UILoginDelRole : public IUIBase {
public:
    UILoginDelRole() = default;

    UILoginDelRole(int deletionsLeft, std::function<void()> confirmed)
        : deletionsLeft(deletionsLeft), confirmed(std::move(confirmed)) {}

private:
    static const ButtonTable<UILoginDelRole> buttons;

    const int deletionsLeft = 0;
    const std::function<void()> confirmed;

    void OnShow() override {
        // A window from the default constructor has no callback. It closes before its buttons are
        // in use, so confirm() does not get to call an empty function.
        if (!confirmed) return CloseNow();
        use(buttons);
        ui::setPhrase(m_mainWidget, "label_repair", "TIP_LOADING_DEL_ROLE_TITLE");
        const std::string paragraphs[] = {
            ui::phrase("TIP_LOADING_DEL_ROLE_CONTENT"),
            ui::fill(ui::phrase("TIP_LOADING_DEL_NUM"), {{"[num]", deletionsLeft}}),
        };
        ui::fillList(m_mainWidget, "listview_content", paragraphs,
            [](Widget* label, const std::string& text) { ui::setParagraph(label, "", text); });
    }

    void confirm() {
        confirmed();
        CloseNow();
    }
};

const ButtonTable<UILoginDelRole> UILoginDelRole::buttons = {
    {"button_s_no", &UILoginDelRole::CloseNow},
    {"button_s_yes", &UILoginDelRole::confirm},
};

const Window<UILoginDelRole> window(_UI_LOGIN_DEL_ROLE);

}  // namespace

void openDeleteRole(int deletionsLeft, std::function<void()> confirmed) {
    UIManager::OpenUI(_UI_LOGIN_DEL_ROLE, make<UILoginDelRole>(deletionsLeft, std::move(confirmed)));
}
