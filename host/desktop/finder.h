// Finds widgets in the running scene as a player would: by what is shown, from the front. Steps files and the
// test fixture share it.
#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/node.h"

namespace finder {

// The frontmost visible node of that name, also one that is scrolled out of its list; null when there is
// none. In a path such as "panel_offer/button_buy" each step lies anywhere below the one before it. A number
// stands for that item of a list or row of a table, from 0: "listview_ships/2/button_buy".
Node* find(std::string_view path);

// What the player reads on it, without mark-up. For what is no text, such as a button, the first text in it.
std::string textOf(const Node& node);

void reveal(Node& node);  // scrolls the views around it until it is in sight

bool isAnythingPoppingIn();  // a dialog is still growing to its size

struct Aim {
    Point point;           // in the window: the middle of what can be seen of the node
    std::string obstacle;  // why a finger there would not reach it, such as "is covered by panel_mask"; or ""
};

Aim aimAt(Node& node);

// What the player sees, from the front, for the author of a step that failed: the windows, what can be
// tapped, and the texts with their names.
std::string describeScreen();

}  // namespace finder
