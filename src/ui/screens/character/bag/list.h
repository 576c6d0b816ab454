#pragma once
#include "ui/screens/character/bag/contents.h"

// Fills the bag page's list. Only the lines in view have widgets.
void showBagLines(Widget* view, std::vector<BagLine> lines, std::function<void(const BagThing&)> tapped);
