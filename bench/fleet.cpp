// The fleet page with a dock of 200 ships: from the server's reply to the end of the first frame.
#include <benchmark/benchmark.h>

#include "client.h"
#include "screens.h"
#include "ui/screens/shipyard/fleet/fleet.h"
#include "wire/ships.h"

namespace {

// Ids go up from firstId and sid cycles through 1 to 8: id 100 has 100 % 8 = 4 and so gets 5. The
// comma is left out only while the list is empty.
std::string ships(int firstId, int count) {
    std::string list;
    for (int id = firstId; id < firstId + count; ++id)
        list += (list.empty() ? "" : ",") + (R"({"hp": 700, "hp_max": 800, "id": )" + std::to_string(id)) +
                R"(, "sid": )" + std::to_string(1 + id % 8) + "}";
    return "[" + list + "]";
}

void openingADockOf200Ships(benchmark::State& state) {
    const OffScreenWindow window;
    const Client client;
    // Five ships in the fleet with ids 1 to 5 and 200 in the dock with ids 100 to 299, so no id
    // occurs in both lists.
    const practice::Said said = practice::Answers::say(wire::type<wire::GetFleetAndDockShipsResult>,
        R"({"fleetShips": )" + ships(1, 5) + R"(, "dockShips": )" + ships(100, 200) + "}");
    const auto page = make<UIShipyardFleet>();
    app().scene()->add(page);
    // The page is made once and stays. Each pass after the first updates a page that has already
    // been given these ships, so the cost of replacing them is part of the figure.
    for (auto _ : state) {
        page->updateFleetAndDockView(*wire::as<wire::GetFleetAndDockShipsResult>(said.message.get()));
        app().step();
    }
}

BENCHMARK(openingADockOf200Ships)->Unit(benchmark::kMillisecond);

}  // namespace
