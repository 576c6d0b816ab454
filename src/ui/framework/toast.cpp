/*
 * Finds a height at which a floating view covers no readable text. It walks the scene in drawing
 * order, gathers the rectangles of texts still in sight, and tries the given heights until one is
 * free. A timer on the view repeats this. fitToast sets the width of the ground first, because
 * that width decides what the toast would cover.
 */
#include "ui/framework/toast.h"

#include <algorithm>
#include <vector>

#include "engine/core/app.h"
#include "engine/scene/scene.h"
#include "ui/framework/widgets.h"

namespace {

// Both corners are converted, so the scale of all parents counts in the size too.
Rect onScreen(const Node& node) {
    const Point corner = node.toWorld(Point{}),
                opposite = node.toWorld({node.size().width, node.size().height});
    return {corner.x, corner.y, opposite.x - corner.x, opposite.y - corner.y};
}

// The letters of a text, which may have a much wider box.
Rect inkOf(const Text& text) {
    const Rect box = onScreen(text);
    const float width = std::min(text.textSize().width, box.width);
    const float room = box.width - width;
    // With a box of 300 and letters 100 wide the room is 200: the letters start at 0, 200 or, when
    // centred, 100.
    const float left = text.align() == Align::left ? 0 : text.align() == Align::right ? room : room / 2;
    return {box.x + left, box.y, width, box.height};
}

// What can be read outside the view, in the order in which it is drawn: what fills the screen hides or
// darkens all before it.
void collectTexts(const Node& node, const Node& view, std::vector<Rect>& found) {
    // This ends the whole branch, so the texts of the view itself never count as obstacles.
    if (!node.visible() || node.opacity() == 0 || &node == &view) return;
    if (const auto* widget = as<Widget>(&node);
        widget && widget->size() == DESIGN_SIZE && widget->fill().value_or(Colour{0, 0, 0, 0}).alpha > 0)
        found.clear();
    if (const auto* text = as<Text>(&node); text && !text->string().empty()) found.push_back(inkOf(*text));
    if (const auto* button = as<Button>(&node); button && !button->title().empty())
        found.push_back(onScreen(node));
    for (const Node* child : node.childrenInPlace()) collectTexts(*child, view, found);
}

}  // namespace

void ui::fitToast(Widget* toast) {
    constexpr float MARGIN = 28;
    const auto* text = find<Text>(toast, "label_dropitem_tiptext");
    Widget* ground = find(toast, "image_bg");
    if (text && ground) ground->setSize({text->textSize().width + 2 * MARGIN, ground->size().height});
    keepOffTexts(toast, "image_bg", {0, 46, 80, -58});  // beside the title of a window, above a dialog, lower
}

void ui::keepOffTexts(Widget* view, std::string_view part, const std::vector<float>& ways) {
    constexpr double LOOKS_AGAIN = 0.1;
    const Widget* box = find(view, part);
    if (!box || !app().scene()) return;
    // The timer keeps this closure after the call has returned, hence the copy of the ways.
    const auto place = [view, box, ways] {
        std::vector<Rect> taken;
        collectTexts(*app().scene(), *view, taken);
        // Really moves the view before measuring, so after a failed test it stands at the height
        // tried last.
        const auto isFree = [&](float way) {
            view->setY(way);
            const Rect place = onScreen(*box);
            return std::ranges::none_of(taken, [&](const Rect& text) { return text.intersects(place); });
        };
        // The present height comes first, so that a view already clear of texts does not hop back
        // to an earlier way.
        if (isFree(view->position().y)) return;
        const auto free = std::ranges::find_if(ways, isFree);
        view->setY(free != ways.end() ? *free : 0);
    };
    place();
    view->every("place", LOOKS_AGAIN, place);
}
