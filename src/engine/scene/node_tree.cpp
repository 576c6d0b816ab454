// Parents and children: adding, removing, entering the scene, the end of a node, look-ups.
#include <algorithm>

#include "engine/core/cause.h"
#include "engine/scene/node.h"

namespace {

std::vector<Node*>& abandonedNodes() {
    static auto& nodes = *new std::vector<Node*>;  // static owners let go after every destructor has run
    return nodes;
}

size_t hashOf(std::string_view name) {
    return std::hash<std::string_view>()(name);
}

std::string_view withoutOuterBlanks(std::string_view text) {
    while (text.starts_with(' ')) text.remove_prefix(1);
    while (text.ends_with(' ')) text.remove_suffix(1);
    return text;
}

}  // namespace

// A child may have other owners and outlive this node, so its parent pointer is cleared before it
// is released.
Node::~Node() {
    stopActions();
    for (Node* child : childNodes) {
        child->parentNode = nullptr;
        child->release();
    }
}

// The flag keeps a node from being queued twice if it is taken back and let go again before the
// queue is worked off.
void Node::abandoned() {
    if (!std::exchange(awaitsEnd, true)) abandonedNodes().push_back(this);
}

void Node::destroyAbandoned() {
    // Ending a node releases its children, which may queue them in turn. Taking the whole batch
    // out first keeps the loop below off a list that grows, and the outer loop goes on until
    // nothing new arrives.
    while (!abandonedNodes().empty()) {
        for (Node* node : std::exchange(abandonedNodes(), {})) {
            // With the flag cleared, the node can be queued again later. The other branch names
            // the base class, because the override here would do nothing while the flag is set.
            if (node->ownerCount() > 0)
                node->awaitsEnd = false;  // somebody took it back
            else
                node->Object::abandoned();
        }
    }
}

std::vector<RefPtr<Node>> Node::children() const {
    return {childNodes.begin(), childNodes.end()};
}

// The child must be in the list, and its z must be the one it was sorted by. Only the run of equal
// z is searched, from its end, and base() points one past the match, hence the step back.
std::vector<Node*>::iterator Node::placeOf(const Node& child) {
    const auto equals = std::ranges::equal_range(childNodes, child.z(), {}, &Node::z);
    return std::prev(
        std::find(std::reverse_iterator(equals.end()), std::reverse_iterator(equals.begin()), &child).base());
}

// Moves the node past the siblings in between only: figures that walk change their z in every frame.
void Node::setZ(int z) {
    if (parentNode) {
        const auto from = parentNode->placeOf(*this);
        // The place after the last sibling whose z is not greater. With a, b, c, d at z 0, 1, 2,
        // 3, giving a the z of 2 yields b, c, a, d, and giving d the z of 1 yields a, b, d, c.
        const auto to = std::ranges::upper_bound(parentNode->childNodes, z, {}, &Node::z);
        if (from < to)
            std::rotate(from, from + 1, to);
        else
            std::rotate(to, from, from + 1);
    }
    // Changed only after the move, since placeOf() searches by the old value.
    style.z = z;
}

void Node::add(Node* child) {
    if (child) add(child, child->z());
}

void Node::add(Node* child, int z, int tag) {
    if (child) child->setTag(tag);
    add(child, z);
}

void Node::add(Node* child, int z) {
    if (!child) return;
    // Only sorts the child anew; it neither leaves nor enters the scene.
    if (child->parentNode == this) return child->setZ(z);
    int inheritedMask = 0;
    // One climb does both jobs: it refuses a child that is this node or one of its ancestors, and
    // it finds the nearest mask set for later additions. Nothing has changed yet when it gives up.
    for (const Node* above = this; above; above = above->parentNode) {
        if (above == child) return;  // no node lies below itself
        if (!inheritedMask) inheritedMask = above->maskForLater;
    }

    while (child->parentNode) child->detach();
    // If the old parent was the only owner, the child has just been queued for its end; holding it
    // again makes destroyAbandoned() spare it.
    child->retain();
    child->parentNode = this;
    child->style.z = z;
    childNodes.insert(std::ranges::upper_bound(childNodes, z, {}, &Node::z), child);
    // Overrides the masks in the child's whole subtree.
    if (inheritedMask) child->setMask(inheritedMask);
    child->added();
    // Comes last, so that the enter hooks find the child in its place with its final mask.
    if (entered) child->enter();
}

