// The look of widgets that have no picture: navy panels, brass edges, parchment-coloured text.
#pragma once
#include <optional>
#include <string_view>

#include "engine/core/geometry.h"

class Canvas;

namespace theme {

inline constexpr Colour NAVY = Colour::rgb(0x16263D);        // windows
inline constexpr Colour DEEP = Colour::rgb(0x0B1524);        // sunken areas
inline constexpr Colour STEEL = Colour::rgb(0x27415F);       // buttons, rows and cards
inline constexpr Colour MAIN = Colour::rgb(0x8A5F1E);        // the button that a view is there for
inline constexpr Colour DANGER = Colour::rgb(0x7A2A22);      // the one that fights, or gives something up
inline constexpr Colour SHADE = Colour::rgb(0x03070E, 170);  // dims what lies behind
inline constexpr Colour FAINT = Colour::rgb(0x7FA3D0, 14);
inline constexpr Colour BRASS = Colour::rgb(0xB8934E);
inline constexpr Colour GOLD = Colour::rgb(0xF0CB74);
inline constexpr Colour PARCHMENT = Colour::rgb(0xEFE3C6);
inline constexpr Colour MUTED = Colour::rgb(0x8F9DB0);
inline constexpr Colour RED = Colour::rgb(0xD9604F);
inline constexpr Colour GREEN = Colour::rgb(0x6DB872);
inline constexpr Colour NONE = {0, 0, 0, 0};

// Multiplies the picture of a widget that is not bright.
inline constexpr Colour DIMMED = Colour::rgb(0x808080);

enum class State { normal, pressed, dim, disabled };

std::optional<Colour> named(std::string_view name);
bool isDark(Colour colour);
Colour readable(Colour ink);  // on navy: a dark one is made light, and keeps its hue

void drawButton(Canvas& canvas, const Rect& box, State state, Colour face = STEEL, Colour edge = BRASS);
// Draws the titles "X", "+", "-", "<", ">" and "?" as signs. False for any other.
bool drawSign(Canvas& canvas, const Rect& box, std::string_view sign, Colour colour);

void drawWell(Canvas& canvas, const Rect& box, Colour ground, Colour edge);  // what is filled or typed into
void drawFilling(Canvas& canvas, const Rect& box, Colour colour);
void drawTick(Canvas& canvas, const Rect& box, Colour colour);

Rect inset(const Rect& box, float by);

}  // namespace theme
