// Watches how long the server takes to answer, and tells it every ten seconds when that is longer than its
// setting "slow_network_limit". Made by the first reply. Main thread only.
#pragma once
#include "core/singleton.h"
#include "core/ticker.h"

class NRNetPackageAnalyser : public SingletonPtr2<NRNetPackageAnalyser>, public NRGlobalTicker {
public:
    void CollectUsingTime(float seconds);  // from the queueing of a request to the dispatch of its reply
    void Tick(float frameTime) override;

private:
    float peakTime = 0;  // since the last report
    double totalTime = 0;
    int sampleCount = 0;
    float elapsedTime = 0;
};
