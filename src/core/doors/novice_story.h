// The story that a new hero plays through before the first city.
#pragma once
#include "core/doors/door.h"
#include "core/events.h"
#include "engine/scene/node.h"

inline constexpr Event<> EVT_GUIDE_BATTLE_STEP{"EVT_GUIDE_BATTLE_STEP"};
inline constexpr Event<> EVT_GUIDE_ENEMY_SHIP_HINT{"EVT_GUIDE_ENEMY_SHIP_HINT"};
inline constexpr Event<> EVT_GUIDE_ENEMY_SHIP_CLICKED{"EVT_GUIDE_ENEMY_SHIP_CLICKED"};
inline constexpr Event<> EVT_GUIDE_ECONOMIC_SKILL_CLICKED{"EVT_GUIDE_ECONOMIC_SKILL_CLICKED"};

namespace doors {

inline Door<void()> renewNoviceStory{"novice story"};  // a fresh story layer, in place of an earlier one
inline Door<void()> beginNoviceStory{"start of the novice story"};  // over the running scene, at its step 1
// A story layer for a screen to add, which plays this step over it.
inline Door<RefPtr<Node>(Node& screen, int step)> createNovice{"step of the novice story"};
// Makes the tutorial's sea, with the voyage going on from there.
inline Door<RefPtr<Node>(Point)> guidedSeaLayer{"guided sea"};

}  // namespace doors
