/*
 * Unpacks zlib data into a buffer made beforehand at the stated size.
 */
#include "data/inflate.h"

#include <zlib.h>

std::optional<std::string> inflateAtMost(std::string_view packed, int64_t size, size_t limit) {
    // Checked first, so that a bad size allocates nothing.
    if (size <= 0 || size_t(size) > limit) return std::nullopt;

    std::string text(size, '\0');
    uLongf length = text.size();
    const auto* source = reinterpret_cast<const Bytef*>(packed.data());
    if (uncompress(reinterpret_cast<Bytef*>(text.data()), &length, source, packed.size()) != Z_OK) {
        return std::nullopt;
    }
    // uncompress has set length to what really came out, perhaps less than size.
    text.resize(length);
    return text;
}
