// What the network and the models call of the automatic trade.
#pragma once
#include "app/doors/door.h"
#include "net/proto/message.h"

namespace doors {

inline Door<void(const wire::AutoTradeResult&)> autoTradeResult{"automatic trade"};  // refused ones too
inline Door<void(int supply, int crew, int enduranceDays)> autoTradeFleet{"automatic trade's fleet"};

}  // namespace doors
