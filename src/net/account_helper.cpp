/*
 * Holds one pair of credentials in memory and moves it to and from the settings. The setters fill
 * the pair, ConfirmUserAndPwd() writes it out, and ReLoad() replaces it with what the selected
 * server's scope holds, so the server must be chosen before that call.
 */
#include "net/account_helper.h"

#include "data/data_utils.h"
#include "net/login_handler.h"

namespace {

constexpr const char* EMAIL_KEY = "email";
constexpr const char* PASSWORD_KEY = "passwd";
constexpr const char* SUPPORT_EMAIL_KEY = "yet_another_email_key";

}  // namespace

void AccountHelper::SetPendingEmail(const std::string& email) {
    getInstance().pendingEmail = email;
}

void AccountHelper::SetPendingPassword(const std::string& password) {
    getInstance().pendingPassword = password;
}

std::string AccountHelper::GetEmail() {
    return getInstance().pendingEmail;
}

std::string AccountHelper::GetPassword() {
    return getInstance().pendingPassword;
}

void AccountHelper::ConfirmUserAndPwd() {
    // Written for every login method and per device, hence before the return below.
    DataUtils::SetStringForKey(SUPPORT_EMAIL_KEY, GetEmail(), Scope::device);
    if (NRLoginHandler::getInstance().loginMethod != LoginMethod::email) return;
    DataUtils::SetStringForKey(EMAIL_KEY, GetEmail(), Scope::server);
    DataUtils::SetStringForKey(
        PASSWORD_KEY, DataUtils::GetEncryptedPasswordHex(GetPassword()), Scope::server);
}

void AccountHelper::ClearEmailAndPasswd() {
    SetPendingEmail("");
    SetPendingPassword("");
    ConfirmUserAndPwd();
}

void AccountHelper::ReLoad() {
    SetPendingEmail(DataUtils::GetStringForKey(EMAIL_KEY, "", Scope::server));
    const std::string wrapped = DataUtils::GetStringForKey(PASSWORD_KEY, "", Scope::server);
    // Nothing stored means an empty password, and the unwrapping is skipped.
    SetPendingPassword(wrapped.empty() ? "" : DataUtils::GetStringFromEncryptedHex(wrapped));
}
