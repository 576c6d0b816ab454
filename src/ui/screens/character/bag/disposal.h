// The two ways to part with a thing: throwing it away, and taking it to pieces.
#pragma once
#include <functional>
#include <vector>

#include "ui/framework/thing_cells.h"

// Asks how many of the thing's amount are to go, in a dialog over the owner. Either answer ends with
// `closed`.
void askToDrop(Node& owner, const ui::ShownThing& thing, std::function<void(int count)> drop,
    std::function<void()> closed = nullptr);

struct Dismantling {
    ThingKind kind;  // a ship, or a piece of its equipment
    int itemId = 0, uniqueId = 0;
    std::vector<int> enhancements = {};  // item ids, 0 for none

    // The materials by SDItemDisassemble, or else those that it was built from; then the enhancements.
    std::vector<ThingAmount> yield() const;
    int sailorCoins() const;
};

// Shows what it would yield, and asks the server when the player agrees. The model tells the outcome.
void offerToDismantle(const Dismantling& job);
