#include "ui/framework/levels.h"

#include <algorithm>

#include "ui/framework/window.h"

void ui::layOver(Node& owner, Node* opened, Level::Name level) {
    int z = level;
    if (level == Level::dialog || level == Level::popUp)
        for (const RefPtr<Node>& child : owner.children())
            if (as<IUIBase>(child) && child->z() < Level::guide) z = std::max(z, child->z());
    owner.add(opened, z);
}
