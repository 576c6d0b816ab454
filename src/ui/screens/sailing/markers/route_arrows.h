// The line of arrows along a route. In each eight of them one is lit, and the light runs ahead.
#pragma once
#include <span>
#include <vector>

#include "engine/graphics/picture.h"
#include "engine/scene/node.h"

class RouteArrows : public Node {
public:
    void loadCityRoad(std::span<const Point> points);  // none shows nothing

    int count() const { return int(arrows.size()); }

    bool isLit(int index) const;

    void update(double frameTime) override;
    void draw(Canvas& canvas) const override;

private:
    std::vector<Transform> arrows;  // from an arrow's picture, which points east, to the map
    Picture m_arrowLitTexture, m_arrowUnlitTexture;
    int frame = 0;  // of the light's round
};
