/*
 * Moves a figure over a tile map by the stick. Each frame turns the push into a walk cycle and a
 * step, looks up the tile that the step would reach, and takes the step only if that tile is free.
 * Two WalkAxis objects, one for each direction, decide whether the map or the figure moves, and
 * roleWalk copies their positions to the nodes.
 */
#include "ui/screens/tile_map/tile_map.h"

#include <cmath>

#include "data/static/records/windows.h"
#include "engine/core/log.h"
#include "engine/graphics/sheets.h"
#include "ui/framework/widgets.h"
#include "ui/scenes/places.h"
#include "ui/scenes/scene_loader.h"

namespace {

constexpr float SPEED = 200;  // units a second
constexpr int DIRECTIONS = 8, FACING_UP = 4, CYCLE_FRAMES = 12;
constexpr double FRAME_TIME = 0.05;
constexpr int MAP_Z = -1, ROLE_Z = 100, CONTROLS_Z = 101, MAP_TAG = 100;

// The pictures count directions and frames from 1, the code counts directions from 0. Twelve
// frames of 0.05 seconds make a cycle of 0.6 seconds.
Animation walkCycle(int direction) {
    std::vector<Picture> frames;
    for (int frame = 1; frame <= CYCLE_FRAMES; ++frame)
        frames.push_back(sheets().frame(
            "walk/role_" + std::to_string(direction + 1) + "_" + std::to_string(frame) + ".png"));
    return Animation(frames, FRAME_TIME).endless();
}

const Place place(SCENE_TAG::tileMap, [] { return RefPtr<Node>(make<UITileMap>()); });

}  // namespace

bool UITileMap::init() {
    setName("UITileMap");
    InitBackButton();
    // The animations must be built before InitTileMap, which takes the figure's first picture from
    // them.
    InitAnimation();
    InitTileMap();
    add(m_joystick, ROLE_Z);
    startUpdate();
    return true;
}

void UITileMap::InitBackButton() {
    const SDModulePath& row = SDModulePath::row("TILEDMAP_BACK_BTN");
    const auto back = make<Button>(row.path);
    back->setName("button_back");
    back->setTitle("Back");
    back->setPosition({float(row.x), float(row.y)});
    add(back, CONTROLS_Z);
    ui::onTap(back, "", [] { NRSceneLoader::changeToSceneByTag(SCENE_TAG::city); });
}

void UITileMap::InitAnimation() {
    sheets().add("tiledmap/role/role.plist");
    for (int direction = 0; direction < DIRECTIONS; ++direction) m_animations.push_back(walkCycle(direction));
}

void UITileMap::InitTileMap() {
    add(m_tileMap, MAP_Z, MAP_TAG);
    const Size tiles = m_tileMap->mapSize(), tile = m_tileMap->tileSize();
    const Point middle = DESIGN_SIZE.centre();
    // The limits keep the ragged half tile at either side out of sight. With tiles 64 wide, 40
    // columns and a window of 800, the map's position runs from -32 down to -1760.
    across = {middle.x, -tile.width / 2, DESIGN_SIZE.width - tile.width * tiles.width};
    // Staggered rows overlap by half, so each adds only half a tile to the height.
    up = {middle.y, -tile.height / 2, DESIGN_SIZE.height - tile.height * tiles.height / 2};

    m_pSprite->setName("role");
    if (m_animations[FACING_UP].frameCount()) m_pSprite->setPicture(m_animations[FACING_UP].frameAt(0));
    add(m_pSprite, ROLE_Z);
    // An empty step still places everything: the position 0 lies beyond mapAtStart, so both axes
    // snap to their start and the lower left of the map shows.
    roleWalk({});
}

void UITileMap::update(double frameTime) {
    const Point push = -m_joystick->GetDirection();
    // Turning comes before the wall test, so the figure faces the push even when it cannot move.
    updateRoleTexture(push);
    // A push of length 1 held for 0.05 seconds gives 10 units.
    const Point step = push * (SPEED * float(frameTime));
    // Converting to map coordinates makes the test the same whether the map or the figure is the
    // one that moves.
    const Point target = m_tileMap->fromWorld(m_pSprite->position() + step);
    logEveryFrame("tempPos:(%f,%f)", target.x, target.y);
    // A blocked step is dropped whole, with no sliding along the wall.
    if (!isBlock(target)) roleWalk(step);
}

void UITileMap::updateRoleTexture(Point push) {
    const std::optional<int> direction = walkDirection(push);
    // The cycle is restarted only when the direction changes; restarting it every frame would hold
    // it at its first picture.
    if (std::exchange(m_direction, direction) == direction) return;
    m_pSprite->stopActions();
    if (direction) m_pSprite->run(act::play(m_animations[*direction]));
}

bool UITileMap::isBlock(Point inMap) const {
    const TileGrid grid = {m_tileMap->mapSize(), m_tileMap->tileSize()};
    // tileAt divides by these sizes, so a map without a usable tile size blocks everywhere.
    if (grid.tileSize.width < 1 || grid.tileSize.height < 1) return true;
    const Tile tile = grid.tileAt(inMap);
    const TileLayer* walls = m_tileMap->layer("wall");
    // The border test goes first and also catches tiles outside the grid, so the wall layer is
    // asked only about tiles inside it. Without that layer only the border blocks.
    return grid.isBorder(tile) || (walls && walls->tile(tile.column, tile.row));
}

void UITileMap::roleWalk(Point step) {
    across.walk(step.x);
    up.walk(step.y);
    m_tileMap->setPosition({across.map, up.map});
    m_pSprite->setPosition({across.walker, up.walker});
}

void UITileMap::setViewPointCenter(Point inMap) {
    const auto centre = [](WalkAxis& axis, float wanted, float extent) {
        // With a middle of 400 and an extent of 2000, a wanted 1900 is cut to 1600 and the map
        // goes to -1200, its far edge at 800. The walker and its held state are left as they are.
        axis.map = axis.middle - std::trunc(std::min(std::max(wanted, axis.middle), extent - axis.middle));
    };
    const Size tiles = m_tileMap->mapSize(), tile = m_tileMap->tileSize();
    centre(across, inMap.x, tiles.width * tile.width);
    centre(up, inMap.y, tiles.height * tile.height);
    m_tileMap->setPosition({across.map, up.map});
}
