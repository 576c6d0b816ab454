// Each kind of answer is refused once, wherever a player gets by herself. That leaves her neither stuck nor
// in another place or with another purse than the server's.
#include "host/desktop/finder.h"
#include "net/worker.h"
#include "support/wander_test.h"

namespace {

class Refusals : public WanderTest, public testing::WithParamInterface<WanderTest::Tour> {
protected:
    ~Refusals() override { netWorker().watcher = nullptr; }

    std::string refused;  // since the last look

    void refuseEachOnce() {
        netWorker().watcher = [this](const ProtobufCMessage& request, const SendOptions&) {
            const wire::Type reply = wire::replyTypeOf(typeOf(request.descriptor));
            if (!reply.descriptor ||
                !protobuf_c_message_descriptor_get_field_by_name(reply.descriptor, "failed"))
                return;
            const std::string name = reply.descriptor->name;
            const int count = ++asked[name];
            if (count == 1) refused += " " + name;
            server.answers(reply, count == 1 ? R"({"failed": 3})" : R"({"$like": ")" + name + "\"}");
        };
    }

private:
    std::map<std::string, int> asked;

    static wire::Type typeOf(const ProtobufCMessageDescriptor* descriptor) {
        return *std::ranges::find(wire::allTypes(), descriptor, &wire::Type::descriptor);
    }
};

}  // namespace

TEST_P(Refusals, LeadNobodyAstray) {
    constexpr int TRIPS = 8, TAPS_A_TRIP = 6;
    start();
    ASSERT_TRUE(play(GetParam().begins));
    ASSERT_TRUE(goHome());
    refuseEachOnce();
    for (int trip = 0; trip < TRIPS; ++trip) {
        refused.clear();
        wander(TAPS_A_TRIP);
        ASSERT_TRUE(goHome()) << "refused:" << refused << "\n" << finder::describeScreen();
        EXPECT_EQ(astray(), "") << "refused:" << refused;
    }
}

INSTANTIATE_TEST_SUITE_P(
    Everywhere, Refusals, testing::ValuesIn(WanderTest::TOURS), testing::PrintToStringParamName());
