// A voyage up and down the channel off Kingsmouth, under the HUD, with land on both sides, twenty other ships
// and a few NPCs.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <numeric>
#include <optional>

#include "client.h"
#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "engine/core/wall_clock.h"
#include "engine/graphics/textures.h"
#include "game/sea/coordinates.h"
#include "screens.h"
#include "ui/screens/sailing/sail_manage.h"
#include "ui/screens/sailing/ship/ship.h"
#include "wire/sailing.h"
#include "wire/shared.h"

namespace {

constexpr Point SOUTH_END = {33600, 28850}, NORTH_END = {33900, 29450};
constexpr int OTHER_SHIPS = 20, REPORT_FRAMES = 5 * 60, MINUTE = 60 * 60;

class Voyage : Client {
public:
    Voyage() {
        wallClock::drive();
        app().scene()->add(sea, 1, layerTag(SCENE_TAG::sea));
        tell(wire::type<wire::LeaveCityResult>,
            R"({"shipId": 1, "shipX": 33600, "shipY": 7150, "speed": 100, "sailorCount": 20, "tatalSupply": 100,
            "discoverdCityIds": [3, 4, 21], "blockInfo": {"width": 2000, "height": 2000}})",
            sea);
        for (int warming = 0; warming < 2 * REPORT_FRAMES; ++warming) step();
    }

    double step() {  // in milliseconds, without what the server does
        const float y = sea->ship()->position().y;
        if (y <= SOUTH_END.y) sea->setGoldPosition(NORTH_END);
        if (y >= NORTH_END.y) sea->setGoldPosition(SOUTH_END);
        std::optional<practice::Said> said;
        if (frames++ % REPORT_FRAMES == 0)
            said = practice::Answers::say(wire::type<wire::GetNextMapBlockResult>, report());
        return millisecondsOf([&] {
            if (said) hear(*said);
            app().step();
        });
    }

    // For a minute, and on to where it turns, with no picture left to load: so that two counts compare.
    void sailToSouthEnd() {
        textures().useWorker(false);
        for (int frame = 0; frame < MINUTE; ++frame) step();
        for (int frame = 0; frame < MINUTE && sea->ship()->position().y > SOUTH_END.y; ++frame) step();
        textures().useWorker(true);
    }

    // With all that is to be measured, and held up by nothing.
    bool isUnderWay() const {
        const UIShip& ship = *sea->ship();
        const auto others = std::ranges::count(ship.parent()->children(), "UIShadowShip", &Node::name);
        return sea->voyage().isMoving() && !sea->isHeld() && others == OTHER_SHIPS &&
               sea->find("button_fleetinfo");
    }

private:
    const RefPtr<UISailManage> sea = UISailManage::create();
    int frames = 0;

    // Each brings a new block, and new ways for all the others.
    std::string report() const {
        const auto place = [](Point point) {
            return "\"x\": " + std::to_string(int(point.x)) + ", \"y\": " + std::to_string(serverY(point));
        };
        std::string players, events;
        for (int index = 1; index <= OTHER_SHIPS; ++index) {
            const std::string id = std::to_string(index), comma = index > 1 ? "," : "";
            Point from = {33580.f + index % 4 * 70, 28880.f + index * 20}, to = from + Point{40, 20};
            if (frames / REPORT_FRAMES % 2) std::swap(from, to);
            players += comma + R"({"name": "Captain )" + id + R"(", "nation": 2, "cid": )" + id +
                       ", \"sid\": " + std::to_string(1 + index % 8) + R"(, "shipRoutine": {"startTime": )" +
                       std::to_string(frames) + ", \"roads\": [{" + place(from) + "}, {" + place(to) +
                       R"(, "milliSec": 4900}]}})";
            if (index <= 4)
                events += comma + R"({"type": 1, "npcId": 1, "npcForceId": 3, )" +
                          place(from + Point{200, 0}) + "}";
        }
        return R"({"totalSailors": 20, "maxSailorNum": 20, "currentSupply": 100, "maxSupply": 100,
            "sail_speed": 100, "eventChanged": 1, "blockInfo": {"events": [)" +
               events + R"(]}, "players": [)" + players + "]}";
    }
};

// The aim is a ratio of at most 1.15, and no frame over 4 ms when the view crosses into new cells.
void seaFrame(benchmark::State& state) {
    Voyage voyage;
    std::vector<double> whole, alone, crossing;
    const auto viewCell = [] {
        const Point ship = UISailManage::onShow()->ship()->position() - DESIGN_SIZE.centre();
        return std::pair(int(ship.x / 100), int(ship.y / 100));
    };
    // Once up and down the channel, so that no memory is new.
    for (int warming = 0; warming < MINUTE / 2; ++warming) voyage.step();
    const OffScreenWindow window;
    BareDrawing bare;
    for (auto _ : state) {
        const auto before = viewCell();
        whole.push_back(voyage.step());
        alone.push_back(bare.milliseconds());
        if (viewCell() != before) crossing.push_back(whole.back());
    }
    if (!voyage.isUnderWay() || crossing.empty()) return state.SkipWithError("no voyage");
    state.counters = {{"frame_ms", share(whole, 0.5)}, {"bare_ms", share(alone, 0.5)},
        {"ratio", share(whole, 0.5) / share(alone, 0.5)}, {"worst_crossing_ms", share(crossing, 1)},
        {"quads", double(bare.quads())}};
}

// Without drawing; the aim is under 0.5 ms. Nodes and textures are to stay where they were after a minute.
void tenMinutesAtSea(benchmark::State& state) {
    Voyage voyage;
    voyage.sailToSouthEnd();
    const double nodes = nodesBelow(*app().scene()), loaded = textures().count();
    for (auto _ : state) voyage.step();
    voyage.sailToSouthEnd();
    if (!voyage.isUnderWay()) return state.SkipWithError("no voyage");
    state.counters = {{"nodes", nodes}, {"more_nodes", nodesBelow(*app().scene()) - nodes},
        {"textures", loaded}, {"more_textures", textures().count() - loaded}};
}

// Without a screen, by the road from Port Aurel to Kingsmouth. The aim is a millisecond.
void fromPortToPort(benchmark::State& state) {
    const Client client;
    hero().foundCities.set();
    auto block = wire::fresh<wire::SeaBlockInfo>();
    auto departure = wire::fresh<wire::LeaveCityResult>();
    departure.speed = 400;
    departure.sailorCount = 20;
    departure.blockInfo = &block;
    const SailRoad road = SailRoad::getSailRoad(1, 3);
    int days = 0;
    for (auto _ : state) {
        ::Voyage voyage(departure, road.points().front(), 0);
        voyage.follow(road);
        while (voyage.isAutoSailing()) voyage.advance(App::FRAME_SECONDS);
        days = voyage.days();
    }
    state.counters = {{"days", days}};
}

BENCHMARK(seaFrame)->Unit(benchmark::kMillisecond)->Iterations(MINUTE / 10);
BENCHMARK(tenMinutesAtSea)->Unit(benchmark::kMillisecond)->Iterations(10 * MINUTE);
BENCHMARK(fromPortToPort)->Unit(benchmark::kMillisecond);

}  // namespace
