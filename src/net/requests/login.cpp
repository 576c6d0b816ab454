/*
 * Gathers what a login needs into one form and fills the wire messages from it. The constructor
 * reads the device data, encrypts the password and prepares the file checksums; filled then copies
 * mere pointers into the message asked for.
 */
#include "net/requests/login.h"

#include "core/platform/utils.h"
#include "core/server_list.h"
#include "data/models/account.h"
#include "wire/login.h"

namespace {

constexpr int RANDOM_PASSWORD_LETTERS = 12;

}  // namespace

std::string selectedApiUrl() {
    const ServerInfo* server = ServerManager::CurSelectedServer();
    // With no server selected this gives an empty string, so the result can be used without a
    // check.
    return server ? server->api : "";
}

LoginForm::LoginForm(
    const std::string& email, const std::string& password, const std::vector<JsonSignature>& files)
    : email(email),
      secret(RSAEncrypt(password)),
      networkType(Utils::GetNetWorkString()),
      apiUrl(selectedApiUrl()),
      deviceInfo(Utils::GetDeviceInfo()),
      refcode(Utils::GetFaceBookRefcode()),
      deviceHash(Utils::GetDeviceHash()),
      notificationId(Utils::GetGCMToken()),
      files(files) {
    AccountData::getInstance().linkPassword = password;
    // Goes through the form's own copy, since the parameter of the same name may be gone when the
    // message is sent.
    for (const JsonSignature& file : this->files) {
        // A deque keeps its elements in place as it grows, so the pointer stored below stays
        // valid.
        auto& sum = sums.emplace_back(file.md5());
        signatures.add({.fileName = file.fileName.c_str(), .md5 = {sum.size(), sum.data()}});
    }
}

std::string LoginForm::randomPassword() {
    return getRandomString(RANDOM_PASSWORD_LETTERS);
}

template <class M>
M LoginForm::filled() {
    M message = wire::fresh<M>();  // with the protocol's version
    message.email = email.c_str();
    message.passwd1 = {secret.size(), secret.data()};
    message.networkType = networkType.c_str();
    message.languageCode = Utils::getLanguage();
    message.apiUrl = apiUrl.c_str();
    message.deviceInfo = deviceInfo.c_str();
    message.refcode = refcode.c_str();
    message.device_hash = deviceHash.c_str();
    // Registration lacks these fields, so the branch must be dropped at compile time.
    if constexpr (!std::is_same_v<M, wire::RegisterUser>) {
        message.n_jsonMd5 = signatures.size();
        message.jsonMd5 = signatures.field();
        message.notificationId = notificationId.c_str();
        message.osType = Utils::GetOSType();
    }
    return message;
}

wire::EmailLogin LoginForm::emailLogin() {
    return filled<wire::EmailLogin>();
}

wire::RegisterUser LoginForm::registration() {
    return filled<wire::RegisterUser>();
}

wire::TokenLogin LoginForm::tokenLogin(const std::string& token) {
    auto message = filled<wire::TokenLogin>();
    // Points into the caller's string, which must outlive the message.
    message.token = token.c_str();
    return message;
}
