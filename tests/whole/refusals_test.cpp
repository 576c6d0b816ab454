// Each kind of answer is refused once, wherever a player gets by herself. That leaves her neither stuck nor
// in another place or with another purse than the server's.
#include <map>

#include "engine/files/files.h"
#include "net/worker.h"
#include "support/wander_test.h"

namespace {

class Refusals : public WanderTest {
protected:
    std::string refused;  // since the last look

    void refuseEachOnce() {
        netWorker().watcher = [this](const ProtobufCMessage& request, const SendOptions&) {
            const wire::Type type =
                *std::ranges::find(wire::allTypes(), request.descriptor, &wire::Type::descriptor);
            const wire::Type reply = wire::replyTypeOf(type);
            if (!reply.descriptor ||
                !protobuf_c_message_descriptor_get_field_by_name(reply.descriptor, "failed"))
                return;
            const std::string name = reply.descriptor->name;
            const int count = ++asked[name];
            if (count == 1) refused += " " + name;
            if (count <= 2)
                server.answers(
                    reply, count == 1 ? R"({"failed": 3})" : files().readText("practice/" + name + ".json"));
        };
    }

private:
    std::map<std::string, int> asked;
};

}  // namespace

TEST_P(Refusals, LeadNobodyAstray) {
    ASSERT_TRUE(setOut());
    refuseEachOnce();
    for (int trip = 0; trip < TRIPS; ++trip) {
        refused.clear();
        ASSERT_TRUE(makeTrip()) << "refused:" << refused;
        EXPECT_EQ(astray(), "") << "refused:" << refused;
    }
}

INSTANTIATE_TEST_SUITE_P(Everywhere, Refusals, testing::ValuesIn(TOURS), testing::PrintToStringParamName());
