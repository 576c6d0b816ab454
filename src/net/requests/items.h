// Things that the player has, and his bag.
#pragma once
#include <cstdint>

#include "net/requests/asker.h"
#include "net/requests/ids.h"

namespace request {

void getPersonalItems(int itemType, int forTrade, Asker asker);
void getItemsDetailInfo(int itemId, int itemType, int uniqueId, Asker asker);
void getItemDetail(const Ids& itemIds, Asker asker);
// One item type applies to the whole list, so items of different types need separate calls.
void queryItem(int itemType, const Ids& itemIds, int location, int param, Asker asker);
void destoryItems(int uniqueId, int64_t count, int itemType, Asker asker);

// The unique id comes before the plain one, as it does for equipment below; swapped ints would
// compile.
void SendDisassemBleWithShip(int shipUniqueId, int shipId, Asker asker = {});
void SendDisassemBleWithEquip(int uniqueId, int itemId, Asker asker = {});

void expandPackageSize(Asker asker);
void getPackageInfo(Asker asker);

}  // namespace request
