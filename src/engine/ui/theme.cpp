/*
 * Draws the look that widgets share, such as buttons, signs, wells and ticks, and turns colour
 * names and dark inks into usable colours. Round boxes and signs are worked out pixel by pixel
 * once, at their first use, as grey or white pictures, and kept; each draw then tints them through
 * the shade. The rest goes straight onto the canvas as rectangles and lines. Lighter, darker and
 * dimmed variants of a colour come from mix().
 */
#include "engine/ui/theme.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <vector>

#include "engine/graphics/canvas.h"
#include "engine/graphics/colours.h"
#include "engine/graphics/picture.h"
#include "engine/graphics/textures.h"

namespace theme {

namespace {

constexpr Colour WHITE = {}, BLACK = Colour::rgb(0);

// Keeps the opacity of `from`.
Colour mix(Colour from, Colour to, float part) {
    // Works while part lies from 0 to 1: 100 towards 200 by 0.25 gives 125. The fraction is cut
    // off, not rounded.
    const auto channel = [part](uint8_t a, uint8_t b) { return uint8_t(a + (b - a) * part); };
    return {
        channel(from.red, to.red), channel(from.green, to.green), channel(from.blue, to.blue), from.alpha};
}

Colour inState(Colour colour, State state) {
    switch (state) {
        case State::normal: return colour;
        case State::pressed: return mix(colour, WHITE, 0.22f);
        case State::dim: return mix(colour, DEEP, 0.6f);
        case State::disabled: return mix(colour, Colour::rgb(0x3A4048), 0.8f);
    }
    return colour;
}

// The slice is wider than the rounding, so the round corners lie wholly in the corner slices,
// which are not stretched.
constexpr float ROUNDING = 6, SLICE = 8;

// A grey box with round corners, lit from above, or only its edge. Tinted and drawn in nine slices it is a
// button of any size and colour.
Picture roundBox(float edge) {
    constexpr int WIDTH = 24, HEIGHT = 64;
    std::vector<uint8_t> rgba;
    for (int y = 0; y < HEIGHT; ++y) {
        for (int x = 0; x < WIDTH; ++x) {
            // How much of the pixel lies inside the box made smaller by `shrink`, from 0 to 1.
            // With shrink 0 the corner pixel is 1.78 outside the rounding and gets 0, the middle
            // gets 1; within half a pixel of the outline the value falls off evenly.
            const auto cover = [&](float shrink) {
                const float radius = std::max(ROUNDING - shrink, 0.f);
                const float dx = std::abs(x + 0.5f - WIDTH / 2.f) - (WIDTH / 2.f - shrink - radius);
                const float dy = std::abs(y + 0.5f - HEIGHT / 2.f) - (HEIGHT / 2.f - shrink - radius);
                const float outside = std::hypot(std::max(dx, 0.f), std::max(dy, 0.f)) - radius;
                return std::clamp(0.5f - outside, 0.f, 1.f);
            };
            // The edge is the whole box less the one inside it.
            const float alpha = cover(0) - (edge > 0 ? cover(edge) : 0);
            const uint8_t grey = uint8_t(255 - 68 * y / (HEIGHT - 1));
            rgba.insert(rgba.end(), {grey, grey, grey, uint8_t(std::lround(alpha * 255))});
        }
    }
    return Picture(Texture::fromPixels(WIDTH, HEIGHT, rgba).get());
}

void drawRound(Canvas& canvas, const Rect& box, float edge, Colour colour) {
    // Made at the first call and never freed, so no destructor runs for them at exit.
    static const Picture &whole = *new Picture(roundBox(0)), &rim = *new Picture(roundBox(2));
    (edge > 0 ? rim : whole)
        .draw(canvas, box,
            {.nineSlice = Insets{SLICE, SLICE, SLICE, SLICE},
                .shade = mix(colour, WHITE, edge > 0 ? 0.12f : 0.04f)});
}

// What buttons bear in place of a title, as lines in a square that reaches from -1 to 1.
using Line = std::vector<Point>;
// Y points up here. The dot of the question mark is a very short line and not one point twice,
// since distance() divides by the squared length.
const std::pair<std::string_view, std::vector<Line>> SIGNS[] = {
    {"X", {{{-0.7f, -0.7f}, {0.7f, 0.7f}}, {{-0.7f, 0.7f}, {0.7f, -0.7f}}}},
    {"+", {{{-0.8f, 0}, {0.8f, 0}}, {{0, -0.8f}, {0, 0.8f}}}},
    {"-", {{{-0.8f, 0}, {0.8f, 0}}}},
    {"<", {{{0.35f, 0.75f}, {-0.4f, 0}, {0.35f, -0.75f}}}},
    {">", {{{-0.35f, 0.75f}, {0.4f, 0}, {-0.35f, -0.75f}}}},
    {"?", {{{-0.45f, 0.5f}, {-0.32f, 0.75f}, {0, 0.86f}, {0.32f, 0.75f}, {0.45f, 0.48f}, {0.32f, 0.2f},
               {0, -0.05f}, {0, -0.3f}},
              {{0, -0.8f}, {0, -0.82f}}}},
};

float distance(Point here, const Line& line) {
    float nearest = 2;
    for (size_t i = 1; i < line.size(); ++i) {
        const Point way = line[i] - line[i - 1], reach = here - line[i - 1];
        // Where the nearest point lies along the piece, 0 at its start and 1 at its end; clamped
        // below, so that past an end the end itself counts. From -0.8 to 0.8, a point at 1 gives
        // 1.125 and so a distance of 0.2.
        const float along = (reach.x * way.x + reach.y * way.y) / (way.x * way.x + way.y * way.y);
        nearest = std::min(nearest, (reach - way * std::clamp(along, 0.f, 1.f)).length());
    }
    return nearest;
}

Picture signPicture(const std::vector<Line>& lines) {
    constexpr int SIDE = 40;
    constexpr float HALF_A_STROKE = 0.16f;
    std::vector<uint8_t> rgba;
    for (int y = 0; y < SIDE; ++y) {
        for (int x = 0; x < SIDE; ++x) {
            // Pixel rows run from the top down, the sign's y upwards, hence the turn.
            const Point here = {(x + 0.5f) * 2 / SIDE - 1, 1 - (y + 0.5f) * 2 / SIDE};
            float nearest = 2;
            for (const Line& line : lines) nearest = std::min(nearest, distance(here, line));
            // One unit is 20 pixels, so half a stroke is 3.2 pixels, and the opacity falls from 1
            // to 0 over the one pixel around its rim.
            const float cover = std::clamp(0.5f + (HALF_A_STROKE - nearest) * SIDE / 2, 0.f, 1.f);
            rgba.insert(rgba.end(), {255, 255, 255, uint8_t(std::lround(cover * 255))});
        }
    }
    return Picture(Texture::fromPixels(SIDE, SIDE, rgba).get());
}

// With its corners cut off.
void drawEdge(Canvas& canvas, const Rect& box, float width, Colour colour) {
    const Rect inside = inset(box, width);
    canvas.fill({inside.x, box.y, inside.width, width}, mix(colour, BLACK, 0.25f));
    canvas.fill({inside.x, inside.top(), inside.width, width}, mix(colour, WHITE, 0.15f));
    canvas.fill({box.x, inside.y, width, inside.height}, colour);
    canvas.fill({inside.right(), inside.y, width, inside.height}, colour);
}

}  // namespace

std::optional<Colour> named(std::string_view name) {
    static constexpr std::pair<std::string_view, Colour> COLOURS[] = {{"navy", NAVY}, {"deep", DEEP},
        {"steel", STEEL}, {"shade", SHADE}, {"brass", BRASS}, {"gold", GOLD}, {"parchment", PARCHMENT},
        {"muted", MUTED}, {"red", RED}, {"green", GREEN}, {"white", WHITE}, {"black", BLACK}, {"none", NONE}};
    for (const auto& [word, colour] : COLOURS)
        if (word == name) return colour;
    // An unknown name gives no value, whereas "none" gives a colour.
    return {};
}

bool isDark(Colour colour) {
    return brightness(colour) < 100;
}

Colour readable(Colour ink) {
    constexpr float WEAKEST = 125, LEGIBLE = 150;
    const float light = brightness(ink);
    const auto [weakest, strongest] = std::minmax({ink.red, ink.green, ink.blue});
    // Greyish inks turn almost to parchment when dark. Stronger ones keep some of their hue and
    // get white instead: brightness 60 takes 90 / 195, about 46 percent.
    if (strongest - weakest <= 70) return isDark(ink) ? mix(ink, PARCHMENT, 0.92f) : ink;
    return light < WEAKEST ? mix(ink, WHITE, (LEGIBLE - light) / (255 - light)) : ink;
}

void drawButton(Canvas& canvas, const Rect& box, State state, Colour face, Colour edge) {
    drawRound(canvas, box, 0, inState(face, state));
    if (edge.alpha) drawRound(canvas, box, 2, inState(edge, state));
}

bool drawSign(Canvas& canvas, const Rect& box, std::string_view sign, Colour colour) {
    static const auto& pictures = *new std::map<std::string_view, Picture>([] {
        std::map<std::string_view, Picture> drawn;
        for (const auto& [name, lines] : SIGNS) drawn.emplace(name, signPicture(lines));
        return drawn;
    }());
    const auto found = pictures.find(sign);
    if (found == pictures.end()) return false;
    // A box of 100 by 40 gives a side of 20, the least of 70, 20 and 28.
    const float side = std::min({box.width * 0.7f, box.height * 0.5f, 28.f});
    const Point centre = box.centre();
    found->second.draw(canvas, {centre.x - side / 2, centre.y - side / 2, side, side}, {.shade = colour});
    return true;
}

void drawWell(Canvas& canvas, const Rect& box, Colour ground, Colour edge) {
    canvas.fill(inset(box, 1), ground);
    drawEdge(canvas, box, 1, edge);
}

// Lit from above, in a few bands.
void drawFilling(Canvas& canvas, const Rect& box, Colour colour) {
    constexpr int BANDS = 6;
    const Colour low = mix(colour, BLACK, 0.2f), high = mix(colour, WHITE, 0.06f);
    // Heights are taken between neighbouring levels, so the bands meet without gaps.
    const auto level = [&](int band) { return box.y + box.height * band / BANDS; };
    for (int band = 0; band < BANDS; ++band)
        canvas.fill({box.x, level(band), box.width, level(band + 1) - level(band)},
            mix(low, high, band / (BANDS - 1.f)));
}

void drawTick(Canvas& canvas, const Rect& box, Colour colour) {
    const auto at = [&](float x, float y) { return Point{box.x + box.width * x, box.y + box.height * y}; };
    const float width = box.height / 8;
    canvas.line(at(0.22f, 0.52f), at(0.45f, 0.27f), width, colour);
    // Starts left of where the first stroke ends, so the two overlap at the bend.
    canvas.line(at(0.39f, 0.27f), at(0.8f, 0.76f), width, colour);
}

Rect inset(const Rect& box, float by) {
    // A box narrower than twice `by` shrinks to nothing, not below.
    return {box.x + by, box.y + by, std::max(box.width - 2 * by, 0.f), std::max(box.height - 2 * by, 0.f)};
}

}  // namespace theme
