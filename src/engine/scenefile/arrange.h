// Gives the widgets of a scene file the sizes and places that it leaves open, and joins them to a tree.
// The rules are in README.md. For this folder only.
#pragma once
#include <vector>

#include "engine/scene/node.h"
#include "engine/scenefile/blueprint.h"

// A node that is made and dressed, and has no parent yet.
struct Piece {
    const Sketch* sketch;
    RefPtr<Node> node;
    std::vector<Piece> children;
};

// The first piece is the main widget.
void arrangeView(Node& root, std::vector<Piece>& pieces);
