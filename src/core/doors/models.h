#pragma once
#include "core/doors/door.h"
#include "engine/scene/node.h"
#include "net/proto/message.h"

namespace doors {

inline Door<RefPtr<Node>()> modelLayer{"3D models"};  // makes a ModelLayerBase (ui/framework/model_layers.h)
inline Door<void(Node& model, const wire::GetShipModResult&)> changeSkin{"ship skins"};  // if it is a ship

}  // namespace doors
