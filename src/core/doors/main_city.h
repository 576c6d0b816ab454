// All that other features tell or ask the city's main screen. While it is not on show, these do nothing and
// answer false. Its purse and levels need no door: they follow the hero's.
#pragma once
#include <cstdint>

#include "core/doors/door.h"

namespace doors {

inline Door<void()> updateMailNumber{"city's marks"};  // asks the server what is new
inline Door<bool()> isCityHostile{"city's standing"};  // and its landing fee unpaid

inline Door<void(bool shown)> showGiftPackBg{"city's gift pack"};  // an entry of the event column

// What was bought in the store.
inline Door<void(int bought)> flushSudanMaskNum{"city's count of disguises"};
inline Door<void(int64_t secondsLeft, int type)> updataDorpserviceTime{"city's drop-rate boost"};

// The goods of the side task, which the quest book hands in too.
inline Door<bool()> getIsCanDeliverGoods{"city's delivery"};
inline Door<void(bool can)> setIsCanDeliverGoods{"city's offer of a delivery"};
inline Door<void(bool fromCity)> setIsMainDeliverGoods{"city's own delivery"};  // then it tells the outcome

// Between the two the city is out of sight, and the next data that it gets are those of a landing.
inline Door<void()> escortLeavesCity{"start of an escort"};
inline Door<void()> escortReachesCity{"end of an escort"};

}  // namespace doors
