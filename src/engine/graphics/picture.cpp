/*
 * Resolves a path, texture or frame to a shared frame and paints it into a box: whole, in part,
 * mirrored or as nine slices. A path is looked up among the loaded sheets first and goes to the
 * texture cache only when no sheet has that name. Drawing runs from draw(), through a mirroring
 * transform if one is wanted, to drawPart(), either once or for each slice. Boxes count y upwards
 * and parts of a picture count it downwards, so both drawing helpers convert between the two.
 */
#include "engine/graphics/picture.h"

#include <algorithm>

#include "engine/graphics/canvas.h"
#include "engine/graphics/frame.h"
#include "engine/graphics/sheets.h"

namespace {

// Stretches `part` of the picture, counted from its upper left corner, over `box`.
void drawPart(Canvas& canvas, const Frame& frame, const Rect& part, const Rect& box, Colour shade) {
    // A frame stores only its `kept` area, so the rest stays unpainted: with a part 0 to 100 wide,
    // kept from 10 to 60, and a box 200 wide, the piece lands 20 from the box's left edge and is
    // 100 wide.
    const Rect shown = part.cutTo(frame.kept);
    if (shown.width <= 0 || shown.height <= 0) return;
    const float scaleX = box.width / part.width, scaleY = box.height / part.height;
    const Rect place = {box.x + (shown.x - part.x) * scaleX, box.y + (part.top() - shown.top()) * scaleY,
        shown.width * scaleX, shown.height * scaleY};
    const Point inside = shown.origin() - frame.kept.origin();
    const Point corner = frame.corner;
    if (!frame.onSide) {
        canvas.texture(*frame.texture, {corner.x + inside.x, corner.y + inside.y, shown.width, shown.height},
            place, shade);
        return;
    }
    // The frame lies turned clockwise in its texture, so the picture's x runs down there and its
    // upper rows are at the right. Of a kept area 20 high, the upper 5 rows start 15 to the right
    // of the corner.
    const Rect onSide = {corner.x + frame.kept.height - inside.y - shown.height, corner.y + inside.x,
        shown.height, shown.width};
    // Turns the upright texture a quarter back: its x becomes the way up from place.y, its y the
    // way left from place.right().
    canvas.within({0, 1, -1, 0, place.right(), place.y}, [&] {
        canvas.texture(*frame.texture, onSide, {0, 0, place.height, place.width}, shade);
    });
}

// The edges of the three slices along one side. The outer ones shrink when they do not fit.
std::array<float, 4> sliceEdges(float length, float before, float after) {
    // Edges for length 30 with 20 before and 40 after: fit is 0.5, which gives 0, 10, 10, 30 and
    // leaves no middle.
    const float fit = before + after > length ? length / (before + after) : 1;
    return {0, before * fit, length - after * fit, length};
}

// Insets count the same in the picture and in the box, so corners keep their size while the middle
// stretches: a part 30 wide in a box 100 wide, cut into thirds, gives slices of 10, 80 and 10.
void drawNineSlice(
    Canvas& canvas, const Frame& frame, const Rect& part, const Rect& box, Insets insets, Colour shade) {
    if (insets == Insets{}) insets = {part.width / 3, part.height / 3, part.width / 3, part.height / 3};
    const auto fromX = sliceEdges(part.width, insets.left, insets.right);
    const auto fromY = sliceEdges(part.height, insets.top, insets.bottom);
    const auto toX = sliceEdges(box.width, insets.left, insets.right);
    const auto toY = sliceEdges(box.height, insets.top, insets.bottom);
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            drawPart(canvas, frame,
                {part.x + fromX[column], part.y + fromY[row], fromX[column + 1] - fromX[column],
                    fromY[row + 1] - fromY[row]},
                {box.x + toX[column], box.top() - toY[row + 1], toX[column + 1] - toX[column],
                    toY[row + 1] - toY[row]},
                shade);
        }
    }
}

}  // namespace

Picture::Picture(const std::string& path) {
    if (path.find_first_not_of(' ') == path.npos) return;
    *this = sheets().frame(path);
    // A file that cannot be loaded still gets a frame, so draw() has something to show a
    // placeholder for.
    if (!frame) frame = std::make_shared<Frame>(Frame::whole(path, textures().load(path)));
}

Picture::Picture(Texture* texture) {
    if (texture) frame = std::make_shared<Frame>(Frame::whole("", texture));
}

Picture::Picture(Frame frame) : frame(std::make_shared<Frame>(std::move(frame))) {}

const std::string& Picture::path() const {
    static const std::string NONE;
    return frame ? frame->name : NONE;
}

std::optional<Size> Picture::size() const {
    return frame ? frame->size : std::nullopt;
}

Texture* Picture::texture() const {
    return frame ? frame->texture.get() : nullptr;
}

// Sheets::dropUnused() relies on this: the sheet's own copy counts as one, so more means that
// somebody else holds the frame.
bool Picture::isShared() const {
    return frame.use_count() > 1;
}

void Picture::draw(Canvas& canvas, const Rect& box, const PictureStyle& style) const {
    if (!frame || box.width <= 0 || box.height <= 0) return;
    if (!frame->texture) return canvas.placeholder(box, frame->name, style.shade);

    // Reading the size is allowed only after the return above, since a frame without a texture may
    // have none.
    const Rect part = style.part.value_or(Rect{0, 0, frame->size->width, frame->size->height});
    const auto drawAll = [&] {
        if (style.nineSlice) return drawNineSlice(canvas, *frame, part, box, *style.nineSlice, style.shade);
        drawPart(canvas, *frame, part, box, style.shade);
    };
    if (!style.mirrorX && !style.mirrorY) return drawAll();
    // Mirrors about the middle of the box, which therefore stays in place: from 10 to 30 tx is 40,
    // so 10 goes to 30 and 30 to 10.
    canvas.within({.a = style.mirrorX ? -1.0f : 1.0f,
                      .d = style.mirrorY ? -1.0f : 1.0f,
                      .tx = style.mirrorX ? box.x + box.right() : 0,
                      .ty = style.mirrorY ? box.y + box.top() : 0},
        drawAll);
}
