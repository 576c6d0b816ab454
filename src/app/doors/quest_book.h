// The book of the player's tasks.
#pragma once
#include "app/doors/door.h"

enum class QuestBookPage { tasks = 0, events = 1 };

namespace doors {

inline Door<void(QuestBookPage)> openTaskLayer{"quest book"};  // over the running scene

}  // namespace doors
