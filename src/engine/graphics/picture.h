// A picture as a widget holds it: a file or a sheet's frame, or the placeholder of one that is missing.
// Cheap to copy.
#pragma once
#include <optional>
#include <string>

#include "engine/core/geometry.h"

class Canvas;

struct PictureStyle {
    std::optional<Insets> nineSlice;
    bool mirrorX = false, mirrorY = false;
    Colour shade;
};

class Picture {
public:
    Picture() = default;                        // shows nothing
    explicit Picture(const std::string& path);  // so does a blank path

    const std::string& path() const;
    std::optional<Size> size() const;  // none when it is missing or shows nothing
    void draw(Canvas& canvas, const Rect& box, const PictureStyle& style = {}) const;
};
