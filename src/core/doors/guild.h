// The player's guild, or the list of those to join.
#pragma once
#include "core/doors/door.h"

namespace doors {

inline Door<void()> openGuildLayer{"guild"};  // over the running scene

}  // namespace doors
