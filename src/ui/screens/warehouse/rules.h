// What the cities' warehouses cost. Weights are whole units here, as in WarehouseData.
#pragma once

struct SDWarehouseExpandFee;

namespace warehouse {

int dailyFee(float usedWeight, float capacity);  // silver, for what is beyond the free capacity

const SDWarehouseExpandFee* stepOf(float capacity);  // null for a capacity that is no step of the table

}  // namespace warehouse
