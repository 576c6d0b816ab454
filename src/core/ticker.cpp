/*
 * Enters each ticker in the manager's list and calls the list from one engine callback per frame.
 * An ended ticker leaves a null in its place, so that the indexes of a walk under way stay right.
 */
#include "core/ticker.h"

#include <algorithm>

#include "engine/core/app.h"

NRGlobalTicker::NRGlobalTicker() {
    // Only a ticker made while the manager exists is entered; there is no later way in.
    if (NRGlobalTickerMgr::exists()) NRGlobalTickerMgr::getInstance().tickers.push_back(this);
}

NRGlobalTicker::~NRGlobalTicker() {
    if (!NRGlobalTickerMgr::exists()) return;
    std::ranges::replace(NRGlobalTickerMgr::getInstance().tickers, this, nullptr);
}

NRGlobalTickerMgr::NRGlobalTickerMgr() {
    app().everyFrame(this, SERVICE_PRIORITY, [this](double frameTime) { update(frameTime); });
}

NRGlobalTickerMgr::~NRGlobalTickerMgr() {
    app().stopEveryFrame(this);
}

void NRGlobalTickerMgr::update(float frameTime) {
    std::erase(tickers, nullptr);
    const size_t count = tickers.size();  // one that is made during the walk waits for the next frame
    // By index, because a Tick that makes a ticker may move the vector's storage. The null test
    // skips one that an earlier Tick of this frame has ended.
    for (size_t i = 0; i < count; ++i)
        if (tickers[i]) tickers[i]->Tick(frameTime);
}
