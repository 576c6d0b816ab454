// The two ways to part with a thing: throwing it away, and taking it to pieces.
#pragma once
#include <functional>
#include <vector>

#include "ui/framework/thing_cells.h"

// Asks how many of the thing's amount are to go, in a dialog over the owner.
void askToDrop(Node& owner, const ui::ShownThing& thing, std::function<void(int count)> drop);

struct Dismantling {
    ThingKind kind;  // a ship, or a piece of its equipment
    int itemId = 0, uniqueId = 0;
    std::vector<int> enhancements = {};  // item ids, 0 for none

    // The materials by SDItemDisassemble, or else those that it was built from; then the enhancements.
    std::vector<ThingAmount> yield() const;
    int sailorCoins() const;
};

void offerToDismantle(const Dismantling& job, std::function<void()> agreed);  // shows what it would yield
