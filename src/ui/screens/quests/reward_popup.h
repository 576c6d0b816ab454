// Offers the rewards of the finished main and guide tasks, the last one first, without the quest book.
#pragma once
#include <functional>

void offerTaskRewards(std::function<void()> allTaken);
