/*
 * Chooses the tile pictures of a map once, when the view is built, and afterwards paints just the
 * cells in sight. The sheet has to be loaded before floors and walls ask for frames by name, and
 * the fog is added last as a child. Cells hold pointers into one shared store of pictures, so a
 * tile used in many places is fetched once.
 */
#include "game/maze/map_render.h"

#include <cmath>

#include "core/app_helper.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/sheets.h"

LWMapRender::LWMapRender(const LWMapData& map)
    : rows(map.getRowCount() + 1), columns(map.getColCount() + 1), nodes(rows * columns) {
    CreateTiles(map);
}

void LWMapRender::CreateTiles(const LWMapData& map) {
    LoadAtlas(map);
    OpenCells();
    FillWalls(map);
    add(fogView = make<LWSceneFogView>(map.size().width), FOG_Z);
}

void LWMapRender::LoadAtlas(const LWMapData& map) {
    sheets().add(map.plistFileName);
}

void LWMapRender::OpenCells() {
    for (LWMapRenderNode& node : nodes)
        for (const Picture*& floor : node.floor) floor = tile(LWMapData::GetRandomRoadTexName());
}

// The extra row and column are asked about too, since the map keeps cells there as well.
void LWMapRender::FillWalls(const LWMapData& map) {
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column)
            if (map.IsCellWall({row, column})) FillWallCellAt(map, {row, column});
}

void LWMapRender::FillWallCellAt(const LWMapData& map, MapCell cell) {
    Block& wall = nodes[cell.row * columns + cell.column].wall;
    std::ranges::transform(
        wallTilesOf(map, cell), wall.begin(), [this](const char* name) { return tile(name); });
}

// Map entries stay where they are when others are added, so the pointers handed out remain good.
const Picture* LWMapRender::tile(const std::string& name) {
    const auto [entry, isNew] = tiles.try_emplace(name);
    if (isNew) entry->second = sheets().frame(name);
    return &entry->second;
}

void LWMapRender::TickRender() {
    setPosition(position() + scrollStep);
    fogView->TickFogs();
}

void LWMapRender::OnkeyPressed(char key) {
    constexpr float UNITS_A_SECOND = 500;
    // The step is fixed at the key press, in whole units: at 1/60 of a second, 500 / 60 becomes 8
    // a tick. Any other key, G included, makes it zero.
    scrollStep = Point((key == 'D') - (key == 'A'), (key == 'W') - (key == 'S')) *
                 std::trunc(UNITS_A_SECOND * AppHelper::frameTime());
    if (key == 'G') fogView->setOpacity(fogView->opacity() == 0 ? 255 : 0);
}

void LWMapRender::draw(Canvas& canvas) const {
    const Rect seen = canvas.visibleArea();
    // Cells are centred on multiples of 384, hence the rounding: 500 lies in cell 1, 600 in cell
    // 2.
    const auto cellAt = [](float units) { return int(std::lround(units / LWMapData::PITCH)); };
    for (int row = std::max(cellAt(seen.y), 0); row <= std::min(cellAt(seen.top()), rows - 1); ++row) {
        const int last = std::min(cellAt(seen.right()), columns - 1);
        for (int column = std::max(cellAt(seen.x), 0); column <= last; ++column) {
            const LWMapRenderNode& node = nodes[row * columns + column];
            drawBlock(canvas, node.floor, {row, column});
            drawBlock(canvas, node.wall, {row, column});
        }
    }
}

void LWMapRender::drawBlock(Canvas& canvas, const Block& block, MapCell cell) const {
    constexpr float SIDE = LWMapData::TILE;
    const Point first = Point(cell.column, cell.row) * LWMapData::PITCH + Point{-1.5f * SIDE, 0.5f * SIDE};
    for (int index = 0; index < std::ssize(block); ++index) {
        const Point corner = first + Point(index % TILES_A_SIDE, -(index / TILES_A_SIDE)) * SIDE;
        if (block[index]) block[index]->draw(canvas, {corner.x, corner.y, SIDE, SIDE});
    }
}
