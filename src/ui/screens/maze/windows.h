// The maze's windows that answer whoever opens them.
#pragma once
#include <functional>

#include "game/maze/events.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_LANDWARRIOR_TROOPS_CONFIG{138};
inline constexpr _E_WINDOWS _UI_LW_OPEN_CHEST{166};
inline constexpr _E_WINDOWS _UI_LW_TIP{168};
inline constexpr _E_WINDOWS _UI_LW_OVERWEIGHT{169};
inline constexpr _E_WINDOWS _UI_LW_GAME_WIN{172};

void offerToLeave(bool heldSomething);  // once the treasure is open

void openMazeBag(std::function<void()> healed);  // as it closes, when a salve has been used

enum class ChestContent { loot, treasure, emptyTreasure };

// The mark on a chest. The answer comes when the chest is open.
void offerChest(const ChestInReach& chest, std::function<void(ChestContent)> opened);

void showBattleOutcome(bool isWon, std::function<void()> closed);

void openPreparedTeam();  // with the members that the player has just chosen
