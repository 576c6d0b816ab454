/*
 * Walks a tree of nodes and switches touch on or off by name or by kind of control. Both entry
 * points share one walk, which leaves out the one-button notice with all that is below it.
 */
#include "ui/screens/tutorial/button_lock.h"

#include "engine/ui/controls.h"
#include "engine/ui/editbox.h"
#include "engine/ui/scroll.h"

namespace {

constexpr const char* ONE_BUTTON_NOTICE = "inform/navrelUI_inform_error.csb";

template <class Visit>
void forEachWidgetBelow(Node* root, const Visit& visit) {
    // The root itself is never passed to visit, which is why lockControls handles it separately.
    if (!root || root->name() == ONE_BUTTON_NOTICE) return;
    for (const RefPtr<Node>& child : root->children()) {
        forEachWidgetBelow(child, visit);
        if (auto* widget = as<Widget>(child)) visit(*widget);
    }
}

bool isNamedAsButton(const Widget& widget) {
    return widget.name().starts_with("button_");
}

}  // namespace

void setButtonsDisable(Node* root, std::string_view key) {
    forEachWidgetBelow(root, [key](Widget& widget) {
        // Without the test for an empty key, each unnamed widget would count as the key and be
        // made touchable.
        const bool isKey = !key.empty() && widget.name() == key;
        if (isKey || isNamedAsButton(widget)) widget.setTouchable(isKey);
    });
}

void lockControls(Node* root, const Node* spared) {
    const auto lock = [spared](Widget& widget) {
        // Only this one widget is spared; the walk still reaches and locks its children.
        if (&widget == spared) return;
        auto* list = as<ScrollView>(&widget);
        if (list && list->direction() != Direction::none) list->setDirection(Direction::none);
        if (list || isNamedAsButton(widget) || widget.handles() || as<Slider>(&widget) ||
            as<CheckBox>(&widget) || as<TextEntry>(&widget))
            widget.setTouchable(false);
    };
    forEachWidgetBelow(root, lock);
    if (auto* widget = as<Widget>(root)) lock(*widget);
}
