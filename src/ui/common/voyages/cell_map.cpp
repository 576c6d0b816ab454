#include "ui/common/voyages/cell_map.h"

#include <cmath>

#include "data/static/catalogue/pictures.h"
#include "engine/core/random.h"
#include "engine/files/files.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/sheets.h"
#include "engine/graphics/textures.h"

namespace {

constexpr const char* GRID_FILE = "res/map_cell/grid";  // spans of land, one row of cells a line
constexpr const char* STAND_BY_PICTURE = "res/map_cell/sea/1.png";
constexpr int GRID_COLUMNS = WORLD_WIDTH / CellMap::CELL_SIZE, GRID_ROWS = WORLD_HEIGHT / CellMap::CELL_SIZE;
constexpr int COLUMNS_WEST_OF_VIEW = 8, ROWS_SOUTH_OF_VIEW = 2;

constexpr const char *WATER_SHEET = "res/test/battlewater.plist", *WATER_NAME = "waterAnimation";
constexpr int WATER_FRAMES = 120, LONGEST_WATER_LEAD = 60;
constexpr double WATER_FRAME_SECONDS = 1 / 30.0;

Animation waterAnimation() {
    if (const Animation* kept = animations().find(WATER_NAME)) return *kept;
    sheets().remove(SHEET_BATTLE_WATER);  // a fight ashore has left it, and its frames have the same names
    sheets().add(WATER_SHEET);
    std::vector<Picture> frames;
    for (int number = 0; number < WATER_FRAMES; ++number) {
        char name[32];
        std::snprintf(name, sizeof name, "water%04d.png", number);
        frames.push_back(sheets().frame(name));
    }
    sheets().remove(WATER_SHEET);
    const Animation water = Animation(std::move(frames), WATER_FRAME_SECONDS).endless();
    animations().keep(WATER_NAME, water);
    return water;
}

int cellAt(float units) {
    return int(std::floor(units / CellMap::CELL_SIZE));
}

Rect boxOf(CellMap::Cell cell) {
    constexpr int SIDE = CellMap::CELL_SIZE;
    return Rect(cell.x * SIDE, cell.y * SIDE, SIDE, SIDE);
}

// The window lags a whole cell behind the view, so a ship on a border loads nothing back and forth.
int stepTowards(float view, int cell) {
    const float ahead = view - cell * CellMap::CELL_SIZE;
    return ahead > CellMap::CELL_SIZE ? 1 : ahead < -CellMap::CELL_SIZE ? -1 : 0;
}

}  // namespace

CellMap::CellMap()
    : grid(files().readText(GRID_FILE)), water(waterAnimation()), openSea(getCellName(OPEN_SEA)) {
    for (Slot& slot : slots) slot.waterLead = randomInt(0, LONGEST_WATER_LEAD) * WATER_FRAME_SECONDS;
    startUpdate(1);  // after whatever moves the world
}

CellMap::~CellMap() {
    for (Slot& slot : slots) emptySlot(slot);
}

int CellMap::pictureNumber(Cell cell) const {
    const int row = GRID_ROWS - 1 - cell.y;
    const bool isInWorld = cell.x >= 0 && cell.x < GRID_COLUMNS && row >= 0 && row < GRID_ROWS;
    return isInWorld && grid.hits(cell.x, row) ? row * GRID_COLUMNS + cell.x + 1 : OPEN_SEA;
}

std::string CellMap::getCellName(int pictureNumber) {
    return "res/map_cell/land/" + std::to_string(pictureNumber) + ".png";
}

size_t CellMap::indexOf(Cell cell) {
    return (cell.y % ROWS + ROWS) % ROWS * COLUMNS + (cell.x % COLUMNS + COLUMNS) % COLUMNS;
}

Picture CellMap::pictureOf(Cell cell) const {
    const Slot& slot = slots[indexOf(cell)];
    return slot.cell == cell ? slot.picture : Picture();
}

Point CellMap::viewOrigin() const {
    return parent() ? -parent()->position() : Point();
}

void CellMap::added() {
    InitMapByCenterPos();
}

void CellMap::InitMapByCenterPos() {
    m_viewCell = {cellAt(viewOrigin().x), cellAt(viewOrigin().y)};
    fillWindow(Loading::viewFirst);
}

void CellMap::update(double frameTime) {
    seconds += frameTime;
    loadMapLine();
}

// A jump of the view is caught up over the next frames.
void CellMap::loadMapLine() {
    const Point view = viewOrigin();
    m_viewCell.x += stepTowards(view.x, m_viewCell.x);
    m_viewCell.y += stepTowards(view.y, m_viewCell.y);
    fillWindow(Loading::later);
}

// A cell that enters the window takes the slot of the one that leaves it on the other side. Under way only
// little land does in a frame: a whole row of it would halt the ship, and none of it is in view yet.
void CellMap::fillWindow(Loading loading) {
    constexpr int LAND_CELLS_A_FRAME = 3;
    int filled = 0;
    const Rect view = {viewOrigin().x, viewOrigin().y, DESIGN_SIZE.width, DESIGN_SIZE.height};
    const Cell first = {m_viewCell.x - COLUMNS_WEST_OF_VIEW, m_viewCell.y - ROWS_SOUTH_OF_VIEW};
    for (int y = first.y; y < first.y + ROWS; ++y) {
        for (int x = first.x; x < first.x + COLUMNS; ++x) {
            Slot& slot = slots[indexOf({x, y})];
            if (slot.number != 0 && slot.cell == Cell{x, y}) continue;
            emptySlot(slot);
            slot.cell = {x, y};
            slot.number = pictureNumber(slot.cell);
            if (slot.number == OPEN_SEA) {
                slot.picture = openSea;
            } else if (loading == Loading::viewFirst && boxOf(slot.cell).intersects(view)) {
                const std::string file = getCellName(slot.number);
                texture2DCallback_land(slot, file, textures().load(file));
            } else {
                asyncLoadingImage(slot);
                if (loading == Loading::later && ++filled == LAND_CELLS_A_FRAME) return;
            }
        }
    }
}

// No other cell shows a picture of land, so the cache need not keep it.
void CellMap::emptySlot(Slot& slot) {
    if (slot.number > OPEN_SEA && slot.picture) textures().drop(slot.file);
    slot.picture = {};
}

void CellMap::asyncLoadingImage(Slot& slot) {
    const auto loaded = [map = WeakPtr(this), cell = slot.cell](const std::string& file, Texture* texture) {
        Slot* waiting = map ? &map->slots[indexOf(cell)] : nullptr;
        if (waiting && waiting->cell == cell)
            texture2DCallback_land(*waiting, file, texture);
        else
            textures().drop(file);
    };
    textures().loadLater(getCellName(slot.number), loaded);
}

void CellMap::texture2DCallback_land(Slot& slot, const std::string& file, Texture* texture) {
    slot.file = file;
    slot.picture = texture ? Picture(texture) : Picture(STAND_BY_PICTURE);
}

void CellMap::draw(Canvas& canvas) const {
    const Rect view = canvas.visibleArea();
    for (int y = cellAt(view.y); y <= cellAt(view.top()); ++y) {
        for (int x = cellAt(view.x); x <= cellAt(view.right()); ++x) {
            const Slot& slot = slots[indexOf({x, y})];
            const Rect box = boxOf({x, y});
            const Picture land = pictureOf({x, y});
            const bool hidesWater = land.texture() && land.texture()->isOpaque();
            if (!hidesWater) water.frameAt(seconds + slot.waterLead).draw(canvas, box);
            land.draw(canvas, box);
        }
    }
}
