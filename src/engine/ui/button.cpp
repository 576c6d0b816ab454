/*
 * Draws a push button from its pictures or, where these are missing, in the theme's look with a
 * title, a sign or a spoken form of its name; the choice is made anew at each draw. The caption is
 * the one store for the title's text, font and colour. The default look changes only copies of it,
 * so shrinking or recolouring for one draw does not last. The normal picture alone gives the
 * natural size, which is why replacing it calls for refit().
 */
#include <algorithm>

#include "engine/graphics/canvas.h"
#include "engine/ui/controls.h"
#include "engine/ui/theme.h"

namespace {

constexpr Size DEFAULT_BUTTON = {140, 44};
constexpr float TITLE_MARGIN = 6;

// The order decides: a disabled widget counts as disabled even while pressed, and a pressed one is
// not shown as dim.
theme::State stateOf(const Widget& widget) {
    if (!widget.enabled()) return theme::State::disabled;
    if (widget.pressed()) return theme::State::pressed;
    return widget.bright() ? theme::State::normal : theme::State::dim;
}

// "button_save_all" reads "save all".
std::string spokenName(std::string name) {
    if (const size_t kindEnd = name.find('_'); kindEnd != name.npos) name.erase(0, kindEnd + 1);
    std::ranges::replace(name, '_', ' ');
    return name;
}

}  // namespace

Button::Button(const std::string& normal, const std::string& pressed, const std::string& disabled)
    : normalPicture(normal), pressedPicture(pressed), disabledPicture(disabled) {
    setTouchable(true);
    setSize(DEFAULT_BUTTON);
    caption.setFontSize(Text::DEFAULT_SIZE);
    caption.setColour(theme::PARCHMENT);
    caption.setAlign(Align::centre);
    caption.setVerticalAlign(VerticalAlign::centre);
}

const std::string& Button::picture() const {
    return normalPicture.path();
}

void Button::setPicture(const std::string& path) {
    normalPicture = Picture(path);
    refit();
}

void Button::setDisabledPicture(const std::string& path) {
    disabledPicture = Picture(path);
}

const std::string& Button::title() const {
    return caption.string();
}

void Button::setTitle(std::string_view text) {
    caption.setString(text);
}

Lettering& Button::titleLettering() {
    return caption;
}

bool Button::showsPicture() const {
    return normalPicture.size().has_value();
}

RefPtr<Widget> Button::copySelf() const {
    return new Button(*this);
}

std::optional<Size> Button::naturalSize() const {
    return normalPicture.size();
}

void Button::draw(Canvas& canvas) const {
    // While the button is not bright, a disabled picture is enough to leave the default look, even
    // without a normal one.
    if (showsPicture() || (!bright() && disabledPicture.size())) {
        drawPicture(canvas);
        caption.drawText(canvas, box());
    } else {
        drawDefaultLook(canvas);
    }
}

void Button::drawPicture(Canvas& canvas) const {
    const Picture& special = bright() ? pressedPicture : disabledPicture;
    // Not being bright outweighs a press, since special is then the disabled picture. Where
    // special is missing, the normal picture stands in.
    if ((pressed() || !bright()) && special.size()) return special.draw(canvas, box());
    normalPicture.draw(canvas, box(), {.shade = bright() ? Colour{} : theme::DIMMED});
}

void Button::drawDefaultLook(Canvas& canvas) const {
    const Colour face = fill().value_or(theme::STEEL);
    // A face with alpha 0 leaves out the theme's button, so a press has to show as a faint layer
    // over the box.
    if (face.alpha) {
        theme::drawButton(canvas, box(), stateOf(*this), face, border().value_or(theme::BRASS));
        if (title().empty() && childCount() == 0) return drawName(canvas);
    } else {
        normalPicture.draw(canvas, box());
        Widget::draw(canvas);
        if (pressed()) canvas.fill(box(), theme::FAINT);
    }
    if (title().empty()) return;
    Lettering shown = caption;
    if (theme::isDark(face)) shown.setColour(bright() ? theme::readable(caption.colour()) : theme::MUTED);
    if (theme::drawSign(canvas, box(), title(), shown.colour())) return;
    shown.shrinkToWidth(size().width - TITLE_MARGIN);
    shown.drawText(canvas, box());
}

void Button::drawName(Canvas& canvas) const {
    constexpr float LARGEST = 20, SMALLEST = 11;
    Lettering shown = caption;
    shown.setString(spokenName(name()));
    shown.setFontSize(std::min(LARGEST, size().height));
    shown.shrinkToWidth(size().width - TITLE_MARGIN);
    if (!bright()) shown.setColour(theme::MUTED);
    // A box 44 high starts at font size 20; one 10 high starts at 10 and shows no name, nor does
    // one whose name must shrink below 11.
    if (shown.fontSize() >= SMALLEST) shown.drawText(canvas, box());
}
