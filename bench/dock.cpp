// The autopilot's list of sixty cities, from the tap to the end of its first frame.
#include <benchmark/benchmark.h>

#include "client.h"
#include "data/models/hero.h"
#include "screens.h"
#include "ui/screens/dock/autopilot_list.h"

namespace {

void autopilotList(benchmark::State& state) {
    OffScreenWindow window;
    for (auto _ : state) {
        // A new client for every pass, so no list starts from what an earlier one left behind.
        // Building it costs nothing in the figures, as only the time set by hand below counts.
        Client client;
        hero().lastCityId = 3;
        FleetInPort fleet = {.shipSpeed = 60, .secondsPerSailDay = 6};
        // The second value cycles through 1 to 5: city 4 gets 5 and city 5 gets 1.
        for (int id = 1; id <= HeroState::CITY_COUNT; ++id) fleet.cities.push_back({id, 1 + id % 5});
        const auto dock = make<UIBasicLayer>();
        app().scene()->add(dock);
        Departure departure(*dock, fleet);
        // The benchmark library wants seconds here, hence the division by 1,000.
        state.SetIterationTime(millisecondsOf([&] {
            dock->add(make<AutopilotList>(fleet, departure));
            app().step();
        }) / 1000);
        dock->remove();
    }
}

BENCHMARK(autopilotList)->UseManualTime()->Iterations(10)->Unit(benchmark::kMillisecond);

}  // namespace
