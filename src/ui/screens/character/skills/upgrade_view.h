#pragma once
#include "ui/framework/widgets.h"

inline constexpr Colour OUT_OF_REACH = {183, 28, 28};  // of a cost or a requirement

// Fills the view of one skill: what it needs, what it does now and at the next level, and what that costs.
// Its "button_add" gets the skill's id as its tag.
void showUpgrade(Widget* view, int skillId, int unspentPoints);
