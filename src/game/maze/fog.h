// The dark over a maze: black where the hero has never been, dim where he has, and lit around his torch.
// It lies on the map view, in squares of 70 units, and is drawn as runs of equal squares.
#pragma once
#include <vector>

#include "engine/graphics/picture.h"
#include "engine/scene/node.h"

class LWSceneFogView : public Node {
public:
    static constexpr int SQUARE = 70;

    explicit LWSceneFogView(float mapWidth);  // it is as high as wide

    int side() const { return squares; }

    void moveTorch(Point position);
    void TickFogs();                             // the squares around the torch are explored from now on
    bool isExplored(int column, int row) const;  // row 0 is the lowest; outside nothing is

    void draw(Canvas& canvas) const override;

private:
    int squares;
    std::vector<bool> explored;
    Point torch;

    // The same light, which fades into the one darkness or into the other.
    const Picture lightInDim{"landwarrior/tex/torch_explored.png"};
    const Picture lightInBlack{"landwarrior/tex/torch_unexplored.png"};

    void drawRun(Canvas& canvas, const Rect& run, bool isKnown) const;
};
