#pragma once
#include "core/doors/door.h"
#include "net/proto/message.h"

namespace doors {

// The scene of the pirates' attack replaces the running one.
inline Door<void(const wire::GetPirateAttackInfoResult&)> pirateAttack{"pirate attack"};
inline Door<void(const wire::GetAttackPirateInfoResult&)> attackPirate{
    "siege of the pirates' boss"};  // likewise

}  // namespace doors
