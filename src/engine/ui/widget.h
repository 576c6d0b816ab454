// The base of all that a finger can press: it has one touch handler and can be cloned with its subtree.
#pragma once
#include <functional>
#include <memory>

#include "engine/input/touch.h"
#include "engine/scene/node.h"

class Widget : public Node {
public:
    using Handler = std::function<void(Widget&, TouchPhase)>;

    Widget();

    bool touchable() const;
    void setTouchable(bool touchable);
    bool swallows() const;
    void setSwallow(bool swallow);
    bool bright() const;
    void setBright(bool bright);  // the look only
    bool enabled() const;
    void setEnabled(bool enabled);  // off: not bright, and no touches for it and all below
    bool fits() const;
    virtual void setFit(bool fit);  // on: the size follows picture or text

    void onTouch(Handler handler);  // replaces the old one
    bool handles() const;
    void touch(TouchPhase phase);  // calls the handler
    const Touch& lastTouch() const;

    RefPtr<Widget> clone() const;  // with children and handlers

    using Node::lookUp;
    Node* lookUp(std::string_view name) const override;

    // For engine/input, once the widget is hit. Released elsewhere arrives as cancelled.
    virtual void handleTouch(TouchPhase phase, const Touch& touch);

    // For engine/input: asked of the pressed widget and then of its ancestors, inside out, while the finger
    // moves. The first that says yes gets the rest of the touch through handleDrag(), beginning with `began`;
    // the other pressed widgets get cancelled. `distance` is the way since the touch began.
    virtual bool takesDrag(Point /*distance*/) const { return false; }

    virtual void handleDrag(TouchPhase, const Touch&) {}

protected:
    Widget(const Widget&) = default;
    virtual RefPtr<Widget> copySelf() const;  // without children; every kind overrides it
};
