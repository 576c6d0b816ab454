// What others ask of the tavern while the player is in it.
#pragma once
#include "app/doors/door.h"

namespace doors {

inline Door<bool()> tavernShowsTasks{"tavern's tasks"};  // its task dialog is the open one
inline Door<void(bool shown)> showTavernChatHint{"tavern's chat hint"};
inline Door<void(int favour)> setBarGirlFavour{"bar girl's favour"};

}  // namespace doors
