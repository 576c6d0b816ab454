/*
 * Keeps a text with its look and lays it out when first asked. Setters that can alter the size go
 * through changed, which drops the layout and tells the derived class. Colours, outline, shadow
 * and alignment matter only in painting and leave the layout as it is.
 */
#include "engine/text/lettering.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/text/layout.h"
#include "engine/text/measure.h"

const std::string& Lettering::string() const {
    return written;
}

void Lettering::setString(std::string_view text) {
    if (text == written) return;
    written = text;
    changed();
}

const std::string& Lettering::font() const {
    return fontFile;
}

void Lettering::setFont(const std::string& file) {
    if (file == fontFile) return;
    fontFile = file;
    changed();
}

float Lettering::fontSize() const {
    return lineHeight;
}

void Lettering::setFontSize(float size) {
    if (std::exchange(lineHeight, size) != size) changed();
}

Colour Lettering::colour() const {
    return ink.colour;
}

void Lettering::setColour(Colour colour) {
    ink.colour = colour;
}

void Lettering::setOutline(Colour colour, int width) {
    ink.outline = colour;
    ink.outlineWidth = std::max(width, 0);
}

void Lettering::setShadow(Colour colour, Point offset) {
    ink.shadow = colour;
    ink.shadowOffset = offset;
}

void Lettering::setAlign(Align align) {
    ink.align = align;
}

void Lettering::setVerticalAlign(VerticalAlign align) {
    ink.verticalAlign = align;
}

float Lettering::wrapWidth() const {
    return widthLimit;
}

void Lettering::setWrapWidth(float width) {
    if (std::exchange(widthLimit, width) != width) changed();
}

Size Lettering::textSize() const {
    return written.empty() ? Size{} : layout().size;
}

void Lettering::shrinkToWidth(float width) {
    // Measured without wrapping. At size 20, a text 200 wide that should take 100 gives 20 * 100 /
    // 200 = 10, less 2 makes 8. The result is never below 1.
    const float needed = measure(written, fontFile, lineHeight).width;
    if (width > 0 && needed > width) setFontSize(std::max(std::floor(lineHeight * width / needed) - 2, 1.0f));
}

void Lettering::drawText(Canvas& canvas, const Rect& box, Recolour recolour) const {
    if (written.empty()) return;
    // A copy, so that the recolouring holds for this one drawing.
    Ink used = ink;
    used.recolour = recolour;
    paint(canvas, layout(), box, used);
}

const TextLayout& Lettering::layout() const {
    if (!laidOut) laidOut = layOut(written, fontFile, lineHeight, widthLimit);
    return *laidOut;
}

void Lettering::changed() {
    // Must come before textChanged, where an override may ask for the new size. Copies that share
    // the old layout keep it.
    laidOut = nullptr;
    textChanged();
}
