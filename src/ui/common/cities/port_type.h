// What kind of port a city is, and the words for it.
#pragma once
#include <string>

bool hasPalace(int cityId);  // a capital has; other cities have a hall

enum class PortText { typeName = 0, infoKey = 1, typeKey = 2 };  // the first is a finished text

std::string getPortTypeOrInfo(int cityId, PortText kind);
