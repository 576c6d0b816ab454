#pragma once
#include "core/doors/door.h"
#include "core/events.h"

inline constexpr Event<> EVT_STORE_DELIVERED{"EVT_STORE_DELIVERED"};  // for the lists that lie below it
inline constexpr Event<> EVT_GUIDE_STORE_CLOSED{"EVT_GUIDE_STORE_CLOSED"};

// No gold is on sale: the first two lead to the silver page.
enum class StorePage { offers = 0, gold = 1, silver = 2, blackMarket = 3, sailorHouse = 4, luckyChest = 5 };

namespace doors {

// Over the running scene and the windows that are open in it.
inline Door<void(StorePage)> store{"store"};

// The tutorial's tour of it, which ends with EVT_GUIDE_STORE_CLOSED.
inline Door<void()> guidedStore{"guided store"};

}  // namespace doors
