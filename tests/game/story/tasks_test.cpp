/*
 * Checks when main, companion and guide tasks become due and what follows once they are completed.
 * Tests arrive with a given task and part, feed server replies straight to the story, and ask
 * checkTaskAction, where 0 means that nothing is due. From there an action plays a cut-scene or
 * asks for a fight, and a completion may send the player elsewhere. Changes of place are caught by
 * a hook and only noted, so the test's own screen stays up throughout.
 */
#include "data/static/records/tasks.h"

#include "core/doors/loading.h"
#include "core/doors/sea.h"
#include "core/doors/session.h"
#include "core/doors/story.h"
#include "data/legacy/shop_data.h"
#include "data/models/fleet_place.h"
#include "game/story/drama/drama_player.h"
#include "game/story/tasks/companion_task_manager.h"
#include "game/story/tasks/main_task_manager.h"
#include "game/story/tasks/secondary_task.h"
#include "net/reply.h"
#include "story_test.h"
#include "support/test_tables.h"
#include "support/wire_json.h"
#include "wire/bank.h"
#include "wire/battle.h"
#include "wire/companions.h"
#include "wire/market.h"
#include "wire/sailing.h"
#include "wire/ships.h"
#include "wire/shipyard.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

namespace {

using namespace wire;

class StoryTasks : public StoryTest {
protected:
    MainTaskManager& main = MainTaskManager::getInstance();
    CompanionTaskManager& companion = CompanionTaskManager::getInstance();
    // The last place asked for; empty as long as nobody has tried to move the player.
    std::optional<SCENE_TAG> destination;

    StoryTasks() {
        answers<GetUserTasksResult>(R"({"failed": 1})");
        hang(doors::placeExists, [this](SCENE_TAG place) {
            destination = place;
            return false;  // so the test's screen stays
        });
    }

    template <class Message>
    static void hears(const std::string& json) {
        // Owns the message only until this method returns. The cast is possible because a
        // protobuf-c message begins with its ProtobufCMessage base.
        const auto message = messageOf<Message>(json);
        doors::storyHearsReply(
            {wire::type<Message>.descriptor, reinterpret_cast<const ProtobufCMessage*>(message.get())});
    }

    // Main task 50, with this one part.
    void takePart(PARTSINFO part) {
        part.part = part.action = 1;
        MAINTASKINFO task;
        task.part_num = 1;
        task.parts = {part};
        // Put in the table before arriving, so the part is there when the reply names task 50.
        tables().m_mainTasks.put(50, task);
        arriveWithMainTask(50, 1);
    }

    void takeCondition(TaskCondition condition, int id = 0, int amount = 0) {
        PARTSINFO part;
        part.has_condition = true;
        part.type = int(condition);
        // City 3 is also where arriveWithMainTask lands by default, so the place is already right
        // and only the condition stays open.
        part.city = part.target_city = 3;
        part.target_id = id;
        part.target_amount = amount;
        part.target_items = {{0, id, amount}};
        // Every call uses task 50, part 1 again. The empty completion ends the previous one first,
        // so that its progress does not count for the new condition.
        hears<CompleteMainTaskResult>("{}");
        takePart(part);
        EXPECT_EQ(main.checkTaskAction(), 0) << int(condition);
    }

