// An impatient finger taps everything twice, wherever a player gets by herself. The second tap lands on what
// took the first or on nothing, and asks the server for nothing else.
#include <map>

#include "engine/input/input.h"
#include "engine/scene/draw_order.h"
#include "engine/ui/widget.h"
#include "host/desktop/finder.h"
#include "net/worker.h"
#include "support/wander_test.h"

namespace {

class SecondTap : public WanderTest {
protected:
    using Requests = std::map<std::string, std::string>;  // packed, by name

    void noteRequests() {
        netWorker().watcher = [this](const ProtobufCMessage& request, const SendOptions&) {
            std::string packed(protobuf_c_message_get_packed_size(&request), 0);
            protobuf_c_message_pack(&request, reinterpret_cast<uint8_t*>(packed.data()));
            asked[request.descriptor->name] = packed;
        };
    }

    void tap(Node& widget) override {
        constexpr int SOON = 12;
        const std::string name = widget.name();
        const Point point = finder::aimAt(widget).point;
        forgetLastTap();
        const std::string before = purse();
        const RefPtr<Widget> taker = press(point);
        letPass(SOON);
        const Requests first = std::exchange(asked, {});
        const std::string once = purse();
        const RefPtr<Widget> second = press(point);
        EXPECT_TRUE(!second || second == taker) << name << ", then " << second->name();
        rest();
        if (once != before && purse() != once)
            for (const auto& [request, packed] : std::exchange(asked, {}))
                if (const auto same = first.find(request); same != first.end())
                    EXPECT_EQ(packed, same->second) << name << " asked for another " << request;
    }

private:
    Requests asked;

    std::string purse() { return server.lookUp("$memory.coins") + " " + server.lookUp("$memory.golds"); }

    // Gives who took it.
    static RefPtr<Widget> press(Point point) {
        touch(TouchPhase::began, point);
        RefPtr<Widget> taker;
        for (const Drawn& drawn : frontToBack())
            if (auto* widget = as<Widget>(drawn.node); widget && widget->pressed() && !taker) taker = widget;
        touch(TouchPhase::ended, point);
        return taker;
    }
};

}  // namespace

TEST_P(SecondTap, DoesNothingThatNobodyHasSeen) {
    ASSERT_TRUE(setOut());
    noteRequests();
    for (int trip = 0; trip < TRIPS; ++trip) {
        ASSERT_TRUE(makeTrip());
        EXPECT_EQ(astray(), "");
    }
}

INSTANTIATE_TEST_SUITE_P(Everywhere, SecondTap, testing::ValuesIn(TOURS), testing::PrintToStringParamName());
