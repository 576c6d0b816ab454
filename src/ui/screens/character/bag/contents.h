// One category of what the player owns, as the lines of the bag's list.
#pragma once
#include <vector>

#include "ui/framework/thing_cells.h"

namespace wire {
struct GetPersonalItemResult;
}

struct BagThing {
    ui::ShownThing thing;
    int uniqueId = 0;  // by which the server knows it
    int index = 0;     // in the reply's list
    bool isWorn = false;

    bool showsAmount() const { return thing.kind != ThingKind::ship && !isWorn; }
};

struct BagLine {
    enum class Kind { title, dockTitle, berths, slots };
    enum class Icon { none, bag, hold };

    Kind kind = Kind::title;
    std::string text = "";
    Icon icon = Icon::none;
    std::vector<BagThing> things = {};

    static constexpr int BERTHS = 5, SLOTS = 8;  // in one line of these kinds
};

std::vector<BagLine> bagLines(const wire::GetPersonalItemResult& bag);
