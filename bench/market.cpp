// The market with a list of a thousand things: from the server's reply to the first frame, and a frame of
// scrolling. Nothing is drawn.
#include "wire/market.h"

#include <benchmark/benchmark.h>

#include "client.h"
#include "engine/ui/table.h"
#include "screens.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/market/exchange.h"

namespace {

void marketListOfAThousand(benchmark::State& state) {
    // A thousand rows share 79 ids: row 78 has id 79 and row 79 starts again at 1. The prices are
    // the row numbers, so they all differ.
    constexpr int THINGS = 1000, GOODS = 79, SCROLLED_FRAMES = 600;
    const Client client;
    const RefPtr<UIExchange> market = UIExchange::createExchange();
    app().scene()->add(market);
    UIManager::DismissLoading();

    std::string items;
    for (int row = 0; row < THINGS; ++row) {
        items += (row ? "," : "") + std::string(R"({"itemId": )") + std::to_string(row % GOODS + 1) +
                 R"(, "lastPrice": )" + std::to_string(row) + "}";
    }
    const auto open = [&] {
        tell(wire::type<wire::GetItemsBeingSoldResult>, R"({"items": [)" + items + "]}", market);
        app().step();
    };
    // The first opening is timed apart, since it may have work to do that later ones find done.
    // The loop then times the same reply coming again to a market that already has its list.
    state.counters["first_ms"] = millisecondsOf(open);
    for (auto _ : state) open();

    // Looked up only after the last reply, so that the pointer is to the table now on the screen.
    Table* table = market->find<Table>("table_rows");
    if (!table) return state.SkipWithError("no list");
    const int nodes = nodesBelow(*table);
    std::vector<double> frames;
    // Each of the 600 frames moves the list by 40, which asks for 24,000 in all. The time covers
    // both the move and the frame after it.
    for (int frame = 0; frame < SCROLLED_FRAMES; ++frame) {
        frames.push_back(millisecondsOf([&] {
            table->setOffset(table->offset() + Point{0, 40});
            app().step();
        }));
    }
    state.counters["worst_scroll_ms"] = share(frames, 1);
    state.counters["nodes"] = nodes;
    // Beside the count from before the scrolling, this shows whether rows passed on the way have
    // left nodes behind.
    state.counters["nodes_scrolled"] = nodesBelow(*table);
}

BENCHMARK(marketListOfAThousand)->Unit(benchmark::kMillisecond);

}  // namespace
