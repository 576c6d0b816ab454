// The way back from a screen that was entered at sea. It does not pass the loading screen.
#pragma once

namespace ui {

// The voyage goes on from the hero's place, after so many days. False when the sea cannot be made.
bool backToSea(int moreDays = 0);

}  // namespace ui
