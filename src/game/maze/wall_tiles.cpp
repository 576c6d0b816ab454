/*
 * Chooses the nine tile frames of a wall cell from its eight neighbours. An edge tile depends on
 * one neighbour, a corner tile on three, and the middle is plain top.
 */
#include "game/maze/wall_tiles.h"

namespace {

constexpr const char* WALL_TOP = "top_01.png";

struct WallFace {
    E_CELL_POS towards;
    const char* tile;
};

constexpr WallFace BACK_FACE = {E_CELL_POS::up, "wall_back_01.png"};
constexpr WallFace FRONT_FACE = {E_CELL_POS::down, "wall_front_01.png"};
constexpr WallFace LEFT_FACE = {E_CELL_POS::left, "wall_left_01.png"};
constexpr WallFace RIGHT_FACE = {E_CELL_POS::right, "wall_right_01.png"};

struct WallCorner {
    WallFace side, end;
    E_CELL_POS diagonal;
    const char *outer, *inner;
};

// The order is upper left, upper right, lower left, lower right; wallTilesOf picks the rows by
// these indices.
constexpr WallCorner WALL_CORNERS[] = {
    {LEFT_FACE, BACK_FACE, E_CELL_POS::upLeft, "wall_leftback_01.png", "inside_wall_leftback_01.png"},
    {RIGHT_FACE, BACK_FACE, E_CELL_POS::upRight, "wall_rightback_01.png", "inside_wall_rightback_01.png"},
    {LEFT_FACE, FRONT_FACE, E_CELL_POS::downLeft, "wall_leftfront_01.png", "inside_wall_leftfront_01.png"},
    {RIGHT_FACE, FRONT_FACE, E_CELL_POS::downRight, "wall_rightfront_01.png",
        "inside_wall_rightfront_01.png"},
};

}  // namespace

std::array<const char*, TILES_A_SIDE * TILES_A_SIDE> wallTilesOf(const LWMapData& map, MapCell cell) {
    const auto isOpen = [&](E_CELL_POS way) { return !LWMapData::IsWallTest(map.GetOtherCellV(cell, way)); };
    const auto face = [&](const WallFace& wall) { return isOpen(wall.towards) ? wall.tile : WALL_TOP; };
    // With floor only to the left, corner 0 repeats the left face, so the edge runs on unbroken.
    // With floor to the left and above it takes the outer corner, and with floor only at the upper
    // left the inner one.
    const auto corner = [&](int index) {
        const auto& [side, end, diagonal, outer, inner] = WALL_CORNERS[index];
        if (isOpen(side.towards)) return isOpen(end.towards) ? outer : side.tile;
        if (isOpen(end.towards)) return end.tile;
        return isOpen(diagonal) ? inner : WALL_TOP;
    };
    return {
        corner(0), face(BACK_FACE), corner(1),        //
        face(LEFT_FACE), WALL_TOP, face(RIGHT_FACE),  //
        corner(2), face(FRONT_FACE), corner(3),       //
    };
}
