#include "app/platform/utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/account_helper.h"
#include "net/requests/builders/send.h"
#include "net/requests/login.h"

using namespace builders;

void RequestBuilders::userEmailLogin(const std::string& email, const std::string& password, Asker asker) {
    AccountHelper::SetPendingEmail(email);
    sendAs({}, LoginForm(email, password, tables().getJsonSigure()).emailLogin(), asker);
}

void RequestBuilders::registerUser(const std::string& email, const std::string& password, Asker asker) {
    sendAs({}, LoginForm(email, password).registration(), asker);
}

void RequestBuilders::tokenLogin(Asker asker) {
    AccountHelper::SetPendingEmail(protocol().googleAccount);
    LoginForm form(protocol().googleAccount, LoginForm::randomPassword(), tables().getJsonSigure());
    sendAs({}, form.tokenLogin(protocol().googleToken), asker);
}

void RequestBuilders::insertUserName(const std::string& userName, int gender, int iconIdx, Asker asker) {
    send(wire::InsertUserName{.userName = userName.c_str(), .iconIdx = iconIdx, .gender = gender}, asker);
}

void RequestBuilders::createCharacter(int companionType, int nationIdx, Asker asker) {
    send(wire::CreateCharacter{.companionType = companionType,
             .nationIdx = nationIdx,
             .notificationId = Utils::GetGCMToken().c_str(),
             .osType = Utils::GetOSType()},
        asker);
}

void RequestBuilders::deleteUser(int deleteAccount, Asker asker) {
    send(wire::DeleteUser{.deleteAccount = deleteAccount}, asker);
}

void RequestBuilders::changePassword(const std::string& password, Asker asker) {
    send(wire::ChangePassword{.password = password.c_str(),
             .languageCode = Utils::getLanguage(),
             .apiUrl = selectedApiUrl().c_str()},
        asker);
}

void RequestBuilders::changeEmail(const std::string& newEmail, Asker asker) {
    send(wire::ChangeEmail{.newEmail = newEmail.c_str(),
             .languageCode = Utils::getLanguage(),
             .apiUrl = selectedApiUrl().c_str()},
        asker);
}

void RequestBuilders::authenticateAccount(const std::string& email, int forSecurity, Asker asker) {
    const std::string apiUrl = selectedApiUrl();
    const wire::AuthenticateAccount request{.languageCode = Utils::getLanguage(),
        .apiUrl = apiUrl.c_str(),
        .newEmail = email.c_str(),
        .forSecurity = forSecurity};
    if (forSecurity)
        sendAs({}, request, silently(asker));
    else
        send(request, asker);
}
