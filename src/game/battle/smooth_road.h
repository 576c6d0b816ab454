// The route of a ship in a battle. It minds no other hulls.
#pragma once
#include <vector>

#include "data/road_node.h"

// An arc from the heading onto the tangent, and then straight on. Empty when there is nowhere to go.
std::vector<RoadNode> getSmoothRoad(Point heading, Point start, Point target, float radius);
