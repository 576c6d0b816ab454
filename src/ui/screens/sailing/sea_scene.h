// What the sea and the guided sea do alike with their scene.
#pragma once
#include "engine/scene/node.h"
#include "net/proto/message.h"

void addHudCamera(Node& sea);  // draws the events and the interface over the ship's model

// The voyage will go on from the ship's place. False when the battle could not be opened.
bool leaveForBattle(Node& sea, const wire::EngageInFightResult& fight, Point ship);
