// The short list from which the player picks a city.
#pragma once
#include <functional>
#include <span>
#include <vector>

#include "app/event_ids.h"

class Widget;

namespace ui {

// As a window. The choice comes back as that event, with the city's id as its text.
void chooseCity(std::vector<int> cityIds, ENUM_TYPE chosen);

// In a view of the caller's: one "button_option_1" a city, whose tag is its id, given to `listenTo`.
void fillCityList(Widget* view, std::span<const int> cityIds, const std::function<void(Widget*)>& listenTo);

}  // namespace ui
