#pragma once
#include <vector>

using Ids = std::vector<int>;  // as requests take and replies give them
