// What kind of port a city is, in words.
#pragma once
#include <string>

enum class PortText { typeName = 0, infoKey = 1, typeKey = 2 };  // the first is a finished text

std::string getPortTypeOrInfo(int cityId, PortText kind);
