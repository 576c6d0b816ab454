/*
 * The dialog belongs to the owner, and its yes button reads the typed address before running
 * `sent`, which may close views.
 */
#include "ui/screens/settings/email_form.h"

#include "net/requests/account.h"
#include "ui/framework/dialog.h"
#include "ui/framework/widgets.h"

void openEmailForm(UIBasicLayer& owner, std::function<void()> sent) {
    constexpr int NOT_FOR_SECURITY = 0;
    Widget* form = ui::openDialog(owner, "settings/navrelUI_settings_account_mail.csb");
    ui::setPhrase(form, "label_account_tip", "TIP_VERIFY_ACCOUNT_EMAIL");
    ui::onAnyAnswer(form);
    // `sent` is moved into the handler, because this function has returned by the time the player
    // answers.
    ui::onAnswer(form, "button_verific_yes", [&owner, form, sent = std::move(sent)] {
        request::authenticateAccount(ui::textOf(form, "textfield_email_account"), NOT_FOR_SECURITY, &owner);
        sent();
    });
}
