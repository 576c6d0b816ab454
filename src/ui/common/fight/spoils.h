// The rows of captured ships and of loot on the first of the FightResultPages.
#pragma once

namespace wire {
struct EndFightResult;
}

class UIBasicLayer;
class Widget;

namespace ui {

// The screen hears their cells, "image_captured" and "image_items"; the tag is the place in the result's
// list.
void showCapturedShips(UIBasicLayer& screen, Widget* page, const wire::EndFightResult& result);
void showLoot(UIBasicLayer& screen, Widget* page, const wire::EndFightResult& result);

void showOneItemAsLoot(Widget* page, int itemId);  // which takes no touch

}  // namespace ui
