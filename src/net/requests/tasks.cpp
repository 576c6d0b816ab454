/*
 * Sends the requests for side tasks, event tasks and the main story, each as one wire message.
 * Most pass the asker on unchanged, while a few first change it through silently() or
 * withoutLoading(). The functions hold no progress of their own, so the order of asking,
 * completing and fetching a reward is up to the caller.
 */
#include "net/requests/tasks.h"

#include "net/requests/send.h"
#include "wire/tasks.h"

void request::getUserTasks(Asker asker) {
    send(wire::GetUserTasks{}, asker);
}

void request::getNpcScore(const Ids& npcIds, Asker asker) {
    // A repeated field travels as a count and a pointer, and both must describe the same list:
    // three ids give n_npcIds = 3, an empty list gives 0.
    send(wire::GetNpcScore{.n_npcIds = npcIds.size(), .npcIds = field(npcIds)}, asker);
}

void request::getPretaskItems(Asker asker) {
    send(wire::GetPretaskItems{}, silently(asker));
}

void request::completeSecondaryTask(Asker asker) {
    send(wire::CompleteSecondaryTask{}, silently(asker));  // its codes say how far the task is
}

void request::getSecondaryTaskReward(Asker asker) {
    send(wire::GetSecondaryTaskReward{}, asker);
}

void request::getEventTaskList(Asker asker) {
    send(wire::GetEventTaskList{}, asker);
}

void request::handleEventTask(int taskId, int actionCode, Asker asker) {
    send(wire::HandleEventTask{.taskId = taskId, .actionCode = actionCode}, asker);
}

void request::getMainTask(Asker asker) {
    send(wire::GetMainTask{}, asker);
}

void request::completeMainTask(int partId, Asker asker) {
    send(wire::CompleteMainTask{.partId = partId}, asker);
}

void request::getMainTaskReward(Asker asker) {
    send(wire::GetMainTaskReward{}, asker);
}

void request::getMainTaskStatusInfo(Asker asker) {
    send(wire::GetMainTaskStatus{}, withoutLoading(asker));
}

void request::setMainTaskStatus(const std::string& shipName, int status, Asker asker) {
    // Designated initializers must follow the order of the wire struct, so status stands before
    // shipName although the parameters are the other way round.
    send(wire::SetMainTaskStatus{.status = status, .shipName = unlessEmpty(shipName)}, asker);
}

void request::completeDialogs(int dialogId, Asker asker) {
    send(wire::CompleteDialogs{.dialogId = dialogId}, asker);
}

void request::deductCoins(int coins, Asker asker) {
    // The spelling decuctCoins belongs to the wire struct, so it can only be changed together with
    // it.
    send(wire::DeductCoins{.decuctCoins = coins}, asker);
}
