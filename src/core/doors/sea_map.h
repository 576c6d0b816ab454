// What the city shows of the sea.
#pragma once
#include "core/doors/door.h"
#include "engine/scene/node.h"

namespace doors {

inline Door<RefPtr<Node>()> createMap{"world map"};

// What the fleet earned while the player was away. True when it is on show: at its end it tells the owner
// notifyCompleted(JOB_OFFLINE_REPORT).
inline Door<bool(Node& owner)> openOffLineDelegateLayer{"report of the absence"};

}  // namespace doors
