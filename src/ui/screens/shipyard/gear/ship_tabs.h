// The fleet as a column of buttons, "listview_ships", of which one is chosen.
#pragma once
#include <functional>
#include <vector>

class Widget;

struct ShipTab {
    int shipId = 0, sid = 0;
    bool isEnhanced = false;
};

// The player is looking at the chosen ship, so it loses its mark of broken equipment. So do the positions
// that hold no ship.
void showShipsList(Widget* view, const std::vector<ShipTab>& ships, int chosenShipId,
    const std::function<void(int shipId)>& choose);
