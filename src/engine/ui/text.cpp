/*
 * Two widgets that draw text: Text with a font, NumberText with cells cut from a picture. Both
 * tell their natural size and call refit() when their text changes. In Text, fitting to the text
 * and wrapping at a width are tied together, so its size setters change both at once.
 */
#include "engine/graphics/canvas.h"
#include "engine/ui/controls.h"
#include "engine/ui/theme.h"

Text::Text(std::string_view text, const std::string& font, float fontSize) {
    setColour(theme::PARCHMENT);
    setFont(font);
    setFontSize(fontSize);
    setString(text);
}

void Text::setSize(Size size) {
    // A height of 0 or less asks for a wrap width only, and the height then comes from the text.
    if (size.height <= 0) return setWrapWidth(size.width);
    Widget::setFit(false);
    Widget::setSize(size);
    Lettering::setWrapWidth(size.width);
}

void Text::setFit(bool fit) {
    if (fit == fits()) return;
    Widget::setFit(fit);
    Lettering::setWrapWidth(fit ? 0 : size().width);
}

void Text::setWrapWidth(float width) {
    Lettering::setWrapWidth(width);
    // Not the setFit() above, which would set the width just given back to 0.
    Widget::setFit(true);
}

void Text::shrinkToWidth() {
    if (wrapWidth() > 0) shrinkToWidth(wrapWidth());
}

RefPtr<Widget> Text::copySelf() const {
    return new Text(*this);
}

std::optional<Size> Text::naturalSize() const {
    const Size text = textSize();
    return Size{wrapWidth() > 0 ? wrapWidth() : text.width, text.height};
}

void Text::textChanged() {
    refit();
}

void Text::draw(Canvas& canvas) const {
    Widget::draw(canvas);
    if (const auto* button = as<Button>(parent()); button && !button->enabled())
        return drawText(canvas, box(), [](Colour) { return theme::MUTED; });
    // The ground is looked up only for ink that readable() would change or for text with a '<' in
    // it; on light ground the colours stay as they are.
    const bool mayBeDark = theme::readable(colour()) != colour() || string().find('<') != std::string::npos;
    drawText(canvas, box(), mayBeDark && !standsOnLightGround() ? theme::readable : nullptr);
}

NumberText::NumberText(std::string_view text, const std::string& picture, Size cell, char first)
    : characters(text) {
    setCells(picture, cell, first);
}

const std::string& NumberText::string() const {
    return characters;
}

void NumberText::setString(std::string_view text) {
    characters = text;
    refit();
}

void NumberText::setCells(const std::string& picture, Size cell, char first) {
    cells = Picture(picture);
    cellSize = cell;
    firstCharacter = first;
    refit();
}

RefPtr<Widget> NumberText::copySelf() const {
    return new NumberText(*this);
}

std::optional<Size> NumberText::naturalSize() const {
    return Size{cellSize.width * characters.size(), cellSize.height};
}

void NumberText::draw(Canvas& canvas) const {
    // Guards the divisions here and in drawCell() against zero.
    if (characters.empty() || cellSize.width < 1 || cellSize.height < 1) return;
    Rect place = {0, 0, size().width / characters.size(), size().height};
    for (const char character : characters) {
        drawCell(canvas, place, character);
        place.x += place.width;
    }
}

void NumberText::drawCell(Canvas& canvas, const Rect& place, char character) const {
    const auto pixels = cells.size();
    if (!pixels) {
        Lettering plain;
        plain.setFontSize(place.height);
        plain.setColour(theme::GOLD);
        plain.setAlign(Align::centre);
        plain.setString({&character, 1});
        return plain.drawText(canvas, place);
    }
    const int columns = int(pixels->width / cellSize.width), rows = int(pixels->height / cellSize.height);
    // With cells of 20 by 30 in a picture of 200 by 60 and '0' as the first, ':' has index 10 and
    // lies at 0, 30. Unsigned bytes keep characters above 127 in order. A character outside the
    // picture leaves a gap.
    const int index = uint8_t(character) - uint8_t(firstCharacter);
    if (index < 0 || index >= columns * rows) return;
    const Rect part = {
        index % columns * cellSize.width, index / columns * cellSize.height, cellSize.width, cellSize.height};
    cells.draw(canvas, place, {.part = part});
}
