// The short list from which the player picks a city.
#pragma once
#include <functional>
#include <span>
#include <string>
#include <vector>

#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_COMMON_CITY_LIST{118};

class Widget;

namespace ui {

// As a window, or where there is no city the notice that says why.
void chooseCity(std::vector<int> cityIds, const std::string& whyNone, std::function<void(int cityId)> chosen);

// In a view of the caller's: one "button_option_1" a city, whose tag is its id, given to `listenTo`.
void fillCityList(Widget* view, std::span<const int> cityIds, const std::function<void(Widget*)>& listenTo);

}  // namespace ui
