// A picture as a widget or sprite holds it: a file or a sheet's frame, or the placeholder of one that is
// missing. Cheap to copy, and it stays valid whatever the caches drop.
#pragma once
#include <memory>
#include <optional>
#include <string>

#include "engine/core/geometry.h"

class Canvas;
class Texture;
struct Frame;

struct PictureStyle {
    std::optional<Insets> nineSlice;  // all 0: thirds
    bool mirrorX = false, mirrorY = false;
    Colour shade;
    std::optional<Rect> part;  // only this, in pixels from the upper left corner; may reach past the picture
};

class Picture {
public:
    static constexpr Size MISSING_SIZE = {100, 100};  // for what has no size of its own

    Picture() = default;                        // shows nothing
    explicit Picture(const std::string& path);  // so does a blank path
    explicit Picture(Texture* texture);         // and null
    explicit Picture(Frame frame);

    explicit operator bool() const { return frame != nullptr; }  // it shows something, if only a placeholder

    bool operator==(const Picture&) const = default;

    const std::string& path() const;
    std::optional<Size> size() const;  // none when it is missing or shows nothing
    Texture* texture() const;          // null likewise
    bool isShared() const;             // a copy of it lives
    void draw(Canvas& canvas, const Rect& box, const PictureStyle& style = {}) const;

private:
    std::shared_ptr<const Frame> frame;
};
