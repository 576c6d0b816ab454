/*
 * Sends the logins, the registration and the other account messages. The two logins and the
 * registration go through postLogin, since a player may have no session yet and send lets nothing
 * out without one; the other functions use send, which puts the session in. Before a login or
 * registration is posted, the email, and the password if one was typed, is put aside in
 * AccountHelper.
 */
#include "app/platform/utils.h"
#include "data/models/account_helper.h"
#include "data/static/static_data_updater.h"
#include "net/requests/login.h"
#include "net/requests/senders/send.h"

using namespace senders;

namespace {

constexpr int LOGIN_TIMEOUT = 10;  // seconds

std::vector<JsonSignature> downloadedFiles() {
    return NRStaticDataUpdater::getInstance().getJsonSigure();
}

// Takes the request by value, so the bundle name is set on its own copy.
template <class M>
void postLogin(M request, const SendOptions& options) {
    request.bundle_name = "";  // present, though this platform has none
    post(request, options);
}

}  // namespace

void NRMsgFunc1::SendUserEmailLogin(const std::string& email, const std::string& password, Asker asker) {
    netWorker().OpenConnectLoading();
    AccountHelper::SetPendingEmail(email);
    AccountHelper::SetPendingPassword(password);
    postLogin(LoginForm(email, password, downloadedFiles()).emailLogin(), optionsFor(asker, LOGIN_TIMEOUT));
}

// Unlike the logins, a registration carries no file signatures, and optionsFor passes a timeout of
// 0.
void NRMsgFunc1::SendRegisterUser(const std::string& email, const std::string& password, Asker asker) {
    AccountHelper::SetPendingEmail(email);
    AccountHelper::SetPendingPassword(password);
    postLogin(LoginForm(email, password).registration(), optionsFor(asker));
}

// The form gets a random password, and the pending password keeps the value it had.
void NRMsgFunc1::SendTokenLogin(const std::string& email, const std::string& token, Asker asker) {
    AccountHelper::SetPendingEmail(email);
    postLogin(LoginForm(email, LoginForm::randomPassword(), downloadedFiles()).tokenLogin(token),
        optionsFor(asker, LOGIN_TIMEOUT));
}

void NRMsgFunc1::SendInsertUserName(const std::string& userName, int gender, int iconIdx, Asker asker) {
    // Designated initializers must follow the order of the struct, so iconIdx comes before gender
    // although the parameters run the other way.
    send(wire::InsertUserName{.userName = userName.c_str(), .iconIdx = iconIdx, .gender = gender}, asker);
}

void NRMsgFunc1::SendCreateCharacter(int companionType, int nationIdx, Asker asker) {
    // Keep the message inside the call: a token returned by value lives only until this statement
    // ends, and notificationId points into it.
    send(wire::CreateCharacter{.companionType = companionType,
             .nationIdx = nationIdx,
             .notificationId = Utils::GetGCMToken().c_str(),
             .osType = Utils::GetOSType()},
        asker);
}

void NRMsgFunc1::SendCheckDeleteCharactersNum(Asker asker) {
    send(wire::CheckDeleteCharactersNum{}, asker);
}

void NRMsgFunc1::SendDeleteUser(int deleteAccount, Asker asker) {
    send(wire::DeleteUser{.deleteAccount = deleteAccount}, asker);
}

void NRMsgFunc1::GetRandomNation(Asker asker) {
    send(wire::GetRandNation{}, silently(asker));
}
