#pragma once
#include "core/doors/door.h"
#include "engine/scene/node.h"

namespace wire {
struct GetShipModResult;
}

namespace doors {

inline Door<RefPtr<Node>()> modelLayer{"3D models"};  // makes a ModelLayerBase (ui/framework/model_layers.h)
inline Door<void(Node& model, const wire::GetShipModResult&)> changeSkin{"ship skins"};  // if it is a ship

}  // namespace doors
