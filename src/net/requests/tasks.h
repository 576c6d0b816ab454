// Tasks and the story.
#pragma once
#include <string>

#include "net/requests/asker.h"
#include "net/requests/ids.h"

namespace request {

// No function in this header has a default asker, so a caller with nobody to tell must pass an
// empty one itself.
void getUserTasks(Asker asker);
void getNpcScore(const Ids& npcIds, Asker asker);
void getPretaskItems(Asker asker);
void completeSecondaryTask(Asker asker);
void getSecondaryTaskReward(Asker asker);
void getEventTaskList(Asker asker);
void handleEventTask(int taskId, int actionCode, Asker asker);

// The story
void getMainTask(Asker asker);
void completeMainTask(int partId, Asker asker);
void getMainTaskReward(Asker asker);
void getMainTaskStatusInfo(Asker asker);
// Name and status are set by one message, so a caller that changes just one of them still has to
// supply the other.
void setMainTaskStatus(const std::string& shipName, int status, Asker asker);
void completeDialogs(int dialogId, Asker asker);
void deductCoins(int coins, Asker asker);

}  // namespace request
