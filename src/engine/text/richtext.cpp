/*
 * Flows texts and child nodes together as one text. Adding an element or changing the width or gap
 * runs layout, which makes spans of the elements, has them broken into lines, sizes the widget and
 * moves the nodes to their places. Painting, links and the plain text all read that one result.
 */
#include "engine/text/richtext.h"

#include <utility>

#include "engine/text/layout.h"
#include "engine/ui/theme.h"

RichText::RichText() : laidOut(std::make_shared<TextLayout>()) {
    setAnchor({0.5, 0.5});
    setSwallow(false);
}

void RichText::addText(std::string_view text, const std::string& font, float size, Colour colour) {
    append({colour, std::string(text), font, size});
}

void RichText::addNode(Node* node) {
    add(node);
    append({.node = node});
}

void RichText::append(Element element) {
    elements.push_back(std::move(element));
    layout();
}

void RichText::setWrapWidth(float width) {
    wrapWidth = width;
    layout();
}

void RichText::setSize(Size size) {
    // The height is not taken, as it follows from the text.
    setWrapWidth(size.width);
}

void RichText::setGap(float rowGap) {
    gap = rowGap;
    layout();
}

void RichText::layout() {
    std::vector<Span> spans;
    for (int index = 0; index < std::ssize(elements); ++index) {
        const Element& element = elements[index];
        const size_t first = spans.size();
        // The node's size is read here and holds until the next layout.
        if (element.node) spans.push_back({.box = element.node->bounds().size()});
        appendSpans(spans, element.text, element.font, element.size);
        for (Span& span : std::span(spans).subspan(first)) {
            // Leads from a piece back to its node, and keeps the reading order of one element
            // apart from the next.
            span.element = index;
            span.run.colour = span.run.colour.value_or(element.colour);
            // Mark-up can choose a colour but no alpha, so the element's alpha counts.
            span.run.colour->alpha = element.colour.alpha;
        }
    }
    // A new object instead of a change to the old one, which a copy of this widget may share.
    laidOut = std::make_shared<TextLayout>(layOut(std::move(spans), wrapWidth, gap));
    Widget::setSize({wrapWidth > 0 ? wrapWidth : laidOut->size.width, laidOut->size.height});

    for (const TextLayout::Piece& piece : laidOut->pieces) {
        Node* node = elements[laidOut->spans[piece.span].element].node;
        // Moves the node by the distance between its bounds and its piece, whatever its anchor. At
        // position 50 with bounds from 40, a piece at 100 gives 110.
        if (node) node->setPosition(node->position() + piece.box.origin() - node->bounds().origin());
    }
}

std::string RichText::plainText() const {
    std::string text;
    for (const Span& span : laidOut->spans) text += span.run.text;
    return text;
}

void RichText::onLink(LinkHandler handler) {
    linkHandler = handler ? std::make_shared<LinkHandler>(std::move(handler)) : nullptr;
    setTouchable(linkHandler != nullptr);
}

std::string RichText::linkAt(Point point) const {
    // A link that wraps has several pieces, and each of them answers for it.
    for (const TextLayout::Piece& piece : laidOut->pieces) {
        const std::string& link = laidOut->spans[piece.span].run.link;
        if (!link.empty() && piece.box.contains(point)) return link;
    }
    return "";
}

void RichText::handleTouch(TouchPhase phase, const Touch& touch) {
    // The link is chosen where the touch begins.
    if (phase == TouchPhase::began) pressedLink = linkAt(fromWorld(touch.point));
    Widget::handleTouch(phase, touch);
    if (phase != TouchPhase::ended || pressedLink.empty()) return;
    // The local pointer keeps the handler alive if it sets another one while it runs. The pressed
    // link is emptied before the call.
    if (const auto handler = linkHandler) (*handler)(std::exchange(pressedLink, ""));
}

void RichText::draw(Canvas& canvas) const {
    // Alignment stays left and top, because links and nodes use the places of the layout
    // unshifted.
    paint(canvas, *laidOut, {0, 0, size().width, size().height},
        {.recolour = standsOnLightGround() ? nullptr : theme::readable});
}

RefPtr<Widget> RichText::copySelf() const {
    const auto copy = make<RichText>(*this);
    // The copies of the nodes keep their places, but flow no more.
    for (Element& element : copy->elements) element.node = nullptr;
    return copy;
}
