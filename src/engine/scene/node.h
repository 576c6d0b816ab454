// A thing in the tree of the scene: a box with a place, a look and children. Its parent owns it, and once
// nothing holds it any more it lives until the end of the frame, so a handler may remove its own node.
// Main thread only.
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/core/object.h"

class Action;
class Canvas;
struct RunningAction;
struct Transform3;

enum class Look : uint8_t { normal, grey, red };

class Node : public Object {
public:
    static constexpr int NO_TAG = -1;

    Node() = default;
    ~Node() override;

    const std::string& name() const { return ownName; }

    void setName(std::string_view name);

    int tag() const { return ownTag; }

    void setTag(int tag);
    int getInt(std::string_view name, int fallback = 0) const;
    void setInt(std::string_view name, int value);

    Object* userObject() const { return user; }

    void setUserObject(RefPtr<Object> object);

    // The box. A position counts from the lower left corner of the parent's box.
    Point position() const { return pose.position; }

    void setPosition(Point position);
    void setX(float x);
    void setY(float y);

    Point anchor() const { return pose.anchor; }

    void setAnchor(Point anchor);
    void useAnchor(bool used);  // off for layers: their position is that of their lower left corner

    Size size() const { return pose.size; }

    virtual void setSize(Size size);
    Rect bounds() const;  // after scale, in the parent's space

    Point scale() const { return pose.scale; }

    void setScale(float scale);
    void setScale(Point scale);

    float rotation() const { return pose.rotation; }  // degrees clockwise

    void setRotation(float degrees);
    Point3 position3() const;
    void setPosition3(Point3 position);
    Point3 rotation3() const;
    void setRotation3(Point3 degrees);

    // The look.
    bool visible() const { return style.visible; }

    void setVisible(bool visible);
    bool shown() const;  // it and all its ancestors are visible

    int opacity() const { return style.shade.alpha; }

    void setOpacity(int opacity);
    Colour tint() const;
    void setTint(Colour tint);

    bool cascades() const { return style.cascade; }

    void setCascade(bool on);  // opacity and tint pass on to the children

    Look look() const { return style.look; }

    void setLook(Look look);  // of its own picture

    int z() const { return style.z; }

    void setZ(int z);  // puts it last among its equals

    int topOrder() const { return style.topOrder; }

    void setTopOrder(int order);

    int mask() const { return style.mask; }

    void setMask(int mask, bool withChildren = true);
    void setMaskForLater(int mask);  // what is added below it from now on, at any depth, takes this mask

    // The tree. A child that has another parent moves.
    Node* parent() const { return parentNode; }

    std::vector<RefPtr<Node>> children() const;  // a copy, in z order

    std::span<Node* const> childrenInPlace() const { return childNodes; }  // for walks that change nothing

    int childCount() const { return int(childNodes.size()); }

    void add(Node* child);  // null adds nothing
    void add(Node* child, int z);
    void add(Node* child, int z, int tag);
    void remove();  // ends the actions and timers of the subtree
    void detach();  // keeps them
    void removeAll();

    bool onScene() const { return entered; }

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
    Transform toWorld() const;
    Transform3 toWorld3() const;  // with the 3D positions and rotations; see core/space.h
    Point toWorld(Point point) const;
    Point fromWorld(Point point) const;
    Point worldPosition() const;

    // Gives what runs: a copy when the action is in use elsewhere. Run again on this node, it starts anew.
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

    // Its children keep within their own boxes: one that is out of sight is skipped with all below it.
    virtual bool holdsRows() const { return false; }

    // A node with a size is not drawn while its box is out of sight, unless it says yes here.
    virtual bool drawsOutsideBox() const { return false; }

protected:
    Node(const Node& other);  // the properties, without parent, children, actions, timers and user object
    void abandoned() override;

    virtual void added() {}  // it has a new parent

    virtual void childRemoved(Node& /*child*/) {}

private:
    friend class ActionRunner;
    friend class App;
    friend class DrawWalk;
    friend class Scene;

    struct Style {
        bool visible = true, cascade = false;
        Look look = Look::normal;
        Colour shade;  // tint and opacity
        int mask = 1, z = 0, topOrder = 0;
    };

    struct Pose {
        Point position, anchor;
        Size size;
        Point scale = {1, 1};
        float rotation = 0;
        bool usesAnchor = true;
        bool isSpatial = false;  // one of the next three is not 0
        float depth = 0, rotationX = 0, rotationY = 0;
    };

    void enter();
    void leave();
    void cleanUp();
    void takeOff(Node& child, bool cleaned);
    std::vector<Node*>::iterator placeOf(const Node& child);
    Point pivot() const;  // the anchor point in the box
    Point pivotInParent() const;
    Transform3 toParent3() const;
    Node* findHashed(std::string_view name, size_t hash) const;
    static void destroyAbandoned();

    // First what drawing reads of every node in every frame.
    Style style;
    Pose pose;
    std::vector<Node*> childNodes;  // retained; always in z order
    Node* parentNode = nullptr;

    size_t nameHash = std::hash<std::string_view>()("");
    std::string ownName;
    int ownTag = NO_TAG;
    int maskForLater = 0;
    bool entered = false, paused = false, awaitsEnd = false;
    std::vector<std::pair<std::string, int>> integers;
    RefPtr<Object> user;
    std::vector<RunningAction*> actions;
};
