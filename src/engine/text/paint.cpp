/*
 * Paints laid-out pieces through textures that are kept from frame to frame. paint places each
 * piece by the ink's alignment and has paintPiece draw shadow, outline and letters, in this order
 * because the later cover the earlier. PaintedTexts looks a texture up by its appearance and
 * paints it if it is new. Its age is counted in calls of forgetUnseenTexts, so that must run once
 * a frame.
 */
#include <algorithm>
#include <cmath>
#include <unordered_map>

#include "engine/graphics/canvas.h"
#include "engine/text/font.h"
#include "engine/text/layout.h"

namespace {

constexpr int FRAMES_KEPT = 120;
constexpr int WIDEST_OUTLINE = 2;  // a wider one fills the gaps between the letters, and shows as a blot

// The textures of the pieces that were seen lately, shared by all texts that read the same.
class PaintedTexts {
public:
    const PaintedLine& get(
        const Span& span, const TextLayout::Piece& piece, float scale, Colour colour, int spread) {
        // Alpha is left out of the key because it is applied in drawing, so a fading text keeps
        // its texture. With channels up to 255 the packed colour is at most 16777215, which a
        // float holds exactly.
        const float numbers[] = {span.run.size, scale, float(spread), float(piece.rightToLeft),
            float(colour.red << 16 | colour.green << 8 | colour.blue)};
        key.assign(reinterpret_cast<const char*>(numbers), sizeof numbers);
        key.append(span.font).append(1, '\0').append(piece.text);

        const auto [entry, isNew] = entries.try_emplace(key);
        if (isNew) {
            Font& measured = Font::of(span.font, span.run.size);
            entry->second.line = Font::of(span.font, span.run.size * scale)
                                     .paint(piece.text, piece.rightToLeft, measured, scale, colour, spread);
        }
        entry->second.seen = frame;
        return entry->second.line;
    }

    void endFrame() {
        if (++frame % FRAMES_KEPT != 0) return;
        // Runs at every 120th frame. A texture last seen in frame 119 goes at frame 240, being 121
        // old; one seen in frame 120 stays until 360.
        std::erase_if(entries, [&](const auto& entry) { return frame - entry.second.seen > FRAMES_KEPT; });
    }

private:
    struct Entry {
        PaintedLine line;
        int64_t seen = 0;
    };

    std::unordered_map<std::string, Entry> entries;
    // Kept between calls to reuse its memory.
    std::string key;
    int64_t frame = 0;
};

PaintedTexts& paintedTexts() {
    static PaintedTexts texts;
    return texts;
}

// Painted with as many pixels as the window has for it, so that it is sharp at every window size.
void paintPiece(Canvas& canvas, const Span& span, const TextLayout::Piece& piece, const Rect& box,
    Colour colour, int outline) {
    const float scale = canvas.pixelScale();
    // In whole pixels, rounded up: an outline of 3 is held to 2, and at a scale of 1.5 gives 3.
    const int spread = int(std::ceil(std::min(outline, WIDEST_OUTLINE) * scale));
    const auto& [texture, corner] = paintedTexts().get(span, piece, scale, colour, spread);
    if (!texture) return;

    const Size pixels = texture->size();
    // Texture and corner are in pixels, so dividing by the scale brings them back to the canvas's
    // units.
    canvas.texture(*texture, {0, 0, pixels.width, pixels.height},
        {box.x + corner.x / scale, box.top() - (corner.y + pixels.height) / scale, pixels.width / scale,
            pixels.height / scale},
        {.alpha = colour.alpha});
    if (span.run.underlined)
        canvas.fill({box.x, box.y + 1, box.width, std::max(1.0f, box.height / 20)}, colour);
}

}  // namespace

void paint(Canvas& canvas, const TextLayout& layout, const Rect& box, const Ink& ink) {
    // Left, centre and right become 0, 0.5 and 1. For a text 40 high in a box of 100, top leaves
    // 60 below it, centre 30 and bottom 0.
    const float across = float(ink.align) / 2, down = float(ink.verticalAlign) / 2;
    const float bottom = box.y + (box.height - layout.size.height) * (1 - down);
    const Rect visible = canvas.visibleArea();

    for (const TextLayout::Piece& piece : layout.pieces) {
        const Span& span = layout.spans[piece.span];
        Rect place = piece.box;
        // Each line is shifted by its own width, so lines of different widths are aligned one by
        // one.
        place.x += box.x + (box.width - piece.lineWidth) * across;
        place.y += bottom;
        if (span.box || !place.intersects(visible)) continue;

        Colour colour = span.run.colour.value_or(ink.colour);
        if (ink.recolour) colour = ink.recolour(colour);
        // A marked-up colour is faded by the ink's alpha as well. The ink's own colour already
        // carries it and must not be faded twice.
        colour.alpha = colour.alpha * (span.run.colour ? ink.colour.alpha : 255) / 255;
        const auto fading = [&](Colour edge) {
            // An edge of alpha 200 around letters of 128 gets 100.
            edge.alpha = edge.alpha * colour.alpha / 255;
            return edge;
        };
        if (ink.shadowOffset != Point{}) {
            const Point shifted = place.origin() + ink.shadowOffset;
            paintPiece(canvas, span, piece, {shifted.x, shifted.y, place.width, place.height},
                fading(ink.shadow), ink.outlineWidth);
        }
        if (ink.outlineWidth > 0)
            paintPiece(canvas, span, piece, place, fading(ink.outline), ink.outlineWidth);
        paintPiece(canvas, span, piece, place, colour, 0);
    }
}

void forgetUnseenTexts() {
    paintedTexts().endFrame();
}
