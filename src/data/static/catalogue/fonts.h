// The faces and colours of labels that are made in code.
#pragma once
#include <array>

// Names the font files and lists the mark-up colours, which are picked by their place in the
// array. A new colour belongs at the end, with the size raised, since one put in between would
// shift the numbers behind it.
inline constexpr const char* FONT_REGULAR = "fonts/Roboto-Regular.ttf";
inline constexpr const char* FONT_CONDENSED = "fonts/RobotoCondensed-Regular.ttf";
inline constexpr const char* FONT_SERIF_ITALIC = "fonts/LBRITEI.TTF";

// For mark-up.
inline constexpr std::array<const char*, 21> TEXT_COLOR_CODES = {
    "",         // 0
    "#2E1D0E",  // 1
    "#A95601",  // 2
    "#2E7D32",  // 3
    "#CD1919",  // 4
    "#ce5d27",  // 5
    "#46a3ff",  // 6
    "#c37bfa",  // 7
    "#fe7fdf",  // 8
    "#fbbb0e",  // 9
    "#dcc78f",  // 10
    "#6DB872",  // 11
    "#D9604F",  // 12
    "#ffffff",  // 13
    "#ff0000",  // 14
    "#ffffff",  // 15
    "#28A02D",  // 16
    "#2A75A9",  // 17
    "#9A47DA",  // 18
    "#C36506",  // 19
    "#28190D",  // 20
};
