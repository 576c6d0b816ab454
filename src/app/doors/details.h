// The details of a thing, for the toolkit, which knows no pop-up. Screens call ui::openGoodInfo themselves.
#pragma once
#include "app/doors/door.h"
#include "data/things.h"

class Node;

namespace doors {

inline Door<void(Node& owner, ThingKind kind, int id)> openGoodInfo{"details of a thing"};

}  // namespace doors