    static void watchCutScene(int index) {
        seconds(0.2);
        ASSERT_TRUE(NRDramaPlayer::getInstance().isPlaying(index));
        for (int taps = 0; NRDramaPlayer::getInstance().isPlaying(index) && taps < 500; ++taps) {
            const Widget* choice = widget("branchButton1");
            choice ? tapAt(centreOf(*choice)) : tapStage();
        }
    }
};

TEST_F(StoryTasks, RepliesFulfilTheConditions) {
    using enum TaskCondition;
    const auto isDue = [this] { return main.checkTaskAction() != 0; };
    takeCondition(buildShip, 4);
    // A reply with action 1 does not fulfil the condition; the one without it does.
    hears<BuildShipResult>(R"({"action": 1, "itemid": 4})");
    EXPECT_FALSE(isDue());
    hears<BuildShipResult>(R"({"itemid": 4})");
    EXPECT_TRUE(isDue());

    takeCondition(hireCaptain);
    hears<GetCaptainResult>(R"({"barCaptain": {"id": 9}})");
    EXPECT_TRUE(isDue());

    takeCondition(arrangeFleet);
    // An empty first place does not matter, as one captain in the list is enough.
    hears<FleetFormationResult>(R"({"captainIds": [{}, {"captainId": 2}]})");
    EXPECT_TRUE(isDue());

    takeCondition(useBank);
    hears<GetBankInfoResult>(R"({"myInsurance": {"leftAmount": 5, "leftTimeInSeconds": 5}})");
    EXPECT_TRUE(isDue());

    // Purchases add up over replies: 3 is too few for 7, and 3 + 4 reaches it.
    takeCondition(buyGoods, 1, 7);
    hears<BuyItemResult>(R"({"itemId": 1, "totalCount": 3})");
    EXPECT_FALSE(isDue());
    hears<BuyItemResult>(R"({"itemId": 1, "totalCount": 4})");
    EXPECT_TRUE(isDue());

    takeCondition(ownShips, 2, 2);
    // Two ships of kind 2 are wanted. The two listed here fulfil that alone, but not when a third
    // lies in the dock.
    const std::string afloat = R"("inCity": 1, "fleetShips": [{"sid": 2}], "catchShips": [{"sid": 2}])";
    hears<GetFleetAndDockShipsResult>("{" + afloat + R"(, "dockShips": [{"sid": 2}]})");
    EXPECT_FALSE(isDue());
    hears<GetFleetAndDockShipsResult>("{" + afloat + "}");
    EXPECT_TRUE(isDue());
}

TEST_F(StoryTasks, APlaceAtSeaIsACircleThatRoutesPassBy) {
    PARTSINFO part;
    part.has_position = true;
    part.sea = 1;
    part.x = part.y = 1000;
    part.r = 100;
    takePart(part);
    EXPECT_FALSE(main.matchTaskPosition());
    // The circle has radius 100 around 1000, 1000, so 1101 lies just outside and 1100 on its edge,
    // which still counts. The report on the edge is not taken 2 seconds after the first one, but
    // it is at 4.1 seconds.
    main.reportSeaXY(1101, 1000, 0);
    EXPECT_FALSE(main.matchTaskPosition());
    seconds(2);
    main.reportSeaXY(1100, 1000, 0);
    EXPECT_FALSE(main.matchTaskPosition());
    seconds(2.1);
    main.reportSeaXY(1100, 1000, 0);
    hang(doors::isAutoSailing, [] { return true; });
    // A ship on automatic course passes by without using the place up: once that ends, the action
    // still starts, and then only once.
    EXPECT_FALSE(main.startAction());
    hang(doors::isAutoSailing, [] { return false; });
    EXPECT_TRUE(main.startAction());
    EXPECT_FALSE(main.startAction());
}

TEST_F(StoryTasks, APartIsCompletedOnceAfterItsCutScene) {
    arriveWithMainTask(2, 1);
    // The reply stays away, so the part is neither completed nor refused while the test looks. In
    // that state nothing may be due, and a second completeMainTask must not send again.
    holdsBack<CompleteMainTaskResult>();
    makeWay();
    doors::playMainTaskAction(0.1);
    watchCutScene(102);
    EXPECT_EQ(main.checkTaskAction(), 0);
    doors::completeMainTask();
    EXPECT_EQ(sentCount<CompleteMainTask>(), 1);
    EXPECT_TRUE(controlsAreBack());
    EXPECT_EQ(host->ended, std::vector{JOB_MAIN_TASK});
}

TEST_F(StoryTasks, WhatCannotStartGivesTheScreenBack) {
    takePart({});  // it has no cut-scene
    makeWay();
    doors::playMainTaskAction(0);
    EXPECT_TRUE(controlsAreBack());
    // This drama belongs to no started part, so its end must not complete the task.
    NREventManager::PushEvent(EVT_DRAMA_COMPLETED, 7);
    EXPECT_FALSE(sent<CompleteMainTask>());

    arriveWithMainTask(2, 2);
    // The request for the fight is answered, but with nothing to fight. No change of place may
    // follow, and the controls must return.
    answers<EngageInFightForTaskResult>("{}");  // without a fight in it
    makeWay();
    doors::playMainTaskAction(0);
    watchCutScene(103);
    EXPECT_TRUE(controlsAreBack());
    EXPECT_EQ(sent<EngageInFightForTask>()->npcid, 7);
    EXPECT_FALSE(destination);
}

TEST_F(StoryTasks, NoPartOutlivesItsTaskOrItsPlayer) {
    arriveWithMainTask(2, 1);
    // This arrival names no main task, which clears the one before. The logout below does the same
    // for the companion's.
    arriveWithCompanion(1, 1, 1);
    EXPECT_EQ(main.checkTaskAction(), 0);
    EXPECT_EQ(companion.checkTaskAction(), 1);
    NREventManager::PushEvent(EVT_LOGOUT);
    EXPECT_EQ(companion.checkTaskAction(), 0);
}

TEST_F(StoryTasks, ACompanionCountsVictoriesAndFightsBeforeHerCutScene) {
    arriveWithCompanion(2, 1, 1, 7);
    EXPECT_TRUE(companion.isTarget(4));
    // Of these three only the first counts: the second is a defeat and the third a victory over
    // someone else. One more victory over 4 makes it two, and cut-scene 1001 falls due.
    for (const char* fight :
        {R"({"reason": 1, "npcId": 4})", R"({"reason": 2, "npcId": 4})", R"({"reason": 1, "npcId": 2})"})
        hears<EndFightResult>(fight);
    EXPECT_EQ(companion.checkTaskAction(), 0);
    hears<EndFightResult>(R"({"reason": 1, "npcId": 4})");
    EXPECT_EQ(companion.checkTaskAction(), 1001);

    arriveWithCompanion(2, 1, 2);
    // Tells the story that the fleet is in port, which decides where it returns after the fight.
    hears<GetVisitedCitiesResult>(R"({"inCity": 1})");
    companion.notifyUIPartDelayTime(0);
    settle();
    EXPECT_EQ(destination, SCENE_TAG::battle);
    // The hook refuses the move to the battle, so the test has to play the arrival by changing the
    // tag itself.
    host->setTag(layerTag(SCENE_TAG::battle));
    hears<EndFightResult>(R"({"reason": 2, "fightType": 1, "npcId": 10})");
    companion.completeCompanionTask();
    EXPECT_EQ(sent<CompleteCompanionTask>()->missionFailed, 1);
    settle();
    EXPECT_EQ(destination, SCENE_TAG::city) << "the fight was at the dock";
    host->setTag(layerTag(SCENE_TAG::city));

    // After the defeat the part stays quiet in port. Leaving the city and arriving again makes it
    // due once more, hence the second request for a fight below.
    EXPECT_EQ(companion.checkTaskAction(), 0) << "a beaten fleet can leave port";
    hears<LeaveCityResult>(R"({"shipX": 1, "shipY": 1})");
    arriveWithCompanion(2, 1, 2);
    hears<GetVisitedCitiesResult>(R"({"inCity": 1})");
    companion.notifyUIPartDelayTime(0);
    settle();
    EXPECT_EQ(sentCount<EngageInFightForTask>(), 2);
    // With the fight behind it, the same call now goes on to the cut-scene.
    companion.notifyUIPartDelayTime(0);
    watchCutScene(1002);
    EXPECT_EQ(pushed(EVT_DRAMA_ENDED), 1);
}

TEST_F(StoryTasks, ACompletionMovesThePlayer) {
    using enum SCENE_TAG;

    struct Case {
        // The first three name the part being completed, the next two what the server says comes
        // after it.
        int companion, task, part, nextTask, nextPart;
        std::optional<SCENE_TAG> to;
    };

    // The move depends on the part that was left: part 3 of task 5 leads to the city, part 3 of
    // task 7 back to sea, and others nowhere. In the last case the server names the same part
    // again, and the player still goes to the city.
    for (const Case& c : {Case{1, 5, 3, 6, 1, city}, {1, 7, 3, 8, 1, resumeAtSea}, {1, 1, 1, 1, 2, {}},
             {1, 9, 2, 9, 3, city}, {2, 1, 1, 1, 2, {}}, {2, 1, 2, 1, 2, city}}) {
        arriveWithCompanion(c.companion, c.task, c.part);
        // Reset after arriving, so that only a move caused by the completion is seen.
        destination.reset();
        hears<CompleteCompanionTaskResult>(R"({"proto_id": )" + std::to_string(c.companion) +
                                           R"(, "currentTaskId": )" + std::to_string(c.nextTask) +
                                           R"(, "currentPartId": )" + std::to_string(c.nextPart) + "}");
        EXPECT_EQ(destination, c.to) << c.companion << " " << c.task << " " << c.part;
    }

    fleet().isAtSea = true;
    arriveWithMainTask(2, 2);
    destination.reset();
    hears<CompleteMainTaskResult>(R"({"currentTaskId": 2, "nextPartId": 3})");
    EXPECT_EQ(destination, city);
    EXPECT_FALSE(fleet().isAtSea) << "the server has brought it home";
}

TEST_F(StoryTasks, AFinishedBattleIsLeftAlsoAfterARefusal) {
    arriveWithMainTask(2, 2);
    host->setTag(layerTag(SCENE_TAG::battle));
    // The refusal stands for both calls below. What differs is the end of the fight: before it the
    // player stays in the battle, after it he is taken to the city.
    refuses<CompleteMainTaskResult>(1);
    doors::completeMainTask();
    settle();
    EXPECT_FALSE(destination);  // it is still being fought

    hears<EndFightResult>(R"({"reason": 1, "fightType": 1})");
    doors::completeMainTask();
    settle();
    EXPECT_EQ(destination, SCENE_TAG::city);
}

TEST_F(StoryTasks, AGuideTaskIsCompletedWhenItsCounterFits) {
    putRow(1, SDGuideTasksCondition{.id = 1, .type = 23});
    SecondaryTask& task = SecondaryTask::getInstance();
    // Type 23 looks at counter 19. Counts 1 and 99 fit, while 0 and 100 fall outside.
    for (const int count : {0, 1, 99, 100}) {
        task.counters[19] = count;
        // The check itself sends the completion, so it is called just once for each count; the two
        // that fit make the two requests below.
        EXPECT_EQ(task.checkTaskAction(), count == 1 || count == 99);
    }
    EXPECT_EQ(sentCount<CompleteSecondaryTask>(), 2);
}

}  // namespace
