// What the three ways in (e-mail login, registration, token login) have in common.
#pragma once
#include <deque>

#include "core/crypt.h"
#include "data/json_signature.h"
#include "net/requests/fields.h"

namespace wire {
struct ConfigJsonMd5;
struct EmailLogin;
struct RegisterUser;
struct TokenLogin;
}  // namespace wire

// The address of the selected server's web service; empty when none is selected.
std::string selectedApiUrl();

// Holds all that the messages point to: send them while it lives. Making one notes the password as the key
// that the link will have after the reply. The messages carry it only encrypted.
class LoginForm {
public:
    LoginForm(
        const std::string& email, const std::string& password, const std::vector<JsonSignature>& files = {});

    // A token login has no password of the player's: this one only keys the link.
    static std::string randomPassword();

    wire::EmailLogin emailLogin();
    wire::RegisterUser registration();
    wire::TokenLogin tokenLogin(const std::string& token);

private:
    std::string email;
    Bytes secret;
    std::string networkType, apiUrl, deviceInfo, refcode, deviceHash, notificationId;
    std::vector<JsonSignature> files;
    std::deque<std::array<uint8_t, 4>> sums;
    Records<wire::ConfigJsonMd5> signatures;

    template <class M>
    M filled();
};
