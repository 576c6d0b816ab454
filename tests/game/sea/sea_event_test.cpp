/*
 * Checks which sea events happen to a ship, and when. The server's block of events is given to a
 * driver, which is then asked frame by frame with the ship's situation: place, day, supplies and
 * last fight. The driver adds up time between calls, so the order and length of the frames matter
 * within a test.
 */
#include "game/sea/sea_event.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "support/game_test.h"
#include "support/wire_json.h"
#include "wire/shared.h"

namespace {

class SeaEvents : public GameTest {
protected:
    NRSeaEventManage driver;
    NRSeaEventManage::Situation voyage = {.position = {0, 36000}, .supplies = 50};  // the server's (0, 0)

    SeaEvents() {
        // Level 30 is what the NPC levels below are measured against.
        owns({.exp = DataUtils::GetLevelExp(30)});
        tables().m_battleNpc.put(90, {.id = 90, .type = PEACEFUL_NPC_TYPE});
    }

    static wire::Owned<wire::SeaBlockInfo> block(const std::string& events) {
        return messageOf<wire::SeaBlockInfo>(R"({"events": [)" + events + "]}");
    }

    void waiting(const std::string& events) {
        // A new driver, so that no waiting time is carried over from earlier events.
        driver = {};
        driver.geneEvents(*block(events));
    }

    // The id of what happens in a frame of that length; 0 for nothing.
    int after(double seconds) {
        const std::optional<NRSeaEvent> event = driver.update(seconds, voyage);
        return event ? event->eventId : 0;
    }
};

TEST_F(SeaEvents, WhoFightsDependsOnLevelFriendshipAndTheWantedList) {
    hero().wantedForceIds = {4};

    // An NPC 20 levels below the hero keeps away, one 19 below attacks. A safe area or friendship
    // prevents the fight, a wanted force overrides both, and the peaceful type of NPC 90 overrides
    // even that.
    const struct {
        const char* npc;
        bool isSafe, fights;
    } cases[] = {
        {R"("npcLevel": 11)", false, true},
        {R"("npcLevel": 10)", false, false},
        {R"("npcLevel": 30)", true, false},
        {R"("npcLevel": 30, "isFriendNPC": 1)", false, false},
        {R"("npcLevel": 30, "isFriendNPC": 1, "npcForceId": 4)", true, true},
        {R"("npcLevel": 30, "npcId": 90, "npcForceId": 4)", false, false},
    };

    for (const auto& [npc, isSafe, fights] : cases) {
        const auto define = messageOf<wire::SeaEventDefine>(std::string(R"({"type": 1, )") + npc + "}");
        EXPECT_EQ(NRSeaEvent::generateEvent(*define).shouldTriggerBattle(isSafe), fights) << npc;
    }
    EXPECT_TRUE(isNpcHostile(30, 20));
    EXPECT_FALSE(isNpcHostile(30, 10));
}

TEST_F(SeaEvents, AStrongNpcReachesFartherUnlessItWasJustFought) {
    // Its r is 100, yet at level 40 it reaches a ship 300 away.
    waiting(R"({"eventId": 7, "type": 1, "x": 300, "r": 100, "rate": 100, "npcLevel": 40})");
    EXPECT_EQ(after(2.9), 0);
    // 2.9 + 0.2 passes the three seconds that a fight waits, and then the wait begins again.
    EXPECT_EQ(after(0.2), 7);
    EXPECT_EQ(after(2.9), 0);
    voyage.lastFightEventId = 7;
    // The time is up, but after the fight its reach is small again; at 39 away, below, it strikes
    // once more.
    EXPECT_EQ(after(1), 0);
    voyage.position.x = 261;
    EXPECT_EQ(after(1), 7);
}

TEST_F(SeaEvents, EachKindOfEventRestsForAWhile) {
    waiting(
        R"({"eventId": 1, "type": 2, "r": 10, "rate": 100}, {"eventId": 2, "type": 4, "r": 10, "rate": 100},
        {"eventId": 3, "type": 6, "r": 10, "rate": 100})");
    EXPECT_EQ(after(9), 0);
    EXPECT_EQ(after(2), 1);
    // Another kind has its own wait and comes a second later, while neither of the two returns in
    // the next 8 seconds.
    EXPECT_EQ(after(1), 2);
    EXPECT_EQ(after(8), 0);
}

TEST_F(SeaEvents, FloatingGoodsComeIntoReachWithoutStoppingTheShip) {
    waiting(
        R"({"eventId": 1, "type": 3, "x": 60, "r": 50, "rate": 100}, {"eventId": 2, "type": 2, "r": 10, "rate": 100})");
    // The lookout is added to the reach: 50 + 10 just covers the 60.
    voyage.lookout = 10;
    EXPECT_EQ(after(11), 0);  // they also keep the storm behind them away
    EXPECT_EQ(driver.floatInReach()->eventId, 1);
    driver.releaseEvents();
    EXPECT_FALSE(driver.floatInReach());
}

TEST_F(SeaEvents, AnIllnessHasItsDaysAndKeepsTheOthersAway) {
    waiting(
        R"({"eventId": 7, "type": 7, "days": 3, "rate": 101}, {"eventId": 8, "type": 8, "days": 2, "rate": 101},
        {"eventId": 9, "type": 9, "days": 0, "rate": 101})");
    // Event 8 comes on days that 2 divides. Day 3 would suit event 7, but the illness of the day
    // before keeps it off, and on day 6 event 8 goes first. With 0 days event 9 does not come.
    std::vector<int> ill;
    for (voyage.day = 1; voyage.day <= 6; ++voyage.day) {
        ill.push_back(after(4));
        // The same day does not bring a second illness.
        EXPECT_EQ(after(1), 0);
    }
    EXPECT_EQ(ill, (std::vector{0, 8, 0, 8, 0, 8}));
    voyage.day = 9;
    voyage.supplies = 0;
    // Day 9 suits event 7, but without supplies it stays away.
    EXPECT_EQ(after(1), 0);
    voyage.supplies = 1;
    EXPECT_EQ(after(1), 7);
}

TEST_F(SeaEvents, TheGuidedEnemyWaitsForItsRange) {
    NRGuideSeaEventManage guided;
    guided.geneEvents(*block(
        R"({"eventId": 1, "type": 2, "r": 900, "rate": 100}, {"eventId": 2, "type": 1, "rate": 100})"));
    // Event 2 is out of range for now, and event 1, though within its own, is no enemy and does
    // not count here.
    EXPECT_FALSE(guided.update(4, {0, 0}, {100, 0}));
    guided.radiusFactor = 2;
    EXPECT_EQ(guided.update(1, {0, 0}, {100, 0})->eventId, 2);
    // The wider range is used up by the meeting.
    EXPECT_EQ(guided.radiusFactor, 1);
}

}  // namespace
