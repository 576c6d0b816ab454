// What is open in the running scene: the views of its screens, dialogs and windows.
#pragma once
#include <vector>

#include "engine/scene/node.h"

namespace ui {

std::vector<WeakPtr<Node>> viewsAndWindows();

// Nothing is open but these, no step of the story plays, and at sea nothing holds the voyage. What comes by
// itself waits for that.
bool isWayClear(const std::vector<WeakPtr<Node>>& alwaysThere);

}  // namespace ui
