// What the tavern's board and the quest book tell of a side task, without a widget. `held` is the server's
// record of the task, or null when it is on offer.
#pragma once
#include <array>
#include <optional>
#include <string>

#include "core/things.h"
#include "data/legacy/side_task.h"
#include "engine/core/geometry.h"

namespace wire {
struct TaskDefine;
}

struct TaskRewards {
    int64_t coins = 0, golds = 0;
    int exp = 0, fame = 0;
    int forceId = 0, forceAffect = 0;
    std::optional<CurrencyItem> inPlaceOfGolds = {};  // its picture
    std::optional<int> sailorCoins = {};
    std::array<ThingAmount, 2> items = {};  // id 0 is none
};

TaskRewards rewardsOf(const SideTask& task);

std::string stageText(TaskStage stage);
std::string doneText(int payingCity);
Colour colourOf(TaskStage stage);  // of the time that is left
std::string timeLeftText(int64_t seconds);

// Mark-up. A paragraph begins with the text of its heading's key.
std::string stressed(const std::string& text);
std::string taskParagraph(const char* headingKey, const std::string& richText);
std::string goalOf(const SideTask& task, const wire::TaskDefine* held);
std::string storyOf(const SideTask& task);
std::string hintsOf(const SideTask& task);
