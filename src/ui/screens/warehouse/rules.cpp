#include "ui/screens/warehouse/rules.h"

#include <algorithm>
#include <climits>
#include <cmath>

#include "data/static/records/economy.h"

namespace warehouse {

// A coin that is begun counts in full.
int dailyFee(float usedWeight, float capacity) {
    constexpr float PER_HUNDRED = 5;
    const float excess = usedWeight - capacity;
    return excess > 0 ? int(std::min<double>(std::ceil(excess * PER_HUNDRED / 100.0), INT_MAX)) : 0;
}

const SDWarehouseExpandFee* stepOf(float capacity) {
    constexpr int CAPACITY_UNIT = 100;  // the table counts hundredths
    return SDWarehouseExpandFee::GetIntTable().findIf([capacity](const SDWarehouseExpandFee& step) {
        return float(step.capacity / CAPACITY_UNIT) == capacity;
    });
}

}  // namespace warehouse
