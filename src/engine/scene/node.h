// A thing in the tree of the scene: a box with a place, a look and children. Its parent owns it, and once
// nothing holds it any more it lives until the end of the frame, so a handler may remove its own node.
// Main thread only.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/core/object.h"

class Action;
class Canvas;

enum class Look : uint8_t { normal, grey, red };

class Node : public Object {
public:
    static constexpr int NO_TAG = -1;

    Node() = default;
    ~Node() override;

    const std::string& name() const;
    void setName(std::string_view name);
    int tag() const;
    void setTag(int tag);
    int getInt(std::string_view name, int fallback = 0) const;
    void setInt(std::string_view name, int value);
    Object* userObject() const;
    void setUserObject(RefPtr<Object> object);

    // The box. A position counts from the lower left corner of the parent's box.
    Point position() const;
    void setPosition(Point position);
    void setX(float x);
    void setY(float y);
    Point anchor() const;
    void setAnchor(Point anchor);
    void useAnchor(bool used);  // off for layers: their position is that of their lower left corner
    Size size() const;
    virtual void setSize(Size size);
    Rect bounds() const;  // after scale, in the parent's space
    Point scale() const;
    void setScale(float scale);
    void setScale(Point scale);
    float rotation() const;  // degrees clockwise
    void setRotation(float degrees);
    Point3 position3() const;
    void setPosition3(Point3 position);
    Point3 rotation3() const;
    void setRotation3(Point3 degrees);

    // The look.
    bool visible() const;
    void setVisible(bool visible);
    bool shown() const;  // it and all its ancestors are visible
    int opacity() const;
    void setOpacity(int opacity);
    Colour tint() const;
    void setTint(Colour tint);
    void setCascade(bool on);  // opacity and tint pass on to the children
    Look look() const;
    void setLook(Look look);  // of its own picture
    int z() const;
    void setZ(int z);  // puts it last among its equals
    int topOrder() const;
    void setTopOrder(int order);
    int mask() const;
    void setMask(int mask, bool withChildren = true);
    void setMaskForLater(int mask);  // what is added below it from now on, at any depth, takes this mask

    // The tree. A child that has another parent moves.
    Node* parent() const;
    std::vector<RefPtr<Node>> children() const;  // a copy, in z order
    int childCount() const;
    void add(Node* child);  // null adds nothing
    void add(Node* child, int z);
    void add(Node* child, int z, int tag);
    void remove();  // ends the actions and timers of the subtree
    void detach();  // keeps them
    void removeAll();
    bool onScene() const;
    virtual void onEnter();  // both walk the children: an override calls them
    virtual void onExit();

    // Look-ups give null for nothing found, and for another kind than the one asked for.
    Node* child(std::string_view name) const;
    Node* child(int tag) const;
    Node* find(std::string_view name) const;            // depth first, the node itself first
    virtual Node* lookUp(std::string_view name) const;  // child(); a widget goes on with find()
    Node* at(std::string_view path) const;              // "a/b/c", direct children at each step

    template <class T, class Key>
    T* child(const Key& key) const {
        return as<T>(child(key));
    }

    template <class T>
    T* find(std::string_view name) const {
        return as<T>(find(name));
    }

    template <class T>
    T* lookUp(std::string_view name) const {
        return as<T>(lookUp(name));
    }

    template <class T>
    T* at(std::string_view path) const {
        return as<T>(at(path));
    }

    // Space. Points of the node count from the lower left corner of its box.
    Transform toParent() const;
    Point toWorld(Point point) const;
    Point fromWorld(Point point) const;
    Point fromWorldToAnchor(Point point) const;
    Point worldPosition() const;

    Action* run(RefPtr<Action> action, int tag = NO_TAG);
    void stop(const Action* action);
    void stopTag(int tag);
    void stopActions();
    bool hasActions() const;
    void pause();  // its own actions, timers and update; its children go on
    void resume();
    bool isTicking() const override;

    // For the kinds of node.
    virtual void prepare() {}  // lays out what changed; called before it is drawn or touched

    virtual void draw(Canvas&) const {}  // its own picture, in its own space

    virtual Point scrolled() const { return {}; }  // the shift of all its children

    virtual bool clips() const { return false; }  // its children are cut to its box

protected:
    Node(const Node& other);  // the properties, without parent, children, actions, timers and user object
    void abandoned() override;

    virtual void childRemoved(Node& /*child*/) {}
};
