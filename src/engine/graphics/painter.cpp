/*
 * Draws the strokes of a canvas through SDL, frame by frame. Painter::paint sends each stroke to
 * copyGroup, copy or fill, by whether it has a group, a texture or neither. What costs time to
 * make is kept in three tables: uploaded textures, scaled or turned pictures for the software
 * renderer, and pictures of groups. Each use stamps an entry with the frame's number, by which
 * paint later drops it. Pictures are drawn in the middle of a frame, so their makers set the
 * render target back to the window before the next stroke.
 */
#include "engine/graphics/painter.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/graphics/textures.h"

namespace {

// A sweep comes at each frame divisible by 60, so a texture last seen in frame 10 outlasts the
// sweep of frame 300 and goes in that of 360.
constexpr int FRAMES_KEPT = 300, FRAMES_BETWEEN_SWEEPS = 60;
constexpr float LARGEST_KEPT_SHAPE = 2048;
constexpr float LARGEST_IN_SOFTWARE = 8192;  // beyond it that renderer reads outside its textures

float longerSide(const Rect& box) {
    return std::max(box.width, box.height);
}

int nearest(float value) {
    return int(std::floor(value + 0.5f));
}

// By its edges, so that neighbours meet without a seam.
SDL_Rect wholePixels(const Rect& box) {
    // An x of 0.4 and a width of 10.2 give 0 and 11: the right edge at 10.6 rounds to 11, just
    // where a neighbour that begins at 10.6 starts.
    const int x = nearest(box.x), y = nearest(box.y);
    return {x, y, nearest(box.right()) - x, nearest(box.top()) - y};
}

void setShade(SDL_Texture* texture, Colour shade, bool opaque) {
    SDL_SetTextureColorMod(texture, shade.red, shade.green, shade.blue);
    SDL_SetTextureAlphaMod(texture, shade.alpha);
    SDL_SetTextureBlendMode(texture, opaque ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
}

void drawTriangles(SDL_Renderer* renderer, const Stroke& stroke, SDL_Texture* texture) {
    constexpr int TRIANGLES[] = {0, 1, 2, 0, 2, 3};
    const Size whole = texture ? stroke.texture->size() : Size{1, 1};
    const Rect& part = stroke.part;
    const Point inTexture[] = {
        part.origin(), {part.right(), part.y}, {part.right(), part.top()}, {part.x, part.top()}};
    const auto [red, green, blue, alpha] = stroke.colour;
    SDL_Vertex vertices[4];
    for (int corner = 0; corner < 4; ++corner) {
        vertices[corner] = {{stroke.corners[corner].x, stroke.corners[corner].y}, {red, green, blue, alpha},
            {inTexture[corner].x / whole.width, inTexture[corner].y / whole.height}};
    }
    SDL_RenderGeometry(renderer, texture, vertices, 4, TRIANGLES, 6);
}

// Triangles can take any shape, but the software renderer draws them roughly.
void drawTurned(SDL_Renderer* renderer, const Stroke& stroke, SDL_Texture* texture) {
    const Point across = stroke.corners[1] - stroke.corners[0], down = stroke.corners[3] - stroke.corners[0];
    const float width = across.length(), height = down.length();
    const bool isSlanted = std::abs(across.x * down.x + across.y * down.y) > 0.01f * width * height;
    if (isSlanted || std::max(width, height) > LARGEST_KEPT_SHAPE) {
        setShade(texture, {}, false);
        return drawTriangles(renderer, stroke, texture);
    }
    const Point centre = stroke.bounds().centre();
    const SDL_Rect part = wholePixels(stroke.part);
    // SDL turns about the middle of the place, so the unturned rectangle is laid round the
    // stroke's centre. A negative cross product of the edges means a mirrored picture; a vertical
    // flip is enough for it, since a horizontal one equals that plus the half turn which atan2
    // then gives.
    const SDL_Rect place = wholePixels({centre.x - width / 2, centre.y - height / 2, width, height});
    SDL_RenderCopyEx(renderer, texture, &part, &place, std::atan2(across.y, across.x) / RADIANS_PER_DEGREE,
        nullptr, across.x * down.y < across.y * down.x ? SDL_FLIP_VERTICAL : SDL_FLIP_NONE);
}

void drawTexture(SDL_Renderer* renderer, const Stroke& stroke, SDL_Texture* texture, bool blended) {
    setShade(texture, stroke.colour, !blended);
    if (!stroke.isUpright()) return drawTurned(renderer, stroke, texture);

    const SDL_Rect part = wholePixels(stroke.part), place = wholePixels(stroke.bounds());
    const int flip = (stroke.corners[0].x > stroke.corners[1].x ? SDL_FLIP_HORIZONTAL : 0) |
                     (stroke.corners[0].y > stroke.corners[3].y ? SDL_FLIP_VERTICAL : 0);
    SDL_RenderCopyEx(renderer, texture, &part, &place, 0, nullptr, SDL_RendererFlip(flip));
}

// Leaves out the texels of an upright stroke that lie far outside its clip. Fog is a small texture drawn many
// windows wide, and the software renderer would scale all of it.
Stroke trimmed(Stroke stroke) {
    const Rect part = stroke.part;
    const Point start = stroke.corners[0], extent = stroke.corners[2] - start;
    const Point scale = {extent.x / part.width, extent.y / part.height};
    const Transform toPixels = {
        scale.x, 0, 0, scale.y, start.x - part.x * scale.x, start.y - part.y * scale.y};
    // The clip is taken back into texels and widened to whole ones, with more than one to spare on
    // each side: from 10.6 with a width of 5.2 it becomes 9 to 18. The new corners come from the
    // same mapping, so what is seen stays in its place.
    const Rect seen = toPixels.inverse().around(stroke.clip);
    const Rect kept = part.cutTo({std::floor(seen.x) - 1, std::floor(seen.y) - 1, std::ceil(seen.width) + 3,
        std::ceil(seen.height) + 3});
    stroke.part = kept;
    stroke.corners = {toPixels(kept.origin()), toPixels({kept.right(), kept.y}),
        toPixels({kept.right(), kept.top()}), toPixels({kept.x, kept.top()})};
    return stroke;
}

Colour meanOf(const std::vector<Face>& faces) {
    std::array<size_t, 3> sum{};
    for (const Face& face : faces) {
        sum[0] += face.colour.red;
        sum[1] += face.colour.green;
        sum[2] += face.colour.blue;
    }
    const size_t count = std::max<size_t>(faces.size(), 1);
    return {uint8_t(sum[0] / count), uint8_t(sum[1] / count), uint8_t(sum[2] / count)};
}

}  // namespace

size_t Painter::ShapeHash::operator()(const Shape& shape) const {
    size_t hash = shape.edition;
    for (const int number : shape.numbers) hash = hash * 1'000'003 + number;
    return hash;
}

Painter::Painter(SDL_Renderer* renderer) : renderer(renderer) {
    SDL_RendererInfo info;
    isSoftware = SDL_GetRendererInfo(renderer, &info) == 0 && (info.flags & SDL_RENDERER_SOFTWARE);
}

void Painter::paint(const Canvas& canvas, bool hasBorders) {
    ++frame;
    Rect clip;
    if (hasBorders || !canvas.isCovered()) {
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
    }
    for (const Stroke& stroke : canvas.strokes()) {
        const SDL_Rect area = wholePixels(stroke.clip);
        if (SDL_RectEmpty(&area)) continue;
        if (std::exchange(clip, stroke.clip) != stroke.clip) SDL_RenderSetClipRect(renderer, &area);
        stroke.group ? copyGroup(stroke) : stroke.texture ? copy(stroke) : fill(stroke);
    }
    SDL_RenderSetClipRect(renderer, nullptr);
    std::erase_if(groups, [this](const auto& entry) { return entry.second.seen != frame; });
    if (frame % FRAMES_BETWEEN_SWEEPS == 0) forgetUnseen();
}

void Painter::fill(const Stroke& stroke) {
    // Triangles without a texture take the renderer's blend mode, so it is set before the two ways
    // part.
    SDL_SetRenderDrawBlendMode(renderer, stroke.isOpaque() ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
    if (!stroke.isUpright()) return drawTriangles(renderer, stroke, nullptr);

    const SDL_Rect place = wholePixels(stroke.bounds().cutTo(stroke.clip));
    if (SDL_RectEmpty(&place)) return;
    SDL_SetRenderDrawColor(
        renderer, stroke.colour.red, stroke.colour.green, stroke.colour.blue, stroke.colour.alpha);
    SDL_RenderFillRect(renderer, &place);
}

void Painter::copy(const Stroke& stroke) {
    const Rect bounds = stroke.bounds();
    // trimmed divides by the size of the part and inverts the scale, so none of these may be zero.
    if (bounds.width <= 0 || bounds.height <= 0 || stroke.part.width <= 0 || stroke.part.height <= 0) return;
    const bool isHuge = longerSide(bounds) > LARGEST_KEPT_SHAPE;
    const Stroke shown = isHuge && stroke.isUpright() ? trimmed(stroke) : stroke;
    // In software, what is still longer than 8192 after trimming is left out. For the rest, a true
    // from copyKeptShape means that the stroke is drawn already.
    if (isSoftware && (longerSide(shown.bounds()) > LARGEST_IN_SOFTWARE || copyKeptShape(shown))) return;
    if (SDL_Texture* texture = uploaded(*shown.texture))
        drawTexture(renderer, shown, texture, !shown.isOpaque() || !shown.isUpright());
}

// A shape is kept from its second appearance on: one that changes in every frame would only fill the memory.
bool Painter::copyKeptShape(const Stroke& stroke) {
    const SDL_Rect part = wholePixels(stroke.part);
    const Rect bounds = stroke.bounds();
    SDL_Rect place = wholePixels(bounds);
    Point across = stroke.corners[1] - stroke.corners[0], down = stroke.corners[3] - stroke.corners[0];
    if (stroke.isUpright()) {
        // The rounded size of the place serves as the edge length but keeps the edge's sign, so a
        // mirrored stroke gets a key of its own. Only an unscaled and unmirrored one matches the
        // part and goes back to the plain copy.
        across.x = std::copysign(float(place.w), across.x);
        down.y = std::copysign(float(place.h), down.y);
        if (across.x == part.w && down.y == part.h) return false;
    }
    if (std::max(place.w, place.h) > LARGEST_KEPT_SHAPE) return false;

    // The key holds neither place nor colour: a picture that moves by whole pixels or fades goes
    // on using the same entry.
    const auto [entry, isNew] = shapes.try_emplace(
        {stroke.texture->edition(), {part.x, part.y, part.w, part.h, nearest(across.x), nearest(across.y),
                                        nearest(down.x), nearest(down.y)}});
    Kept& kept = entry->second;
    kept.seen = frame;
    if (!isNew && !kept.texture) kept.texture = shaped(stroke, place);
    // Scaling and clipping in one go would shift the picture by up to a texel.
    const bool isCut =
        !stroke.clip.contains(bounds.origin()) || !stroke.clip.contains({bounds.right(), bounds.top()});
    // A new shape that the clip cuts gets a picture for this one stroke, which is not stored. An
    // uncut one is left to copy.
    const auto shape = !kept.texture && isCut ? shaped(stroke, place) : kept.texture;
    if (!shape) return false;

    // Turned strokes of the same key can round to bounds a pixel apart, so the size is taken from
    // the picture, which is then copied without scaling.
    SDL_QueryTexture(shape.get(), nullptr, nullptr, &place.w, &place.h);
    setShade(shape.get(), stroke.colour, stroke.isOpaque() && stroke.isUpright());
    SDL_RenderCopy(renderer, shape.get(), nullptr, &place);
    return true;
}

SDL_Texture* Painter::uploaded(const Texture& texture) {
    // Pixels are read once for as long as the entry lives, so changed ones need a new edition. A
    // failed upload leaves the entry null and is tried again at the next use. The table owns the
    // texture, and the pointer holds until a sweep.
    Kept& kept = uploads[texture.edition()];
    kept.seen = frame;
    if (kept.texture) return kept.texture.get();

    const SDL_Surface& pixels = *texture.pixels;
    SDL_Texture* made =
        SDL_CreateTexture(renderer, pixels.format->format, SDL_TEXTUREACCESS_STATIC, pixels.w, pixels.h);
    if (!made) return nullptr;
    SDL_UpdateTexture(made, nullptr, pixels.pixels, pixels.pitch);
    SDL_SetTextureScaleMode(made, SDL_ScaleModeLinear);
    kept.texture = {made, SDL_DestroyTexture};
    return made;
}

std::shared_ptr<SDL_Texture> Painter::shaped(Stroke stroke, const SDL_Rect& place) {
    SDL_Texture* source = uploaded(*stroke.texture);
    if (!source) return nullptr;
    const auto made = target(place.w, place.h);
    if (!made) return nullptr;

    // The picture begins at 0,0, so the corners are moved back by the place. The colour is left
    // out because the key lacks it; copyKeptShape shades the picture at each use.
    for (Point& corner : stroke.corners) corner -= {float(place.x), float(place.y)};
    stroke.colour = {};
    SDL_SetRenderTarget(renderer, made.get());
    drawTexture(renderer, stroke, source, false);
    SDL_SetRenderTarget(renderer, nullptr);
    return made;
}

void Painter::copyGroup(const Stroke& stroke) {
    SDL_Rect place = wholePixels(stroke.bounds());
    Kept& kept = groups[stroke.group->edition];
    kept.seen = frame;
    // Made once and kept while the group appears in each frame, at the size it had first. Later
    // strokes move and shade it as a whole, so overlapping faces fade together.
    if (!kept.texture) kept.texture = pictureOf(stroke, place);
    if (!kept.texture) return;
    SDL_QueryTexture(kept.texture.get(), nullptr, nullptr, &place.w, &place.h);
    setShade(kept.texture.get(), stroke.colour, false);
    SDL_RenderCopy(renderer, kept.texture.get(), nullptr, &place);
}

// Faces have jagged edges, so they are drawn larger and shrunk. What shines through at the rim is of their
// colour.
std::shared_ptr<SDL_Texture> Painter::pictureOf(const Stroke& group, const SDL_Rect& place) {
    constexpr int LARGER = 2;
    const auto large = target(place.w * LARGER, place.h * LARGER), picture = target(place.w, place.h);
    if (!large || !picture || SDL_SetRenderTarget(renderer, large.get()) != 0) return nullptr;

    const Rect& from = group.part;
    const Point start = (group.corners[0] - Point{float(place.x), float(place.y)}) * LARGER;
    const Point extent = (group.corners[2] - group.corners[0]) * LARGER;
    // Faces have y upwards, the picture downwards. For a part of 10 by 10 from 0,0 shown at 20
    // pixels the scale is 4: y = 10 lands on start.y and y = 0 lands 40 below it.
    const Transform toPicture =
        Transform{extent.x / from.width, 0, 0, -extent.y / from.height, start.x, start.y} *
        Transform::shift({-from.x, -from.top()});
    const Colour rim = meanOf(group.group->faces);
    // Over a black ground, a half covered rim pixel of a white face would average to 127 and leave
    // a dark outline. The mean colour with no alpha avoids that.
    SDL_SetRenderDrawColor(renderer, rim.red, rim.green, rim.blue, 0);
    SDL_RenderClear(renderer);
    for (const Face& face : group.group->faces) {
        Stroke stroke = {
            .clip = {0, 0, float(place.w * LARGER), float(place.h * LARGER)}, .colour = face.colour};
        std::ranges::transform(face.corners, stroke.corners.begin(), toPicture);
        fill(stroke);
    }
    SDL_SetTextureScaleMode(large.get(), SDL_ScaleModeLinear);
    // Without blending, the averaged alpha is written into the picture as it is, to be blended
    // once when copyGroup draws it.
    SDL_SetTextureBlendMode(large.get(), SDL_BLENDMODE_NONE);
    SDL_SetRenderTarget(renderer, picture.get());
    SDL_RenderCopy(renderer, large.get(), nullptr, nullptr);
    SDL_SetRenderTarget(renderer, nullptr);
    return picture;
}

std::shared_ptr<SDL_Texture> Painter::target(int width, int height) const {
    return {SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, width, height),
        SDL_DestroyTexture};
}

void Painter::forgetUnseen() {
    const auto isUnseen = [&](const auto& entry) { return frame - entry.second.seen > FRAMES_KEPT; };
    std::erase_if(uploads, isUnseen);
    std::erase_if(shapes, isUnseen);
}
