// Which cabins a class of ship has.
#pragma once
#include <map>
#include <vector>

class Node;

// The kind of each cabin, from number 1 on; 0 where this class has no room.
std::vector<int> treatShipCabinNo(int shipClassId);
int getRoomType(int shipClassId, int cabinNo);  // by the layout alone; -1 below cabin 1

// How many of each kind; a kind is an id of the flagship's jobs. Kinds that the ship lacks are left out.
std::map<int, int> getCabinsInfo(int shipClassId);

namespace ui {

void flushShipCabinsView(Node& owner, int shipClassId);  // the same as a pop-up

}  // namespace ui
