// Who is logged in, and the ways in which that ends.
#include "net/protocol.h"

#include "core/doors/session.h"
#include "core/events.h"
#include "core/global_state.h"
#include "data/data_utils.h"
#include "data/models/hero.h"
#include "engine/files/settings.h"
#include "net/worker.h"
#include "wire/login.h"

namespace {

constexpr const char* VALID_CREDENTIALS_KEY = "have_valid_email_password";

}  // namespace

// The registered callbacks, popularGoods, scriptFlag and the Google account are not touched here.
void ProtocolThread::init() {
    mainTaskStatus = 0;
    isNovice = false;
    mailBoxStatus.reset();
    loginReply.reset();
}

void ProtocolThread::reset() {
    netContext().resetSession();
    hero().clean();
    init();
}

void ProtocolThread::reconnectServer() {
    // The reset comes first, so that the new connection is not asked for under the old session.
    reset();
    netWorker().ReConnect();
}

void ProtocolThread::logout() {
    netContext().resetSession();  // first, so that those who hear of the logout cannot send in its name
    globalState().setLoginState(E_G_LOGIN_STATE::loggedOut);
    netWorker().Pause();
    setHasValidEmailAndPassword(false);
    // init() below leaves the account and the token alone, so they have to be cleared here.
    googleAccount.clear();
    googleToken.clear();
    hero().clean();
    init();
}

bool ProtocolThread::getConnectionStatus() const {
    return netWorker().IsConnectedLogicServer();
}

bool ProtocolThread::hasValidEmailAndPassword() {
    // The flag is written as a number and read back as text: 1 gives "1", and a missing entry or
    // any other text counts as no.
    return settings().getText(VALID_CREDENTIALS_KEY) == "1";
}

void ProtocolThread::setHasValidEmailAndPassword(bool isValid) {
    // Device scope, because the next start asks for the flag before anybody is logged in, when no
    // player's prefix is known.
    DataUtils::SetIntForKey(VALID_CREDENTIALS_KEY, isValid, Scope::device);
}

std::string ProtocolThread::getDefaultUserName() const {
    const auto& session = netContext().session;
    return session ? "Hero_" + std::to_string(session->userId) : "";
}

std::string ProtocolThread::loginEmail() const {
    return loginReply ? DataUtils::SafeString(loginReply->email) : "";
}

std::string ProtocolThread::getFullKeyName(const std::string& name) const {
    // A session alone is not enough: with a user id of 0 the setting still belongs to the device.
    const bool isPlaying = netContext().session && netContext().session->userId > 0;
    return DataUtils::GetUserDefaultPrefix(name, isPlaying ? Scope::player : Scope::device);
}

void ProtocolThread::setGoogleAccountAndToken(const std::string& account, const std::string& token) {
    // Both are stored before the event goes out, so whoever hears it finds the new pair.
    googleAccount = account;
    googleToken = token;
    NREventManager::PushEvent(EVT_GOOGLE_LOGIN);
}

void ProtocolThread::registerGoogleLoginCallback(std::function<void(int code)> callback) {
    googleLoginCallback = std::move(callback);
}

// The callback stays registered after the call and can be called again; while there is none, the
// code is dropped.
void ProtocolThread::notifyGoogleLoginResult(int code) {
    if (const auto callback = googleLoginCallback) callback(code);  // a copy: it may replace itself
}
