/*
 * Turns each call into one wire message, filled by field name from the arguments, and hands it to
 * send along with the asker. Nothing is kept between calls, and values go out as they were given.
 * Two of the calls wrap the asker first, in withoutLoading or silently; the others pass it on
 * unchanged.
 */
#include "net/requests/builders/send.h"

using namespace builders;

void RequestBuilders::getUserTasks(Asker asker) {
    send(wire::GetUserTasks{}, asker);
}

void RequestBuilders::getMainTask(Asker asker) {
    send(wire::GetMainTask{}, asker);
}

void RequestBuilders::completeMainTask(int partId, Asker asker) {
    send(wire::CompleteMainTask{.partId = partId}, asker);
}

void RequestBuilders::getMainTaskReward(Asker asker) {
    send(wire::GetMainTaskReward{}, asker);
}

void RequestBuilders::getMainTaskStatusInfo(Asker asker) {
    // The asker is wrapped here but not in getMainTask, so the two calls differ in more than their
    // message.
    send(wire::GetMainTaskStatus{}, withoutLoading(asker));
}

void RequestBuilders::getEventTaskList(Asker asker) {
    send(wire::GetEventTaskList{}, asker);
}

void RequestBuilders::handleEventTask(int taskId, int actionCode, Asker asker) {
    send(wire::HandleEventTask{.taskId = taskId, .actionCode = actionCode}, asker);
}

void RequestBuilders::getNpcScore(const Ids& npcIds, Asker asker) {
    // Count and pointer must come from the same list: ids {5, 8} go as a count of 2, an empty list
    // as 0.
    send(wire::GetNpcScore{.n_npcIds = npcIds.size(), .npcIds = field(npcIds)}, asker);
}

void RequestBuilders::getPretaskItems(Asker asker) {
    send(wire::GetPretaskItems{}, silently(asker));
}

void RequestBuilders::completeSecondaryTask(Asker asker) {
    send(wire::CompleteSecondaryTask{}, asker);
}

void RequestBuilders::getSecondaryTaskReward(Asker asker) {
    send(wire::GetSecondaryTaskReward{}, asker);
}

void RequestBuilders::completeDialogs(int dialogId, Asker asker) {
    send(wire::CompleteDialogs{.dialogId = dialogId}, asker);
}

void RequestBuilders::deductCoins(int coins, Asker asker) {
    send(wire::DeductCoins{.decuctCoins = coins}, asker);
}

void RequestBuilders::setMainTaskStatus(const std::string& shipName, int status, Asker asker) {
    // An empty ship name becomes a null pointer instead of an empty text; the status is set either
    // way.
    send(wire::SetMainTaskStatus{.status = status, .shipName = unlessEmpty(shipName)}, asker);
}
