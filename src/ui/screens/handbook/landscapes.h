// The handbook's windows of landscapes: a chart of the sea areas, and over it the landscapes of one.
#pragma once
#include <functional>
#include <set>

#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_HANDBOOK_LANSPACE{152};

namespace handbook {

using Landscapes = std::set<int>;  // the ids of those that the player has found

void openLandscapeAreas(const Landscapes& found, std::function<void()> closed);
void openLandscapes(int areaId, const Landscapes& found);

}  // namespace handbook
