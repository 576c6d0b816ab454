// The sea is shown without the loading screen, in a scene of its own.
#pragma once
#include "engine/scene/node.h"

namespace ui {

// False for a sea that could not be made. `notifyManager` is that of AppHelper::ReplaceWithScene.
bool showSea(const RefPtr<Node>& sea, bool notifyManager = false);
bool showGuidedSea(const RefPtr<Node>& sea);

}  // namespace ui
