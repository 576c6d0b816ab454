/*
 * Keeps the state of a touchable node, fits its size to its picture or text, and copies it with
 * all below it. Both setSize() and refit() end in resize(), which passes a real change on to the
 * widget above through childResized(). A touch sets the pressed flag and then calls the handler.
 * clone() takes the widget itself from copySelf() and its children from copyChildrenTo(), where
 * copyOf() leads back to clone() for each child that is a widget.
 */
#include "engine/ui/widget.h"

#include <typeinfo>

#include "engine/graphics/animation.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/figure.h"
#include "engine/graphics/particles.h"
#include "engine/graphics/shapes.h"
#include "engine/graphics/sprite.h"
#include "engine/scene/scene.h"
#include "engine/text/label.h"
#include "engine/ui/theme.h"

namespace {

template <class Kind>
RefPtr<Node> copyAs(const Node& node) {
    // Only the exact type matches. A class derived from Kind would lose its own part in such a
    // copy, so it is refused here.
    return typeid(node) == typeid(Kind) ? new Kind(static_cast<const Kind&>(node)) : nullptr;
}

struct PlainCopy : Node {
    explicit PlainCopy(const Node& node) : Node(node) {}
};

RefPtr<Node> copyWithoutChildren(const Node& node) {
    for (const auto copier :
        {copyAs<Sprite>, copyAs<Label>, copyAs<ProgressSprite>, copyAs<LoopingSprite>, copyAs<Layer>,
            copyAs<ColourLayer>, copyAs<ClipNode>, copyAs<Lines>, copyAs<Particles>, copyAs<Figure>}) {
        if (RefPtr<Node> copy = copier(node)) return copy;
    }
    return new PlainCopy(node);
}

}  // namespace

Widget::Widget() {
    setAnchor({0.5, 0.5});
    setCascade(true);
}

bool Widget::touchable() const {
    return isTouchable;
}

void Widget::setTouchable(bool touchable) {
    isTouchable = touchable;
}

bool Widget::swallows() const {
    return isSwallowing;
}

void Widget::setSwallow(bool swallow) {
    isSwallowing = swallow;
}

bool Widget::bright() const {
    return isBright;
}

void Widget::setBright(bool bright) {
    isBright = bright;
}

bool Widget::enabled() const {
    return isEnabled;
}

void Widget::setEnabled(bool enabled) {
    // Brightness follows each call, so a dimmed widget that still takes touches needs
    // setBright(false) after setEnabled(true).
    isEnabled = isBright = enabled;
}

bool Widget::fits() const {
    return isFitting;
}

void Widget::setFit(bool fit) {
    isFitting = fit;
    refit();
}

void Widget::setSize(Size size) {
    // While it fits, the given size counts only if there is no natural one: with a picture of 120
    // by 40, asking for 200 by 60 leaves 120 by 40.
    resize(isFitting ? naturalSize().value_or(size) : size);
}

void Widget::refit() {
    if (isFitting) resize(naturalSize().value_or(size()));
}

void Widget::resize(Size newSize) {
    // This also ends the exchange with a holder that answers childResized() by setting the same
    // size again.
    if (newSize == size()) return;
    Node::setSize(newSize);
    if (auto* holder = as<Widget>(parent())) holder->childResized();
}

Rect Widget::box() const {
    return {0, 0, size().width, size().height};
}

std::optional<Colour> Widget::fill() const {
    return fillColour;
}

void Widget::setFill(std::optional<Colour> colour) {
    fillColour = colour;
}

std::optional<Colour> Widget::border() const {
    return borderColour;
}

void Widget::setBorder(std::optional<Colour> colour) {
    borderColour = colour;
}

void Widget::draw(Canvas& canvas) const {
    if (fillColour && fillColour->alpha) canvas.fill(box(), *fillColour);
    if (borderColour && borderColour->alpha) canvas.outline(box(), *borderColour);
}

bool Widget::standsOnLightGround() const {
    constexpr int COVERING = 128;
    // The nearest ground decides, beginning with the widget itself. A fill with alpha 127 is
    // looked through, one with 128 settles it.
    for (const Node* node = this; node; node = node->parent()) {
        const auto* widget = as<Widget>(node);
        if (!widget) continue;
        if (widget->showsPicture()) return true;  // whoever chose the colour knew that picture
        if (const auto fill = widget->fill(); fill && fill->alpha >= COVERING) return !theme::isDark(*fill);
    }
    return false;
}

void Widget::onTouch(Handler newHandler) {
    handler.set(std::move(newHandler));
}

bool Widget::handles() const {
    return handler.isSet();
}

void Widget::touch(TouchPhase phase) {
    handler(*this, phase);
}

bool Widget::pressed() const {
    return isPressed;
}

void Widget::handleTouch(TouchPhase phase, const Touch&) {
    // The flag changes before the handler runs, so the handler already sees the new state in
    // pressed().
    isPressed = phase == TouchPhase::began || phase == TouchPhase::moved;
    touch(phase);
}

// A widget that leaves the scene under the finger never hears of the release.
void Widget::onExit() {
    isPressed = false;
    Node::onExit();
}

Node* Widget::lookUp(std::string_view name) const {
    Node* direct = child(name);
    return direct ? direct : find(name);
}

RefPtr<Widget> Widget::clone() const {
    const RefPtr<Widget> copy = copySelf();
    // The copy constructor takes over the pressed flag too, but no finger is on the copy.
    copy->isPressed = false;
    copyChildrenTo(*copy);
    return copy;
}

RefPtr<Widget> Widget::copySelf() const {
    return new Widget(*this);
}

void Widget::copyChildrenTo(Widget& copy) const {
    for (const Node* child : childrenInPlace()) copy.add(copyOf(*child));
}

RefPtr<Node> Widget::copyOf(const Node& child) {
    // Going through clone() keeps the widget's own kind, because copySelf() is virtual.
    if (const auto* widget = as<Widget>(&child)) return widget->clone();
    const RefPtr<Node> copy = copyWithoutChildren(child);
    for (const Node* inner : child.childrenInPlace()) copy->add(copyOf(*inner));
    return copy;
}
