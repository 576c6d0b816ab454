// The player's mail box.
#pragma once
#include <string>

#include "core/doors/door.h"

namespace doors {

inline Door<void()> openEmailView{"mail"};  // over the running scene
inline Door<void(const std::string& name)> sendEmailToPlayer{"mail to a player"};

}  // namespace doors
