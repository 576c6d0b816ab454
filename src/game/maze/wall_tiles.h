// A wall cell is three by three tiles. Each shows a face where the cell borders on the floor, else the top.
#pragma once
#include <array>

#include "game/maze/map_data.h"

inline constexpr int TILES_A_SIDE = 3;

// Frames of the stage's sheet, row by row from the upper left. Beyond the map counts as floor.
std::array<const char*, TILES_A_SIDE * TILES_A_SIDE> wallTilesOf(const LWMapData& map, MapCell cell);
