/*
 * Finds the page of the world map that covers a place, and turns places on the sea map into points
 * on that page's picture or on the small map. Page 0 stands for no page, and names, pictures,
 * neighbours and positions then take a fallback. Tests and positions start from a page's
 * rectangle, and shiftToRightEdge makes up for a sea that is narrower than its picture.
 */
#include "game/sea/world_page.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/static/catalogue/sea_zones.h"

namespace {

constexpr int PAGES = WORLD_ZONE_RECTS.size();
constexpr int LEFT_ALIGNED_PAGE = 10;
constexpr float HEIGHT_FOR_FLAGS = 3721;

// Up, left, down, right.
constexpr int NEIGHBOURS[PAGES][4] = {
    {0, 0, 3, 0},     // 1
    {0, 0, 4, 3},     // 2
    {1, 2, 5, 0},     // 3
    {2, 0, 6, 5},     // 4
    {3, 4, 7, 0},     // 5
    {4, 9, 11, 7},    // 6
    {5, 6, 0, 0},     // 7
    {9, 0, 0, 10},    // 8
    {0, 0, 8, 6},     // 9
    {0, 8, 0, 0},     // 10
    {6, 0, 12, 0},    // 11
    {11, 0, 13, 17},  // 12
    {12, 0, 14, 16},  // 13
    {13, 0, 0, 15},   // 14
    {16, 14, 0, 0},   // 15
    {17, 13, 15, 0},  // 16
    {18, 12, 16, 0},  // 17
    {19, 0, 17, 0},   // 18
    {0, 0, 18, 0},    // 19
};

// Both margins go by the picture's width.
Point getMapOffset(Size picture) {
    return {picture.width / 894 * 34, picture.width / 462 * 34};
}

}  // namespace

// Keeps page between 0 and PAGES, so that any page but 0 can index the tables by page - 1. A 0
// from NEIGHBOURS comes through here too and gives the waters without a page.
WorldPage::WorldPage(int number) : page(number >= 1 && number <= PAGES ? number : 0) {}

WorldPage WorldPage::ofShip(Point place) {
    for (int number = 1; number <= PAGES; ++number)
        if (WorldPage(number).holds(place)) return WorldPage(number);
    return {};
}

WorldPage WorldPage::ofCity(Point place) {
    for (int number = PAGES; number >= 1; --number)
        if (WorldPage(number).holds(place)) return WorldPage(number);
    return {};
}

std::string WorldPage::name() const {
    return page ? tables().m_oceans[page].name : tables().tip("TIP_SAILING_UNKNOW_SEA");
}

std::string WorldPage::picture() const {
    return "ship/seaFiled/map_" + (page ? std::to_string(page) : "no") + ".jpg";
}

// The enum's values must keep the order of the table's columns: left of page 6 reads
// NEIGHBOURS[5][1], which is 9.
WorldPage WorldPage::neighbour(MAP_DIRCT direction) const {
    return page ? WorldPage(NEIGHBOURS[page - 1][int(direction)]) : WorldPage();
}

Rect WorldPage::area() const {
    // The ocean table is indexed by the page itself, whereas NEIGHBOURS and WORLD_ZONE_RECTS begin
    // with page 1 at index 0.
    const LANDINfO& sea = tables().m_oceans[page];
    return Rect(sea.left_down_x, sea.left_down_y, float(sea.right_up_x) - sea.left_down_x, WORLD_ZONE_HEIGHT);
}

bool WorldPage::holds(Point place) const {
    return page && area().contains(place);
}

bool WorldPage::showsFlagAt(Point city) const {
    return holds(city) && city.y <= area().y + HEIGHT_FOR_FLAGS;
}

bool WorldPage::chartShows(Point city) const {
    Rect shown = area();
    // For a right-aligned sea this gives back its own width, since W - (W - w) = w. On
    // LEFT_ALIGNED_PAGE the shift is 0, so the rectangle grows to the full width of the picture.
    shown.width = WORLD_ZONE_WIDTH - shiftToRightEdge();
    return page && shown.contains(city);
}

// A sea that is narrower than its picture lies along the right edge.
float WorldPage::shiftToRightEdge() const {
    return page == LEFT_ALIGNED_PAGE ? 0 : WORLD_ZONE_WIDTH - area().width;
}

Point WorldPage::positionOf(Point place, Size picture) const {
    if (!page) return picture.centre();
    const Point margin = getMapOffset(picture), inside = place - area().origin();
    // The margin is the sum of both sides, hence the half before the scaled part. On a picture 894
    // wide it is 34, so points run from 17 to 877 across.
    return margin / 2 + Point{(picture.width - margin.x) * (inside.x + shiftToRightEdge()) / WORLD_ZONE_WIDTH,
                            (picture.height - margin.y) * inside.y / WORLD_ZONE_HEIGHT};
}

std::string WorldPage::miniMap() const {
    return "ship/seaFiled_1/" + (page ? "map_" + std::to_string(page) : "no_map_zone") + ".jpg";
}

Point WorldPage::miniMapPosition(Point ship, Size picture) const {
    constexpr Point WINDOW_MIDDLE = {80, 80};
    if (!page) return WINDOW_MIDDLE;
    // Here the margin is that of one side, a whole number taken from the height and used for both
    // axes.
    const float margin = float(int(picture.height / 4));
    const Point inside = ship - WORLD_ZONE_RECTS[page - 1].origin();
    const Point spot = {
        std::max(0.f, (inside.x + shiftToRightEdge()) * (picture.width - 2 * margin) / WORLD_ZONE_WIDTH),
        std::max(0.f, inside.y * (picture.height - 2 * margin) / WORLD_ZONE_HEIGHT)};
    // The ship's point lies at margin + spot from the picture's lower left corner. Setting the
    // picture's middle here brings that point to WINDOW_MIDDLE.
    return picture.centre() - spot - Point{margin, margin} + WINDOW_MIDDLE;
}
