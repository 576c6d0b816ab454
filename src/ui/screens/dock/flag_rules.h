// Which city a tap on the dock's map means, where flags stand close together.
#pragma once
#include <span>
#include <vector>

#include "engine/core/geometry.h"

struct MapFlag {
    int cityId = 0;
    Point position;  // on the page
};

// Whether a tap on this flag is to zoom in first.
bool isCrowded(const MapFlag& tapped, std::span<const MapFlag> flags);

// The cities whose flags a finger there might mean, in the order of the flags.
std::vector<int> citiesNear(Point point, std::span<const MapFlag> flags);
