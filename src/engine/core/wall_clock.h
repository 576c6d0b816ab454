// The time of day; the game reads it as Utils::gettime(). It is the device's, until tests or steps drive it:
// then it moves with the frames, also in a pause and in the background, however fast they come. Any thread.
#pragma once
#include <cstdint>

namespace wallClock {

int64_t nanoseconds();  // since 1970
int64_t seconds();

void drive();  // from noon of the device's present day on, so that every run meets the same hours
void pass(double seconds);  // moves a driven clock; the frame does so by its length

}  // namespace wallClock
