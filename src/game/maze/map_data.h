// The dungeon of one level, read from the server's json: which cells are walls, where the rooms and doors
// are, and which cells have been given away. It is kept at least as wide as high, so a file with more rows
// than columns is transposed. Rows count upwards. A position is in units of the map view, from the middle of
// cell (0, 0).
#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "core/util/bit_set_map.h"
#include "engine/core/geometry.h"
#include "engine/files/json.h"

enum class E_CELL_POS { self, up, upLeft, left, downLeft, down, downRight, right, upRight };

struct MapCell {
    int row = 0, column = 0;

    bool operator==(const MapCell&) const = default;
};

struct LWMapDataRoom {
    int north = 0, south = 0;  // rows
    int west = 0, east = 0;    // columns
};

struct LWMapDataDoor {
    MapCell cell;

    Point GetDoorPos() const;
};

class LWMapData {
public:
    static constexpr int TILE = 128, PITCH = 3 * TILE;  // a cell is three tiles wide and high
    static constexpr int MOST_CELLS = 128;              // along a side
    static constexpr int NO_CELL = -1;
    static constexpr int START_ROOM = 1;

    int mapId = 0;              // the stage
    std::string plistFileName;  // the sheet of its tiles
    std::vector<LWMapDataDoor> doors;
    std::map<int, LWMapDataRoom> rooms;  // by id

    // False for a map that can't be played: wrong sizes or kinds, ragged rows, no room to start in.
    bool ParseJson(std::string_view text);
    bool ParseByJsonContentAndPlsit(std::string_view text, const std::string& plist);
    bool ParseByJsonAndPlist(const std::string& file, const std::string& plist);

    int getRowCount() const { return rows; }

    int getColCount() const { return columns; }

    Size size() const { return {float(columns * PITCH), float(rows * PITCH)}; }

    static bool IsWallTest(int value);
    int GetCellValue(MapCell cell) const;
    int GetOtherCellV(MapCell cell, E_CELL_POS direction) const;

    bool IsCellWall(MapCell cell) const { return IsWallTest(GetCellValue(cell)); }

    // Walls, and cells that have been given away.
    void SetBlkMap(MapCell cell);
    bool IsBlkMap(MapCell cell) const;

    // For the feet the cells lie a little lower than they are drawn.
    static MapCell GetWallIndex(Point position);
    static Point GetRndPosAtCell(MapCell cell);  // its lower left corner
    bool IsWallAt(Point position) const;         // outside the map is none
    bool isFloorAt(Point position) const;        // and no floor either

    Point GetAllRndPos(bool reserve);          // on a free cell; with bad luck in the start room
    Point GetRoomCenterPos(int roomId) const;  // both give (0, 0) without such a room
    Point GetRoomRndPos(int roomId) const;
    static std::string GetRandomRoadTexName();

private:
    int rows = 0, columns = 0;
    bool isTransposed = false;
    std::vector<std::optional<int>> cells;  // with one more row and column, for a file that has its rim there
    std::map<int, std::vector<int>> openColumns;  // by row
    BitSetMap blocked{0};

    bool readCells(std::span<const json::Value> fileRows);
    bool readDoors(std::span<const json::Value> entries);
    bool readRooms(std::span<const json::Value> entries);
    MapCell stored(int fileRow, int fileColumn) const;
    int indexOf(MapCell cell) const;  // -1 outside
    void InsertCellValue(MapCell cell, int value);
};
