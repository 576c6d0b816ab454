// The chief's greeting, with which a visit begins: he steps in, speaks, and offers the three main pages.
#pragma once
#include <functional>

#include "ui/screens/shipyard/pages.h"

class UIBasicLayer;

namespace shipyard {

// The screen is told to start its story jobs when the buttons come in.
void showChiefDialog(UIBasicLayer& screen, std::function<void(Page)> chosen);

// Buttons and chief leave. The view stays open, as the ground until the first page has come.
void mainButtonMoveToRight(UIBasicLayer& screen, std::function<void()> then);

}  // namespace shipyard
