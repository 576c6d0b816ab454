// The screen of the companions, whose name is "companions".
#pragma once
#include "core/doors/door.h"
#include "engine/scene/node.h"

namespace doors {

inline Door<RefPtr<Node>()> createCompanionLayer{"companions"};

}  // namespace doors
