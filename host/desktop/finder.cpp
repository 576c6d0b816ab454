/*
 * Searches the drawn nodes in the order that frontToBack() gives, so the first match is the
 * frontmost one. Paths are matched from their last step upwards through the parents. To aim at a
 * node, the middle of its visible part is taken, and what is drawn in front of it is searched for
 * a widget that would swallow a touch there. The same test decides what the description of the
 * screen lists as tappable.
 */
#include "host/desktop/finder.h"

#include <algorithm>
#include <ranges>

#include "engine/scene/draw_order.h"
#include "engine/text/markup.h"
#include "engine/text/richtext.h"
#include "engine/ui/editbox.h"
#include "engine/ui/table.h"

namespace finder {
namespace {

// The name goes first. A step that begins with a digit may also be a table row or an index in the
// parent list, compared as text, so "2" fits the third item but "02" does not.
bool isCalled(const Node& node, std::string_view step) {
    if (node.name() == step) return true;
    if (step.empty() || !std::isdigit(static_cast<unsigned char>(step.front()))) return false;
    if (const auto* cell = as<TableCell>(&node)) return std::to_string(cell->row()) == step;
    const auto* list = as<List>(node.parent());
    return list && std::to_string(list->indexOf(&node)) == step;
}

// For "panel_offer/button_buy" the node itself must be button_buy, and then its ancestors are
// tried one by one against "panel_offer". Without a slash, npos + 1 wraps to 0 and the whole path
// is the last step.
bool matches(const Node& node, std::string_view path) {
    const size_t slash = path.rfind('/');
    if (!isCalled(node, path.substr(slash + 1))) return false;
    if (slash == path.npos) return true;
    for (const Node* above = node.parent(); above; above = above->parent()) {
        if (matches(*above, path.substr(0, slash))) return true;
    }
    return false;
}

// An empty label still gives a value, "", which ends the search in firstText. A button without a
// title gives none, so the search goes on to its children.
std::optional<std::string> ownText(const Node& node) {
    if (const auto* text = dynamic_cast<const Lettering*>(&node)) return markup::plain(text->string());
    if (const auto* rich = as<RichText>(&node)) return rich->plainText();
    if (const auto* entry = as<TextEntry>(&node)) return entry->text();
    if (const auto* number = as<NumberText>(&node)) return number->string();
    if (const auto* button = as<Button>(&node); button && !button->title().empty()) return button->title();
    return {};
}

std::optional<std::string> firstText(const Node& node) {
    if (auto text = ownText(node)) return text;
    for (const RefPtr<Node>& child : node.children()) {
        if (auto text = child->visible() ? firstText(*child) : std::nullopt) return text;
    }
    return {};
}

Rect boxOf(const Node& node) {
    return {0, 0, node.size().width, node.size().height};
}

bool isEnabled(const Node& node) {
    const auto* widget = as<Widget>(&node);
    return (!widget || widget->enabled()) && (!node.parent() || isEnabled(*node.parent()));
}

bool isWithin(const Node* node, const Node& above) {
    return node && (node == &above || isWithin(node->parent(), above));
}

// A finger aimed at a dialog that grows would miss.
bool isPoppingIn(const Node* node) {
    if (!node) return false;
    // A panel that is small but has no actions running is not growing, so nobody waits for it.
    const bool grows = node->hasActions() && node->scale().x < 1 && node->name().starts_with("panel_");
    return grows || isPoppingIn(node->parent());
}

// The point is in the window. The clip is tested there too, but the widget's box needs the point
// in its own coordinates, hence the inverse.
bool swallowsAt(const Drawn& drawn, Point point) {
    const auto* widget = as<Widget>(drawn.node);
    return widget && widget->touchable() && widget->swallows() && drawn.clip.contains(point) &&
           boxOf(*widget).contains(drawn.toWindow.inverse()(point)) && isEnabled(*widget);
}

}  // namespace

Node* find(std::string_view path) {
    for (const Drawn& drawn : frontToBack()) {
        if (matches(*drawn.node, path)) return drawn.node;
    }
    return nullptr;
}

std::string textOf(const Node& node) {
    return firstText(node).value_or("");
}

void reveal(Node& node) {
    for (Node* above = node.parent(); above; above = above->parent()) {
        auto* view = as<ScrollView>(above);
        if (!view) continue;
        const Point offset = view->offset();
        const Point middle = view->fromWorld(node.toWorld(node.size().centre()));
        // Moves the node's middle to the view's middle: in a view 200 high, a node at 260 changes
        // the offset by 100 - 260 = -160. The loop goes from the inner views to the outer ones and
        // measures anew for each, as scrolling an inner one moves the node.
        if (!boxOf(*view).contains(middle)) view->setOffset(offset + view->size().centre() - middle);
    }
}

bool isAnythingPoppingIn() {
    return std::ranges::any_of(frontToBack(), isPoppingIn, &Drawn::node);
}

Aim aimAt(Node& node) {
    const std::vector<Drawn> order = frontToBack();
    const auto own = std::ranges::find(order, &node, &Drawn::node);
    if (own == order.end()) return {{}, "is not shown"};
    if (isPoppingIn(&node)) return {{}, "is still growing"};
    const Rect box = own->toWindow.around(boxOf(node));
    if (!box.intersects(own->clip)) return {{}, "is out of sight"};

    const Point point = box.cutTo(own->clip).centre();
    const auto* button = as<Button>(&node);
    if (!isEnabled(node) || (button && !button->touchable())) return {point, "takes no touches"};

    // What is in a plain container is its surface; what is in a touchable widget can keep the finger from it.
    const auto* widget = as<Widget>(&node);
    const bool isContainer = !widget || !widget->touchable();
    // Only what stands before the node in the order lies in front of it, so the search ends at
    // own, which then also means that nothing covers it.
    const auto cover = std::find_if(order.begin(), own, [&](const Drawn& drawn) {
        return swallowsAt(drawn, point) && !(isContainer && isWithin(drawn.node, node));
    });
    return {point, cover == own ? "" : "is covered by " + cover->node->name()};
}

std::string describeScreen() {
    constexpr size_t LONGEST_TEXT = 60, LONGEST_LIST = 2000;
    std::string windows, buttons, texts;
    const auto note = [](std::string& list, const std::string& entry) {
        // The length is tested before adding, so a list can exceed the limit by one entry.
        if (list.size() < LONGEST_LIST) list += " " + entry;
    };
    for (const Drawn& drawn : frontToBack()) {
        Node& node = *drawn.node;
        const std::string& name = node.name();
        if (name.empty()) continue;
        if (name.starts_with("UI") || name.ends_with(".csb")) note(windows, name);
        const auto* widget = as<Widget>(&node);
        if (widget && widget->touchable() && aimAt(node).obstacle.empty()) note(buttons, name);
        if (const std::string text = ownText(node).value_or(""); !text.empty())
            note(texts, name + "=\"" + text.substr(0, LONGEST_TEXT) + "\"");
    }
    return "  windows and views:" + windows + "\n  can be tapped:" + buttons + "\n  texts:" + texts;
}

}  // namespace finder
