// The nation's mercenaries: their fund, those at hand, and those before each city.
#pragma once
#include <functional>

class UIBasicLayer;

namespace nationwar {

// The room, and what it opens, hang on the screen. `giveSilver` is that screen's way to fill the fund;
// without one the room has its own.
void openCommandRoom(UIBasicLayer& screen, std::function<void()> giveSilver = nullptr);

}  // namespace nationwar
