// Pictures as plain nodes.
#pragma once
#include "engine/actions/actions.h"
#include "engine/graphics/picture.h"
#include "engine/scene/node.h"

// As large as its picture. Without one it is a white rectangle of its size, which at first is none.
class Sprite : public Node {
public:
    Sprite();
    explicit Sprite(const std::string& path);  // a file, or the name of a sheet's frame
    explicit Sprite(Picture picture);

    const Picture& picture() const { return shownPicture; }

    void setPicture(const std::string& path);
    void setPicture(Picture picture);
    void setTextureRect(const Rect& part);  // in pixels from the upper left corner; also sets the size
    void setMirrored(bool x, bool y = false);

    void draw(Canvas& canvas) const override;

protected:
    PictureStyle style;

private:
    Picture shownPicture;
};

// Shows a part of its picture, from the left.
class ProgressSprite : public Sprite {
public:
    using Sprite::Sprite;

    float percent() const { return filled; }

    void setPercent(float percent);  // cut to 0 to 100
    void draw(Canvas& canvas) const override;

private:
    float filled = 0;
};

namespace act {

Ptr percentTo(float percent, double seconds);  // on a ProgressSprite or a Bar, from its present value

}  // namespace act
