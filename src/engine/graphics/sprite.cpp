/*
 * Draws a picture in a node's box, whole or filled from the left up to a percentage, and animates
 * that percentage. Setting a picture resizes the node and forgets the part chosen before, so
 * setTextureRect() has to come after setPicture().
 */
#include "engine/graphics/sprite.h"

#include <algorithm>
#include <cmath>

#include "engine/graphics/canvas.h"
#include "engine/ui/controls.h"

Sprite::Sprite() {
    setAnchor({0.5, 0.5});
}

Sprite::Sprite(const std::string& path) : Sprite(Picture(path)) {}

Sprite::Sprite(Picture picture) : Sprite() {
    setPicture(std::move(picture));
}

void Sprite::setPicture(const std::string& path) {
    setPicture(Picture(path));
}

void Sprite::setPicture(Picture picture) {
    shownPicture = std::move(picture);
    style.part.reset();
    // A missing picture still gets a size, or its placeholder could not be seen.
    setSize(shownPicture ? shownPicture.size().value_or(Picture::MISSING_SIZE) : Size{});
}

void Sprite::setTextureRect(const Rect& part) {
    style.part = part;
    setSize(part.size());
}

void Sprite::setMirrored(bool x, bool y) {
    style.mirrorX = x;
    style.mirrorY = y;
}

void Sprite::draw(Canvas& canvas) const {
    const Rect box = {0, 0, size().width, size().height};
    if (shownPicture) return shownPicture.draw(canvas, box, style);
    canvas.fill(box, {});
}

void ProgressSprite::setPercent(float percent) {
    // Written this way round, the test also turns NaN into 0.
    filled = percent > 0 ? std::min(percent, 100.0f) : 0;
}

void ProgressSprite::draw(Canvas& canvas) const {
    const Size whole = picture().size().value_or(size());
    PictureStyle shown = style;
    // Part and box shrink by the same share, so the picture is cut and not squeezed: at 25
    // percent, one of 200 pixels shows its left 50 in a quarter of the box.
    shown.part = style.part.value_or(Rect{0, 0, whole.width, whole.height});
    shown.part->width *= filled / 100;
    picture().draw(canvas, {0, 0, size().width * filled / 100, size().height}, shown);
}

namespace {

// The kind of node is known only in start(), which builds the inner action that step() needs; a
// copy starts without one.
class PercentTo : public Action {
public:
    PercentTo(float percent, double seconds) : target(percent), length(seconds) {}

    void start(Node& node) override {
        fill = as<Bar>(&node) ? filling<Bar>(node) : filling<ProgressSprite>(node);
        fill->start(node);
    }

    double step(Node& node, double seconds) override { return fill->step(node, seconds); }

    double duration() const override { return length; }

    RefPtr<Action> copy() const override { return make<PercentTo>(target, length); }

private:
    template <class Kind>
    act::Ptr filling(Node& node) const {
        Kind* bar = as<Kind>(&node);
        // On any other node the action just takes its time, so what follows it keeps its timing.
        if (!bar) return act::wait(length);
        return act::tween(length, [bar, from = bar->percent(), to = target](
                                      Node&, float part) { bar->setPercent(std::lerp(from, to, part)); });
    }

    float target;
    double length;
    act::Ptr fill;
};

}  // namespace

act::Ptr act::percentTo(float percent, double seconds) {
    return make<PercentTo>(percent, seconds);
}
