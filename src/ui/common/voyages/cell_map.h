// The ground of the sea map: moving water, and on it the land, one picture for each cell of 100 x 100 units.
// It holds only a window of cells around the view. At first it waits for those in view; all others load in
// the background. It lies at the origin of the layer that is the world, for a voyage, the guided one and the
// nation war alike:
//
//     world->add(make<CellMap>(), 1);   // after the world has its first position
//
// From then on it follows that layer by itself. Main thread only.
#pragma once
#include <array>
#include <string>

#include "engine/graphics/animation.h"
#include "game/sea/collision_maps.h"

class Texture;

class CellMap : public Node {
public:
    static constexpr int CELL_SIZE = 100;
    static constexpr int OPEN_SEA = 1;  // its picture's number

    struct Cell {
        int x = 0, y = 0;  // from the south-west corner

        bool operator==(const Cell&) const = default;
    };

    CellMap();
    ~CellMap() override;

    int pictureNumber(Cell cell) const;  // of land: its place in the grid, row by row from the north, from 1
    static std::string getCellName(int pictureNumber);

    // What the cell shows now: nothing outside the window, and while it is loading.
    Picture pictureOf(Cell cell) const;

    void update(double frameTime) override;
    void draw(Canvas& canvas) const override;

protected:
    void added() override;

private:
    static constexpr int COLUMNS = 27, ROWS = 15;

    struct Slot {
        Cell cell;
        int number = 0;
        Picture picture;
        std::string file;      // of the land on it, as the cache of pictures knows it
        double waterLead = 0;  // in seconds, so that the cells do not move in step
    };

    enum class Loading { viewFirst, later };

    SpanMap grid;
    Animation water;
    Picture openSea;
    double seconds = 0;
    Cell m_viewCell;
    std::array<Slot, COLUMNS * ROWS> slots;  // a cell's is at its numbers modulo the window's size

    static size_t indexOf(Cell cell);
    Point viewOrigin() const;

    void InitMapByCenterPos();
    void loadMapLine();
    void fillWindow(Loading loading);
    void emptySlot(Slot& slot);
    void asyncLoadingImage(Slot& slot);
    static void texture2DCallback_land(Slot& slot, const std::string& file, Texture* texture);
};
