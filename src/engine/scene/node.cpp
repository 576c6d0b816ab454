// A node's own properties and its place in space. The tree is in node_tree.cpp.
#include "engine/scene/node.h"

#include <algorithm>
#include <cmath>

#include "engine/actions/runner.h"
#include "engine/core/space.h"

// Name and hash are copied together, as look-ups need both. The copy starts outside the scene and
// not paused, whatever the state of the original.
Node::Node(const Node& other)
    : Object(other),
      style(other.style),
      pose(other.pose),
      nameHash(other.nameHash),
      ownName(other.ownName),
      ownTag(other.ownTag),
      maskForLater(other.maskForLater),
      integers(other.integers) {}

// Look-ups compare the hash first and the text only if it matches, so the two must change
// together.
void Node::setName(std::string_view name) {
    nameHash = std::hash<std::string_view>()(name);
    ownName = name;
}

void Node::setTag(int tag) {
    ownTag = tag;
}

int Node::getInt(std::string_view name, int fallback) const {
    for (const auto& [key, value] : integers)
        if (key == name) return value;
    return fallback;
}

// Dropping the old entry first keeps one entry for each name, which getInt() relies on when it
// returns the first match.
void Node::setInt(std::string_view name, int value) {
    std::erase_if(integers, [name](const auto& entry) { return entry.first == name; });
    integers.emplace_back(name, value);
}

void Node::setUserObject(RefPtr<Object> object) {
    user = std::move(object);
}

void Node::setPosition(Point position) {
    pose.position = position;
}

void Node::setX(float x) {
    pose.position.x = x;
}

void Node::setY(float y) {
    pose.position.y = y;
}

void Node::setAnchor(Point anchor) {
    pose.anchor = anchor;
}

void Node::useAnchor(bool used) {
    pose.usesAnchor = used;
}

void Node::setSize(Size size) {
    pose.size = size;
}

// The rectangle around the turned and scaled box, so a rotated node gets a larger one than its
// size.
Rect Node::bounds() const {
    return toParent().around({0, 0, pose.size.width, pose.size.height});
}

void Node::setScale(float scale) {
    pose.scale = {scale, scale};
}

void Node::setScale(Point scale) {
    pose.scale = scale;
}

void Node::setRotation(float degrees) {
    pose.rotation = degrees;
}

Point3 Node::position3() const {
    return {pose.position.x, pose.position.y, pose.depth};
}

// The flag is worked out again from all three values: going back to depth 0 makes the node flat
// only if both tilts are 0 too. Drawing looks at the flag to choose between the flat and the 3D
// transform.
void Node::setPosition3(Point3 position) {
    pose.position = {position.x, position.y};
    pose.depth = position.z;
    pose.isSpatial = pose.depth != 0 || pose.rotationX != 0 || pose.rotationY != 0;
}

Point3 Node::rotation3() const {
    return {pose.rotationX, pose.rotationY, pose.rotation};
}

// A turn about z alone leaves the node flat, since toParent() can express it: {0, 0, 90} does not
// set the flag.
void Node::setRotation3(Point3 degrees) {
    pose.rotationX = degrees.x;
    pose.rotationY = degrees.y;
    pose.rotation = degrees.z;
    pose.isSpatial = pose.depth != 0 || pose.rotationX != 0 || pose.rotationY != 0;
}

void Node::setVisible(bool visible) {
    style.visible = visible;
}

bool Node::shown() const {
    return style.visible && (!parentNode || parentNode->shown());
}

// Without the clamp the cast would wrap: 300 would become 44 instead of 255.
void Node::setOpacity(int opacity) {
    style.shade.alpha = uint8_t(std::clamp(opacity, 0, 255));
}

Colour Node::tint() const {
    return {style.shade.red, style.shade.green, style.shade.blue};
}

// The alpha of the given colour is ignored; opacity has its own setter.
void Node::setTint(Colour tint) {
    style.shade = {tint.red, tint.green, tint.blue, style.shade.alpha};
}

void Node::setCascade(bool on) {
    style.cascade = on;
}

void Node::setLook(Look look) {
    style.look = look;
}

