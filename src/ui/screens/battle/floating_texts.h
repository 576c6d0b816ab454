// The numbers and words that rise from a ship in a battle. Each goes by itself.
#pragma once
#include <string>

class Node;

namespace floating {

void damage(Node& ship, int amount, bool isCritical);
void repair(Node& ship, int amount);
void sailorsLost(Node& ship, int sailors, bool scattered);
void sailorsWon(Node& ship, int sailors);
void plunder(Node& ship, int food);
void prize(Node& ship, double delay);
void holdingFire(Node& flagship);

}  // namespace floating
