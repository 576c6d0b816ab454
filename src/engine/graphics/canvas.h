// What a node draws on, in its own space. Place, clipping, tint, opacity and look are already set.
#pragma once
#include <string_view>

#include "engine/core/geometry.h"

class Texture;

class Canvas {
public:
    void fill(const Rect& box, Colour colour);
    void outline(const Rect& box, Colour colour);
    void line(Point from, Point to, float width, Colour colour);

    // `part` is in pixels from the texture's upper left corner.
    void texture(const Texture& texture, const Rect& part, const Rect& box, Colour shade = {});

    // Stands in for a picture that is missing: a half-transparent box with its name.
    void placeholder(const Rect& box, std::string_view name, Colour shade = {});
};
