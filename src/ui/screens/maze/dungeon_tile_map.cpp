/*
 * Holds a tile map that starts half a tile off the layer's origin, and moves it against the view
 * within its edges.
 */
#include "ui/screens/maze/dungeon_tile_map.h"

UILandWarriorTileMap::UILandWarriorTileMap() {
    add(map);
    map->setPosition(-map->tileSize().centre());
}

// Its rows are staggered, and so half a tile apart.
void UILandWarriorTileMap::Move(Point delta) {
    const Size tile = map->tileSize(), tiles = map->mapSize();
    const Point wanted = map->position() - delta, highest = -tile.centre();
    const auto limited = [](float value, float least, float most) {
        return value > most ? most : std::max(value, least);
    };
    // Each row adds half its height: 100 rows of 64 make 3200, not 6400.
    map->setPosition({limited(wanted.x, DESIGN_SIZE.width - tile.width * tiles.width, highest.x),
        limited(wanted.y, DESIGN_SIZE.height - tile.height * tiles.height / 2, highest.y)});
}
