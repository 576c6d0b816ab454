// What others ask of the naval battle while its scene runs.
#pragma once
#include "app/doors/door.h"

namespace doors {

inline Door<bool()> isBattleRunning{"battle's state"};
inline Door<void()> stopBattle{"battle's stop"};
inline Door<void()> startBattle{"battle's start"};      // at once
inline Door<void()> fightAgain{"battle's second try"};  // the same fight anew, for a novice who has lost

}  // namespace doors
