// What the network and the models call of the automatic trade.
#pragma once
#include <map>

#include "core/doors/door.h"
#include "core/events.h"
#include "ui/framework/window_manager.h"

namespace wire {
struct AutoTradeResult;
}

inline constexpr _E_WINDOWS _UI_SAIL_AUTOTRADE_REPORT{116};
inline constexpr _E_WINDOWS _UI_SAIL_AUTOTRADE_RESULT{120};

inline constexpr Event<> EVT_AUTO_TRADE_FINISHED{"EVT_AUTO_TRADE_FINISHED"};
inline constexpr Event<> EVT_AUTO_TRADE_LEG_START{"EVT_AUTO_TRADE_LEG_START"};  // a stop has been shown

namespace doors {

inline Door<void(const wire::AutoTradeResult&)> autoTradeResult{"automatic trade"};  // refused ones too

// The route by slot: 1 is the city that the fleet is in, and comes with the first choice; 2 and 3 are chosen.
inline Door<void(int cityId, int slot)> SetAutoTradeCity{"automatic trade's city"};
inline Door<void(int slot)> cutAutoTradeRoute{
    "automatic trade's shorter route"};  // that slot and all later go
inline Door<std::map<int, int>()> autoTradeRoute{"automatic trade's route"};

// Brings the crew to PortData::crewToHire and fills the supplies. Then go to SCENE_TAG::sea.
inline Door<void()> StartAutoTrade{"start of the automatic trade"};
inline Door<void(bool showResult)> StopAutoTrade{"end of the automatic trade"};  // empties the route too

}  // namespace doors
