// The revenge on a raider, for every list that offers one.
#pragma once

namespace wire {
struct FindLootPlayerResult;
}

class Node;
class UIBasicLayer;

namespace ui {

// The screen hears the answer. At sea, a fleet that waits for the player's answer comes first, and he is
// told.
void askForRevenge(UIBasicLayer& screen, int logId);

// Leaves for the battle. False when the player stays; a notice over the owner says why.
bool startRevenge(Node& owner, const wire::FindLootPlayerResult& revenge);

void tellRevengeRefused(Node& owner, int code);  // nothing for a code without a text

}  // namespace ui
