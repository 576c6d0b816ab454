// Sums of numbers that a server sent, which may be anything: they stop at the ends of an int.
#pragma once
#include <algorithm>
#include <climits>
#include <cstdint>

inline int limitedSum(int a, int b) {
    return static_cast<int>(std::clamp<int64_t>(int64_t{a} + b, INT_MIN, INT_MAX));
}

inline int limitedDifference(int a, int b) {
    return static_cast<int>(std::clamp<int64_t>(int64_t{a} - b, -INT_MAX, INT_MAX));  // may be negated
}

// Cuts off the fraction.
inline int limitedInt(double value) {
    return static_cast<int>(std::clamp<double>(value, INT_MIN, INT_MAX));
}
