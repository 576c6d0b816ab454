#pragma once
#include "app/doors/door.h"
#include "engine/scene/node.h"

namespace doors {

inline Door<void()> resumeSailing{"resumeSailing"};  // the sea goes on, and the ship may move again
inline Door<RefPtr<Node>(Point)> seaLayer{"sea"};    // makes the sea, with a voyage that goes on from there
inline Door<void()> GetSeaPropInfo{"items of the sea"};  // some were used or got: the sea counts them again

// Leaves the hero's city at once and sails the route to this one. To leave freely, go to SCENE_TAG::sea.
inline Door<void(int toCityId)> sailToCity{"automatic sailing"};

// The voyage stands still from the start of an event to its end.
inline Door<void()> seaEventStart{"start of a sea event"};
inline Door<void()> seaEventEnd{"end of a sea event"};
inline Door<bool()> isInSeaEvent{"sea event"};

}  // namespace doors
