// The pause menu and the back key that opens it. While the menu is open the voyage, the battle and the music
// stand still.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_NEW_PAUSE{164};

namespace ui {

void openGamePauseLayer();  // over the running scene, unless it is open there

// Forgets the session, and goes back to the login. The second also forgets the stored password.
void backToLogin();
void logOutToLogin();

// One listener serves all screens: it acts while a UIBasicLayer stands in the running scene. A window that
// stands alone listens for itself.
void listenToBackKey();

}  // namespace ui
