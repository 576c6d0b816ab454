/*
 * Packs the arguments into wire messages and passes them on with the asker, once under an
 * explicitly chosen session.
 */
#include "app/platform/utils.h"
#include "net/requests/builders/send.h"

using namespace builders;

void RequestBuilders::sendCustomServiceInfo(
    int type, const std::string& info, const std::string& email, Asker asker) {
    const std::string device = Utils::GetDeviceInfo();
    // Without a session in the context an empty one stands in, so the message can go out then too.
    const UserSession session = netContext().session.value_or(UserSession());
    sendAs(session,
        wire::SendCustomServiceInfo{
            .info = info.c_str(), .type = type, .metaData = device.c_str(), .email = email.c_str()},
        asker);
}

void RequestBuilders::updateDataVersion(const std::vector<request::Selection>& selections, Asker asker) {
    Records<wire::UpdateUserSelection> records;
    // Bound by reference, because each record keeps a pointer into the caller's choices until the
    // send below. Selections with 3 and 0 choices give two records, with n_choices 3 and 0.
    for (const auto& [dataVersion, choices] : selections)
        records.add({.dataVersion = dataVersion, .n_choices = choices.size(), .choices = field(choices)});
    send(wire::UpdateDataVersion{.n_update = records.size(), .update = records.field()}, asker);
}

void RequestBuilders::funcForTest(Asker asker) {
    send(wire::FuncForTest{}, asker);
}
