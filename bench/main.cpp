#include <benchmark/benchmark.h>

#include <algorithm>

#include "engine/core/log.h"

namespace {

// As the usual one, which forgets what went wrong.
class Reporter : public benchmark::ConsoleReporter {
public:
    Reporter() : ConsoleReporter(OO_None) {}

    bool hasFailed = false;

private:
    void ReportRuns(const std::vector<Run>& runs) override {
        hasFailed |= std::ranges::any_of(runs, &Run::error_occurred);
        ConsoleReporter::ReportRuns(runs);
    }
};

}  // namespace

int main(int count, char** arguments) {
    setLogSink([](std::string_view) {});  // the game's log would bury the figures
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 1;
    Reporter reporter;
    benchmark::RunSpecifiedBenchmarks(&reporter);
    benchmark::Shutdown();
    return reporter.hasFailed;
}
