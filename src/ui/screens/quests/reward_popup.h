// Offers the rewards of the finished main and guide tasks, the last one first, without the quest book.
#pragma once
#include <functional>

#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_TASK_GETREWARD{215};

void offerTaskRewards(std::function<void()> allTaken);
