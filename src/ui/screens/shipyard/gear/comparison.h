// What the chooser says about a piece beside the one that is fitted. An empty slot compares as all zeros.
#pragma once
#include "ui/screens/shipyard/gear/gear_edit.h"

struct ComparedLine {
    Attribute attribute;
    int64_t value, change;
    bool isHandicap = false;  // the piece slows the ship

    bool operator==(const ComparedLine&) const = default;
};

// Two at most. Emblems and bow guns have none: they are described in words.
std::vector<ComparedLine> compare(GearKind kind, const Piece& fitted, const Piece& chosen);

// Which of the two cannons reaches a distance. The numbers are those of the pictures.
enum class Reach { both = 1, neither = 2, fittedOnly = 3, chosenOnly = 4 };

Reach reachAt(int distance, int fittedRange, int chosenRange);

enum class Lack { nothing, level, proficiency };

Lack lackFor(const Piece& piece, int heroLevel);
