/*
 * Draws an id by taking weights off a random number until nothing is left.
 */
#include "core/util/weighted_choice.h"

#include "engine/core/random.h"

int RndWeightGenerater::RandomResult() const {
    int64_t total = 0;
    for (const RndWeightItem& item : items) total += item.weight;
    // Includes total itself: weights 1 and 3 give the first id two of five outcomes.
    int64_t left = total > 0 ? random48() % (total + 1) : 0;
    for (const RndWeightItem& item : items) {
        left -= item.weight;
        if (left <= 0) return item.id;
    }
    return -1;
}
