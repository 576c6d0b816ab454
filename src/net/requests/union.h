// The unions.
#pragma once
#include "net/requests/asker.h"

namespace request {

void SendGetUnionScores(Asker asker = {});
void SendUpgradeUnionRank(int type, Asker asker = {});
void SendGetUnionShopList(int type, Asker asker = {});
void SendBuyFromUnionShop(int uniqueId, int type, int amount, Asker asker = {});
void SendGetUnionBuyBackList(int type, Asker asker = {});
// Four ints in a row: item, amount, item type, then type. A wrong order compiles without a
// warning.
void SendUnionBuyBack(int itemId, int itemAmount, int itemType, int type, Asker asker = {});

}  // namespace request
