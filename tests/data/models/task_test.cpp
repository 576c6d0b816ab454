/*
 * Checks how task replies fill, replace and remove the main, side, companion and secondary tasks,
 * and how status and target text are worked out. Tasks are handed out as shared pointers, so a
 * screen may keep one that the model has already replaced. After an accepted first list the model
 * skips the next one, which is why some tests push the same list twice.
 */
#include "data/models/task.h"

#include "data/legacy/shop_data.h"
#include "model_test.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

namespace {

using Kind = NR_TASK_NOTICE_TYPE;

struct TaskModelTest : GameTest {
    TaskDetailsData& tasks = TaskDetailsData::getInstance();

    TaskDetailsData::Task task(Kind kind) const { return tasks.GetTaskDetailByTaskType(kind); }
};

TEST(TaskStatusTest, GoesByTheKindTheTimeLeftAndTheStorysEnd) {
    // Takes the task by value, so the caller's task keeps its status and can be altered for the
    // next row of figures.
    const auto statuses = [](TaskDetailModel task) {
        Numbers found;
        for (int told = 0; told <= 3; ++told) {
            task.SetTaskStatus(told);
            found.push_back(int(task.status));
        }
        return found;
    };
    TaskDetailModel task;
    task.noticeType = Kind::side;
    // Without time left, a side task counts as 3 whatever it is told from 0 to 2. With time left,
    // the status is the told number plus 1. Told 3 gives 0 in each case.
    EXPECT_EQ(statuses(task), (Numbers{3, 3, 3, 0}));
    task.surplusTime = 5;
    EXPECT_EQ(statuses(task), (Numbers{1, 2, 3, 0}));
    task.noticeType = Kind::main;
    task.completedAllTasks = true;
    // The main story is over, so told 1 gives 0 here instead of 2.
    EXPECT_EQ(statuses(task), (Numbers{1, 0, 3, 0}));
}

TEST_F(TaskModelTest, AListReplacesTasksThatScreensMayStillHold) {
    push<wire::GetUserTasksResult>(R"({"mainTaskId": 4, "mainTaskStatus": 1, "sideTask": {"taskId": 6},
        "companionsTasks": [{"taskId": 1, "protoId": 1}, {"taskId": 2, "protoId": 3}]})");
    const auto held = task(Kind::main);
    // The side task came without a status and is not among the current ones.
    EXPECT_EQ(tasks.currentTasks, std::vector{held});
    EXPECT_EQ(task(Kind::companion)->protoId, 3);
    EXPECT_EQ(pushed(EVT_TASK_DATA_CHANGED), 1);

    push<wire::GetUserTasksResult>(R"({"mainTaskId": 5})");
    push<wire::GetUserTasksResult>(R"({"failed": 1})");
    EXPECT_EQ(task(Kind::main), held) << "the second list is skipped, and so is a refusal";
    push<wire::GetUserTasksResult>(R"({"mainTaskId": 5})");
    // The old object still says 4: the list put a new task in its place and did not write into the
    // one held.
    EXPECT_EQ(std::pair(task(Kind::main)->taskId, held->taskId), std::pair(5, 4));
    // Kinds that the new list leaves out are emptied, and a number that is no kind gives null.
    EXPECT_FALSE(task(Kind::side) || task(Kind::companion) || task(Kind(5)));
    EXPECT_TRUE(tasks.currentTasks.empty());
}

TEST_F(TaskModelTest, AfterARefusedFirstListNoneIsSkipped) {
    push<wire::GetUserTasksResult>(R"({"failed": 1})");
    // A refusal does not count as the first list, and a first list that follows it causes no skip,
    // so both ids arrive.
    for (int id : {4, 5}) {
        push<wire::GetUserTasksResult>(R"({"mainTaskId": )" + std::to_string(id) + "}");
        EXPECT_EQ(task(Kind::main)->taskId, id);
    }
}

TEST_F(TaskModelTest, TheSecondaryTasksRewardWaitsOnce) {
    push<wire::GetUserTasksResult>(R"({"mainTaskStatus": 1, "secondary_task_id": 3})");
    push<wire::CompleteSecondaryTaskResult>();
    push<wire::CompleteSecondaryTaskResult>(R"({"failed": 1})");
    // The second, refused reply must neither add the task again nor remove it.
    EXPECT_EQ(tasks.currentTasks, (std::vector{task(Kind::main), task(Kind::secondary)}));

    tasks.SetTaskDetailByTaskType(Kind::secondary, nullptr);
    refuses<wire::CompleteSecondaryTaskResult>(2);
    push<wire::GetSecondaryTaskRewardResult>(R"({"rewardTaskId": 3})");
    // The reward for task 3 leads on to task 4, even though the model held no secondary task.
    EXPECT_EQ(task(Kind::secondary)->taskId, 4);
    EXPECT_EQ(task(Kind::secondary)->status, TaskStatus::ongoing);
}

TEST_F(TaskModelTest, ASideTaskNamesItsTargetAndOutlivesARefusal) {
    SIDECORETASKINFO fight{.id = 900};
    fight.number = 3;
    fight.target_npc = {1, 900};
    fight.zone = {1, 900};
    tables().m_sideTaskNumbers.put(900, fight);
    tables().m_battleNpc.put(900, {.name = "Rogue"});
    tables().m_zoneName.put(900, {.name = "Baltic"});
    putText("TIP_PUP_FINISH_NPC", "[num] [npc] in [zone]");

    // npcIndex picks from both target_npc and zone, here entry 1, which is 900 in each.
    push<wire::HandleTaskResult>(R"({"task": {"taskCoreid": 900, "npcIndex": 1}})");
    push<wire::HandleTaskResult>(R"({"failed": 2})");
    push<wire::HandleTaskResult>(R"({"actionCode": 2})");
    EXPECT_EQ(task(Kind::side)->targetText, "3 Rogue in Baltic");
    // Three replies but two events, as the refusal changes nothing.
    EXPECT_EQ(pushed(EVT_TASK_DATA_CHANGED), 2);
    push<wire::HandleTaskResult>(R"({"task": {"taskCoreid": 900, "npcIndex": 7, "completeAmount": 1}})");
    // Index 7 is past the end of both lists, so the names are empty, and the gap left by the first
    // does not double the space. A completed amount turns 3 into 1/3.
    EXPECT_EQ(task(Kind::side)->targetText, "1/3 in ");
    // Action code 1 removes the side task, whereas 2 above kept it.
    push<wire::HandleTaskResult>(R"({"actionCode": 1})");
    EXPECT_FALSE(task(Kind::side));
}

}  // namespace
