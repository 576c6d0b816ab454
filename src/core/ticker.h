// A service that needs a call in every frame derives from NRGlobalTicker. Tickers are called in the order in
// which they were made, before the scene's step and the game's clock. Main thread only.
#pragma once
#include <vector>

#include "core/singleton.h"

// Of the engine's per-frame callbacks: tickers and the scene's step come first, then the clock.
inline constexpr int SERVICE_PRIORITY = -128, CLOCK_PRIORITY = -127;

class NRGlobalTicker {
public:
    NRGlobalTicker();
    NRGlobalTicker(const NRGlobalTicker&) = delete;
    virtual ~NRGlobalTicker();
    virtual void Tick(float frameTime) = 0;
};

class NRGlobalTickerMgr : public SingletonPtr<NRGlobalTickerMgr> {
public:
    NRGlobalTickerMgr();
    ~NRGlobalTickerMgr() override;

private:
    friend class NRGlobalTicker;
    std::vector<NRGlobalTicker*> tickers;  // null where one has ended since the last frame

    void update(float frameTime);
};
