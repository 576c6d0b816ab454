#include "game/maze/fog.h"

#include <cmath>

#include "engine/graphics/canvas.h"

namespace {

constexpr Size TORCH_LIGHT = {564, 394};  // the size of its pictures
constexpr Colour UNEXPLORED_FOG = Colour::rgb(0), EXPLORED_FOG = Colour::rgb(0, 226);

int fogSquareAt(float units) {
    return int(std::floor(units / LWSceneFogView::SQUARE));
}

}  // namespace

LWSceneFogView::LWSceneFogView(float mapWidth)
    : squares(int(std::ceil(mapWidth / SQUARE)) / 2 * 2), explored(squares * squares) {}

// On whole units, so that the pieces of the light are copied as they are and meet without a seam.
void LWSceneFogView::moveTorch(Point position) {
    torch = {std::round(position.x), std::round(position.y)};
}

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

void LWSceneFogView::draw(Canvas& canvas) const {
    const Rect seen = canvas.visibleArea();
    const int last = fogSquareAt(seen.right());
    for (int row = fogSquareAt(seen.y); row <= fogSquareAt(seen.top()); ++row) {
        for (int first = fogSquareAt(seen.x), end; first <= last; first = end) {
            const bool isKnown = isExplored(first, row);
            for (end = first + 1; end <= last && isExplored(end, row) == isKnown;) ++end;
            drawRun(canvas, Rect(first * SQUARE, row * SQUARE, (end - first) * SQUARE, SQUARE), isKnown);
        }
    }
}

void LWSceneFogView::drawRun(Canvas& canvas, const Rect& run, bool isKnown) const {
    const Colour dark = isKnown ? EXPLORED_FOG : UNEXPLORED_FOG;
    const Point corner = torch - TORCH_LIGHT.centre();
    const Rect light = {corner.x, corner.y, TORCH_LIGHT.width, TORCH_LIGHT.height};
    const Rect lit = run.cutTo(light);
    if (lit.width <= 0 || lit.height <= 0) return canvas.fill(run, dark);

    const Rect around[] = {
        {run.x, run.y, lit.x - run.x, run.height},
        {lit.right(), run.y, run.right() - lit.right(), run.height},
        {lit.x, run.y, lit.width, lit.y - run.y},
        {lit.x, lit.top(), lit.width, run.top() - lit.top()},
    };
    for (const Rect& box : around)
        if (box.width > 0 && box.height > 0) canvas.fill(box, dark);
    const Rect part = {lit.x - light.x, light.top() - lit.top(), lit.width, lit.height};
    (isKnown ? lightInDim : lightInBlack).draw(canvas, lit, {.part = part});
}
