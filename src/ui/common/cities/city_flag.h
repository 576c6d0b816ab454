// A city that the player has visited, and how it stands on a page of the world map.
#pragma once
#include <vector>

#include "engine/core/geometry.h"

namespace wire {
struct GetVisitedCitiesResult;
}

class Widget;

struct VisitedCity {
    int id = 0;
    int nation = 0;  // that holds it
    bool isHostile = false;
    bool isHunting = false;  // its nation wants the hero

    static std::vector<VisitedCity> allOf(const wire::GetVisitedCitiesResult& reply);
};

namespace ui {

// A flag, and beside it the nation's colours and the name, where they cover no other and the page's edge cuts
// neither. Returns the flag, "button_city_flag_" and the id.
Widget& addCityFlag(Widget& page, const VisitedCity& city, Point position);

}  // namespace ui
