// The land map at its full size: 36,000 rows of 12 coasts each.
#include <benchmark/benchmark.h>

#include <random>
#include <string>

#include "game/sea/collision_maps.h"

namespace {

constexpr int SPANS_A_ROW = 12;
constexpr int SHIP_RADIUS = 20;

// The text is built at the first call and kept for the whole run, so the benchmarks share one
// copy. Each of them calls this before its loop, which keeps the building out of the timing.
const std::string& landFile() {
    static const std::string file = [] {
        constexpr int STRIP = WORLD_WIDTH / SPANS_A_ROW;
        std::string text = std::to_string(WORLD_HEIGHT) + "\r\n";
        for (int row = 0; row < WORLD_HEIGHT; ++row) {
            text += std::to_string(row) + ":";
            for (int strip = 0; strip < SPANS_A_ROW; ++strip) {
                // Each row has one span in every strip, a quarter of the strip wide. The spans
                // move one to the right with each row and jump back after a thousand: row 1,005
                // starts its first span at 5, as row 5 does.
                const int first = strip * STRIP + row % 1000;
                text += std::to_string(first) + " " + std::to_string(first + STRIP / 4) + " ";
            }
            text += "\r\n";
        }
        return text;
    }();
    return file;
}

void ReadLandMap(benchmark::State& state) {
    const std::string& file = landFile();
    for (auto _ : state) benchmark::DoNotOptimize(SpanMap(file));
    state.SetBytesProcessed(state.iterations() * file.size());
}

// All over the world, which is the worst for the processor's caches.
void ProbeOnePoint(benchmark::State& state) {
    const SpanMap map(landFile());
    // Left at its default seed, so every run probes the same sequence of points.
    std::minstd_rand random;
    for (auto _ : state) benchmark::DoNotOptimize(map.hits(random() % WORLD_WIDTH, random() % WORLD_HEIGHT));
}

void ProbeAroundAShip(benchmark::State& state) {
    const SpanMap map(landFile());
    // Built on the map above, which is declared first and so outlives it.
    const HistCheck land(map);
    std::minstd_rand random;
    for (auto _ : state)
        benchmark::DoNotOptimize(
            land.landHitTest(random() % WORLD_WIDTH, random() % WORLD_HEIGHT, SHIP_RADIUS));
}

}  // namespace

BENCHMARK(ReadLandMap)->Unit(benchmark::kMillisecond);
BENCHMARK(ProbeOnePoint);
BENCHMARK(ProbeAroundAShip);
