#pragma once
#include "app/doors/door.h"
#include "engine/scene/node.h"

namespace doors {

inline Door<void()> resumeSailing{"resumeSailing"};  // the sea goes on, and the ship may move again
inline Door<RefPtr<Node>(Point)> seaLayer{"sea"};    // makes the sea, with a voyage that goes on from there

}  // namespace doors
