// The numbers and words that rise from a ship in a battle. Each goes by itself.
#pragma once

class Node;

namespace floating {

void damage(Node& ship, int amount, bool isCritical);
void repairShipEffice(Node& ship, int amount);
void DiedSailorExpress(Node& ship, int sailors);  // lost to a hit
void createFonts(Node& ship, int sailors);        // lost in a boarding
void playCaptureEffect(Node& ship, int sailors);  // won in one
void plunder(Node& ship, int food);
void prize(Node& ship, double delay);
void holdingFire(Node& flagship);

}  // namespace floating
