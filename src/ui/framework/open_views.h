// What is open in the running scene: the views of its screens, dialogs and windows.
#pragma once
#include <vector>

#include "engine/scene/node.h"

namespace ui {

std::vector<WeakPtr<Node>> viewsAndWindows();

}  // namespace ui