void Node::remove() {
    if (parentNode) parentNode->takeOff(*this, true);
}

void Node::detach() {
    if (parentNode) parentNode->takeOff(*this, false);
}

// The hooks run in child order; the list is emptied from its end, which moves nothing.
void Node::removeAll() {
    // Exit hooks may change the list, so a copy is walked, and each child is checked to be still
    // here.
    const std::vector<Node*> leaving = childNodes;
    for (Node* child : leaving)
        if (child->parentNode == this) child->leave();
    // All have left by now, so leave() inside takeOff() does not run the exit hooks again.
    for (auto child = leaving.rbegin(); child != leaving.rend(); ++child)
        if ((*child)->parentNode == this) takeOff(**child, true);
}

// The child leaves and is cleaned up while it still has its parent. The release is last, because
// it may give up the child's last owner.
void Node::takeOff(Node& child, bool cleaned) {
    child.leave();
    if (cleaned) child.cleanUp();
    if (child.parentNode != this) return;  // its exit hook took it off already
    childNodes.erase(placeOf(child));
    child.parentNode = nullptr;
    childRemoved(child);
    child.release();
}

void Node::cleanUp() {
    stopActions();
    cancelAll();
    stopUpdate();
    for (Node* child : childNodes) child->cleanUp();
}

void Node::enter() {
    const Because now(Cause::game);
    // The flag is set before the hook runs, so children added during onEnter() enter at once
    // through add(), and the walk in Node::onEnter() passes over them.
    if (!std::exchange(entered, true)) onEnter();
}

void Node::leave() {
    if (std::exchange(entered, false)) onExit();
}

void Node::onEnter() {
    // A hook may take this node off the scene or move a child away midway; the test before each
    // child stops the walk from entering it then.
    for (Node* child : std::vector(childNodes))
        if (entered && child->parentNode == this) child->enter();
}

void Node::onExit() {
    for (Node* child : std::vector(childNodes))
        if (!entered && child->parentNode == this) child->leave();
}

Node* Node::child(std::string_view name) const {
    const size_t hash = hashOf(name);
    for (Node* child : childNodes)
        if (child->nameHash == hash && child->ownName == name) return child;
    return nullptr;
}

// The first match in z order. Asked for NO_TAG, it gives the first child without a tag.
Node* Node::child(int tag) const {
    const auto found = std::ranges::find(childNodes, tag, &Node::tag);
    return found == childNodes.end() ? nullptr : *found;
}

Node* Node::find(std::string_view name) const {
    return findHashed(name, hashOf(name));
}

// The hash is worked out once by find() and handed down through the whole walk.
Node* Node::findHashed(std::string_view name, size_t hash) const {
    if (nameHash == hash && ownName == name) return const_cast<Node*>(this);
    for (const Node* child : childNodes)
        if (Node* found = child->findHashed(name, hash)) return found;
    return nullptr;
}

Node* Node::lookUp(std::string_view name) const {
    return child(name);
}

// Blanks around the whole path are dropped, those around inner slashes are not. Among children of
// the same name, a step before a slash takes the last in z order, and the final step takes the
// first, as child() does.
Node* Node::at(std::string_view path) const {
    path = withoutOuterBlanks(path);
    const Node* node = this;
    for (size_t slash; (slash = path.find('/')) != path.npos; path.remove_prefix(slash + 1)) {
        const std::string_view step = path.substr(0, slash);
        const size_t hash = hashOf(step);
        const auto last = std::find_if(node->childNodes.rbegin(), node->childNodes.rend(),
            [&](const Node* child) { return child->nameHash == hash && child->ownName == step; });
        if (last == node->childNodes.rend()) return nullptr;
        node = *last;
    }
    return node->child(path);
}
