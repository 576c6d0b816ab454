/*
 * Runs each hash through fold, which hands the bytes one by one to a step function. They differ
 * only in the starting value and the step.
 */
#include "core/util/hashes.h"

#include <cstdint>

namespace {

template <class Step>
int fold(std::string_view text, uint32_t hash, Step step) {
    // Signed on every platform, where plain char may not be: byte 0xE4 enters as 0xFFFFFFE4.
    // Another reading would change the hashes of non-ASCII texts.
    for (const signed char byte : text) hash = step(hash, uint32_t(byte));
    // Clears the top bit, so the int is never negative.
    return hash & 0x7FFFFFFF;
}

auto timesAndPlus(uint32_t factor) {
    // Arithmetic wraps at 32 bits. With factor 65599, "ab" gives 97 * 65599 + 98 = 6363201.
    return [factor](uint32_t hash, uint32_t byte) { return hash * factor + byte; };
}

}  // namespace

int StrHash::SDBMHash(std::string_view text) {
    return fold(text, 0, timesAndPlus(65599));
}

int StrHash::BKDRHash(std::string_view text) {
    return fold(text, 0, timesAndPlus(131));
}

int StrHash::DJBHash(std::string_view text) {
    return fold(text, 5381, timesAndPlus(33));
}

int StrHash::RSHash(std::string_view text) {
    // The factor changes after each byte and starts anew with each call, as the lambda is made
    // afresh.
    return fold(text, 0, [factor = 63689u](uint32_t hash, uint32_t byte) mutable {
        hash = hash * factor + byte;
        factor *= 378551;
        return hash;
    });
}

int StrHash::JSHash(std::string_view text) {
    return fold(text, 1315423911,
        [](uint32_t hash, uint32_t byte) { return hash ^ ((hash << 5) + byte + (hash >> 2)); });
}

int StrHash::ELFHash(std::string_view text) {
    return fold(text, 0, [](uint32_t hash, uint32_t byte) {
        hash = (hash << 4) + byte;
        const uint32_t top = hash & 0xF0000000;
        // Folds the top four bits into bits 4 to 7 and clears them, so the next shift by four
        // loses nothing.
        return (hash ^ (top >> 24)) & ~top;
    });
}

int StrHash::APHash(std::string_view text) {
    return fold(text, 0, [even = false](uint32_t hash, uint32_t byte) mutable {
        // Flipped before use, so the first byte, the third and so on take the first formula.
        even = !even;
        return hash ^ (even ? (hash << 7) ^ byte ^ (hash >> 3) : ~((hash << 11) ^ byte ^ (hash >> 5)));
    });
}
