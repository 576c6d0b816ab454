#pragma once
#include "ui/common/players/card.h"

namespace wire {
struct GetForceCityResult;
}

enum class ForceView { cities, topInvestors };

namespace ui {

// The nation that holds the hero's city. It asks by itself for its investors and for any other nation that
// the player picks.
void openCestatusView(Node& owner, const wire::GetForceCityResult& force, ForceView mode = ForceView::cities,
    const CardHandlers& handlers = {});

}  // namespace ui
