#include "ui/framework/levels.h"

#include <algorithm>

#include "ui/framework/window.h"

// What has risen above a window stays there, so the next window rises above all.
void ui::layOver(Node& owner, Node* opened, Level::Name level) {
    const bool isWindow = as<IUIBase>(opened);
    int z = level;
    if (isWindow || level == Level::dialog || level == Level::popUp)
        for (const RefPtr<Node>& child : owner.children())
            if (child->z() < Level::guide && (isWindow || as<IUIBase>(child))) z = std::max(z, child->z());
    owner.add(opened, z);
}
