/*
 * Fits a node to its text, or to a box where one is given.
 */
#include "engine/text/label.h"

Label::Label(std::string_view text, const std::string& font, float fontSize) {
    setAnchor({0.5, 0.5});
    setFont(font);
    setFontSize(fontSize);
    setString(text);
}

void Label::setSize(Size box) {
    boxHeight = box.height;
    setWrapWidth(box.width);
    // setWrapWidth reports nothing when the width stays the same, so a new height alone needs this
    // call.
    textChanged();
}

void Label::draw(Canvas& canvas) const {
    drawText(canvas, {0, 0, size().width, size().height});
}

void Label::textChanged() {
    const Size text = textSize();
    Node::setSize({wrapWidth() > 0 ? wrapWidth() : text.width, boxHeight > 0 ? boxHeight : text.height});
}
