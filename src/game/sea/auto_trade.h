// In an automatic trade the fleet sails by itself between its home and one or two other cities, and the
// server trades for it at the stops. This service keeps the route and the totals, asks the server at each
// stop, and tells the two windows that report on it. The voyage sails the legs and lies at the stops. Main
// thread only.
#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "core/events.h"
#include "data/models/global_data.h"
#include "game/sea/sail_road.h"

namespace wire {
struct AutoTradeResult;
}

// The walk along the slots of the route: 1 2 3 1 2 3 in a closed loop, else 1 2 3 2 1.
struct TradeWalk {
    int slots = 0;
    bool isClosedLoop = true;
    int current = 0, next = 0;  // 0 before the first stop
    bool isHomeward = false;    // from the last slot until the first

    void CalcNextCityIndex();

    bool allowsTrade() const { return current == 1 || current == slots || next > current; }

    bool isPassingThrough() const { return isHomeward && current != slots; }
};

// What the report window shows.
enum class TradeState : int {
    waiting = 0,
    unloading = 1,
    loading = 2,
    passing = 3,
    sailing = 4,
    arriving = 31
};

inline constexpr Event<TradeState> EVT_AUTO_TRADE_STATE{"EVT_AUTO_TRADE_STATE"};

class NRAutoTradeMgr : public GlobalData, public SingletonPtr2<NRAutoTradeMgr>, public NRBasicObject {
public:
    // They stay after the end, for the result window.
    struct Totals {
        int stops = 0;
        int finishedDays = 0, legDays = 0;
        int64_t coins = 0;  // all that was taken, less all that was paid
        double startTime = 0, stopTime = 0;
    };

    struct LastStop {
        int64_t payCoins = 0, fetchCoins = 0;
        int64_t coins = 0;  // in the purse afterwards
        std::vector<int> tradeSkillIds;
    };

    NRAutoTradeMgr();

    // In port. Slot 1 is the home city, and comes with the first choice.
    void SetAutoTradeCity(int cityId, int slot);
    void cutRoute(int slot);  // that one and all later ones go
    void StartAutoTrade();
    void StopAutoTrade(bool showResult);

    bool IsStartedAutoTrade() const { return running; }

    const std::map<int, int>& route() const { return cities; }

    // Of the leg that is to be sailed; -1 for none.
    int GetCurAutoTradeCityID() const { return cityAt(walk.current); }

    int GetNextAutoTradeCityID() const { return cityAt(walk.next); }

    SailRoad road() const;

    void SendAutotradeRequest();  // the fleet has reached a stop
    void ParseAutotradeResult(const wire::AutoTradeResult& result);

    void SetRouteDay(int days) { sums.legDays = days; }  // from the ship

    const Totals& totals() const { return sums; }

    const LastStop& lastStop() const { return latest; }

    void OnLogoutClear() override;

private:
    std::map<int, int> cities;
    TradeWalk walk;
    Totals sums;
    LastStop latest;
    int crewSetting = 0;
    bool running = false;

    int cityAt(int slot) const;
    void fitOut() const;
    bool DoneSetAutotradeCities() const;
    void OnGetTradeResult() const;
    void OnSceneChangeCallback();
};

inline NRAutoTradeMgr& autoTrade() {
    return NRAutoTradeMgr::getInstance();
}
