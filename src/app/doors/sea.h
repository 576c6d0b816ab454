#pragma once
#include "app/doors/door.h"
#include "engine/scene/node.h"

namespace doors {

inline Door<void()> resumeSailing{"resumeSailing"};  // the sea goes on, and the ship may move again
inline Door<RefPtr<Node>(Point)> seaLayer{"sea"};    // makes the sea, with a voyage that goes on from there

// The voyage stands still from the start of an event to its end.
inline Door<void()> seaEventStart{"start of a sea event"};
inline Door<void()> seaEventEnd{"end of a sea event"};
inline Door<bool()> isInSeaEvent{"sea event"};

}  // namespace doors
