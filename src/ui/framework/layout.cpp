/*
 * Places widgets next to each other and sizes labels by the text they really show.
 * SetPositionLinear() does the work for the placing functions that take paths: it measures both
 * widgets with inkIn() in the space of the moved one's parent, then shifts that one by the
 * difference. Texts must therefore be written before anything is placed by them. The sizing
 * functions set heights from the measured text, and a widget that is not found is passed over.
 */
#include "ui/framework/layout.h"

#include <vector>

#include "engine/text/measure.h"

namespace ui {

namespace {

// What the player sees of a widget, in its own space.
Rect inkOf(const Widget& widget) {
    Rect box = {0, 0, widget.size().width, widget.size().height};
    const auto* label = as<Text>(&widget);
    if (!label) return box;
    const float spare = box.width - label->textSize().width;
    // A text 120 wide in a box of 200 leaves 80 spare: it starts at 80 when aligned right, at 40
    // when centred and at 0 otherwise.
    box.x = label->align() == Align::right ? spare : label->align() == Align::centre ? spare / 2 : 0;
    box.width -= spare;
    return box;
}

// A node counts as lying in itself.
bool liesIn(const Node* node, const Node* ancestor) {
    while (node && node != ancestor) node = node->parent();
    return node != nullptr;
}

Transform toAncestor(const Node* node, const Node* ancestor) {
    // The ancestor must be the node itself or stand above it; otherwise the recursion would run
    // past the root to a null node.
    return node == ancestor ? Transform{} : toAncestor(node->parent(), ancestor) * node->toParent();
}

// Not by way of the world: a dialog that is about to pop in has no size there.
Rect inkIn(const Node& space, const Widget& widget) {
    // Looks for the nearest node above both. The widget's box goes up to it, and the inverse
    // brings it down into the wanted space.
    const Node* common = &space;
    while (common && !liesIn(&widget, common)) common = common->parent();
    return (toAncestor(&space, common).inverse() * toAncestor(&widget, common)).around(inkOf(widget));
}

enum class Side { left, right };

void SetPositionLinear(Widget* moved, const Widget* neighbour, Side side, float gap, bool onSameHeight) {
    if (!moved || !neighbour || !moved->parent()) return;
    const Rect own = inkIn(*moved->parent(), *moved), other = inkIn(*moved->parent(), *neighbour);
    // With the neighbour's right edge at 150, a gap of 8 and its own left edge at 40, the widget
    // moves by 118 and then begins at 158. As both boxes are in the parent's space, the difference
    // can be added to the position directly.
    const float sideways = side == Side::right ? other.right() + gap - own.x : other.x - gap - own.right();
    const float up = onSameHeight ? other.centre().y - own.centre().y : 0;
    moved->setPosition(moved->position() + Point{sideways, up});
}

}  // namespace

void placeBefore(Widget* view, std::string_view path, std::string_view neighbour, float gap) {
    SetPositionLinear(find(view, path), find(view, neighbour), Side::left, gap, false);
}

void placeAfter(Widget* view, std::string_view path, std::string_view neighbour, float gap) {
    SetPositionLinear(find(view, path), find(view, neighbour), Side::right, gap, false);
}

void LayoutFormat(Widget* view, std::initializer_list<std::string_view> paths, float gap, bool rightward) {
    std::vector<Widget*> row;
    // Growing to the left turns the order around: a, b, c become c, b, a, so c stays and b goes to
    // its left. A missing widget leaves no hole, as its neighbours in the row close up.
    for (const std::string_view path : paths)
        if (Widget* widget = find(view, path)) row.insert(rightward ? row.end() : row.begin(), widget);
    // From the second on, since each needs the final place of the one before it.
    for (size_t next = 1; next < row.size(); ++next)
        SetPositionLinear(row[next], row[next - 1], rightward ? Side::right : Side::left, gap, true);
}

void standInTheMiddle(std::span<Widget* const> row, float gap) {
    // Starts at minus one gap because there is one gap fewer than widgets. Widths of 50 and 30
    // with a gap of 10 make 90, so in a parent of 200 the row runs from 55 to 145.
    float width = -gap;
    for (const Widget* widget : row) width += widget->bounds().width + gap;
    // The widgets must share a parent that is itself a widget; it is taken from the first. Here
    // whole boxes count, not the letters of labels.
    float left = row.empty() ? 0 : (as<Widget>(row.front()->parent())->size().width - width) / 2;
    for (Widget* widget : row) {
        // Shifts by the distance between the box's left edge and its goal, so the anchor does not
        // matter.
        widget->setX(widget->position().x + left - widget->bounds().x);
        left += widget->bounds().width + gap;
    }
}

void LayoutFormat(Widget* view, std::string_view neighbour, std::string_view path, float gap) {
    Widget *staying = find(view, neighbour), *moved = find(view, path);
    if (!staying || !moved || !moved->parent()) return;
    const Node& space = *moved->parent();
    // Decided by where the centres are now, so the widget keeps its side; with equal centres it
    // goes to the left.
    const bool isRight = inkIn(space, *moved).centre().x > inkIn(space, *staying).centre().x;
    SetPositionLinear(moved, staying, isRight ? Side::right : Side::left, gap, true);
}

float SetTextContentSize(Widget* view, std::string_view path, float extraHeight) {
    auto* label = find<Text>(view, path);
    if (!label) return 0;
    const float height = label->textSize().height + extraHeight;
    // A label that neither wraps nor gets extra height keeps its box, but the measured height is
    // still returned.
    if (label->wrapWidth() > 0 || extraHeight != 0) label->setSize({label->size().width, height});
    return height;
}

float setParagraph(Widget* view, std::string_view path, const std::string& text, float extraHeight) {
    setText(view, path, text);
    return SetTextContentSize(view, path, extraHeight);
}

void setItemParagraph(Widget* view, std::string_view path, const std::string& text, float spaceAbove) {
    Widget* label = find(view, path);
    if (!label || !label->parent()) return;
    const float height = setParagraph(label, "", text);
    // A text 40 high with 10 above makes an item of 50. The label then stands at 40 times its
    // anchor, so its lower edge is at 0 and the space is left at the top.
    label->parent()->setSize({label->parent()->size().width, height + spaceAbove});
    label->setY(height * label->anchor().y);
}

float getLabelHeight(std::string_view text, float width, const std::string& font, float fontSize) {
    return measure(text, font, fontSize, width).height;
}

void showHint(Widget* view, std::string_view path, const std::string& text) {
    constexpr const char* NAME = "label_empty_hint";
    constexpr Colour BROWN = {46, 29, 14};
    constexpr float FONT_SIZE = 24, SHARE_OF_WIDTH = 0.9;
    Widget* place = find(view, path);
    if (!place) return;
    // The old hint goes first, so repeated calls do not pile up labels and an empty text merely
    // clears.
    if (Node* old = place->child(NAME)) old->remove();
    if (text.empty()) return;
    const auto label = make<Text>(text, "", FONT_SIZE);
    label->setName(NAME);
    label->setColour(BROWN);
    label->setAlign(Align::centre);
    label->setWrapWidth(place->size().width * SHARE_OF_WIDTH);
    label->setAnchor({0.5, 0.5});
    label->setPosition(place->size().centre());
    place->add(label, 1);
}

}  // namespace ui
