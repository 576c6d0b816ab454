// A die of the tavern's game as it is thrown, seen from above.
#pragma once
#include "engine/graphics/model.h"

struct ThrownDie {
    RefPtr<Node> group;  // the throw and its shadow, placed in the window
    RefPtr<Model> die;   // in the group; null without its file
};

ThrownDie throwDie(int animationId, bool left, int face);
