/*
 * Handles the account pages of the settings: viewing the account, verifying its email, changing
 * the password and logging out. The account page opens only when the server has answered about the
 * email, and a verified email is the condition for the password page. A new password is checked
 * here before it is sent, and the server's reply brings the notice of success or failure.
 */
#include "net/requests/account.h"

#include "core/platform/utils.h"
#include "core/util/strings.h"
#include "data/models/hero.h"
#include "engine/ui/editbox.h"
#include "net/protocol.h"
#include "ui/common/typing/input_rules.h"
#include "ui/framework/pause.h"
#include "ui/framework/texts.h"
#include "ui/framework/widgets.h"
#include "ui/screens/settings/email_form.h"
#include "ui/screens/settings/settings.h"
#include "wire/account.h"

namespace {

constexpr const char* ACCOUNT_PAGE = "settings/navrelUI_settings_account.csb";
constexpr const char* PASSWORD_PAGE = "settings/navrelUI_settings_account_password.csb";
constexpr const char *NEW_PASSWORD = "textfield_new_password",
                     *REPEATED_PASSWORD = "textfield_repeat_password";

// Masks or reveals both fields together, so that the two entries are always shown alike. A field
// that the page lacks is passed over.
void checkboxPassword(Widget* page, bool masked) {
    for (const char* name : {NEW_PASSWORD, REPEATED_PASSWORD})
        if (auto* field = ui::find<TextEntry>(page, name)) field->setPassword(masked);
}

}  // namespace

const ButtonTable<UISetting> UISetting::accountButtons = {
    {"button_account", [](UISetting& self) { request::getEmailVerifiedInfo(&self); }},
    {"button_verify", &UISetting::openResetAccount},
    {"button_password", &UISetting::openPassword},
    {"button_reset_yes", &UISetting::changePassword},
    {"button_logout", &UISetting::askLogout},
};

const ReplyTable<UISetting> UISetting::accountReplies = {
    on<wire::GetEmailVerifiedInfoResult>(&UISetting::viewMyAccount),
    on<wire::ChangePasswordResult>(&UISetting::passwordChanged, "TIP_SETTING_ACCOUNT_CHANGE_PASSWORD_FAIL"),
};

// Reads the hero's data rather than the reply itself. A verified account shows the hero's name; an
// unverified one shows the button for verifying instead.
void UISetting::viewMyAccount() {
    const bool verified = hero().emailVerified;
    Widget* page = openView(ACCOUNT_PAGE);
    ui::setText(page, "label_1_2", ui::literally(protocol().loginEmail()));
    ui::shrinkToWidth(page, "label_1_2");
    ui::setText(page, "label_2_2", ui::literally(hero().heroName));
    ui::show(page, {"label_2_1", "label_2_2"}, verified);
    ui::show(page, {"label_1_3", "button_verify"}, !verified);
}

void UISetting::openResetAccount() {
    // The account page is closed by the callback given to the form, so merely opening the form
    // leaves it in place.
    openEmailForm(*this, [this] { closeView(ACCOUNT_PAGE); });
}

void UISetting::openPassword() {
    // Without a verified email the password page doesn't open. The player is offered the email
    // form instead and has to ask for the password page again afterwards.
    if (!hero().emailVerified) {
        return UIInform::openConfirmYesOrNO(*this,
            {"TIP_SETTING_PASSWORD_TITLE", "TIP_REST_PASSWORD_NEED_VERTIFY_ACCOUNT"},
            [this] { openResetAccount(); });
    }
    Widget* page = openView(PASSWORD_PAGE);
    // The page starts masked, whatever state its layout gives the fields. A ticked box means show,
    // hence the negation in the handler below.
    checkboxPassword(page, true);
    if (auto* box = ui::find<CheckBox>(page, "checkbox_show")) {
        box->onChange([page](CheckBox& show) {
            audio().vplayButtonEffect();
            checkboxPassword(page, !show.selected());
        });
    }
}

void UISetting::changePassword() {
    Widget* page = getViewRoot(PASSWORD_PAGE);
    // Trimmed as the login trims it, or it could never be entered there.
    const std::string password = StrUtils::trim(ui::textOf(page, NEW_PASSWORD));
    // The length is counted after trimming and in bytes, so a letter that takes two bytes in UTF-8
    // counts twice. Both limits are themselves allowed.
    if (password.size() < SHORTEST_PASSWORD)
        return UIInform::openViewAutoClose(*this, "TIP_CREATE_ACCOUNT_PASSWORD_FAIL");
    if (password.size() > LONGEST_PASSWORD)
        return UIInform::openViewAutoClose(*this, "TIP_SETTING_CHANGE_PASSWORD_TOO_LONG");
    // Both entries are trimmed, so a stray space at the end of one is no mismatch. A real mismatch
    // clears both fields, while a wrong length leaves them for the player to correct.
    if (password != StrUtils::trim(ui::textOf(page, REPEATED_PASSWORD))) {
        for (const char* field : {NEW_PASSWORD, REPEATED_PASSWORD}) ui::setText(page, field, "");
        return UIInform::openViewAutoClose(*this, "TIP_SETTING_CHANGE_PASSWORD_FAIL");
    }
    // The page closes before the server answers. A refusal therefore appears as a notice over the
    // settings, and the player must open the page again to retry.
    closeView(PASSWORD_PAGE);
    request::changePassword(password, this);
}

void UISetting::passwordChanged() {
    UIInform::openViewAutoClose(*this, "TIP_SETTING_CHANGE_PASSWORD_SUCCESS");
}

void UISetting::askLogout() {
    UIInform::openConfirmYesOrNO(
        *this, {"TIP_SETTING_LOGOUT_TITLE", "TIP_SETTING_ACCOUNT_QUIT_GAME"}, [this] { logout(); });
    Utils::SignOut();  // of the platform's account, whatever the answer
}

void UISetting::logout() {
    // The views and callbacks of this screen are given up before the login takes over.
    closeAllViews();
    unregisterCallBack();
    ui::logOutToLogin();
}
