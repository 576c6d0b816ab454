// The three marks that show how hard the fight of a side task is.
#pragma once

class Widget;

namespace ui {

// "image_diff_1" to "image_diff_3" line up behind "label_diff". The chance is winPercentage (side_task.h).
void showDifficulty(Widget* row, int winChance);

}  // namespace ui
