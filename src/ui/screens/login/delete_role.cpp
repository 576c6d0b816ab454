// Asks whether the character is really to be deleted. The parameter says how many deletions are left.
#include "data/static/localization.h"
#include "net/requests/senders.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"

namespace {

constexpr int ONLY_THE_CHARACTER = 2;  // DeleteUser.deleteAccount

class UILoginDelRole : public IUIBase {
    static const ButtonTable<UILoginDelRole> buttons;
    std::string deletionsLeft;

    void OnParam(const std::string& count) override { deletionsLeft = count; }

    void OnShow() override {
        use(buttons);
        ui::setDict(m_mainWidget, "label_repair", "TIP_LOADING_DEL_ROLE_TITLE");
        const std::string paragraphs[] = {
            Localization::GetLocalDict("TIP_LOADING_DEL_ROLE_CONTENT"),
            ui::fill(Localization::GetLocalDict("TIP_LOADING_DEL_NUM"), {{"[num]", deletionsLeft}}),
        };
        ui::fillList(m_mainWidget, "listview_content", paragraphs,
            [](Widget* label, const std::string& text) { ui::setParagraph(label, "", text); });
    }

    void confirm() {
        NRMsgFunc1::SendDeleteUser(ONLY_THE_CHARACTER);
        CloseNow();
    }
};

const ButtonTable<UILoginDelRole> UILoginDelRole::buttons = {
    {"button_s_no", &UILoginDelRole::CloseNow},
    {"button_s_yes", &UILoginDelRole::confirm},
};

const Window<UILoginDelRole> window(_UI_LOGIN_DEL_ROLE);

}  // namespace
