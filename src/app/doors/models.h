#pragma once
#include "app/doors/door.h"
#include "engine/scene/node.h"

namespace doors {

inline Door<RefPtr<Node>()> modelLayer{"3D models"};  // makes a ModelLayerBase (ui/framework/model_layers.h)

}  // namespace doors
