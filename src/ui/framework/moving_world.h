// What goes on by itself, such as the voyage, and stands still under what lets the player do nothing
// (ui::haltWhileOpen). Its feature names it beside its door:
//
//     const ui::MovingWorld voyage(doors::holdVoyage);
#pragma once
#include "core/doors/door.h"
#include "core/hold.h"

namespace ui {

struct MovingWorld {
    explicit MovingWorld(const Door<Hold()>& hold);
};

}  // namespace ui
