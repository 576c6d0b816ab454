// The one generator of the process. Not for secrets. Main thread only.
#pragma once
#include <cstdint>
#include <iterator>

int randomInt(int lowest, int highest);  // both included; `lowest` when the other lies below it
double randomReal(double lowest = 0, double highest = 1);
void seedRandom(uint64_t seed);

// Null for an empty list.
template <class List>
auto* randomElement(List& list) {
    return std::empty(list) ? nullptr : &list[randomInt(0, int(std::size(list)) - 1)];
}

// A second generator: the C library's 48-bit sequence, seeded with the time at first use.
long random48();
void seedRandom48(long seed);
