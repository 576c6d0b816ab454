#include "ui/framework/open_views.h"

#include "engine/core/app.h"
#include "ui/framework/views.h"
#include "ui/framework/window.h"

namespace {

void collectViewsAndWindows(const Node* holder, std::vector<WeakPtr<Node>>& found) {
    if (!holder) return;
    for (Node* child : holder->childrenInPlace()) {
        if (as<ShownView>(child) || as<IUIBase>(child)) found.push_back(child);
        if (!as<Widget>(child)) collectViewsAndWindows(child, found);
    }
}

}  // namespace

std::vector<WeakPtr<Node>> ui::viewsAndWindows() {
    std::vector<WeakPtr<Node>> found;
    collectViewsAndWindows(app().scene(), found);
    return found;
}
