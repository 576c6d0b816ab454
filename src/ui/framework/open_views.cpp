/*
 * Finds the views and windows open in the scene and tells when none of them stands in the way.
 * isWayClear also demands that no story plays and the voyage is not held. whenWayIsClear repeats
 * that check on a timer of its owner and acts after enough clear looks in a row.
 */
#include "ui/framework/open_views.h"

#include <algorithm>

#include "core/doors/quest_book.h"
#include "core/doors/sea.h"
#include "core/doors/world_notice.h"
#include "engine/core/app.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/views.h"
#include "ui/framework/window.h"

namespace {

void collectViewsAndWindows(const Node* holder, std::vector<WeakPtr<Node>>& found) {
    if (!holder) return;
    for (Node* child : holder->childrenInPlace()) {
        if (child->name() == WORLD_NOTICE_NAME) continue;
        if (as<ShownView>(child) || as<IUIBase>(child)) found.push_back(child);
        // The search does not enter widgets, so what is nested inside one is not listed
        // separately.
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
    return std::ranges::all_of(viewsAndWindows(), [&](Node* open) {
        // The task notice never blocks the way, nor does anything the caller names.
        return open == UIManager::GetUIInst(_UI_TASKNOTICE) ||
               std::ranges::count(alwaysThere, open, &WeakPtr<Node>::get) > 0;
    });
}

void ui::whenWayIsClear(Object& owner, std::string_view key, const std::vector<WeakPtr<Node>>& alwaysThere,
    std::function<void()> then, int looks) {
    constexpr double LOOK_AGAIN_SECONDS = 0.5;
    const auto look = [=, &owner, key = std::string(key), clearLooks = 0]() mutable {
        // One blocked look starts the count again: with looks at 3, clear, clear, blocked needs
        // three more.
        clearLooks = isWayClear(alwaysThere) ? clearLooks + 1 : 0;
        if (clearLooks < looks) return;
        // Cancelled first, so that then() may start a new wait under the same key.
        owner.cancel(key);
        then();
    };
    owner.every(key, LOOK_AGAIN_SECONDS, look);
}
