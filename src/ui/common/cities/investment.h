// What a city or a village takes as an investment.
#pragma once
#include <cstdint>

// A text key, or null when the amount will do.
inline const char* objectionToInvestment(int64_t amount, int64_t coins) {
    constexpr int64_t LEAST = 10'000;
    if (amount > coins) return "TIP_PALACE_INPUT_TOO_MUCH";
    return amount < LEAST ? "TIP_PALACE_INPUT_MIN" : nullptr;
}
