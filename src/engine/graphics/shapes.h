// Lines and circle outlines, in the node's own space.
#pragma once
#include <vector>

#include "engine/scene/node.h"

// A node that gathers segments for draw() to paint; they stay until clear(), so a shape that
// changes has to be cleared and added again.
class Lines : public Node {
public:
    void addSegment(Point from, Point to, float width, Colour colour);
    void addCircle(Point centre, float radius, Colour colour, float width = 1);
    void clear();
    void draw(Canvas& canvas) const override;

    bool drawsOutsideBox() const override { return true; }

private:
    struct Segment {
        Point from, to;
        float width;
        Colour colour;
    };

    std::vector<Segment> segments;
};
