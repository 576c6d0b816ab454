// The world map is cut into 19 pages, each a named sea. Places are on the sea map, and on a page's picture
// they count from its lower left corner.
#pragma once
#include <string>

#include "engine/core/geometry.h"

enum class MAP_DIRCT { up, left, down, right };

class WorldPage {
public:
    WorldPage() = default;           // the waters that no page covers
    explicit WorldPage(int number);  // likewise for a number that no page has

    // On the border of two pages a ship is on the lower one, a city on the higher.
    static WorldPage ofShip(Point place);
    static WorldPage ofCity(Point place);

    explicit operator bool() const { return page != 0; }

    bool operator==(const WorldPage&) const = default;

    int number() const { return page; }

    std::string name() const;
    std::string picture() const;
    WorldPage neighbour(MAP_DIRCT direction) const;

    bool holds(Point place) const;
    bool showsFlagAt(Point city) const;  // not in a narrow strip along its top
    bool chartShows(Point city) const;   // at the dock: all that lies on the picture, up to its right edge

    // Where a city or a ship lies on the picture, inside its margins; its middle when no page covers her.
    Point positionOf(Point place, Size picture) const;

    // The HUD's small map, and where its middle stands so that the ship is in the middle of its window.
    std::string miniMap() const;
    Point miniMapPosition(Point ship, Size picture) const;

private:
    int page = 0;

    Rect area() const;
    float shiftToRightEdge() const;
};
