// The repair of ship equipment: the bill, and the order once the player agrees to it.
#pragma once
#include <functional>
#include <vector>

namespace ui {

void askToRepairPieces(const std::vector<int>& uniqueIds, std::function<void()> repaired);

}  // namespace ui
