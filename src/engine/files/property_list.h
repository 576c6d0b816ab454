// Property lists (XML), read into the form of json so that its safe readers serve both.
#pragma once
#include <string_view>

#include "engine/files/json.h"

json::Document parsePropertyList(std::string_view text);  // IsNull() when it is none
