// The screen of the companions. While it is open, the hero's companionLayerOpen is set; it clears that.
#pragma once
#include "app/doors/door.h"
#include "engine/scene/node.h"

namespace doors {

inline Door<RefPtr<Node>()> createCompanionLayer{"companions"};

}  // namespace doors
