/*
 * Reads a maze from JSON into a grid and answers questions about it: what a cell holds, which cell
 * a point is in, and where something may stand. Cells, blocked bits and open columns are filled
 * together by InsertCellValue and share the same cell coordinates. Walls and reserved cells are
 * both blocked, but only the cell value tells whether there is floor. Random places come from the
 * open columns, and a reserved one is not drawn again.
 */
#include "game/maze/map_data.h"

#include <algorithm>
#include <ranges>

#include "data/sums.h"
#include "engine/files/files.h"
#include "engine/files/limits.h"
#include "game/maze/chance.h"

namespace {

constexpr Point TO_CELL_CORNER = {LWMapData::PITCH / 2, LWMapData::PITCH / 2 + 30};
constexpr int MOST_DRAWS = 10;

int coordinateIn(const json::Value& object, std::string_view name) {
    // The clamp keeps coordinates from the file small enough to be multiplied by PITCH later.
    return std::clamp(json::getInt(object, name), -LWMapData::MOST_CELLS, LWMapData::MOST_CELLS);
}

int unitsBetween(int oneCell, int otherCell) {
    // The two ends may come in either order; in a transposed map a room's north can be the larger
    // number.
    const auto [low, high] = std::minmax(oneCell, otherCell);
    return RndHelper::getRandomInt(low * LWMapData::PITCH, high * LWMapData::PITCH);
}

}  // namespace

Point LWMapDataDoor::GetDoorPos() const {
    return Point(cell.column, cell.row) * LWMapData::PITCH;
}

bool LWMapData::ParseByJsonAndPlist(const std::string& file, const std::string& plist) {
    return ParseByJsonContentAndPlsit(files().readText(file), plist);
}

bool LWMapData::ParseByJsonContentAndPlsit(std::string_view text, const std::string& plist) {
    plistFileName = plist;
    return ParseJson(text);
}

// Meant for one call on a fresh object, since doors, rooms and open columns are added to and not
// cleared. After a false the map may be partly filled.
bool LWMapData::ParseJson(std::string_view text) {
    if (Limit limit = limits::MAZE_MAP; !limit.take(text)) return false;
    const json::Document file = json::parse(text);
    const int fileRows = json::getInt(file, "n_rows"), fileColumns = json::getInt(file, "n_cols");
    if (std::min(fileRows, fileColumns) < 1 || std::max(fileRows, fileColumns) > MOST_CELLS) return false;

    // The longer side always becomes the columns. A file of 40 rows and 30 columns is stored as 30
    // rows of 40, and its cell (35, 4) as (4, 35).
    isTransposed = fileRows > fileColumns;
    rows = std::min(fileRows, fileColumns);
    columns = std::max(fileRows, fileColumns);
    // One row and one column more than the file states; indexOf accepts them too.
    cells.assign((rows + 1) * (columns + 1), std::nullopt);
    blocked = BitSetMap(int(cells.size()));

    // Cells come first because the check of the start room needs them. The last cell must have a
    // value, which turns down a grid that is too short, and the start room's centre must be floor,
    // as GetAllRndPos falls back to it.
    return readCells(json::getArray(file, "cell")) && cells[indexOf({rows - 1, columns - 1})] &&
           readDoors(json::getArray(file, "door")) && readRooms(json::getArray(file, "room")) &&
           rooms.contains(START_ROOM) && isFloorAt(GetRoomCenterPos(START_ROOM));
}

bool LWMapData::readCells(std::span<const json::Value> fileRows) {
    for (int row = 0; row < std::ssize(fileRows); ++row) {
        const auto values = json::elements(fileRows[row]);
        // All rows must be as long as the first. Values beyond the stated size are not an error;
        // InsertCellValue drops them.
        if (values.size() != json::elements(fileRows.front()).size()) return false;
        for (int column = 0; column < std::ssize(values); ++column) {
            if (!values[column].IsInt64()) return false;
            InsertCellValue(stored(row, column), int(values[column].GetInt64()));
        }
    }
    return true;
}

bool LWMapData::readDoors(std::span<const json::Value> entries) {
    for (const json::Value& door : entries) {
        if (!door.IsObject()) return false;
        doors.push_back({stored(coordinateIn(door, "row"), coordinateIn(door, "col"))});
    }
    return true;
}

// The first entry only holds the place of a room 0.
bool LWMapData::readRooms(std::span<const json::Value> entries) {
    for (const json::Value& room : entries | std::views::drop(1)) {
        if (!room.IsObject()) return false;
        const int north = coordinateIn(room, "north"), south = coordinateIn(room, "south");
        const int west = coordinateIn(room, "west"), east = coordinateIn(room, "east");
        // Rooms turn with the grid: the file's columns become rows, so east and west take the
        // places of north and south. A second room with the same id is ignored.
        rooms.emplace(json::getInt(room, "id"),
            isTransposed ? LWMapDataRoom{east, west, north, south} : LWMapDataRoom{north, south, west, east});
    }
    return true;
}

MapCell LWMapData::stored(int fileRow, int fileColumn) const {
    return isTransposed ? MapCell{fileColumn, fileRow} : MapCell{fileRow, fileColumn};
}

