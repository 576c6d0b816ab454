// Round after round of city, sea and battle leaves nothing behind.
#include <malloc.h>

#include <map>

#include "core/subscription_count.h"
#include "engine/actions/runner.h"
#include "engine/core/scheduler.h"
#include "support/play_test.h"

#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();
#endif

namespace {

size_t heapInUse() {
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks + mallinfo2().hblkhd;
#endif
}

// Knows every node that it has seen in a scene, for as long as that lives, in a scene or not.
class NodeWatch {
public:
    void look(Node& node) {
        seen[&node] = &node;
        for (const RefPtr<Node>& child : node.children()) look(*child);
    }

    std::map<std::string, int> livingByName() {
        std::erase_if(seen, [](const auto& entry) { return !entry.second; });
        std::map<std::string, int> counts;
        for (const auto& [address, node] : seen) ++counts[node->name()];
        return counts;
    }

private:
    std::map<const Node*, WeakPtr<Node>> seen;
};

// The seeds give each round the same battle, and the same weather at its end. Without the loot of the last
// round the bag stays light enough to set sail.
const std::string TO_BATTLE_FROM_PORT = R"(
    seed 1
    remember coins 50000
    remember exp 1100
    remember fame 700
    remember bag {}
    include parts/strong_fleet.steps
    tap button_dock
    frames 150
    tap button_setoff
    tap button_s_yes
    tap UINPCShip
    tap button_battle
    tap button_start_battle
    tap button_confirm_yes
    wait BattleManage
)";
const std::string IN_THE_FIRST_BATTLE = R"(
    tap panel_tutorial_autobattle/panel_btn_gotit
    tap panel_tutorial_flee/panel_btn_gotit
    tap button_autobattle
)";
const std::string VICTORY_AND_HOME = R"(
    expect panel_hosted/label_hosted_num +3,000
    tap button_continue_1
    tap button_continue_2
    wait button_city
    tap button_city
    tap button_land
    seed 1
    tap button_landCity
    expect label_city_name Kingsmouth
    frames 180
)";

struct Stock {
    std::map<std::string, int> nodes;
    int subscriptions = 0;
    size_t timers = 0, actions = 0, heap = 0;
};

class Rounds : public PlayTest {
protected:
    Rounds() {
        afterEachFrame = [this] {
            if (scheduler().frame() % 60 == 0) nodes.look(scene());
        };
    }

    Stock takeStock() {
        nodes.look(scene());
        return {nodes.livingByName(), subscriptionCount(), scheduler().count(), actionRunner().count(),
            heapInUse()};
    }

private:
    NodeWatch nodes;
};

}  // namespace

TEST_F(Rounds, OfCitySeaAndBattleLeaveNothingBehind) {
    // For what fills up to a limit of its own: the chat's history, the texts that were laid out last.
    constexpr size_t HEAP_TO_SPARE = 64 << 10;
    start();
    ASSERT_TRUE(play(R"(
        remember seaEvents [{"eventId": 1, "type": 1, "x": 260, "y": -60, "r": 20, "npcId": 6}]
        include parts/login.steps
        patience 100
    )"));
    ASSERT_TRUE(play(TO_BATTLE_FROM_PORT + IN_THE_FIRST_BATTLE + VICTORY_AND_HOME));
    const Stock first = takeStock();

    for (int round = 2; round <= 10; ++round)
        ASSERT_TRUE(play(TO_BATTLE_FROM_PORT + VICTORY_AND_HOME)) << round;
    const Stock last = takeStock();
    EXPECT_EQ(last.nodes, first.nodes);
    EXPECT_EQ(last.subscriptions, first.subscriptions);
    EXPECT_EQ(last.timers, first.timers);
    EXPECT_EQ(last.actions, first.actions);
    EXPECT_LE(last.heap, first.heap + HEAP_TO_SPARE);
}
