/*
 * Lets other screens open the store directly at one of three pages.
 */
#pragma once
#include "app/doors/door.h"

enum class StorePage { offers = 0, gold = 1, silver = 2 };

namespace doors {

inline Door<void(StorePage)> store{"store"};

}  // namespace doors
