// A text as a plain node. It is as large as its text, unless it is given a box.
#pragma once
#include "engine/scene/node.h"
#include "engine/text/lettering.h"

class Label : public Node, public Lettering {
public:
    explicit Label(std::string_view text = "", const std::string& font = "", float fontSize = 20);

    // The text wraps at the box's width and is aligned in it. A width or height of 0 follows the text.
    void setSize(Size box) override;
    void draw(Canvas& canvas) const override;

private:
    void textChanged() override;

    float boxHeight = 0;
};
