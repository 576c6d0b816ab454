// The widgets that are a picture and no more: Image, Panel and Bar.
#include <algorithm>

#include "engine/graphics/canvas.h"
#include "engine/ui/controls.h"
#include "engine/ui/theme.h"

namespace {

constexpr Size DEFAULT_IMAGE = {64, 64}, DEFAULT_BAR = {200, 20};
constexpr Colour EMPTY_IMAGE = Colour::rgb(0x0B1524, 70), EMPTY_IMAGE_EDGE = Colour::rgb(0x7FA3D0, 50);

}  // namespace

Image::Image(const std::string& path) {
    setPicture(path);
}

const std::string& Image::picture() const {
    return shownPicture.path();
}

void Image::setPicture(const std::string& path) {
    if (path.empty()) return;
    shownPicture = Picture(path);
    isBlank = !shownPicture;
    // Gives an image that has no size yet a box to be seen in. refit() follows, so that the
    // default does not overwrite its result.
    if (!isBlank && fits() && size() == Size{}) setSize(DEFAULT_IMAGE);
    refit();
}

void Image::setNineSlice(std::optional<Insets> insets) {
    style.nineSlice = insets;
}

void Image::setMirrored(bool x, bool y) {
    style.mirrorX = x;
    style.mirrorY = y;
}

bool Image::showsPicture() const {
    return shownPicture.size().has_value();
}

RefPtr<Widget> Image::copySelf() const {
    return new Image(*this);
}

std::optional<Size> Image::naturalSize() const {
    return shownPicture.size();
}

void Image::draw(Canvas& canvas) const {
    // The order matters: a blank image shows nothing even with a fill, a fill replaces a picture
    // that has no size, and the theme's well is left for an image without either.
    if (isBlank) return;
    if (fill() && !showsPicture()) return Widget::draw(canvas);
    if (!shownPicture)
        return theme::drawWell(canvas, box(), EMPTY_IMAGE, border().value_or(EMPTY_IMAGE_EDGE));
    // A copy, so that the dimming ends when the image is bright again.
    PictureStyle shaded = style;
    if (!bright()) shaded.shade = theme::DIMMED;
    shownPicture.draw(canvas, box(), shaded);
    if (border()) canvas.outline(box(), *border());
}

Panel::Panel() {
    setAnchor({});
}

const std::string& Panel::picture() const {
    return background.path();
}

void Panel::setPicture(const std::string& path) {
    background = Picture(path);
}

void Panel::setNineSlice(std::optional<Insets> insets) {
    style.nineSlice = insets;
}

void Panel::setClip(bool clip) {
    isClipping = clip;
}

bool Panel::clips() const {
    return isClipping;
}

bool Panel::showsPicture() const {
    return background.size().has_value();
}

RefPtr<Widget> Panel::copySelf() const {
    return new Panel(*this);
}

void Panel::draw(Canvas& canvas) const {
    Widget::draw(canvas);
    if (showsPicture() || !fill()) background.draw(canvas, box(), style);
}

Bar::Bar(const std::string& picture, float percent) : filling(picture) {
    setSize(DEFAULT_BAR);
    setPercent(percent);
}

float Bar::percent() const {
    return value;
}

void Bar::setPercent(float percent) {
    // The comparison is also false for NaN, which std::clamp would let through. -5 gives 0 and 150
    // gives 100.
    value = percent > 0 ? std::min(percent, 100.f) : 0;  // 0 of 0 is no number, and counts as 0
}

const std::string& Bar::picture() const {
    return filling.path();
}

void Bar::setPicture(const std::string& path) {
    filling = Picture(path);
    refit();
}

RefPtr<Widget> Bar::copySelf() const {
    return new Bar(*this);
}

std::optional<Size> Bar::naturalSize() const {
    return filling.size();
}

void Bar::draw(Canvas& canvas) const {
    const auto filled = [this](Rect whole) {
        whole.width *= value / 100;
        return whole;
    };
    // Box and picture part are cut by the same share, so the picture is uncovered, not squeezed:
    // at 25 percent, a picture 400 wide on a bar of 200 shows its first 100 pixels on the first
    // 50.
    if (const auto pixels = filling.size())
        return filling.draw(canvas, filled(box()), {.part = filled({0, 0, pixels->width, pixels->height})});
    theme::drawWell(canvas, box(), theme::DEEP, border().value_or(theme::STEEL));
    theme::drawFilling(canvas, filled(theme::inset(box(), 2)), fill().value_or(theme::BRASS));
}
