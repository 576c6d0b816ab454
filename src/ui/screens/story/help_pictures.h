// The two pictures that explain the sea and the battle. Each covers the screen, and a tap removes its layer.
#pragma once

class Node;

void createSaillingHelp(Node& layer);  // the tap pushes EVT_GUIDE_SAILING_START
void createWarGuideHelp(Node& layer, bool startsBattle);
