// What the player is told when things have left the warehouse, or would not.
#pragma once

namespace wire {
struct WarehouseOprationResult;
}

namespace ui {

void tellWhatLeftTheWarehouse(const wire::WarehouseOprationResult& result);
void tellWhyNothingLeftTheWarehouse(int code);

}  // namespace ui
