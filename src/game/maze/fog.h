// The dark over a maze: black where the hero has never been, dim where he has, and lit around his torch.
// What he has seen is kept in squares of 70 units. It is drawn from a small picture of the part in view,
// whose pixels run into each other, so no square shows.
#pragma once
#include <vector>

#include "engine/graphics/textures.h"
#include "engine/scene/node.h"

class LWSceneFogView : public Node {
public:
    static constexpr int SQUARE = 70;

    explicit LWSceneFogView(float mapWidth);  // it is as high as wide

    int side() const { return squares; }

    void moveTorch(Point position) { torch = position; }

    void TickFogs();                             // the squares around the torch are explored from now on
    bool isExplored(int column, int row) const;  // row 0 is the lowest; outside nothing is

    void draw(Canvas& canvas) const override;

private:
    int squares;
    std::vector<bool> explored;
    Point torch;

    const RefPtr<Texture> torchLight = textures().load("landwarrior/tex/torch_unexplored.png");
    mutable RefPtr<Texture> veil;
    mutable Point veiledTorch;  // for which it was drawn
    mutable Rect veiledArea;

    void drawVeil(const Rect& area) const;

    float darknessAt(Point place) const;  // without the torch
    Colour lightAt(Point place) const;    // how the torch colours the dark, and what it leaves of it
};
