// The goods that the player carries, for the window that puts them into the city's warehouse.
#pragma once
#include <map>
#include <vector>

#include "app/singleton.h"
#include "data/models/item_data.h"
#include "net/proto/message.h"

class PersonalItemData : public SingletonPtr2<PersonalItemData> {
public:
    std::vector<ThingKind> itemTypes;                        // that the window is to offer
    std::map<ThingKind, std::vector<ItemData>> itemsByType;  // only goods are kept
    int saveItemId = 0, saveCount = 0;                       // the deposit under way

    void ParsePersonalItemResult(const wire::GetPersonalItemResult& reply);
    void SaveWarehouseItem();  // the server has taken the deposit
};
