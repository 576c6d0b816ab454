// The bank reckons in floating point, as its server does. Back in whole coins, nothing overflows.
#pragma once
#include <cstdint>
#include <limits>

namespace bank {

inline constexpr int64_t LARGEST_AMOUNT = std::numeric_limits<int64_t>::max();

// Towards zero. What is no number gives 0.
inline int64_t wholeAmount(double amount) {
    constexpr double LIMIT = double(LARGEST_AMOUNT);
    if (amount > -LIMIT && amount < LIMIT) return int64_t(amount);
    return amount > 0 ? LARGEST_AMOUNT : amount < 0 ? -LARGEST_AMOUNT : 0;
}

inline int64_t sumOfAmounts(int64_t a, int64_t b) {
    int64_t sum = 0;
    if (!__builtin_add_overflow(a, b, &sum)) return sum;
    return a > 0 ? LARGEST_AMOUNT : -LARGEST_AMOUNT;
}

}  // namespace bank
