// What others ask of the naval battle while its scene runs.
#pragma once
#include "core/doors/door.h"
#include "core/hold.h"

namespace doors {

inline Door<Hold()> holdBattle{"hold of the battle"};   // empty while there is none
inline Door<void()> startBattle{"battle's start"};      // unless somebody holds it
inline Door<void()> fightAgain{"battle's second try"};  // the same fight anew, for a novice who has lost

}  // namespace doors
