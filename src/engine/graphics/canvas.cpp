/*
 * Turns the drawing calls of nodes into a list of strokes in window pixels, in the order they are
 * drawn. begin() starts a frame and must come first; draw() then sets transform, clip and shade
 * for one node and lets it draw. Its shapes end in note(), which drops them, keeps them, or lets
 * them replace or darken what was noted before. Code that swaps the transform or clip for a moment
 * must put it back for the node's next shape. Strokes hold plain pointers to textures and face
 * groups, which have to live until the painting is done.
 */
#include "engine/graphics/canvas.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/graphics/colours.h"
#include "engine/graphics/textures.h"
#include "engine/scene/draw_order.h"
#include "engine/scene/node.h"
#include "engine/text/layout.h"

namespace {

constexpr Colour RED_LOOK = {255, 96, 96};
// A plain fill of the whole window that is darker than this counts as a veil.
constexpr int DARKEST = 16;
constexpr float THINNEST_LINE = 1.5;  // a slanted one that is thinner gets gaps

// Placeholders.
constexpr Colour BOX_SHADE = {.alpha = 110}, EDGE_SHADE = {.alpha = 170}, BACKGROUND_SHADE = {88, 88, 96};
constexpr Colour NAME_COLOUR = {200, 212, 224, 96};
constexpr float NAME_HEIGHT = 11, NAME_MARGIN = 2;
constexpr Size SMALLEST_NAMED = {60, 44};

// "ui/coin.png" gives "coin". With no slash, npos + 1 wraps to 0 and nothing is cut; with no dot
// the rest stays whole.
std::string_view withoutFolderAndEnding(std::string_view path) {
    path.remove_prefix(path.rfind('/') + 1);
    return path.substr(0, path.rfind('.'));
}

// Allows half a pixel on each side, so that rounding in the transforms does not spoil a full
// cover.
bool covers(const Rect& box, const Rect& other) {
    constexpr float ROUNDING = 0.5;
    return box.x < other.x + ROUNDING && box.y < other.y + ROUNDING &&
           box.right() > other.right() - ROUNDING && box.top() > other.top() - ROUNDING;
}

}  // namespace

