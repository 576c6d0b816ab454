// Sums with colours.
#pragma once
#include <string_view>

#include "engine/core/geometry.h"

constexpr Colour shaded(Colour colour, Colour shade) {
    if (shade == Colour{}) return colour;
    const auto times = [](int one, int other) { return uint8_t((one * other + 127) / 255); };
    return {times(colour.red, shade.red), times(colour.green, shade.green), times(colour.blue, shade.blue),
        times(colour.alpha, shade.alpha)};
}

constexpr uint8_t brightness(Colour colour) {
    return uint8_t((colour.red * 77 + colour.green * 150 + colour.blue * 29) >> 8);
}

// The muted colour that stands for a missing picture. Names that differ only in digits get the same, so that
// the frames of an animation do not flicker.
constexpr Colour placeholderColour(std::string_view name) {
    constexpr uint32_t PALETTE[] = {
        0x4A6078, 0x466A70, 0x52607C, 0x4E6A62, 0x5C5C74, 0x6A6256, 0x436582, 0x586672};
    uint32_t hash = 0;
    for (const char sign : name) {
        if (sign < '0' || sign > '9') hash = hash * 31 + uint8_t(sign);
    }
    return Colour::rgb(PALETTE[hash % std::size(PALETTE)]);
}
