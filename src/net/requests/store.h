// The store, and sales for a limited time.
#pragma once
#include "net/requests/asker.h"

namespace request {

void getNTicketMarketItems(int type, Asker asker);
// The type comes before the unique id here, and all three numbers are ints, so the compiler
// doesn't notice a swap.
void buyNTicketMarketItem(int type, int uniqueId, int count, Asker asker);
void buyNTicketMarketItemWithExtra(int type, int uniqueId, int count, int extraId, Asker asker);
void getNTicketMarketActivities(int type, Asker asker);
void buyNTicketMarketActivities(int type, int uniqueId, int count, Asker asker);
void getDropIncreaseRateInfo(Asker asker);

void getOnsaleItems(Asker asker);
// Here the unique id comes first, the other way round from the market purchases above.
void buyOnsaleItems(int uniqueId, int type, Asker asker);
void GetHolidaySaleData(Asker asker = {});
void GetBuyHolidaySaleItemData(int uniqueId, Asker asker = {});

}  // namespace request
