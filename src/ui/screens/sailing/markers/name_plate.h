// The name under a city or a pirate boss on the sea map.
#pragma once
#include "engine/ui/controls.h"

RefPtr<Image> makeNamePlate(const Node& marker, const std::string& name);  // placed for the marker's parent