void Node::setTopOrder(int order) {
    style.topOrder = order;
}

// The call on each child uses the default for `withChildren`, so the mask reaches the whole
// subtree.
void Node::setMask(int mask, bool withChildren) {
    style.mask = mask;
    if (!withChildren) return;
    for (Node* child : childNodes) child->setMask(mask);
}

// Children already there keep their masks. Zero means none: add() then goes on looking further up.
void Node::setMaskForLater(int mask) {
    maskForLater = mask;
}

Point Node::pivot() const {
    return {pose.anchor.x * pose.size.width, pose.anchor.y * pose.size.height};
}

// With the anchor in use, the position is that of the pivot. Without it, the position is that of
// the unscaled, unrotated box's lower left corner, and the pivot is added. Scale and rotation keep
// the pivot in place either way.
Point Node::pivotInParent() const {
    return pose.usesAnchor ? pose.position : pose.position + pivot();
}

Transform Node::toParent() const {
    Transform result = {pose.scale.x, 0, 0, pose.scale.y};
    if (pose.rotation != 0) {
        const float angle = pose.rotation * RADIANS_PER_DEGREE, sine = std::sin(angle),
                    cosine = std::cos(angle);
        // The scale comes first and the rotation second, so scaling runs along the node's own
        // axes.
        result = Transform{cosine, -sine, sine, cosine} * result;
    }
    // The shift is still zero here, so this measures where scale and rotation alone take the
    // pivot. For a 100 by 40 box with a centred anchor, scale 2 and position (200, 100), the pivot
    // (50, 20) goes to (100, 40) and the shift becomes (100, 60).
    const Point shift = pivotInParent() - result(pivot());
    result.tx = shift.x;
    result.ty = shift.y;
    return result;
}

// Depth is scaled with the width, so that a model shrinks as a whole.
Transform3 Node::toParent3() const {
    Transform3 result = Transform3::turn(rotation3());
    result.x = result.x * pose.scale.x;
    result.y = result.y * pose.scale.y;
    // The absolute value keeps a node mirrored by a negative x scale from being turned inside out
    // in depth as well.
    result.z = result.z * std::abs(pose.scale.x);
    const Point place = pivotInParent();
    result.origin = Point3{place.x, place.y, pose.depth} - result.direction({pivot().x, pivot().y, 0});
    return result;
}

// Climbs to the root. The parent's scroll shift stands between the two transforms, as it moves the
// children and not the parent itself.
Transform Node::toWorld() const {
    if (!parentNode) return toParent();
    return parentNode->toWorld() * Transform::shift(parentNode->scrolled()) * toParent();
}

Transform3 Node::toWorld3() const {
    if (!parentNode) return toParent3();
    const Point shift = parentNode->scrolled();
    return parentNode->toWorld3() * Transform3{.origin = {shift.x, shift.y, 0}} * toParent3();
}

Point Node::toWorld(Point point) const {
    return toWorld()(point);
}

Point Node::fromWorld(Point point) const {
    return toWorld().inverse()(point);
}

// The place of the anchor point, not of the lower left corner from which the node's points count.
Point Node::worldPosition() const {
    return toWorld(pivot());
}

Action* Node::run(RefPtr<Action> action, int tag) {
    return action ? actionRunner().run(*this, *action, tag) : nullptr;
}

void Node::stop(const Action* action) {
    // Walks a copy, because ending an action changes `actions`.
    for (RunningAction* running : std::vector(actions))
        if (running->action == action) actionRunner().end(*running);
}

void Node::stopTag(int tag) {
    for (RunningAction* running : std::vector(actions))
        if (running->tag == tag) actionRunner().end(*running);
}

// Relies on end() taking the entry off the list. An action that starts here while another ends is
// ended as well.
void Node::stopActions() {
    while (!actions.empty()) actionRunner().end(*actions.back());
}

bool Node::hasActions() const {
    return !actions.empty();
}

void Node::pause() {
    paused = true;
}

void Node::resume() {
    paused = false;
}

// Only the node's own pause counts; a paused parent does not stop it.
bool Node::isTicking() const {
    return entered && !paused;
}
