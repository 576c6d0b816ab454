/*
 * Builds the messages for logging in, registering, creating characters and changing the account,
 * and hands each to post() or send(). The three ways in leave the e-mail address with
 * AccountHelper, fill a LoginForm and go through postLogin, as there is no session yet. The
 * nickname check and the security form of authenticateAccount are posted too, while the rest goes
 * through send() with its asker.
 */
#include "net/requests/account.h"

#include "core/platform/utils.h"
#include "data/static/static_data_updater.h"
#include "net/account_helper.h"
#include "net/requests/login.h"
#include "net/requests/send.h"
#include "wire/account.h"
#include "wire/login.h"

namespace {

// Given to both logins; registration names no limit and takes what optionsFor sets by itself.
constexpr int LOGIN_TIMEOUT = 10;  // seconds

std::vector<JsonSignature> downloadedFiles() {
    return NRStaticDataUpdater::getInstance().getJsonSigure();
}

// The message comes by value, so bundle_name is set on this function's own copy.
template <class M>
void postLogin(M message, const SendOptions& options) {
    message.bundle_name = "";  // present, though this platform has none
    request::post(message, options);
}

}  // namespace

void request::SendUserEmailLogin(const std::string& email, const std::string& password, Asker asker) {
    netWorker().OpenConnectLoading();
    AccountHelper::SetPendingEmail(email);
    AccountHelper::SetPendingPassword(password);
    postLogin(LoginForm(email, password, downloadedFiles()).emailLogin(), optionsFor(asker, LOGIN_TIMEOUT));
}

void request::SendRegisterUser(const std::string& email, const std::string& password, Asker asker) {
    AccountHelper::SetPendingEmail(email);
    AccountHelper::SetPendingPassword(password);
    postLogin(LoginForm(email, password).registration(), optionsFor(asker));
}

void request::SendTokenLogin(const std::string& email, const std::string& token, Asker asker) {
    AccountHelper::SetPendingEmail(email);
    // The caller has no password to give, so the form gets a random one, and the pending password
    // stays as it was.
    postLogin(LoginForm(email, LoginForm::randomPassword(), downloadedFiles()).tokenLogin(token),
        optionsFor(asker, LOGIN_TIMEOUT));
}

void request::SendCheckNickName(const std::string& name, Asker asker) {
    post(wire::CheckName{.name = name.c_str()}, optionsFor(asker));
}

void request::SendInsertUserName(const std::string& userName, int gender, int iconIdx, Asker asker) {
    // Both numbers are ints and stand in another order than the parameters; the field names keep
    // gender and icon apart.
    send(wire::InsertUserName{.userName = userName.c_str(), .iconIdx = iconIdx, .gender = gender}, asker);
}

void request::SendCreateCharacter(int companionType, int nationIdx, Asker asker) {
    send(wire::CreateCharacter{.companionType = companionType,
             .nationIdx = nationIdx,
             .notificationId = Utils::GetGCMToken().c_str(),
             .osType = Utils::GetOSType()},
        asker);
}

void request::GetRandomNation(Asker asker) {
    send(wire::GetRandNation{}, withoutLoading(asker));
}

void request::SendCheckDeleteCharactersNum(Asker asker) {
    send(wire::CheckDeleteCharactersNum{}, asker);
}

void request::SendDeleteUser(int deleteAccount, Asker asker) {
    send(wire::DeleteUser{.deleteAccount = deleteAccount}, asker);
}

void request::changePassword(const std::string& password, Asker asker) {
    send(wire::ChangePassword{.password = password.c_str(),
             .languageCode = Utils::getLanguage(),
             .apiUrl = selectedApiUrl().c_str()},
        asker);
}

void request::changeEmail(const std::string& newEmail, Asker asker) {
    send(wire::ChangeEmail{.newEmail = newEmail.c_str(),
             .languageCode = Utils::getLanguage(),
             .apiUrl = selectedApiUrl().c_str()},
        asker);
}

void request::authenticateAccount(const std::string& email, int forSecurity, Asker asker) {
    // Held in a local because request keeps only the pointer: a temporary string would be gone
    // before the message is sent below.
    const std::string apiUrl = selectedApiUrl();
    const wire::AuthenticateAccount request{.languageCode = Utils::getLanguage(),
        .apiUrl = apiUrl.c_str(),
        .newEmail = email.c_str(),
        .forSecurity = forSecurity};
    // Nonzero sends with an empty session and drops the loading window whatever the asker wanted;
    // 0 leaves both to send() and the asker.
    if (forSecurity)
        post(withSession(request, {}), optionsFor(withoutLoading(asker)));
    else
        send(request, asker);
}

void request::getEmailVerifiedInfo(Asker asker) {
    send(wire::GetEmailVerifiedInfo{}, asker);
}

void request::getEmailVerifiedReward(Asker asker) {
    send(wire::GetEmailVerifiedReward{}, asker);
}
