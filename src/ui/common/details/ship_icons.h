// The icons of a ship's eight figures, "image_atk" to "image_weight", which many views have.
#pragma once
#include "ui/common/details/legend.h"

class Node;
class Widget;

namespace ui {

// Each explains itself when touched. Some views have another legend for the first two.
void explainShipIcons(
    Node& owner, Widget* view, Legend attack = Legend::attack, Legend defence = Legend::defence);

}  // namespace ui
