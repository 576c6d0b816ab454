// Rewards and offers that lie over the city.
#pragma once
#include "app/doors/door.h"
#include "engine/scene/node.h"

namespace doors {

inline Door<RefPtr<Node>()> createGiftLayer{"gift packs"};
inline Door<RefPtr<Node>()> createEveryDaysign{"daily sign-in"};  // named "dailyreward"

}  // namespace doors
