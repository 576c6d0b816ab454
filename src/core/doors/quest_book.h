// The book of the player's tasks.
#pragma once
#include "core/doors/door.h"
#include "core/events.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_TASKNOTICE{115};

inline constexpr Event<> EVT_QUEST_BOOK_CLOSED{"EVT_QUEST_BOOK_CLOSED"};

enum class QuestBookPage { tasks = 0, events = 1 };

namespace doors {

inline Door<void(QuestBookPage)> openTaskLayer{"quest book"};  // over the running scene

}  // namespace doors
