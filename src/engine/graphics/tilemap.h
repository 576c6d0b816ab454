// A staggered tile map, read from a .tmx file. A missing or broken file gives a map of no tiles.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/graphics/picture.h"
#include "engine/scene/node.h"

struct TileLayer {
    std::string name;
    bool visible = true;
    int columns = 0;
    std::vector<uint32_t> tiles;  // row 0 is on top

    int tile(int column, int row) const;  // 0 is none, also outside the map
};

class TileMap : public Node {
public:
    explicit TileMap(const std::string& file);

    Size mapSize() const { return {float(columns), float(rows)}; }  // in tiles

    Size tileSize() const { return cell; }

    const TileLayer* layer(std::string_view name) const;  // null when there is none
    Point tileOrigin(int column, int row) const;          // the lower left corner of its box
    void draw(Canvas& canvas) const override;

private:
    struct TileSet {
        int firstTile;
        Size tileSize;
        float margin, spacing;
        Picture picture;
    };

    void drawTile(Canvas& canvas, uint32_t stored, Point origin, const Rect& visible) const;

    int columns = 0, rows = 0;
    Size cell;
    std::vector<TileSet> tileSets;
    std::vector<TileLayer> layers;
};
