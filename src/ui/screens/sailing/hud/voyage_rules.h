// What the HUD works out from the tables and the departure, without a widget.
#pragma once
#include <vector>

#include "ui/common/details/skill.h"

namespace wire {
struct LeaveCityResult;
}

// Those of the hero and his captains that work at sea, and during an automatic trade the companions'.
std::vector<SKILL_DEFINE> skillsAtSea(const wire::LeaveCityResult& departure, bool isTrading);

// The scene (SDSailingScenes) whose remarks fit this day at sea; 0 for none.
int GetDalogWithType(int day);
