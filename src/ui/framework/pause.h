// The pause menu and the back key that opens it. While the menu is open the voyage, the battle and the music
// stand still.
#pragma once
#include "engine/input/touch.h"

namespace ui {

void openGamePauseLayer();  // over the running scene, unless it is open there

// One listener serves all screens: it acts while a UIBasicLayer stands in the running scene. A window that
// stands alone listens for itself.
ListenerHandle listenToBackKey();

}  // namespace ui
