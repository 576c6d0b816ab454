#pragma once
#include "app/doors/door.h"

namespace doors {

inline Door<void()> resumeSailing{"resumeSailing"};  // the sea goes on, and the ship may move again

}  // namespace doors
