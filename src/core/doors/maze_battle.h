#pragma once
#include "core/doors/door.h"
#include "ui/framework/window_manager.h"

namespace wire {
struct MazeBattleResult;
}

inline constexpr _E_WINDOWS _UI_LANDWRRIROR_ROUND_HUD{173};

namespace doors {

inline Door<void(const wire::MazeBattleResult&)> playMazeBattle{"maze battle"};        // round by round
inline Door<void(int characterId, int damage)> showDamage{"damage in a maze battle"};  // by instance id

}  // namespace doors
