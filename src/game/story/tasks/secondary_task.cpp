/*
 * Reads the row for conditionId, lets the row's type choose which counters to test, and sends the
 * completion request when the test holds. Counters and conditionId are only read here, so another
 * call of checkTaskAction() while the condition still holds sends the request again.
 */
#include "game/story/tasks/secondary_task.h"

#include "data/static/records/tasks.h"
#include "net/requests/tasks.h"

bool SecondaryTask::matchTaskConidition() const {
    const SDGuideTasksCondition& row = SDGuideTasksCondition::row(conditionId);
    switch (row.type) {
        case 11: return counters[8] >= row.p1;
        case 12: return counters[1] >= row.p2;
        case 13: return counters[1] >= row.p1;
        case 14: return counters[3] >= row.p1;
        case 15: return counters[4] >= row.p1;
        case 16: return counters[5] >= row.p1;
        case 17: return counters[6] >= row.p1;
        case 18: return counters[7] >= row.p1;
        case 19: return counters[13] >= row.p1;
        // Two exact matches and one minimum: for p1 = 2, p2 = 5 and p3 = 10, the counters 2, 5 and
        // 12 pass.
        case 20: return counters[16] == row.p1 && counters[17] == row.p2 && counters[18] >= row.p3;
        case 21: return counters[9] >= row.p1;
        case 22: return counters[10] >= row.p1;
        // With p1 = 1 a counter from 1 up passes, with p1 = 0 only 1 to 99.
        case 23: return counters[19] >= 1 && (row.p1 == 1 || (row.p1 == 0 && counters[19] < 100));
        case 24: return (counters[12] == 0 || counters[12] == row.p1) && counters[12] >= row.p2;
        case 25:
        case 26: return counters[14] >= row.p1;
        default: return false;
    }
}

bool SecondaryTask::checkTaskAction() const {
    if (!matchTaskConidition()) return false;
    request::completeSecondaryTask(nullptr);
    return true;
}
