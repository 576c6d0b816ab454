// The player's silver and gold: in a view of the screen's own, or sliding in at the top of the screen beside
// a question that costs some.
#pragma once

class UICommon;
class Widget;

namespace ui {

void showPurse(Widget* strip);  // from now on, in its "label_silver_num" and "label_gold_num"

void showCoinAndGold(UICommon& layer);  // it takes no touch
void hideCoinAndGold(UICommon& layer);

}  // namespace ui
