// The map view: it draws the tiles that are in sight, carries the entities as its children, and has the fog
// over them. The scene manager scrolls it by its position.
#pragma once
#include <array>
#include <map>

#include "engine/graphics/picture.h"
#include "engine/scene/node.h"
#include "game/maze/fog.h"
#include "game/maze/wall_tiles.h"

class LWMapRender : public Node {
public:
    static constexpr int FOG_Z = 1'000'000;  // entities stand below it, a battle above

    explicit LWMapRender(const LWMapData& map);

    LWSceneFogView& fog() const { return *fogView; }

    void TickRender();

    void CenterFogAt(Point position) { fogView->moveTorch(position); }

    // For work on maps: A, D, S and W scroll while held, G lifts the fog. The game does not listen to keys.
    void OnkeyPressed(char key);

    void OnkeyReleased() { scrollStep = {}; }

    void draw(Canvas& canvas) const override;

private:
    using Block = std::array<const Picture*, TILES_A_SIDE * TILES_A_SIDE>;

    // A cell's tiles. The faces of a wall let its floor show through.
    struct LWMapRenderNode {
        Block floor = {}, wall = {};
    };

    int rows, columns;  // one more than the map's, since the view reaches half a cell beyond it
    std::map<std::string, Picture> tiles;
    std::vector<LWMapRenderNode> nodes;
    RefPtr<LWSceneFogView> fogView;
    Point scrollStep;

    void CreateTiles(const LWMapData& map);
    static void LoadAtlas(const LWMapData& map);
    void OpenCells();  // floor under every cell
    void FillWalls(const LWMapData& map);
    void FillWallCellAt(const LWMapData& map, MapCell cell);
    const Picture* tile(const std::string& name);
    void drawBlock(Canvas& canvas, const Block& block, MapCell cell) const;
};
