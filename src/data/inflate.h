#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// Unpacks what the server has packed with zlib. None when it is damaged, when more than `size` bytes come
// out, or when that size, which the server names, is above the limit.
std::optional<std::string> inflateAtMost(std::string_view packed, int64_t size, size_t limit);
