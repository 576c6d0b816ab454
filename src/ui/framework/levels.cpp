#include "ui/framework/levels.h"

#include <algorithm>

#include "ui/framework/views.h"
#include "ui/framework/window.h"

namespace {

bool isToBeCovered(const Node& child, Level::Name level, bool byWindow) {
    if (child.z() >= Level::guide) return false;
    if (byWindow) return true;
    // What has risen above a window stays there when that closes. The pop-ups have a layer of their own.
    const bool hasRisen = child.z() > Level::popUp;
    if (level == Level::dialog) return hasRisen && (as<IUIBase>(&child) || as<ShownView>(&child));
    return level == Level::popUp && hasRisen;
}

}  // namespace

void ui::layOver(Node& owner, Node* opened, Level::Name level) {
    int z = level;
    for (const RefPtr<Node>& child : owner.children())
        if (isToBeCovered(*child, level, as<IUIBase>(opened))) z = std::max(z, child->z());
    owner.add(opened, z);
}
