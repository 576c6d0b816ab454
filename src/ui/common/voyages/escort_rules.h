// What dock and store both check before they sell an escort. Its trip is in trip_home.h.
#pragma once
#include <cstdint>

#include "core/things.h"

class Widget;

// The key of the text that says why this escort does not take the fleet home now; null when it does.
const char* objectionToEscortHome(StoreService escort, bool isCooling);

namespace ui {

// The buy button of the primary escort shows the time until its next trip in place of the price.
void showEscortCooling(Widget* button, int64_t secondsLeft);

}  // namespace ui
