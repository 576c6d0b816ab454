// What the network and the models call of the story's task manager.
#pragma once
#include "app/doors/door.h"
#include "net/proto/message.h"

struct Reply;

namespace doors {

inline Door<void(const Reply&)> storyHearsReply{"story's progress"};  // every reply, before the screens
inline Door<void(const wire::EngageInFightForTaskResult&)> taskBattle{"task battle"};
// The action that the main task is ready for, which is then pending; 0 when there is none.
inline Door<int()> checkTaskAction{"main task's action"};
inline Door<void()> stopStoryLine{"end of the scripted dialog"};

}  // namespace doors
