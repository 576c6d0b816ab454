// What happens in a maze.
#pragma once
#include "core/events.h"

struct ChestInReach {
    int row, entityId;
};

inline constexpr Event<> EVT_MAZE_JOYSTICK_START{"EVT_MAZE_JOYSTICK_START"};
inline constexpr Event<int> EVT_MAZE_FIGHTING{"EVT_MAZE_FIGHTING"};  // with the wave of that id
inline constexpr Event<> EVT_MAZE_ROUND_START{"EVT_MAZE_ROUND_START"};
inline constexpr Event<> EVT_MAZE_BATTLE_WON{"EVT_MAZE_BATTLE_WON"};
inline constexpr Event<> EVT_MAZE_BATTLE_LOST{"EVT_MAZE_BATTLE_LOST"};
inline constexpr Event<ChestInReach> EVT_MAZE_CHEST_SHOW{"EVT_MAZE_CHEST_SHOW"};
inline constexpr Event<> EVT_MAZE_CHEST_HIDE{"EVT_MAZE_CHEST_HIDE"};
inline constexpr Event<int> EVT_MAZE_HERO_BUFF{"EVT_MAZE_HERO_BUFF"};  // its row
