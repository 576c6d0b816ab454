// A place in a ranking: its number in the row's "label_rank", on a medal ("image_trophy") for the first
// three.
#pragma once

class Widget;

namespace ui {

bool showRank(Widget* row, int rank);  // from 1. True with a medal: the number keeps its colour then

}  // namespace ui
