// The dialog in which the player chooses how many sailors leave the fleet.
#pragma once
#include <functional>

#include "ui/common/crew/crew_rules.h"

class UIBasicLayer;

namespace tavern {

void initDismissSailors(UIBasicLayer& tavern, const Crew& crew, std::function<void(int count)> dismiss);

}  // namespace tavern
