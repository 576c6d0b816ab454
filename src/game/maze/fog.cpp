/*
 * Keeps a grid of explored squares and turns it into a texture that covers the view. TickFogs
 * marks the squares near the torch. When drawing, each pixel of the veil takes its colour and
 * opacity from the torch picture, and the opacity is then scaled by how well the place is known.
 * The veil is kept until the torch or the covered area changes, so moveTorch and TickFogs belong
 * together.
 */
#include "game/maze/fog.h"

#include <cmath>

#include "engine/graphics/canvas.h"

namespace {

constexpr Size TORCH_LIGHT = {564, 394};  // the size of its picture
constexpr float UNEXPLORED = 1, EXPLORED = 0.62;
constexpr float GRAIN = 20;  // units to a pixel of the veil

int fogSquareAt(float units) {
    return int(std::floor(units / LWSceneFogView::SQUARE));
}

}  // namespace

LWSceneFogView::LWSceneFogView(float mapWidth)
    : squares(int(std::ceil(mapWidth / SQUARE)) / 2 * 2), explored(squares * squares) {}

void LWSceneFogView::TickFogs() {
    constexpr int REACH = 2;
    const int x = fogSquareAt(torch.x), y = fogSquareAt(torch.y);
    for (int row = std::max(y - REACH, 0); row <= std::min(y + REACH, squares - 1); ++row)
        for (int column = std::max(x - REACH, 1); column <= std::min(x + REACH, squares - 1); ++column)
            explored[row * squares + column] = true;
}

bool LWSceneFogView::isExplored(int column, int row) const {
    return column >= 0 && column < squares && row >= 0 && row < squares && explored[row * squares + column];
}

// Between the middles of four squares.
float LWSceneFogView::darknessAt(Point place) const {
    // Taking off half a square makes whole numbers fall on the middles. At x = 140 this gives 1.5,
    // halfway between columns 1 and 2; if just one of them is explored, the darkness is 0.81.
    const float x = place.x / SQUARE - 0.5f, y = place.y / SQUARE - 0.5f;
    const int column = int(std::floor(x)), row = int(std::floor(y));
    const auto along = [&](int row) {
        const auto dark = [&](int column) { return isExplored(column, row) ? EXPLORED : UNEXPLORED; };
        return std::lerp(dark(column), dark(column + 1), x - float(column));
    };
    return std::lerp(along(row), along(row + 1), y - float(row));
}

Colour LWSceneFogView::lightAt(Point place) const {
    const Point off = place - torch;
    // The torch is at (0.5, 0.5) of its picture. The y share is turned round because the map
    // counts upwards and the picture downwards.
    const Point share = {0.5f + off.x / TORCH_LIGHT.width, 0.5f - off.y / TORCH_LIGHT.height};
    const bool isLit = torchLight && share.x >= 0 && share.x < 1 && share.y >= 0 && share.y < 1;
    return isLit ? torchLight->colourAt(share) : Colour{0, 0, 0};
}

// Anew only when the hero or the view has moved: what is explored changes with him.
void LWSceneFogView::draw(Canvas& canvas) const {
    const Rect seen = canvas.visibleArea();
    const float left = std::floor(seen.x / GRAIN) - 1, low = std::floor(seen.y / GRAIN) - 1;
    // Snapping to the grain with a margin keeps the area the same during small scrolls, so the
    // veil need not be redrawn. A view from 47 to 147 is covered from 20 to 180.
    const Rect area = {left * GRAIN, low * GRAIN, (std::ceil(seen.width / GRAIN) + 3) * GRAIN,
        (std::ceil(seen.height / GRAIN) + 3) * GRAIN};
    if (!veil || torch != veiledTorch || area != veiledArea) drawVeil(area);
    if (veil) canvas.texture(*veil, {0, 0, veil->size().width, veil->size().height}, area);
}

void LWSceneFogView::drawVeil(const Rect& area) const {
    const int width = int(area.width / GRAIN), height = int(area.height / GRAIN);
    std::vector<uint8_t> pixels;
    pixels.reserve(size_t(width) * height * 4);
    for (int row = 0; row < height; ++row) {
        for (int column = 0; column < width; ++column) {
            // Pixels run from the top row down and are sampled at their middle.
            const Point place = {
                area.x + (float(column) + 0.5f) * GRAIN, area.top() - (float(row) + 0.5f) * GRAIN};
            const Colour light = lightAt(place);
            // A full alpha of 255 over explored ground comes to 158.
            const float dark = float(light.alpha) * darknessAt(place);
            pixels.insert(pixels.end(), {light.red, light.green, light.blue, uint8_t(std::lround(dark))});
        }
    }
    // A veil of the same size is overwritten in place; a new texture is made only for another
    // size.
    if (veil && veil->size() == Size{float(width), float(height)})
        veil->write(pixels);
    else
        veil = Texture::fromPixels(width, height, pixels);
    veiledTorch = torch;
    veiledArea = area;
}
