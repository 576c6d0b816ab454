// Texts and nodes that flow in rows, as in a chat line. Its size is right after every change.
// It takes touches once it has a link handler, and lets them through to what lies behind.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/ui/widget.h"

struct TextLayout;

class RichText : public Widget {
public:
    using LinkHandler = std::function<void(const std::string& target)>;

    RichText();

    // The colour's alpha is the element's opacity. Mark-up is allowed.
    void addText(std::string_view text, const std::string& font, float size, Colour colour = {});
    void addNode(Node* node);  // becomes a child

    void setWrapWidth(float width);    // the height follows; 0 is one line of natural width
    void setSize(Size size) override;  // the same: only the width counts
    void setGap(float gap);            // between rows
    void layout();                     // needed only after a node element has changed its size
    std::string plainText() const;

    void onLink(LinkHandler handler);       // called on release, when the touch began on a link's own text
    std::string linkAt(Point point) const;  // in its own space; "" beside the links

    void handleTouch(TouchPhase phase, const Touch& touch) override;
    void draw(Canvas& canvas) const override;

protected:
    RefPtr<Widget> copySelf() const override;

private:
    struct Element {
        Colour colour;
        std::string text, font;
        float size = 0;
        WeakPtr<Node> node;
    };

    void append(Element element);

    std::vector<Element> elements;
    float wrapWidth = 0, gap = 0;
    std::shared_ptr<const TextLayout> laidOut;
    std::shared_ptr<const LinkHandler> linkHandler;
    std::string pressedLink;
};
