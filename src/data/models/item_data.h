#pragma once
#include "core/things.h"

// A stack of things in a warehouse or in the holds.
struct ItemData {
    int itemId = 0;
    ThingKind itemType = ThingKind::goods;
    int amount = 0;
    int goodsId = 0;  // names the stack to the server; in the holds it is the item id
    int optionalItemNum = 0;
};
