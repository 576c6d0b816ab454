// The server's answer to a revenge on a raider, for every list that offers one.
#pragma once

namespace wire {
struct FindLootPlayerResult;
}

class Node;

namespace ui {

// Leaves for the battle. False when the player stays; a notice over the owner says why.
bool startRevenge(Node& owner, const wire::FindLootPlayerResult& revenge);

void tellRevengeRefused(Node& owner, int code);  // nothing for a code without a text

}  // namespace ui
