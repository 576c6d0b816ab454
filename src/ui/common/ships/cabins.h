// Which cabins a class of ship has.
#pragma once
#include <map>

// How many of each kind; a kind is an id of the flagship's jobs. Kinds that the ship lacks are left out.
std::map<int, int> getCabinsInfo(int shipClassId);
