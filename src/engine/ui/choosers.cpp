// The widgets with which the player sets a value: CheckBox and Slider.
#include <algorithm>
#include <cmath>

#include "engine/graphics/canvas.h"
#include "engine/ui/controls.h"
#include "engine/ui/theme.h"

namespace {

// Turns touches into a changed value and tells a handler about it. In both widgets the touch goes
// through the public toggle() or drag(), so code that calls these acts just like the player. The
// setters store the value without an event. The handler runs after the value is stored, and can
// therefore read the new state from the widget it is given.
constexpr Size DEFAULT_CHECK_BOX = {32, 32}, DEFAULT_SLIDER = {200, 20};
constexpr float TRACK_HEIGHT = 10, KNOB_WIDTH = 16, KNOB_OVERHANG = 4;

}  // namespace

CheckBox::CheckBox() {
    setTouchable(true);
    setSize(DEFAULT_CHECK_BOX);
}

bool CheckBox::selected() const {
    return isSelected;
}

void CheckBox::setSelected(bool selected) {
    isSelected = selected;
}

void CheckBox::onChange(std::function<void(CheckBox&)> handler) {
    changed.set(std::move(handler));
}

RefPtr<Widget> CheckBox::copySelf() const {
    return new CheckBox(*this);
}

void CheckBox::toggle() {
    isSelected = !isSelected;
    changed(*this);
}

void CheckBox::handleTouch(TouchPhase phase, const Touch& touch) {
    if (phase == TouchPhase::ended) toggle();
    Widget::handleTouch(phase, touch);
}

void CheckBox::draw(Canvas& canvas) const {
    const Colour edge = enabled() ? border().value_or(theme::BRASS) : theme::MUTED;
    theme::drawWell(canvas, box(), pressed() ? theme::STEEL : fill().value_or(theme::DEEP), edge);
    if (isSelected) theme::drawTick(canvas, box(), enabled() ? theme::GOLD : theme::MUTED);
}

Slider::Slider() {
    setTouchable(true);
    setSize(DEFAULT_SLIDER);
}

int Slider::percent() const {
    return value;
}

void Slider::setPercent(int percent) {
    value = std::clamp(percent, 0, 100);
}

void Slider::onChange(std::function<void(Slider&)> handler) {
    changed.set(std::move(handler));
}

RefPtr<Widget> Slider::copySelf() const {
    return new Slider(*this);
}

void Slider::drag(int percent) {
    const int before = value;
    setPercent(percent);
    // Moves within the same percent give no event, nor does drag(150) at 100, because the value
    // compared is the one already cut to the range.
    if (value != before) changed(*this);
}

void Slider::handleTouch(TouchPhase phase, const Touch& touch) {
    const bool isDown = phase == TouchPhase::began || phase == TouchPhase::moved;
    // The touch is brought into the slider's own space first. On a width of 200, x = 75 gives 37.5
    // and so 38, and x = -10 gives 0. A width of 0 is kept out of the division.
    if (isDown && size().width > 0)
        drag(std::lround(std::clamp(fromWorld(touch.point).x / size().width, 0.f, 1.f) * 100));
    Widget::handleTouch(phase, touch);
}

// It takes every drag that began on it, so that no list around it does.
bool Slider::takesDrag(Point) const {
    return pressed();
}

void Slider::handleDrag(TouchPhase phase, const Touch& touch) {
    // The touch has already begun on the slider when a drag starts, so the start of the drag
    // counts as one more move.
    handleTouch(phase == TouchPhase::began ? TouchPhase::moved : phase, touch);
}

void Slider::draw(Canvas& canvas) const {
    const auto [width, height] = size();
    const Rect track = {0, (height - TRACK_HEIGHT) / 2, width, TRACK_HEIGHT};
    Rect filled = theme::inset(track, 1);
    filled.width *= value / 100.f;
    theme::drawWell(canvas, track, theme::DEEP, border().value_or(theme::STEEL));
    theme::drawFilling(canvas, filled, enabled() ? fill().value_or(theme::BRASS) : theme::MUTED);

    // The knob travels the width less its own, so it stays within both ends: at 50 percent of 200
    // it starts at 92.
    const Rect knob = {
        (width - KNOB_WIDTH) * value / 100, -KNOB_OVERHANG, KNOB_WIDTH, height + 2 * KNOB_OVERHANG};
    const auto state = !enabled()  ? theme::State::disabled
                       : pressed() ? theme::State::pressed
                                   : theme::State::normal;
    theme::drawButton(canvas, knob, state, theme::PARCHMENT);
}
