/*
 * Gathers reply times in seconds as a sum, a count and a peak, and weighs mean and peak against a
 * limit in seconds too; only the report is in milliseconds.
 */
#include "net/package_analyser.h"

#include <algorithm>

#include "data/global_config.h"
#include "net/requests/service.h"

namespace {

constexpr float CHECK_SECONDS = 10;
constexpr int SLOW_NETWORK_ACTION = 1001;

int millisecondsOf(double seconds) {
    return static_cast<int>(seconds * 1000);
}

void ReportToServer(double mean, double peak) {
    request::SlowNetWorkReport(SLOW_NETWORK_ACTION, millisecondsOf(mean), millisecondsOf(peak));
}

}  // namespace

void NRNetPackageAnalyser::CollectUsingTime(float seconds) {
    peakTime = std::max(peakTime, seconds);
    totalTime += seconds;
    ++sampleCount;
}

void NRNetPackageAnalyser::Tick(float frameTime) {
    elapsedTime += frameTime;
    if (elapsedTime < CHECK_SECONDS) return;
    // The rest carries over: a check at 10.02 seconds leaves 0.02 for the next round.
    elapsedTime -= CHECK_SECONDS;

    const int limit = NRGlobalConfig::GetConfigValue("slow_network_limit");
    const double mean = sampleCount ? totalTime / sampleCount : 0;
    // A limit below 1 turns reports off. The mean needs its own test: it covers all samples so
    // far, while the peak starts again after a report.
    if (limit < 1 || (peakTime <= limit && mean <= limit)) return;
    ReportToServer(mean, peakTime);
    peakTime = 0;
}
