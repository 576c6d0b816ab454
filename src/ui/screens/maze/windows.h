// The maze's windows that answer whoever opens them.
#pragma once
#include <functional>
#include <string>

void openMazeBag(std::function<void()> healed);  // as it closes, when a salve has been used

enum class ChestContent { loot, treasure, emptyTreasure };

// The mark on a chest, which is named by its row and its instance id. The answer comes when the chest is
// open.
void offerChest(const std::string& chest, std::function<void(ChestContent)> opened);

void showBattleOutcome(bool isWon, std::function<void()> closed);

void openPreparedTeam();  // with the members that the player has just chosen
