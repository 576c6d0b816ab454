// What lies over what at sea, and which camera draws it.
#pragma once
#include "ui/framework/views.h"

// In the world's layer.
namespace sea_z {

inline constexpr int GROUND = 1, EVENTS = 3, CITIES = 3, SHIPS = 4, WAVE = 5, ROUTE = 100;

// In the layer of the events.
inline constexpr int MARKER = 10, HINT = 100;

}  // namespace sea_z

// Flag and depth, like HUD_CAMERA.
inline constexpr int SHIP_CAMERA = 2;
