// A frame of the city with the software renderer, in each weather, and the new build of its scene that every
// reply with the city's data brings.
#include "wire/city.h"

#include <benchmark/benchmark.h>

#include "client.h"
#include "data/models/hero.h"
#include "screens.h"
#include "ui/screens/city/main_city.h"
#include "ui/screens/city/weather.h"
#include "wire/mail.h"

namespace {

constexpr int DRY_CITY = 1, RAINY_CITY = 3, SNOWY_CITY = 8;
constexpr int FRAMES_UNTIL_ALL_DROPS_RUN = 30 * 60;

// A busy city: events, hints, marks and both people in the street.
class City : Client {
public:
    explicit City(int cityId) : cityId(cityId) {
        app().scene()->add(UIMain::createMainLayer());
        hero().notes<Weather>() = Weather::rain;
        tellCityData();
        tell(wire::type<wire::CheckMailBoxResult>, R"({"newMailCount": 2, "newFriendsReqs": 1,
            "startPirateAttact": 1, "insuranceStatus": 1, "sideTaskId": 1, "sideTaskNeedGoodsId": 4})");
        tell(wire::type<wire::GetCityCurrentEventResult>, R"({"event_type": 1, "left_time": 7200})");
        for (int frame = 0; frame < FRAMES_UNTIL_ALL_DROPS_RUN; ++frame) app().step();
        window.emplace();
    }

    void tellCityData() const {
        tell(
            wire::type<wire::GetCurrentCityDataResult>, R"({"onsale_remain_time": 80000, "needRepiredShip": 1,
            "needAddSailors": 1, "current_city_nation": 1, "data": {"iconIdx": 1, "coin": 50000, "exp": 1500,
            "lastCity": {"cityId": )" + std::to_string(cityId) +
                                                            "}}}");
    }

private:
    int cityId;
    std::optional<OffScreenWindow> window;
};

void cityFrame(benchmark::State& state, int cityId) {
    const City city(cityId);
    if (!app().scene()->find("button_dock") || hero().lastCityId != cityId)
        return state.SkipWithError("no city");
    for (auto _ : state) app().step();
}

// With the frame that shows it.
void cityBuiltAgain(benchmark::State& state) {
    const City city(RAINY_CITY);
    for (auto _ : state) {
        city.tellCityData();
        app().step();
    }
}

BENCHMARK_CAPTURE(cityFrame, dry, DRY_CITY)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(cityFrame, rain, RAINY_CITY)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(cityFrame, snow, SNOWY_CITY)->Unit(benchmark::kMillisecond);
BENCHMARK(cityBuiltAgain)->Unit(benchmark::kMillisecond);

}  // namespace
