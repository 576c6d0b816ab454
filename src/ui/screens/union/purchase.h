// How many of a row to buy from a union's shop.
#pragma once
#include <functional>

#include "ui/screens/union/rules.h"

namespace unions {

using Buy = std::function<void(int count)>;

void askHowMany(const UnionItem& row, const Buy& buy);

}  // namespace unions
