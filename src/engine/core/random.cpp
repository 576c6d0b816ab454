/*
 * Keeps two separate generators, one seeded from the random device and one in the C library.
 * Seeding one leaves the other alone.
 */
#include "engine/core/random.h"

#include <cstdlib>
#include <ctime>
#include <random>

namespace {

std::mt19937_64& generator() {
    static std::mt19937_64 instance(std::random_device{}());
    return instance;
}

bool isSeeded48 = false;

}  // namespace

int randomInt(int lowest, int highest) {
    // A range of one value, or a reversed one, draws nothing, so the sequence does not advance.
    return highest <= lowest ? lowest : std::uniform_int_distribution(lowest, highest)(generator());
}

double randomReal(double lowest, double highest) {
    return lowest + (highest - lowest) * std::uniform_real_distribution()(generator());
}

void seedRandom(uint64_t seed) {
    generator().seed(seed);
}

long random48() {
    if (!isSeeded48) seedRandom48(std::time(nullptr));
    return lrand48();
}

void seedRandom48(long seed) {
    isSeeded48 = true;
    srand48(seed);
}
