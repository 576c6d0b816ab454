// The holiday sale: what is on offer, and how much the player has of the item that pays for it. An offer list
// is followed by a query for that item, and only its answer is announced. A purchase starts the round anew.
#pragma once
#include <vector>

#include "data/models/global_data.h"
#include "data/models/item_count.h"

struct HolidaySaleItemData {
    int uniqueId = 0;
    int type = 0;
    ThingKind itemType = ThingKind::item;
    int itemId = 0;
    int costItemId = 0, costItemAmount = 0;
    int leftAmount = 0;
    bool memberOnly = false;
};

class ActivityData : public GlobalData, public SingletonPtr2<ActivityData> {
public:
    static constexpr int ITEM_QUERY = 616;  // marks its query, as the ids of local_id do

    std::vector<HolidaySaleItemData> saleItems;
    std::vector<ItemIdAndCount> itemDetails;
    bool purchaseAccepted = false;  // and the refresh after it is still under way

    void openSale();  // the answers end with EVT_HOLIDAY_ITEMS_RECEIVED
    void ParseHolidaySaleResult(const wire::GetHolidaySaleResult& reply);
    void ParseBuyHolidaySaleItemResult(const wire::BuyHolidaySaleItemResult& reply);
    void ParseQueryItemResult(const wire::QueryItemResult& reply);

    void OnLogoutClear() override { purchaseAccepted = false; }
};
