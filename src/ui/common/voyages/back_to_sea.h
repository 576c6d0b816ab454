// The way back from a screen that was entered at sea. It does not pass the loading screen.
#pragma once

namespace ui {

bool backToSea();  // the voyage goes on from the hero's place; false when the sea cannot be made

}  // namespace ui
