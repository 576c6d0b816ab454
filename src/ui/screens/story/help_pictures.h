// The two pictures that explain the sea and the battle. Each covers the screen, and a tap removes its layer.
#pragma once

class Node;

void createSaillingHelp(Node& layer);
void createWarGuideHelp(Node& layer, bool startsBattle);
