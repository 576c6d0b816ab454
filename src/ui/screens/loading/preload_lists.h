#pragma once
#include <string>
#include <vector>

#include "core/scene_tags.h"

// The pictures that are decoded on the way to a place, in their order. Repeats count, and so do pictures that
// the game no longer has: the length of the list is the length of the loading.
std::vector<std::string> preloadList(SCENE_TAG place);
