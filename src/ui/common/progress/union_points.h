// Shows for a moment the union points that the player has just earned.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_LEVEL_UP_ACTION{202};

enum class UnionGain { bySale, byTradeTask, byBattleTask, byFight };

namespace ui {

void showUnionGain(UnionGain gain);

}  // namespace ui