int LWMapData::indexOf(MapCell cell) const {
    if (cells.empty() || cell.row < 0 || cell.row > rows || cell.column < 0 || cell.column > columns)
        return -1;
    // With 40 columns a row takes 41 places, so cell (2, 5) has index 87.
    return cell.row * (columns + 1) + cell.column;
}

void LWMapData::InsertCellValue(MapCell cell, int value) {
    const int index = indexOf(cell);
    if (index < 0) return;
    cells[index] = value;
    // The row gets its entry even if it holds nothing but walls, which is why GetAllRndPos checks
    // for an empty list.
    std::vector<int>& open = openColumns[cell.row];
    IsWallTest(value) ? blocked.Set(index) : open.push_back(cell.column);
}

bool LWMapData::IsWallTest(int value) {
    constexpr int ROOM = 2, CORRIDOR = 4;
    // A value is open if either bit is set: 1 is a wall, while 2, 4 and 6 are not. Negative values
    // do not count as walls.
    return value >= 0 && !(value & (ROOM | CORRIDOR));
}

int LWMapData::GetCellValue(MapCell cell) const {
    const int index = indexOf(cell);
    return index < 0 ? NO_CELL : cells[index].value_or(NO_CELL);
}

int LWMapData::GetOtherCellV(MapCell cell, E_CELL_POS direction) const {
    // Indexed by the number of the direction, so the order must match E_CELL_POS.
    constexpr MapCell STEPS[] = {
        {0, 0}, {1, 0}, {1, -1}, {0, -1}, {-1, -1}, {-1, 0}, {-1, 1}, {0, 1}, {1, 1}};
    const MapCell step = STEPS[int(direction)];
    return GetCellValue({cell.row + step.row, cell.column + step.column});
}

void LWMapData::SetBlkMap(MapCell cell) {
    blocked.Set(indexOf(cell));
}

bool LWMapData::IsBlkMap(MapCell cell) const {
    return blocked.Test(indexOf(cell));
}

MapCell LWMapData::GetWallIndex(Point position) {
    const Point inCells = (position + TO_CELL_CORNER) / PITCH;
    return {limitedInt(inCells.y), limitedInt(inCells.x)};
}

Point LWMapData::GetRndPosAtCell(MapCell cell) {
    // Nothing is random here. The point is the one that GetWallIndex maps back to exactly this
    // cell.
    return Point(cell.column, cell.row) * PITCH - TO_CELL_CORNER;
}

bool LWMapData::IsWallAt(Point position) const {
    return IsCellWall(GetWallIndex(position));
}

bool LWMapData::isFloorAt(Point position) const {
    const int index = indexOf(GetWallIndex(position));
    // Points beyond the low edges are refused by their coordinates, without relying on how the
    // conversion to int rounds them.
    if (index < 0 || position.x < -TO_CELL_CORNER.x || position.y < -TO_CELL_CORNER.y) return false;
    return cells[index] && !IsWallTest(*cells[index]);
}

// The lowest row is never drawn.
Point LWMapData::GetAllRndPos(bool reserve) {
    for (int draw = 0; draw < MOST_DRAWS && openColumns.size() > 1; ++draw) {
        // With five rows this gives places 1 to 4. The row is drawn before the column, so a cell
        // in a row with few open ones comes up more often.
        const int place = 1 + RndHelper::getRandomInt(0, int(openColumns.size()) - 2);
        const auto& [row, open] = *std::next(openColumns.begin(), place);
        if (open.empty()) continue;
        const MapCell cell = {row, open[RndHelper::getRandomInt(0, int(open.size()) - 1)]};
        if (IsBlkMap(cell)) continue;
        if (reserve) SetBlkMap(cell);
        return GetRndPosAtCell(cell);
    }
    // This fallback is not reserved, so several things may end up there.
    return GetRoomCenterPos(START_ROOM);
}

Point LWMapData::GetRoomCenterPos(int roomId) const {
    if (!rooms.contains(roomId)) return {};
    const auto [north, south, west, east] = rooms.at(roomId);
    // Halving the difference works in both directions: from 10 to 4 gives 7. An odd difference is
    // cut, so 3 to 6 gives 4.
    return Point(west + (east - west) / 2, north + (south - north) / 2) * PITCH;
}

Point LWMapData::GetRoomRndPos(int roomId) const {
    for (int draw = 0; draw < MOST_DRAWS && rooms.contains(roomId); ++draw) {
        const LWMapDataRoom& room = rooms.at(roomId);
        const int y = unitsBetween(room.south, room.north), x = unitsBetween(room.west, room.east);
        // Tests for floor only; a reserved cell can be returned. An unknown room, or ten misses,
        // gives the origin.
        if (isFloorAt(Point(x, y))) return Point(x, y);
    }
    return {};
}

std::string LWMapData::GetRandomRoadTexName() {
    const bool isRare = randomInt(0, 15) == 1;
    // A rare draw can still come out as 0, the common picture.
    return "ground_0" + std::to_string(isRare ? randomInt(0, 6) : 0) + ".png";
}
