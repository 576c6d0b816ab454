/*
 * Turns the scene tree into a flat list of drawable entries, one camera after the other. Each walk
 * goes down from the root with the transform, clip and shade that a parent hands to its children,
 * prepares a node before reading its size and children, and lists it after its children with
 * negative z and before the others. A camera's entries are then sorted by top order among
 * themselves. The same list, with hidden-by-position nodes kept and the order reversed, serves
 * touches.
 */
#include "engine/scene/draw_order.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/core/space.h"
#include "engine/graphics/colours.h"
#include "engine/scene/camera.h"
#include "engine/scene/scene.h"

namespace {

constexpr Rect WINDOW = {0, 0, DESIGN_SIZE.width, DESIGN_SIZE.height};
constexpr float OVERHANG = 8;  // outlines and shadows reach a little beyond their box

Rect widened(const Rect& box, float by) {
    return {box.x - by, box.y - by, box.width + 2 * by, box.height + 2 * by};
}

}  // namespace

// One camera's walk through the tree.
class DrawWalk {
public:
    DrawWalk(const Camera& camera, std::vector<Drawn>& order, OutOfSight outOfSight)
        : camera(camera),
          order(order),
          worldToView(camera.toWorld3().inverse()),
          culls(outOfSight == OutOfSight::skipped) {}

    void walk(Scene& scene) {
        // Entries of earlier cameras lie before this index, so the sort below cannot mix cameras.
        const size_t first = order.size();
        visit(scene, {camera.worldToWindow(), WINDOW, {},
                         camera.isPerspective() ? std::optional(worldToView) : std::nullopt});
        // The sort has to be stable: nodes with equal top order keep the order of the tree.
        if (hasTopOrders)
            std::stable_sort(order.begin() + first, order.end(), [](const Drawn& one, const Drawn& other) {
                return one.node->topOrder() < other.node->topOrder();
            });
    }

private:
    // What a parent hands to its children.
    struct Frame {
        Transform toWindow;
        Rect clip;
        Colour shade;
        std::optional<Transform3> toView;  // in space: `toWindow` does not hold, and each node is projected
        bool holdsRows = false;
    };

    bool isMine(const Node& node) const { return node.style.mask & camera.flag(); }

    // A box without an area says nothing about where its node draws, so it never counts as missed.
    // With the margin of 8, a box that ends at x = -5 is still in sight of a clip that starts at
    // 0.
    static bool misses(const Node& node, const Transform& toWindow, const Rect& clip) {
        const Size size = node.pose.size;
        if (size.width <= 0 || size.height <= 0) return false;
        return !widened(clip, OVERHANG).intersects(toWindow.around({0, 0, size.width, size.height})) &&
               !node.drawsOutsideBox();
    }

    void visit(Node& node, const Frame& outer) {
        if (!node.style.visible) return;
        // May lay out the node anew, so its size and children are read only after this.
        node.prepare();
        if (node.childNodes.empty() && !isMine(node)) return;

        std::optional<Transform3> toView;
        // Below a node in space everything stays in space. The first spatial node under flat
        // parents starts from its world transform instead, because the frame then holds only a
        // flat one.
        if (outer.toView)
            toView = *outer.toView * node.toParent3();
        else if (node.pose.isSpatial)
            toView = worldToView * node.toWorld3();
        std::optional<Transform> toWindow;
        if (!toView)
            toWindow = outer.toWindow * node.toParent();
        else if (isMine(node))
            toWindow = camera.flatten(*toView, node.size());

        const bool isOutOfSight = culls && toWindow && misses(node, *toWindow, outer.clip);
        // A missed node may still have children in sight, so its subtree is left out only if there
        // is none, if the parent holds rows, or if the node would cut its children to the missed
        // box.
        if (isOutOfSight && (node.childNodes.empty() || outer.holdsRows || node.clips())) return;

        const Drawn own = {&node, &camera, toWindow.value_or(Transform{0, 0, 0, 0}), outer.clip,
            shaded(node.style.shade, outer.shade)};
        // A node in space that has no window transform is listed only if it draws outside its box;
        // its entry then carries a zero transform.
        const bool isListed = isMine(node) && !isOutOfSight && (toWindow || node.drawsOutsideBox());
        if (node.childNodes.empty()) {
            if (isListed) list(own);
            return;
        }

        // By index: a child that lays itself out may call back into the game.
        const Frame inner = frameInside(own, toView);
        // The children are sorted by z, so the negative ones come first: with z of -1, 0 and 2 the
        // order is -1, the node, 0, 2.
        size_t next = 0;
        while (next < node.childNodes.size() && node.childNodes[next]->z() < 0)
            visit(*node.childNodes[next++], inner);
        if (isListed) list(own);
        while (next < node.childNodes.size()) visit(*node.childNodes[next++], inner);
    }

    static Frame frameInside(const Drawn& parent, std::optional<Transform3> toView) {
        const Node& node = *parent.node;
        // The scroll shift applies to the children but not to the node's own box, so the clip
        // below uses the parent's transform without it.
        const Point scrolled = node.scrolled();
        if (toView) toView = *toView * Transform3{.origin = {scrolled.x, scrolled.y, 0}};
        // A node that does not cascade also stops what its own ancestors passed on.
        Frame frame = {parent.toWindow * Transform::shift(scrolled), parent.clip,
            node.cascades() ? parent.shade : Colour{}, toView, node.holdsRows()};
        if (node.clips())
            frame.clip =
                frame.clip.cutTo(parent.toWindow.around({0, 0, node.size().width, node.size().height}));
        return frame;
    }

    void list(const Drawn& drawn) {
        hasTopOrders |= drawn.node->topOrder() != 0;
        order.push_back(drawn);
    }

    const Camera& camera;
    std::vector<Drawn>& order;
    const Transform3 worldToView;
    const bool culls;
    bool hasTopOrders = false;
};

void drawOrder(Scene& scene, std::vector<Drawn>& order, OutOfSight outOfSight) {
    order.clear();
    for (const Camera* camera : scene.cameras())
        if (camera->visible()) DrawWalk(*camera, order, outOfSight).walk(scene);
}

std::vector<Drawn> frontToBack() {
    std::vector<Drawn> order;
    if (app().scene()) drawOrder(*app().scene(), order, OutOfSight::listed);
    std::ranges::reverse(order);
    return order;
}

void prepareVisible(Node& node) {
    if (!node.visible()) return;
    node.prepare();
    // Count and child are fetched anew in each round, since preparing a child may change the list.
    for (int i = 0; i < node.childCount(); ++i) prepareVisible(*node.childrenInPlace()[i]);
}
