// Windows that are opened by a function or door which takes what they show. Here they get values that no sane
// caller passes: extreme numbers, unknown kinds, broken texts, and structs and lists of these.
#pragma once
#include <random>
#include <string>

bool openWithOddValues(
    const std::string& window, std::mt19937& dice);  // false for one that has no line there
