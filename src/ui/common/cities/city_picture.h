// The view of a city or village from its street, in fair weather and without a festival.
#pragma once
#include <string>

std::string getCityBgPath(int cityId);
