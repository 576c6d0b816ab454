// A service that needs a call in every frame derives from NRGlobalTicker. Tickers are called in the order in
// which they were made, before the scene's step and the game's clock. Main thread only.
#pragma once
#include <vector>

#include "app/singleton.h"

class NRGlobalTicker {
public:
    NRGlobalTicker();
    virtual ~NRGlobalTicker();
    virtual void Tick(float frameTime) = 0;
};

class NRGlobalTickerMgr : public SingletonPtr<NRGlobalTickerMgr> {
public:
    NRGlobalTickerMgr();
    ~NRGlobalTickerMgr() override;

private:
    friend class NRGlobalTicker;
    std::vector<NRGlobalTicker*> tickers;
};
