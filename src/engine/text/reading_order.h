// Texts that read from right to left, as Arabic and Hebrew do, and those that mix both ways.
#pragma once
#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

// A level for each byte. Even ones read from left to right, odd ones from right to left, and a higher one
// lies within a lower. Empty when all of the text reads from left to right.
std::vector<int8_t> readingLevels(std::string_view text);

// The parts of one line as they stand from left to right, by their place in the text.
std::vector<int> standingOrder(std::span<const int8_t> levels);
