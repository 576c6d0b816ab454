// How much is taken in of what comes from outside: fetched, pushed, or found in the data folder. What is
// larger counts as damaged, or as if nothing had come. Each figure is many times what the game ships.
#pragma once
#include <cstddef>
#include <string_view>

struct Limit {
    size_t bytes;
    size_t elements;  // values of json, or tags

    // Takes a file of json from what is left. False when there is more of it, and then nothing is taken.
    bool take(std::string_view json);
};

namespace limits {

inline constexpr size_t KB = 1 << 10, MB = 1 << 20;

inline constexpr Limit FILE = {32 * MB, 500'000};
inline constexpr Limit TABLES = {32 * MB, 2'000'000};  // all together that a login brings
inline constexpr Limit FETCHED = {1 * MB, 20'000};
inline constexpr Limit WEB_PAGE = {128 * KB, 1000};
inline constexpr Limit MAZE_MAP = {1 * MB, 100'000};

}  // namespace limits
