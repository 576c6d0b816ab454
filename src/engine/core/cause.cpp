/*
 * Holds the current cause; a Because swaps it and puts it back afterwards.
 */
#include "engine/core/cause.h"

#include <utility>

namespace {

Cause present = Cause::game;

}  // namespace

Cause cause() {
    return present;
}

Because::Because(Cause cause) : former(std::exchange(present, cause)) {}

Because::~Because() {
    present = former;
}
