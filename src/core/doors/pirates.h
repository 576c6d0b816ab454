#pragma once
#include "core/doors/door.h"

namespace wire {
struct GetAttackPirateInfoResult;
struct GetPirateAttackInfoResult;
}  // namespace wire

namespace doors {

// The scene of the pirates' attack replaces the running one.
inline Door<void(const wire::GetPirateAttackInfoResult&)> pirateAttack{"pirate attack"};
inline Door<void(const wire::GetAttackPirateInfoResult&)> attackPirate{
    "siege of the pirates' boss"};  // likewise

}  // namespace doors
