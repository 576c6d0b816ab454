/*
 * Sends account changes, with the interface language and selected API address in each request.
 * Password and email changes need a session; authentication for security can go out without one.
 */
#include "app/platform/utils.h"
#include "net/requests/builders/send.h"
#include "net/requests/login.h"

using namespace builders;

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
    // Held in a local because the request keeps a raw pointer to its characters until the send
    // below.
    const std::string apiUrl = selectedApiUrl();
    const wire::AuthenticateAccount request{.languageCode = Utils::getLanguage(),
        .apiUrl = apiUrl.c_str(),
        .newEmail = email.c_str(),
        .forSecurity = forSecurity};
    // A non-zero forSecurity bypasses send, which posts nothing without a session, and uses a
    // default-constructed UserSession instead. The asker passes through silently first.
    if (forSecurity)
        sendAs({}, request, silently(asker));
    else
        send(request, asker);
}
