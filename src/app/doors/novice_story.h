// The story that a new hero plays through before the first city.
#pragma once
#include "app/doors/door.h"

namespace doors {

inline Door<void()> renewNoviceStory{"novice story"};  // a fresh story layer, in place of an earlier one
inline Door<void()> beginNoviceStory{"start of the novice story"};  // over the running scene, at its step 1

}  // namespace doors
