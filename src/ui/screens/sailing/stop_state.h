// EVT_SHIP_STOP_STATE, for whatever makes way while the ship stands.
#pragma once
#include "app/events.h"

inline constexpr const char *SHIP_STOPPED = "1", *SHIP_MOVING = "2";

inline void announceShip(const char* state) {
    NREventManager::PushEvent(EVT_SHIP_STOP_STATE, std::string(state));
}
