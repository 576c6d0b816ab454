#pragma once
#include "core/doors/door.h"
#include "core/events.h"
#include "core/hold.h"
#include "engine/scene/node.h"

namespace doors {

inline Door<void()> resumeSailing{"resumeSailing"};  // a stopped ship goes on, unless the voyage is held
// Makes the sea, with a voyage that goes on from there.
inline Door<RefPtr<Node>(Point, int moreDays)> seaLayer{"sea"};
inline Door<void()> GetSeaPropInfo{"items of the sea"};  // some were used or got: the sea counts them again

// Leaves the hero's city at once and sails the route to this one. To leave freely, go to SCENE_TAG::sea.
inline Door<void(int toCityId)> sailToCity{"automatic sailing"};

inline Door<Hold()> holdVoyage{"hold of the voyage"};  // empty while there is none
inline Door<bool()> isVoyageHeld{"held voyage"};

// Whether a port or a ship that the player could tap, or its name, lies in this part of the screen.
inline Door<bool(const Rect& place)> hasMarkerIn{"marks at sea"};

inline Door<bool()> isAutoSailing{"route at sea"};      // whether the ship follows one
inline Door<bool()> isInEncounter{"encounter at sea"};  // also while its reply is under way
inline Door<bool()> isExploring{"exploration at sea"};
inline Door<void()> remindOfExploring{"exploration's reminder"};
inline Door<void()> cancelExpedition{"expedition's end"};  // before it has reached the maze
inline Door<void()> endStoryAtSea{"end of a story at sea"};

}  // namespace doors
