// The bonus centre's form for the address that is to be verified. It is sent as typed. The form has closed by
// the time of the answer, which the account's receiver tells.
#include "net/requests/account.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/screens/rewards/windows.h"

class UIAccountMail : public IUIBase {
    static const ButtonTable<UIAccountMail> buttons;

    void OnShow() override {
        use(buttons);
        ui::setPhrase(m_mainWidget, "label_account_tip", "TIP_VERIFY_ACCOUNT_EMAIL");
    }

    void send() {
        constexpr int FOR_THE_REWARD = 0;  // not for security
        request::authenticateAccount(
            ui::textOf(m_mainWidget, "textfield_email_account"), FOR_THE_REWARD, this);
        CloseMe();
    }
};

const ButtonTable<UIAccountMail> UIAccountMail::buttons = {
    {"button_verific_yes", &UIAccountMail::send},
    {"button_verific_no", &UIAccountMail::CloseMe},
};

static const Window<UIAccountMail> accountMailWindow(_UI_ACCOUNT_MAIL);
