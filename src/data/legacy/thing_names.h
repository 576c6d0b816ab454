// What a thing is called, and how rare it is. An unknown id has no name.
#pragma once
#include <string>

#include "data/things.h"

std::string getGoodsName(int goodsId);
std::string getShipName(int shipId);
std::string getItemName(int itemId);  // also of the currencies

int rarityOf(int id, ThingKind kind);                 // 1 to 5; 0 for an unknown id
int GetItemColorByIdAndType(int id, ThingKind kind);  // the rarity's place in TEXT_COLOR_CODES
