// What follows the yes to a typed amount. An objection is a text key, or null when there is none.
#pragma once
#include "ui/framework/sounds.h"

class Node;

namespace ui {

// Plays the button's sound, and tells the objection.
bool acceptsUnless(Node& owner, const char* objection, Sound goingAhead = Sound::coins);

}  // namespace ui
