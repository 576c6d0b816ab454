// A ship or a piece of equipment as a row of a list: how much it has left, and where it sails.
#pragma once

class Widget;

namespace ui {

struct Hull {
    int left = 0;
    int most = 0;  // what a repair brings back
    int whenNew = 0;

    bool isWorn() const { return most < whenNew; }

    float barPercent() const;  // a worn one leaves room for its mark
};

// The figures and the bar of a row, for a ship or a piece of equipment.
void showDurability(Widget* row, const Hull& hull);
void showFleetPosition(Widget* row, int position);  // from 0; below that it is not in the fleet

}  // namespace ui
