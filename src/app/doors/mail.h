// The player's mail box.
#pragma once
#include "app/doors/door.h"

namespace doors {

inline Door<void()> openEmailView{"mail"};  // over the running scene

}  // namespace doors
