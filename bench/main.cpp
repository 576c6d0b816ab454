#include <benchmark/benchmark.h>

#include "engine/core/log.h"

int main(int count, char** arguments) {
    setLogSink([](std::string_view) {});  // the game's log would bury the figures
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 1;
    benchmark::RunSpecifiedBenchmarks();
    benchmark::Shutdown();
}
