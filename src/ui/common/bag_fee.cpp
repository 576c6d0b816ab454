/*
 * Finds the row of the current capacity and takes the fee of the row whose id is one higher, so
 * ids must follow the sizes without gaps.
 */
#include "ui/common/bag_fee.h"

#include "data/legacy/shop_data.h"

std::optional<int> nextBagFee(int currentCapacity) {
    const auto& sizes = tables().m_bagExpandFee;
    const auto* current = sizes.findIf([&](const auto& size) { return size.capacity == currentCapacity; });
    const auto* next = current ? sizes.find(current->id + 1) : nullptr;
    return next ? std::optional(next->fee) : std::nullopt;
}
