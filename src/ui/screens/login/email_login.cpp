// The form for an address and a password, with which the player logs in or registers. It stays open when the
// server refuses.
#include "core/platform/utils.h"
#include "core/server_list.h"
#include "core/util/strings.h"
#include "net/protocol.h"
#include "net/requests/account.h"
#include "ui/common/typing/input_rules.h"
#include "ui/framework/edit_box.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/login/shared.h"
#include "ui/screens/login/windows.h"

namespace {

// What the form has to know of one entry: its edit box, the rule for it, and the tip for text that
// breaks the rule. The methods below take a Field and so serve the address and the password alike.
struct Field {
    const char* box;
    bool (*isValid)(std::string_view typed);
    const char* tip;
};

constexpr Field EMAIL = {"editbox_name", isValidEmail, "TIP_CREATE_ACCOUNT_EAMIL_FAIL"};
constexpr Field PASSWORD = {"editbox_password", isValidPassword, "TIP_CREATE_ACCOUNT_PASSWORD_FAIL"};

class UILoginLogin : public IUIBase {
    static const ButtonTable<UILoginLogin> buttons;

    void OnShow() override {
        use(buttons);
        if (EditBox* box = addBox("textfield_player_name", EMAIL)) box->setMode(EditBox::Mode::email);
        if (EditBox* box = addBox("textfield_player_password", PASSWORD)) box->setPassword(true);
    }

    EditBox* addBox(const char* textField, const Field& field) {
        // The function keeps a reference to the field and is called when the typing ends, long
        // after addBox() has returned. That works because EMAIL and PASSWORD last as long as the
        // program; a Field made inside a method would be gone by then.
        return ui::replaceByEditBox(m_mainWidget, textField, field.box, [this, &field] { passes(field); });
    }

    // Tells the player when it does not.
    bool passes(const Field& field) const {
        if (field.isValid(ui::textOf(m_mainWidget, field.box))) return true;
        UIManager::ShowTips(field.tip);
        return false;
    }

    std::string valueOf(const Field& field) const {
        return StrUtils::trim(ui::textOf(m_mainWidget, field.box));
    }

    void logIn() {
        // The boxes are tested again here, since the player can press the button without having
        // typed in them. The address goes first and a failure ends the test, so there is one tip
        // at a time.
        if (!passes(EMAIL) || !passes(PASSWORD)) return;
        // This is set before the server has answered, so it says only that both entries keep the
        // form's rules.
        ProtocolThread::setHasValidEmailAndPassword(true);
        request::SendUserEmailLogin(valueOf(EMAIL), valueOf(PASSWORD));
    }

    void registerAccount() {
        if (!passes(EMAIL) || !passes(PASSWORD)) return;
        // The step is reported when the request is about to go out, whether or not the server then
        // accepts the account.
        login::report(login::Progress::registered);
        ProtocolThread::setHasValidEmailAndPassword(true);
        request::SendRegisterUser(valueOf(EMAIL), valueOf(PASSWORD));
    }

    void resetPassword() {
        // Without a selected server there is no address to build the page from, and the button
        // does nothing.
        if (const ServerInfo* server = ServerManager::CurSelectedServer())
            Utils::OpenURL(server->api + "/resetpwd.php");
    }
};

const ButtonTable<UILoginLogin> UILoginLogin::buttons = {
    {"button_start", [](UILoginLogin&) { UIManager::PushUI(_UI_START); }},
    {"button_register", &UILoginLogin::registerAccount},
    {"button_login", &UILoginLogin::logIn},
    {"button_forget", &UILoginLogin::resetPassword},
};

const Window<UILoginLogin> window(_UI_LOGIN);

}  // namespace
