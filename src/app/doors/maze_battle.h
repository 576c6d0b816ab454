#pragma once
#include "app/doors/door.h"
#include "net/proto/message.h"

namespace doors {

inline Door<void(const wire::MazeBattleResult&)> playMazeBattle{"maze battle"};  // round by round

}  // namespace doors
