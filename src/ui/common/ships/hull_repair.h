// The orders to mend hulls, in the shipyard, at a war's depot and from the city's hint: the question whether
// to pay, the request, and what came of it.
#pragma once
#include <functional>

#include "ui/common/ships/repair_rules.h"

class Node;

namespace ui {

inline constexpr int WHOLE_FLEET = 0, WHOLE_DOCK = -2;  // in place of a ship's id

void askToRepairHulls(Node& owner, RepairList ships, int64_t coins, std::function<void()> repaired);
void askToRestoreHulls(Node& owner, int shipId, int64_t golds, std::function<void()> restored);

}  // namespace ui
