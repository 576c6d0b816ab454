// The boosts of the drop rate and of the union's score, which the player buys for a time. Their clocks run in
// the reply that has told of them, when he enters a city or leaves it.
#pragma once
#include <cstdint>

class Node;

namespace boosts {

inline constexpr int LOW = 1, HIGH = 2;  // levels

template <class Reply>
bool areRunning(const Reply& told) {
    return told.drop_rate_increase_ramian_time > 0 || told.service_union_score_left_time > 0;
}

// True when one of them has run out.
template <class Reply>
bool passSecond(Reply& told) {
    const auto runsOut = [](auto& left) { return left > 0 && --left == 0; };
    const bool dropRateEnds = runsOut(told.drop_rate_increase_ramian_time);
    return runsOut(told.service_union_score_left_time) || dropRateEnds;
}

const char* dropRatePicture(int level);

void explainDropRate(Node& owner, int level, int64_t secondsLeft);
void explainUnionScore(Node& owner, int level, int64_t secondsLeft);

}  // namespace boosts
