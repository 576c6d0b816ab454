// Where the pictures of the game's things are.
#pragma once
#include <string>

enum IMAGE_ICON_TYPE { IMAGE_ICON_SMALL = 1, IMAGE_ICON_BIG = 2 };

std::string getCountryIconPath(int nation);
std::string getItemIconPath(int itemId, IMAGE_ICON_TYPE size = IMAGE_ICON_SMALL);  // the currencies' too
