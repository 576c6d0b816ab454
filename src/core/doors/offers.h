// Rewards and offers that lie over the city.
#pragma once
#include "core/doors/door.h"
#include "engine/scene/node.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_SAIL_RACING{175};
inline constexpr _E_WINDOWS _UI_MAIN_CHRISTMAS{176};
inline constexpr _E_WINDOWS _UI_CITY_EVENT{193};
inline constexpr _E_WINDOWS _UI_ACTIVITY_LIST{214};
inline constexpr _E_WINDOWS _UI_BONUS_LIST{216};
inline constexpr _E_WINDOWS _UI_DAILY_TASK_ACTIVITY{220};

namespace doors {

inline Door<RefPtr<Node>()> createGiftLayer{"gift packs"};
inline Door<RefPtr<Node>()> createEveryDaysign{"daily sign-in"};  // named "dailyreward"

}  // namespace doors
