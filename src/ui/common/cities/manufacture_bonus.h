#pragma once
#include "net/proto/message.h"

class Node;

namespace ui {

void openManufactureView(Node& owner, const wire::GetForceCityResult& force);

}  // namespace ui
