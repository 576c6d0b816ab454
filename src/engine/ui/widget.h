// The base of all that a finger can press: it has one touch handler and can be cloned with its subtree.
// The kinds are in controls.h, scroll.h, table.h and editbox.h. Their events come from the player only:
// setting a value from code raises none.
#pragma once
#include <optional>

#include "engine/input/touch.h"
#include "engine/scene/node.h"
#include "engine/ui/callback.h"

class Widget : public Node {
public:
    using Handler = std::function<void(Widget&, TouchPhase)>;

    Widget();

    bool touchable() const;
    virtual void setTouchable(bool touchable);
    bool swallows() const;
    void setSwallow(bool swallow);
    bool bright() const;
    void setBright(bool bright);  // the look only
    bool enabled() const;
    void setEnabled(bool enabled);  // off: not bright, and no touches for it and all below
    bool fits() const;
    virtual void setFit(bool fit);  // on: the size follows picture or text
    void setSize(Size size) override;

    // A background colour with its own opacity, and a line around the box. On buttons, images, bars and text
    // fields they take the place of the default look, and give way to a picture.
    std::optional<Colour> fill() const;
    void setFill(std::optional<Colour> colour);
    std::optional<Colour> border() const;
    void setBorder(std::optional<Colour> colour);

    virtual bool showsPicture() const { return false; }  // one that was found

    void onTouch(Handler handler);  // replaces the old one
    bool handles() const;
    void touch(TouchPhase phase);  // calls the handler
    bool pressed() const;          // a finger is on it

    RefPtr<Widget> clone() const;  // with children and handlers

    using Node::lookUp;
    Node* lookUp(std::string_view name) const override;
    void draw(Canvas& canvas) const override;
    void onExit() override;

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
    virtual void copyChildrenTo(Widget& copy) const;
    static RefPtr<Node> copyOf(const Node& child);  // of a kind that it does not know: a plain node

    Rect box() const;  // in its own space

    // The game chooses dark texts for its pictures of paper. Without those they would vanish in the navy, so
    // they are drawn with theme::readable() unless this holds.
    bool standsOnLightGround() const;

    virtual std::optional<Size> naturalSize() const { return {}; }  // of its picture or text

    void refit();  // after the natural size changed

    virtual void childResized() {}

private:
    void resize(Size size);

    Callback<Widget&, TouchPhase> handler;
    std::optional<Colour> fillColour, borderColour;
    bool isTouchable = false, isSwallowing = true, isBright = true, isEnabled = true, isFitting = true;
    bool isPressed = false;
};