Rect Stroke::bounds() const {
    Point low = corners[0], high = corners[0];
    for (const Point corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// A face group does not count as opaque, since its faces need not fill its bounds.
bool Stroke::isOpaque() const {
    return colour.alpha == 255 && !group && (!texture || texture->isOpaque());
}

void Canvas::begin(const Transform& toWindowPixels) {
    noted.clear();
    windowToPixels = toWindowPixels;
    window = windowToPixels.around({0, 0, DESIGN_SIZE.width, DESIGN_SIZE.height});
    covered = false;
    light = 1;
}

void Canvas::draw(const Drawn& drawn) {
    if (drawn.shade.alpha == 0) return;
    toPixels = windowToPixels * drawn.toWindow;
    clip = windowToPixels.around(drawn.clip).cutTo(window);
    look = drawn.node->look();
    // Red is a mere tint and goes into the shade here; grey needs other colours, which note() and
    // texture() see to.
    nodeShade = look == Look::red ? shaded(drawn.shade, RED_LOOK) : drawn.shade;
    drawingCamera = drawn.camera;
    drawn.node->draw(*this);
}

Rect Canvas::visibleArea() const {
    return toPixels.inverse().around(clip);
}

void Canvas::fill(const Rect& box, Colour colour) {
    note(cornersOf(box), colour);
}

void Canvas::outline(const Rect& box, Colour colour) {
    fill({box.x, box.y, box.width, 1}, colour);
    fill({box.x, box.top() - 1, box.width, 1}, colour);
    // The sides leave out the corners, where a half-transparent colour would otherwise be blended
    // twice.
    fill({box.x, box.y + 1, 1, box.height - 2}, colour);
    fill({box.right() - 1, box.y + 1, 1, box.height - 2}, colour);
}

void Canvas::line(Point from, Point to, float width, Colour colour) {
    const Point way = to - from;
    // A line without length has no direction, and the division below would be by 0.
    if (way == Point{}) return;
    // Half the width, at right angles to the line: from (0, 0) to (10, 0) with width 2 it is (0,
    // 1).
    const Point side = Point{-way.y, way.x} * (std::max(width, THINNEST_LINE) / 2 / way.length());
    note({toPixels(from + side), toPixels(to + side), toPixels(to - side), toPixels(from - side)}, colour);
}

void Canvas::texture(const Texture& texture, const Rect& part, const Rect& box, Colour shade) {
    if (texture.isEmpty()) return;
    note(cornersOf(box), shade, look == Look::grey ? &texture.grey() : &texture, part);
}

void Canvas::faces(const FaceGroup& group, Point moved) {
    // The faces are already in window units, so the node's own transform must not be applied to
    // them again.
    const Transform outerSpace = std::exchange(toPixels, windowToPixels * Transform::shift(moved));
    note(cornersOf(group.bounds), {}, nullptr, group.bounds, &group);
    toPixels = outerSpace;
}

void Canvas::placeholder(const Rect& box, std::string_view name, Colour shade) {
    const Rect pixels = toPixels.around(box);
    // Outside the clip nothing would be kept, so the work of laying out the name is spared.
    if (!pixels.intersects(clip)) return;

    const Colour colour = shaded(placeholderColour(name), shade);
    if (covers(pixels, window)) {
        fill(box, shaded(colour, BACKGROUND_SHADE));
    } else {
        fill(box, shaded(colour, BOX_SHADE));
        outline(box, shaded(colour, EDGE_SHADE));
    }
    if (toPixels.b == 0 && !name.empty()) nameBox(pixels, withoutFolderAndEnding(name), shade.alpha);
}

// In the lower right corner, where texts seldom stand, and neither scaled nor mirrored with its box.
void Canvas::nameBox(const Rect& pixels, std::string_view name, uint8_t alpha) {
    const Rect box = windowToPixels.inverse().around(pixels);
    // Measured in window units, so the scale of the window does not decide which boxes get a name.
    if (box.width < SMALLEST_NAMED.width || box.height < SMALLEST_NAMED.height) return;
    const Rect strip = {box.x + NAME_MARGIN, box.y, box.width - 2 * NAME_MARGIN, NAME_HEIGHT + NAME_MARGIN};
    const auto layout = layOut(name, "", NAME_HEIGHT, 0);

    const Transform outerSpace = std::exchange(toPixels, windowToPixels);
    const Rect outerClip = std::exchange(clip, clip.cutTo(windowToPixels.around(strip)));
    // A name too wide for the strip starts at the left, so that the clip cuts its end and not its
    // beginning.
    paint(*this, *layout, strip,
        {.colour = shaded(NAME_COLOUR, {.alpha = alpha}),
            .align = layout->size.width < strip.width ? Align::right : Align::left});
    toPixels = outerSpace;
    clip = outerClip;
}

std::array<Point, 4> Canvas::cornersOf(const Rect& box) const {
    return {toPixels({box.x, box.top()}), toPixels({box.right(), box.top()}), toPixels({box.right(), box.y}),
        toPixels(box.origin())};
}

void Canvas::note(const std::array<Point, 4>& corners, Colour colour, const Texture* texture,
    const Rect& part, const FaceGroup* group) {
    // Times 0x010101 puts one value into all three channels: 100 becomes 0x646464. The node's
    // shade is applied afterwards and is not greyed.
    if (look == Look::grey) colour = Colour::rgb(brightness(colour) * 0x010101, colour.alpha);
    Stroke stroke = {corners, clip, shaded(colour, nodeShade), texture, part, group};
    const Rect bounds = stroke.bounds();
    // Sizes that are infinite or not a number are dropped too, before they reach the tests for
    // cover.
    if (stroke.colour.alpha == 0 || !bounds.intersects(clip) || !std::isfinite(bounds.width + bounds.height))
        return;

    // The bounds of a turned box can cover the window while its corners leave gaps, hence the
    // upright test. The clip has to cover the window too, or only a part would be painted.
    const bool fillsWindow = stroke.isUpright() && covers(bounds, window) && covers(clip, window);
    if (fillsWindow && stroke.isOpaque()) {
        // Nothing noted before can be seen any more, earlier veils included, so the light starts
        // afresh.
        noted.clear();
        covered = true;
        light = 1;
    } else if (fillsWindow && !texture && !group && brightness(stroke.colour) < DARKEST) {
        // The veil behind a dialog. One over another dialog is thinner, or that one would be black; a fade to
        // black still gets there.
        const float veil = stroke.colour.alpha / 255.f, thinner = veil * (1 - (1 - veil) * (1 - light));
        // With veils of 0.6 (alpha 153), the first stays 0.6 and leaves a light of 0.4. The second
        // becomes 0.6 * (1 - 0.4 * 0.6) = 0.456, alpha 116, and leaves about 0.22, where the full
        // veil would leave 0.16.
        stroke.colour.alpha = uint8_t(std::lround(thinner * 255));
        light *= 1 - thinner;
        // Only pure black can be had by darkening what is there; a veil that is nearly black adds
        // some colour of its own and stays a stroke.
        if (stroke.colour == Colour::rgb(0, stroke.colour.alpha)) return darkenAll(stroke.colour.alpha);
    }
    noted.push_back(stroke);
}

// Gives the same picture as the black veil behind a dialog, without blending every pixel of the window.
void Canvas::darkenAll(uint8_t veil) {
    // A veil of 153 leaves 102 of 255, two fifths of each colour.
    const auto left = uint8_t(255 - veil);
    for (Stroke& stroke : noted) stroke.colour = shaded(stroke.colour, {left, left, left});
}
