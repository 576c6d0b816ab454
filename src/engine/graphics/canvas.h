// What a node draws on, in its own space. Place, clipping, tint, opacity and look are already set.
// The canvas only notes strokes in window pixels, and forgets those that are off the window or get covered
// by a full screen; the Painter (painter.h) puts the rest on the window.
#pragma once
#include <array>
#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/core/geometry.h"

class Camera;
class Texture;
struct Drawn;
enum class Look : uint8_t;

struct Face {
    std::array<Point, 4> corners;  // in window units
    Colour colour;
    float distance = 0;  // from the viewer
};

// A model as it is seen. The painter makes a picture of it, and keeps that while the model goes on as it
// stands, such as a ship far away.
struct FaceGroup {
    std::vector<Face> faces;  // far ones first
    Rect bounds;
    uint64_t edition = 0;  // unique among groups; a change gives a new one
};

// Pixels count from the window's upper left corner.
struct Stroke {
    std::array<Point, 4> corners;  // upper left, upper right, lower right, lower left, as it was meant
    Rect clip;
    Colour colour;
    const Texture* texture = nullptr;  // null fills with the colour
    Rect part;
    const FaceGroup* group = nullptr;  // these faces in place of a texture, `part` being their bounds

    bool isUpright() const {
        return corners[0].y == corners[1].y && corners[2].y == corners[3].y && corners[0].x == corners[3].x &&
               corners[1].x == corners[2].x;
    }

    bool isOpaque() const;
    Rect bounds() const;
};

class Canvas {
public:
    void fill(const Rect& box, Colour colour);
    void outline(const Rect& box, Colour colour);
    void line(Point from, Point to, float width, Colour colour);

    // `part` is in pixels from the texture's upper left corner.
    void texture(const Texture& texture, const Rect& part, const Rect& box, Colour shade = {});

    // Stands in for a picture that is missing: a half-transparent box with its name.
    void placeholder(const Rect& box, std::string_view name, Colour shade = {});

    // Runs `draw` in a space inside the present one.
    template <class Draw>
    void within(const Transform& inner, Draw draw) {
        const Transform outer = toPixels;
        toPixels = outer * inner;
        draw();
        toPixels = outer;
    }

    Rect visibleArea() const;  // all that can be seen lies inside

    float pixelScale() const { return windowToPixels.a; }

    // For what projects itself: the camera that draws, and filled shapes in window units.
    const Camera& camera() const { return *drawingCamera; }

    void faces(const FaceGroup& group, Point moved);  // the group outlives the frame's painting

    // For the display.
    void begin(const Transform& windowToPixels);
    void draw(const Drawn& drawn);

    const std::vector<Stroke>& strokes() const { return noted; }

    bool isCovered() const { return covered; }  // the first stroke fills the design area

private:
    std::array<Point, 4> cornersOf(const Rect& box) const;
    void note(const std::array<Point, 4>& corners, Colour colour, const Texture* texture = nullptr,
        const Rect& part = {}, const FaceGroup* group = nullptr);
    void darkenAll(uint8_t veil);
    void nameBox(const Rect& pixels, std::string_view name, uint8_t alpha);

    std::vector<Stroke> noted;
    Transform windowToPixels, toPixels;
    Rect window, clip;  // in pixels
    Colour nodeShade;
    Look look{};
    bool covered = false;
    float light = 1;  // what the veils of this frame have left
    const Camera* drawingCamera = nullptr;
};
