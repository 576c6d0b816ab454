#pragma once
#include "app/doors/door.h"

enum class StorePage { gold = 0, silver = 1, market = 2 };

namespace doors {

inline Door<void(StorePage)> store{"store"};

}  // namespace doors
