#include "ui/framework/open_views.h"

#include <algorithm>

#include "core/doors/sea.h"
#include "engine/core/app.h"
#include "ui/framework/story_fades.h"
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

bool ui::isWayClear(const std::vector<WeakPtr<Node>>& alwaysThere) {
    if (isStoryPlaying() || doors::isVoyageHeld()) return false;
    return std::ranges::all_of(viewsAndWindows(), [&](const WeakPtr<Node>& open) {
        return std::ranges::count(alwaysThere, open.get(), &WeakPtr<Node>::get) > 0;
    });
}
