// Out of reach: no screen shows it. A dungeon from a tile map, which can be dragged about within its edges.
#pragma once
#include "engine/graphics/tilemap.h"
#include "engine/scene/scene.h"

class UILandWarriorTileMap : public Layer {
public:
    UILandWarriorTileMap();

    void Move(Point delta);  // the view goes that way, and so the map the other

private:
    const RefPtr<TileMap> map = make<TileMap>("tiledmap/dungeon/demo.tmx");
};
