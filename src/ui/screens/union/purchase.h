// The two windows that buy from a union's shop: so many of a row, or just one.
#pragma once
#include <functional>

#include "ui/screens/union/rules.h"

namespace unions {

using Buy = std::function<void(int count)>;

void askHowMany(const UnionItem& row, const Buy& buy);
void askToBuyOne(const UnionItem& row, const Buy& buy);

}  // namespace unions
