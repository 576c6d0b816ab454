// The player's silver and gold, sliding in at the top of the screen beside a question that costs some.
#pragma once

class UICommon;

namespace ui {

void showCoinAndGold(UICommon& layer);  // it follows the purse, and takes no touch
void hideCoinAndGold(UICommon& layer);

}  // namespace ui
