// Before premium currency is spent. Without enough of it the player is offered the store instead.
#pragma once
#include "ui/common/notices/costs.h"

class Node;

namespace ui {

void offerGoldStore(Node& owner, int64_t cost);  // where somebody else has found the purse too light
bool canPayGold(Node& owner, int64_t cost);
void askToPayGold(Node& owner, const CostQuestion& question, std::function<void()> yes);

}  // namespace ui
