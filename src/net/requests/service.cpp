/*
 * Sends the client's own requests and reports and the player's letters to the support. Plain
 * requests go to send with their asker, the two reports with none. The ping and the letter use
 * post directly, because they must also leave without a session.
 */
#include "net/requests/service.h"

#include "core/platform/utils.h"
#include "net/requests/send.h"
#include "wire/service.h"

void request::SendPing() {
    constexpr int TIMEOUT = 55;  // seconds
    post(wire::PingServer{}, {.timeoutSec = TIMEOUT});
}

void request::SendFetchGlobalConfig(Asker asker) {
    send(wire::GetGlobalConf{}, asker);
}

void request::SendGetChangeLog(Asker asker) {
    send(wire::GetChangeLog{.os_type = Utils::GetOSType(),
             .has_version = true,
             .version = Utils::getIntVersionCode(),
             .has_lang = true,
             .lang = Utils::getLanguage()},
        asker);
}

// Passes nullptr as the asker, so no screen is named for the answer.
void request::ReportNewPlayerAction(int action, const std::string& param) {
    send(wire::NewPlayerReport{.action = action, .param = param.c_str()}, nullptr);
}

void request::SlowNetWorkReport(int action, int average, int peak) {
    send(wire::SlowNetworkReport{.action = action, .average = average, .peak = peak}, nullptr);
}

void request::sendCustomServiceInfo(
    int type, const std::string& info, const std::string& email, Asker asker) {
    // Kept in a local because metaData points into it until post returns.
    const std::string device = Utils::GetDeviceInfo();
    // Without a session an empty UserSession takes its place, so the letter goes out either way.
    const UserSession session = netContext().session.value_or(UserSession());
    post(withSession(
             wire::SendCustomServiceInfo{
                 .info = info.c_str(), .type = type, .metaData = device.c_str(), .email = email.c_str()},
             session),
        optionsFor(asker));
}

void request::updateDataVersion(const std::vector<Selection>& selections, Asker asker) {
    Records<wire::UpdateUserSelection> records;
    // Binds by reference, so field(choices) works on the caller's lists, which last until send
    // returns; a copy would be gone after its turn. Two selections with 3 and 0 choices give
    // n_update 2 and n_choices 3 and 0.
    for (const auto& [dataVersion, choices] : selections)
        records.add({.dataVersion = dataVersion, .n_choices = choices.size(), .choices = field(choices)});
    send(wire::UpdateDataVersion{.n_update = records.size(), .update = records.field()}, asker);
}

void request::funcForTest(Asker asker) {
    send(wire::FuncForTest{}, asker);
}
