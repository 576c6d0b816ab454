// What the player is told when things have left the warehouse, or would not.
#pragma once
#include "net/proto/message.h"

namespace ui {

void tellWhatLeftTheWarehouse(const wire::WarehouseOprationResult& result);
void tellWhyNothingLeftTheWarehouse(int code);

}  // namespace ui
